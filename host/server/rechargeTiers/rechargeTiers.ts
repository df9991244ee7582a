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

/** The round, at `time`, of an offer that began at `start`, runs for `days` and then pauses for `pause` days. */
function roundAt(time: number, days: number, pause = 0, start = clock.openTime): Round {
  const daysAgo = clock.daySince(time) - 1;
  const sinceStart = clock.daySince(start) - 1 - daysAgo;
  const passed = sinceStart % (days + pause);
  return {
    index: Math.floor(sinceStart / (days + pause)),
    endTime: passed < days ? clock.midnight(days - passed - daysAgo) : 0,
  };
}

function offerOf(player: Player, kind: number, time: number): Round & { group: number } {
  if (kind === Kind.limited) return { ...roundAt(time, 7), group: LIMITED_GROUP };
  if (kind === Kind.newLimited) {
    const round = roundAt(time, 4, 1);
    return { ...round, group: NEW_LIMITED_GROUPS[round.index % NEW_LIMITED_GROUPS.length]! };
  }
  const days = Number(rowsById('common').get(NEW_ROLE_DAYS)?.value);
  return { ...roundAt(time, days, Infinity, roleOf(player).createTime || undefined), group: NEW_ROLE_GROUP };
}
const circularRound = (time = clock.now): Round => roundAt(time, 5);
const tiersOf = (group: number): TierRow[] =>
  rowsOf('rechargeAccumulate').filter((row) => row.group === group);

/** The player's tally of a round. A late-game player starts with one claimed tier, and can claim the next one. */
function tallyOf(
  player: Player,
  offer: number | string,
  { index }: Round,
  [first, second]: readonly TierRow[],
): Tally {
  const rounds = player.part(`rechargeTiers ${offer}`, (isLateGame) => {
    const headStart = { cents: (second?.needNumber ?? 0) * 100, claimed: second ? [first!.id] : [] };
    return new Map<number, Tally>(isLateGame ? [[index, headStart]] : []);
  });
  const tally = rounds.get(index) ?? { cents: 0, claimed: [] };
  rounds.set(index, tally);
  return tally;
}
function stateOf(player: Player, kind: number, time = clock.now) {
  const offer = offerOf(player, kind, time);
  const tiers = tiersOf(offer.group);
  return { ...offer, tiers, tally: tallyOf(player, kind, offer, tiers) };
}
const circularTallyOf = (player: Player, time?: number): Tally =>
  tallyOf(player, CIRCULAR, circularRound(time), rowsOf('rechargeCircular'));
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

/** An offer in a round or on a day. At `endTime` itself, the tally of the next one has begun. */
interface RunningOffer {
  readonly title: string;
  readonly tiers: readonly TierRow[];
  readonly tally: Tally;
  readonly endTime: number;
  readonly status?: typeof statusOf;
  readonly canRestart?: boolean;
}
/** The offers that ran at `time`. Those of a day are always today's. */
function runningOffers(player: Player, time: number): RunningOffer[] {
  const ofKinds = Object.values(Kind).map((kind) => ({ title: '累充豪礼', ...stateOf(player, kind, time) }));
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
      tally: circularTallyOf(player, time),
      endTime: circularRound(time).endTime,
      canRestart: true,
    },
  ];
}
/** Mails the tiers that are reached and unclaimed when their offer ends, or at once if it is over already. */
function mailReached(player: Player, offers: readonly RunningOffer[]): void {
  for (const { title, tiers, tally, endTime, status = statusOf, canRestart } of offers) {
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

function sendAll(player: Player): void {
  for (const kind of Object.values(Kind)) sendKind(player, kind);
  sendToday(player);
  sendCircular(player);
}
export const entered = (player: Player): void => {
  mailReached(player, runningOffers(player, clock.now));
  sendAll(player);
};

export const hears: ServerModule['hears'] = {
  newDay: entered,
  /** Counts for the rounds in which the player has ordered: the payment may arrive after their end. */
  paid(player, { price, orderedAt }) {
    const offers = runningOffers(player, orderedAt);
    for (const { tally } of offers) tally.cents += price;
    mailReached(player, offers);
    sendAll(player);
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
