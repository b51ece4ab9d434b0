import { type YogaCourseKey, yogaCourse } from '../yoga/yogaCourses';
import { yogaSessions } from '../yoga/yogaSessions';
import { type MindfulnessCourseKey, mindfulnessCourse } from './mindfulnessCourses';
import { RECORDS } from './mindfulnessSessions';

const span = (values: number[]) => [Math.min(...values), Math.max(...values)];
const numbers = (value?: number | { en: number; de: number }) =>
  typeof value === 'object' ? [value.en, value.de] : value === undefined ? [] : [value];

test.each<[MindfulnessCourseKey, number, number[], number[]]>([
  ['TIMEOUT', 7, [180, 900], [60, 270]],
  ['SLEEP', 6, [600, 1200], [180, 360]],
  ['BREATH', 5, [150, 240], [50, 80]],
])('%s speaks as long as it says, and earns by that', (key, count, lengths, points) => {
  const course = mindfulnessCourse(key);
  expect(course).toHaveLength(count);
  expect(span(course.flatMap(({ duration }) => numbers(duration)))).toEqual(lengths);
  expect(span(course.flatMap((session) => numbers(session.points)))).toEqual(points);
});

test.each(Object.keys(RECORDS) as MindfulnessCourseKey[])('each session of %s has all that its screens need', (key) => {
  for (const session of mindfulnessCourse(key)) {
    expect(session).toMatchObject({ image: expect.anything(), imageLarge: expect.anything() });
    expect(
      session.name.default && session.name.de && session.description.default && session.focus.default,
    ).toBeTruthy();
    expect((session.points === undefined) !== (session.pointsPerMinute === undefined)).toBe(true);
    const isLoop = session.audioType === 'loop';
    expect([session.duration === undefined, typeof session.videoPath.default !== 'string']).toEqual([isLoop, isLoop]);
    expect(session.chooseBackground).toBe(session.videoPath.de !== undefined);
  }
});

test.each<[YogaCourseKey, number[]]>([
  ['YOGA_BEGINNERS', [280, 450]],
  ['YOGA_ADVANCED', [270, 510]],
  ['YOGA_STRENGTH', [320, 430]],
])('%s has fifteen classes of a quarter of an hour', (key, points) => {
  const course = yogaCourse(key);
  expect(course.map(({ duration, image }) => [duration, image !== undefined])).toEqual(Array(15).fill([900, true]));
  expect(span(course.map((session) => session.points))).toEqual(points);
});

test('every class has a picture of its own, and both languages', () => {
  const classes = (Object.keys(yogaSessions) as YogaCourseKey[]).flatMap(yogaCourse);
  expect(classes).toHaveLength(90);
  expect(new Set(classes.map(({ image }) => JSON.stringify(image))).size).toBe(90);
  for (const { videoPath } of classes) expect(videoPath.en).not.toBe(videoPath.de);
});
