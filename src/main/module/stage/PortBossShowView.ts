import { type DisplayObject, Tween } from '#engine';
import { DbCreateItem, loopMgr, observer } from '#pub';
import { PLAY_CHANGED } from '#core/events';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { View } from '#core/views/View';

const MOVE = 200;
const STAY = 1500;
/** The distance of the two bands from their edges of the screen: hidden, and shown. */
const BAND = { away: -935, near: -20 } as const;

/** Announces the boss of a stage. */
export class PortBossShowView extends View('PortBossShowSkin') {
  override anima = 0;
  private movie: DbCreateItem | null = null;

  override onOpen(): void {
    const { boxMc, imgUp, imgDown } = this;
    this.stop();
    this.touchEnabled = this.touchChildren = false;
    this.left = this.right = this.top = this.bottom = 0;
    this.movie = boxMc.addChildAt(DbCreateItem.get('bosslaixi'), 0);
    this.movie.x = 334;
    boxMc.alpha = 1;
    boxMc.horizontalCenter = boxMc.width;
    Tween.get<DisplayObject>(boxMc).to({ horizontalCenter: 0 }, MOVE).wait(STAY).to({ alpha: 0 }, MOVE);
    closeIn(imgUp, 'top');
    closeIn(imgDown, 'bottom');
    loopMgr.once(() => this.close(), this, 2 * MOVE + STAY);
    observer.on(PLAY_CHANGED, this.playChanged, this);
  }
  /**
   * Closes when the player leaves for another play. The change to the boss's fight comes after the opening and doesn't
   * count.
   */
  private playChanged(): void {
    if (userModel.playsType !== Play.stageBoss) this.close();
  }
  override destroy(): void {
    this.stop();
  }

  private stop(): void {
    for (const part of [this.boxMc, this.imgUp, this.imgDown]) Tween.removeTweens(part);
    this.movie?.dispose();
    this.movie = null;
  }
}

function closeIn(band: DisplayObject, edge: 'top' | 'bottom'): void {
  band[edge] = BAND.away;
  Tween.get(band)
    .to({ [edge]: BAND.near }, MOVE)
    .wait(STAY)
    .to({ [edge]: BAND.away }, MOVE);
}
