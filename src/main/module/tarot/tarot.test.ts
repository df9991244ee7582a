/*
 * Plays the tarot screens and their model through server messages and taps, then checks sets,
 * requests, toasts, red dots and labels. `wear`, `spare` and `dust` put the cards of goddess 1,
 * the bag and the feeding items into a known state by sending the messages that a server would
 * send. Cards are written as short codes, so that a case shows type, slot and quality at a glance.
 * `feeding` builds on these helpers and opens the level popup for slot 1.
 */
import { Module } from '#core/jumps/modules';
import { expect, test } from 'vitest';
import type { Group } from '#engine';
import { observer } from '#pub';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { TAROT_DUST, tarotId } from '#host/content/tarot';
import { goddessesOf } from '#host/server/goddess';
import { STATE_AGAIN } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { redMgr } from '#core/red/RedMgr';
import type { Component } from '#core/views/Component';
import { ui } from '#core/views/UIMgr';
import { goddessModel } from '#module/goddess/GoddessModel';
import { GodDessTarotDressView } from './GodDessTarotDressView.ts';
import { GodDessTarotLevelUpView } from './GodDessTarotLevelUpView.ts';
import { GodDessTarotSuitSuccessView } from './GodDessTarotSuitSuccessView.ts';
import { GodDessTarotSuitView } from './GodDessTarotSuitView.ts';
import type { GodDessTarotView } from './GodDessTarotView.ts';
import { GodDessTarotWearInfoView } from './GodDessTarotWearInfoView.ts';
import { godTarotModel, TAROT_RED } from './GodTarotModel.ts';

const game = useGame(import.meta.dirname, { also: ['comment', 'goddess'] });

/** "123" is type 1, slot 2, quality 3; a level and experience may follow: "123:7:40". */
const cardsOf = (text: string) =>
  (text.match(/\S+/g) ?? []).map((one) => {
    // Parts left out become level 1 and no experience: "114:2" is card 114 at level 2 with 0.
    const [code = 0, level = 1, exp = 0] = one.split(':').map(Number);
    return { id: tarotId(0, 0, code), level, exp };
  });
/**
 * An empty text has no matches and sends an empty list, so `wear('')` takes everything off.
 */
const wear = (text: string) => game.player.send(1418, { configId: 1, wearTarots: cardsOf(text) });
const spare = (text: string) => game.player.send(1421, { tarots: cardsOf(text) });
const dust = (count: number) =>
  game.player.send(1112, { itemDataInfo: [{ itemId: TAROT_DUST, count, lastUseTime: 0 }] });
/**
 * The last three digits of an id are the code that `cardsOf` was given.
 */
const wornBy = (godId: number) => godTarotModel.getWornTarots(godId).map(({ id }) => id % 1000);

// Expected ids are the type followed by the lowest quality: 315, 324, 336 and 345 give type 3 and
// quality 4, so 34. In the third case 335 brings type 3 to two cards before 242 does the same for
// type 2, and a later tie doesn't change the leader.
test.each([
  ['four cards of a type make a set of the lowest quality among them', '315 324 336 345', 34, 34],
  ['three cards of a type make no set, but their type is shown', '315 325 232 346', undefined, 35],
  [
    'of two types with as many cards, the one that reached the number first is shown',
    '213 324 335 242',
    undefined,
    34,
  ],
  ['a card without a row breaks the set', '114 124 134 999', undefined, 14],
  ['nothing worn', '', undefined, undefined],
])('sets: %s', (_, worn, active, leading) => {
  wear(worn);
  const sets = [godTarotModel.getGodWearTarotSet(1), godTarotModel.getGodGoodTarotSet(1)];
  expect(sets.map((set) => set?.id)).toEqual([active, leading]);
});

test('only a new or better set is celebrated', () => {
  // Each step starts from the cards of the one before. The second only raises a level and keeps
  // the set, the third lifts the lowest quality from 4 to 5, and the last breaks the set.
  const celebrated = ['114 125 135 145', '114:2 125 135 145', '115 125 135 145', '115 125'].map((worn) => {
    // Without this, the popup of an earlier step would count as a celebration of the next.
    ui.closeAllPopup();
    wear(worn);
    const view = ui.getViewByName(GodDessTarotSuitSuccessView);
    return view?.stage ? view.lbl_tarotName.text : '';
  });
  expect(celebrated).toEqual(['晨曦·共鸣', '', '晨曦·命运', '']);
});

// In the third case type 2 scores 22001 with two slots and type 3 only 16001 with one, so slot 1
// gets 212 although 316 is stronger. In the last case experience doesn't count towards strength,
// and the stable sort keeps the order of the bag.
test.each([
  ['the type of her set before any quality', '114', '226 122', '122'],
  ['a stronger card of the worn type, never another', '114:7 124:7', '114:8 124:7 226', '114:8'],
  ['without a set, the type that fills most slots', '', '316 212 222', '212 222'],
  ['other types fill what is left, by slot', '114', '245 333 132', '132 245'],
  ['the first of two that are as strong', '', '113:2:5 113:2:9', '113:2:5'],
])('one key takes %s', (_, worn, bag, wanted) => {
  game.withhold('c_1420');
  wear(worn);
  spare(bag);
  godTarotModel.oneKeyDress(1);
  const lists = (['id', 'level', 'exp'] as const).map((key) => cardsOf(wanted).map((card) => card[key]));
  expect(game.sent).toEqual([['c_1420', 1, ...lists]]);
});

test('the button says why it puts no card on', () => {
  wear('114');
  // This card has the higher quality but another type than the worn 114, so it is no improvement
  // for goddess 1.
  spare('216');
  godTarotModel.oneKeyDress(9);
  godTarotModel.oneKeyDress(1);
  spare('');
  godTarotModel.oneKeyDress(1);
  expect(game.toasts).toEqual(['请先激活该女神', '没有更好的塔罗可以装备', '当前没有可穿戴的塔罗']);
  expect(game.sent).toEqual([]);
});

test('a slot has a red dot for a better card, or when the bag has the experience for a level', () => {
  const reds = () => {
    // The red check runs with a delay after a message, so frames have to pass before the keys are
    // read.
    game.frames(400);
    return [1, 2, 3, 4].filter((pos) => redMgr.getKeyState(TAROT_RED.slot, 1, pos));
  };
  game.unlock(Module.tarot);
  // The second card lacks 90 for its next level.
  wear('114:20 124:1:10');
  // Slot 1 stays dark: 114:20 is only as strong as the worn card, and 216 has another type. 332
  // fills the empty slot 3.
  spare('114:20 216 332');
  // A piece gives 30: three make exactly the missing 90, which isn't enough, and the fourth
  // exceeds it.
  dust(3);
  expect(reds()).toEqual([3]);
  dust(4);
  expect(reds()).toEqual([2, 3]);
  // With no spare cards slot 3 goes dark. Slot 2 keeps its dot for the level, which the key of the
  // dress button ignores.
  spare('');
  expect([reds(), redMgr.getKeyState(TAROT_RED.oneKey, 1)]).toEqual([[2], false]);
});

test('cards are put on, taken from other goddesses, and taken off', () => {
  game.unlock();
  goddessModel.godSelectId = 1;
  linkModel.doLinkTo(Module.tarot);
  const inside = (view: unknown, part: string) => (view as Component).part<Group>(part).children[0];
  const page = inside(inside(ui.getViewByName('GodDevelopMain'), 'stackView'), 'grpContent');
  const { list_cards, tarotCard3, btn_oneKeyDress, btn_oneKeyUnDress } = page as GodDessTarotView;
  game.tap(list_cards.rowAt(2)!);
  const dress = ui.getViewByName(GodDessTarotDressView)!;
  game.tap(dress.list_item.rowAt(1)!.btn_repleace);
  expect([wornBy(1), dress.stage]).toEqual([[114, 125, 134], null]);

  // This is the card of slot 4. While the slot is empty a tap opens the list of cards; once it is
  // filled, the same tap opens the tip.
  game.tap(tarotCard3);
  game.tap(dress.tabBtn.getTabBtn(0)!);
  game.tap(dress.list_item.rowAt(0)!.btn_repleace);
  expect([wornBy(1).at(-1), wornBy(7)]).toEqual([245, [213, 224, 233]]);

  game.tap(tarotCard3);
  game.tap(ui.getViewByName(GodDessTarotWearInfoView)!.btn_takeOff);
  game.tap(btn_oneKeyDress);
  expect(godTarotModel.getGodWearTarotSet(1)?.setName).toBe('晨曦·共鸣');
  // The completed set has opened its celebration, which is closed before the page is tapped again.
  ui.closeAllPopup();
  game.tap(btn_oneKeyUnDress);
  // One request goes out for each slot, so frames pass before the result is read.
  game.frames(200);
  expect([wornBy(1), godTarotModel.myTarots.length, list_cards.rowAt(0)!.lbl_none.visible]).toEqual([
    [],
    9,
    true,
  ]);
});

test('a spare card shows its level in the bag', () => {
  expect(gridModel.getGridVo(godTarotModel.myTarots[1])?.com).toBe(2);
});

test("the catalogue opens on the first type when the requested one doesn't exist", () => {
  const names = (type: number) =>
    ui.popup(GodDessTarotSuitView, { params: [type] }).list_item.rowAt(0)!.lbl_name.text;
  expect([names(3), names(77)]).toEqual(['星辰·启示', '晨曦·启示']);
});

// ---- feeding: a card of quality 2 needs 20 times its next level and 20, up to level 10 ----

function feeding(card: string, items: number, bag = '') {
  // The card has to belong to slot 1, since the popup is opened for that slot.
  wear(card);
  dust(items);
  spare(bag);
  const view = ui.popup(GodDessTarotLevelUpView, { params: [1, 1] });
  const shown = () => [view.lbl_toLevel.text, view.lbl_nextLevel.text, view.lbl_progress.text];
  return { view, shown };
}

// In the first case 40 and six pieces of 30 make 220. Level 4 takes 100, and the 120 left only
// equal the need of level 5. In the third, 230 exceed the 220 of level 10; a full card then shows
// the need of level 9, 200, on both sides.
test.each([
  ['exactly the need completes no level', '112:3:40', 6, ['4级', '5级', '120/120']],
  ['the last level shows its own need', '112:9:50', 0, ['9级', '10级(满)', '50/220']],
  ['a full preview', '112:9:50', 6, ['10级', '10级(满)', '200/200']],
  ['a card at its cap', '112:10', 0, ['10级(满)', '', '200/200']],
])('the preview: %s', (_, card, taps, wanted) => {
  const { view, shown } = feeding(card, 20);
  for (let i = 0; i < taps; i++) game.tap(view.list_tarots.rowAt(0)!.touchArea);
  expect(shown()).toEqual(wanted);
});

test('the button selects items before cards, the lowest first, until the level is the highest possible; better cards are fed after a question', async () => {
  const { view, shown } = feeding('112:8:100', 5, '216 312 315');
  game.withhold('c_1419');
  // Nothing is selected yet, so this tap only brings the first toast.
  game.tap(view.btn_levelUp);
  game.tap(view.btn_oneKeyAdd);
  // Level 9 needs 200 and the card has 100, so 101 are missing. Four pieces give 120, and 20
  // remain towards level 10.
  expect(shown()).toEqual(['9级', '10级(满)', '20/220']);
  for (let i = 0; i < 2; i++) game.tap(view.btn_oneKeyAdd);
  // 315 and 216 are stronger than the fed card, which raises the question. Refusing sends nothing,
  // so a single request is expected after both rounds.
  for (const yes of [false, true]) {
    game.tap(view.btn_levelUp);
    await game.answer(yes);
  }
  expect(game.toasts).toEqual(['请先选择要吞噬的材料', '经验已达上限，无需继续添加']);
  const ids = cardsOf('312 315 216').map(({ id }) => id);
  expect(game.sent).toEqual([['c_1419', 1, 1, ids, [1, 1, 1], [0, 0, 0], [TAROT_DUST], [5]]]);
});

test('the button selects at most 200 entries', () => {
  // A level now needs 9000 and a fed card gives 1, so the 205 spare cards can't complete a level
  // and the limit on entries ends the selection.
  withTable('formula', [
    { id: 7802, expression: '9000' },
    { id: 7812, expression: '1' },
  ]);
  withTable('goddessTarot', [
    {
      ...godTarotModel.getWornTarots(1)[0]!.tarotCfg,
      id: tarotId(1, 1, 2),
      expId: 7802,
      recExp: 7812,
      prop: '',
      goddessProp: '',
    },
  ]);
  const { view, shown } = feeding('112', 0, '112 '.repeat(205));
  game.tap(view.btn_oneKeyAdd);
  expect([shown()[2], game.toasts]).toEqual(['200/9000', ['一次最多添加200份材料']]);
});

test('the card reaches the previewed level, and the popup closes when the card is taken off', () => {
  const view = ui.popup(GodDessTarotLevelUpView, { params: [1, 1] });
  game.tap(view.btn_oneKeyAdd);
  // The preview is read before the request; afterwards the card's real level and progress must
  // equal it.
  const promised = [view.lbl_toLevel.text, view.lbl_progress.text];
  game.tap(view.btn_levelUp);
  expect([view.lbl_curLevel.text, view.lbl_progress.text]).toEqual(promised);
  expect([promised[0], itemModel.getCountById(TAROT_DUST), godTarotModel.myTarots.length]).toEqual([
    '4级',
    5,
    6,
  ]);
  wear('');
  expect([view.stage, game.toasts]).toEqual([null, ['该部位没有装备塔罗']]);
});

test('an answer about another slot leaves the list of cards open; after a lost connection the list is up to date', () => {
  wear('114 125');
  const dress = ui.popup(GodDessTarotDressView, { params: [1, 3] });
  // This empties slot 1, while the open list belongs to slot 3.
  wear('125');
  expect(dress.stage).not.toBeNull();
  const info = ui.popup(GodDessTarotWearInfoView, { params: [1, 2] });
  // The record changes on the server without a message, so the client can learn of it only through
  // the reconnect.
  goddessesOf(game.player).get(1)!.wearTarots = [];
  game.reconnect();
  // The model answers this event by posting `WORN_TAROTS_CHANGED` without a goddess; the tip looks
  // up slot 2, finds it empty and closes.
  observer.post(STATE_AGAIN);
  expect(info.stage).toBeNull();
});
