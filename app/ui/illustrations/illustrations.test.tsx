import { render } from '@testing-library/react';
import type { ComponentType } from 'react';
import { Bonus } from './Bonus';
import { ChallengeJoinedSvg } from './ChallengeJoinedSvg';
import { GoalsSvg } from './GoalsSvg';
import type { IllustrationProps } from './Illustration';
import { InfoSvg } from './InfoSvg';
import { PictureSvg } from './PictureSvg';
import { RelaxSvg } from './RelaxSvg';
import { ShareSvg } from './ShareSvg';
import { TeamBuildingSvg } from './TeamBuildingSvg';
import { TeamCode } from './TeamCode';
import { TeamedUp } from './TeamedUp';
import { TeamSvg } from './TeamSvg';
import { TeamWorkSvg } from './TeamWorkSvg';
import { Winner } from './Winner';

const palette = '#093f68 #ffc9b0 #e28362 #ad7972 #725858 #ffbc0e #f56132 #70cc40 #fff #dfeaef'.split(' ');
const ofTheMember = '#1DBA69';

// Whoever draws a picture anew keeps to the palette and leaves something to the member's colour.
test.each<[string, ComponentType<IllustrationProps>]>([
  ['Bonus', Bonus],
  ['ChallengeJoinedSvg', ChallengeJoinedSvg],
  ['GoalsSvg', GoalsSvg],
  ['InfoSvg', InfoSvg],
  ['PictureSvg', PictureSvg],
  ['RelaxSvg', RelaxSvg],
  ['ShareSvg', ShareSvg],
  ['TeamSvg', TeamSvg],
  ['TeamBuildingSvg', TeamBuildingSvg],
  ['TeamWorkSvg', TeamWorkSvg],
  ['TeamCode', TeamCode],
  ['TeamedUp', TeamedUp],
  ['Winner', Winner],
])('%s shows the colour of the member', (_name, Drawing) => {
  const { container } = render(<Drawing color={ofTheMember} />);
  const fills = [...container.querySelectorAll('path')].map((path) => path.getAttribute('fill') ?? '');
  expect(fills).toContain(ofTheMember);
  expect(fills.filter((fill) => fill !== ofTheMember && !palette.includes(fill))).toEqual([]);
});

test('the caller decides on size and part of the picture', () => {
  const surface = (props?: Partial<IllustrationProps>) => {
    const svg = render(<Bonus color="#000" {...props} />).container.querySelector('svg');
    return ['viewBox', 'width', 'height'].map((name) => svg?.getAttribute(name));
  };
  expect(surface()).toEqual(['0 0 400 300', '406', '306']);
  expect(surface({ viewBox: '0 0 200 150', width: 80 })).toEqual(['0 0 200 150', '80', '306']);
});
