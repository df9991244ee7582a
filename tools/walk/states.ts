import { LimitType } from '#core/mainScreen/limitTypes';
import { Play } from '#core/play/playTypes';
import type { Profile } from '#host/Player';

/**
 * How a walk differs from the usual one of the late-game player: the player, the channel, and requests to the host
 * before it starts.
 */
export interface State {
  profile?: Profile;
  channel?: number;
  /** The walk also plays the gallery's scenes of its features. */
  followsScenes?: true;
  /** Settings of the page that differ. */
  settings?: Partial<typeof js_gameVars>;
  /** The features that differ in this state. The long walk also visits the views that no other walk has seen. */
  features?: readonly string[];
  /** Every feature differs in this state. */
  isWhole?: true;
  /** The walk begins in this play, which the player enters from its screen if it has one. */
  play?: keyof typeof Play;
  /** Seconds that the player stays in the play; with 0 he leaves it at once. */
  seconds?: number;
  /** Addresses to request from the host when the player is in the game. */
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
/** The VIP level from which one channel offers its customer service. The late-game player has it. */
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
/** Features that differ in the first days of a server. */
const OF_FIRST_DAYS = ['sevenDay', 'welfare', 'activityRank', 'tarotRealm'];
/** The stages of the guild war across servers. */
const WAR_STAGES = [0, 1, 2, 3, 4];
const player = (what: string): string => `test/player?account=walker&${what}`;
const named = <T>(word: string, all: readonly T[], state: (one: T) => State): [string, State][] =>
  all.map((one) => [`${word}${String(one)}`, state(one)]);

/**
 * Plays that can't be started directly, because something has to happen before. The walks through their features reach
 * them.
 */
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
/** States for all other plays, in which the player's side is `might` times as strong as usual. */
const fights = (word: string, might: number, seconds: number): [string, State][] =>
  (Object.keys(Play) as (keyof typeof Play)[])
    .filter((play) => !PART_OF_OTHERS.includes(play))
    .map((play) => [`${word}${Play[play]}`, { play, seconds, asks: [player(`might=${might}`)] }]);

/** The long walk ends with this state, whose scenes show the views that no tap of the other walks has reached. */
export const TESTER = 'tester';

/** The states by their names for `npm run walk -- --state=single`. */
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
  // This level allows what the late-game player has already awakened.
  grown: { profile: 'stocked', asks: [player('level=100')], features: ['formation', 'pet'] },
  // A player who beats the boss that a whole server calls gets a message about it.
  strong: { asks: [player('might=30')], features: ['crossBoss'] },
  [TESTER]: { settings: { openGm: 1 }, features: ['gm'], followsScenes: true },
  // On this channel one button of the main screen groups several others. Visiting only this feature leaves the walk
  // enough taps for them.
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
        // The walk begins on a weekend, when the guild war takes place across servers. This request ends that war.
        asks: [
          ...(type === LimitType.guildWar ? ['test/crossWar?stage=0'] : []),
          `test/limitPlay?type=${type}`,
        ],
        features: [feature],
      },
    ]),
    ...fights('play', 30, 100),
    ...fights('lost', 0.001, 60),
    // The goddess's attackers may never turn to the hero, and the walk may have switched on the automatic revival, which
    // hides his death. So he falls at the beginning.
    [
      `lost${Play.goddessGuard}`,
      { play: 'goddessGuard', seconds: 60, asks: [player('might=0.001&falls=1')] },
    ],
    // Other players may beat these bosses while the walk looks around. Leaving at once shows the play with the boss
    // alive.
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
