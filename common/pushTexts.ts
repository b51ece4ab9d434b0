/** What push messages say. They are written in the cloud, in the language of whoever gets them. */
const en = {
  FCM_TEAM_WORKOUT_TITLE_DEFAULT: '{{name}} has finished a workout',
  FCM_TEAM_WORKOUT_MESSAGE_RUN: '{{name}} ran for {{km}} km and gained {{points}} points.',
  FCM_TEAM_WORKOUT_MESSAGE_BIKE: '{{name}} cycled for {{km}} km and gained {{points}} points.',
  FCM_TEAM_WORKOUT_MESSAGE_SKATE: '{{name}} skated for {{km}} km and gained {{points}} points.',
  FCM_TEAM_WORKOUT_MESSAGE_HIKE: '{{name}} hiked for {{km}} km and gained {{points}} points.',
  FCM_TEAM_WORKOUT_MESSAGE_WORKOUT: '{{name}} did {{reps}} repetitions and gained {{points}} points.',
  FCM_TEAM_WORKOUT_MESSAGE_REPLESS_WORKOUT: '{{name}} gained {{points}} points.',
  FCM_TEAM_QUIZ_TITLE: '{{name}} has finished a quiz',
  FCM_TEAM_QUIZ_MESSAGE: '{{name}} has finished a quiz with {{correctAnswers}} correct answers.',
  FCM_WORKOUT_TITLE_MULTI: '{{name}} has completed {{number}} workouts.',
  FCM_WORKOUT_MESSAGE_MULTI: '{{name}} has completed {{number}} workouts and gained {{points}} points.',
  FCM_WORKOUT_TITLE_IMPORT: '{{name}} has imported a workout from {{source}}.',
  FCM_WORKOUT_MESSAGE_IMPORT: '{{name}} has imported a workout from {{source}} and gained {{points}} points.',
  FCM_WORKOUT_TITLE_IMPORT_MULTI: '{{name}} has imported {{number}} workouts from {{source}}.',
  FCM_WORKOUT_MESSAGE_IMPORT_MULTI:
    '{{name}} has imported {{number}} workouts from {{source}} and gained {{points}} points.',
  FCM_TEAM_MESSAGE_TITLE: '{{name}} wrote a message.',
  GOALS_UPDATED_TITLE: 'New goals',
  GOALS_UPDATED_MESSAGE:
    'The goals of your team {{name}} have been redefined. Look at them now and help to reach them.',
};

/**
 * Taken from the English texts, which therefore decide what keys exist. `en` has no type of its
 * own, because its keys could not be inferred if it were declared as a record of any strings. A
 * key that is added there must be added to each language below before the code type-checks again,
 * and callers can pass no other.
 */
export type PushText = keyof typeof en;

/**
 * The inner record makes every language complete: a key that is missing, or that English doesn't
 * have, is a type error. The names in double braces are not checked, though. They must be spelled
 * as in English, for callers pass the same values whatever the language, and a name without a
 * value leaves a gap in the sentence. The outer key is any string, so a further language needs
 * just an entry here, under its two-letter code in lower case, as `pushText` looks it up.
 */
const texts: Record<string, Record<PushText, string>> = {
  en,
  de: {
    FCM_TEAM_WORKOUT_TITLE_DEFAULT: '{{name}} hat ein Workout absolviert.',
    FCM_TEAM_WORKOUT_MESSAGE_RUN: '{{name}} hat dabei {{km}} km zurückgelegt und dafür {{points}} Punkte erhalten.',
    FCM_TEAM_WORKOUT_MESSAGE_BIKE: '{{name}} hat dabei {{km}} km zurückgelegt und dafür {{points}} Punkte erhalten.',
    FCM_TEAM_WORKOUT_MESSAGE_SKATE: '{{name}} ist {{km}} km geskatet und hat {{points}} Punkte bekommen.',
    FCM_TEAM_WORKOUT_MESSAGE_HIKE: '{{name}} ist {{km}} km gewandert und hat {{points}} Punkte bekommen.',
    FCM_TEAM_WORKOUT_MESSAGE_WORKOUT:
      '{{name}} hat dabei {{reps}} Wiederholungen gemacht und dafür {{points}} Punkte erhalten.',
    FCM_TEAM_WORKOUT_MESSAGE_REPLESS_WORKOUT: '{{name}} hat dafür {{points}} Punkte erhalten.',
    FCM_TEAM_QUIZ_TITLE: '{{name}} hat ein Quiz absolviert',
    FCM_TEAM_QUIZ_MESSAGE: '{{name}} hat ein Quiz mit {{correctAnswers}} richtigen Antworten abgeschlossen.',
    FCM_WORKOUT_TITLE_MULTI: '{{name}} hat {{number}} Workouts absolviert.',
    FCM_WORKOUT_MESSAGE_MULTI: '{{name}} hat {{number}} Workouts absolviert und {{points}} Punkte bekommen.',
    FCM_WORKOUT_TITLE_IMPORT: '{{name}} hat ein Workout aus {{source}} importiert.',
    FCM_WORKOUT_MESSAGE_IMPORT: '{{name}} hat ein Workout aus {{source}} importiert und {{points}} Punkte bekommen.',
    FCM_WORKOUT_TITLE_IMPORT_MULTI: '{{name}} hat {{number}} Workouts aus {{source}} importiert.',
    FCM_WORKOUT_MESSAGE_IMPORT_MULTI:
      '{{name}} hat {{number}} Workouts aus {{source}} importiert und {{points}} Punkte bekommen.',
    FCM_TEAM_MESSAGE_TITLE: '{{name}} hat eine Nachricht geschrieben.',
    GOALS_UPDATED_TITLE: 'Neue Ziele',
    GOALS_UPDATED_MESSAGE:
      'Die Ziele Deines Teams {{name}} wurden neu gesetzt. Schau sie Dir jetzt an und hilf mit sie zu erreichen.',
  },
  es: {
    FCM_TEAM_WORKOUT_TITLE_DEFAULT: '{{name}} ha terminado un entrenamiento',
    FCM_TEAM_WORKOUT_MESSAGE_RUN: '{{name}} ha corrido {{km}} km y ha ganado {{points}} puntos.',
    FCM_TEAM_WORKOUT_MESSAGE_BIKE: '{{name}} ha recorrido {{km}} km en bici y ha ganado {{points}} puntos.',
    FCM_TEAM_WORKOUT_MESSAGE_SKATE: '{{name}} ha patinado {{km}} km y ha ganado {{points}} puntos.',
    FCM_TEAM_WORKOUT_MESSAGE_HIKE: '{{name}} ha caminado {{km}} km y ha ganado {{points}} puntos.',
    FCM_TEAM_WORKOUT_MESSAGE_WORKOUT: '{{name}} ha hecho {{reps}} repeticiones y ha ganado {{points}} puntos.',
    FCM_TEAM_WORKOUT_MESSAGE_REPLESS_WORKOUT: '{{name}} ha ganado {{points}} puntos.',
    FCM_TEAM_QUIZ_TITLE: '{{name}} ha terminado un cuestionario',
    FCM_TEAM_QUIZ_MESSAGE: '{{name}} ha terminado un cuestionario con {{correctAnswers}} respuestas correctas.',
    FCM_WORKOUT_TITLE_MULTI: '{{name}} ha completado {{number}} entrenamientos.',
    FCM_WORKOUT_MESSAGE_MULTI: '{{name}} ha completado {{number}} entrenamientos y ha ganado {{points}} puntos.',
    FCM_WORKOUT_TITLE_IMPORT: '{{name}} ha importado un entrenamiento de {{source}}.',
    FCM_WORKOUT_MESSAGE_IMPORT: '{{name}} ha importado un entrenamiento de {{source}} y ha ganado {{points}} puntos.',
    FCM_WORKOUT_TITLE_IMPORT_MULTI: '{{name}} ha importado {{number}} entrenamientos de {{source}}.',
    FCM_WORKOUT_MESSAGE_IMPORT_MULTI:
      '{{name}} ha importado {{number}} entrenamientos de {{source}} y ha ganado {{points}} puntos.',
    FCM_TEAM_MESSAGE_TITLE: '{{name}} ha escrito un mensaje.',
    GOALS_UPDATED_TITLE: 'Nuevos objetivos',
    GOALS_UPDATED_MESSAGE: 'Los objetivos de tu equipo {{name}} han cambiado. Míralos ahora y ayuda a alcanzarlos.',
  },
  fr: {
    FCM_TEAM_WORKOUT_TITLE_DEFAULT: '{{name}} a terminé un entraînement',
    FCM_TEAM_WORKOUT_MESSAGE_RUN: '{{name}} a couru {{km}} km et gagné {{points}} points.',
    FCM_TEAM_WORKOUT_MESSAGE_BIKE: '{{name}} a parcouru {{km}} km à vélo et gagné {{points}} points.',
    FCM_TEAM_WORKOUT_MESSAGE_SKATE: '{{name}} a patiné {{km}} km et gagné {{points}} points.',
    FCM_TEAM_WORKOUT_MESSAGE_HIKE: '{{name}} a randonné {{km}} km et gagné {{points}} points.',
    FCM_TEAM_WORKOUT_MESSAGE_WORKOUT: '{{name}} a fait {{reps}} répétitions et gagné {{points}} points.',
    FCM_TEAM_WORKOUT_MESSAGE_REPLESS_WORKOUT: '{{name}} a gagné {{points}} points.',
    FCM_TEAM_QUIZ_TITLE: '{{name}} a terminé un quiz',
    FCM_TEAM_QUIZ_MESSAGE: '{{name}} a terminé un quiz avec {{correctAnswers}} bonnes réponses.',
    FCM_WORKOUT_TITLE_MULTI: '{{name}} a terminé {{number}} entraînements.',
    FCM_WORKOUT_MESSAGE_MULTI: '{{name}} a terminé {{number}} entraînements et gagné {{points}} points.',
    FCM_WORKOUT_TITLE_IMPORT: '{{name}} a importé un entraînement de {{source}}.',
    FCM_WORKOUT_MESSAGE_IMPORT: '{{name}} a importé un entraînement de {{source}} et gagné {{points}} points.',
    FCM_WORKOUT_TITLE_IMPORT_MULTI: '{{name}} a importé {{number}} entraînements de {{source}}.',
    FCM_WORKOUT_MESSAGE_IMPORT_MULTI:
      '{{name}} a importé {{number}} entraînements de {{source}} et gagné {{points}} points.',
    FCM_TEAM_MESSAGE_TITLE: '{{name}} a écrit un message.',
    GOALS_UPDATED_TITLE: 'Nouveaux objectifs',
    GOALS_UPDATED_MESSAGE: 'Les objectifs de ton équipe {{name}} ont changé. Découvre-les et aide à les atteindre.',
  },
};

/** `locale` as in a member's settings, such as "de-DE"; other languages read English. */
export function pushText(locale: string, key: PushText, values: Record<string, string | number>) {
  // Only the language counts, not the region: "de-DE", "de-AT" and "DE" all give "de". The result
  // picks the text and also the way numbers are written, so that a German sentence gets German
  // separators.
  const language = locale.slice(0, 2).toLowerCase();
  // The type of `texts` promises an entry for any string, so only this check at run time tells
  // whether there is one. Without it, "pt" would give undefined, and reading the key from that
  // would throw. With it, "pt-BR" gets the English text.
  const text = (Object.hasOwn(texts, language) ? texts[language] : en)[key];
  // Numbers get at most one decimal and the separators of the language: 5.27 becomes "5.3" in
  // English and "5,3" in German, while 5 stays "5", as no minimum is set. Texts are kept as they
  // are, so an amount must come as a number to be rounded. A missing value becomes an empty text
  // instead of the word "undefined"; 0 is still written as "0".
  const write = (value: string | number | undefined) =>
    typeof value === 'number' ? value.toLocaleString(language, { maximumFractionDigits: 1 }) : (value ?? '');
  // Replaces every placeholder in one pass; blanks inside the braces would keep one from being
  // found. With the name "Ana", 5.27 km and 1234 points, the English text for a run reads "Ana ran
  // for 5.3 km and gained 1,234 points." Because a function supplies the replacement, a "$&" in
  // somebody's name is inserted literally, which a replacement string would not do. What was
  // inserted isn't searched again, so braces in a name stay as typed. Values that the text doesn't
  // mention are ignored.
  return text.replace(/{{(\w+)}}/g, (_, name) => write(values[name]));
}
