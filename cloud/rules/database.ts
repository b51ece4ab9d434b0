import { UNITS, unitNames } from '../../common/metrics';
import { MAX_TEXTINPUTLENGTH_MESSAGES } from '../../common/textLengths';
import {
  all,
  isAdded,
  isId,
  isKey,
  isMe,
  isNumber,
  isOneOf,
  isPlace,
  isRecord,
  isSignedIn,
  isText,
  only,
} from './conditions';
import { ownWorkouts, users } from './members';
import { messages, teams } from './teams';

const theirAnswers = { $competition: { $uid: { '.read': isMe('$uid') } } };

/** Who may read and write what in the database. What isn't open here is refused; functions are above these rules. */
export const databaseRules = {
  users,
  // By workout; only functions use it.
  workoutOwners: { '.indexOn': '.value' },
  exercises: { $uid: { '.read': isMe('$uid') } },

  teams,
  teamShortIdentifiers: {
    $code: {
      '.read': isSignedIn,
      '.write': all(isSignedIn, '!data.exists()', 'newData.isString()'),
      '.validate': all(isKey('$code'), '$code.length <= 100', isId),
    },
  },
  messages,
  ownWorkouts,

  // Challenges: who has the id may look.
  competitions: {
    $competition: {
      '.read': isSignedIn,
      teams: {
        '.indexOn': [
          ...unitNames.map((unit) => UNITS[unit].teamSum),
          ...unitNames.map((unit) => UNITS[unit].average),
          'unit',
        ],
      },
      posts: { '.indexOn': ['createdAt', 'quiz'] },
      organizationPosts: { $division: { '.indexOn': ['createdAt', 'quiz'] } },
      gallery: { '.indexOn': 'createdAt' },
      galleries: { $gallery: { '.indexOn': 'createdAt' } },
    },
  },
  competitionShortIdentifiers: { $code: { '.read': isSignedIn } },
  competitionsTeamCreationRules: { $competition: { '.read': isSignedIn } },
  featuredCompetitions: { '.read': isSignedIn },
  // What the sums of challenges contain; only functions use it.
  countedWorkouts: { $uid: { '.indexOn': 'createdAt' } },
  competitionUsers: theirAnswers,
  competitionsAdditionalInfoUserAnswers: theirAnswers,
  surveyAnswers: {
    $competition: {
      '.validate': isKey('$competition'),
      $survey: {
        '.validate': isKey('$survey'),
        $uid: {
          '.write': isMe('$uid'),
          '.validate': isRecord,
          $question: only(isPlace('$question'), '$question.length <= 3', isNumber),
        },
      },
    },
  },
  cooperationRequests: {
    $request: {
      '.write': all(isSignedIn, isAdded),
      '.validate': all(isKey('$request'), isRecord),
      $entry: only(
        isOneOf(
          '$entry',
          'requestID|source|userName|emailAddress|phoneNumber|oranizationName|numberOfMembers|positionOfMember',
          'cooperationIdea',
        ),
        isText(MAX_TEXTINPUTLENGTH_MESSAGES),
      ),
    },
  },

  garmin: {
    tokenMapping: { '.indexOn': '.value', $token: { '.read': isSignedIn } },
    activities: { $uid: { '.read': isMe('$uid'), '.indexOn': 'startTimeInSeconds' } },
    dailiesV2: { $uid: { '.read': isMe('$uid'), '.indexOn': 'calendarDate' } },
  },
  versions: { '.read': isSignedIn },
};
