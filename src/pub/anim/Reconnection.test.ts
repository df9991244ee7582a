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
  ['is offline', 'http://x/', false, 0],
  ['is online, though the app says otherwise', 'http://x/', true, 1],
  ['has the page as a file', 'file:///x', false, 1],
])(
  'a phone that %s: the dialog stays until the page can be reloaded',
  async (_who, href, answers, reloads) => {
    const reload = vi.fn();
    vi.stubGlobal('location', { href, reload });
    vi.stubGlobal('navigator', { onLine: false });
    vi.stubGlobal('fetch', () =>
      answers ? Promise.resolve(new Response()) : Promise.reject(new Error('offline')),
    );
    dialogs.showAlert('a');
    press();
    await new Promise((done) => setTimeout(done));
    expect({ reloads: reload.mock.calls.length, dialog: dialogs.type }).toEqual({ reloads, dialog: 1 });
  },
);

test('the offer to reload outlasts a reconnection', () => {
  const reload = vi.fn();
  vi.stubGlobal('location', { reload });
  dialogs.offerReload('a');
  dialogs.showAlert('b', new FunctionVO(() => {}));
  dialogs.hideAlert();
  dialogs.showConnect(2);
  press();
  expect([top()!.txtMsg.text, reload.mock.calls.length]).toEqual(['a', 1]);
  top()!.destroy();
});

test('the texts follow the language table', () => {
  const before = { ...qufuLanTxt };
  fillTexts(qufuLanTxt, { k_77: 'again?' });
  expect(ReconnectType.reconnect_fail).toBe('again?');
  fillTexts(qufuLanTxt, before);
});
