/*
 * Follows links to items with the jump and the messages replaced by spies, so it can be seen
 * whether a tap leads somewhere, with which arguments, or is refused with a message. A second test
 * checks how short names are spaced.
 */
import { Ev, Stage } from '#engine';
import { app, fillTexts, lanTxt } from '#pub';
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { texts } from '#host/content/texts/main';
import { setConfig } from '#core/tables/config';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import '../../controls/ScaleButton.ts';
import { BtnGetWayRender } from './BtnGetWayRender.ts';
import { GetWayRender } from './GetWayRender.ts';
import { composing } from './jumpForItem.ts';

const before = { ...lanTxt };
let stage: Stage;

beforeAll(() => {
  fillTexts(lanTxt, { ...texts, k_1605: '需要先学会{0}' });
  const menu = (id: number, name: string, openParam: object[] = []) => ({ id, name, openParam }) as never;
  // Menu 4 asks for level 99, which keeps it closed, and its name holds a backslash and an "n"
  // that the row must strip. Only item 7 has a recipe; item 9 has none.
  setConfig({
    tables: {
      item: [{ id: 7, name: '水晶' } as never, { id: 9, name: '礼包' } as never],
      menu: [menu(3, '锻造'), menu(4, '公会\\n大厅', [{ key: 'LEVEL', value: 99 }])],
      compose: [{ id: 7, skillId: '5' }],
    } as never,
  });
  stage = new Stage();
  app.start(stage);
  ui.start(stage);
});
afterEach(() => vi.restoreAllMocks());
afterAll(() => fillTexts(lanTxt, before));

test('a way to an item leads there when its module is open and its recipe can be made', () => {
  const jump = vi.spyOn(linkModel, 'doLinkTo').mockReturnValue(true);
  const told = vi.spyOn(ui, 'showMsg').mockReturnValue();
  const row = stage.addChild(new GetWayRender());
  const follow = (link: number, itemId: number): void => {
    row.data = { link, itemId };
    row.btnLink.post(Ev.TAP);
  };
  // Only the row at index 0 carries the recommendation, so it must be hidden here.
  row.itemIndex = 1;
  follow(4, 9);
  expect([row.lblTips.text, row.img_tuiJian.visible]).toEqual(['通过公会大厅获得', false]);
  expect(jump).not.toHaveBeenCalled();
  // The last argument of the jump depends on the recipe: empty for item 9, `[7]` for item 7.
  follow(3, 9);
  expect(jump).toHaveBeenLastCalledWith(3, false, []);
  follow(3, 7);
  expect(jump).toHaveBeenLastCalledWith(3, false, [7]);
  // With a skill missing, the tap must give the message and not jump, so the count of jumps stays
  // at 2.
  composing.missingSkill = () => '炼金术';
  follow(3, 7);
  // `restoreAllMocks` doesn't undo a plain assignment, so the shared object is reset by hand.
  composing.missingSkill = () => undefined;
  expect(jump).toHaveBeenCalledTimes(2);
  expect(told).toHaveBeenLastCalledWith(lanTxt.k_1605, '炼金术');
  row.removeSelf();
});

test('names of two characters are as wide as the button', () => {
  const button = new BtnGetWayRender();
  // Two characters get a space between them; three stay as they are.
  for (const [name, label] of [
    ['锻造', '锻 造'],
    ['女神殿', '女神殿'],
  ] as const) {
    button.data = { name };
    expect(button.label).toBe(label);
  }
});
