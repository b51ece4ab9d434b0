/** Draws the picture of each yoga class: `node --import tsx artwork/media/drawYogaPictures.ts [course …]`. Needs ffmpeg. */
import { spawnSync } from 'node:child_process';
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { Resvg } from '@resvg/resvg-js';
import { twoDigits } from '../../app/core/twoDigits';
import { cast, type Person } from '../figures/people';
import type { Pose } from '../figures/pose';
import { groups, type PoseName } from './poses';
import { aim, draw, HEIGHT, type Stage, WIDTH } from './stage';
import { pictures } from './yogaPictures';

const FOLDER = 'app/assets/img/yoga';
/**
 * Keeps only the top and bottom of the clothes and leaves off anything else that is worn. The
 * result is a copy, so the people in `cast` stay dressed.
 */
const barefoot = (person: Person): Person => {
  const { top, bottom } = person.clothes;
  return { ...person, clothes: { top, bottom } };
};
/** Who shows the poses of a course, and on which ground */
const shown: Record<string, { person: Person; for: Stage['for'] }> = {
  '001-beginners': { person: cast.mia, for: 'whole' },
  '002-advanced': { person: cast.ben, for: 'core' },
  '003-strength': { person: cast.noor, for: 'arms' },
  '004-mobility': { person: cast.theo, for: 'legs' },
  '005-stress-relief': { person: { ...cast.lena, face: 'calm' }, for: 'stretch' },
  '006-balance': { person: cast.amara, for: 'whole' },
};

/**
 * One lookup by name for the poses of all groups, each with the view of its group. A name must not
 * occur in two groups, as the later entry would replace the earlier one.
 */
const seen = Object.fromEntries(
  Object.values(groups).flatMap(({ view, poses }) =>
    Object.entries<Pose>(poses).map(([name, pose]) => [name, { view, pose }]),
  ),
) as Record<PoseName, { view: number; pose: Pose }>;

/** Screens show it wide, and lists its middle. */
function pictureOf(name: PoseName, { person, for: ground }: (typeof shown)[string]) {
  const { view, pose } = seen[name];
  const stage: Stage = { for: ground, view, middle: WIDTH / 2, width: 610 };
  // A window of 4:3 over the full height, centred on the same middle as the stage. With a height
  // of 600 and a width of 1000 it would be 800 wide and start at 100.
  const wide = (4 / 3) * HEIGHT;
  const someone = barefoot(person);
  return draw(stage, someone, pose, aim(stage, someone, [pose])).replace(
    /viewBox="[^"]*"/,
    `viewBox="${(WIDTH - wide) / 2} 0 ${wide} ${HEIGHT}"`,
  );
}

/** "004-mobility" has its pictures in "mobility", and "001-beginners" in "beginner". */
const folderOf = (course: string) => course.slice(4).replace('beginners', 'beginner');

const wanted = process.argv.slice(2);
for (const [course, poses] of Object.entries(pictures)) {
  if (wanted.length > 0 && !wanted.includes(course)) continue;
  poses.forEach((pose, i) => {
    const file = join(FOLDER, folderOf(course), `${twoDigits(i + 1)}.jpg`);
    // A course in `pictures` needs its entry in `shown`, or `pictureOf` throws.
    const png = new Resvg(pictureOf(pose, shown[course]), { fitTo: { mode: 'width', value: 800 } }).render().asPng();
    // 'png_pipe' and '-' read the picture from standard input, which spares a temporary file, and
    // '-y' overwrites the earlier one without asking.
    const args = ['-loglevel', 'error', '-y', '-f', 'png_pipe', '-i', '-', '-q:v', '4', '-pix_fmt', 'yuvj420p', file];
    spawnSync('ffmpeg', args, { input: png, stdio: ['pipe', 'inherit', 'inherit'] });
  });
}

/** Bundlers only take files that the code names. */
const lines = Object.entries(pictures).map(([course, poses]) => {
  // Folder and number must be formed just as for `file` above. The path starts from the folder of
  // the written index, app/content/yoga.
  const files = poses.map((_pose, i) => `require('../../assets/img/yoga/${folderOf(course)}/${twoDigits(i + 1)}.jpg')`);
  return `  '${course}': [\n    ${files.join(',\n    ')},\n  ],\n`;
});
/**
 * Names on the command line limit only the drawing: the index lists all courses each time, so a
 * partial run drops none.
 */
const index = `// Written by artwork/media/drawYogaPictures.ts\nimport type { ImageSourcePropType } from 'react-native';\n\n/** By the folder of a course's videos, in the order of its classes */\nexport const pictures: Record<string, ImageSourcePropType[]> = {\n${lines.join('')}};\n`;
writeFileSync('app/content/yoga/pictures.ts', index);
