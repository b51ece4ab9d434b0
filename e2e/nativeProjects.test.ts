import { rmSync } from 'node:fs';
import { join } from 'node:path';
import { generateProjects } from '../tools/native/generate';
import { linkResources } from '../tools/native/linkResources';
import { findLinker } from '../tools/programs';

const linker = findLinker();

describe.each(['pulsaro', 'halvero'])('the native projects of %s', (edition) => {
  let folder: string;
  beforeAll(async () => {
    folder = await generateProjects(edition);
  });
  afterAll(() => rmSync(folder, { recursive: true, force: true }));

  (linker ? test : test.skip)('have every picture, colour and style that they name', () => {
    expect(linker && linkResources(join(folder, 'android'), `example.${edition}`, linker)).toEqual([]);
  });
});
