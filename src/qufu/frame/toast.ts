/*
 * Shows one message at a time on the dialog layer. A tween fades each toast in, holds it and
 * removes it after 2280 ms in total, unless a newer message ends it sooner.
 */
import { Tween, UIComponent, type PartsOf } from '#engine';
import { dialogLayer } from './layers.ts';

const STAY_MS = 1800;

interface Toast extends PartsOf<'QufuToastSkin'> {}
class Toast extends UIComponent {
  constructor() {
    super();
    this.skinName = 'QufuToastSkin';
    this.touchEnabled = this.touchChildren = false;
  }
}

let shown: Toast | null = null;

/** Shows a short message above everything. It replaces the one before. */
export function showToast(text: string): void {
  if (shown) end(shown);
  const toast = (shown = new Toast());
  toast.txtMsg.text = text;
  toast.horizontalCenter = 0;
  toast.verticalCenter = 60;
  toast.alpha = 0;
  dialogLayer.addChild(toast);
  Tween.get(toast)
    .to({ alpha: 1, verticalCenter: 0 }, 220, 'quadOut')
    .wait(STAY_MS)
    .to({ alpha: 0, verticalCenter: -40 }, 260, 'quadIn')
    .call(() => end(toast));
}

function end(toast: Toast): void {
  Tween.removeTweens(toast);
  toast.removeSelf();
  // Only the current toast clears the reference, so ending an older one can't make a newer one be
  // forgotten.
  if (shown === toast) shown = null;
}
