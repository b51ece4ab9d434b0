/**
 * Draws illustrations anew: `node --import tsx artwork/figures/make.ts RelaxSvg …`, all of them without a name.
 * `npx biome check --write app/ui/illustrations` then lays out the files.
 */
import { writeFileSync } from 'node:fs';
import { scenes } from './illustrations';
import { illustration } from './scene';

const FOLDER = 'app/ui/illustrations/shapes';
const names = process.argv.slice(2);

for (const [name, scene] of Object.entries(scenes)) {
  if (names.length > 0 && !names.includes(name)) continue;
  const shapes = illustration(scene).map(({ fill, path }) => `  [\n    '${fill}',\n    '${path}',\n  ],\n`);
  const head = "import type { Shape } from '../Illustration';\n\nexport const shapes: readonly Shape[] = [\n";
  writeFileSync(`${FOLDER}/${name}.ts`, `${head}${shapes.join('')}];\n`);
}
