/*
 * Checks fashions, heads and frames from the player's side. Pages are opened by links or as popups
 * and then tapped; the results are read from sent messages, the models and the hero's look. The
 * helpers select a fashion by its id or feed the client the messages that a server would send.
 * Where an end in time matters, the tests move the game's clock or send an end that is near, and
 * spies replace the answers about wings and the guild war.
 */
import { expect, test, vi } from 'vitest';
import { netSender, observer } from '#pub';
import { useGame } from '#test/game';
import { grant } from '#host/server/bag';
import { DAY, HOUR } from '#host/world/clock';
import { AlertBigImgView } from '#common/appearance/AlertBigImgView';
import { config } from '#core/tables/config';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { mainAsks } from '#core/mainScreen/asks';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { CROSS_WAR_STATE_ARRIVED } from '#module/guildWar/events';
import { dressAsks } from './dressAsks.ts';
import type { DressClothesView } from './DressClothesView.ts';
import { DressMainView } from './DressMainView.ts';
import { dressModel, DressRed, DressType } from './DressModel.ts';
import { DressPropView } from './DressPropView.ts';
import { DRESS_UP_RED, dressupModel, DressUpType } from './DressupModel.ts';
import type { DressHeadView } from './dressUpTabs.ts';
import { DressUpView } from './DressUpView.ts';

const game = useGame(import.meta.dirname);

/**
 * The module has to be unlocked before its link is followed, and frames must run before the hub's
 * stack is read.
 */
function openPage(moduleId = 9): DressClothesView {
  game.unlock(moduleId);
  linkModel.doLinkTo(moduleId);
  game.frames(300);
  return ui.getViewByName(DressMainView)!.stackView.children[0] as DressClothesView;
}
const idsOn = ({ list }: DressClothesView): number[] => list.dataProvider!.source!.map(({ id }) => id);
function choose(page: DressClothesView, id: number): void {
  page.list.selectedIndex = idsOn(page).indexOf(id);
  // A message without fashions changes no data, but it makes the model post FASHIONS_CHANGED, upon
  // which the page draws the new selection.
  game.player.send(1609, { changeType: 4, fashions: null });
}
/**
 * Change type 4 just stores the fashion. Type 1 goes through `gain`, with its popup and the
 * request to wear the first of a type.
 */
const own = (fashionId: number, getTime = 0, changeType = 4) =>
  game.player.send(1609, { changeType, fashions: [{ fashionId, fashionLv: 1, getTime }] });
const shownTab = () => ui.getViewByName(DressUpView)!.stackView.children[0] as DressHeadView;
const use = (itemId: number) => itemModel.checkUserCommonItem(gridModel.getGridVo(itemId)!, 1);

test('a fashion is activated, shown at once as the first of its type, raised and taken off', () => {
  const page = openPage();
  const power = userModel.combat;
  expect([page.lblName.text, page.btnUp.label, page.btnWear.visible]).toEqual(['翠风游侠', '激活', false]);
  expect(redMgr.getKeyState(DressRed.all)).toBe(true);
  game.tap(page.btnUp);
  ui.getViewByName(AlertBigImgView)!.close();
  game.frames(500);
  expect(ResNameUtil.getShowAvatarInfo(null, true).bodyResId).toBe(10_010);
  game.tap(page.btnUp);
  // At star 2 the player can't pay for the next one, so the cost is hidden and the button leads to
  // what he lacks.
  expect([page.lblStar.text, page.btnUp.label, page.cost.visible]).toEqual(['2', '获取', false]);
  expect(userModel.combat).toBeGreaterThan(power);
  game.tap(page.btnWear);
  // c_1611 answers no tap: the model sends it by itself for the first fashion of a type.
  expect(game.sent).toEqual([
    ['c_1608', 3],
    ['c_1611', 3],
    ['c_1610', 3],
    ['c_11454', 1, 0, 3, 3],
  ]);
  // Without the fashion, the hero's armour shows again.
  expect(ResNameUtil.getShowAvatarInfo(null, true).bodyResId).toBe(10_005);
});

test('only the first fashion of a type is put on unasked; each is presented in its turn', async () => {
  const ids = [3, 4, 7];
  for (const id of ids) own(id, 0, 1);
  for (const id of ids) {
    const view = ui.getViewByName(AlertBigImgView)!;
    expect(view.lblName.text).toBe(config.fashion.get(id)!.name);
    view.close();
    // The next popup appears only after the one before has closed, so the loop waits before
    // looking for it.
    await game.settle();
  }
  // Fashions 3 and 4 share a type, so 4 sends nothing; 7 is the first of another type.
  expect(game.sent).toEqual([
    ['c_1611', 3],
    ['c_1611', 7],
  ]);
});

test('a fashion that the tables lack is not presented', () => {
  own(999, 0, 1);
  // Without a table row, `gain` skips both the popup and c_1611, although the info is still
  // stored.
  expect([ui.popups, game.sent]).toEqual([[], []]);
});

test('a double tap pays once', () => {
  const page = openPage(154);
  // With c_1608 held back the fashion isn't active yet at the second tap, so the button would
  // still ask for an activation.
  game.withhold('c_1608');
  game.tap(page.btnUp);
  game.tap(page.btnUp);
  expect(game.sent).toEqual([['c_1608', 7]]);
});

test('fashions that can be activated or raised stand first, and the order stays while the page is open', () => {
  game.login('late');
  const page = openPage();
  const order = [1, 4, 5, 3, 6, 32_051];
  expect(idsOn(page)).toEqual(order);
  game.tap(page.btnUp);
  // The tap may change what can be paid for, yet the cells must not move under the player's
  // finger.
  expect(idsOn(page)).toEqual(order);
  choose(page, 3);
  // Fashion 3 is at its top star here. It has no next cost, which hides both the button and the
  // price.
  expect([page.grpMax.visible, page.btnUp.visible, page.cost.visible]).toEqual([true, false, false]);
  choose(page, 32_051);
  // The war's fashion has no price either, but the player lacks it, so its description and the
  // power it would give are shown.
  expect([page.btnUp.visible, page.grpCenter.visible, page.txtPower.visible]).toEqual([false, true, true]);
});

test.each([
  [2.4 * DAY, '5天'],
  [8 * DAY, '已过期'],
])('a timed fashion got %i ms ago reads %s, and has no stars', (ago, text) => {
  // The end is reckoned from `getTime`, so an earlier time of getting leaves less. In the second
  // case the end has passed, and the group stays visible with the text for that.
  own(5, svrTmModel.serverTime - ago);
  const page = openPage();
  choose(page, 5);
  expect([page.grpTm.visible, page.leftTm.text, page.grpCurStar.visible]).toEqual([true, text, false]);
});

test('a fashion that runs out is taken off', () => {
  game.login('late');
  const page = openPage();
  choose(page, 5);
  game.tap(page.btnWear);
  expect(ResNameUtil.getShowAvatarInfo(null, true).bodyResId).toBe(10_014);
  // The spy only records; the messages still reach the client, which the checks on the model and
  // the page rely on.
  const sent = vi.spyOn(game.player, 'send');
  game.skip(6 * DAY);
  expect([dressModel.getFashionInfo(5), page.grpTm.visible]).toEqual([undefined, false]);
  expect(sent).toHaveBeenCalledWith(1905, { mails: [expect.objectContaining({ title: '时装到期' })] });
  // 10_005 is the armour that also shows in the first test once the fashion is taken off.
  expect(ResNameUtil.getShowAvatarInfo(null, true).bodyResId).toBe(10_005);
});

test("the war's fashion has no time until the war's end is known", () => {
  const end = vi.spyOn(dressAsks, 'crossWarRewardEnd').mockReturnValue(undefined);
  own(32_051);
  const page = openPage();
  // Set after the page has opened, so the one counted call comes from `choose` alone. The mock
  // also keeps the real request from running.
  const ask = vi.spyOn(dressAsks, 'askCrossWar').mockReturnValue();
  choose(page, 32_051);
  expect([page.grpTm.visible, ask.mock.calls.length]).toEqual([false, 1]);
  end.mockReturnValue(svrTmModel.serverTime + 3 * DAY);
  // The page redraws the time on this event only while the war's fashion is selected.
  observer.post(CROSS_WAR_STATE_ARRIVED);
  expect([page.grpTm.visible, page.leftTm.text]).toEqual([true, '3天']);
});

test('the total adds up fashions and wings', () => {
  const wings = vi.spyOn(dressAsks, 'wingProps').mockReturnValue([]);
  const view = ui.popup(DressPropView);
  // `undefined`, not an empty list, tells that no fashion has arrived yet; the view counts that as
  // nothing.
  expect([view.grpNo.visible, view.lblNum.text, dressModel.getTotalProp(DressType.EQUIP)]).toEqual([
    true,
    '0',
    undefined,
  ]);
  own(3);
  own(7);
  wings.mockReturnValue([[{ key: 'ATT', value: 5 }]]);
  // The totals are computed in `onOpen`, so the view must be opened again to take in the new
  // pieces.
  ui.popup(DressPropView);
  // Two fashions and one list of wings make 3 pieces, and their values for the same attribute are
  // summed to 1685.
  expect([view.lblNum.text, view.listProp.rowAt(0)!.data.value]).toEqual(['3', 480 + 1200 + 5]);
});

test('using the item of a head opens its page, where it is activated and worn; a second item is sold', () => {
  game.login('late');
  expect(redMgr.getKeyState(DRESS_UP_RED, 1)).toBe(true);
  use(3501);
  game.frames(500);
  const tab = shownTab();
  // 2/1 means two items held and one needed, so one is left over after the activation.
  expect([tab.txtName.text, tab.lbl_num.text, tab.btnAct.showEffect]).toEqual(['银月头像', '2/1', true]);
  expect(itemModel.updateItemsRed(3501)).toBe(false);
  game.tap(tab.btnAct);
  game.tap(tab.btnWear);
  // The head is already worn at this second tap, which brings a toast and sends nothing.
  game.tap(tab.btnWear);
  expect([mainAsks.head(), tab.grpAct.visible, game.toasts.at(-1)]).toEqual([7, false, '银月头像已穿戴']);
  game.tap(tab.list.rowAt(0)!);
  game.tap(tab.btnWear);
  // The first head has the id 1 here but goes out as 0 in c_8204, and `n_8201` turns the server's
  // 0 back into 1.
  expect([dressupModel.head, tab.btnWear.label]).toEqual([1, '已穿戴']);
  // The same item gave false before the activation; now that its head is active, the spare one can
  // be sold.
  expect(itemModel.updateItemsRed(3501)).toBe(true);
  use(3501);
  expect(game.sent).toEqual([
    ['c_8202', 7],
    ['c_8204', 7, 1],
    ['c_8204', 0, 1],
    ['c_1111', 3501, 1, [], []],
  ]);
});

test('the free frames are worn at the beginning, and can be worn again later', () => {
  const worn = () => {
    const rows = [DressUpType.headFrame, DressUpType.chatFrame].map((type) =>
      dressupModel.getDressUpArrByType(type).find(({ cfg }) => dressupModel.isWorn(cfg)),
    );
    return rows.map((row) => row?.cfg.id);
  };
  game.login('late');
  const free = worn();
  netSender.c_8204(2003, DressUpType.headFrame);
  const other = worn();
  netSender.c_8204(2001, DressUpType.headFrame);
  // Wearing 2003 changes only the head frame. The chat frame 3001 stays, as each type has its own
  // worn entry.
  expect({ free, other, again: worn() }).toEqual({ free: [2001, 3001], other: [2003, 3001], again: free });
});

test('a timed head comes off at its end, also without its page open', () => {
  game.login('late');
  netSender.c_8204(9, DressUpType.head);
  expect(dressupModel.head).toBe(9);
  const sent = vi.spyOn(game.player, 'send');
  game.skip(6 * HOUR);
  // No page is opened in this test, so a page's countdown can't be what takes the head off.
  expect(dressupModel.head).not.toBe(9);
  expect(sent).toHaveBeenCalledWith(1905, { mails: [expect.objectContaining({ title: '装扮到期' })] });
});

test('the item of a timed entry prolongs it', () => {
  grant(game.player, '3502:2');
  use(3502);
  use(3502);
  expect([shownTab().txtName.text, shownTab().leftTm.text]).toEqual(['花语头像框', '60天']);
});

test("at the end of the selected entry's countdown the client asks the server once", () => {
  // Each call replaces the whole set of active entries, leaving head 9 as the only one, with a new
  // end.
  const ending = (ms: number) => {
    const infos = [{ id: 9, endTime: svrTmModel.serverTime + ms }];
    game.player.send(8201, { infos, head: 9, headFrame: 0, chatFrame: 0 });
  };
  // An hour is long enough that the countdown can't end while the page is opening.
  ending(HOUR);
  ui.popup(DressUpView);
  game.frames(500);
  const tab = shownTab();
  expect([tab.txtName.text, tab.grpTm.visible]).toEqual(['庆典头像', true]);
  // The end moves closer while the entry is selected, so the countdown must follow the new end and
  // then send c_8200 once.
  ending(2000);
  game.frames(3000);
  expect([game.sent, tab.grpTm.visible]).toEqual([[['c_8200']], false]);
  ending(2000);
  // Another entry is selected before the second countdown ends, so that end asks nothing and the
  // count stays at 1.
  game.tap(tab.list.rowAt(0)!);
  game.frames(3000);
  expect(game.sent).toHaveLength(1);
});
