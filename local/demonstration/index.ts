/*
 * Fills the backend with accounts, teams, challenges, workouts and chat, and notes in the database
 * for which website this was done. The fill itself runs only while that note is absent; pictures
 * and links are renewed whenever the website differs from it. As the note is written last, an
 * interrupted start repeats everything, so each step has to bear being run over its own earlier
 * results. People and teams are written first with totals of zero, and the scores and goals
 * reckoned from the complete history come at the end.
 */
import { getAuth } from 'firebase-admin/auth';
import { getDatabase } from 'firebase-admin/database';
import { calcScoresSince } from '../../app/state/model/scores';
import { ownWorkoutChanges, templateChanges } from '../../cloud/hosting/templates';
import { DAY_MS } from '../../common/DAY_MS';
import type { TeamGoal, UserRecord } from '../../common/records';
import { WorkoutTypes } from '../../common/workoutTypes';
import { challengeLinks } from './challenges';
import { addPhotos, challengePictures, uploadFiles } from './files';
import { type Done, doneBy, historyOf, saveHistory, sum } from './history';
import { membersWorkouts } from './ownWorkouts';
import { people } from './people';
import { createRandom } from './random';
import { addRivals } from './rivals';
import { answerQuestions, openChallenges } from './signUps';
import { type Ago, teams, teamsOf } from './teams';

export const PASSWORD = 'pulsaro';

// The corporate edition is only open to people of the company.
const domain = process.env.EDITION === 'halvero' ? 'halvero.example' : 'pulsaro.example';
export const mailOf = (uid: string) => `${uid}@${domain}`;

/** The members that one can sign in as */
export const members = people.slice(0, 3).map(({ uid, name }) => ({ uid, displayName: name, email: mailOf(uid) }));

/**
 * A person's color is an index into both lists, so they have to keep the same length and order.
 */
const COLORS = ['#2252da', '#1DBA69', '#FE2E2E', '#CC2EFA', '#FE2E64', '#CCA422', '#167D86', '#e20026'];
const DARK_COLORS = ['#2f4384', '#0E7741', '#B40404', '#8904B1', '#B40431', '#82680A', '#066D76', '#B4001E'];

type Changes = Record<string, unknown>;

/**
 * Gives a new backend people with a history, their teams and challenges, so that every screen shows something.
 * `address` is where the backend is for those whose app comes from somewhere else.
 */
export async function fillWithDemonstration(address = '') {
  const marker = getDatabase().ref('versions/demonstration');
  const filledFor = (await marker.get()).val();
  if (!filledFor) await fill();
  // Pictures come from wherever the app does, but links have to say it.
  const port = process.env.FIREBASE_DATABASE_EMULATOR_HOST?.split(':').pop();
  // The port is whatever follows the last colon of the emulator's host. If it changes between
  // starts, the website no longer equals the marker, and pictures and links are written anew.
  const website = `${address || `http://localhost:${port}`}/website`;
  if (filledFor === website) return;
  await getDatabase()
    .ref()
    .update({ ...(await challengePictures(address)), ...challengeLinks(website) });
  // Written only once the pictures and links are in place. If one of the steps before fails, the
  // next start tries again.
  await marker.set(website);
}

async function fill() {
  const database = getDatabase();
  // Taken once, so that histories, goals, scores and chat all refer to the same moment however
  // long the fill takes.
  const now = Date.now();
  for (const { uid, name } of people) {
    const account = { uid, displayName: name, email: mailOf(uid), emailVerified: true, password: PASSWORD };
    await getAuth().createUser(account).catch(unlessThere);
  }
  // Everyone draws from a random source of their own, so changing one person's habits does not
  // shift the draws of the others.
  const history = people.flatMap((person, i) => historyOf(person, createRandom(i + 1), now));
  await database.ref().update(startOf(now));
  await database.ref().update({ ...templateChanges(), ...ownWorkoutChanges(membersWorkouts(nameOf)) });
  await openChallenges(now);
  // Has to come before saveHistory, which writes the hasPicture flags that are set here. The files
  // themselves follow later.
  const photos = addPhotos(history);
  await saveHistory(history);
  await addRivals();
  await answerQuestions();
  await uploadFiles(history, photos, now);
  await database.ref().update({ ...scoresOf(history, now), ...goalsOf(history, now), ...chatOf(now) });
}

/** Passes over accounts that an interrupted start has made. */
function unlessThere(error: { code?: string }) {
  if (!['auth/uid-already-exists', 'auth/email-already-exists'].includes(error.code ?? '')) throw error;
}

/**
 * Turns a number of days and a time of day into a timestamp in the server's time zone: [2,
 * '07:30'] is half past seven on the day two days before now.
 */
function moment(now: number, [days, time]: Ago) {
  const [hours, minutes] = time.split(':').map(Number);
  const date = new Date(now - days * DAY_MS);
  date.setHours(hours, minutes, 0, 0);
  return date.getTime();
}

const nameOf = (uid: string) => people.find((person) => person.uid === uid)?.name ?? '';

// People and their teams

function startOf(now: number) {
  const changes: Changes = {};
  const push = { GLOBAL: true, WORKOUTS: true, NEWSTEAM: true, NEWSCOACH: true, TEAMINFOS: true };
  const pushPreferences = { ...push, COMMENTCOACH: true, COMMENTTEAM: true };
  for (const { uid, name, gender, language, color, weeks } of people) {
    const registered = now - weeks * 7 * DAY_MS;
    const user: UserRecord = {
      Id: uid,
      name,
      gender,
      focus: 'fullBody',
      points: 0,
      reps: 0,
      km: 0,
      fitnessScore: 140,
      initialFitnessScore: 140,
      activityScore: 75,
      lastScoreAdaption: registered,
      registrationDate: registered,
      registered,
      settings: {
        language,
        distanceFormat: 'kilometer',
        color: { colorCode: COLORS[color], colorCode2: DARK_COLORS[color] },
        voiceCoachGPS: true,
        voiceCoachBodyweight: true,
      },
      pushNotification: true,
      pushPreferences,
      phones: { [uid]: `demonstration-${uid}` },
      loginProvider: 'Mail',
      rules: { agb: true, dsgvo: true, timestamp: registered },
      teams: Object.fromEntries(
        teamsOf(uid).map(({ id, name, captain }) => [id, { name, isCreator: captain === uid }]),
      ),
    };
    // An update replaces everything below each path it names. Workouts and totals left over from
    // an interrupted fill therefore disappear, and the saving of the history starts from zero
    // again.
    changes[`users/${uid}`] = { data: user };
    // Null deletes the entry. If it outlived the workouts removed above, the two would no longer
    // agree.
    changes[`countedWorkouts/${uid}`] = null;
  }
  for (const { id, name, code, captain, members } of teams) {
    const leader = captain ? { creator: captain } : { overtakable: true };
    changes[`teamShortIdentifiers/${code}`] = id;
    changes[`teams/${id}`] = {
      data: { name, shortIdentifier: code, points: 0, reps: 0, km: 0, ...leader },
      members: Object.fromEntries(members.map((uid) => [uid, { name: nameOf(uid), lastModified: now }])),
    };
  }
  return changes;
}

// What they have reached

/** As their phones would reckon it now */
function scoresOf(history: Done[], now: number) {
  const changes: Changes = {};
  for (const { uid, weeks } of people) {
    // The history begins one day less than these weeks ago, so this period covers all of it.
    const since = now - weeks * 7 * DAY_MS;
    const start = { fitnessScore: 140, initialFitnessScore: 140, activityScore: 75 };
    const user = { ...start, lastScoreAdaption: since, registrationDate: since };
    // filter returns a new array, so sorting it leaves the shared history in its order.
    const own = history.filter((workout) => workout.uid === uid).sort((a, b) => a.timestamp - b.timestamp);
    const { fitnessScore, activityScore } = calcScoresSince(user, since, () => own, now);
    changes[`users/${uid}/data/fitnessScore`] = fitnessScore;
    changes[`users/${uid}/data/activityScore`] = activityScore;
    changes[`users/${uid}/data/lastScoreAdaption`] = now;
  }
  return changes;
}

// Goals and chat

function goalsOf(history: Done[], now: number) {
  const changes: Changes = {};
  for (const team of teams) {
    if (!team.goal) continue;
    // The goal began at midnight eight days ago and lasts 14 days, so it is still running and
    // already has some progress.
    const startTime = moment(now, [8, '00:00']);
    const done = doneBy(team, history, startTime, now);
    // Doubles what has been done and rounds it up to a full step, so a team is at most halfway
    // there. 340 points with a step of 500 become 680 and then 1000. If nothing was done, the
    // target is one step instead of zero.
    const twice = (value: number, step: number) => Math.max(Math.ceil((value * 2) / step), 1) * step;
    const km = (type: number) =>
      twice(
        sum(done, (workout) => (workout.type === type ? workout.km : 0)),
        10,
      );
    const targets: Partial<TeamGoal> =
      team.goal === 'points'
        ? {
            pointsV2: twice(
              sum(done, ({ points }) => points),
              500,
            ),
          }
        : {
            pointsV2: 0,
            runningKm: km(WorkoutTypes.RUNNING),
            bikingKm: km(WorkoutTypes.BIKING),
            swimmingKm: km(WorkoutTypes.SWIMMING),
            reps: twice(
              sum(done, ({ reps }) => reps),
              100,
            ),
          };
    const goal: TeamGoal = { startTime, endTime: startTime + 14 * DAY_MS, ...targets };
    // Lasted from 29 to 15 days ago, which leaves a week between it and the current goal.
    const earlier: TeamGoal = { startTime: startTime - 21 * DAY_MS, endTime: startTime - 7 * DAY_MS, pointsV2: 10_000 };
    changes[`teams/${team.id}/goals`] = { now: goal, earlier };
    // A copy of the goal stored above; its key has to name that entry under goals.
    changes[`teams/${team.id}/data/activeGoal`] = { ...goal, key: 'now' };
    if (team.id === 'early-birds') changes[`teams/${team.id}/sharedWorkouts`] = ['anna-lunch-break-core'];
  }
  return changes;
}

function chatOf(now: number) {
  const changes: Changes = {};
  const author = (uid: string) => ({
    userId: uid,
    senderName: nameOf(uid),
  });
  for (const { id, chat } of teams) {
    chat.forEach(({ at, from, text, likedBy = [], comments = [] }, i) => {
      // Numbered by position instead of by a generated key, so a repeated fill overwrites the
      // messages and does not add them a second time.
      const Id = `demonstration-${i}`;
      changes[`messages/${id}/${Id}`] = {
        Id,
        name: 'MESSAGE',
        message: text,
        ...author(from),
        timestamp: moment(now, at),
        love: Object.fromEntries(likedBy.map((uid) => [uid, true])),
        comments: comments.map(({ at, from, text }) => ({
          message: text,
          ...author(from),
          timestamp: moment(now, at),
        })),
      };
    });
  }
  return changes;
}
