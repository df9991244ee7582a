import { LimitType } from '#core/mainScreen/limitTypes';
import { Play } from '#core/play/playTypes';
import type { Profile } from '#host/Player';

/** What differs from the usual walk of the late-game player: who plays, on which channel, and what the host is asked for first. */
export interface State {
  profile?: Profile;
  channel?: number;
  /** He does what the gallery's scenes do by taps alone. */
  followsScenes?: true;
  /** What the page would say. */
  settings?: Partial<typeof js_gameVars>;
  /** The features that are different for him. The long walk also tries all views that nobody has seen. */
  features?: readonly string[];
  /** Everything is different for him. */
  isWhole?: true;
  /** He begins in this play, by its screen where it has one. */
  play?: keyof typeof Play;
  /** Then its time is up; with 0 as soon as he is there. */
  seconds?: number;
  /** Addresses of the host, asked once the player is in the game. */
  asks?: readonly string[];
}

const CHANNELS = [7, 8, 9, 11, 12, 15, 17, 20];
const OF_CHANNELS = [
  'main',
  'channel',
  'channelHall',
  'channelPush',
  'miniGame',
  'recharge',
  'sharedGift',
  'setting',
  'welfare',
];
/** The late-game player's VIP level is enough for one channel's service. */
const OF_PAGE = { oppoKefuVip: 8 };
/** The limited plays, and the features that they belong to. */
const LIMITED_PLAYS: [type: number, feature: string][] = [
  [LimitType.dragon, 'cityBoss'],
  [LimitType.guildWar, 'guildWar'],
  [LimitType.goddessGuard, 'goddessGuard'],
  [LimitType.eternal, 'eternal'],
  [LimitType.cityAttack, 'cityBoss'],
  [LimitType.maze, 'maze'],
  [LimitType.crossGuildWar, 'crossWar'],
  [LimitType.crossTeam, 'team'],
  [LimitType.petIsland, 'petisland'],
];
/** They change in a server's first days. */
const OF_FIRST_DAYS = ['sevenDay', 'welfare', 'activityRank', 'tarotRealm'];
/** The stages of the war between servers. */
const WAR_STAGES = [0, 1, 2, 3, 4];
const player = (what: string): string => `test/player?account=walker&${what}`;
const named = <T>(word: string, all: readonly T[], state: (one: T) => State): [string, State][] =>
  all.map((one) => [`${word}${String(one)}`, state(one)]);

/** Where nothing begins without something else before it: the walks through their features come to their fights. */
const PART_OF_OTHERS: (keyof typeof Play)[] = [
  'novice',
  'stage',
  'stageBoss',
  'escortFight',
  'warPreview',
  'petChallenge',
  'garden',
  'goddessMatch',
];
/** The other plays, for a player so many times as strong as the late one. */
const fights = (word: string, might: number, seconds: number): [string, State][] =>
  (Object.keys(Play) as (keyof typeof Play)[])
    .filter((play) => !PART_OF_OTHERS.includes(play))
    .map((play) => [`${word}${Play[play]}`, { play, seconds, asks: [player(`might=${might}`)] }]);

/** By the name that `npm run walk -- --state=single` takes. */
export const states: Readonly<Record<string, State>> = {
  late: {},
  new: { profile: 'new', isWhole: true },
  stocked: { profile: 'stocked', isWhole: true },
  single: { asks: [player('marriage=0')], features: ['marriage', 'coupleGrowth', 'coupleDungeon', 'house'] },
  house: {
    asks: [player('house=1')],
    features: ['house', 'houseTasks', 'houseBoss', 'furniture', 'garden', 'banquet'],
  },
  newHouse: { asks: [player('house=0')], features: ['house'] },
  guildless: { asks: [player('guild=0')], features: ['guild', 'guildHouse', 'guildPlays', 'guildWar'] },
  guildLeader: { asks: [player('post=5')], features: ['guild', 'guildHouse', 'guildPlays'] },
  leagueOpens: { asks: ['test/league?day=1&time=12:00'], features: ['league'] },
  league: { asks: ['test/league?day=7&time=20:30', player('league=1')], features: ['league'] },
  // Old enough for what the late-game player has already awakened.
  grown: { profile: 'stocked', asks: [player('level=100')], features: ['formation', 'pet'] },
  // Who beats the boss that a whole server calls is told of it.
  strong: { asks: [player('might=30')], features: ['crossBoss'] },
  tester: { settings: { openGm: 1 }, features: ['gm'], followsScenes: true },
  // Without the main screen's many buttons the walk comes to all that this channel groups behind one of them.
  grouped: { channel: 15, features: ['channel'] },
  closed: {
    asks: [player('encountersEnd=0&arenaClosed=1&crossLadderClosed=1&baySeason=0')],
    features: ['pvp', 'crossLadder', 'treasureBay'],
  },
  ...Object.fromEntries([
    ...named('channel', CHANNELS, (channel) => ({ channel, features: OF_CHANNELS, settings: OF_PAGE })),
    ...named('day', [1, 4, 8], (day) => ({ asks: [`test/clock?day=${day}`], features: OF_FIRST_DAYS })),
    ...LIMITED_PLAYS.map(([type, feature]): [string, State] => [
      `limited${type}`,
      {
        // The walk begins at a week's end, when the guild war is one between servers.
        asks: [
          ...(type === LimitType.guildWar ? ['test/crossWar?stage=0'] : []),
          `test/limitPlay?type=${type}`,
        ],
        features: [feature],
      },
    ]),
    ...fights('play', 30, 100),
    ...fights('lost', 0.001, 60),
    // Others may beat these bosses while the walk looks around: now nobody does.
    ...(['worldBoss', 'crossTeamBoss'] as const).map((play): [string, State] => [
      `fled${Play[play]}`,
      { play, seconds: 0 },
    ]),
    ...named('war', WAR_STAGES, (stage) => ({
      asks: [`test/crossWar?stage=${stage}`],
      features: ['crossWar', 'guildWar'],
    })),
  ]),
};
