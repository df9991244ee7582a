import type { Label } from '#engine';
import { CDUtil } from '#pub';
import { buttonTraits, type MainButton, secondsLeft } from '#core/mainScreen/buttons';

/** Shows the countdown under a button. Without a countdown, the button's `endStr` is shown instead. */
export function showCountdown(
  label: Label,
  { moduleId, tmInfo }: MainButton,
  end: () => void,
  owner: object,
): void {
  const left = buttonTraits.get(moduleId)?.showsTime?.() === false ? 0 : secondsLeft(tmInfo);
  label.visible = left > 0 || !!tmInfo?.endStr;
  if (left > 0) {
    CDUtil.ins.addTxt(label, left, end, owner);
    return;
  }
  CDUtil.ins.remove(label);
  label.text = tmInfo?.endStr ?? '';
}
