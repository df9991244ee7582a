import { getTimer, type PartsOf } from '#engine';
import { app, loopMgr, MovieClip, observer } from '#pub';
import { Component } from '../views/Component.ts';
import type { ShowOpt } from '../views/ShowOpt.ts';

/** Posted with a `LoadProgress` during a long load. */
export const LOAD_PROGRESS = 10009;
export interface LoadProgress {
  /** How many of the `total` steps are done. */
  current: number;
  total: number;
  desc?: string;
}

const FULL = 533;
/** Distance from the top of the still spark to the middle of the animated one. */
const SPARK = 24;

export interface PreLoadView extends PartsOf<'PreLoadSkin'> {}
/**
 * Covers the screen during a long load. The bar takes at least a second, so that the player also sees it if the load is
 * fast. Whoever opens the view closes it when everything is loaded.
 */
export class PreLoadView extends Component {
  override anima = 0;
  private openedAt = 0;
  private head: MovieClip | null = null;
  private progress: LoadProgress = { current: 0, total: 0 };

  constructor(showOpt?: ShowOpt) {
    super(showOpt);
    this.skinName = 'PreLoadSkin';
  }

  override onOpen(name: string): void {
    this.txtName.text = name;
    this.openedAt = getTimer();
    this.progress = { current: 0, total: 0 };
    this.horizontalCenter = this.bottom = 0;
    // The picture also covers stages that are higher than itself.
    this.bgGrp.scale = Math.max(1, app.stageHeight / this.bgGrp.height);
    this.addHead();
    this.showProgress(0, 0);
    observer.on(LOAD_PROGRESS, this.loaded, this);
  }

  private addHead(): void {
    const { barSign, txtProgress } = this;
    this.head ??= MovieClip.get(true);
    barSign.visible = false;
    const parent = barSign.parent!;
    parent.addChild(this.head);
    parent.addChild(txtProgress);
    this.head.x = barSign.x;
    this.head.y = barSign.y + SPARK;
    this.head.play('us_jdt', 0);
  }

  private loaded(progress: LoadProgress): void {
    this.progress = progress;
    if (this.update() < progress.current) loopMgr.frameLoop(this.follow, this);
  }
  private follow(): void {
    if (this.update() >= this.progress.current) loopMgr.clear(this.follow, this);
  }

  /** Shows the progress, but fills the bar in no less than a second. Returns how many steps it shows. */
  private update(): number {
    const { current, total } = this.progress;
    const most = Math.floor(((getTimer() - this.openedAt) / 1000) * total);
    const shown = Math.min(current, most);
    this.showProgress(shown, total);
    return shown;
  }

  private showProgress(value: number, total: number): void {
    const share = total ? value / total : 0;
    const width = Math.trunc(share * FULL);
    this.bar.width = width;
    this.barSign.x = this.bar.x + width;
    if (this.head) this.head.x = this.barSign.x;
    this.txtProgress.text = `${Math.floor(100 * share)}%`;
  }

  override destroy(): void {
    this.head?.recoverMc();
    this.head = null;
  }
}
