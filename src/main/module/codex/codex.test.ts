/*
 * Tests the codex through its views and cardModel: stars, costs, red dots, fetters, chips and
 * totals. The helpers have and hold send the client messages as the server would, taps on the
 * views produce requests that game.sent records, and the expectations compare both with what is
 * shown.
 */
import { expect, test } from 'vitest';
import { netSender } from '#pub';
import { useGame } from '#test/game';
import { cardItem } from '#host/content/codex';
import { ItemRoadTipsView } from '#common/tips/getWay/ItemRoadTipsView';
import { conditionValue } from '#core/conditions/conditionValues';
import { itemModel } from '#core/items/ItemModel';
import { PropUtil } from '#core/player/PropUtil';
import { ui } from '#core/views/UIMgr';
import { cardModel } from './CardModel.ts';
import { IntrodeDroganInfoView } from './IntrodeDroganInfoView.ts';
import { IntrodeGodInfoView } from './IntrodeGodInfoView.ts';
import { IntrodeHengChengView } from './IntrodeHengChengView.ts';
import { IntrodePropView } from './IntrodePropView.ts';
import { IntrodeView } from './IntrodeView.ts';

const game = useGame(import.meta.dirname);

/**
 * Sets the active cards, as star by card id, and the active fetter levels. Star 0 is an active
 * card too. Object keys are strings, hence the conversion of the ids.
 */
const have = (stars: Record<number, number>, ...fetterIds: number[]) =>
  game.player.send(7200, {
    actIds: Object.entries(stars).map(([id, star]) => ({ id: Number(id), star })),
    fetterIds,
  });
const hold = (itemId: number, count: number) =>
  game.player.send(7205, { items: [{ itemId, count, lastUseTime: 0 }] });

// Five of one mark make the next: 7 is 5 + 2, and 151 is 125 + 25 + 1. Marks with a count of zero
// must be absent from the result, as month is for 151.
test.each([
  [0, {}],
  [7, { month: 1, star: 2 }],
  [151, { keyNum: 1, sun: 1, star: 1 }],
])('%i stars are shown as %o', (star, marks) => {
  expect(cardModel.getShowStar(star)).toEqual(marks);
});

test('a card is activated and raised until no items are left', () => {
  const view = ui.popup(IntrodeGodInfoView, { params: [cardModel.getCard(101)!] });
  const shown = () => [
    view.btnUp.label,
    ...view.listProp.dataProvider!.source.map((vo) => `${vo.value}>${vo.nextValue}`),
  ];
  expect([shown(), view.btnHc.visible]).toEqual([['激活', '0>80', '0>800'], false]);
  // The first tap activates the card at star 0 and the second raises it to star 1. The third finds
  // too few items and must send nothing, so two requests are expected.
  for (let i = 0; i < 3; i++) game.tap(view.btnUp);
  expect(game.sent).toEqual([
    ['c_7202', 1, 101],
    ['c_7202', 2, 101],
  ]);
  expect([shown(), conditionValue('CARDPOWER')]).toEqual([
    ['升星', '120>160', '1200>1600'],
    PropUtil.getCombat('ATT:120,HP:1200'),
  ]);
  // Star 10 is the top of this card, so there is no next cost, and the button gives way to grpMax.
  have({ 101: 10 });
  expect([view.grpMax.visible, view.btnUp.visible, view.costItem.visible]).toEqual([true, false, false]);
});

// The step from star 9 to 10 takes 10 items, so 9 are one short. At star 10 even 99 items must not
// light a dot.
test.each([
  ['one star below its top', 9, 10, true],
  ['one item short', 9, 9, false],
  ['at its top', 10, 99, false],
])('the dots of a card %s', (_, star, items, isRed) => {
  game.login('new');
  have({ 101: star });
  hold(cardItem(101), items);
  // Until 76 is unlocked there is no dot, even in the case with enough items.
  expect(cardModel.getTotalUpRed(1, 101)).toBe(false);
  game.unlock(76);
  expect([cardModel.getTotalUpRed(1, 101), cardModel.getTotalUpRed(), cardModel.getBottomRed(1)]).toEqual([
    isRed,
    isRed,
    isRed,
  ]);
  expect([cardModel.getTotalUpRed(-1, -1), cardModel.getBottomRed(2)]).toEqual([false, false]);
});

test('a fetter is raised level by level, and its popup marks the cards that lack stars', () => {
  game.login('late');
  const { listCard, listFetter } = ui.show(IntrodeView);
  game.tap(listFetter.rowAt(0)!);
  const view = ui.getViewByName(IntrodeDroganInfoView)!;
  const isGrey = (list: typeof listCard, i: number) => !!list.rowAt(i)!.imgHead.filters;
  game.tap(view.btnUp);
  game.tap(view.btnUp);
  // Two taps give one request, for level 2 with the id 112, and one toast. The title then names
  // level 3, for which the card at index 2 still lacks stars.
  expect([game.sent, game.toasts.length, view.lblTitle.text]).toEqual([
    [['c_7203', 112, 2]],
    1,
    '林间三友-3',
  ]);
  expect([isGrey(view.list, 1), isGrey(view.list, 2), cardModel.getFetterRed(1, 1)]).toEqual([
    false,
    true,
    false,
  ]);
  have({ 101: 5, 102: 5, 103: 5, 104: 0 }, 113);
  expect([view.grpMax.visible, view.btnUp.visible, cardModel.getFetterRed(1, 1)]).toEqual([
    true,
    false,
    false,
  ]);
  view.close();
  game.frames(500);
  // The list behind the popup shows its own cards again after the close. Card 104 is active at
  // star 0 and so not grey, and the 5 stars of card 103 are a single mark.
  expect([
    isGrey(listCard, 3),
    listCard.rowAt(2)!.starView.grp.children.length,
    cardModel.topFettIdx,
  ]).toEqual([false, 1, -1]);
});

test('the first level of a fetter is activated', () => {
  have({ 101: 0, 106: 0 });
  // Without an answer the level stays as it was, so the button keeps its effect, yet the second
  // tap must not send the request again.
  game.withhold('c_7203');
  const { btnUp } = ui.popup(IntrodeDroganInfoView, { params: [{ group: 1, fetterId: 3 }] });
  game.tap(btnUp);
  game.tap(btnUp);
  expect([game.sent, btnUp.showEffect]).toEqual([[['c_7203', 131, 1]], true]);
});

test('chips are made into as many cards as possible; without chips, the ways to get them open', () => {
  const view = ui.popup(IntrodeHengChengView, { params: [cardModel.getCard(113)!] });
  // The number starts at 1 and stops at the limit of 2, however often the button is tapped. At 5
  // chips a card, 2 chips remain, which is short of another card.
  for (let i = 0; i < 3; i++) game.tap(view.numChoose.btnAdd);
  game.tap(view.btnHc);
  expect([
    itemModel.getCountById(cardItem(113)),
    view.lblCount.text,
    cardModel.checkHeChengRed(cardItem(113)),
  ]).toEqual([2, '2/5', false]);
  // The limit is now 0, so this tap sends nothing and opens the tips for the chip, whose id is
  // that of the item plus 1000.
  game.tap(view.btnHc);
  expect([game.sent.length, ui.getViewByName(ItemRoadTipsView)?.itemView.info?.id]).toEqual([
    1,
    cardItem(113) + 1000,
  ]);
});

test('the totals add up cards and fetters, or say that no card is active', () => {
  expect([ui.popup(IntrodePropView).grpNo.visible, cardModel.getTotalPower()]).toEqual([true, 0]);
  // Card 101 gives 160 and 1600 at star 2. The id 999 must add nothing to the sums.
  have({ 101: 2, 102: 0, 999: 1 }, 111);
  expect(ui.popup(IntrodePropView).listProp.dataProvider!.source.map(({ value }) => value)).toEqual([
    160 + 150,
    80,
    1600 + 800 + 1500,
    40,
  ]);
});

test('an activation that reaches the server twice does not raise the card', () => {
  have({});
  // Both requests carry step 1, activation, and bypass the view with its checks. The first gives
  // star 0, and the second must not count as a raise to star 1.
  for (let i = 0; i < 2; i++) netSender.c_7202(1, 101);
  expect(cardModel.getCardStar(101)?.star).toBe(0);
});
