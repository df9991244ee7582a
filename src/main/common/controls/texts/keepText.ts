import { Ev, type Label } from '#engine';
import { loopMgr, type Markup } from '#pub';

/** Shows a text that changes with the time, such as "2 hours left", and updates it while the label is on the stage. */
export function keepText(label: Label, text: () => Markup | string): void {
  let shown: string | undefined;
  const write = (): void => {
    const now = text();
    const markup = typeof now === 'string' ? now : now.markup;
    if (markup !== shown) label.textFlow = now;
    shown = markup;
  };
  loopMgr.clearAll(label);
  write();
  loopMgr.loop(write, label, 1000);
  label.once(Ev.REMOVED, stop, label);
}
function stop(this: Label): void {
  loopMgr.clearAll(this);
}
