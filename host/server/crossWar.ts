import { LimitType } from '#core/mainScreen/limitTypes';
import { Play } from '#core/play/playTypes';
import { GuildItem } from '#module/guild/tables';
import { STAKE_REWARD, WarCommon } from '#module/guildWar/tables';
import type { CrossWarFinalist, CrossWarGuild } from '#protocol/crossWar';
import { CrossRefusal, WarBuff } from '../content/crossWar.ts';
import { NO_DIAMONDS } from '../content/sharedScene.ts';
import { guildRecordsOf } from './guild/records.ts';
import { rewardOf, settle } from './guildWar/domain.ts';
import { fightersOf, War, type WarMode, warOf } from './guildWar/War.ts';
import type { Player } from '../Player.ts';
import { scenesOfPlays } from '../scene/livePlays.ts';
import type { ServerModule } from '../Server.ts';
import type { Guild } from '../world/Person.ts';
import { type Cancel, clock, DAY, MINUTE, MONDAY } from '../world/clock.ts';
import { constantNumber, rowsById } from '../world/tables.ts';
import { allPlayers, type World } from '../world/World.ts';
import { spend } from './bag.ts';
import { refuse } from './chat.ts';
import { endFashion, giveFashion } from './dress/dress.ts';
import { LOCAL, REENTRY_WAIT, sendDomainToAll } from './guildWar/guildWar.ts';
import { isCrossServerTime, LAST_FINAL_ENDS, nextWars } from './guildWar/schedule.ts';
import { isRunning, LASTS, limitOf, limitTimes, limitWatchers, tellChanges } from './limitPlay.ts';
import { roleOf } from './login.ts';
import { postMail } from './mail.ts';
import { enterPlay, home, moneyOf } from './player.ts';
import { endTitle, hasTitle } from './title.ts';

/** While this limited play runs, the guilds compete in liveness. Then players make stakes, then the final is fought. */
const TYPE = LimitType.crossGuildWar;
const DURATION = { contest: 30 * MINUTE, stakes: 30 * MINUTE, final: 30 * MINUTE };
const FINALISTS = Number(rowsById('crossCommon').get(6000)!.value);
const MODE: WarMode = {
  playType: Play.crossGuildWar,
  name: '跨服公会战',
  column: 1,
  goal: constantNumber(WarCommon.crossGoal),
  titles: { king: 30_043, member: 30_044 },
};
/** How long the winners keep their titles and their fashion. */
const PRIZE_DURATION = 7 * DAY;
const FASHION = 32_051;
const BUFF = { duration: 3 * MINUTE, itemId: 1, count: 30 };
const BUFFS = Object.values(WarBuff);

/** The season's stages, with the numbers that clients know, and `over` after the final. */
const Stage = { contest: 1, stakes: 2, final: 3, over: 4 } as const;
type Stage = (typeof Stage)[keyof typeof Stage];

interface Season {
  stage: Stage;
  /** When the next stage begins. Not used in the contest, which ends with the limited play. */
  until: number;
  cancel?: Cancel | undefined;
  /** Set by tests: whether the war is cross-server, on any day. */
  mode?: boolean;
  finalists: Guild[];
  /** The best guilds of the last final. */
  best: Guild[];
  hasFinished: boolean;
  war?: War | undefined;
}
const seasonOf = (world: World): Season =>
  world.part('crossWar', () => {
    const season: Season = { stage: Stage.contest, until: 0, finalists: [], best: [], hasFinished: false };
    if (!isRunning(world, TYPE)) begin(world, season, Stage.stakes);
    return season;
  });
const ownOf = (player: Player) =>
  player.part('crossWar', () => ({ hasSeen: false, stake: 0, waitUntil: 0, rewardEnd: 0 }));
/** Whether a local war that was running at midnight still goes on. */
function isLocalWarLate(world: World): boolean {
  const { status, time } = limitOf(world, LimitType.guildWar) ?? { status: 0, time: 0 };
  return !!status && time - LASTS < clock.midnight();
}
const isCross = (world: World): boolean =>
  seasonOf(world).mode ?? (isCrossServerTime() && !isLocalWarLate(world));

/** The match clock: `state` is 1 while the final is fought, `time` is when that changes. */
function matchOf(world: World): { state: number; time: number } {
  const { stage, until } = seasonOf(world);
  if (stage === Stage.final) return { state: 1, time: until };
  if (stage === Stage.stakes) return { state: 0, time: until };
  const { status, time } = limitOf(world, TYPE)!;
  return { state: 0, time: time + (status ? 0 : DURATION.contest) + DURATION.stakes };
}

// On cross-server days the local war doesn't take place; the final has its time.
limitTimes[LimitType.guildWar] = (world, turn) => {
  if (!turn || isCross(world)) return undefined;
  return turn.status ? turn : { ...turn, time: nextWars(world, 1)[0]! };
};
limitTimes[LimitType.guildWar2] = (world, turn) => {
  if (!isCross(world)) return turn;
  const { state, time } = matchOf(world);
  return { type: LimitType.guildWar2, status: state, time };
};

// ---- guilds ----

/** A guild's liveness grows with its level and its members' task points of the day. */
function livenessOf(world: World, guild: Guild): number {
  const members = [...world.players.values()].filter((player) => roleOf(player).guild === guild);
  const points = members.reduce((sum, player) => sum + moneyOf(player, GuildItem.taskPoints), 0);
  return guild.level * 120 + (guild.id % 7) * 9 + points * 5;
}
function liveliest(world: World): Guild[] {
  const far = world.guilds.filter(({ server }) => server !== world.server);
  const guilds = [...guildRecordsOf(world).map(({ guild }) => guild), ...far];
  return guilds.sort((a, b) => livenessOf(world, b) - livenessOf(world, a));
}
const recordOf = ({ id, name }: Guild): CrossWarGuild => ({ familyId: id, familyName: name });
const bestThree = (world: World): CrossWarGuild[] => {
  const { stage, best } = seasonOf(world);
  return (stage === Stage.over && best.length ? best : liveliest(world)).slice(0, 3).map(recordOf);
};

// ---- the season ----

function begin(world: World, season: Season, stage: Stage): void {
  season.cancel?.();
  season.cancel = undefined;
  season.stage = stage;
  if (stage === Stage.stakes || (stage === Stage.final && !season.finalists.length))
    season.finalists = liveliest(world).slice(0, FINALISTS);
  if (stage === Stage.contest) season.finalists = [];
  if (stage === Stage.stakes) {
    season.until = clock.now + DURATION.stakes;
    season.cancel = clock.at(season.until, () => turnTo(world, Stage.final));
  }
  if (stage === Stage.final) {
    season.war = undefined;
    season.until = clock.now + DURATION.final;
    season.cancel = clock.at(season.until, () => endFinal(world));
  }
}
function turnTo(world: World, stage: Stage): void {
  begin(world, seasonOf(world), stage);
  if (stage === Stage.contest || stage === Stage.over) dropStakes(world);
  sendStateToAll(world);
}

/** Ends the final, with or without a war: if no player has entered it, the finalists keep their order. */
function endFinal(world: World): void {
  const { war, finalists } = seasonOf(world);
  if (war) war.scene.end('time');
  else finish(world, finalists);
}
function finish(world: World, ranks: readonly Guild[]): void {
  const season = seasonOf(world);
  season.best = [...ranks];
  season.hasFinished = true;
  for (const player of world.players.values()) payStake(player, ranks);
  turnTo(world, Stage.over);
  // If the weekend's last final was won early, the war is only local again some time later.
  if (clock.weekday === MONDAY && isCrossServerTime())
    clock.at(clock.midnight() + LAST_FINAL_ENDS, () => sendStateToAll(world));
}
function dropStakes(world: World): void {
  for (const player of world.players.values()) {
    ownOf(player).stake = 0;
    if (player.hasEntered) sendStake(player);
  }
}
function payStake(player: Player, ranks: readonly Guild[]): void {
  const place = ranks.findIndex(({ id }) => id === ownOf(player).stake) + 1;
  const rewards = rewardOf(STAKE_REWARD, place);
  if (!rewards.length) return;
  postMail(player, { title: '竞猜奖励', message: `您押注的公会获得第${place}名。`, rewards });
}

/** Gives a winner the fashion, and takes it and the titles back when their time is over. */
function giveFashionForAWhile(player: Player): void {
  const own = ownOf(player);
  const until = (own.rewardEnd = clock.now + PRIZE_DURATION);
  giveFashion(player, FASHION);
  const end = (): void => {
    if (own.rewardEnd !== until) return;
    endFashion(player, FASHION);
    for (const title of Object.values(MODE.titles)) endTitle(player, title);
  };
  // The final a week later ends at the same moment. It comes first, because its winners keep what they have.
  clock.at(until, () => void clock.at(until, end));
}

function warFor(player: Player): War {
  const { world } = player;
  const season = seasonOf(world);
  if (season.war && !season.war.scene.isOver) return season.war;
  const lasts = season.stage === Stage.final ? season.until - clock.now : DURATION.final;
  const guilds = season.finalists.length ? season.finalists : world.guilds;
  return (season.war = new War(MODE, player, fightersOf(player, guilds, true), lasts, {
    left: (one) => (ownOf(one).waitUntil = clock.now + REENTRY_WAIT),
    over(end, scene) {
      // Finalists for whom nobody has fought take the last places.
      const ranks = [...new Set([...end.guilds.map(([guild]) => guild), ...season.finalists])];
      settle(world, MODE, end).forEach(giveFashionForAWhile);
      scene.send(13_018, { rankVos: ranks.slice(0, 3).map(recordOf) });
      sendDomainToAll(world);
      finish(world, ranks);
    },
  }));
}
scenesOfPlays[Play.crossGuildWar] = (player) => warFor(player).scene;

const isInMatch = (player: Player): boolean => {
  const { stage, finalists } = seasonOf(player.world);
  return stage === Stage.final && finalists.some((guild) => guild === roleOf(player).guild);
};

/**
 * Whether the player's list of titles has those of this war. It never has those of both wars: if he has won one of them,
 * it shows that one's, otherwise those of the war that takes place now.
 */
function showsCrossTitles(player: Player): boolean {
  const hasOneOf = ({ titles }: WarMode): boolean => Object.values(titles).some((id) => hasTitle(player, id));
  const hasWon = hasOneOf(MODE);
  if (hasWon !== hasOneOf(LOCAL)) return hasWon;
  return isCross(player.world) && seasonOf(player.world).hasFinished;
}

// ---- messages ----

function sendState(player: Player): void {
  const { world } = player;
  const { stage } = seasonOf(world);
  const own = ownOf(player);
  const match = matchOf(world);
  player.send(13_016, {
    info: {
      enabled: Number(isCross(world)),
      isEnd: Number(stage === Stage.over),
      hasFinish: Number(showsCrossTitles(player)),
      firstShow: Number(own.hasSeen),
      rewardEndTime: own.rewardEnd > clock.now ? own.rewardEnd : 0,
      matchState: match.state,
      matchTime: match.time,
      inMatch: Number(isInMatch(player)),
    },
  });
  player.send(13_006, { state: Math.min(stage, Stage.final) });
}
function sendStateToAll(world: World): void {
  for (const player of world.enteredPlayers) sendState(player);
  tellChanges(world);
}
const sendStake = (player: Player, isNew = 0): void =>
  player.send(13_003, { familyId: ownOf(player).stake, isNew });

const sendBuffs = (player: Player): void =>
  player.send(13_019, {
    buffs: BUFFS.map((buffId) => ({ buffId, itemId: BUFF.itemId, count: BUFF.count })),
  });

limitWatchers.push((world, { type, status }) => {
  // The end of a local war changes the titles in the winners' lists. A late one also makes way for the cross-server war.
  if (type === LimitType.guildWar && !status) sendStateToAll(world);
  if (type !== TYPE) return;
  const { stage } = seasonOf(world);
  if (status === 1 && (stage === Stage.over || stage === Stage.contest)) turnTo(world, Stage.contest);
  if (status === 0 && stage === Stage.contest) turnTo(world, Stage.stakes);
});

export const entered: ServerModule['entered'] = (player) => {
  sendState(player);
  sendStake(player);
};
export const hears: ServerModule['hears'] = { newDay: sendState, guildChanged: sendState };

export const answers: ServerModule['answers'] = {
  c_13000(player) {
    const { world } = player;
    const ranks = liveliest(world).map((guild, i) => ({
      rank: i + 1,
      familyName: guild.name,
      value: livenessOf(world, guild),
    }));
    player.send(13_001, { ranks });
  },
  c_13002: (player) => sendStake(player),
  c_13004(player, familyId) {
    const { stage, finalists } = seasonOf(player.world);
    const own = ownOf(player);
    if (stage !== Stage.stakes || own.stake || !finalists.some(({ id }) => id === familyId))
      return refuse(player, CrossRefusal.noStakes);
    own.stake = familyId;
    sendStake(player, 1);
  },
  c_13005: sendState,
  c_13007: (player) => player.send(13_008, { familys: bestThree(player.world) }),
  c_13009(player) {
    const { world } = player;
    const familys = seasonOf(world).finalists.map((guild): CrossWarFinalist => ({
      ...recordOf(guild),
      value: livenessOf(world, guild),
    }));
    player.send(13_010, { familys });
  },
  c_13011(player) {
    const { guild } = roleOf(player);
    if (!guild || !isInMatch(player)) return refuse(player, CrossRefusal.notInMatch);
    if (ownOf(player).waitUntil > clock.now) return refuse(player, CrossRefusal.cooling);
    if (warOf(player)) return;
    sendBuffs(player);
    warFor(player).enter(player, guild);
  },
  c_13012(player) {
    if (warOf(player)) enterPlay(player, home.playOf(player));
  },
  c_13013(player, buffId) {
    const war = warOf(player);
    if (!war || war.scene.isOver || !BUFFS.some((id) => id === buffId)) return;
    if (!spend(player, `${BUFF.itemId}:${BUFF.count}`)) return refuse(player, NO_DIAMONDS);
    war.strengthen(player, buffId, clock.now + BUFF.duration);
    sendBuffs(player);
  },
  c_13015: sendState,
  c_13017(player) {
    ownOf(player).hasSeen = true;
    sendState(player);
  },
};

/** For tests: begins a stage of the cross-server war; 0 returns to the local war. */
export function setStage(world: World, stage: number): void {
  seasonOf(world).mode = stage > 0;
  if (stage) turnTo(world, stage as Stage);
  else sendStateToAll(world);
}

export const services: ServerModule['services'] = {
  /**
   * `test/crossWar?stage=2` begins a stage of the cross-server war: 1 contest, 2 stakes, 3 final, 4 over. 0 ends it.
   */
  'test/crossWar': ({ query }) => {
    const stage = Number(query.get('stage') ?? NaN);
    if (!(Number.isInteger(stage) && stage >= 0 && stage <= Stage.over)) return 400;
    for (const world of new Set(allPlayers().map((player) => player.world))) setStage(world, stage);
    return { stage };
  },
};
