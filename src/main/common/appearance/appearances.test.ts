/*
 * Tests the descriptions of items and the tip that shows them, against small tables in which the
 * items 1 to 8 activate different things. `of` asks the registry directly, while `open` puts a
 * grid record through the whole view. One tip serves all the tests, so each opening must also
 * remove what the one before has left. Texts and the functions of `tipFacts` are shared objects,
 * which is why copies are kept to restore them.
 */
import { Stage } from '#engine';
import { fillTexts, lanTxt } from '#pub';
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { tables as attributes } from '#host/content/attributes';
import { texts } from '#host/content/texts/main';
import { texts as own } from '#host/content/tips';
import { setConfig } from '#core/tables/config';
import { gridModel, GridType } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { tipFacts } from '../tips/tipFacts.ts';
import { type Appearance, appearances } from './appearances.ts';
import { OtherAvatarTipsView } from './OtherAvatarTipsView.ts';
import '#common/controls/ScaleButton';
import '#common/cells/GridItemView';
import '#common/attributes/PropRender';
import './IntrodeStarView.ts';

const { title, dressUp, fashion, wing, card, goddess } = GridType;
/**
 * A row with the same description for every item, so that differences in layout come from the
 * boxes alone.
 */
const row = (id: number, itemType: number) => ({
  id,
  itemType,
  name: `#${id}`,
  quality: 2,
  icon: 'itemIcon_1',
  describe: '说明',
});
const before = { ...lanTxt };
/**
 * A shallow copy is enough, because a test replaces whole functions and doesn't change anything
 * inside them.
 */
const facts = { ...tipFacts };
beforeAll(() => {
  fillTexts(lanTxt, { ...texts, ...own });
  setConfig({
    tables: {
      ...(attributes as object),
      item: [
        row(1, title),
        row(2, title),
        row(3, dressUp),
        row(4, fashion),
        row(5, fashion),
        row(6, wing),
        row(8, goddess),
      ],
      cardChip: [row(7012, 0), row(7105, 0)],
      title: [
        { id: 1, itemId: 1, showRes: 't1' },
        { id: 2, itemId: 2, showRes: 't2', prop: 'ATT:9' },
      ],
      dressUp: [{ id: 1, itemId: 3, type: 2, showRes: 'd1', prop: 'ATT:1', duration: 7 }],
      fashion: [
        { id: 1, type: 1, showRes: 10050 },
        { id: 2, type: 2, showRes: 12050 },
      ],
      fashionStar: [
        { id: 1, fashionId: 1, cost: '4:1', prop: 'ATT:10', param: '$1' },
        { id: 2, fashionId: 2, star: 1, cost: '5:1', prop: 'ATT:10', param: '2' },
      ],
      formula: [{ id: 1, expression: 'FASHION_STAR * 3' }],
      wing: [
        { id: 1, showRes: 13001 },
        { id: 2, showRes: 13002 },
      ],
      wingStar: [
        { id: 1, star: 0, wingId: 1, cost: '6:1', prop: 'HP:5' },
        { id: 2, star: 0, wingId: 2, cost: '6:1', prop: 'HP:7' },
        { id: 3, star: 1, wingId: 3, cost: '6:2', prop: 'HP:9' },
      ],
      card: [
        { id: 1, cardId: 12, name: '十二' },
        { id: 2, cardId: 105, name: '一百零五' },
      ],
    } as never,
  });
});
afterAll(() => fillTexts(lanTxt, before));

/**
 * The count of the item is always 1 here. The last `!` means that a missing description shows up
 * as an error in the test that reads it.
 */
const of = (type: number, id: number): Appearance => appearances.get(type)!(gridModel.getGridVo(`${id}:1`)!)!;

test('a fashion for the body comes without a weapon, one for the hand keeps the body', () => {
  const looks = [4, 5].map((id) => of(fashion, id));
  // Both base values are 10 at the first star. The parameter `$1` refers to formula 1, which gives
  // 1 * 3 and so 30; the plain parameter 2 gives 20.
  expect(looks.map(({ props }) => props)).toEqual([[{ key: 'ATT', value: 30 }], [{ key: 'ATT', value: 20 }]]);
  // The second fashion isn't of type 1, so its resource 12050 goes to the weapon, and a body is
  // added to hold it.
  expect(looks.map(({ preview }) => preview?.is === 'figure' && preview.look)).toEqual([
    { bodyResId: 10050 },
    { bodyResId: 10001, weaponResId: 12050 },
  ]);
});

test('of two wings with the same item the later one is shown; a card is found by the last digits of its item', () => {
  // The first two steps both cost item 6, and the second of them wins with 7. The third costs item
  // 6 as well but belongs to star 1; a 9 would mean that it had been taken.
  expect(of(wing, 6).props).toEqual([{ key: 'HP', value: 7 }]);
  // Item 7012 leads to card 12 and item 7105 to card 105, so both two and three digits must work.
  const cards = [7012, 7105].map((id) => of(card, id).preview);
  expect(cards.map((preview) => preview?.is === 'card' && preview.card.name)).toEqual(['十二', '一百零五']);
});

const tip = new OtherAvatarTipsView();
/**
 * Opens the tip on a fresh stage. `com` is set on a copy, so the record that came from `gridModel`
 * stays as it was.
 */
const open = (key: string, com?: unknown): void => {
  tip.removeSelf();
  tip.initShowOpt({ params: [{ ...gridModel.getGridVo(key)!, com }] });
  new Stage().addChild(tip);
  tip.open();
};
// Runs after a failed test, too, so a replaced `cardStar` can't reach the next one.
afterEach(() => {
  tip.removeSelf();
  Object.assign(tipFacts, facts);
  vi.restoreAllMocks();
});

test('boxes close up: a title without attributes begins with its picture', () => {
  // Item 2 has attributes, so `box1` is shown and placed first, directly below the description.
  open('2:1');
  const below = tip.box2.y;
  expect([tip.box1.visible, below > tip.box1.y]).toEqual([true, true]);
  open('1:1');
  // Now `box1` is hidden and keeps the `y` from the first opening. As both descriptions are equal,
  // that is the very place that `box2` must take. The height adds the 110 of a picture's box and
  // the 36 below the last box.
  expect([tip.box1.visible, tip.box2.y, tip.height]).toEqual([false, tip.box1.y, tip.box2.y + 110 + 36]);
});

test('only what has a preview is called an appearance', () => {
  // Item 8 is of the goddess type, but the tables listed above have no goddess for it, so no
  // preview is expected.
  const headings = ['1:1', '8:1'].map((key) => {
    open(key);
    return { appearance: tip.grpAppearance.visible, item: tip.grpItem.visible };
  });
  expect(headings).toEqual([
    { appearance: true, item: false },
    { appearance: false, item: true },
  ]);
});

test('the button shows only where the item may be used, and uses a single one', () => {
  const use = vi.spyOn(itemModel, 'checkUserCommonItem').mockReturnValue();
  // Without `com` there is no use of the item, although its type would offer one.
  open('3:1');
  const { height } = tip;
  expect(tip.box3.visible).toBe(false);
  open('3:1', 1);
  expect([tip.box3.visible, tip.btnUse.label, tip.height > height]).toEqual([true, '激活', true]);
  // The stack holds four, but a title is used one at a time.
  open('2:4', 1);
  tip.btnUse.post('touchTap');
  expect(use).toHaveBeenCalledWith(expect.objectContaining({ id: 2 }), 1);
});

// At -1 the stamp is shown without any star. Three stars give three pictures, so no larger mark
// stands in for them yet.
test.each([
  [-1, 'ns_zl_wjh_png', 0],
  [3, null, 3],
])('a card with %i stars', (star, stamp, count) => {
  tipFacts.cardStar = () => star;
  open('7105:1');
  expect([tip.imgAct.source, tip.starView.grp.numChildren]).toEqual([stamp, count]);
});
