/*
 * Produces the files of the demonstration and puts them into storage: portraits, workout photos,
 * zipped workout details and challenge pictures. addPhotos flags workouts in place, and its result
 * goes to uploadFiles together with the same history. The details are made up from each workout's
 * own distance, time and repetitions, so that splits, tracks and exercises agree with the totals
 * in the database. challengePictures works apart from this and returns database changes for its
 * caller to write.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { strToU8, zipSync } from 'fflate';
import { getDownloadURL, getStorage } from 'firebase-admin/storage';
import { DAY_MS } from '../../common/DAY_MS';
import { profilePicturePath, workoutDetailsPath, workoutPicturePath } from '../../common/filePaths';
import { ExerciseKind, WorkoutTypes } from '../../common/workoutTypes';
import { elevationAt } from '../drawing/terrain';
import { GALLERIES, RUNNING_CHALLENGE } from './challenges';
import type { Done } from './history';
import { people } from './people';
import { createRandom, type Random } from './random';

/** Workouts of so many days open with all that is known of them. */
const DETAILED_DAYS = 35;
/**
 * So many uploads run side by side; a batch has to finish before the next one begins.
 */
const AT_ONCE = 25;

const read = (...path: string[]) => readFileSync(join('local', ...path));
const picture = (name: string) => read('demonstration', 'pictures', `${name}.jpg`);

/** Who photographed what: the latest workout of that kind that has no photo yet */
const photos = [
  { uid: 'anna', type: WorkoutTypes.RUNNING, name: 'three-in-the-rain', gallery: GALLERIES.people },
  { uid: 'anna', type: WorkoutTypes.RUNNING, name: 'last-lap', gallery: GALLERIES.way },
  { uid: 'ben', type: WorkoutTypes.BIKING, name: 'from-the-saddle', gallery: GALLERIES.people },
  { uid: 'clara', type: WorkoutTypes.HIKING, name: 'stick-again', gallery: GALLERIES.way },
  { uid: 'clara', type: WorkoutTypes.YOGA_EASY, name: 'yoga-must-wait', gallery: GALLERIES.people },
  { uid: 'david', type: WorkoutTypes.RUNNING, name: 'night-run', gallery: GALLERIES.people },
  { uid: 'emi', type: WorkoutTypes.RUNNING, name: 'wet-shoes', gallery: GALLERIES.way },
  { uid: 'farid', type: WorkoutTypes.BIKING, name: 'by-way-of-the-market', gallery: GALLERIES.way },
  { uid: 'farid', type: WorkoutTypes.HIKING, name: 'above-the-fog', gallery: GALLERIES.way },
  { uid: 'greta', type: WorkoutTypes.SWIMMING, name: 'after-swimming', gallery: GALLERIES.way },
];

/** Marks the workouts that get a photo; to be called before they are saved. */
export function addPhotos(history: Done[]) {
  return photos.flatMap(({ uid, type, name, gallery }) => {
    // A history runs from the oldest day to the latest, so findLast meets the most recent workout
    // first. The flag is set at once: the second running photo of the same person passes over the
    // workout that the first one took and gets an earlier one.
    const workout = history.findLast((one) => one.uid === uid && one.type === type && !one.hasPicture);
    // What a history contains is up to chance. If nobody did a fitting workout, the photo is left
    // out.
    if (!workout) return [];
    workout.hasPicture = true;
    return [{ workout, name, gallery }];
  });
}

export async function uploadFiles(history: Done[], taken: ReturnType<typeof addPhotos>, now: number) {
  const uploads = [
    ...people.map(({ uid }) => ({
      path: profilePicturePath(uid),
      bytes: picture(uid),
      labels: { ownerId: uid },
    })),
    ...taken.map(({ workout: { id, uid, createdAt }, name, gallery }) => ({
      path: workoutPicturePath(id),
      bytes: picture(name),
      // Thereby it enters one of the challenge's galleries.
      labels: {
        ownerId: uid,
        workoutId: id,
        competitionId: RUNNING_CHALLENGE,
        galleryId: gallery,
        createdAt: `${createdAt}`,
      },
    })),
    ...history.flatMap((workout, i) => {
      // Older workouts give false here and kinds without details give null; neither gets a file.
      // The index in the history selects the random source, so the order of the history affects
      // the made-up details.
      const details = workout.createdAt > now - DETAILED_DAYS * DAY_MS && detailsOf(workout, createRandom(i));
      if (!details) return [];
      const bytes = zipSync({ [`${workout.id}.json`]: strToU8(JSON.stringify(details)) }, { level: 3 });
      return [{ path: workoutDetailsPath(workout.id), bytes, labels: { ownerId: workout.uid } }];
    }),
  ];
  // 60 uploads go out as batches of 25, 25 and 10. One failure rejects the whole call, and later
  // batches are not started.
  for (let start = 0; start < uploads.length; start += AT_ONCE) {
    await Promise.all(uploads.slice(start, start + AT_ONCE).map(upload));
  }
}

type Upload = { path: string; bytes: Uint8Array; labels?: Record<string, string> };

async function upload({ path, bytes, labels }: Upload) {
  const file = getStorage().bucket().file(path);
  const contentType = path.endsWith('.jpg') ? 'image/jpeg' : 'application/zip';
  // The outer metadata belongs to the file itself, the inner one holds custom labels. Those are
  // strings, which is why createdAt is turned into text above.
  const options = { resumable: false, validation: false, metadata: { contentType, metadata: labels } };
  await file.save(Buffer.from(bytes), options);
  return file;
}

/** The pictures of challenges by their places in the database */
const shownAt = {
  'featuredCompetitions/winter-miles/presentationImage': 'challenge-winter',
  'featuredCompetitions/run-for-trees/presentationImage': 'challenge-trees',
  'featuredCompetitions/stairs-week/presentationImage': 'challenge-stairs',
  'competitions/winter-miles/posts/welcome/image': 'challenge-winter',
  'competitions/winter-miles/posts/halftime/image': 'top-of-the-stairs',
  'competitions/winter-miles/posts/quiz/image': 'wet-shoes',
  'competitions/winter-miles/posts/survey/survey/questions/0/answers/0/answerImage': 'challenge-morning',
  'competitions/winter-miles/posts/survey/survey/questions/0/answers/1/answerImage': 'challenge-noon',
  'competitions/winter-miles/posts/survey/survey/questions/0/answers/2/answerImage': 'challenge-evening',
  'competitions/run-for-trees/posts/planted/image': 'challenge-trees',
  'competitions/autumn-cup/posts/finish/image': 'challenge-friends',
};

/** `address` is where the backend is, which may be another one with the next start. */
export async function challengePictures(address: string) {
  // Some pictures are shown in two places. The set uploads each of them once, and the result below
  // spreads its address over all its places.
  const names = [...new Set(Object.values(shownAt))];
  const uploads = names.map(async (name) => {
    const file = await upload({ path: `challenges/${name}.jpg`, bytes: picture(name) });
    // Only path and query of the download address are kept, including any token in the query. The
    // path begins with a slash, so `address` must not end with one.
    const { pathname, search } = new URL(await getDownloadURL(file));
    return [name, address + pathname + search];
  });
  const addresses = Object.fromEntries(await Promise.all(uploads));
  return Object.fromEntries(Object.entries(shownAt).map(([place, name]) => [place, addresses[name]]));
}

// What phones upload beside a workout

const exerciseIds: Record<string, number | undefined> = {
  INDIVIDUAL_SWIMMING: 93,
  INDIVIDUAL_YOGA_EASY: 99,
  INDIVIDUAL_YOGA_INTERMEDIATE: 100,
};

/**
 * The prefix of the name is checked first, then the type, then the table of ids above. Whatever
 * matches none of them yields null, and no file is uploaded for it.
 */
function detailsOf(workout: Done, random: Random) {
  const { name, type, km, time, reps, gainedAltitude = 0 } = workout;
  // The duration is stored as a date counted from the start of 1970: half an hour after that start
  // gives 1800 seconds.
  const seconds = new Date(time).getTime() / 1000;
  if (name.startsWith('FREE_')) {
    return {
      km: splits(workout, seconds, 1, random),
      miles: splits(workout, seconds, 1.6093, random),
      gainedAltitude,
      tracks: [track(workout, seconds, random)],
      optimized: true,
    };
  }
  if (type === WorkoutTypes.BODYWEIGHT) return { exercises: exercisesOf(reps, seconds, random) };
  return exerciseIds[name] ? { exerciseId: exerciseIds[name], km, time: seconds } : null;
}

/** Whole numbers in proportion to the parts, which add up to the total */
function shares(total: number, parts: number[]) {
  // Running totals are rounded instead of the single parts, so the errors cannot pile up. A total
  // of 10 over three equal parts has the running totals 3, 7 and 10, which gives 3, 4 and 3;
  // rounding each part would lose one. The total must be whole and the parts must not all be zero.
  const sums = parts.map((_, i) => parts.slice(0, i + 1).reduce((sum, part) => sum + part, 0));
  const upTo = (i: number) => (i < 0 ? 0 : Math.round((total * sums[i]) / sums[sums.length - 1]));
  return parts.map((_, i) => upTo(i) - upTo(i - 1));
}

function splits({ type, km, gainedAltitude }: Done, seconds: number, unit: number, random: Random) {
  // Full units and a shorter rest: 5.3 km make five lengths of 1 and one of 0.3, while in miles
  // they make three full ones and one of about 0.29.
  const lengths = Array.from({ length: Math.ceil(km / unit) }, (_, i) => Math.min(km / unit - i, 1));
  // The pace varies by up to seven percent from split to split, yet the times still add up to the
  // workout's.
  const times = shares(
    seconds,
    lengths.map((length) => length * random.between(0.93, 1.07)),
  );
  return lengths.map((length, i) => ({
    gainedAltitude,
    type,
    time: times[i],
    km: Math.round(length * 1000) / 1000,
  }));
}

/** A round that begins and ends at the same door */
function track({ uid, km, createdAt }: Done, seconds: number, random: Random) {
  // Derived from the uid, so that all tracks of one person start at the same place: for "anna" at
  // latitude 47.64 and longitude 9.297.
  const home = { latitude: 47.6 + uid.length / 100, longitude: 9.2 + uid.charCodeAt(0) / 1000 };
  const [wobble, phase, turn] = [random.between(0.1, 0.3), random.between(0, 6), random.between(0, 6)];
  // The factors 3 and 11 have to be whole numbers. Only then does the radius at share 1 equal that
  // at share 0, which closes the round.
  const shape = (share: number) => {
    const angle = share * 2 * Math.PI;
    const radius = 1 + wobble * Math.sin(3 * angle + phase) + 0.06 * Math.sin(11 * angle + turn);
    return [radius * Math.cos(angle + turn), radius * Math.sin(angle + turn)];
  };
  // One step for every ten seconds, but at least 20 and at most 600. Half an hour gives 180 steps
  // and thus 181 points, as both ends are included.
  const count = Math.min(Math.max(Math.round(seconds / 10), 20), 600);
  const corners = Array.from({ length: count + 1 }, (_, i) => shape(i / count));
  // Because of slice(1), corners[i] is the point before [x, y].
  const length = corners.slice(1).reduce((sum, [x, y], i) => sum + Math.hypot(x - corners[i][0], y - corners[i][1]), 0);
  // Scales the outline to the distance of the workout, with 111.32 km to a degree of latitude. For
  // 10 km and an outline of length 6.5 one unit becomes about 0.0138 degrees.
  const degrees = km / length / 111.32;
  const [startX, startY] = corners[0];
  return corners.map(([x, y], i) => {
    const latitude = home.latitude + (y - startY) * degrees;
    // Degrees of longitude get shorter away from the equator. Without the division by the cosine
    // the round would be squeezed from east to west and come out too short.
    const longitude = home.longitude + ((x - startX) * degrees) / Math.cos((home.latitude * Math.PI) / 180);
    const altitude = Math.round(elevationAt(latitude, longitude) * 10) / 10;
    const timestamp = createdAt + Math.round((seconds * 1000 * i) / count);
    return { latitude, longitude, altitude, altitudeOptimized: altitude, timestamp };
  });
}

/** Ids that the generator's catalogue and the builder's share */
const bodyweightExercises = [1, 2, 6, 7, 11, 12, 14, 16, 28];

function exercisesOf(reps: number, seconds: number, random: Random) {
  const count = Math.min(Math.max(Math.round(seconds / 100), 4), 14);
  const efforts = Array.from({ length: count }, () => random.between(0.5, 1.5));
  // Both use the same efforts, so an exercise that takes longer also has more repetitions.
  const [repsOf, secondsOf] = [shares(reps, efforts), shares(seconds, efforts)];
  // The list is walked from a random place and wraps around: from index 7 come 16, 28 and then 1.
  // More than nine exercises repeat the first ones.
  const first = random.whole(0, bodyweightExercises.length);
  return efforts.map((_, i) => ({
    type: ExerciseKind.REPS,
    exerciseId: `${bodyweightExercises[(first + i) % bodyweightExercises.length]}`,
    time: secondsOf[i],
    reps: repsOf[i],
  }));
}
