import { Module } from '#core/jumps/modules';
import type { HouseBossHurt, HouseBossInfo, HouseBossInvitation } from '#protocol/houseBoss';
import { BossReward, Invitation } from '#module/houseBoss/tables';
import { BOSS_HP, FREE_STRIKES, INVITE_BONUS, NO_BOSS, STRIKE } from '../content/houseBoss.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import type { Person } from '../world/Person.ts';
import { clock, MINUTE, SECOND } from '../world/clock.ts';
import { findPerson, personOf, playerOf } from '../world/people.ts';
import { constant, constantNumber, rowsOf } from '../world/tables.ts';
import { countTask } from '../world/tasks.ts';
import type { World } from '../world/World.ts';
import { countOf, grant, spend, stock } from './bag.ts';
import { hasBlocked, refuse } from './chat.ts';
import { friendFacts, friendsOf } from './friend.ts';
import { crossHouses, hasHouse, playersAt, shownHouseOf } from './house.ts';
import { roleOf } from './login.ts';
import { postMail } from './mail.ts';
import { testSetters } from './player.ts';
import { hasClaimed } from './unlock.ts';

/** Strikes for players who begin with a stock of everything. */
const FIRST_STRIKES = 30;
/** A defeated boss comes back after this time. */
const AWAY = 90 * SECOND;
/** While a player is in the house, robots who are friends of his strike, too. */
const HELPER = { every: 6 * SECOND, power: [15, 60] as const };
/** An invited friend comes after this time, and strikes harder than a helper. */
const GUEST = { after: 4 * SECOND, power: [80, 100] as const };
/** A friend calls for help when the player has been at home for a while. */
const CALL_AFTER = 40 * SECOND;
const DAMAGE = 80;
/** Stands in the day's invitations for everybody on the player's channel. */
const CHANNEL = 0;

const prices = constant(6149)
  .split(',')
  .map((price) => Number(price.split(':')[1]));
const rewards = rowsOf('marriageBossReward');

interface Boss {
  hp: number;
  returnsAt: number;
  hurts: Map<number, HouseBossHurt>;
  /** Whether robots already help against this boss. */
  isBusy: boolean;
}
const bossesOf = (world: World): Map<number, Boss> =>
  world.part('houseBosses', () => new Map<number, Boss>());

/** The boss of a house. At first some bosses are unhurt, some are hurt, and some were just defeated. */
function bossOf({ world }: Player, ownerId: number): Boss {
  const bosses = bossesOf(world);
  let boss = bosses.get(ownerId);
  if (!boss) {
    const isDown = !playerOf(world, ownerId) && ownerId % 4 === 0;
    const hp = isDown ? 0 : Math.round(BOSS_HP * (1 - (ownerId % 5) / 10));
    boss = { hp, returnsAt: isDown ? clock.now + MINUTE : 0, hurts: new Map(), isBusy: false };
    bosses.set(ownerId, boss);
  }
  if (boss.hp <= 0 && boss.returnsAt <= clock.now) {
    Object.assign(boss, { hp: BOSS_HP, returnsAt: 0 });
    boss.hurts.clear();
  }
  return boss;
}

interface State {
  buyTimes: number;
  killTimes: number;
  rankTimes: number;
  invitations: HouseBossInvitation[];
}
const stateOf = (player: Player): State =>
  player.daily('houseBoss', () => ({
    buyTimes: 0,
    killTimes: 0,
    rankTimes: 0,
    invitations: [],
  }));
/**
 * The time in which the player deals double damage. It isn't kept in the daily state, since midnight doesn't end it.
 */
const doubleOf = (player: Player) => player.part('houseBossDouble', () => ({ start: 0, end: 0 }));

const infoOf = (player: Player, ownerId: number): HouseBossInfo => {
  const { hp, returnsAt } = bossOf(player, ownerId);
  return { isBossOpen: 1, bossHp: hp, bossAliveTime: returnsAt };
};
const hurtsOf = ({ hurts }: Boss): HouseBossHurt[] => [...hurts.values()].sort((a, b) => b.hurt - a.hurt);

function sendBoss(player: Player, ownerId: number): void {
  const owner = findPerson(player, ownerId);
  if (!owner || !hasHouse(player, owner)) return;
  const { start: doubleStartTime, end: doubleEndTime } = doubleOf(player);
  const hurtInfo = hurtsOf(bossOf(player, ownerId));
  const bossInfo = infoOf(player, ownerId);
  player.send(9167, { ownerId, bossInfo, hurtInfo, attackTimes: 0, doubleStartTime, doubleEndTime });
  bringHelpers(player, ownerId);
}
const sendInvitations = (player: Player): void =>
  player.send(9171, { invitations: stateOf(player).invitations });
function sendCounts(player: Player): void {
  const { killTimes, rankTimes, buyTimes } = stateOf(player);
  player.send(9175, { killTimes, rankTimes });
  player.send(9177, { buyTimes });
}

// ---- strikes ----

/** Fills up the strikes of a player who has a house. */
function giveFreeStrikes(player: Player): void {
  const missing = FREE_STRIKES - countOf(player, STRIKE);
  if (missing > 0 && hasClaimed(player, Module.house)) grant(player, [{ key: STRIKE, value: missing }]);
}

function strike(player: Player, ownerId: number, who: Person, power: number): number {
  const boss = bossOf(player, ownerId);
  const played = playerOf(player.world, who.id);
  const factor = played && doubleOf(played).end > clock.now ? 2 : 1;
  const damage = Math.min(boss.hp, Math.round(power * DAMAGE * factor * (0.95 + 0.1 * Math.random())));
  if (!damage) return 0;
  boss.hp -= damage;
  const before = boss.hurts.get(who.id)?.hurt ?? 0;
  boss.hurts.set(who.id, { id: who.id, name: who.name, hurt: before + damage });
  if (!boss.hp) fall(player, boss, who.id);
  const bossInfo = infoOf(player, ownerId);
  for (const guest of playersAt(player, ownerId))
    guest.send(9174, { ownerId, bossInfo, hurtInfo: hurtsOf(boss) });
  return damage;
}

/** Pays everybody who has dealt damage, up to the daily limit of each player. */
function fall({ world }: Player, boss: Boss, killerId: number): void {
  boss.returnsAt = clock.now + AWAY;
  hurtsOf(boss).forEach(({ id }, i) => {
    const player = playerOf(world, id);
    if (!player) return;
    const state = stateOf(player);
    const row = rewards.find(
      ({ type, rank: [first, last] }) => type === BossReward.rank && first <= i + 1 && i < last,
    );
    if (row && state.rankTimes < constantNumber(6165)) {
      state.rankTimes++;
      const message = `家园首领已被击败，你的伤害排名第${i + 1}，这是你的奖励。`;
      postMail(player, { title: '家园首领排行奖励', message, rewards: row.reward });
    }
    const last = rewards.find(({ type }) => type === BossReward.finalBlow)!;
    if (id === killerId && state.killTimes < constantNumber(6166)) {
      state.killTimes++;
      const message = '你对家园首领完成了最后一击，这是你的奖励。';
      postMail(player, { title: '家园首领击杀奖励', message, rewards: last.reward });
    }
    sendCounts(player);
  });
}

const between = ([low, high]: readonly [number, number]): number => low + Math.random() * (high - low);

/** Lets robots strike again and again, as long as the player is in the house. */
function bringHelpers(player: Player, ownerId: number): void {
  const boss = bossOf(player, ownerId);
  if (boss.isBusy) return;
  boss.isBusy = true;
  clock.after(HELPER.every, () => {
    boss.isBusy = false;
    if (shownHouseOf(player) !== ownerId) return;
    const friends = player.world.locals.filter(({ id, online }) => online && id !== ownerId);
    const friend = friends[Math.floor(Math.random() * Math.min(8, friends.length))];
    if (friend && boss.hp > 0) strike(player, ownerId, friend, between(HELPER.power));
    bringHelpers(player, ownerId);
  });
}

// ---- invitations ----

/** Invites friends, or shares the call for help on the channel. Each friend and the channel count once a day. */
function invite(player: Player, kind: number, ids: readonly number[]): void {
  const state = stateOf(player);
  const { id: own } = roleOf(player);
  // Without a boss, friends and double damage would be used up for nothing.
  if (bossOf(player, own).hp <= 0) return;
  const isNew = (id: number): boolean => !state.invitations.some(({ playerId }) => playerId === id);
  const friends = friendsOf(player).filter(({ id }) => ids.includes(id) && isNew(id));
  const invited = kind === Invitation.share ? [CHANNEL].filter(isNew) : friends.map(({ id }) => id);
  if (!invited.length) return;
  state.invitations.push(...invited.map((playerId) => ({ playerId, kind })));
  const double = doubleOf(player);
  if (double.end <= clock.now) double.start = double.end = clock.now;
  double.end += INVITE_BONUS * SECOND;
  sendInvitations(player);
  sendBoss(player, shownHouseOf(player) || own);
  for (const friend of friends) {
    const played = playerOf(player.world, friend.id);
    if (!played) clock.after(GUEST.after, () => void strike(player, own, friend, between(GUEST.power)));
    else if (!hasBlocked(played, own)) played.send(9186, { id: own, name: roleOf(player).name });
  }
}

/** Lets a friend with a living boss ask for help. */
function callForHelp(player: Player): void {
  const friend = friendsOf(player).find(
    (one) => one.server === player.world.server && hasHouse(player, one) && bossOf(player, one.id).hp > 0,
  );
  if (friend) player.send(9186, { id: friend.id, name: friend.name });
}
function awaitCall(player: Player): void {
  const { id } = roleOf(player);
  const today = player.daily('houseBossCall', () => ({ isDue: true }));
  if (!today.isDue || shownHouseOf(player) !== id) return;
  today.isDue = false;
  clock.after(CALL_AFTER, () => shownHouseOf(player) === id && callForHelp(player));
}
/** `test/player?account=ann&houseBossCall=1` lets a friend call for help. */
testSetters['houseBossCall'] = callForHelp;

// ---- what others show of it ----

friendFacts.push((player, person) => {
  const isOpen = hasHouse(player, person);
  return { isOpenHouseBoss: Number(isOpen), houseBossHp: isOpen ? bossOf(player, person.id).hp : 0 };
});
crossHouses.push((player, owner) => ({ bossInfo: infoOf(player, owner.id) }));

// ---- messages ----

export const entered: ServerModule['entered'] = (player) => {
  player.part('houseBossStock', () => {
    stock(player, [{ key: STRIKE, value: FIRST_STRIKES }]);
    return {};
  });
  sendCounts(player);
  sendInvitations(player);
};

export const hears: ServerModule['hears'] = {
  newDay(player) {
    giveFreeStrikes(player);
    sendCounts(player);
    sendInvitations(player);
  },
  moduleClaimed(player, moduleId) {
    if (moduleId === Module.house) giveFreeStrikes(player);
  },
  houseShown(player, ownerId) {
    sendBoss(player, ownerId);
    awaitCall(player);
  },
  houseStateWanted: sendBoss,
};

/** Whether the player is in this house and its boss is alive. If it has just fallen, he is told. */
function findsBoss(player: Player, ownerId: number): boolean {
  if (shownHouseOf(player) !== ownerId) return false;
  const isAlive = bossOf(player, ownerId).hp > 0;
  if (!isAlive) refuse(player, NO_BOSS);
  return isAlive;
}

export const answers: ServerModule['answers'] = {
  c_9168(player, ownerId) {
    sendBoss(player, ownerId);
    if (findsBoss(player, ownerId)) player.send(9169, { ownerId });
  },
  c_9170: invite,
  c_9172(player, ownerId, power) {
    const force = Math.max(0, Math.min(100, power));
    if (!force || !findsBoss(player, ownerId) || !spend(player, constant(6144))) return;
    const damage = strike(player, ownerId, personOf(player), force);
    player.send(9173, { damage, attackTimes: 0 });
    countTask(player, Module.houseBoss);
  },
  c_9176(player, count) {
    const state = stateOf(player);
    const wanted = Math.min(count, constantNumber(6158) - state.buyTimes);
    if (wanted <= 0) return;
    const price = Array.from({ length: wanted }, (_, i) => prices[state.buyTimes + i] ?? prices.at(-1)!);
    if (!spend(player, `1:${price.reduce((sum, one) => sum + one, 0)}`)) return;
    state.buyTimes += wanted;
    grant(player, [{ key: STRIKE, value: wanted }]);
    sendCounts(player);
  },
};
