import type { PartsOf } from '#engine';
import { DbCreateItem, loopMgr } from '#pub';
import { JQSceneView } from './JQSceneView.ts';

const FLIGHT_MS = 1600;

/** The transition between two scenes: petals cross the screen. */
export interface JQMagicView extends PartsOf<'JQMagicSkin'> {}
export class JQMagicView extends JQSceneView {
  private movie?: DbCreateItem;

  constructor() {
    super();
    this.skinName = 'JQMagicSkin';
  }

  override onOpen(done?: () => void): void {
    this.done = done;
    this.movie = DbCreateItem.get('loading_us_guochangdh');
    this.movie.play('idle', 1, null, 2.4);
    this.movie.scale = 1.4;
    this.group_dbEff.addChild(this.movie);
    loopMgr.once(this.end, this, FLIGHT_MS);
  }

  override destroy(): void {
    this.movie?.dispose();
    this.movie = undefined;
  }
}
