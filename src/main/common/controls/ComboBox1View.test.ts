/*
 * Drives the drop-down box and the two-sided switch through simulated taps and typing on a real
 * stage. The tests share one rule: a change made by the player posts an event, and one made by
 * code does not, which the call counts of the mocks check.
 */
import { Group, Stage } from '#engine';
import { expect, test, vi } from 'vitest';
import { CheckSwitchView } from './CheckSwitchView.ts';
import { CHOICE_CHANGED, ComboBox1View } from './ComboBox1View.ts';

const sets = ['力量', '敏捷', '智慧'].map((name, id) => ({ id, name }));

function comboBox() {
  const screen = new Stage().addChild(new Group());
  const box = screen.addChild(new Group()).addChild(new ComboBox1View());
  // The next row of a list lies where the choices drop down.
  Object.assign(screen.addChild(new Group()), { y: 39, width: 300, height: 300 });
  // `setData` already selects the first entry, so the tests start at index 0.
  box.width = 173;
  box.setData(sets, 'name');
  const changed = vi.fn();
  box.on(CHOICE_CHANGED, changed);
  return { box, changed, touch: box.stage!.touch };
}

test('a choice drops down above its neighbours and shuts with a choice or a touch elsewhere', () => {
  const { box, changed, touch } = comboBox();
  const isOpen = () => box.group_list.visible;
  touch.tap(20, 10);
  expect(isOpen()).toBe(true);
  touch.tap(600, 900);
  expect([isOpen(), changed.mock.calls.length]).toEqual([false, 0]);
  touch.tap(20, 10);
  // The list starts 39 below the box; 2 more for the frame and two rows of 49 lead to the third
  // row, 10 into it, hence `sets[2]`.
  touch.tap(20, 39 + 2 + 49 * 2 + 10);
  expect([isOpen(), box.selectedItem, box.lbl_name.text]).toEqual([false, sets[2], '智慧']);
  expect(changed).toHaveBeenCalledOnce();
  box.selectedIndex = 1;
  expect([box.lbl_name.text, changed.mock.calls.length]).toEqual(['敏捷', 1]);
});

test('where typing is allowed, a text that no entry has is the choice itself', () => {
  const { box, changed } = comboBox();
  box.edited = true;
  // Turning on `edited` appends the input, so it is the last child.
  const input = box.children.at(-1) as unknown as { type(text: string): void };
  input.type('敏');
  expect([box.selectedIndex, box.selectedItem]).toEqual([-1, '敏']);
  input.type('敏捷');
  expect([box.selectedIndex, box.selectedItem, changed.mock.calls.length]).toEqual([1, sets[1], 2]);
});

test('a switch tells of the player only, and can be set back from there', () => {
  const view = new Stage().addChild(new CheckSwitchView());
  // The handler sets the switch back while the event is still being posted; a setter that posted
  // would call it again, and the count below would exceed 1.
  const flipped = vi.fn(() => (view.selected = false));
  view.on(CheckSwitchView.CHECK_SWITCH_CHANGE, flipped);
  view.selected = true;
  expect([view.imgOpen.visible, view.imgClose.visible, flipped.mock.calls.length]).toEqual([true, false, 0]);
  view.selected = false;
  view.stage!.touch.tap(20, 20);
  expect([flipped.mock.calls.length, view.selected, view.imgClose.visible]).toEqual([1, false, true]);
});
