/** When, counted back from now: days, and the time of that day. */
export type Ago = [days: number, time: string];

export type Post = {
  at: Ago;
  from: string;
  text: string;
  likedBy?: readonly string[];
  comments?: readonly { at: Ago; from: string; text: string }[];
};

export type Team = {
  id: string;
  name: string;
  code: string;
  /** Without a captain, a member can become it. */
  captain?: string;
  members: readonly string[];
  /** Its targets are chosen so that the team is halfway there. */
  goal?: 'sports' | 'points';
  chat: readonly Post[];
};

export const teams: readonly Team[] = [
  {
    id: 'early-birds',
    name: 'Early Birds',
    code: 'BIRDS7',
    captain: 'anna',
    members: ['anna', 'ben', 'clara', 'david', 'emi', 'farid', 'greta'],
    goal: 'sports',
    chat: [
      {
        at: [12, '19:42'],
        from: 'anna',
        text: 'New goals are set! Two weeks, a bit of everything, so nobody has an excuse 😄',
        likedBy: ['ben', 'clara', 'emi', 'greta'],
        comments: [
          { at: [12, '19:55'], from: 'ben', text: 'Swimming is all yours, Greta.' },
          { at: [12, '20:10'], from: 'greta', text: 'Gladly. You do the hills.' },
        ],
      },
      {
        at: [9, '07:31'],
        from: 'david',
        text: 'First run below zero this winter. The lake path is clear, the bridge is not. Careful there.',
        likedBy: ['anna', 'farid'],
      },
      {
        at: [6, '12:48'],
        from: 'emi',
        text: 'Did the express workout between two meetings. Eight minutes, and I had the camera off, luckily.',
        likedBy: ['anna', 'clara', 'david'],
        comments: [{ at: [6, '13:02'], from: 'clara', text: 'That counts. Tomorrow together at 12?' }],
      },
      {
        at: [4, '18:05'],
        from: 'farid',
        text: 'Who is in for a hike the day after tomorrow? Meet at 9:30 at the station, back before dark. About 12 km, one proper climb, soup at the top.',
        likedBy: ['ben', 'clara', 'emi', 'greta'],
        comments: [
          { at: [4, '18:20'], from: 'clara', text: 'In! I bring tea.' },
          { at: [4, '21:14'], from: 'ben', text: 'Soup decides it. In.' },
          { at: [3, '08:02'], from: 'anna', text: 'My long run is in the morning, I meet you at the soup.' },
        ],
      },
      {
        at: [2, '20:37'],
        from: 'greta',
        text: 'Legs are soup now too. Great tour, thank you Farid!',
        likedBy: ['farid', 'ben'],
      },
      {
        at: [1, '06:52'],
        from: 'anna',
        text: 'Halfway to our goals, and a week to go. Running is a little behind: 3 km each and we are back on track 💪',
        likedBy: ['david', 'emi'],
        comments: [{ at: [1, '07:15'], from: 'david', text: 'Tonight, 7 pm, my door. Slow pace, I promise.' }],
      },
    ],
  },
  {
    id: 'lunch-runners',
    name: 'Lunch Runners',
    code: 'LUNCH1',
    captain: 'ben',
    members: ['ben', 'anna', 'emi', 'david'],
    goal: 'points',
    chat: [
      {
        at: [8, '11:40'],
        from: 'ben',
        text: 'Usual loop at 12:15. If it rains, stairs.',
        likedBy: ['emi'],
        comments: [{ at: [8, '11:52'], from: 'emi', text: 'Please let it not rain.' }],
      },
      {
        at: [1, '13:20'],
        from: 'anna',
        text: 'Fastest loop so far, and still back before the cake was gone.',
        likedBy: ['ben'],
      },
    ],
  },
  {
    id: 'weekend-wanderers',
    name: 'Weekend Wanderers',
    code: 'WANDER',
    members: ['clara', 'anna', 'farid', 'greta'],
    chat: [
      {
        at: [15, '17:30'],
        from: 'farid',
        text: 'Jonas has moved away, so we need a new captain. Whoever wants to can take over on the team page.',
      },
    ],
  },
];

export const teamsOf = (uid: string) => teams.filter(({ members }) => members.includes(uid));
