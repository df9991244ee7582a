/*
 * Plays the activity panels against a simulated host: tests open a hall by its link, tap rows, and
 * compare button labels, toasts, requests and the bag. Kinds, host rules and promotions are
 * registered once while the module loads, before any test body runs, and all tests share them. The
 * later tests open single views directly and replace what lies around them with spies.
 */
import { Module } from '#core/jumps/modules';
import { expect, test, vi } from 'vitest';
import { addPromotion } from '#host/server/activity/plans';
import { paidRows } from '#host/server/activity/rules';
import { addRules, beginHall } from '#host/server/activity/Run';
import { countOf, spend } from '#host/server/bag';
import { deliver } from '#host/server/recharge/recharge';
import { DAY } from '#host/world/clock';
import { useGame } from '#test/game';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { LAYER, ui } from '#core/views/UIMgr';
import { EffectPlay } from '#scene/effect/EffectPlay';
import '#scene/unit/GoddessActress';
import { wearing } from '../ActivityBaseRender.ts';
import { ActivityChecker } from '../ActivityChecker.ts';
import { activityModel } from '../ActivityModel.ts';
import { type ActivityKey, PaySource } from '../ActivityType.ts';
import { ActivityUtils } from '../ActivityUtils.ts';
import type { Hall } from '../hall/Hall.ts';
import { DataActivity } from '../records/DataActivity.ts';
import { setRmbGift } from '../promotions/contentReaders.ts';
import { BackplaneView } from '#common/frame/BackplaneView';
import { figures } from '#common/appearance/figures';
import { ActivityContentListView } from './ActivityContentListView.ts';
import {
  type ActivityFunctionCfg,
  ActivityFunctionLabelView,
  ActivityFunctionType,
} from './ActivityFunctionLabelView.ts';
import { ActivityDes2View, type ActivityDes6View } from './headers.ts';
import type { ActivityConsumeView } from './listPanels.ts';
import type { ActivityList3Render } from './listRows.ts';
import type { MergeTreasureView } from './MergeTreasureView.ts';
import { PaidRender } from './PaidRender.ts';
import { ActivityDressShowView } from './previews/ActivityDressShowView.ts';
import { ActivityGoddessSkillShowView } from './previews/ActivityGoddessSkillShowView.ts';

const game = useGame(import.meta.dirname);

/**
 * The smallest row and panel that put `PaidRender` into a list; no header is needed.
 */
class GiftRender extends wearing('ActivityList1RenderSkin', PaidRender) {}
class GiftView extends ActivityContentListView {
  override onCreate(): void {
    this.setUp(GiftRender);
  }
}
/**
 * Play time and reward time last one day each, so skipping one `DAY` ends the play time.
 */
const sample = {
  moduleId: 400,
  activityName: '',
  desc: '',
  icon: 'tab',
  startDay: 12,
  duration: 1,
  rewardDuration: 1,
};
// The client's reader and panel and the host's rules meet only through the type '9001', so all of
// these calls must use the same one.
ActivityChecker.addKind('9001', { read: setRmbGift, panel: GiftView });
addRules('9001', paidRows({ source: PaySource.directBuy }));
// With a limit of 1, a single purchase and claim sells the row out.
addPromotion(
  { ...sample, id: 9001, activityType: '9001' },
  { directBuyGift: [{ id: 77, giftRecharge: 1033, limit: 1, reward: '1003:7' }] },
);
const bonus: ActivityFunctionCfg = { id: 1, paramType: 1, operateStr: '+' };
addPromotion({ ...sample, id: 9002, activityType: 'MysteryShopCount' }, { activityFunction: [bonus] });

/**
 * Goes through the link as a jump in the game would, then takes the panel from the hall on screen.
 * `P` is a plain cast, so the caller must name the class that belongs to the type.
 */
function panelOn<P = ActivityContentListView>(moduleId: number, type: ActivityKey): P {
  ActivityUtils.linkActivity(moduleId, type);
  return (BackplaneView.ins().moduelView as Hall).panel as P;
}
/**
 * Asks the list anew at each call, because a claim changes the order of the rows.
 */
const rowsOf = ({ list }: Pick<ActivityContentListView, 'list'>) =>
  Array.from({ length: list.itemCount }, (_, i) => list.rowAt(i) as ActivityList3Render);
/**
 * A claimed row shows its stamp instead of a button and is listed as 'stamp'; any other row is
 * listed by its button's label.
 */
const buttonsOf = (panel: ActivityContentListView) =>
  rowsOf(panel).map(({ btn, imgHas }) => (imgHas.visible && !btn.visible ? 'stamp' : btn.label));
const recharge30 = () => deliver(game.player, { goodsId: 2, type: 0, param: 0 });

test.each([
  [122, 'dayleichong', '今日已累计充值：30元'],
  [122, 'ManyCharge', '已累计充值：30元'],
  [137, 'openRankRecharge', '已累计充值：30元'],
] as const)(
  'hall %i, %s: a tier is refused, reached by a recharge, claimed once and then listed last',
  (hall, type, line) => {
    const panel = panelOn(hall, type);
    game.tap(rowsOf(panel)[0]!.btn);
    // The toast comes without any request, so the client itself refuses the claim.
    expect([game.toasts, game.sent]).toEqual([['累计充值金额不足'], []]);
    recharge30();
    // The panel was not reopened, so this also proves that an open header follows a recharge.
    expect((panel.desView as ActivityDes6View).lblCurrValue.text).toBe(line);
    expect(buttonsOf(panel)[0]).toBe('领取');
    // Counted first, because only the 20 gained pieces matter, whatever the bag held before.
    const before = countOf(game.player, 1003);
    game.tap(rowsOf(panel)[0]!.btn);
    expect(countOf(game.player, 1003)).toBe(before + 20);
    // The claimed row was the first and is now looked for at the end.
    expect(buttonsOf(panel).at(-1)).toBe('stamp');
  },
);

test("the day's recharge begins anew at midnight, the promotion's goes on", () => {
  recharge30();
  game.skip(DAY);
  // A set of one label means that no row at all can be claimed any more.
  expect(new Set(buttonsOf(panelOn(Module.activities, 'dayleichong')))).toEqual(new Set(['未达标']));
  expect(buttonsOf(panelOn(Module.activities, 'ManyCharge'))[0]).toBe('领取');
});

test('diamonds spent anywhere count while the panel is open, and a second tap claims nothing', () => {
  const panel = panelOn<ActivityConsumeView>(Module.bargains, 'ManyConsumeGold');
  expect(panel.lblNum.text).toBe('0');
  spend(game.player, '1:500');
  expect(panel.lblNum.text).toBe('500');
  // The first claim stays without its effect, so the row still looks claimable at the second tap.
  // One entry in `sent` shows that the second tap was stopped on the client.
  game.withhold('c_5805');
  game.tap(rowsOf(panel)[0]!.btn);
  game.tap(rowsOf(panel)[0]!.btn);
  expect(game.sent).toEqual([['c_5805', 2002, 200_201, 0, 0]]);
});

test('a paid row shows its price, is paid, claimed and sold out', async () => {
  const panel = panelOn(Module.spendingRanks, '9001');
  expect(buttonsOf(panel)).toEqual(['6元抢购']);
  game.tap(rowsOf(panel)[0]!.btn);
  // Paying only turns the price into a claim button; the reward needs the second tap.
  await game.pay();
  expect(buttonsOf(panel)).toEqual(['领取']);
  game.tap(rowsOf(panel)[0]!.btn);
  expect(buttonsOf(panel)).toEqual(['stamp']);
});

test('a paid row takes no money after the play time', async () => {
  game.skip(DAY);
  game.tap(rowsOf(panelOn(Module.spendingRanks, '9001'))[0]!.btn);
  // Buying is asynchronous. Without this wait the empty list of orders would prove nothing, as an
  // order might still be on its way.
  await game.settle();
  expect([game.toasts, game.orders]).toEqual([['已超时'], []]);
});

// Each case gives the type, the first row's fields, the expected line and the module of the link.
// 'LoginGift' has no line of its own: the label keeps the text it had, and with `linkTo` at 0 the
// tap never reaches `doLinkTo`, hence undefined.
test.each([
  ['levelReward', {}, '角色等级：100级', 1],
  ['discountShop', {}, '当前Vip等级：0', 36],
  ['openRank', { type: 3, menuId: 3 }, '角色等级：100级', 3],
  ['openRank', { type: 9, limit: [{ key: 'VIP', value: 1 }], menuId: 16 }, '平民', 16],
  ['LoginGift', {}, '当前战力', undefined],
] as const)('the header of %s %j tells "%s" and leads to module %s', (activityType, row, line, moduleId) => {
  const jump = vi.spyOn(linkModel, 'doLinkTo').mockReturnValue(true);
  // Built by hand, without the host, since the header needs only the type and the rows.
  const activity = Object.assign(new DataActivity(1), { activityType });
  activity.createNodeList([{ id: 1, ...row }]);
  const header = ui.popup(ActivityDes2View);
  header.setData(activity);
  game.tap(header.lblUpgrade);
  expect([header.lblCurrValue.text, jump.mock.lastCall?.[0]]).toEqual([line, moduleId]);
});

test('the tag is there while its activity has uses left, and tells its screen each time', () => {
  const setUses = (remainNum: number) =>
    game.player.send(5802, { promotions: [{ id: 9002, content: JSON.stringify({ remainNum }) }] });
  // Makes promotion 9002 the one that is found, whatever conditions the real search has.
  vi.spyOn(activityModel, 'findVisibleDataByType').mockReturnValue(activityModel.getActivityData(9002));
  setUses(3);
  const tag = ui.addTo(ActivityFunctionLabelView, null, LAYER.tip);
  const seen: unknown[] = [];
  // Records the text while the tag is visible and false while it is hidden. The listener comes
  // before `functionType` is set, so that the first event isn't missed.
  tag.on(ActivityFunctionLabelView.ActivityPanelUpdate, () => seen.push(tag.visible && tag.lblInfo.text));
  tag.functionType = ActivityFunctionType.MysteryShop;
  for (const uses of [2, 0, 1]) setUses(uses);
  // Four settings give three entries: going from 3 to 2 reports nothing, while hiding at 0 and
  // coming back at 1 do.
  expect(seen).toEqual(['活动+3', false, '活动+1']);
});

test('the prizes of the treasure hunt take turns from merge to merge', () => {
  beginHall(game.player.world, Module.mergedServers);
  // Opens the panel again at each call, so that the picture is chosen with the current
  // `mergeCount`.
  const first = () => panelOn<MergeTreasureView>(Module.mergedServers, 'mergerTreasure').img_csyd.source;
  expect(first()).toBe('hfxb_icn_14201_png');
  svrTmModel.mergeCount = 1;
  expect(first()).toBe('hfxb_icn_14203_png');
});

test('the preview wears all its items and adds up their attributes; the next one keeps none of them', () => {
  const show = vi.fn();
  // Stands in for the real painter, so the test can read which figure was to be drawn.
  vi.spyOn(figures, 'painter', 'get').mockReturnValue({ show, rmv: () => {} });
  const view = ui.popup(ActivityDressShowView, { params: ['3101,3201'] });
  // Both parts must be in the same call, which shows that the items are worn together and not one
  // after the other.
  expect(show.mock.lastCall![0]).toMatchObject({ wingResId: 13_001, bodyResId: 10_008 });
  expect([view.lblName.text, view.list.itemCount]).toEqual(['星海礼装', 4]);
  ui.popup(ActivityDressShowView, { params: ['1003'] });
  // Checks the first `view` after the second preview: its four attributes must be gone.
  expect(view.list.itemCount).toBe(0);
});

test('a goddess casts her great skill at each tap, and nothing of it outlives the preview', () => {
  // The spy only counts and still plays the real effects, so `EffectPlay.count` below has
  // something to lose. It is set before the popup so that no early call is missed.
  const play = vi.spyOn(EffectPlay, 'play');
  const view = ui.popup(ActivityGoddessSkillShowView, { params: [config.goddess.get(1)] });
  game.tap(view.imgBg);
  expect(play).toHaveBeenCalledTimes(2);
  view.close();
  expect(EffectPlay.count).toBe(0);
});
