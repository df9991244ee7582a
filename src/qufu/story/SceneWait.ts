import {
  DbCreateItem,
  loopMgr,
  qufuLanTxt,
  Reconnecting,
  resMgr,
  SKELETON_STARTED,
  SkeletonItem,
} from '#pub';
import { dialogLayer } from '../frame/layers.ts';
import { picturesOf, type SceneFiles } from './sceneFiles.ts';

/** For shorter waits there is no spinner. */
const SPINNER_MS = 300;
/** After this time the scene is shown even if files are missing. */
const LONGEST_MS = 30_000;

/** Waits until all files of a scene are loaded. Meanwhile the previous scene stays, with a spinner over it. */
export class SceneWait {
  private spinner?: Reconnecting;
  /** The animations of the scene that is waited for. The scene gets them from the pool, ready to be drawn. */
  private movies: DbCreateItem[] = [];

  /** Runs `show` once: at once if everything is loaded, and after half a minute at the latest. */
  until(files: SceneFiles, show: () => void): void {
    this.end();
    const { animations = [], figures = [] } = files;
    const movies = (this.movies = SkeletonItem.isSupport
      ? animations.map((key) => DbCreateItem.get(key))
      : []);
    const ready = (): void => {
      if (this.movies !== movies) return;
      this.end();
      show();
    };
    let missing = movies.length + 1;
    const there = (): void => void (--missing || ready());
    loopMgr.once(this.spin, this, SPINNER_MS);
    loopMgr.once(ready, this, LONGEST_MS);
    for (const movie of movies) {
      movie.once(SKELETON_STARTED, there);
      movie.play();
    }
    resMgr.getResArr([...picturesOf(files), ...figures.map(({ picture }) => picture)], there);
  }

  /** Ends the wait, without showing the scene. */
  end(): void {
    loopMgr.clearAll(this);
    this.spinner?.destroy();
    const { movies } = this;
    this.movies = [];
    for (const movie of movies) movie.dispose();
  }

  private spin(): void {
    this.spinner ??= new Reconnecting();
    this.spinner.txt_content.text = qufuLanTxt.k_330;
    // Below the button that skips the scene.
    dialogLayer.addChild(this.spinner);
    this.spinner.play();
  }
}
