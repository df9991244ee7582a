/*
 * Runs a CardTurnsControl with three places for cards in a container 300 wide, and turns it by
 * touch, by index and by item. `seen` writes the visible cards as one string, with the selected
 * letter in upper case, and `told` collects the data of the ROW_SELECTED events. The stage is
 * shared, so it is emptied after each test.
 */
import { Group, ItemRenderer, Stage, stepFrame } from '#engine';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { ROW_SELECTED } from '#core/views/BaseRender';
import { CardTurnsControl } from './CardTurnsControl.ts';

class Card extends ItemRenderer<string> {
  constructor() {
    super();
    this.width = 100;
    this.height = 200;
  }
}

const stage = new Stage();
let contain: Group;
let turns: CardTurnsControl<string>;
let told: string[];
beforeEach(() => {
  contain = stage.addChild(Object.assign(new Group(), { width: 300, height: 200 }));
  turns = new CardTurnsControl({ itemCls: Card, showNum: 3, itemW: 100, itemH: 200, contain });
  told = [];
  turns.on(ROW_SELECTED, ({ data }) => told.push(data));
  // Set after the listener is added, so that the first selection, "a", is recorded too.
  turns.data = [...'abcd'];
});
afterEach(() => stage.removeChildren());

/** The cards that are seen, from the left, with where their middles are. */
function seen(): string {
  // Lets a turn come to rest before the positions are read.
  stepFrame(300);
  const cards = (contain.children[0] as Group).children.filter(({ visible }) => visible) as Card[];
  return cards
    .sort((a, b) => a.x - b.x)
    .map(({ data, x, selected }) => `${selected ? data.toUpperCase() : data}${x}`)
    .join(' ');
}
function swipe(by: number): void {
  stage.touch.begin(150, 100);
  for (const share of [0.5, 1]) stage.touch.move(150 + by * share, 100);
  stage.touch.end(150 + by, 100);
}

test('taps and swipes turn the cards one by one, and not beyond the ends', () => {
  expect(seen()).toBe('A150 b240');
  // A swipe to the right on the first card has nowhere to go, so "a" stays and no event is told.
  swipe(45);
  stage.touch.tap(250, 100);
  expect(seen()).toBe('a60 B150 c240');
  // The swipe ends on the card where it began, but doesn't count as a tap on it.
  swipe(-45);
  expect(seen()).toBe('b60 C150 d240');
  swipe(-100);
  turns.selectIndex++;
  expect([seen(), told]).toEqual(['c60 D150', [...'abcd']]);
});

test('new cards keep the selected item where it is still there', () => {
  turns.selectItem = 'c';
  turns.data = [...'ce'];
  expect(seen()).toBe('C150 e240');
  // "c" is gone, so the first card, "f", is selected. The empty list then gives index -1 and tells
  // nothing.
  turns.data = [...'fg'];
  turns.data = [];
  expect([seen(), turns.selectIndex, told]).toEqual(['', -1, [...'accf']]);
});
