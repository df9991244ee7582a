/*
 * Plays the recharge offers from payment to reward, with the client's models and views running
 * against the host's server code. Payments go through pay, pages of the hub are opened by hubPage,
 * and time moves by game.skip for long spans or by game.frames for milliseconds. The checks read
 * labels, red dots, item counts and mails. Expected texts and amounts depend on the game's tables,
 * so a change of a tier's amount or reward can break them.
 */
import { Module } from '#core/jumps/modules';
import { afterEach, expect, test, vi } from 'vitest';
import { netSender, observer, RechargeType } from '#pub';
import { roleOf } from '#host/server/login';
import { deliver } from '#host/server/recharge/recharge';
import { clock } from '#host/world/clock';
import { files } from '#host/content/effects';
import { useGame } from '#test/game';
import { battleAsks } from '#battle/asks';
import type { GridVo } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { RewardState } from '#core/items/rewardState';
import { sumRewards } from '#core/items/sumRewards';
import { linkModel } from '#core/jumps/LinkModel';
import { BUTTON_REMOVE } from '#core/mainScreen/buttons';
import { rechargeModel } from '#core/pay/RechargeModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { mailModel } from '#module/mail/MailModel';
import { EffectPlay } from '#scene/effect/EffectPlay';
import { accRechargeModel } from './AccRechargeModel.ts';
import { DayHaoLiView, DayRechargeMainView, LimitHaoLiView } from './DayRechargeMainView.ts';
import { DayRechargeView } from './DayRechargeView.ts';
import { LcHaoliNewView } from './LcHaoliNewView.ts';
import { ltCircularModel } from './LtCircularModel.ts';
import { LtCircularView } from './LtCircularView.ts';
import { RechargeAccumulateView } from './RechargeAccumulateView.ts';
import { Kind } from './tables.ts';
import type { DayHaoLiRender, LtCircularRender } from './tierRows.ts';
import type { VeryDayFanliRender, VeryDayFanliView } from './VeryDayFanliView.ts';

const game = useGame(import.meta.dirname, { also: ['skillPreview'] });
// Takes back the stub of plt, so that the channel of one test doesn't reach the next.
afterEach(() => void vi.unstubAllGlobals());

const DAY = 86_400_000;
async function pay(yuan: number): Promise<void> {
  svrTmModel.createTime = svrTmModel.serverOpenTime;
  game.unlock();
  // Prices in the table are in hundredths: pay(30) looks up the row with price 3000. The amount
  // has to be the price of an existing row.
  void rechargeModel.rechargeEnter(config.recharge.getCfgByProp('price', yuan * 100));
  await game.pay();
}
/**
 * The number is the tab's position among those present: 0 is the limited offer while that runs,
 * and the daily tiers once it is gone. The page type is only a cast, so the caller has to name the
 * one that fits.
 */
function hubPage<Page>(tag: number): Page {
  const hub = ui.popup(DayRechargeMainView);
  hub.tabBtn.selectIndex = tag;
  return hub.stackView.children[0] as Page;
}

test('one payment moves every total and lights every dot', async () => {
  await pay(30);
  const totals = [1, 2, 4].map((kind) => accRechargeModel.getRechargeRmb(kind));
  expect([...totals, ltCircularModel.recharge, rechargeModel.dayRechargeNum]).toEqual([30, 30, 30, 30, 30]);
  // Keeps the keys whose dot is dark, so a failure names them.
  expect([110, 300, 302, 303, 304, 311].filter((key) => !redMgr.getKeyState(key))).toEqual([]);
});

test('the showcase opens on the tier that can be claimed, gives it once, and ends after its days', async () => {
  await pay(30);
  const view = ui.popup(RechargeAccumulateView);
  const before = itemModel.getCountById(1014);
  game.tap(view.btnGet);
  // The claim gives 20 of item 1014 and closes the view. The popup after it shows the same
  // instance again, which is why view can still be read.
  expect([itemModel.getCountById(1014) - before, !!view.stage]).toEqual([20, false]);
  ui.popup(RechargeAccumulateView);
  // The first tier is claimed, so the second is selected. It needs 68: 30 are paid, and 38 remain.
  expect([view.btn1.selected, view.txtZs.text]).toEqual([true, '再充值38元即可领取']);
  game.tap(view.btn0);
  expect([view.btnGet.visible, view.img_ylq.visible, battleAsks.rechargeOffered()]).toEqual([
    false,
    true,
    true,
  ]);
  // After four days the offer is over, for the battle's question as well as for links; both read
  // accRechargeOpen.
  game.skip(4 * DAY);
  expect([battleAsks.rechargeOffered(), linkModel.checkCanLinkByModuleId(Module.newRoleRecharge)]).toEqual([
    false,
    false,
  ]);
});

test('a late answer keeps the selected tier; a payment selects the tier that it has reached', async () => {
  await pay(1);
  // Holds back the server's answer, so that the test itself decides when a 10_501 arrives.
  game.withhold('c_10500');
  const view = ui.popup(RechargeAccumulateView);
  game.tap(view.btn3);
  game.player.send(10_501, { kind: 1, ...accRechargeModel.getInfoByType(1)!, claimed: [] });
  expect(view.btn3.selected).toBe(true);
  // The total is now 1 + 30 = 31, enough for the first tier but not for the second at 68, so the
  // selection leaves btn3 for btn0.
  await pay(30);
  expect(view.btn0.selected).toBe(true);
});

test("any recharge reaches the first daily tier, which can't be claimed without room for its rewards", async () => {
  await pay(1);
  const view = ui.popup(DayRechargeView);
  // Only the first tap finds no room. It must leave the tier claimable with its dot lit; the
  // second tap meets the real check and claims.
  vi.spyOn(ComUtil, 'hasRoomFor').mockReturnValueOnce(false);
  game.tap(view.btnGet);
  expect([view.btnGet.label, view.img_red0.visible, view.img_red1.visible]).toEqual(['领取', true, false]);
  game.tap(view.btnGet);
  expect([view.btnGet.label, view.btnGet.enabled]).toEqual(['已领取', false]);
  // The next day starts without a recharge, so the button leads to the store again.
  game.skip(DAY);
  expect(view.btnGet.label).toBe('前往充值');
});

test("today's rows count in diamonds where prices are in dollars", () => {
  game.unlock();
  // Has to come before the page opens, because the rows write their amounts and signs when they
  // get their data.
  vi.spyOn(RechargeType, 'isDollar', 'get').mockReturnValue(true);
  const { list } = hubPage<DayHaoLiView>(1);
  const [any, second] = [0, 1].map((i) => list.rowAt(i) as DayHaoLiRender);
  expect([any!.lbl_nz.visible, any!.grp_nz.visible]).toEqual([true, false]);
  // The sign that doesn't apply is taken out of its parent and not just hidden, so the check looks
  // at parent.
  expect([second!.txtRmb.text, !!second!.img_zs.parent, !!second!.txt_y.parent]).toEqual([
    '6800',
    true,
    false,
  ]);
});

test('the hub has tabs only for what runs when it opens', () => {
  game.unlock();
  expect(hubPage(0)).toBeInstanceOf(LimitHaoLiView);
  // The tabs are chosen when the hub opens, so it has to close before the limited offer ends. The
  // two tabs that are left then count from 0 again.
  ui.closeAllPopup();
  game.player.send(10_501, { kind: 2, endTime: 0, group: 2, cents: 0, claimed: [] });
  expect(hubPage(0)).toBeInstanceOf(DayHaoLiView);
  expect(ui.getViewByName(DayRechargeMainView)!.tabBtn.items.map(({ tag }) => tag)).toEqual([0, 1]);
});

test('a limited tier that can be claimed is enough for a red dot, and the next run shows its own time', () => {
  game.unlock();
  const begin = (days: number, cents: number) => {
    // The extra second outlasts the 300 milliseconds of frames below. Without it, a run of 5 days
    // would already show 4 days and 23 hours.
    const endTime = svrTmModel.serverTime + days * DAY + 1000;
    game.player.send(10_501, { kind: 2, endTime, group: 2, cents, claimed: [] });
    game.frames(300);
  };
  begin(1, 3000);
  // 3000 cents reach a limited tier, but no payment was made, so the daily and rebate dots stay
  // dark and 314 is lit without them.
  expect([110, 300, 314].map((key) => redMgr.getKeyState(key))).toEqual([false, false, true]);
  const { txtTime } = hubPage<LimitHaoLiView>(0);
  // The page stays open while the next run arrives, so its text has to change from one day to
  // five.
  begin(5, 0);
  expect(txtTime.text).toBe('剩余时间：5天0小时');
});

test('the rebate counts days, not payments, and puts a claimed day last', async () => {
  await pay(1);
  // Both payments fall on the same day, so only the first day of the rebate is reached.
  game.frames(1000);
  await pay(1);
  const { list } = hubPage<VeryDayFanliView>(2);
  // Looks the row up anew on each call, since the claim sorts the list again and puts another day
  // first.
  const first = () => list.rowAt(0) as VeryDayFanliRender;
  game.tap(first().btn);
  game.frames(500);
  // Day 2 has moved to the top and isn't reached. If payments counted, the second one would have
  // made it claimable.
  expect([first().fntDay.text, first().btn.label]).toEqual(['2', '未达标']);
});

test('the circular tiers start again with the amount that was paid beyond the last one', async () => {
  await pay(648);
  const { list, txtRecharge } = ui.popup(LtCircularView);
  game.tap((list.rowAt(0) as LtCircularRender).btn);
  expect((list.rowAt(0) as LtCircularRender).imgHas.visible).toBe(true);
  // Claims the other three tiers directly; with all four claimed, the next round begins.
  for (const id of [2, 3, 4]) netSender.c_10512(id);
  game.frames(100);
  // 648 were paid and 320 are left, so the last tier costs 328. In the new round 320 reaches the
  // first three tiers (status 1) but falls short of 328 (status 0).
  expect(txtRecharge.text).toBe('320');
  expect(ltCircularModel.limitData.map(({ status }) => status)).toEqual([1, 1, 1, 0]);
});

test('the end of the new limited offer closes its list', () => {
  game.unlock();
  const view = ui.popup(LcHaoliNewView);
  expect(view.list.itemCount).toBe(4);
  game.skip(accRechargeModel.getEndTime(4) - svrTmModel.serverTime);
  // skip stops exactly at the end of the offer; these frames give the timers time to run and close
  // the view.
  game.frames(2000);
  expect(view.stage).toBeFalsy();
  expect(accRechargeModel.lchaoliNewCfgList).toEqual([]);
});

test.each(['btn0', 'btn3'] as const)('a goddess with a body casts the skill behind %s', async (button) => {
  await pay(1);
  // Replaces the real playback and records its arguments; the last call tells which effect was
  // cast and by whom.
  const play = vi.spyOn(EffectPlay, 'play').mockReturnValue(1);
  const view = ui.popup(RechargeAccumulateView);
  game.tap(view[button]);
  game.tap(view.btnAoe);
  game.frames(600);
  const [effectId, caster] = play.mock.lastCall!;
  expect(caster.roleInfo.avatarInfo.bodyResId).toBeGreaterThan(0);
  // The effect has to exist in the host's content, not just have an id.
  expect(files?.['effect']).toHaveProperty(`${effectId}`);
});

test('on the channel that has rewards of its own, the showcase shows those and gives them', async () => {
  await pay(30);
  vi.stubGlobal('plt', { platform: { call: (name: string) => (name === 'pid' ? 8 : undefined) } });
  // The client learns its channel from plt and the server from the role. Both have to be set, or
  // the rewards shown and the rewards given would differ.
  roleOf(game.player).channel = 'local8';
  const { btnGet, grpRole, rwdList } = ui.popup(RechargeAccumulateView);
  const shown = (rwdList.dataProvider!.source as readonly GridVo[]).map(({ id }) => id);
  const before = shown.map((id) => itemModel.getCountById(id));
  expect([grpRole.visible, shown[0]]).toEqual([true, 3203]);
  game.tap(btnGet);
  // Every item on show has to grow in number, which ties the displayed list to what the server
  // gives.
  expect(shown.every((id, i) => itemModel.getCountById(id) > before[i]!)).toBe(true);
});

test('a late player gets the tiers that he has reached before by mail, also if he pays nothing', () => {
  game.login('late');
  game.skip(7 * DAY);
  // Several mails can share a title, so a set is enough; other mails may be there too.
  const titles = new Set(mailModel.getMailArr()!.map(({ title }) => title));
  expect([...titles]).toEqual(expect.arrayContaining(['每日充值', '累充豪礼', '循环累充']));
});

test('reached tiers that nobody has claimed come by mail at the end of the day', async () => {
  await pay(30);
  // The claimable tiers are noted before the day ends, because their state starts again with the
  // new day.
  const ready = rechargeModel
    .getDayRechargeArr()
    .filter(({ id }) => rechargeModel.getDayStateById(id) === RewardState.ready);
  const rewards = sumRewards(ready.map(({ reward }) => reward));
  game.skip(DAY);
  const mail = mailModel.getMailArr()!.find(({ title }) => title === '每日充值');
  expect([ready.length, mail?.fj?.map(({ id, count }) => ({ key: id, value: count }))]).toEqual([1, rewards]);
});

test('a recharge that was ordered before an offer ended counts for it, and its reward comes by mail', () => {
  const { endTime } = accRechargeModel.getInfoByType(Kind.newLimited)!;
  game.skip(endTime - clock.now + 1000);
  // The order was placed one second before the end and is delivered one second after it. The time
  // of the order decides which run it counts for.
  deliver(game.player, { goodsId: 2, type: 0, param: 0, orderedAt: endTime - 1000 });
  game.frames(1000);
  const mails = mailModel.getMailArr()!.filter(({ title }) => title === '累充豪礼');
  const first = config.rechargeAccumulate.getCfgByProp('group', 3)!.reward;
  expect(mails.map(({ fj }) => fj?.map(({ id, count }) => ({ key: id, value: count })))).toContainEqual(
    first,
  );
  // The next round of the other offer has begun. It doesn't count the same payment.
  expect(accRechargeModel.getRechargeRmb(Kind.limited)).toBe(0);
});

test('on its day of rest, a jump to the new limited offer only says that it is closed', () => {
  game.unlock();
  // Three days in, the new limited offer pauses. Its link check then refuses the jump, and the one
  // toast is all that the player gets.
  game.skip(3 * DAY);
  expect([linkModel.doLinkTo(Module.newLimitedRecharge), game.toasts]).toEqual([false, ['活动已关闭']]);
});

test.each([
  ['accumulated', () => ui.popup(LcHaoliNewView), Module.newLimitedRecharge],
  ['circular', () => ui.popup(LtCircularView), Module.circularRecharge],
] as const)(
  'the %s offer takes its popup and its button away when its time is over',
  (_name, open, moduleId) => {
    game.unlock();
    // Keeps an answer of the server from replacing the end times that are sent below.
    game.withhold('c_10500');
    const removed = vi.fn();
    const endTime = svrTmModel.serverTime + 5000;
    game.player.send(10_501, { kind: 4, endTime, group: 3, cents: 0, claimed: [] });
    game.player.send(10_511, { endTime, cents: 0, claimed: [], showRes: '' });
    const popup = open();
    // At 4000 of 5000 milliseconds the popup is still up; the 1500 after that pass the end.
    game.frames(4000);
    expect(!!popup.stage).toBe(true);
    // Listens only from here on, so earlier removals don't count. Both offers end at the same
    // moment, hence the check for the module's id.
    observer.on(BUTTON_REMOVE, removed, game);
    game.frames(1500);
    expect(!!popup.stage).toBe(false);
    expect(removed).toHaveBeenCalledWith(moduleId);
  },
);
