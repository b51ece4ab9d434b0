/*
 * Turns the handwritten practices into complete classes once, while the module loads, and sums
 * them up in `list`. Each practice goes through `classOf`: `joined` adds the steps that change the
 * pose of rest, and `silence` supplies steps for the seconds still missing, which go in before the
 * last step. Lengths and poses are read from `steps` through `secondsOf` and `endOf`, so a change
 * there alters the classes without an edit here. Whether a class meets `SECONDS` exactly is for
 * the test beside this code to tell.
 */
import { type Step, type StepName, steps } from './steps';

/** How long every class takes */
export const SECONDS = 900;
/** How long a breath takes, in and out */
export const BREATH = 8;

/**
 * Adds up the keys of a step: `move` is in seconds already, while `breaths` is a count and takes
 * `BREATH` seconds each. Either may be missing and then counts as 0. Keys of { move: 4, breaths: 2
 * } and { move: 3 }, for example, make 4 + 2 * 8 + 3 = 23. `classOf`, `silence` and `list` all
 * measure with this function, so a new kind of duration in a key has to be added here, or the
 * silence that fills a class comes out too long.
 */
export const secondsOf = ({ keys }: Step) =>
  keys.reduce((sum, { move = 0, breaths = 0 }) => sum + move + breaths * BREATH, 0);
/**
 * A step leaves one in the `to` of its last key; those of the keys before it are only passed
 * through. `keys` must hold at least one entry, since an empty list makes this throw. Together
 * with the `from` of the next step it is all that `joined` looks at to choose the steps in
 * between.
 */
export const endOf = ({ keys }: Step) => keys[keys.length - 1].to;

/**
 * What each class practises, by the folders of its video.
 * The ways between poses of rest need no mention, and silence before the last step fills each class up to its length.
 */
// biome-ignore format: a class is easier to read as a paragraph
const practices: Record<string, Record<string, StepName[]>> = {
  '001-beginners': {
    '01-basics': [
      'arrive', 'sideBends', 'catAndCow', 'childsPose', 'firstDog', 'mountain', 'sunBreath', 'sunBreath',
      'warriorTwo', 'tree', 'bridge', 'kneesToChest', 'rest', 'wakeUp',
    ],
    '02-breathing': [
      'arrive', 'handsOnBelly', 'neck', 'sideBends', 'openChest', 'turns', 'catAndCow', 'childsPose', 'kneesToChest',
      'openKnees', 'bodyScan', 'rest', 'wakeUp',
    ],
    '03-happy-back': [
      'settle', 'sideBends', 'turns', 'catAndCow', 'birdDog', 'threadTheNeedle', 'cobra', 'childsPose', 'bridge',
      'kneesToChest', 'lyingTwist', 'rest', 'wakeUp',
    ],
    '04-sun-salutation': [
      'arriveStanding', 'mountain', 'sunBreath', 'sunBreath', 'sunBreath', 'cobra', 'childsPose', 'firstDog',
      'sunSalutation', 'sunSalutation', 'sunSalutation', 'standingBends', 'forwardBend', 'restAfterwards', 'wakeUp',
    ],
    '05-steady-feet': [
      'standTall', 'heelRaises', 'standingBends', 'kneeLift', 'sunBreath', 'chair', 'warriorTwo', 'tree', 'goddess',
      'forwardBend', 'legStretch', 'rest', 'wakeUp',
    ],
    '06-loose-shoulders': [
      'settle', 'neck', 'turns', 'openChest', 'sideBends', 'catAndCow', 'threadTheNeedle', 'puppy', 'childsPose',
      'sphinx', 'hug', 'kneesToChest', 'sink', 'wakeUp',
    ],
    '07-open-hips': [
      'intention', 'butterfly', 'catAndCow', 'lowLunge', 'childsPose', 'firstDog', 'squat', 'goddess', 'figureFour',
      'happyBaby', 'openKnees', 'rest', 'wakeUp',
    ],
    '08-first-warriors': [
      'arriveStanding', 'sunBreath', 'chair', 'sunBreath', 'warriorTwo', 'standingBends', 'triangle', 'goddess',
      'warriorTwo', 'forwardBend', 'bridge', 'kneesToChest', 'restAfterwards', 'riseFresh',
    ],
    '09-gentle-core': [
      'settle', 'catAndCow', 'birdDog', 'kneeToNose', 'hover', 'childsPose', 'forearmPlank', 'cobra', 'childsPose',
      'turns', 'deadBug', 'bridge', 'kneesToChest', 'restAfterwards', 'wakeUp',
    ],
    '10-morning-flow': [
      'arrive', 'sideBends', 'catAndCow', 'lowLunge', 'firstDog', 'sunSalutation', 'sunSalutation', 'chair',
      'warriorTwo', 'kneesToChest', 'rest', 'riseFresh',
    ],
    '11-long-legs': [
      'intention', 'headToKnee', 'catAndCow', 'halfSplit', 'childsPose', 'firstDog', 'sunBreath', 'triangle',
      'forwardBend', 'legStretch', 'sink', 'wakeUp',
    ],
    '12-in-balance': [
      'standTall', 'heelRaises', 'sunBreath', 'kneeLift', 'tree', 'warriorTwo', 'airplane', 'birdDog', 'childsPose',
      'turns', 'bridge', 'kneesToChest', 'rest', 'wakeUp',
    ],
    '13-lunch-break': [
      'arriveStanding', 'standingBends', 'sunBreath', 'chair', 'sunBreath', 'triangle', 'mountain', 'catAndCow',
      'threadTheNeedle', 'neck', 'turns', 'openChest', 'kneesToChest', 'rest', 'riseFresh',
    ],
    '14-evening-calm': [
      'handsOnBelly', 'neck', 'sideBends', 'catAndCow', 'childsPose', 'butterfly', 'forwardBend', 'lyingTwist',
      'legsUp', 'openKnees', 'sink', 'stayLying',
    ],
    '15-all-in-flow': [
      'intention', 'catAndCow', 'firstDog', 'flow', 'sunSalutation', 'warriorTwo', 'sunSalutation', 'chair', 'tree',
      'childsPose', 'bridge', 'kneesToChest', 'restAfterwards', 'riseFresh',
    ],
  },
  '002-advanced': {
    '01-flow-and-breath': [
      'intention', 'catAndCow', 'flow', 'lungeFlow', 'flow', 'sunSalutation', 'warriorDance', 'sunSalutation',
      'triangle', 'pigeon', 'rest', 'wakeUp',
    ],
    '02-core-strength': [
      'arriveStanding', 'sunBreath', 'sunSalutation', 'plankHold', 'sidePlank', 'kneeDrives', 'flow', 'forearmPlank',
      'childsPose', 'boat', 'curlUps', 'legLowers', 'bridgeLegs', 'kneesToChest', 'restAfterwards', 'riseFresh',
    ],
    '03-deep-twists': [
      'settle', 'turns', 'threadTheNeedle', 'flow', 'chairTurns', 'sunSalutation', 'triangle', 'headToKnee',
      'lyingTwist', 'sink', 'wakeUp',
    ],
    '04-dancer-and-half-moon': [
      'standTall', 'sunSalutation', 'lungeFlow', 'standingBends', 'triangle', 'halfMoon', 'dancer', 'camel',
      'childsPose', 'forwardBend', 'restAfterwards', 'wakeUp',
    ],
    '05-deep-hips': [
      'intention', 'catAndCow', 'lowLunge', 'lungeFlow', 'pigeon', 'squat', 'goddess', 'figureFour', 'openKnees',
      'sink', 'wakeUp',
    ],
    '06-backbends': [
      'settle', 'catAndCow', 'lowLunge', 'cobra', 'locust', 'flow', 'camel', 'bow', 'childsPose', 'bridge',
      'lyingTwist', 'rest', 'wakeUp',
    ],
    '07-crow': [
      'arriveStanding', 'sunSalutation', 'squat', 'plankHold', 'pushUps', 'kneeToNose', 'crow', 'sunBreath', 'crow',
      'puppy', 'butterfly', 'kneesToChest', 'restAfterwards', 'riseFresh',
    ],
    '08-warrior-flow': [
      'standTall', 'sunSalutation', 'warriorDance', 'lungeFlow', 'flow', 'warriorDance', 'airplane', 'triangle',
      'headToKnee', 'restAfterwards', 'wakeUp',
    ],
    '09-power-flow': [
      'arriveStanding', 'sunSalutation', 'sunSalutation', 'chairTurns', 'flow', 'lungeFlow', 'pushUps', 'sidePlank',
      'warriorDance', 'bridgeLegs', 'restAfterwards', 'riseFresh',
    ],
    '10-forward-bends': [
      'settle', 'sideBends', 'halfSplit', 'flow', 'sunSalutation', 'triangle', 'headToKnee', 'forwardBend',
      'legStretch', 'sink', 'wakeUp',
    ],
    '11-strong-arms': [
      'standTall', 'sunSalutation', 'pushUps', 'kneeDrives', 'sidePlank', 'hover', 'childsPose', 'crow', 'pushUps',
      'threadTheNeedle', 'kneesToChest', 'restAfterwards', 'wakeUp',
    ],
    '12-sun-salutations': [
      'arriveStanding', 'sunBreath', 'sunBreath', 'sunSalutation', 'sunSalutation', 'sunSalutation', 'sunSalutation',
      'sunSalutation', 'sunSalutation', 'mountain', 'forwardBend', 'lyingTwist', 'rest', 'riseFresh',
    ],
    '13-strong-legs': [
      'standTall', 'chair', 'sunSalutation', 'warriorTwo', 'airplane', 'lungeFlow', 'goddess', 'halfMoon',
      'bridgeLegs', 'legStretch', 'restAfterwards', 'riseFresh',
    ],
    '14-slow-flow': [
      'handsOnBelly', 'sideBends', 'catAndCow', 'lowLunge', 'flow', 'pigeon', 'sphinx', 'childsPose', 'lyingTwist',
      'sink', 'wakeUp',
    ],
    '15-meditative-relax': [
      'evenBreath', 'neck', 'butterfly', 'sphinx', 'childsPose', 'forwardBend', 'openKnees', 'legsUp', 'bodyScan',
      'sink', 'wakeUp',
    ],
  },
  '003-strength': {
    '01-upper-body-1': [
      'arrive', 'openChest', 'catAndCow', 'birdDog', 'hover', 'childsPose', 'plankHold', 'cobra', 'childsPose',
      'locust', 'puppy', 'tableTop', 'neck', 'rest', 'wakeUp',
    ],
    '02-lower-body-1': [
      'arriveStanding', 'heelRaises', 'sunBreath', 'chair', 'standingBends', 'warriorTwo', 'goddess', 'squat',
      'sunBreath', 'lowLunge', 'bridge', 'legStretch', 'rest', 'wakeUp',
    ],
    '03-core-1': [
      'settle', 'catAndCow', 'birdDog', 'hover', 'childsPose', 'forearmPlank', 'childsPose', 'tableTop', 'boat',
      'curlUps', 'bridge', 'lyingTwist', 'rest', 'wakeUp',
    ],
    '04-upper-body-2': [
      'standTall', 'sunSalutation', 'plankHold', 'flow', 'dolphin', 'childsPose', 'pushUps', 'locust', 'childsPose',
      'threadTheNeedle', 'tableTop', 'neck', 'kneesToChest', 'restAfterwards', 'wakeUp',
    ],
    '05-lower-body-2': [
      'arriveStanding', 'sunBreath', 'chair', 'standingFour', 'warriorTwo', 'kneeLift', 'triangle', 'goddess',
      'lowLunge', 'bridge', 'figureFour', 'restAfterwards', 'riseFresh',
    ],
    '06-core-2': [
      'standTall', 'sunSalutation', 'plankHold', 'kneeDrives', 'kneeToNose', 'childsPose', 'boat', 'deadBug',
      'legLowers', 'bridge', 'kneesToChest', 'happyBaby', 'lyingTwist', 'rest', 'wakeUp',
    ],
    '07-upper-body-3': [
      'arriveStanding', 'sunSalutation', 'sunSalutation', 'pushUps', 'plankHold', 'locust', 'childsPose', 'sidePlank',
      'puppy', 'threadTheNeedle', 'openChest', 'kneesToChest', 'restAfterwards', 'riseFresh',
    ],
    '08-lower-body-3': [
      'standTall', 'sunSalutation', 'chair', 'warriorDance', 'airplane', 'lungeFlow', 'lowLunge', 'bridgeLegs',
      'legStretch', 'kneesToChest', 'restAfterwards', 'wakeUp',
    ],
    '09-core-3': [
      'arriveStanding', 'sunSalutation', 'sidePlank', 'kneeDrives', 'hover', 'forearmPlank', 'childsPose', 'boat',
      'curlUps', 'deadBug', 'legLowers', 'lyingTwist', 'rest', 'wakeUp',
    ],
    '10-upper-body-4': [
      'standTall', 'sunBreath', 'sunSalutation', 'flow', 'pushUps', 'sidePlank', 'dolphin', 'childsPose', 'bow',
      'pushUps', 'flow', 'puppy', 'tableTop', 'kneesToChest', 'restAfterwards', 'riseFresh',
    ],
    '11-lower-body-4': [
      'arriveStanding', 'sunSalutation', 'chairTurns', 'warriorDance', 'airplane', 'goddess', 'lungeFlow',
      'halfSplit', 'bridgeLegs', 'kneesToChest', 'restAfterwards', 'wakeUp',
    ],
    '12-core-4': [
      'standTall', 'sunBreath', 'sunSalutation', 'chairTurns', 'plankHold', 'sidePlank', 'kneeDrives', 'dolphin',
      'childsPose', 'boat', 'legLowers', 'bridgeLegs', 'happyBaby', 'restAfterwards', 'riseFresh',
    ],
    '13-upper-body-5': [
      'arriveStanding', 'sunSalutation', 'sunSalutation', 'pushUps', 'sidePlank', 'flow', 'pushUps', 'dolphin',
      'childsPose', 'crow', 'plankHold', 'puppy', 'kneesToChest', 'restAfterwards', 'wakeUp',
    ],
    '14-lower-body-5': [
      'standTall', 'sunSalutation', 'chair', 'warriorDance', 'halfMoon', 'airplane', 'chairTurns', 'lungeFlow',
      'bridgeLegs', 'figureFour', 'restAfterwards', 'riseFresh',
    ],
    '15-core-5': [
      'arriveStanding', 'sunSalutation', 'kneeDrives', 'pushUps', 'sidePlank', 'plankHold', 'hover', 'childsPose',
      'tableTop', 'boat', 'deadBug', 'legLowers', 'kneesToChest', 'restAfterwards', 'riseFresh',
    ],
  },
  '004-mobility': {
    '01-loosen-up': [
      'arrive', 'neck', 'sideBends', 'catAndCow', 'lowLunge', 'firstDog', 'standingBends', 'squat', 'kneesToChest',
      'lyingTwist', 'rest', 'wakeUp',
    ],
    '02-neck-and-shoulders': [
      'evenBreath', 'neck', 'hug', 'tableTop', 'catAndCow', 'dolphin', 'puppy', 'childsPose', 'standingBends',
      'turns', 'kneesToChest', 'sink', 'wakeUp',
    ],
    '03-supple-spine': [
      'intention', 'sideBends', 'catAndCow', 'lungeTurns', 'cobra', 'childsPose', 'firstDog', 'sunBreath',
      'standingBends', 'chairTurns', 'lyingTwist', 'kneesToChest', 'rest', 'wakeUp',
    ],
    '04-open-hips-1': [
      'arriveLying', 'kneesToChest', 'figureFour', 'butterfly', 'catAndCow', 'lowLunge', 'childsPose', 'squat',
      'happyBaby', 'openKnees', 'sink', 'wakeUp',
    ],
    '05-back-of-the-legs': [
      'standTall', 'standingBends', 'sunBreath', 'sunBreath', 'triangle', 'halfSplit', 'childsPose', 'headToKnee',
      'forwardBend', 'legStretch', 'kneesToChest', 'rest', 'wakeUp',
    ],
    '06-wide-chest': [
      'intention', 'openChest', 'sideBends', 'catAndCow', 'cobra', 'puppy', 'lungeTurns', 'camel', 'childsPose',
      'tableTop', 'bridge', 'kneesToChest', 'rest', 'wakeUp',
    ],
    '07-long-sides': [
      'settle', 'sideBends', 'threadTheNeedle', 'puppy', 'firstDog', 'standingBends', 'triangle', 'warriorDance',
      'lyingTwist', 'rest', 'riseFresh',
    ],
    '08-twists': [
      'handsOnBelly', 'turns', 'threadTheNeedle', 'lungeTurns', 'childsPose', 'chairTurns', 'sunBreath', 'headToKnee',
      'lyingTwist', 'sink', 'wakeUp',
    ],
    '09-deep-squat': [
      'arriveStanding', 'sunBreath', 'heelRaises', 'squat', 'chair', 'goddess', 'squat', 'lowLunge', 'butterfly',
      'figureFour', 'happyBaby', 'openKnees', 'rest', 'wakeUp',
    ],
    '10-for-runners': [
      'standTall', 'heelRaises', 'sunBreath', 'lowLunge', 'halfSplit', 'childsPose', 'bridge', 'figureFour',
      'legStretch', 'legsUp', 'rest', 'wakeUp',
    ],
    '11-for-cyclists': [
      'arriveStanding', 'standingBends', 'sunBreath', 'lowLunge', 'cobra', 'childsPose', 'puppy', 'sideBends',
      'openChest', 'bridge', 'figureFour', 'kneesToChest', 'restAfterwards', 'wakeUp',
    ],
    '12-after-the-desk': [
      'settle', 'neck', 'openChest', 'turns', 'catAndCow', 'threadTheNeedle', 'puppy', 'lowLunge', 'standingBends',
      'squat', 'kneesToChest', 'rest', 'riseFresh',
    ],
    '13-open-hips-2': [
      'intention', 'butterfly', 'lungeTurns', 'lowLunge', 'pigeon', 'standingFour', 'goddess', 'squat', 'happyBaby',
      'sink', 'wakeUp',
    ],
    '14-gentle-backbends': [
      'intention', 'openChest', 'catAndCow', 'puppy', 'sphinx', 'cobra', 'childsPose', 'lowLunge', 'camel',
      'childsPose', 'bridge', 'kneesToChest', 'rest', 'wakeUp',
    ],
    '15-head-to-toe': [
      'standTall', 'heelRaises', 'standingBends', 'squat', 'triangle', 'halfSplit', 'catAndCow', 'childsPose',
      'turns', 'neck', 'legStretch', 'sink', 'wakeUp',
    ],
  },
  '005-stress-relief': {
    '01-breathe-out': [
      'handsOnBelly', 'evenBreath', 'neck', 'hug', 'sideBends', 'catAndCow', 'childsPose', 'forwardBend',
      'kneesToChest', 'openKnees', 'bodyScan', 'sink', 'wakeUp',
    ],
    '02-let-go-of-the-day': [
      'arriveLying', 'kneesToChest', 'bridge', 'lyingTwist', 'neck', 'hug', 'childsPose', 'puppy', 'forwardBend',
      'legsUp', 'openKnees', 'rest', 'wakeUp',
    ],
    '03-soft-shoulders': [
      'handsOnBelly', 'neck', 'hug', 'openChest', 'sideBends', 'threadTheNeedle', 'puppy', 'childsPose', 'lyingTwist',
      'bodyScan', 'sink', 'wakeUp',
    ],
    '04-quiet-mind': [
      'evenBreath', 'turns', 'forwardBend', 'catAndCow', 'childsPose', 'firstDog', 'mountain', 'tree', 'legsUp',
      'bodyScan', 'rest', 'wakeUp',
    ],
    '05-shake-it-off': [
      'arriveStanding', 'heelRaises', 'sunBreath', 'sunBreath', 'sunBreath', 'standingBends', 'chair', 'goddess',
      'warriorTwo', 'squat', 'childsPose', 'kneesToChest', 'bodyScan', 'restAfterwards', 'riseFresh',
    ],
    '06-legs-up': [
      'arriveLying', 'kneesToChest', 'legStretch', 'figureFour', 'bridge', 'happyBaby', 'lyingTwist', 'legsUp',
      'openKnees', 'bodyScan', 'sink', 'wakeUp',
    ],
    '07-feel-the-ground': [
      'standTall', 'heelRaises', 'sunBreath', 'standingBends', 'warriorTwo', 'tree', 'squat', 'childsPose',
      'butterfly', 'forwardBend', 'openKnees', 'rest', 'wakeUp',
    ],
    '08-slow-motion': [
      'evenBreath', 'sideBends', 'turns', 'catAndCow', 'cobra', 'sphinx', 'childsPose', 'figureFour', 'lyingTwist',
      'bodyScan', 'sink', 'wakeUp',
    ],
    '09-short-pause': [
      'settle', 'neck', 'openChest', 'turns', 'sideBends', 'standingBends', 'sunBreath', 'forwardBend', 'legsUp',
      'kneesToChest', 'rest', 'riseFresh',
    ],
    '10-relaxed-back': [
      'arriveLying', 'kneesToChest', 'bridge', 'lyingTwist', 'turns', 'catAndCow', 'threadTheNeedle', 'sphinx',
      'childsPose', 'legsUp', 'sink', 'wakeUp',
    ],
    '11-turn-inward': [
      'evenBreath', 'sideBends', 'turns', 'butterfly', 'headToKnee', 'forwardBend', 'childsPose', 'kneesToChest',
      'openKnees', 'bodyScan', 'rest', 'wakeUp',
    ],
    '12-move-then-rest': [
      'arriveStanding', 'sunBreath', 'sunSalutation', 'sunSalutation', 'warriorTwo', 'chair', 'childsPose',
      'lyingTwist', 'legsUp', 'bodyScan', 'restAfterwards', 'wakeUp',
    ],
    '13-breathe-freely': [
      'handsOnBelly', 'openChest', 'sideBends', 'evenBreath', 'turns', 'puppy', 'cobra', 'childsPose', 'bridge',
      'openKnees', 'bodyScan', 'sink', 'riseFresh',
    ],
    '14-before-sleep': [
      'arriveLying', 'kneesToChest', 'hug', 'neck', 'butterfly', 'forwardBend', 'childsPose', 'lyingTwist',
      'openKnees', 'bodyScan', 'sink', 'stayLying',
    ],
    '15-deep-rest': [
      'evenBreath', 'hug', 'childsPose', 'sphinx', 'puppy', 'figureFour', 'openKnees', 'legsUp', 'bodyScan', 'sink',
      'stayLying',
    ],
  },
  '006-balance': {
    '01-find-your-centre': [
      'arriveStanding', 'mountain', 'heelRaises', 'standingBends', 'kneeLift', 'sunBreath', 'tree', 'warriorTwo',
      'birdDog', 'childsPose', 'turns', 'forwardBend', 'kneesToChest', 'rest', 'wakeUp',
    ],
    '02-strong-feet': [
      'standTall', 'heelRaises', 'sunBreath', 'chair', 'squat', 'heelRaises', 'kneeLift', 'standingFour',
      'warriorTwo', 'airplane', 'butterfly', 'legStretch', 'rest', 'wakeUp',
    ],
    '03-tree': [
      'intention', 'butterfly', 'catAndCow', 'firstDog', 'mountain', 'sunBreath', 'kneeLift', 'tree', 'warriorTwo',
      'goddess', 'figureFour', 'kneesToChest', 'sink', 'wakeUp',
    ],
    '04-on-all-fours': [
      'settle', 'catAndCow', 'birdDog', 'hover', 'kneeToNose', 'childsPose', 'lungeTurns', 'cobra', 'firstDog',
      'birdDog', 'threadTheNeedle', 'bridgeLegs', 'rest', 'wakeUp',
    ],
    '05-steady-gaze': [
      'evenBreath', 'turns', 'firstDog', 'mountain', 'sunBreath', 'kneeLift', 'tree', 'warriorTwo', 'airplane',
      'forwardBend', 'kneesToChest', 'rest', 'wakeUp',
    ],
    '06-stable-hips': [
      'arriveStanding', 'sunBreath', 'standingFour', 'kneeLift', 'goddess', 'airplane', 'birdDog', 'lungeTurns',
      'childsPose', 'bridgeLegs', 'figureFour', 'restAfterwards', 'wakeUp',
    ],
    '07-airplane': [
      'standTall', 'sunSalutation', 'heelRaises', 'standingBends', 'kneeLift', 'airplane', 'warriorTwo', 'airplane',
      'halfSplit', 'legStretch', 'kneesToChest', 'restAfterwards', 'riseFresh',
    ],
    '08-strong-sides': [
      'arriveStanding', 'standingBends', 'sunSalutation', 'kneeLift', 'triangle', 'plankHold', 'sidePlank',
      'childsPose', 'sideBends', 'lyingTwist', 'kneesToChest', 'restAfterwards', 'wakeUp',
    ],
    '09-warrior-and-tree': [
      'standTall', 'sunBreath', 'sunBreath', 'warriorTwo', 'tree', 'warriorDance', 'standingFour', 'kneeLift',
      'butterfly', 'lyingTwist', 'rest', 'riseFresh',
    ],
    '10-dancer': [
      'intention', 'catAndCow', 'cobra', 'lowLunge', 'sunBreath', 'tree', 'dancer', 'childsPose', 'bridge',
      'kneesToChest', 'restAfterwards', 'wakeUp',
    ],
    '11-breath-and-balance': [
      'handsOnBelly', 'sideBends', 'mountain', 'heelRaises', 'sunBreath', 'standingBends', 'tree', 'standingFour',
      'forwardBend', 'openKnees', 'kneesToChest', 'sink', 'wakeUp',
    ],
    '12-half-moon': [
      'arriveStanding', 'sunSalutation', 'standingBends', 'triangle', 'kneeLift', 'warriorTwo', 'airplane',
      'halfMoon', 'lowLunge', 'legStretch', 'restAfterwards', 'wakeUp',
    ],
    '13-left-and-right': [
      'standTall', 'standingBends', 'warriorDance', 'standingFour', 'tree', 'airplane', 'birdDog', 'threadTheNeedle',
      'lyingTwist', 'kneesToChest', 'rest', 'wakeUp',
    ],
    '14-brave-crow': [
      'arriveStanding', 'sunBreath', 'squat', 'plankHold', 'hover', 'dolphin', 'crow', 'cobra', 'childsPose',
      'birdDog', 'butterfly', 'kneesToChest', 'restAfterwards', 'riseFresh',
    ],
    '15-balance-flow': [
      'standTall', 'sunSalutation', 'lungeFlow', 'kneeLift', 'airplane', 'tree', 'dancer', 'halfMoon', 'forwardBend',
      'rest', 'riseFresh',
    ],
  },
};

/** The poses of rest from the highest to the lowest, and the steps that lead down and up between neighbours. */
const LADDER: Step['from'][] = ['stand', 'dog', 'fours', 'sit', 'lie'];
/**
 * Entry i leads from rung i of `LADDER` to rung i + 1, so two positions on the ladder serve
 * directly as the bounds of a slice. That makes 4 entries for 5 rungs. A new rung needs its entry
 * at the same place here and in `UP`, otherwise the ways below it are shifted. The tables must
 * also stand above `classes`, which is worked out while the module loads and would otherwise read
 * them before they are set.
 */
const DOWN: StepName[] = ['stepBack', 'toKnees', 'kneesToSit', 'lieDown'];
/**
 * Entry i leads from rung i + 1 back up to rung i: 'stepForward' at 0 goes from 'dog' to 'stand',
 * and 'sitUp' at 3 from 'lie' to 'sit'. The list thus runs against the order in which one climbs,
 * which is why `joined` turns its slice round. Written in climbing order, it would no longer share
 * its numbering with `DOWN`.
 */
const UP: StepName[] = ['stepForward', 'toDog', 'sitToKnees', 'sitUp'];

/** Puts the ways from one step to the next between them. */
function joined(names: StepName[]): StepName[] {
  // Each step becomes a small list, the ways to it followed by the step itself, and `flatMap`
  // strings these together in the order of the practice. No step is dropped or moved, and one that
  // is named twice in a row stays twice. An empty practice gives an empty list.
  return names.flatMap((name, i) => {
    // The first step has no step before it to come from, so the class begins in whatever pose that
    // step starts in. Without this line `names[-1]` would be undefined and `endOf` would throw.
    if (i === 0) return [name];
    // The rung on which the step before ends, from 0 for 'stand' to 4 for 'lie'. The cast checks
    // nothing at run time: for a pose that is not on the ladder `indexOf` gives -1, and `slice`
    // would then count from the end of the table. A step that others follow therefore has to end
    // in a pose of rest. The last step of a practice is free of this rule, as its end is not
    // looked up here.
    const from = LADDER.indexOf(endOf(steps[names[i - 1]]) as Step['from']);
    // The rung on which this step begins. A larger number lies lower, so `from < to` means going
    // down. The ladder has to hold each pose that a step may start from, or the result here is -1
    // too.
    const to = LADDER.indexOf(steps[name].from);
    return [...(from < to ? DOWN.slice(from, to) : UP.slice(to, from).reverse()), name];
  });
}

/**
 * Fills a number of seconds by taking the longest silent step that fits, then doing the same with
 * what is left. Zero or a negative number gives an empty list, and a remainder shorter than the
 * shortest step stays unfilled. If the steps last as long as their names say, 46 becomes 32, 8, 4
 * and 2, while 47 gives the same list and leaves one second open.
 */
function silence(seconds: number): StepName[] {
  // The longest has to come first, because `find` stops at the first one that fits. With the
  // shortest in front, a gap would be filled with that one alone, and a class would be made of far
  // more parts.
  const parts: StepName[] = ['silence32', 'silence16', 'silence8', 'silence4', 'silence2'];
  // A step may fill the gap exactly, hence `<=`: with `<`, a remainder of just the shortest length
  // would stay open and the class would miss `SECONDS`. The length is measured from the step's
  // keys and not taken from its name, so the sum stays right even where the two differ.
  const fitting = parts.find((part) => secondsOf(steps[part]) <= seconds);
  // Each call passes on fewer seconds, until nothing fits, `find` gives undefined and the
  // recursion ends. For this every silent step must last longer than 0 seconds, since one without
  // length would fit again and again. The same step may be taken more than once: with lengths as
  // in the names, a gap of 100 gives 32 three times and then 4.
  return fitting ? [fitting, ...silence(seconds - secondsOf(steps[fitting]))] : [];
}

/**
 * Makes the complete list of steps for one practice, in an order that matters: first the ways,
 * then the measuring, then the silence. The given practice is left as it is, and the result is a
 * new list.
 */
function classOf(practice: StepName[]): StepName[] {
  // The ways take time as well, so they have to be in the list before anything is measured.
  // Measured on `practice` alone, the gap would look larger than it is, and the class would run
  // over by the length of its ways.
  const names = joined(practice);
  // If steps and ways take 838 seconds, 62 are left, which makes one silence each of 32, 16, 8, 4
  // and 2 when these last what their names say. A practice that fills the time exactly leaves 0
  // and gets no silence. One that is too long leaves a negative number, gets no silence either and
  // stays longer than `SECONDS`, so that the test of the lengths fails. After adding or
  // lengthening a step, see that the rest is not negative and can be made up of silent steps.
  const left = SECONDS - names.reduce((sum, name) => sum + secondsOf(steps[name]), 0);
  // Ways that lead to the last step belong to the first slice, so the pose changes before the
  // silence and not after it. A practice that ends in 'rest', 'wakeUp' thus becomes 'rest', any
  // ways, the silent steps and 'wakeUp'. The silent steps do not pass through `joined`, so they
  // must begin and end in the pose from which the last step starts; the test compares these
  // neighbours too.
  return [...names.slice(0, -1), ...silence(left), ...names.slice(-1)];
}

/** The steps of every class, by the folders of its video. */
export const classes: Record<string, StepName[]> = Object.fromEntries(
  Object.entries(practices).flatMap(([course, videos]) =>
    Object.entries(videos).map(([video, practice]) => [`${course}/${video}`, classOf(practice)]),
  ),
);

/** All that one needs to know for putting the classes together from their films: `yoga.ts` keeps it beside these. */
export const list = {
  seconds: Object.fromEntries(Object.entries(steps).map(([name, step]) => [name, secondsOf(step)])),
  classes: Object.fromEntries(Object.entries(classes).map(([name, parts]) => [name, parts.join(' ')])),
};
