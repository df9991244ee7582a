/*
 * Plays the rankings, the standards and the details of other players against the game's host, and
 * checks both what the client sends and what it shows. Tests tap through the screens, send
 * requests themselves, or post a made-up answer when they need an exact record. Many read a model
 * right after sending, so they depend on answers that arrive within the call. Where time matters,
 * such as retries, refreshes and missing answers, they move the game's clock on.
 */
import { Module } from '#core/jumps/modules';
import { expect, test, vi } from 'vitest';
import type { Label } from '#engine';
import { AppConfig, NetRsp, netSender, NetVO, observer } from '#pub';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { giveFashion } from '#host/server/dress/dress';
import { roleOf } from '#host/server/login';
import { LookKind } from '#host/server/look';
import { MINUTE } from '#host/world/clock';
import type { PlayerEquipInfo } from '#protocol/equip';
import type { RankEntry } from '#protocol/rank';
import { STATE_AGAIN } from '#core/events';
import { equipModel } from '#core/items/EquipModel';
import { itemModel } from '#core/items/ItemModel';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import type { Component } from '#core/views/Component';
import { LAYER, ui } from '#core/views/UIMgr';
import { chatModel } from '#module/chat/ChatModel';
import { OtherCompareInfoView, OtherCompareRender } from './OtherCompareInfoView.ts';
import { OtherEquipInfoView } from './OtherEquipInfoView.ts';
import { OtherGoddessInfoView } from './OtherGoddessInfoView.ts';
import { otherModel } from './OtherModel.ts';
import { OtherRoleInfoView } from './OtherRoleInfoView.ts';
import { type RankDaBiaoRender, RankDaBiaoView } from './RankDaBiaoView.ts';
import { rankModel, RankType, STANDARDS_RED } from './RankModel.ts';
import { RankGodRender, RankRoleRender } from './RankRender.ts';
import { RankView } from './RankView.ts';

const game = useGame(import.meta.dirname);
/**
 * The rank types of the requests sent so far, in order. Repeated requests stay in the list, which
 * lets tests count them.
 */
const asked = () => game.sent.filter(([id]) => id === 'c_2902').map(([, type]) => type);

/**
 * Makes a row without a list around it, from the first entry of the power ranking with some fields
 * replaced. Its data setter fills the parts, so they can be read at once.
 */
function rowOf(entry: Partial<RankEntry>): RankRoleRender {
  const row = new RankRoleRender();
  row.data = { ...rankModel.rankList(RankType.power)![0]!, ...entry };
  return row;
}

test('a ranking is fetched once until its refresh, and a row leads to the player and back', () => {
  const view = ui.show(RankView, { params: [RankType.level] });
  // Goes from level to power, back to level, and on to goddesses. Four rankings are shown but
  // three requests expected, because the level ranking is still fresh the second time.
  for (const arrow of [view.btn_rankTypeLeft, view.btn_rankTypeRight, view.btn_rankTypeRight])
    game.tap(arrow);
  expect(asked()).toEqual([RankType.level, RankType.power, RankType.goddess]);
  const row = view.list_rank.rowAt(1)!;
  expect(row).toBeInstanceOf(RankGodRender);
  const { id, name } = row.data;
  game.tap(row);
  const details = ui.getViewByName(OtherRoleInfoView)!;
  expect(details.stackView.children.find((page) => page instanceof OtherEquipInfoView)!.lblName.text).toBe(
    name,
  );
  // The table writes the key as 'ATT' and the record as `att`, so this also covers the comparison
  // in upper case.
  const attack = config.propertytype.getCfgByProp('key', 'ATT')!.id;
  expect(otherModel.getOtherProp(id, attack)).toBe(otherModel.getOtherPlayInfo(id)!.propInfo!.att);
  details.close();
  // Gives the rank screen time to come back. It has to return to the goddess ranking, which
  // `select` left in its open parameters, and draw it from the model without a fourth request.
  game.frames(500);
  expect([!!view.stage, rankModel.curRankType, asked().length]).toEqual([true, RankType.goddess, 3]);
  // Moves past the refresh time, after which the stored power ranking counts as old.
  game.skip(10 * MINUTE);
  rankModel.rankList(RankType.power);
  expect(asked().at(-1)).toBe(RankType.power);
});

test('if the table places no ranking, all are there', () => {
  const ids = config.rankingList.list.map(({ id }) => id).sort((a, b) => a - b);
  withTable(
    'rankingList',
    config.rankingList.list.map((row) => ({ ...row, uiSort: undefined })),
  );
  // Without positions the sort compares 0 with 0 throughout and falls back on the ids.
  const { list_type } = ui.show(RankView);
  expect(list_type.dataProvider!.source.map(({ id }) => id)).toEqual(ids);
});

test('rankings and details show a player in the fashion that he wears', () => {
  const FASHION = 4;
  giveFashion(game.player, FASHION);
  netSender.c_1611(FASHION);
  const { playerid } = userModel;
  // Both requests follow the change of clothes, so that the records can already contain it.
  netSender.c_2902(RankType.power);
  netSender.c_6601(playerid);
  const worn = [LookKind.fashion, FASHION];
  const ranked = rankModel.rankList(RankType.power)!.find(({ id }) => id === playerid)!;
  expect(ranked.showStand!.clothInfo).toEqual(worn);
  expect(otherModel.getOtherPlayInfo(playerid)!.showStand!.clothInfo).toEqual(worn);
});

test('others see the equipment that a player sees on his own page: red pieces in place of ordinary ones', () => {
  game.login('late');
  netSender.c_6601(userModel.playerid);
  const { equips } = otherModel.getOtherPlayInfo(userModel.playerid)!;
  const idsOf = (pieces: readonly PlayerEquipInfo[]) => pieces.map(({ equipId }) => equipId);
  // Compares the ids as sequences, so the order of the pieces has to agree as well.
  expect(idsOf(equips!)).toEqual(idsOf(Object.values(equipModel.showMyEquips)));
});

test('a ranking is requested again after a lost connection', () => {
  const view = ui.show(RankView, { params: [RankType.power] });
  // From here the request for the next ranking gets no answer, so its type stays in the model's
  // `unanswered`.
  game.withhold('c_2902');
  game.tap(view.btn_rankTypeRight);
  const type = rankModel.curRankType;
  // Empties the log in place, so that `asked` sees only what follows the reconnection.
  game.sent.length = 0;
  observer.post(STATE_AGAIN);
  game.frames(1500);
  // The power ranking had been answered, so its request is the open screen's own repetition. The
  // second comes from the model, after its pause of 1000 ms, which the 1500 ms above cover.
  expect(asked()).toEqual([RankType.power, type]);
});

test("a late comparison with another player doesn't replace the present one", () => {
  const [first, second] = game.player.world.robots.map(({ id }) => id);
  const view = ui.addTo(OtherCompareInfoView, { params: [second!] }, LAYER.popup);
  const shown = view.lblOtherName.text;
  // The answer about the first player is posted to the screen that shows the second. The check of
  // `!!shown` below keeps the test from passing with two empty names.
  netSender.c_6605(first!);
  expect([!!shown, view.lblOtherName.text]).toEqual([true, shown]);
});

test("in a comparison the player has no power from what he hasn't got yet", () => {
  const [robot] = game.player.world.robots;
  const { lstCompare } = ui.addTo(OtherCompareInfoView, { params: [robot!.id] }, LAYER.popup);
  const ownPower = (module: number): number =>
    lstCompare.dataProvider!.source.find(({ linkId }) => linkId === module)!.myValue;
  // The positive power of the goddesses shows that the rows are filled, so the 0 for the wing
  // isn't just a list without values.
  expect(ownPower(Module.goddesses)).toBeGreaterThan(0);
  expect(ownPower(Module.wing)).toBe(0);
});

// The results are the visibility of the VIP image and its number, then the widths of the two card
// groups. Level -1 hides the number but keeps the image, and -2 hides both. Card 1 opens the first
// group, 2 the second, and 3 both; a closed group has width 0. In review all of them disappear.
test.each([
  [{ vipLv: 5, vipCard: 3 }, false, [true, true, 33, 33]],
  [{ vipLv: 5, vipCard: 3 }, true, [false, false, 0, 0]],
  [{ vipLv: -1, vipCard: 2 }, false, [true, false, 0, 33]],
  [{ vipLv: -2, vipCard: 1 }, false, [false, false, 33, 0]],
])('the marks of %o, in store review: %s', (entry, inReview, shown) => {
  // Has to be set before `rowOf`, which draws the marks while it makes the row.
  vi.spyOn(AppConfig, 'iosHide', 'get').mockReturnValue(inReview);
  const { img_vip, lbl_vip, group_card, group_zun } = rowOf(entry);
  expect([img_vip.visible, lbl_vip.visible, group_card.width, group_zun.width]).toEqual(shown);
});

test('a ranked name may be coloured, and nothing else', () => {
  const { lbl_name } = rowOf({ name: "<font color='#ff0000'>A</font><a href='event:40'>B" });
  // The font tags have taken effect and are gone from the text, while the link tag is still there
  // as typed characters.
  expect(lbl_name.text).toBe("A<a href='event:40'>B");
});

test('the reward of a goal can be claimed once, after somebody has reached the goal', () => {
  ui.show(RankView);
  const { list } = ui.popup(RankDaBiaoView);
  game.frames(500);
  const { btn_getReward, data } = list.rowAt(0) as RankDaBiaoRender;
  const [{ key, value }] = data.cfg.reward as [{ key: number; value: number }];
  const before = itemModel.getCountById(key);
  // A standard that nobody has reached yet, for the claim that has to fail.
  const open = rankModel.standardsOf(RankType.power).find(({ info }) => !info)!;
  game.tap(btn_getReward);
  // Repeats the claim that the tap has made and tries the unreached standard. Neither may add
  // anything: the count grows by one reward, and one standard is marked as claimed.
  for (const { cfg } of [data, open]) netSender.c_2951(cfg.id);
  expect(itemModel.getCountById(key) - before).toBe(value);
  expect(rankModel.standardsOf(RankType.power).filter(({ hasGet }) => hasGet)).toHaveLength(1);
});

test('whoever has reached a goal first is named there as he is called now', () => {
  const namesOf = (): unknown[] => rankModel.standardsOf(RankType.level).map(({ info }) => info?.playerName);
  // Changes the role on the host directly, which lifts the player over a standard of the level
  // ranking. The client learns of it with the next c_2952.
  roleOf(game.player).reinStage = 9;
  netSender.c_2952();
  expect(namesOf()).toContain('Ann');
  roleOf(game.player).name = 'Eve';
  // The client keeps the holders as they were sent, so it has to ask again before the new name can
  // appear.
  netSender.c_2952();
  expect(namesOf()).toContain('Eve');
  expect(namesOf()).not.toContain('Ann');
});

test('a red dot leads to the rankings until all rewards of goals are claimed', () => {
  const hasDot = (type?: number): boolean => redMgr.getKeyState(STANDARDS_RED, type);
  const reached = rankModel.standardsOf(RankType.power).filter(({ info }) => info);
  expect([hasDot(), hasDot(RankType.power)]).toEqual([true, true]);
  for (const { cfg } of reached) netSender.c_2951(cfg.id);
  // The general dot stays because other rankings still have rewards, while the one for power is
  // gone.
  expect([hasDot(), hasDot(RankType.power)]).toEqual([true, false]);
  // Sends claims for unreached standards too. They don't matter for the dot, since `hasReward`
  // looks only at standards that have a holder.
  for (const { id } of config.rankingReward.list) netSender.c_2951(id);
  expect(hasDot()).toBe(false);
});

test('the details of an invented speaker open at once, and the chat keeps them', () => {
  netSender.c_6601(game.player.world.robots[0]!.id);
  // The answer about a robot is stored without opening a screen. Only an id below FIRST_REAL_ID
  // makes `n_6602` open one, as the next request shows.
  expect(ui.getViewByName(OtherRoleInfoView)?.stage).toBeFalsy();
  netSender.c_6603(1, '路人甲');
  expect(ui.getViewByName(OtherRoleInfoView)!.stage).toBeTruthy();
  expect(chatModel.getCacheFlaseChat('路人甲')).toMatchObject({ name: '路人甲', sex: 1 });
});

test('speakers to whom the server has given one id each show their own details', () => {
  const [first, second] = ['甲', '乙'].map((name) => {
    netSender.c_6603(1, name);
    // Copies the cached record before giving it the shared id, so the chat's own record keeps its
    // id.
    return { ...chatModel.getCacheFlaseChat(name)!, playerId: 7 };
  });
  // Leaves the second speaker's details in the model under id 7. The screen is then opened with
  // the first speaker's record, which has to replace them before the pages read the model.
  NetRsp.ins.post(Object.assign(new NetVO(6602), second));
  const { stackView } = ui.show(OtherRoleInfoView, { params: [first!] });
  expect(stackView.children.find((page) => page instanceof OtherEquipInfoView)!.lblName.text).toBe('甲');
});

test('a player of whom the server sends only looks and attributes is shown with those', () => {
  // Not below FIRST_REAL_ID, so the answer opens no screen of its own and reaches the page through
  // the event.
  const playerId = 77_777;
  const view = ui.addTo(OtherEquipInfoView, { params: [playerId] }, LAYER.popup);
  const details = { playerId, sex: 1, showStand: null, wingId: 0, propInfo: { att: 1234 } };
  NetRsp.ins.post(Object.assign(new NetVO(6602), details));
  game.frames(100);
  expect(view.lstProps.rowAt(0)!.data.valueStr).toBe('1234');
  // Lists the parts that are still visible, of those for which the record has no data; none may be
  // left.
  expect([view.grpName, view.lblFacts, view.combatView].filter(({ visible }) => visible)).toEqual([]);
});

// The larger value gets the full 284 and the other its share: 300 against 600 gives 142. A value
// above 0 gets at least 10, so 20 against 1000 isn't drawn at its share of about 6. Two zeros give
// two empty bars, not a division by zero.
test.each([
  [1000, 20, [284, 10]],
  [1000, 0, [284, 0]],
  [300, 600, [142, 284]],
  [7, 7, [284, 284]],
  [0, 0, [0, 0]],
])('the bars of %i against %i', (myValue, otherValue, widths) => {
  const row = new OtherCompareRender();
  row.data = { compareType: 1, linkId: Module.goddesses, myValue, otherValue };
  expect([row.boxMask0.width, row.boxMask1.width]).toEqual(widths);
});

test('the pages of a player whom the server does not know say so', () => {
  const unknown = 99_999;
  const pages = [OtherCompareInfoView, OtherGoddessInfoView].map((view) =>
    ui.addTo<Component & { lblNone: Label }>(view as never, { params: [unknown] } as never, LAYER.popup),
  );
  const says = (): boolean[] => pages.map(({ lblNone }) => lblNone.visible);
  // While an answer may still come, the pages mustn't say that there is nothing. The 1500 ms below
  // exceed NO_ANSWER_MS, after which they must.
  expect(says()).toEqual([false, false]);
  game.frames(1500);
  expect(says()).toEqual([true, true]);
});
