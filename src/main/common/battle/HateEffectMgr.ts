import { Ev, Tween } from '#engine';
import { HatveValueView } from './HatveValueView.ts';

/** Shows each rise of the dragon's hate in a view of its own, and reuses the views. */
export class HateEffectMgr {
  private static readonly _playHates = new Set<HatveValueView>();
  private static readonly _objPoolHates: HatveValueView[] = [];

  static showHateValeEffect(value: number): void {
    const view = this._objPoolHates.pop() ?? new HatveValueView();
    this._playHates.add(view);
    view.once(Ev.CLOSE, () => this.recover(view), this);
    view.playTween(value);
  }

  /** Removes all views that are still shown. */
  static recoverAll(): void {
    for (const view of this._playHates) {
      view.rmvByTar(this);
      Tween.removeTweens(view);
      view.removeSelf();
      this.recover(view);
    }
  }

  private static recover(view: HatveValueView): void {
    if (this._playHates.delete(view)) this._objPoolHates.push(view);
  }
}
