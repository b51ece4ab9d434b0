import { env } from '../../core/env';
import type { TranslationKey } from '../../core/translation';
import type { ScreenNavigation } from '../../navigation/routes';
import { TargetGroups } from '../../state/model/exerciseGroups';
import type { AwesomeIconName } from '../../ui/AwesomeIcon';

const runningMusicLink = process.env.EXPO_PUBLIC_RUNNING_MUSIC || 'https://open.spotify.com/search/running/playlists';
const workoutMusicLink = process.env.EXPO_PUBLIC_WORKOUT_MUSIC || 'https://open.spotify.com/search/workout/playlists';

type Actions = {
  navigate: ScreenNavigation['navigate'];
  /** "{languageCode}" in it stands for the member's. */
  openLink(href: string): unknown;
  openLinkToApp(address: string): unknown;
  askForLogout(): unknown;
};

type Row = {
  /** Without one it is the member's name. */
  title?: TranslationKey;
  subtitle?: TranslationKey;
  icon: AwesomeIconName;
  open(actions: Actions): unknown;
};

const { GeneralPublic, Kids } = TargetGroups;

const { facebook: page } = env.links;
const facebook: Row[] = page ? [{ title: 'FACEBOOK', icon: 'facebook', open: ({ openLink }) => openLink(page) }] : [];

export const menu: readonly { caption: TranslationKey; rows: readonly Row[] }[] = [
  {
    caption: 'ACCOUNT',
    rows: [
      { subtitle: 'CHANGEUSERSETTING_SUBTITLE', icon: 'user', open: ({ navigate }) => navigate('ChangeUserSetting') },
      {
        title: 'SETTINGS',
        subtitle: 'SETTINGS_SUBTITLE',
        icon: 'wrench',
        open: ({ navigate }) => navigate('Settings', { backIcon: true }),
      },
      {
        title: 'PUSH_NOTIFICATIONS',
        subtitle: 'PUSH_NOTIFICATIONS_SUBTITLE',
        icon: 'bell',
        open: ({ navigate }) => navigate('PushNotifications'),
      },
      {
        title: 'GENERATE_OWN_WORKOUT',
        subtitle: 'OWN_WORKOUTS_SUBTITLE',
        icon: 'pencil-square-o',
        open: ({ navigate }) => navigate('OwnWorkouts', { more: true }),
      },
      { title: 'LOGOUT', subtitle: 'LOGOUT_SUBTITLE', icon: 'sign-out', open: ({ askForLogout }) => askForLogout() },
    ],
  },
  {
    caption: 'TRAINING',
    rows: [
      {
        title: 'EXERCISES',
        subtitle: 'EXERCISES_SUBTITLE',
        icon: 'arrows-v',
        open: ({ navigate }) => navigate('Exercises', { backIcon: true, targetGroup: GeneralPublic }),
      },
      {
        title: 'CHILDREN_EXERCISES',
        subtitle: 'POWERED_BY_DRAVIK_TORVEL',
        icon: 'arrows-v',
        open: ({ navigate }) => navigate('Exercises', { backIcon: true, targetGroup: Kids }),
      },
    ],
  },
  {
    caption: 'WEB',
    rows: [
      { title: 'WEBSITE', icon: 'globe', open: ({ openLink }) => openLink(env.links.website) },
      { title: 'FAQ', icon: 'question', open: ({ openLink }) => openLink(env.links.faq) },
      ...facebook,
    ],
  },
  {
    caption: 'MUSIC',
    rows: [
      {
        title: 'RUNNING_MUSIC',
        subtitle: 'RUNNING_MUSIC_SUBTITLE',
        icon: 'spotify',
        open: ({ openLinkToApp }) => openLinkToApp(runningMusicLink),
      },
      {
        title: 'WORKOUT_MUSIC',
        subtitle: 'WORKOUT_MUSIC_SUBTITLE',
        icon: 'spotify',
        open: ({ openLinkToApp }) => openLinkToApp(workoutMusicLink),
      },
    ],
  },
  {
    caption: 'LEGAL',
    rows: [
      { title: 'IMPRINT', icon: 'gavel', open: ({ openLink }) => openLink(env.links.imprint) },
      { title: 'PRIVACY', icon: 'info', open: ({ openLink }) => openLink(env.links.privacy) },
    ],
  },
];
