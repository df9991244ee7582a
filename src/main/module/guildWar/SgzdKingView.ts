import { Container } from '#engine';
import { MovieClip, observer } from '#pub';
import { MAP_READY, PLAY_CHANGED } from '#core/events';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { map } from '#scene/world';
import { CROSS_WAR_STATE_ARRIVED } from './events.ts';
import { sgzdModel } from './SgzdModel.ts';

const PLACE = { x: 1540, y: 1220 };
const CLIP = { x: 0, y: -50 };

/** The title of the domain's owner, which floats over the city. */
export class SgzdKingView extends Container {
  private movie: MovieClip | null = null;

  constructor() {
    super();
    Object.assign(this, PLACE);
    this.touchEnabled = this.touchChildren = false;
  }

  update(): void {
    if (userModel.playsType !== Play.city) {
      this.movie?.destroy();
      this.movie = null;
      return;
    }
    this.movie ??= Object.assign(MovieClip.get(true), CLIP);
    this.movie.play(sgzdModel.crsModel.crsSgzdEnabled ? 'title_kfsybz' : 'title_sgbz', 0);
    this.addChild(this.movie);
  }
}

let title: SgzdKingView | undefined;
/** Adds the title again after each change of the map, which clears the map's layers. */
function showTitle(): void {
  if (userModel.playsType === Play.city) map.scene.upEffScene.addChild((title ??= new SgzdKingView()));
  title?.update();
}
for (const event of [MAP_READY, PLAY_CHANGED, CROSS_WAR_STATE_ARRIVED]) observer.on(event, showTitle, null);
