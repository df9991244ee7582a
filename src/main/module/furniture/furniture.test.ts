/*
 * Plays through the furniture screens against the test host: shop, gifts, placement, housekeepers,
 * wishes, logs and tips. A test usually enters the house or opens a popup, taps its buttons, and
 * compares what was sent, what the models hold and what the screen shows. Some tests push server
 * messages straight to the client to reach a state quickly. `withhold` keeps a request unanswered
 * where a test needs it to stay pending.
 */
import { expect, test, vi } from 'vitest';
import { app, lanTxt, netSender, observer } from '#pub';
import { KEEPER_RAISED } from '#module/house/events';
import { countOf, give } from '#host/server/bag';
import { furnish, houseOf } from '#host/server/house';
import { enterPlay } from '#host/server/player';
import { clock } from '#host/world/clock';
import { useField } from '#test/field';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { msgModel } from '#common/notices/MsgModel';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { map } from '#scene/world';
import { gfModel } from '#module/friend/GoodFriendModel';
import { type HomeRow, wedRoom } from '#module/house/WedRoomModel';
import { WRoomGearItemView } from './WRoomGearItemView.ts';
import { WedAlertRwdGetView } from './WedAlertRwdGetView.ts';
import { WedRoomAlertView } from './WedRoomAlertView.ts';
import { WedRoomAskForView, type WRoomAskForRender } from './WedRoomAskForView.ts';
import { WedRoomDressView } from './WedRoomDressView.ts';
import { WedRoomKeeperView } from './WedRoomKeeperView.ts';
import { WedRoomLogView, type WRoomLogRender } from './WedRoomLogView.ts';
import { WedRoomShopBuyView } from './WedRoomShopBuyView.ts';
import { WedRoomShopView, type WRoomShopRender } from './WedRoomShopView.ts';
import { WedRoomTipsView } from './WedRoomTipsView.ts';

const game = useGame(import.meta.dirname, { profile: 'late', also: ['marriage', 'house', 'garden'] });
useField();

const MONEY = 1209;
const home = (id: number): HomeRow => config.marriageHome.get(id)!;
/**
 * The game has to run on after the request, since the pieces on the map are there only after the
 * house has loaded.
 */
function enter(): void {
  wedRoom.toSvrGetWedInfo();
  game.frames(1500);
}
/** What stands on the map, by the slots' places. */
const standing = (): WRoomGearItemView[] =>
  map.scene.downEffScene.children.filter(
    (child): child is WRoomGearItemView => child instanceof WRoomGearItemView && child.visible,
  );
/**
 * Gives undefined for a piece that isn't visible on the map, so a test can also check that one is
 * absent.
 */
const pieceOn = (id: number): WRoomGearItemView | undefined =>
  standing().find(({ params }) => params?.id === id);

test('a piece is paid once, and can be placed from its announcement', () => {
  enter();
  const shop = ui.popup(WedRoomShopView, { params: [4] });
  expect(shop.listTab.selectedItem?.tabIdx).toBe(4);
  const before = itemModel.getCountById(MONEY);
  game.tap((shop.list.rowAt(0) as WRoomShopRender).btnBuy);
  const { btnBuy0 } = ui.getViewByName(WedRoomShopBuyView)!;
  // Without an answer the first purchase stays pending, and the two taps after it must send
  // nothing.
  game.withhold('c_9114');
  game.tap(btnBuy0);
  game.tap(btnBuy0);
  const next = ui.popup(WedRoomShopBuyView, { params: [home(402)] });
  game.tap(next.btnBuy0);
  // The second piece isn't paid, and so its popup must not go.
  expect([game.sentOf('c_9114'), !!next.stage]).toEqual([[['c_9114', 0, 401]], true]);

  // After the new login the purchase runs to its end. `before` was read ahead of the withheld
  // request, so the sum below also shows that the request cost nothing.
  game.login('late');
  enter();
  ui.popup(WedRoomShopBuyView, { params: [home(401)] });
  game.tap(ui.getViewByName(WedRoomShopBuyView)!.btnBuy0);
  expect(itemModel.getCountById(MONEY)).toBe(before - home(401).cost[0]!.value);
  // Buying makes the piece the player's own but doesn't place it; that takes the button in the
  // announcement.
  expect([wedRoom.hasFurniture(401), pieceOn(401)]).toEqual([true, undefined]);
  game.tap(ui.getViewByName(WedAlertRwdGetView)!.btnDress);
  expect(pieceOn(401)).toBeDefined();
  expect([wedRoom.newBuyIds, game.toasts.at(-1)]).toEqual([0, lanTxt.k_294]);
});

test('only pieces with a first price can be given or asked for, and each can be asked for once', () => {
  // Piece 406 has no first price, and gifts are paid with the first price, so both gift buttons
  // are hidden.
  const view = ui.popup(WedRoomShopBuyView, { params: [home(406)] });
  expect([view.grpGive.visible, view.grpAsk.visible, view.grpPrice0.visible]).toEqual([false, false, false]);
  // The popup is reused: `view` is the same object and now shows piece 505.
  ui.popup(WedRoomShopBuyView, { params: [home(505)] });
  wedRoom.otherIds = [505];
  game.tap(view.grpAsk);
  // The second tap finds the piece among those already asked for and shows a message in place of a
  // request.
  game.tap(view.grpAsk);
  expect([game.sentOf('c_9116').length, game.toasts.at(-1)]).toEqual([1, lanTxt.k_1490]);
  view.close();

  // The popup is opened again because the button to give is hidden for pieces that the partner
  // has.
  wedRoom.otherIds = [];
  ui.popup(WedRoomShopBuyView, { params: [home(505)] });
  game.tap(view.grpGive);
  const before = itemModel.getCountById(MONEY);
  game.tap(ui.getViewByName(WedRoomAlertView)!.btnCommon);
  const [price, back] = [home(505).cost[0]!.value, home(505).returnGive![0]!.value];
  // Part of the price comes back: with a price of 100 and 40 returned, the purse would shrink by
  // 60.
  expect(itemModel.getCountById(MONEY)).toBe(before - price + back);
  expect(wedRoom.otherIds).toContain(505);
  // The partner answers after a while.
  expect([view.grpGive.visible, !!view.stage]).toEqual([false, true]);
  // The partner's answer brings the player the same piece, and the popup closes itself as soon as
  // he has it.
  game.frames(7000);
  expect([wedRoom.hasFurniture(505), view.stage]).toEqual([true, null]);
});

test('pieces stand in the places of their type; a preview leaves nothing behind', () => {
  // The seven places encode their origin: piece 13 gets `100,13;200,13;` and so on up to `700,13`.
  // A position on the map thus tells the place by its x and the piece by its y.
  const row = (id: number, type: number, more: Partial<HomeRow> = {}): HomeRow => ({
    ...home(101),
    id,
    type,
    styleId: 1,
    offsetpos: [1, 2, 3, 4, 5, 6, 7].map((n) => `${n * 100},${id}`).join(';'),
    ...more,
  });
  // Types repeat on purpose: 14, 71 and 21 share one, as do 13 and 20, and 18 and 19. This shows
  // which results depend on more than the type.
  const rows = [
    row(13, 13),
    row(14, 14),
    row(71, 14),
    row(15, 15),
    row(18, 18, { quality: 5 }),
    row(19, 18, { quality: 6 }),
    row(20, 13, { offsetpos: '5,5;6,6' }),
    row(21, 14, { offsetpos: '7,700' }),
  ];
  enter();
  withTable('marriageHome', rows);
  // Cells are written as column and row, so `11_10` is the second cell that `isOpen` reads.
  withTable('marriageCoordinate', [
    { id: 13, coordinate: ['10_10', '11_10'] },
    { id: 18, coordinate: ['11_10'] },
  ]);
  // Replaces the whole set of placed pieces by a server message. The result is sorted by x, so the
  // order of the children on the map doesn't matter.
  const places = (...wearIds: number[]): unknown[] => {
    game.player.send(9113, { wearIds });
    return standing()
      .map(({ x, y, scaleX }) => [x, y, scaleX])
      .sort(([a], [b]) => a! - b!);
  };
  const isOpen = (): boolean[] => [10, 11].map((col) => map.data.curMapVO!.nodeAt(col, 10)!.walkAble);

  expect(places()).toEqual([]);
  expect(isOpen()).toEqual([true, true]);
  // Piece 14 stands 50 above its place, at 14 - 50 = -36, while piece 71 of the same type stays at
  // its own y of 71.
  expect(places(14)).toEqual([[100, -36, 1]]);
  expect(places(71)).toEqual([[100, 71, 1]]);
  // Piece 18 ignores its list of places and stands at a fixed point, whereas piece 19, of the same
  // type but a higher quality, uses its first place.
  expect(places(18)).toEqual([[1773, 1389, 1]]);
  // Piece 18 blocks its cell in column 11, and column 10 stays walkable.
  expect(isOpen()).toEqual([true, false]);
  expect(places(19)).toEqual([[100, 19, 1]]);
  // Type 15 fills all seven places. The last three are mirrored and moved by 60, so 500 becomes
  // 560.
  const plants = places(15) as number[][];
  expect(plants.map(([x, , scaleX]) => [x, scaleX])).toEqual([
    [100, 1],
    [200, 1],
    [300, 1],
    [400, 1],
    [560, -1],
    [660, -1],
    [760, -1],
  ]);

  const before = places(13, 14);
  wedRoom.setFurnitIds(rows.map(({ id }) => ({ id, level: 0, exp: 0 })));
  const view = ui.popup(WedRoomDressView);
  // Selecting a row previews it on the map. Piece 20 has the type of 13 and piece 21 that of 14,
  // so each preview competes with a placed piece.
  for (const id of [20, 21]) view.list.selectedItem = rows.find((one) => one.id === id);
  // The y is 700 - 50. Piece 13 is back by now, so the preview of 20 ended when 21 was selected.
  expect(pieceOn(21)!.y).toBe(650);
  expect(pieceOn(13)).toBeDefined();
  view.close();
  expect(places(13, 14)).toEqual(before);
});

test('dishes stand on the table of the house where the banquet is', () => {
  enter();
  const table = standing().find(({ params }) => params?.type === 5)!;
  const dishes = (playerId: number): unknown => {
    const nobody = { dish: null, invites: null, housekeeper: null };
    const endTime = clock.now + 60_000;
    // The message is the same for both houses except for the owner. The player's own house comes
    // first, so the second result also shows that the dishes are taken away again.
    game.player.send(9156, { playerId, banquetLv: 2, isInBanquet: 1, endTime, ...nobody });
    return table.imgFood.source;
  };
  const { playerid } = userModel;
  expect([dishes(playerid), dishes(playerid + 1)]).toEqual(['food_2_png', null]);
});

test.each([
  [4, false],
  [5, true],
])('something new in group %i, beside the group that opens: is it pointed at? %s', (group, isPointedAt) => {
  // Both groups count as new, and the screen opens on group 1 either way. Only the other group
  // decides about the arrow.
  wedRoom.tabStatus = { 1: true, [group]: true };
  const view = ui.popup(WedRoomDressView);
  expect([view.listTab.selectedItem?.tabIdx, view.godArrow.grpArrow.visible]).toEqual([1, isPointedAt]);
});

test('the placement screen opens on new pieces, places them, and leads to the shop for missing ones', () => {
  enter();
  // The host has to own the piece as well, or it couldn't accept the placement later on; the
  // message below tells the client about it.
  furnish(game.player, 405);
  game.player.send(9119, { notReadGiftRecord: 0, level: 1, records: null, furnitureIds: [405] });
  const view = ui.popup(WedRoomDressView);
  // Opening on group 4 counts as seeing its new pieces, so its mark is already false.
  expect([view.listTab.selectedItem?.tabIdx, wedRoom.tabStatus[4], view.list.itemCount]).toEqual([
    4,
    false,
    19,
  ]);
  view.list.selectedIndex = 0;
  expect([view.list.selectedItem?.id, view.btnDress.label]).toEqual([405, lanTxt.k_19]);
  game.tap(view.btnDress);
  expect([wedRoom.wearFurnitIds.includes(405), view.btnDress.visible]).toEqual([true, false]);

  // The player doesn't own piece 401, so the same button closes this screen and opens the shop at
  // the group of that piece. The single request at the end shows that no placement was tried.
  view.list.selectedItem = home(401);
  game.tap(view.btnDress);
  expect([view.stage, ui.getViewByName(WedRoomShopView)!.listTab.selectedItem?.tabIdx]).toEqual([null, 4]);
  expect(game.sentOf('c_9112')).toEqual([['c_9112', 405, 0]]);
});

// The offer is the smaller of the held number and 98: 150 gives 98, and 98 gives 98. With 0
// nothing is sent, and a popup about the item opens instead.
test.each([
  [150, 98],
  [99, 98],
  [98, 98],
  [0, undefined],
])('with %i items in the bag an upgrade offers %s', (held, offered) => {
  const view = ui.popup(WedRoomKeeperView);
  vi.spyOn(itemModel, 'getCountById').mockReturnValue(held);
  game.withhold('c_9160');
  game.tap(view.btnAct);
  expect(game.sentOf('c_9160')).toEqual(offered ? [['c_9160', 1001, offered]] : []);
  expect(!!ui.getViewByName('ItemRoadTipsView')?.stage).toBe(!offered);
});

// At level 3 the upgrade needs 9 of the 10 held items, which leaves 1 at level 4. The next tap
// spends that one, so the bar shows 1 of 11 and the last label 0 held of the 10 still needed.
test('an upgrade takes the items that are shown for one level, or those that the player has', () => {
  const view = ui.popup(WedRoomKeeperView);
  const shown = () => [view.lblLvl.text, view.lblBar.text, view.lblHold.text];
  game.hold(wedRoom.getKeeperUpCfg(3)!.item, 10);
  expect(shown()).toEqual(['3级', '0/9', '10/9']);
  game.tap(view.btnAct);
  expect(shown()).toEqual(['4级', '0/11', '1/11']);
  game.tap(view.btnAct);
  expect(shown()).toEqual(['4级', '1/11', '0/10']);
});

test('a housekeeper shows the bonus of his level, and before he is hired that of level 1', () => {
  const view = ui.popup(WedRoomKeeperView);
  const { id } = view.list.selectedItem!;
  const at = (...levels: number[]): string => {
    const furniture = levels.map((level) => ({ id, level, exp: 0 }));
    const nothing = {
      wearIds: [],
      activeLevels: [],
      notReadGiftRecord: 0,
      giftAskRequest: null,
      openFlower: 0,
    };
    // The message replaces the furniture, and the event afterwards makes the open screen read it
    // again.
    game.player.send(9102, { level: 1, furniture, ...nothing });
    observer.post(KEEPER_RAISED);
    return view.lblSkillLvl.text;
  };
  // An empty list means that he isn't hired, which shows level 1. An entry with level 0 is a
  // different case and shows 0.
  expect([at(), at(0), at(2)]).toEqual(['1级', '0级', '2级']);
  // The order of the two properties matters: `at` sets level 99 first, and then the bar is read,
  // which is empty there.
  expect({ top: at(99), experience: view.lblBar.text }).toEqual({ top: '99级', experience: '' });
});

test('the buttons act on the shown housekeeper, also after a change of the group', async () => {
  const view = ui.popup(WedRoomKeeperView);
  // The third housekeeper can't be shown yet: a message appears and the details are hidden.
  // Changing the group has to bring them back.
  view.list.selectedIndex = 2;
  expect([game.toasts, view.grpInfo.visible]).toEqual([[lanTxt.k_1482], false]);
  // This group has only two.
  view.listTab.selectedIndex = 1;
  // The label contains line breaks that the name in the table lacks, so they are removed before
  // comparing.
  expect(view.lblName.text.replaceAll('\n', '')).toBe(home(1011).name);
  view.list.selectedIndex = 1;
  expect(view.lblName.text.replaceAll('\n', '')).toBe(home(1012).name);
  game.tap(view.btnAct);
  expect(await game.answer(true)).toContain(home(1012).name);
  // He has the bonus that was shown before.
  expect(wedRoom.getFurnInfo(1012)?.level).toBe(1);
  ui.closeByName(WedAlertRwdGetView);
  // The same button places the housekeeper and, at the second tap, takes him away.
  game.tap(view.grpWear);
  expect(wedRoom.getKeeperCfg()?.id).toBe(1012);
  game.tap(view.grpWear);
  expect(wedRoom.getKeeperCfg()).toBeUndefined();
});

test('a gift for the partner returns its whole price, as the screen of wishes promises', () => {
  enter();
  // The partner's wish arrives while the game runs on; without it the next line would have nothing
  // to read.
  game.frames(15_000);
  const { cost } = home(wedRoom.giftAskRequest[0]!.furnitureId);
  const purse = () => cost.map(({ key }) => countOf(game.player, key));
  const before = purse();
  const { list } = ui.popup(WedRoomAskForView);
  game.tap((list.rowAt(0) as WRoomAskForRender).btnSend);
  expect({ wishes: wedRoom.giftAskRequest, purse: purse() }).toEqual({ wishes: [], purse: before });
});

test("the partner's wishes are fulfilled or refused, one by one", () => {
  enter();
  game.frames(15_000);
  const [wish] = wedRoom.giftAskRequest;
  const more = { playerId: wish!.playerId, furnitureId: 205 };
  // The second wish goes into the host's own list, so that the host can still answer for it when
  // it is refused.
  houseOf(game.player).requests.push(more);
  game.player.send(9117, { giftAskRequest: houseOf(game.player).requests });
  const { list } = ui.popup(WedRoomAskForView);
  expect(list.itemCount).toBe(2);
  const { btnSend } = list.rowAt(0) as WRoomAskForRender;
  game.tap(btnSend);
  // The next request stands in this place now, but the player meant the first one.
  const { x, y } = btnSend.localToGlobal(btnSend.width / 2, btnSend.height / 2);
  // This tap goes to a point on the stage and not to a given button, so it reaches whatever row
  // has moved up. Wish 205 must survive it.
  app.stage.touch.tap(x, y);
  expect(wedRoom.giftAskRequest.map(({ furnitureId }) => furnitureId)).toEqual([205]);
  game.tap((list.rowAt(0) as WRoomAskForRender).btnRefuse);
  expect([
    list.itemCount,
    houseOf(game.player)
      .logs.slice(-2)
      .map(({ type }) => type),
  ]).toEqual([0, [1, 3]]);
});

test('the logs begin with the latest, without hidden lines; a blocked visitor gets no visit', () => {
  const view = ui.popup(WedRoomLogView);
  const times = view.listVisit.dataProvider!.source!.map(({ time }) => time);
  expect(times).toEqual([...times].sort((a, b) => b - a));
  const log = { type: 1, ownerId: 1, ownerName: '<b>', attackName: '', time: 5, isHide: 1 };
  // The one garden entry is hidden, so the list stays empty and the notice about missing entries
  // appears.
  game.player.send(11106, { logs: [log] });
  view.tabBtn.selectIndex = 1;
  expect([view.listGarden.itemCount, view.grpNo.visible]).toEqual([0, true]);
  view.tabBtn.selectIndex = 0;
  const { btnVisit } = view.listVisit.rowAt(0) as WRoomLogRender;
  const blocked = vi.spyOn(gfModel, 'checkIsPb').mockReturnValue(true);
  game.tap(btnVisit);
  // A blocked visitor gives a message and no request; after the block is lifted, the same button
  // sends one and closes the log.
  expect([game.toasts, game.sentOf('c_9101')]).toEqual([[lanTxt.k_1456], []]);
  blocked.mockReturnValue(false);
  game.tap(btnVisit);
  expect([game.sentOf('c_9101').length, view.stage]).toEqual([1, null]);
});

test('everybody who comes into the house is in its log, once a day', () => {
  houseOf(game.player).visits = [];
  enter();
  // Leaving and coming back gives a second stay on the same day, which must not add the guests to
  // the log twice.
  enterPlay(game.player, Play.city);
  enter();
  const guests = wedRoom.visitInfo!.housePlayers.filter(({ id }) => id !== userModel.playerid);
  const visits = ui.popup(WedRoomLogView).listVisit.dataProvider!.source!;
  // Without this check, two empty lists would also count as equal.
  expect(guests.length).toBeGreaterThan(0);
  expect(visits.map(({ name }) => name)).toEqual(guests.map(({ name }) => name));
});

test('an item that gives a piece has the tip of that piece', () => {
  // The tip finds piece 501 through the item that gives it, so it lists the properties of the
  // piece.
  linkModel.linkItemTips(gridModel.getGridVo('1508:1')!);
  const tip = ui.getViewByName(WedRoomTipsView)!;
  expect(tip.listProp.itemCount).toBe(wedRoom.getDecorateProp(501).length);
  give(game.player, 1508, 1);
  netSender.c_1111(1508, 1, [], []);
  expect([wedRoom.hasFurniture(501), itemModel.getCountById(1508)]).toEqual([true, 0]);
  // In place of a second one he gets its price, and sees it.
  const shown = vi.spyOn(msgModel, 'showModuleRwdTipsView');
  give(game.player, 1508, 1);
  netSender.c_1111(1508, 1, [], []);
  expect(shown).toHaveBeenCalledExactlyOnceWith([expect.objectContaining({ id: MONEY })]);
});
