import { Play } from '#core/play/playTypes';
import type { Profile } from '#host/Player';

/** What differs from the usual walk of the late player: who plays, on which channel, and what the host is asked for first. */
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
  /** Addresses of the host, asked once the player is in the game. */
  asks?: readonly string[];
}

const CHANNELS = [7, 8, 9, 11, 12, 15, 17, 20];
const OF_CHANNELS = ['channel', 'channelHall', 'channelPush', 'miniGame', 'sharedGift', 'setting', 'welfare'];
const LIMITED_PLAYS = [1, 2, 3, 4, 5, 6, 10, 12, 13];
/** The stages of the war between servers. */
const WAR_STAGES = [0, 1, 2, 3, 4];
const player = (what: string): string => `test/player?account=walker&${what}`;
const named = <T>(word: string, all: readonly T[], state: (one: T) => State): [string, State][] =>
  all.map((one) => [`${word}${String(one)}`, state(one)]);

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
  guildless: { asks: [player('guild=0')], features: ['guild', 'guildHouse', 'guildPlays', 'guildWar'] },
  guildLeader: { asks: [player('post=5')], features: ['guild', 'guildHouse', 'guildPlays'] },
  leagueOpens: { asks: ['test/league?day=1&time=12:00'], features: ['league'] },
  league: { asks: ['test/league?day=7&time=20:30', player('league=1')], features: ['league'] },
  tester: { settings: { openGm: 1 }, features: ['gm'], followsScenes: true },
  ...Object.fromEntries([
    ...named('channel', CHANNELS, (channel) => ({ channel, features: OF_CHANNELS })),
    ...named('day', [1, 4, 8], (day) => ({ asks: [`test/clock?day=${day}`] })),
    ...named('limited', LIMITED_PLAYS, (type) => ({ asks: [`test/limitPlay?type=${type}`] })),
    ...named('play', Object.values(Play), (play) => ({ asks: [player(`play=${play}`)] })),
    ...named('war', WAR_STAGES, (stage) => ({ asks: [`test/crossWar?stage=${stage}`] })),
  ]),
};
