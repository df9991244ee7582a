/*
 * Plays the title module against the host's server code: taps and requests go out, and the answers
 * change `titleModel` and the views. The tests compare what was sent with what the player, or
 * another one nearby, then sees. Each begins with the items of two titles in the bag and an empty
 * record of requests. Time is moved by hand, in frames for the views and in days for expiry and
 * the changes at midnight.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { AlertBigImgView } from '#common/appearance/AlertBigImgView';
import { ItemSellTipView } from '#common/tips/item/ItemSellTipView';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { Play } from '#core/play/playTypes';
import { ui } from '#core/views/UIMgr';
import { Player } from '#host/Player';
import type { ServerModule } from '#host/Server';
import { give, grant } from '#host/server/bag';
import { admit, remove } from '#host/server/guild/joining';
import { guildRecordsOf } from '#host/server/guild/records';
import { roleOf } from '#host/server/login';
import { enterPlay, moneyOf, setLevel, testSetters } from '#host/server/player';
import { giveTitle } from '#host/server/title';
import { DAY } from '#host/world/clock';
import { dressAsks } from '#module/dress/dressAsks';
import { MERITS } from '#module/nobility/tables';
import { netSender } from '#pub';
import { myPlayer } from '#scene/world';
import { useField } from '#test/field';
import { useGame } from '#test/game';
import { guest } from '#test/guest';
import type { TitleRow } from './tables.ts';
import { titleAsks } from './titleAsks.ts';
import type { TitleGetOrLoseView } from './TitleGetOrLoseView.ts';
import { titleModel } from './TitleModel.ts';
import { TitleView } from './TitleView.ts';

const game = useGame(import.meta.dirname, { profile: 'late' });
useField();
// DAWN and CHOSEN are declared further down, which works because this callback runs only after the
// module has been evaluated.
beforeEach(() => {
  game.unlock();
  grant(game.player, `${DAWN}:1,${CHOSEN}:1`);
  // Emptied last, so that nothing from the preparation enters the exact comparisons of requests.
  game.sent.length = 0;
});

/**
 * For the titles whose items are given below, the same number is the id of both the title and the
 * item.
 */
const [LENT, DAWN, FIRST, KNOWN, VETERAN, HUNTER, CHOSEN] = [3400, 3401, 3402, 3404, 3405, 3407, 3408];
const RENAME_CARD = '1039:1';
const idsOn = (tab: number) => titleModel.getTitleArrById(tab).map(({ id }) => id);
const selectedIn = ({ list }: TitleView) => (list.selectedItem as TitleRow).id;

function open(tab: number, id: number): TitleView {
  // The view wants a position and not an id, so the id is looked up in the order in which the page
  // lists its titles.
  const view = ui.show(TitleView, { tab, childTab: idsOn(tab).indexOf(id) });
  game.frames(1000);
  return view;
}

test('a title is activated, worn and taken off, and stays selected while the rows change places', () => {
  enterPlay(game.player, Play.city);
  const view = open(0, DAWN);
  game.tap(view.btnUp);
  // The activation is answered with a popup, which is closed before the view below it is used
  // again.
  ui.closeByName(AlertBigImgView);
  game.frames(500);
  // While DAWN could be paid for, its priority was 2. Now it is owned and its item is spent, so
  // the priority is 1 and it moves to the end.
  expect([idsOn(0), selectedIn(view), view.btnUp.label]).toEqual([[KNOWN, VETERAN, DAWN], DAWN, '穿戴']);
  game.tap(view.btnUp);
  expect(myPlayer!.roleInfo.basicInfo.titleid).toBe(DAWN);
  game.frames(500);
  game.tap(view.btnUp);
  expect([myPlayer!.roleInfo.basicInfo.titleid, game.sent.slice(-3)]).toEqual([
    0,
    [['c_1602', DAWN], ['c_1604', DAWN], ['c_1606']],
  ]);
});

test('players who stand with the hero see his other title, his new name and his guild at once', () => {
  const other = guest('other', 50);
  for (const player of [game.player, other.player]) enterPlay(player, Play.city);
  // Reads the newest message that the other player got, so it has to be called again after each
  // change.
  const seen = () => other.got(1061).at(-1)!.players![0]!.fighter!.player!.playerInfo!;
  netSender.c_1604(HUNTER);
  expect(seen().titleId).toBe(String(HUNTER));
  grant(game.player, RENAME_CARD);
  netSender.c_1028('Renamed', 1);
  expect(seen().name).toBe('Renamed');
  const [guild] = guildRecordsOf(game.player.world);
  admit(guild!, roleOf(game.player).id);
  const name = seen().family?.name;
  remove(guild!, roleOf(game.player).id);
  expect({ name, afterwards: seen().family }).toEqual({ name: guild!.guild.name, afterwards: null });
});

test('a secret title is listed only while the player has its item, also when the page is opened again', () => {
  const listed = [idsOn(2).includes(CHOSEN)];
  // Takes the item away and gives it back. `titleList` caches pages, so this also shows that a
  // change of items empties the cache.
  for (const change of [-1, 1]) {
    give(game.player, CHOSEN, change);
    listed.push(idsOn(2).includes(CHOSEN));
  }
  expect(listed).toEqual([true, false, true]);
});

test('the item of a title leads to it, and is sold once the player has the title', () => {
  const use = () => itemModel.userItem(gridModel.getGridVo(CHOSEN)!, 1);
  use();
  game.frames(1000);
  // As long as the title isn't owned, using the item only opens the view at that title and sends
  // nothing.
  expect([selectedIn(ui.getViewByName(TitleView)!), game.sent]).toEqual([CHOSEN, []]);
  giveTitle(game.player, CHOSEN);
  use();
  expect(game.sent.map(([name]) => name)).toEqual(['c_1111']);
});

test('the requested title is selected and in view, and each other page begins at its top', () => {
  const { list, tabBtn } = open(2, idsOn(2).at(-1)!);
  expect(list.scrollV).toBeGreaterThan(0);
  // The requested position was meant for the third tab, and the first one must not inherit it.
  tabBtn.selectIndex = 0;
  expect([list.selectedIndex, list.scrollV]).toEqual([0, 0]);
});

test('a timed title counts its days, and goes when they are over', () => {
  const view = open(2, HUNTER);
  expect(view.leftTm.text).toBe('5天');
  // The title is put on first, so that the final `showId` of 0 shows that expiry also takes it
  // off.
  game.tap(view.btnUp);
  const sent = vi.spyOn(game.player, 'send');
  game.skip(5 * DAY);
  game.frames(100);
  expect(sent).toHaveBeenCalledWith(1905, { mails: [expect.objectContaining({ title: '称号到期' })] });
  // The 1 is `TitleOp.activate`: an expired title can be activated again by paying.
  expect([view.grpTm.visible, titleModel.opType(HUNTER), titleModel.showId]).toEqual([false, 1, 0]);
});

test('the item of a timed title that the player has prolongs it, and is never sold', () => {
  give(game.player, HUNTER, 1);
  linkModel.linkItemTips(gridModel.getGridVo(HUNTER), true);
  const { btnUse } = ui.getViewByName(ItemSellTipView)!;
  expect(btnUse.label).toBe('延长时间');
  game.tap(btnUse);
  // The test above finds 5 days left, and here it is 12: the item adds seven days to the rest
  // instead of starting anew.
  expect([game.sent, open(2, HUNTER).leftTm.text]).toEqual([[['c_1602', HUNTER]], '12天']);
});

test("after the war across servers its titles replace the guild war's, and ask when they end", () => {
  // The first two rows of this page are other titles, which the end of the war doesn't concern.
  expect(idsOn(1).slice(2)).toEqual([30_007, 30_008]);
  vi.spyOn(titleAsks, 'crossWarIsOver').mockReturnValue(true);
  const ask = vi.spyOn(dressAsks, 'askCrossWar');
  expect(idsOn(1).slice(2)).toEqual([30_043, 30_044]);
  giveTitle(game.player, 30_043);
  const { grpTm, leftTm } = open(1, 30_043);
  // The time's group is already visible while its text is empty, because the end isn't known and
  // has been asked for once.
  expect([grpTm.visible, leftTm.text, ask.mock.calls.length]).toEqual([true, '', 1]);
});

test("a ranking's title is announced when it is won, and when the next day finds another first", () => {
  // The late-game player is the strongest of his server.
  game.login('stocked');
  const popup = () => ui.popups[0] as TitleGetOrLoseView;
  testSetters['rankTitle']!(game.player, 1);
  expect([popup().grp_lose.visible, titleModel.opType(FIRST)]).toEqual([false, 2]);
  popup().close();
  game.player.tell('newDay');
  game.skip(0);
  // The 0 is `TitleOp.none`: unlike an expired title that has an item, a lost one of a ranking
  // can't be activated by paying.
  expect([popup().fntCombat.text, titleModel.opType(FIRST)]).toEqual(['-11025', 0]);
  expect(popup().txt_lose.text).toMatch(/^.+在战力榜上超越了.+，称号“万众瞩目”已被夺走$/);
});

test("an offline player reads at his next login that he has lost a ranking's title", () => {
  game.login('stocked');
  testSetters['rankTitle']!(game.player, 1);
  // Clears the announcement of the win, so that the popup found after the login can only be the
  // one about the loss.
  ui.closeAllPopup();
  game.reconnect(() => game.skip(DAY));
  expect((ui.popups[0] as TitleGetOrLoseView).grp_lose.visible).toBe(true);
});

test('of two players who sink in the peerage at midnight, the stronger one gets the titles', () => {
  game.login('stocked');
  const { features } = game.player as unknown as { features: readonly ServerModule[] };
  const other = new Player('other.1.1', { features });
  Object.assign(roleOf(other), { name: 'other' });
  other.sendState();
  for (const player of [game.player, other]) {
    setLevel(player, 8000);
    // Gives only the difference, so both players end with 40,000 whatever they had, and merits
    // can't decide between them.
    give(player, MERITS, 40_000 - moneyOf(player, MERITS));
  }
  game.skip(DAY);
  expect([FIRST, 3403].map((id) => titleModel.opType(id))).toEqual([2, 2]);
});

test('several titles that are won or lost at once are announced one after the other', async () => {
  const titles = [FIRST, 3403];
  // Both messages arrive before a popup is closed, yet the loop below finds one popup at a time,
  // in the order of sending.
  for (const titleId of titles) game.player.send(1651, { rankTitle: { titleId, type: 0, nowFirstName: '' } });
  for (const titleId of titles) {
    expect(ui.popups.map(({ showOpt }) => showOpt.params)).toMatchObject([[{ rankTitle: { titleId } }]]);
    ui.closeAllPopup();
    await game.settle();
    game.frames(1000);
    await game.settle();
  }
});

test('a title that changes its owner at midnight is announced after the fight, not over it', () => {
  enterPlay(game.player, Play.arena);
  game.player.send(1651, { rankTitle: { titleId: FIRST, type: 0, nowFirstName: '' } });
  // `n_1651` hands the popup to `afterPopups`, which holds it back during the arena and lets it
  // through on the stage.
  expect(ui.popups).toEqual([]);
  enterPlay(game.player, Play.stage);
  expect(ui.popups).toHaveLength(1);
});

test('a title that the tables lack is not presented', () => {
  game.player.send(1650, { titleId: 99_999 });
  expect(ui.popups).toEqual([]);
});

test('a new player without a title wears a lent one up to a certain level', () => {
  game.login('stocked');
  setLevel(game.player, 10);
  // The play matters: `showId` yields a lent title only on the stage or in the city away from its
  // boss.
  enterPlay(game.player, Play.city);
  game.frames(1000);
  expect(myPlayer!.roleInfo.basicInfo.titleid).toBe(LENT);
  setLevel(game.player, 30);
  game.frames(1000);
  // Level 30 meets the condition in `lentUntil` that level 10 didn't, so `lentTitle` finds no row
  // and gives 0.
  expect(myPlayer!.roleInfo.basicInfo.titleid).toBe(0);
});
