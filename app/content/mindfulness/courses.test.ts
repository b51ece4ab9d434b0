import { type YogaCourseKey, yogaCourse } from '../yoga/yogaCourses';
import { yogaSessions } from '../yoga/yogaSessions';
import { type MindfulnessCourseKey, mindfulnessCourse } from './mindfulnessCourses';
import { RECORDS } from './mindfulnessSessions';

/** In each language of the recording */
const numbers = (value: number | { en: number; de: number } = 0) =>
  typeof value === 'object' ? [value.en, value.de] : [value, value];

test.each<MindfulnessCourseKey>(['TIMEOUT', 'SLEEP', 'BREATH'])('%s earns about 20 points for each minute', (key) => {
  for (const { duration, points } of mindfulnessCourse(key)) {
    const earned = numbers(points);
    for (const [i, seconds] of numbers(duration).entries())
      expect(Math.abs(earned[i] / (seconds / 60) - 19)).toBeLessThan(2);
  }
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

test('every class has a picture of its own, and both languages', () => {
  const classes = (Object.keys(yogaSessions) as YogaCourseKey[]).flatMap(yogaCourse);
  expect(new Set(classes.map(({ image }) => JSON.stringify(image))).size).toBe(classes.length);
  for (const { videoPath } of classes) expect(videoPath.en).not.toBe(videoPath.de);
});
