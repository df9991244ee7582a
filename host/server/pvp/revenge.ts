import { Module } from '#core/jumps/modules';
import { Play } from '#core/play/playTypes';
import { PvpNotice, revengeKinds } from '../../content/pvp.ts';
import type { Player } from '../../Player.ts';
import { startDuel, stronger } from './duels.ts';
import { combatantOf } from '../../scene/combatants.ts';
import { equalsOf } from '../../scene/opponents.ts';
import { endReport } from '../../scene/reportPlays.ts';
import type { ServerModule } from '../../Server.ts';
import type { Guild, Person } from '../../world/Person.ts';
import { clock, HOUR } from '../../world/clock.ts';
import { namedPlayers, personOf, playerOf } from '../../world/people.ts';
import { countTask } from '../../world/tasks.ts';
import type { World } from '../../world/World.ts';
import { countOf, grant, stock } from '../bag.ts';
import { Channel, postChat, refuse } from '../chat.ts';
import { roleOf } from '../login.ts';
import { postMail } from '../mail.ts';
import { testSetters } from '../player.ts';
import { masterOf } from '../teacher.ts';

/** Each potion raises the attack and lowers the damage suffered by these shares. */
const POTION = { id: 1025, max: 10, attack: 0.1, guard: 0.08 };
const DAILY_COUNTS = { revengeCount: 5, inventCount: 3, assistCount: 3 };
/** How long a helper takes to avenge a defeat. */
const HELP_MS = 5000;
/** How long the robots of a guild leave a call for help to its other players. */
const PATIENCE_MS = 60_000;
/** How long a beaten opponent waits before he robs the player. */
const ROBBERY_DELAY_MS = 180_000;
const MAX_DEFEATS = 20;
/** The kind of a defeat in the field, as an index of `revengeKinds`. */
const FIELD = 0;

interface Defeat {
  readonly kind: number;
  readonly enemy: Person;
  readonly time: number;
  avenged?: boolean;
  /** Whether a helper is about to avenge it. */
  helped?: boolean;
  /** Whether the player himself is in the fight that may avenge it. */
  isFought?: boolean;
}
/** A call for help in a guild. */
interface Call {
  readonly guild: Guild;
  readonly defeat: Defeat;
  /** Missing if a robot has called. */
  readonly caller?: Player;
}

const defeatsOf = (player: Player): Defeat[] =>
  player.part('revenge', (isLateGame): Defeat[] => {
    stock(player, `${POTION.id}:5`);
    if (!isLateGame) return [];
    return equalsOf(player, 6, true).map((enemy, i) => ({
      kind: Math.max(0, i - 3),
      enemy,
      time: clock.now - (i + 1) * HOUR,
      avenged: i === 2,
    }));
  });
/** All calls for help on a server. The id of an invitation is its number in the list, from 1. */
const callsIn = (world: World): Call[] => world.part('revengeCalls', () => []);
/** A call that the player can still answer. */
function callTo(player: Player, invitationId: number): Call | undefined {
  const call = callsIn(player.world)[invitationId - 1];
  return call && !call.defeat.avenged && call.guild === roleOf(player).guild ? call : undefined;
}
const todayOf = (player: Player) =>
  player.daily('revenge', () => ({ ...DAILY_COUNTS, robbed: false, called: false }));

const findDefeat = (player: Player, kind: number, enemyId: number, time: number): Defeat | undefined =>
  defeatsOf(player).find(
    (one) => !one.avenged && one.kind === kind && one.enemy.id === enemyId && one.time === time,
  );

/** A robot of the player's guild. */
function guildRobot(player: Player): Person | undefined {
  const { guild } = roleOf(player);
  return guild && (player.world.locals.find((person) => person.guild?.id === guild.id) ?? undefined);
}

function send(player: Player): void {
  const { revengeCount, inventCount, assistCount } = todayOf(player);
  const kinds = revengeKinds.map((_, kind) => {
    const revengeLogs = defeatsOf(player)
      .filter((defeat) => defeat.kind === kind)
      .map(({ enemy: { id, name, power, server }, time, avenged }) => {
        return {
          id,
          name,
          power,
          time,
          result: Number(!!avenged),
          isCross: Number(server !== player.world.server),
        };
      });
    return { kind, revengeCount, inventCount, assistCount, revengeLogs };
  });
  player.send(3450, { kinds });
}

/** Records that an enemy has robbed the player; plays with robberies call it. `kind` is the index in `revengeKinds`. */
export function rob(player: Player, kind: number, enemy: Person): void {
  const defeats = defeatsOf(player);
  defeats.unshift({ kind, enemy, time: clock.now });
  defeats.splice(MAX_DEFEATS);
  send(player);
  // The defeat has cost the player nothing, so the notice lists no items.
  player.send(3451, { type: kind, name: enemy.name, robEquip: '' });
}

/**
 * A player whom `player` has beaten in the field learns it, and can take revenge. Of the robots, the first one beaten on
 * a day robs the player later.
 */
export function beatenInField(player: Player, enemy: Person): void {
  const beaten = playerOf(player.world, enemy.id);
  if (beaten) return robOnce(beaten, personOf(player));
  const today = todayOf(player);
  if (!today.robbed) clock.after(ROBBERY_DELAY_MS, () => rob(player, FIELD, enemy));
  today.robbed = true;
}
/** Robs a player in the field, unless he still has to avenge the last time that this enemy did it. */
function robOnce(player: Player, enemy: Person): void {
  const isOpen = ({ kind, enemy: { id }, avenged }: Defeat): boolean =>
    kind === FIELD && id === enemy.id && !avenged;
  if (!defeatsOf(player).some(isOpen)) rob(player, FIELD, enemy);
}

/** Fights for the player's own defeat, or for one with which a member of his guild has called. */
function strike(player: Player, defeat: Defeat, potions: number, call?: Call): void {
  const count = call ? 'assistCount' : 'revengeCount';
  if (todayOf(player)[count] <= 0) return refuse(player, call ? PvpNotice.noAssists : PvpNotice.noRevenges);
  const obstacle = obstacleTo(defeat);
  if (obstacle) return refuse(player, obstacle);
  if (potions < 0 || potions > Math.min(POTION.max, countOf(player, POTION.id))) return;
  const hero = stronger(
    combatantOf(personOf(player)),
    1 + POTION.attack * potions,
    1 / (1 - POTION.guard * potions),
  );
  const play = {
    playType: Play.revenge,
    cost: `${POTION.id}:${potions}`,
    attackers: [hero],
    waves: [[combatantOf(defeat.enemy)]],
    settles: true,
  };
  const hasBegun = startDuel(player, play, (win, _, skip) => {
    // Somebody else may have won during the fight. Then the player has his reward already.
    const isFirst = win && !defeat.avenged;
    const bonus = win && (isFirst || call) ? grant(player, revengeKinds[defeat.kind]!.reward) : [];
    if (isFirst && call?.caller) payRevenge(call.caller, defeat, roleOf(player).name);
    defeat.avenged ||= win;
    if (!call) defeat.isFought = false;
    if (win) countTask(player, Module.revenge);
    player.send(3456, { win: Number(win), skip, name: defeat.enemy.name, bonus });
    send(player);
  });
  if (hasBegun) {
    if (!call) defeat.isFought = true;
    todayOf(player)[count]--;
  }
  send(player);
}

/** Why nobody else can avenge a defeat now: otherwise its reward could be paid twice. */
function obstacleTo({ helped, isFought }: Defeat): number | undefined {
  if (isFought) return PvpNotice.busy;
  return helped ? PvpNotice.askedAlready : undefined;
}
function help(player: Player, defeat: Defeat, helper: Person): void {
  defeat.helped = true;
  clock.after(HELP_MS, () => payRevenge(player, defeat, helper.name));
}
/** Pays a player for a revenge that somebody else has taken for him. */
function payRevenge(player: Player, defeat: Defeat, helper: string): void {
  if (defeat.avenged) return;
  defeat.avenged = true;
  const message = `${helper}替你击败了对手，这是你的复仇奖励。`;
  postMail(player, { title: '复仇成功', message, rewards: revengeKinds[defeat.kind]!.reward });
  countTask(player, Module.revenge);
  send(player);
}

function callInGuild(world: World, from: Person, call: Call): void {
  const invitationId = callsIn(world).push(call);
  postChat(world, {
    channel: Channel.guild,
    from,
    noticeId: PvpNotice.call,
    replaces: [call.defeat.enemy.name, String(invitationId)],
  });
}

/** `test/player?account=ann&robbed=0` lets somebody rob the player. The number is the kind, from 0 to 2. */
testSetters['robbed'] = (player, kind) => revengeKinds[kind] && rob(player, kind, equalsOf(player, 1)[0]!);

export const entered: ServerModule['entered'] = send;
export const hears: ServerModule['hears'] = { newDay: send };

export const answers: ServerModule['answers'] = {
  /** Sends the defeats. When a player first opens them on a day, a guild robot asks him for help. */
  c_3452(player) {
    send(player);
    const [today, fellow] = [todayOf(player), guildRobot(player)];
    if (today.called || !fellow) return;
    today.called = true;
    const enemy = equalsOf(player, 3).findLast((person) => person !== fellow)!;
    callInGuild(player.world, fellow, {
      guild: fellow.guild!,
      defeat: { kind: 0, enemy, time: clock.now },
    });
  },
  c_3453(player, kind, enemyId, time, potions) {
    const defeat = findDefeat(player, kind, enemyId, time);
    if (defeat) strike(player, defeat, potions);
    else refuse(player, PvpNotice.avenged);
  },
  c_3454(player, _kind, invitationId, _enemyId, _time, potions) {
    const call = callTo(player, invitationId);
    if (call && call.caller !== player) strike(player, call.defeat, potions, call);
    else refuse(player, PvpNotice.callOver);
  },
  c_3455: (player, reportId) => endReport(player, Play.revenge, reportId),
  c_3457(player, invitationId) {
    const call = callTo(player, invitationId);
    if (!call) return refuse(player, PvpNotice.callOver);
    const { kind, enemy, time } = call.defeat;
    // Without an invitation, the caller himself takes his own revenge.
    const invitation = call.caller === player ? 0 : invitationId;
    player.send(3458, { kind, invitationId: invitation, enemyId: enemy.id, time });
  },
  c_3460(player, kind, enemyId, time) {
    const [defeat, master, today] = [
      findDefeat(player, kind, enemyId, time),
      masterOf(player),
      todayOf(player),
    ];
    if (!defeat) return refuse(player, PvpNotice.avenged);
    if (!master) return refuse(player, PvpNotice.noMaster);
    if (today.revengeCount <= 0) return refuse(player, PvpNotice.noRevenges);
    const obstacle = obstacleTo(defeat);
    if (obstacle) return refuse(player, obstacle);
    today.revengeCount--;
    help(player, defeat, master);
    refuse(player, PvpNotice.masterComes);
    send(player);
  },
  c_3461(player, kind, enemyId, time) {
    const [defeat, today] = [findDefeat(player, kind, enemyId, time), todayOf(player)];
    if (!defeat) return refuse(player, PvpNotice.avenged);
    const { guild } = roleOf(player);
    if (!guild) return refuse(player, PvpNotice.noGuild);
    // Another call for the same defeat is free, since nobody has answered the first one.
    const isFirst = !callsIn(player.world).some((call) => call.defeat === defeat);
    if (isFirst && today.inventCount <= 0) return refuse(player, PvpNotice.noCalls);
    const obstacle = obstacleTo(defeat);
    if (obstacle) return refuse(player, obstacle);
    if (isFirst) today.inventCount--;
    callInGuild(player.world, personOf(player), { guild, defeat, caller: player });
    const fellow = guildRobot(player);
    const hasComrades = namedPlayers(player.world).some(
      (one) => one !== player && one.connection && roleOf(one).guild === guild,
    );
    if (fellow && !hasComrades) help(player, defeat, fellow);
    else if (fellow)
      clock.after(PATIENCE_MS, () => {
        if (!defeat.avenged && !obstacleTo(defeat)) help(player, defeat, fellow);
      });
    send(player);
    player.send(3462, { kind });
  },
};
