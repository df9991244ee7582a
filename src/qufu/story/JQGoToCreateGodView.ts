/*
 * Plays a walk of 2.2 seconds: the picture grows, while a movie appears in front of the player,
 * waits and rushes past him. The tweens only move things; the scene is ended by the timer from
 * `onOpen` or by an earlier tap, both through `end` of the base class.
 */
import { Ev, Tween, type PartsOf } from '#engine';
import { DbCreateItem, loopMgr } from '#pub';
import { coverScale, dialogLayer } from '../frame/layers.ts';
import { JQSceneView } from './JQSceneView.ts';

const WAY_MS = 2200;

/** The player walks towards the light and into the hall of the goddesses. */
export interface JQGoToCreateGodView extends PartsOf<'JQGoToCreateGodSkin'> {}
export class JQGoToCreateGodView extends JQSceneView {
  private movie?: DbCreateItem;

  constructor() {
    super();
    this.skinName = 'JQGoToCreateGodSkin';
  }

  override onOpen(done: () => void): void {
    this.done = done;
    const { group_img, group_dbEff } = this;
    this.movie = DbCreateItem.get('loading_nvshendian');
    this.movie.play('idle');
    group_dbEff.addChild(this.movie);
    Object.assign(group_img, { scale: 1, alpha: 1 });
    Object.assign(group_dbEff, { scale: 0.3, alpha: 0 });
    Tween.get(group_img).to({ scale: 1.5 }, WAY_MS, 'quadIn');
    // The steps take 900 + 500 + 800 = 2200 ms, just as long as `WAY_MS`, so they have to change
    // together.
    Tween.get(group_dbEff)
      .to({ scale: 1, alpha: 1 }, 900, 'backOut')
      .wait(500)
      .to({ scale: 3.2, alpha: 0 }, 800, 'quadIn');
    Tween.get(this as JQGoToCreateGodView)
      .wait(WAY_MS - 350)
      .to({ alpha: 0.2 }, 350);
    loopMgr.once(this.end, this, WAY_MS);
  }

  protected override onAdded(): void {
    super.onAdded();
    // A tap that is still under way when the view appears would otherwise end it at once.
    loopMgr.doNextFrame(() => dialogLayer.on(Ev.TAP, this.end, this), this);
  }
  override onStageResize(): void {
    this.scale = coverScale();
  }

  override destroy(): void {
    this.movie?.dispose();
    this.movie = undefined;
    for (const part of [this.group_img, this.group_dbEff]) Tween.removeTweens(part);
  }
}
