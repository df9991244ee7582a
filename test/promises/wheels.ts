import { WheelOp } from '#module/activityWheel/wheelIds';
import { allPlans } from '#host/server/activity/plans';
import { clock } from '#host/world/clock';
import { type Case, eachOf } from './Case.ts';
import { send } from './requests.ts';
import { pairsIn, type Row } from './tables.ts';

// The wheels and the summon of activities.

/** Points for payments, which some wheels take. */
const WHEEL_POINTS = 24;

const rowsOfPlan = (id: number): readonly Row[] =>
  (allPlans().find((plan) => plan.id === id)?.rows ?? []) as unknown as readonly Row[];
const rewardsOf = (rows: readonly Row[]) => rows.map(({ reward, item }) => pairsIn(reward ?? item));

const wheel = (id: number, more: Partial<Case> = {}, subId = 0): Case => ({
  feature: 'activityWheel',
  shown: rewardsOf(rowsOfPlan(id)),
  play: (player) => void send(player, 'c_5805', [id, subId, WheelOp.draw, 0]),
  ...more,
});
const PAYMENT = { goodsId: 0, price: 64_800, type: 0, param: 0 };
/** A wheel that turns once for each payment. */
const paidWheel = (id: number): Case => ({
  ...wheel(id),
  feature: 'activity',
  besides: [WHEEL_POINTS],
  play(player) {
    player.tell('paid', { ...PAYMENT, orderedAt: clock.now });
    send(player, 'c_5805', [id, 0, WheelOp.draw, 0]);
  },
});
const [scoreWheel] = rowsOfPlan(2307);

export const wheels: Readonly<Record<string, Case>> = {
  // A late-game player has won the first prize already.
  luckyTurntable: wheel(2301, { shown: rewardsOf(rowsOfPlan(2301).slice(1)) }),
  luckyTurntableGroup: paidWheel(2302),
  chargeLuckyTurn: paidWheel(2303),
  // The other prizes are shares of a growing sum of diamonds.
  wholeLottery: wheel(2306, {
    shown: rewardsOf(rowsOfPlan(2306).filter(({ share }) => !share)),
    besides: [1],
  }),
  activityIntegralDraw: wheel(
    2307,
    {
      shown: eachOf(rewardsOf([scoreWheel!])),
      weights: String(scoreWheel!['weight']).split(',').map(Number),
      besides: pairsIn(scoreWheel!['convert']).map(({ key }) => key),
    },
    scoreWheel!.id,
  ),
  duzSummon: wheel(
    2806,
    { feature: 'activityDraw', weights: rowsOfPlan(2806).map(({ weight }) => Number(weight)) },
    1,
  ),
};
