import { Ev, type PartsOf } from '#engine';
import { ColorUtil, fill, FunctionVO, lanTxt, markup } from '#pub';
import type { ReplaceCostView } from '#common/costs/ReplaceCostView';
import { costs, type CostSource } from '#core/items/costs';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { textLinks } from '#core/jumps/textLinks';
import { commonNum, config, tableOf } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { openNamed } from '#core/views/openNamed';
import { familyModel } from '#module/guild/FamilyModel';
import { goddessCallModel } from './GoddessCallModel.ts';
import { summonAsks } from './summonAsks.ts';

// The parts below the rewards that both result screens share.

/** The global constant with the limited summons per day that the player can pay with diamonds. */
const DIAMOND_CALLS = 7023;

textLinks.add('shareSummon', (noticeId) => openNamed('LotterySharpView', { params: [noticeId] }));

type Foot = Pick<PartsOf<'GodCallSureSkin'>, 'lbl_score' | 'lbl_share' | 'btn_call'>;

export function showFoot(view: Foot, count: number, score: number, isLimited = false): void {
  const { lbl_score, lbl_share, btn_call } = view;
  lbl_score.visible = score > 0;
  lbl_score.textFlow = fill(lanTxt.summonScore, score);
  btn_call.label = `${fill(lanTxt.k_794, count)}`;
  lbl_share.visible = !!familyModel.familyInfo;
  lbl_share.textFlow = markup(isLimited ? lanTxt.k_2003 : lanTxt.k_1956);
  lbl_share.on(Ev.LINK, ComUtil.handleDoTextLink, view);
}

/** Shows the cost of a summons from a pool: tickets, or the diamonds that replace them. */
export function showPoolCost(view: ReplaceCostView, pool: number, count: number): void {
  const row = config.goddessLottery.get(pool);
  const [ticket, price] =
    count === 1 ? [row?.costItem, row?.costDiamond1] : [row?.costItem10, row?.costDiamond10];
  view.visible = !!row;
  view.setCostKVData(price, ticket, false, !!price?.length);
}

/**
 * Shows the cost of the limited summon. Diamonds are only offered while the daily limit allows as many summons for
 * them.
 */
export function showLimitedCost(
  view: PartsOf<'GodHeightCallSuccessSkin'>,
  activityId: number,
  count: number,
): void {
  const cost = tableOf('LimitSummonActivity')?.get(activityId)?.[`cost${count}`] as CostSource;
  const [ticket, price] = costs(cost);
  if (!ticket) return;
  const owned = itemModel.getCountById(ticket.key);
  const takesDiamonds = commonNum(DIAMOND_CALLS) - summonAsks.todayDiamond() >= count;
  view.costView.visible = takesDiamonds;
  view.grpLimit.visible = !takesDiamonds;
  view.costView.setCostKVData(price, ticket);
  view.imgIconLimit.source = ResNameUtil.getItemIconById(ticket.key);
  view.lblCostLimit.textFlow = fill(lanTxt.k_2585, owned, count, ColorUtil.compareBackColor(owned, count));
  view.btn_call.showEffect = ComUtil.checkItemIsEnough(cost, false);
}

export function callAgain(pool: number, count: 1 | 10, started: () => void): void {
  const row = config.goddessLottery.get(pool);
  if (row) void goddessCallModel.checkStartCallGoddess(row, count, FunctionVO.create(started, null));
}
