/*
 * Checks how a walk judges screens, on small ones made up for each case. Most cases list a
 * screen's parts, which `faultsIn` shows on the main layer, has judged by `faultsOf` and takes
 * down again, so that the next case doesn't see them. The tests after the table cover what depends
 * on earlier looks or steps: controls already judged, a text that moves, and routes already taken.
 */
import { type Kid, type Label, UIComponent } from '#engine';
import { expect, test } from 'vitest';
import { LAYER, ui } from '#core/views/UIMgr';
import { MARKUP_NAME } from '#host/world/robots';
import { useGame } from '#test/game';
import { faultsOf } from './faults.ts';
import { Findings } from './Findings.ts';
import { Inspector } from './Inspector.ts';
import { Routes } from './Routes.ts';
import { Sight } from './Sight.ts';

useGame('src/main/module/mail');

const label = (id: string, text: string, x = 100, y = 100): Kid => ({
  is: 'label',
  id,
  text,
  x,
  y,
  size: 20,
});
const button = (id: string, x = 0): Kid => ({
  is: 'button',
  id,
  x,
  y: 300,
  w: 100,
  h: 60,
  skin: { kids: [{ is: 'rect', w: 100, h: 60 }] },
});
/**
 * The background's area of 400 * 400 = 160,000 is above both `PANEL` (15,000) and `MENU` (60,000),
 * so what lies on it may hide the parts below without a fault.
 */
const sheet = (...kids: Kid[]): Kid => ({ is: 'group', kids: [{ is: 'rect', w: 400, h: 400 }, ...kids] });

/**
 * Only `btnA` and `btnB` get a handler, so a case that needs a dead button uses another id. The
 * kinds come back in the order of the checks in `faultsOf`, with repeats.
 */
function faultsIn(kids: Kid[], dress?: (screen: UIComponent) => void): string[] {
  const screen = new UIComponent();
  screen.skinName = { w: 640, h: 800, kids };
  ui.addChild(screen, LAYER.main);
  for (const id of ['btnA', 'btnB']) screen.part<Label>(id)?.clk(() => {});
  dress?.(screen);
  const faults = faultsOf(new Sight()).map(({ key }) => key.split(' ', 1)[0]!);
  screen.removeSelf();
  return faults;
}

// In the case with the picture, two letters of size 20 from x = 100 have their middle near 120,
// where the picture from 110 to 130 takes the tap. It is too narrow to cover the corners of the
// words, which would excuse it.
test.each<[string, Kid[], string[]]>([
  ['a tidy screen', [label('a', '生命'), label('b', '120', 140), button('btnA', 0), button('btnB', 100)], []],
  ['a missing value', [label('a', '等级undefined')], ['text']],
  ['an unfilled text', [label('a', '还需{0}个')], ['text']],
  ['markup as text', [label('a', '<font color="#fff">金</font>')], ['text']],
  ['a name as it was typed', [label('a', MARKUP_NAME)], []],
  ['text on text', [label('a', '生命上限'), label('b', '120', 150)], ['overlap']],
  ['a shadow', [label('a', '生命'), label('b', '生命', 102, 102)], []],
  ['text over the edge', [label('a', '生命上限', 600)], ['edge']],
  ['a button that answers', [button('btnA')], []],
  ['a button that does nothing', [button('btnC')], ['dead']],
  ['a button in a group that answers', [{ is: 'group', id: 'btnA', kids: [button('btnC')] }], []],
  ['a button under a button', [button('btnA', 0), button('btnB', 30)], ['covered', 'misled']],
  [
    'a picture that takes the taps on the words of a button',
    [
      { is: 'group', id: 'btnA', kids: [label('a', '确定')] },
      { is: 'rect', x: 110, y: 90, w: 20, h: 40 },
    ],
    ['misled'],
  ],
  [
    'a menu over the screen',
    [label('a', '生命'), button('btnA', 0), sheet(label('b', '12'), button('btnB', 0))],
    [],
  ],
])('the walk judges %s', (_, kids, found) => {
  expect(faultsIn(kids)).toEqual(found);
});

test("the walk sees a name's markup take effect", () => {
  const dress = (screen: UIComponent) => void (screen.part<Label>('a').textFlow = `击败了${MARKUP_NAME}`);
  expect(faultsIn([label('a', '')], dress)).toEqual(['markup']);
});

test('the walk judges a control only once it has seen it', () => {
  const screen = new UIComponent();
  const words: Kid = { is: 'group', id: 'btnA', kids: [label('a', '确定')] };
  screen.skinName = { w: 640, h: 800, kids: [words, { is: 'rect', x: 110, y: 90, w: 20, h: 40 }] };
  ui.addChild(screen, LAYER.main);
  screen.part<Label>('btnA').clk(() => {});
  const judged = new Set<string>();
  const faultsAt = (x: number): number => {
    screen.x = x;
    return faultsOf(new Sight(), judged).length;
  };
  // The look at x = 700 has to come first. If it put the control into `judged` while out of sight,
  // the second look would skip it and find 0.
  expect({ outOfSight: faultsAt(700), inSight: faultsAt(0) }).toEqual({ outOfSight: 0, inSight: 1 });
  screen.removeSelf();
});

test.each([
  ['stays beyond the edge', [600, 600, 600], 1],
  ['slides out, and is caught on its way back', [600, 100, 600], 0],
])('a text that %s', async (_, places, found) => {
  const screen = new UIComponent();
  screen.skinName = { w: 640, h: 800, kids: [label('a', '生命上限', 600)] };
  ui.addChild(screen, LAYER.main);
  const findings = new Findings();
  const left = [...places];
  // Each call moves the text to its next place, so a row needs one place per call. A single look
  // at 100, where the text fits, is enough to drop the fault.
  await new Inspector(findings, async () => void (screen.part<Label>('a').x = left.shift()!)).look();
  screen.removeSelf();
  expect(findings.texts).toHaveLength(found);
});

test('the walk goes back through a control while something behind it is untried, but not for ever', () => {
  const routes = new Routes();
  const tap = (path: string, then: string[]): void => {
    routes.tapped(path);
    routes.arrived(then);
  };
  routes.arrived(['Main.mail']);
  tap('Main.mail', ['Mail.claim', 'Mail.jump']);
  tap('Mail.jump', ['Main.mail']);
  // `Mail.claim` was offered but not tapped yet.
  expect(routes.isWorthATap('Main.mail')).toBe(true);
  // The other button is gone.
  tap('Main.mail', ['Mail.jump']);
  tap('Main.mail', ['Mail.jump']);
  // `Mail.claim` is still untried, but two more visits didn't offer it again.
  expect(routes.isWorthATap('Main.mail')).toBe(false);
});
