/*
 * Plays the goddess journeys through their real screens against the host's server, starting from a
 * late-game profile that already has journeys, income and a goddess ready for her next level. The
 * tests tap views, move the clock with `game.skip`, and then compare item counts, the model, the
 * toasts and the messages that were sent. Several take the first journey or the first list row, so
 * they depend on what that profile holds.
 */
import { expect, test } from 'vitest';
import { lanTxt, netSender } from '#pub';
import { give } from '#host/server/bag';
import { addGoddess } from '#host/server/goddess';
import { setLevel } from '#host/server/player';
import { HOUR, MINUTE } from '#host/world/clock';
import { itemModel } from '#core/items/ItemModel';
import { Module } from '#core/jumps/modules';
import { redMgr } from '#core/red/RedMgr';
import { Currency } from '#core/items/currencies';
import { ui } from '#core/views/UIMgr';
import { littModel } from '#module/main/LittModel';
import { ManorBuildView } from '#module/manor/ManorBuildView';
import { manorModel } from '#module/manor/ManorModel';
import { wedTaskModel } from '#module/houseTasks/WedTaskModel';
import { useGame } from '#test/game';
import { TRAVEL_RED } from './events.ts';
import { type GodTravelDisPatchRender, GodTravelDisPatchView } from './GodTravelDisPatchView.ts';
import { GodTravelExploreView } from './GodTravelExploreView.ts';
import { GodTravelHelpView } from './GodTravelHelpView.ts';
import { type GodTravelInfoRender, GodTravelInfoView } from './GodTravelInfoView.ts';
import { GodTravelingView } from './GodTravelingView.ts';
import { GodTravelLogView } from './GodTravelLogView.ts';
import { GodTravelSelectView } from './GodTravelSelectView.ts';
import { GodTravelShouYiView, GodTravelTipView } from './GodTravelShouYiView.ts';
import { type GodTravelRealmView, GodTravelView } from './GodTravelView.ts';
import { goddessTravelModel, INCOME_TIP } from './GoddessTravelModel.ts';
import { priceOfWait } from './journeys.ts';
import { REALM_POINTS } from './tables.ts';

const game = useGame(import.meta.dirname, {
  profile: 'late',
  also: ['goddess', 'house', 'marriage', 'shop', 'main'],
});

const held = (id: number): number => itemModel.getCountById(id);
/**
 * The assertion hides a missing realm, so a wrong id fails only where the result is used.
 */
const realmOf = (view: GodTravelView, id: number): GodTravelRealmView =>
  (view.grpRealms.children as GodTravelRealmView[]).find(({ realmId }) => realmId === id)!;
/** Sends the first goddess who is suggested. */
function send(realmId: number): GodTravelDisPatchView {
  const view = ui.popup(GodTravelDisPatchView, { params: [realmId] });
  game.tap(view.listSelect.rowAt(0) as GodTravelDisPatchRender);
  // The second tap must not send a second request; the next test checks this for the same button.
  game.doubleTap(view.btnGoto);
  return view;
}

test('a goddess sets out once for one price, and what she was promised to bring can be claimed once', () => {
  const map = ui.show(GodTravelView);
  game.tap(realmOf(map, 1));
  const dispatch = ui.getViewByName(GodTravelDisPatchView)!;
  game.tap(dispatch.listSelect.rowAt(0) as GodTravelDisPatchRender);
  // Rare rewards come only by chance, so they are no part of the promise.
  const promised = dispatch.listRwd
    .dataProvider!.source.filter(({ isRare }) => !isRare)
    .map(({ item }) => item);
  const cost = Number(dispatch.lblCost.text);
  const before = held(Currency.gold);
  game.doubleTap(dispatch.btnGoto);
  expect(held(Currency.gold)).toBe(before - cost);
  expect(ui.getViewByName(GodTravelingView)?.bgView.title).toBe('晨雾林地');

  // What had come back before is claimed first, so that only this journey's rewards are left.
  game.tap(ui.popup(GodTravelShouYiView).btn);
  const { goddessId, endTime } = goddessTravelModel.journeyTo(1)!;
  // The same goddess and end time after a new login show that the server keeps the journey.
  game.reconnect();
  expect(goddessTravelModel.journeyTo(1)).toMatchObject({ goddessId, endTime });
  // Null lists empty the model, so the journeys and income seen after the next login have come
  // from the server again.
  game.player.send(11_707, { journeys: null, explorers: null, income: null });
  game.reconnect();
  game.skip(2 * HOUR);
  expect(goddessTravelModel.journeyTo(1)).toBeUndefined();

  const income = new Map(goddessTravelModel.income.map(({ id, count }) => [id, count]));
  // The income may also hold a rare reward, so the promised counts are only a lower limit.
  for (const { key, value } of promised) expect(income.get(key)).toBeGreaterThanOrEqual(value);
  const coins = held(Currency.gold);
  const { btn, grpNo } = ui.popup(GodTravelShouYiView);
  // The double tap tries to claim twice, yet the gold may rise by the income just once.
  game.doubleTap(btn);
  expect(held(Currency.gold)).toBe(coins + income.get(Currency.gold)!);
  expect(grpNo.visible).toBe(true);
  // One request in the whole test, in spite of the double tap on the button.
  expect(game.sent.filter(([id]) => id === 'c_11708')).toEqual([['c_11708', 1, goddessId]]);
});

test('the words below a picture of the map open what the picture opens', () => {
  const [picture, words] = ui.show(GodTravelView).btnLog.children;
  for (const part of [picture!, words!]) {
    game.tap(part);
    expect(game.opened(GodTravelLogView)).toBeTruthy();
    // Closing the popup keeps the second tap's check from finding the one that the first tap
    // opened.
    ui.closeAllPopup();
  }
});

test('a wait is ended for the diamonds that the question names, and the log tells what was brought', async () => {
  const map = ui.show(GodTravelView);
  const { list } = ui.popup(GodTravelInfoView);
  const row = list.rowAt(0) as GodTravelInfoRender;
  // Both values are taken before the wait ends, as the log is compared with them later.
  const { realmId, endTime } = row.data;
  const diamonds = held(Currency.diamond);
  // The first answer is no, and it must leave the diamonds alone.
  game.tap(row.btnEndCD);
  await game.answer(false);
  expect(held(Currency.diamond)).toBe(diamonds);
  game.tap(row.btnEndCD);
  // The price is the first number in the question's text.
  const [price] = /\d+/.exec(await game.answer(true))!;
  expect(held(Currency.diamond)).toBe(diamonds - Number(price));
  expect(goddessTravelModel.journeyTo(realmId)).toBeUndefined();
  game.frames(2000);
  // The state must end in whole hours, such as "2小时"; a text like "1小时54分" would not match.
  expect(realmOf(map, realmId).lblState.text).toMatch(/小时$/);
  const log = ui.popup(GodTravelLogView).list;
  expect(log.dataProvider!.source[0]).toMatchObject({ realmId });
  // The log holds the early end, not the one that was planned when the goddess set out.
  expect(log.dataProvider!.source[0]!.endTime).toBeLessThan(endTime);
});

test('when the price has fallen while the player thinks, he is asked again before he pays', async () => {
  const row = ui.popup(GodTravelInfoView).list.rowAt(0) as GodTravelInfoRender;
  const diamonds = held(Currency.diamond);
  game.tap(row.btnEndCD);
  // The question has to be up before the clock moves, or it would name the lower price from the
  // start. Ten minutes are one paid piece: an hour left costs 12 diamonds, fifty minutes cost 10.
  await game.settle();
  game.skip(10 * MINUTE);
  // Number reads the match through its text, so ['12'] becomes 12; a question without a number
  // would give 0.
  const askedPrice = async (): Promise<number> => Number(/\d+/.exec(await game.answer(true)));
  const first = await askedPrice();
  // The first yes was to a price that no longer holds, so nothing is paid for it.
  expect(held(Currency.diamond)).toBe(diamonds);
  const second = await askedPrice();
  expect(second).toBeLessThan(first);
  expect(held(Currency.diamond)).toBe(diamonds - second);
});

test('a goddess who comes back while the player thinks costs him nothing', async () => {
  const { list } = ui.popup(GodTravelInfoView);
  const row = list.rowAt(0) as GodTravelInfoRender;
  const diamonds = held(Currency.diamond);
  game.tap(row.btnEndCD);
  await game.settle();
  // An hour is enough for the first row's journey to end while the question is still open.
  game.skip(HOUR);
  await game.answer(true);
  // Unchanged diamonds alone could also mean that the server refused, so this checks that no
  // request was sent.
  expect(game.sent.filter(([id]) => id === 'c_11710')).toEqual([]);
  expect(held(Currency.diamond)).toBe(diamonds);
});

test('a traveller can be sent nowhere else, and who is needed elsewhere cannot travel', () => {
  const { goddessId } = goddessTravelModel.journeys[0]!;
  const buildings = [...manorModel.constructMap.keys()];
  const workers = buildings
    .flatMap((id) => manorModel.getCanGoddess(id))
    .map(({ goddessCfg }) => goddessCfg.id);
  expect(workers).not.toContain(goddessId);
  expect(wedTaskModel.isAway(goddessId)).toBe(true);
  const posted = manorModel.goddessOns[0]!;
  // Posting the traveller by a direct call must fail too, not just her absence from the lists.
  manorModel.pqgod(goddessId, 1, 2);
  expect(manorModel.goddessOns).not.toContain(goddessId);

  const { list, btnOk } = ui.popup(GodTravelSelectView, { params: [1, 0] });
  // The list has its own order, so the posted goddess is looked up by id.
  const at = list.dataProvider!.source.findIndex(({ goddess }) => goddess.id === posted);
  game.tap(list.rowAt(at)!);
  // The refused tap selects nobody, so confirming brings the second toast.
  game.tap(btnOk);
  expect(game.toasts).toEqual([
    expect.stringContaining(lanTxt.goddessTravelInManor),
    lanTxt.goddessTravelChoose,
  ]);
});

test('the manor offers a goddess again as soon as she has come back', () => {
  const { listGod } = ui.popup(ManorBuildView);
  const before = listGod.itemCount;
  // Null journeys bring everyone home while the popup stays open, so its list has to refresh by
  // itself.
  game.player.send(11_707, { explorers: null, income: null, journeys: null });
  expect(listGod.itemCount).toBeGreaterThan(before);
});

test('a level is raised once its hours and power are reached; until then the way leads to what is missing', () => {
  const { list } = ui.popup(GodTravelExploreView);
  // This needs a goddess in the profile who has both the hours and the power for her next level.
  const ready = list.dataProvider!.source.findIndex(({ goddess }) => goddessTravelModel.canRaise(goddess.id));
  const { id } = list.dataProvider!.source[ready]!.goddess;
  const { level } = goddessTravelModel.explorerOf(id);
  expect(redMgr.getKeyState(TRAVEL_RED.level, id)).toBe(true);
  game.tap(list.rowAt(ready)!);
  const help = ui.getViewByName(GodTravelHelpView)!;
  expect(help.btnLink.label).toBe(lanTxt.goddessTravelRaise);
  game.doubleTap(help.btnLink);
  // Exactly one level, although the button was tapped twice.
  expect(goddessTravelModel.explorerOf(id).level).toBe(level + 1);
  expect(game.toasts).toEqual([expect.stringContaining(`探险等级提升到${level + 1}级`)]);
  game.frames(1000);
  // `canRaise` now compares her with the level after, so the profile must not give her enough for
  // two.
  expect(redMgr.getKeyState(TRAVEL_RED.level, id)).toBe(false);
  expect(help.btnLink.label).toBe(lanTxt.goddessTravelToRaise);
});

test('a locked realm takes nobody, even if somebody is sent there', () => {
  const view = ui.popup(GodTravelDisPatchView, { params: [6] });
  expect(view.grpunLock.visible).toBe(true);
  const coins = held(Currency.gold);
  // Sending the message directly passes by the locked view, so the refusal has to come from the
  // server.
  netSender.c_11708(6, 4);
  expect(held(Currency.gold)).toBe(coins);
  expect(goddessTravelModel.journeyTo(6)).toBeUndefined();
});

test('the tip on the main screen leads to the rewards and goes with them', () => {
  // A function, because the tips must be read again after the claim.
  const tips = () => littModel.getShowData().filter(({ kind }) => kind === INCOME_TIP);
  littModel.open(tips()[0]!);
  game.tap(ui.getViewByName(GodTravelTipView)!.btn_goto);
  game.tap(ui.getViewByName(GodTravelShouYiView)!.btn);
  // Claiming empties the income, and the model then posts the removal of its tip.
  expect(tips()).toEqual([]);
  expect(redMgr.getKeyState(TRAVEL_RED.income)).toBe(false);
});

// A started piece of ten minutes counts in full, at 2 diamonds each: 12 hours are 72 pieces, one
// millisecond over ten minutes makes 2, and a single millisecond makes 1.
test.each([
  [12 * HOUR, 144],
  [10 * MINUTE + 1, 4],
  [1, 2],
])('the rest of %i ms costs %i diamonds', (left, price) => {
  expect(priceOfWait(left)).toBe(price);
});

test("a newcomer's first goddess can go to the first realm and is back after two hours", () => {
  game.login('new');
  game.unlock(Module.goddessTravel);
  setLevel(game.player, 21);
  addGoddess(game.player, 1);
  // The journey has a price, so the newcomer needs gold before anyone can set out.
  give(game.player, Currency.gold, 10_000);
  send(1);
  expect(goddessTravelModel.journeys).toHaveLength(1);
  game.skip(2 * HOUR);
  // Every journey brings these points, whatever the rare rewards do, so they are a sure sign that
  // it was settled.
  expect(goddessTravelModel.income.map(({ id }) => id)).toContain(REALM_POINTS);
  expect(redMgr.getKeyState(TRAVEL_RED.module)).toBe(true);
});
