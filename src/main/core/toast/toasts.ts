import { Tween } from '#engine';
import { ui } from '../views/UIMgr.ts';
import { CenterMsgTips } from './CenterMsgTips.ts';

const MAX_TOASTS = 5;
const GAP = 6;
const MOVE = 160;

/** The newest first. */
const shown: CenterMsgTips[] = [];

function forget(tips: CenterMsgTips): void {
  const at = shown.indexOf(tips);
  if (at >= 0) shown.splice(at, 1);
}

function springUp(tips: CenterMsgTips): void {
  tips.scale = 0.86;
  Tween.get(tips).to({ scale: 1 }, MOVE, 'backOut');
}

/** Moves older toasts up, so that the player can read all of them. */
function makeRoom(): void {
  const [newest, ...older] = shown;
  if (!newest) return;
  let y = newest.y - newest.bandHeight / 2;
  for (const tips of older) {
    const half = tips.bandHeight / 2;
    y -= half + GAP;
    Tween.removeTweens(tips);
    Tween.get(tips).to({ y, scale: 1 }, MOVE, 'quadOut');
    y -= half;
  }
}

ui.toast = (text, values) => {
  const tips = CenterMsgTips.getTips(text, ...values);
  const [last] = shown;
  // The same text again, such as after a second tap on a locked button, replaces the old toast.
  if (last?.text === tips.text) last.destroy();
  shown.unshift(tips);
  tips.onGone = forget;
  tips.startTween();
  springUp(tips);
  makeRoom();
  shown[MAX_TOASTS]?.destroy();
};
