import { type Player, splitAccount } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { type Guild, type Person, totalLevel } from '../world/Person.ts';
import { clock } from '../world/clock.ts';
import { isMaintained, noteLogin, signOf } from './studio/accounts.ts';
import { onScenario, scenarioOf, type Scenario } from './scenario.ts';

/** A player's role on one server. */
export interface Role {
  id: number;
  /** Empty until the player has chosen one. */
  name: string;
  /** 1 for a woman. */
  sex: number;
  level: number;
  exp: number;
  /** The main quest's step. */
  taskId: number;
  /** Finished steps of the opening story, and the goddess that was chosen there. */
  finished: number[];
  goddessId: number;
  createTime: number;
  /** The publishing channel of the player's client. */
  channel: string;
  /**
   * The job stage. This and the members below are stored here because many features read them. The feature to which
   * each belongs keeps it up to date.
   */
  reinStage: number;
  vipLv: number;
  guild: Guild | undefined;
  /** The post in the guild, with the numbers of `Person.post`. */
  post: number;
  partner: Person | undefined;
}

/** The number of the player's channel. The local page writes it behind the channel's name: "local8". */
export const pidOf = (player: Player): number => Number(/\d*$/.exec(roleOf(player).channel)![0]);

/** The ids of the first task of the main quest, and of the last one, which means that the quest is finished. */
export const [FIRST_TASK, BEHIND_QUESTS] = [21, 1000];
const LONGEST_NAME = 6;
const FIRST_GODDESSES = [1, 7];
/** The steps of the opening story. */
const STORY = [50, 60, 80];
/** The code in message 1100 for a login with a wrong token. */
export const WRONG_TOKEN = 1201;
/** The codes in message 1010, which tells why the server doesn't create a role. */
const Refusal = { taken: 1, tooLong: 3, empty: 4, exists: 5 } as const;

/** The connected players by account name. */
export const connected = new Map<string, Player>();

/**
 * Functions to call when a player has chosen his goddess in the opening story. He does that after the account's state
 * was sent.
 */
export const choiceWatchers: ((player: Player) => void)[] = [];

export const roleOf = (player: Player): Role =>
  player.part('role', (isLateGame) => ({
    id: player.world.newRoleId(),
    name: '',
    sex: 0,
    level: 1,
    exp: 0,
    taskId: player.profile === 'new' ? FIRST_TASK : BEHIND_QUESTS,
    finished: [],
    goddessId: 0,
    createTime: 0,
    channel: '',
    reinStage: 0,
    vipLv: 0,
    guild: undefined,
    post: 0,
    partner: undefined,
    ...(isLateGame && lateRole(player)),
  }));

/**
 * A late-game player's role. He came on the server's first day. The first such player is the deputy of its first guild
 * and married to the guild's leader. The others are single, men and women in turn, and deputies of the next guilds.
 */
function lateRole(player: Player): Partial<Role> {
  const { world } = player;
  const index = [...world.players.values()].filter(({ profile }) => profile === 'late').indexOf(player);
  const guilds = world.guilds.filter(({ server }) => server === world.server);
  return {
    name: `晨星${world.players.size}号`,
    sex: index % 2,
    level: 100,
    finished: STORY,
    goddessId: FIRST_GODDESSES[0]!,
    createTime: clock.openTime,
    reinStage: 5,
    vipLv: 8,
    guild: guilds[index % guilds.length],
    post: 4,
    partner: index ? undefined : world.robots[0],
  };
}

export const totalLevelOf = (player: Player): number => totalLevel(roleOf(player));

export const isNameTaken = ({ world }: Player, name: string): boolean =>
  [...world.locals, ...[...world.players.values()].map(roleOf)].some((other) => other.name === name);

/** Whether a login has a valid token. Only then does the connection get the account's player. */
export const isTrusted = (uname: string, time: number, token: string): boolean =>
  token === signOf(uname, time) && scenarioOf(uname) !== 'token';

/** Refuses the player in the way that his test scenario asks for. Returns false if the scenario lets him in. */
function refuse(player: Player, scenario: Scenario): boolean {
  if (scenario === 'open' || scenario === 'nolist') return false;
  if (scenario === 'closed') player.send(1014, {});
  if (scenario === 'blocked') player.send(1009, {});
  if (scenario === 'elsewhere') player.send(1008, {});
  if (scenario === 'minor') player.send(6401, { is_adult: 0, is_fcm: 1, fcm_status: 1, remaining_time: 0 });
  if (scenario !== 'mute') player.connection?.close();
  return true;
}

onScenario((account, scenario) => {
  const player = connected.get(account);
  // The scenarios `token` and `mute` only affect the next login.
  if (player && scenario !== 'token' && scenario !== 'mute') refuse(player, scenario);
});

function reply(player: Player): void {
  const { id, name, sex, level, exp, taskId, finished } = roleOf(player);
  player.send(1004, {
    version: player.clientVersion,
    username: splitAccount(player.account).uname,
    playerid: id,
    name,
    level,
    sex,
    exp,
    novice: name || finished.length ? 0 : 1,
    battleType: 0,
    taskId,
    finishId: finished,
  });
  player.send(1002, {});
  if (name) player.sendState();
}

export const answers: ServerModule['answers'] = {
  c_1001: (player) => player.send(1002, {}),

  c_1003(player, account, _time, _token, channel) {
    const { uname, zone } = splitAccount(account);
    roleOf(player).channel = channel;
    connected.set(uname, player);
    if (refuse(player, isMaintained(zone) ? 'closed' : scenarioOf(uname))) return;
    if (roleOf(player).name) noteLogin(uname, zone);
    reply(player);
  },

  c_1005(player, wanted, sex) {
    const role = roleOf(player);
    const name = wanted.trim();
    const refusal = (errorCode: number): void => player.send(1010, { errorCode });
    if (role.name) return refusal(Refusal.exists);
    if (!name) return refusal(Refusal.empty);
    if ([...name].length > LONGEST_NAME) return refusal(Refusal.tooLong);
    if (isNameTaken(player, name)) return refusal(Refusal.taken);
    Object.assign(role, { name, sex, createTime: clock.now });
    const { uname, zone } = splitAccount(player.account);
    noteLogin(uname, zone);
    reply(player);
  },

  c_1351(player, step, goddessId) {
    const role = roleOf(player);
    if (!role.finished.includes(step)) role.finished.push(step);
    if (role.goddessId || !FIRST_GODDESSES.includes(goddessId)) return;
    role.goddessId = goddessId;
    if (role.name) for (const watcher of choiceWatchers) watcher(player);
  },
};
