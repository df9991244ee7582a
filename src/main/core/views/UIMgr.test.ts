/*
 * Runs views through the manager `ui` on a real stage and checks the order of their hooks, how
 * they close, and what they leave behind. The tests share one stage, one manager and the array
 * `log`, in which `TestPopup` writes down its hooks, events and timer ticks. A typical test opens
 * a view, empties `log`, acts, and compares what was written since. Time passes by `stepFrame`,
 * and the back key is the event `plt_17`. What a test leaves open or changes globally reaches the
 * next one, so popups are closed after each test and other changes are undone inside the test.
 */
import { Ev, getTimer, Group, setReporter, stepFrame, Stage } from '#engine';
import { app, loopMgr, netSender, NetVO, observer } from '#pub';
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { Component } from './Component.ts';
import { LEVEL_CHANGED, STATE_AGAIN, VIEW_OPENED } from '../events.ts';
import { LAYER, ui } from './UIMgr.ts';

const log: unknown[][] = [];

class TestPopup extends Component {
  override onCreate(): void {
    log.push(['create']);
  }
  override onToStage(...params: unknown[]): void {
    log.push(['stage', ...params]);
  }
  override onOpen(name?: string): void {
    log.push(['open', name]);
    // The listener and the timer have the view as owner, which is what lets `release` end them. No
    // hook here removes them by hand.
    observer.on(LEVEL_CHANGED, () => log.push(['level']), this);
    loopMgr.loop(() => log.push(['timer']), this, 1000);
  }
  override onClose(): void {
    log.push(['close']);
  }
  override destroy(): void {
    log.push(['destroy']);
  }
}
class ManyPopup extends Component {
  override isSingle = false;
}

beforeAll(() => {
  const stage = new Stage();
  app.start(stage);
  ui.start(stage);
});
// Closing comes first, because it makes `TestPopup` write `close` and `destroy`, which would
// otherwise stand in the next test's log.
afterEach(() => {
  ui.closeAllPopup();
  log.length = 0;
});

// Expects `create`, so it needs a `TestPopup` that hasn't been built yet. A test placed before it
// that opens one would use up that entry.
test('a view lives through its hooks in order, once built and opened again', async () => {
  const opened = vi.fn();
  observer.on(VIEW_OPENED, opened);
  const view = ui.popup(TestPopup, { params: ['a'] });
  expect(log).toEqual([['create'], ['stage', 'a'], ['open', 'a']]);
  expect(ui.popup(TestPopup, { params: ['b'] })).toBe(view);
  expect(opened).toHaveBeenCalledOnce();
  log.length = 0;
  const ended = view.waitClose();
  view.close(2, 'data');
  expect(await ended).toEqual({ result: 2, data: 'data' });
  expect(log).toEqual([['close'], ['destroy']]);
  ui.popup(TestPopup);
  // The first two entries are the `close` and `destroy` from above. No `create` follows them,
  // since the instance is used again.
  expect(log.slice(2)).toEqual([['stage'], ['open', undefined]]);
});

test('what a view started ends with it', () => {
  ui.popup(TestPopup).close();
  log.length = 0;
  observer.post(LEVEL_CHANGED);
  stepFrame(2000);
  expect(log).toEqual([]);
});

// The second and third opening find the view open, so `runOpen` releases its listener and timer
// before the hooks add new ones. Otherwise there would be three entries of each kind. 1100 ms hold
// one tick of the 1000 ms timer.
test('a view that is opened again while shown listens and ticks once', () => {
  for (let i = 0; i < 3; i++) ui.popup(TestPopup);
  log.length = 0;
  observer.post(LEVEL_CHANGED);
  stepFrame(1100);
  expect(log).toEqual([['level'], ['timer']]);
});

test('what a view asked for as it opened is asked again when that was lost with the connection', () => {
  class Asking extends Component {
    override onOpen(): void {
      netSender.send(new NetVO(1));
      netSender.send(new NetVO(2));
    }
  }
  const sent: string[] = [];
  netSender.socket = { send: ({ command }) => sent.push(command) };
  const back = (lostSince: number): string[] => {
    sent.length = 0;
    observer.post(STATE_AGAIN, lostSince);
    for (let i = 0; i < 3; i++) stepFrame(20);
    // A copy, because both results are compared together below: the second call empties `sent`,
    // and would change the first result too.
    return [...sent];
  };
  const view = ui.popup(Asking);
  const openedAt = getTimer();
  netSender.send(new NetVO(3));
  // A loss dated 1 ms after the opening repeats nothing; one dated at that very millisecond
  // repeats requests 1 and 2. Request 3 went out after `onOpen` had returned, so it isn't
  // repeated.
  expect([back(openedAt + 1), back(openedAt)]).toEqual([[], ['1', '2']]);
  view.close();
  expect(back(openedAt)).toEqual([]);
  netSender.socket = undefined;
});

test('popups on the tip layer close like others and first on the back key; notices there stay', () => {
  class Notice extends Component {}
  const notice = ui.addTo(Notice, null, LAYER.tip);
  const tip = ui.popup(ManyPopup, null, LAYER.tip);
  expect(ui.isAllPnlClose()).toBe(false);
  const below = ui.popup(TestPopup);
  // While the opening story covers the game, the key doesn't close the views below it.
  vi.stubGlobal('zev', { jqMgr: {} });
  observer.post('plt_17');
  vi.unstubAllGlobals();
  expect(tip.stage).not.toBeNull();
  observer.post('plt_17');
  // The tip goes first although `below` was opened after it: the layer counts before the order of
  // opening.
  expect([tip.stage, ui.popups]).toEqual([null, [below]]);
  ui.popup(ManyPopup, null, LAYER.tip);
  ui.closeAllPopup();
  expect([ui.isAllPnlClose(), ui.tipLayer.children]).toEqual([true, [notice]]);
  // Closed by hand, since `closeAllPopup` leaves it on the stage.
  notice.close();
});

test('the back key closes a question or tip over a letter before the letter', () => {
  class MailContainView extends Component {}
  class OverLetter extends Component {}
  const views = [ui.popup(TestPopup), ui.popup(MailContainView), ui.popup(OverLetter)];
  const open = (): boolean[] => views.map(({ stage }) => !!stage);
  observer.post('plt_17');
  expect(open()).toEqual([true, true, false]);
  observer.post('plt_17');
  expect(open()).toEqual([true, false, false]);
});

// The part is made with `new` and never gets `initShowOpt`, so `onAdded` opens it itself. Leaving
// with its parent runs no `close`; `onRemoved` then supplies the result 1.
test('a view in another one opens without parameters each time it reaches the stage', async () => {
  const outer = new Group();
  const part = outer.addChild(new TestPopup());
  const layer = ui.mainLayer;
  layer.addChild(outer);
  const gone = part.waitClose();
  outer.removeSelf();
  expect((await gone).result).toBe(1);
  layer.addChild(outer);
  outer.removeSelf();
  expect(log.filter(([what]) => what === 'open')).toEqual([
    ['open', undefined],
    ['open', undefined],
  ]);
});

test('views that are not single are open several times and answer for themselves', async () => {
  const [a, b] = [ui.popup(ManyPopup), ui.popup(ManyPopup)];
  expect(a).not.toBe(b);
  const ends = [a.waitClose(), b.waitClose()];
  // Closed in the reverse order with different results, so a mix-up of the two answers would show.
  b.close(2);
  a.close(1);
  expect((await Promise.all(ends)).map((e) => e.result)).toEqual([1, 2]);
  expect([a, b]).toContain(ui.popup(ManyPopup));
});

// `close` runs inside `onOpen`, before anyone can call `waitClose`. The result survives in
// `lastEnd`, which `runOpen` clears before the hooks and not after them. `guard` catches the error
// of `onClose`, and the reporter is silenced meanwhile.
test('a view that closes while it opens still returns its result, and closes even if its hook throws', async () => {
  class ShortPopup extends Component {
    override onOpen(): void {
      this.close(2, 'nothing to show');
    }
    override onClose(): void {
      throw new Error('a fault');
    }
  }
  const told = setReporter(() => {});
  const view = ui.popup(ShortPopup);
  setReporter(told);
  expect(await view.waitClose()).toEqual({ result: 2, data: 'nothing to show' });
  expect(ui.isAllPnlClose()).toBe(true);
});

// With a delay of 500 ms, the tap and the back key at 0 ms do nothing, and the tap after 600 ms
// closes. `closeOnClick: false` stops the tap but not the back key.
test('a tap outside closes a popup, unless its delay still runs or it may not', () => {
  const { stage } = app;
  const open = (opt: object) => ui.popup(TestPopup, opt);
  const view = open({ closeDelay: 500 });
  stage.touch.tap(5, 5);
  expect(view.stage).not.toBeNull();
  observer.post('plt_17');
  expect(view.stage).not.toBeNull();
  stepFrame(600);
  stage.touch.tap(5, 5);
  expect(view.stage).toBeNull();
  open({ closeOnClick: false });
  stage.touch.tap(5, 5);
  expect(view.stage).not.toBeNull();
  observer.post('plt_17');
  expect(view.stage).toBeNull();
});

test('a tap on the very words that say to tap anywhere closes a popup', () => {
  const view = ui.popup(TestPopup);
  // The mask adds its hint to the holder after the view, so it is the last child. The size makes
  // its middle, 15 by 15, a point that can be hit.
  const hint = view.parent!.children.at(-1)!;
  hint.width = hint.height = 30;
  stepFrame();
  const { x, y } = hint.localToGlobal(15, 15);
  app.stage.touch.tap(x, y);
  expect(view.stage).toBeNull();
});

test('the sweep forgets old views that are closed', () => {
  const view = ui.popup(TestPopup);
  stepFrame(400_000);
  ui.sweep();
  expect(ui.getViewByName(TestPopup)).toBe(view);
  view.close();
  ui.sweep();
  expect(ui.getViewByName(TestPopup)).toBeUndefined();
});

test('a layer without dimming takes the view itself', () => {
  const view = ui.popup(TestPopup, null, LAYER.main);
  expect(view.parent).toBe(ui.mainLayer);
  const closed = vi.fn();
  view.on(Ev.CLOSE, closed);
  view.close();
  expect(closed).toHaveBeenCalledOnce();
});

test('a popup keeps no listeners of the masks that it was shown in', () => {
  const view = ui.popup(TestPopup);
  view.close();
  // Counted after a first opening, so listeners that the view keeps for good don't matter. A
  // `RESIZE` listener left by a mask would raise the count with each further opening.
  const { listenerCount } = view;
  for (let i = 0; i < 3; i++) ui.popup(TestPopup).close();
  expect(view.listenerCount).toBe(listenerCount);
});

// `destroy` runs while the first mask is still removing the view, and the new opening sets
// `backPlane` to the second mask. The first must not clear that link, or the next `close` would
// leave the second mask on the stage.
test('a popup that opens again as it leaves takes its second mask with it, too', () => {
  const view = ui.popup(TestPopup);
  vi.spyOn(view, 'destroy').mockImplementationOnce(() => void ui.popup(TestPopup));
  view.close();
  expect([ui.popups, ui.popLayer.numChildren]).toEqual([[view], 1]);
  view.close();
  expect(ui.isAllPnlClose()).toBe(true);
});

// The first opening centres the view, and the same instance keeps those constraints. They must not
// override the offset of the second.
test('a popup that stood in the middle before goes where its next opening says', () => {
  class MovingPopup extends Component {}
  ui.popup(MovingPopup).close();
  const { x, y } = ui.popup(MovingPopup, { layoutOffset: { x: 12, y: 34 } });
  expect([x, y]).toEqual([12, 34]);
});

test('only the popup on top says that a tap closes it', () => {
  class UpperPopup extends Component {}
  const views = [ui.popup(TestPopup), ui.popup(UpperPopup)];
  const hints = views.map(({ parent }) => parent!.children.at(-1)!);
  stepFrame();
  expect(hints.map(({ visible }) => visible)).toEqual([false, true]);
  views[1]!.close();
  // No frame is needed here: a mask that leaves the stage has the new topmost one place its hint
  // at once.
  expect(hints[0]!.visible).toBe(true);
});
