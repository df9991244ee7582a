import { RewardState } from '#core/items/rewardState';
import { dayStatusOf, rewardOn, statusOf, type TierRow } from '#core/pay/tiers';
import type { Pair } from '#core/tables/config';
import { Kind, NEW_ROLE_DAYS, NEW_ROLE_GROUP } from '#module/rechargeTiers/tables';
import { LIMITED_GROUP, NEW_LIMITED_GROUPS } from '../../content/rechargeTiers.ts';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { clock, SECOND } from '../../world/clock.ts';
import { rowsById, rowsOf } from '../../world/tables.ts';
import { award } from '../bag.ts';
import { pidOf, roleOf } from '../login.ts';
import { mailLeftovers } from '../mail.ts';

interface Tally {
  cents: number;
  claimed: number[];
}
/** One run of an offer. `endTime` is 0 during the pause after it. */
interface Round {
  readonly index: number;
  readonly endTime: number;
}

const CIRCULAR = 'circular';
const CIRCULAR_CLIP = 'recharge_zh';

/** The current round of an offer that runs for `days` and then pauses for `pause` days. */
function roundOf(days: number, pause = 0, day = clock.day): Round {
  const passed = (day - 1) % (days + pause);
  return {
    index: Math.floor((day - 1) / (days + pause)),
    endTime: passed < days ? clock.midnight(days - passed) : 0,
  };
}

function offerOf(player: Player, kind: number): Round & { group: number } {
  if (kind === Kind.limited) return { ...roundOf(7), group: LIMITED_GROUP };
  if (kind === Kind.newLimited) {
    const round = roundOf(4, 1);
    return { ...round, group: NEW_LIMITED_GROUPS[round.index % NEW_LIMITED_GROUPS.length]! };
  }
  const days = Number(rowsById('common').get(NEW_ROLE_DAYS)?.value);
  return {
    ...roundOf(days, Infinity, clock.daySince(roleOf(player).createTime || clock.openTime)),
    group: NEW_ROLE_GROUP,
  };
}
const circularRound = (): Round => roundOf(5);
const tiersOf = (group: number): TierRow[] =>
  rowsOf('rechargeAccumulate').filter((row) => row.group === group);

/** The player's tally of a round. A late-game player starts with one claimed tier, and can claim the next one. */
function tallyOf(
  player: Player,
  offer: number | string,
  { index: round }: Round,
  [first, second]: readonly TierRow[],
): Tally {
  const state = player.part(`rechargeTiers ${offer}`, (isLateGame) => ({
    round,
    cents: isLateGame && second ? second.needNumber * 100 : 0,
    claimed: isLateGame && second ? [first!.id] : [],
  }));
  return state.round === round ? state : Object.assign(state, { round, cents: 0, claimed: [] });
}
function stateOf(player: Player, kind: number) {
  const offer = offerOf(player, kind);
  const tiers = tiersOf(offer.group);
  return { ...offer, tiers, tally: tallyOf(player, kind, offer, tiers) };
}
const circularTallyOf = (player: Player): Tally =>
  tallyOf(player, CIRCULAR, circularRound(), rowsOf('rechargeCircular'));
const todayOf = (player: Player): Tally =>
  player.daily('rechargeToday', (isLateGame) => ({ cents: isLateGame ? 3000 : 0, claimed: [] }));

function sendKind(player: Player, kind: number): void {
  const { endTime, group, tally } = stateOf(player, kind);
  player.send(10_501, { kind, endTime, group, cents: tally.cents, claimed: tally.claimed });
}
function sendCircular(player: Player): void {
  const { cents, claimed } = circularTallyOf(player);
  player.send(10_511, { endTime: circularRound().endTime, cents, claimed, showRes: CIRCULAR_CLIP });
}
const sendToday = (player: Player): void => player.send(3906, todayOf(player));

function takeTier(player: Player, tier: TierRow, tally: Tally): readonly Pair[] {
  tally.claimed.push(tier.id);
  return rewardOn(pidOf(player), tier);
}
function claim(player: Player, tier: TierRow | undefined, tally: Tally, status = statusOf): void {
  if (tier && status(tier, tally) === RewardState.ready) award(player, takeTier(player, tier, tally));
}
/**
 * Lets the circular tiers start again once all of them are claimed. What was recharged beyond the last one still
 * counts.
 */
function restart(tally: Tally): boolean {
  const tiers = rowsOf('rechargeCircular');
  if (tally.claimed.length < tiers.length) return false;
  tally.cents -= tiers.at(-1)!.needNumber * 100;
  tally.claimed = [];
  return true;
}
const dayStatus: typeof statusOf = (tier, tally) => dayStatusOf(tier, tally!);
const isKind = (kind: number): boolean => Object.values<number>(Kind).includes(kind);

/** An offer that runs now. At `endTime` itself, the tally of the next round or day has begun. */
interface RunningOffer {
  readonly title: string;
  readonly tiers: readonly TierRow[];
  readonly tally: Tally;
  readonly endTime: number;
  readonly status?: typeof statusOf;
  readonly canRestart?: boolean;
}
function runningOffers(player: Player): RunningOffer[] {
  const ofKinds = Object.values(Kind).map((kind) => ({ title: '累充豪礼', ...stateOf(player, kind) }));
  return [
    ...ofKinds.filter(({ endTime }) => endTime),
    {
      title: '每日充值',
      tiers: rowsOf('rechargeDay'),
      tally: todayOf(player),
      endTime: clock.midnight(1),
      status: dayStatus,
    },
    {
      title: '循环累充',
      tiers: rowsOf('rechargeCircular'),
      tally: circularTallyOf(player),
      endTime: circularRound().endTime,
      canRestart: true,
    },
  ];
}
/** Mails the tiers that are reached and unclaimed when their offer ends. */
function mailReached(player: Player): void {
  for (const { title, tiers, tally, endTime, status = statusOf, canRestart } of runningOffers(player)) {
    const isLeft = (tier: TierRow): boolean => status(tier, tally) === RewardState.ready;
    if (!tiers.some(isLeft)) continue;
    mailLeftovers(player, {
      title,
      end: endTime - SECOND,
      take() {
        const left: (readonly Pair[])[] = [];
        do left.push(...tiers.filter(isLeft).map((tier) => takeTier(player, tier, tally)));
        while (canRestart && restart(tally));
        return left;
      },
    });
  }
}

export const entered = (player: Player): void => {
  mailReached(player);
  for (const kind of Object.values(Kind)) sendKind(player, kind);
  sendToday(player);
  sendCircular(player);
};

export const hears: ServerModule['hears'] = {
  newDay: entered,
  paid(player, { price }) {
    for (const { tally } of runningOffers(player)) tally.cents += price;
    entered(player);
  },
};

export const answers: ServerModule['answers'] = {
  c_3905(player, id) {
    claim(player, rowsById('rechargeDay').get(id), todayOf(player), dayStatus);
    sendToday(player);
  },
  c_10500(player, kind) {
    if (isKind(kind)) sendKind(player, kind);
  },
  c_10502(player, kind, id) {
    if (!isKind(kind)) return;
    const { endTime, tiers, tally } = stateOf(player, kind);
    if (endTime)
      claim(
        player,
        tiers.find((tier) => tier.id === id),
        tally,
      );
    sendKind(player, kind);
  },
  c_10512(player, id) {
    const [tiers, tally] = [rowsOf('rechargeCircular'), circularTallyOf(player)];
    claim(
      player,
      tiers.find((tier) => tier.id === id),
      tally,
    );
    restart(tally);
    sendCircular(player);
  },
};
