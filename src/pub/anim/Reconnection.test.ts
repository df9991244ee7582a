/*
 * Drives a Reconnection on a real stage, through its methods and through taps on the dialog's
 * button, while each resource load fails. top takes the last child of the stage for the dialog, so
 * press needs an alert on display. Reloads are counted by a stubbed location, and the connection
 * is whatever netSender.socket holds: undefined unless a test sets it, which makes a button
 * without an action reload.
 */
import { Ev, resources, Stage, stepFrame, Tween, uiTweens } from '#engine';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ClientLog } from '../app/ClientLog.ts';
import { FunctionVO } from '../event/FunctionVO.ts';
import { netSender } from '../net/NetSender.ts';
import { app } from '../res/AppStage.ts';
import { fillTexts, qufuLanTxt } from '../text/lanTxt.ts';
import type { ReconnectAlert } from './ReconnectAlert.ts';
import { Reconnection } from './Reconnection.ts';
import { ReconnectType } from './ReconnectType.ts';

let stage: Stage;
let dialogs: Reconnection;
const { showAlert } = ClientLog;

beforeEach(() => {
  // Nothing can be loaded: that is when the dialogs are needed.
  vi.spyOn(resources, 'load').mockRejectedValue(new Error('down'));
  stage = new Stage();
  app.start(stage);
  dialogs = new Reconnection();
});
afterEach(() => {
  dialogs.hideAlert();
  dialogs.hideConnect();
  // Each new Reconnection puts its own handler here, so the one saved at the top is put back.
  ClientLog.showAlert = showAlert;
  netSender.socket = undefined;
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

const top = () => stage.getChildAt(stage.numChildren - 1) as ReconnectAlert | undefined;
const press = () => top()!.btnConnect.post(Ev.TAP);

test('the dialog covers the stage and takes the place of the spinner', () => {
  const others = uiTweens.count;
  const { listenerCount } = stage;
  dialogs.showConnect(2);
  stepFrame();
  // The one new tween turns the ring, as the clip's data can't load. type stays 0 because it tells
  // of the dialog only.
  expect([stage.numChildren, dialogs.type, uiTweens.count - others]).toEqual([1, 0, 1]);
  dialogs.showAlert(ReconnectType.server_close);
  stepFrame();
  const alert = top()!;
  expect([stage.numChildren, dialogs.type, uiTweens.count - others]).toEqual([1, 1, 0]);
  expect(alert.txtMsg.text).toBe('服务器正在维护，请稍后再来');
  stage.setScreen(1000, 1800);
  stepFrame();
  expect([alert.width, alert.height]).toEqual([stage.stageWidth, stage.stageHeight]);
  const middle = alert.btnConnect.localToGlobal(alert.btnConnect.width / 2, 0);
  expect(middle).toEqual({ x: stage.stageWidth / 2, y: stage.stageHeight / 2 + 19 });
  expect(stage.hit(middle.x, middle.y + 20)).toBe(alert.btnConnect);
  dialogs.hideAlert();
  expect([stage.numChildren, dialogs.type, stage.listenerCount]).toEqual([0, 0, listenerCount]);
  Tween.removeTweens(alert);
});

test('the button always leads on', () => {
  const reload = vi.fn();
  vi.stubGlobal('location', { reload });
  const run = vi.fn();
  dialogs.showAlert('a', new FunctionVO(run, null, 'a'));
  press();
  expect(run.mock.calls).toEqual([['a']]);
  // A button with an action runs it and leaves the dialog up; closing is left to the action.
  expect(dialogs.type).toBe(1);
  // An error without an action: back to the game where there is one to go back to.
  ClientLog.showAlert!('b');
  press();
  expect(reload).toHaveBeenCalledOnce();
  netSender.socket = { state: 3, send: () => {} } as typeof netSender.socket;
  press();
  expect([dialogs.type, stage.numChildren, reload.mock.calls.length]).toEqual([0, 0, 1]);
});

test.each([
  ['no answer', 'http://x/', undefined, 0],
  ["a gateway's error", 'http://x/', 502, 0],
  ['a redirect', 'http://x/', 0, 1],
  ['the page', 'http://x/', 200, 1],
  ['a page that is a file', 'file:///x', undefined, 1],
])(
  'beside downloads that hang, the dialog stays until the page can come: %s',
  async (_, href, status, reloads) => {
    let hanging = 6;
    const reload = vi.fn();
    vi.stubGlobal('location', { href, reload });
    // fetch never settles until stop has been called, so the row with status 200 reloads only if
    // the hanging downloads are ended before the page is asked for.
    vi.stubGlobal('stop', () => (hanging = 0));
    vi.stubGlobal('fetch', () => {
      if (hanging) return new Promise(() => {});
      return status === undefined ? Promise.reject(new Error('no internet')) : Promise.resolve({ status });
    });
    dialogs.showAlert('a');
    press();
    await new Promise((done) => setTimeout(done));
    expect({ reloads: reload.mock.calls.length, dialog: dialogs.type }).toEqual({ reloads, dialog: 1 });
  },
);

test('the offer to reload outlasts a reconnection', () => {
  const reload = vi.fn();
  vi.stubGlobal('location', { reload });
  // This sets the final flag, after which showAlert, hideAlert and showConnect return at once; the
  // text and the action therefore stay those of this call.
  dialogs.offerReload('a');
  dialogs.showAlert('b', new FunctionVO(() => {}));
  dialogs.hideAlert();
  dialogs.showConnect(2);
  press();
  expect([top()!.txtMsg.text, reload.mock.calls.length]).toEqual(['a', 1]);
  // hideAlert in afterEach does nothing once the dialog is final, so it is taken down here.
  top()!.destroy();
});

test('the texts follow the language table', () => {
  const before = { ...qufuLanTxt };
  // The table is changed in place, and ReconnectType shows the new text without being built again.
  fillTexts(qufuLanTxt, { k_77: 'again?' });
  expect(ReconnectType.reconnect_fail).toBe('again?');
  fillTexts(qufuLanTxt, before);
});
