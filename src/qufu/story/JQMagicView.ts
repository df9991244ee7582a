import type { PartsOf } from '#engine';
import { DbCreateItem, loopMgr } from '#pub';
import { JQSceneView } from './JQSceneView.ts';

const FLIGHT_MS = 1600;
/** The next scene appears behind the last petals. */
const LAST_PETALS_MS = 500;

/** The transition between two scenes: petals cross the screen. The view closes itself after the last one. */
export interface JQMagicView extends PartsOf<'JQMagicSkin'> {}
export class JQMagicView extends JQSceneView {
  private movie?: DbCreateItem;

  constructor() {
    super();
    this.skinName = 'JQMagicSkin';
  }

  override onOpen(done?: () => void): void {
    if (done) loopMgr.once(done, this, FLIGHT_MS - LAST_PETALS_MS);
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
