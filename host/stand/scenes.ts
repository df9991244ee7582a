/*
 * Plays a prepared scene: feeds in server messages, opens the view, picks a tab and runs the
 * steps. It is a generator, so each stage waits until the caller has let the yielded time pass and
 * asks for more.
 */
import { app, type BytesSocket, netSender, NetVO, writeServerPacket } from '#pub';
import type { TabBar } from '#common/controls/tabs/TabBar';
import type { Messages, Scene } from '../Content.ts';
import { allShown, findPart, middleOf, zev } from './parts.ts';
import { openView, type ViewPlan } from './views.ts';

/** Milliseconds until opening animations and first effects are over. */
export const TO_REST = 1500;

function receive(messages: Messages = {}): void {
  for (const [name, fields] of Object.entries(messages)) {
    // The key loses its first two characters, so `n_1002` gives `1002`.
    const packet = writeServerPacket([Object.assign(new NetVO(name.slice('n_'.length)), fields)]);
    // `slice` copies the bytes, so the buffer holds this packet and nothing around it.
    (netSender.socket as BytesSocket).receive(packet.slice().buffer);
  }
}

/** Plays a scene of a view. Yields the milliseconds that have to pass before the next step. */
export function* playScene(view: ViewPlan, scene: Scene): Generator<number, void, void> {
  // The data has to arrive before the view opens, so that the view can already find it.
  receive(scene.before);
  if (!view.isPart) openView({ ...view, params: scene.params ?? view.params });
  yield TO_REST;
  if (scene.tab !== undefined) {
    // The last bar in drawing order is the topmost one.
    const bar = allShown().findLast((display): display is TabBar => display instanceof zev().TabBar);
    if (!bar) throw new Error('There is no bar of tabs');
    bar.selectIndex = scene.tab;
    yield TO_REST;
  }
  for (const step of scene.steps ?? []) {
    if (typeof step === 'string') {
      // The part is looked up only now, since earlier steps may have created or moved it. If it
      // isn't visible, `findPart` throws and the scene ends.
      const { x, y } = middleOf(findPart(step));
      app.stage.touch.tap(x, y);
    } else if (typeof step === 'object') receive(step);
    // A number is a pure wait, so 300 yields 300 and does nothing else.
    yield typeof step === 'number' ? step : TO_REST;
  }
}
