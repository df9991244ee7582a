import { loopMgr, qufuLanTxt, Reconnecting, resMgr, SkeletonItem } from '#pub';
import { dialogLayer } from '../frame/layers.ts';
import { picturesOf, type SceneFiles } from './sceneFiles.ts';

/** A shorter wait isn't worth a spinner. */
const SPINNER_MS = 300;
/** After this time a scene with gaps is better than none. */
const LONGEST_MS = 30_000;

/** Keeps a scene back until all that it shows is there. Meanwhile a spinner turns over what was shown before. */
export class SceneWait {
  private spinner?: Reconnecting;
  private held: number[] = [];

  /** Runs `show` once, at the latest after half a minute, and at once when everything is there already. */
  until(files: SceneFiles, show: () => void): void {
    this.end();
    const { animations = [], figures = [] } = files;
    const held = (this.held = [] as number[]);
    const ready = (): void => {
      if (this.held !== held) return;
      this.held = [];
      this.end();
      show();
      // Only now, when the scene holds them itself.
      held.forEach((id) => resMgr.destroyLoad(id));
    };
    const wanted = SkeletonItem.isSupport ? animations : [];
    let missing = wanted.length + 1;
    const there = (): void => void (--missing || ready());
    loopMgr.once(this.spin, this, SPINNER_MS);
    loopMgr.once(ready, this, LONGEST_MS);
    for (const name of wanted) held.push(resMgr.loadDB(name, there));
    resMgr.getResArr([...picturesOf(files), ...figures.map(({ picture }) => picture)], there);
  }

  /** Nobody waits for the scene any more. */
  end(): void {
    loopMgr.clearAll(this);
    this.spinner?.destroy();
    for (const id of this.held.splice(0)) resMgr.destroyLoad(id);
    this.held = [];
  }

  private spin(): void {
    this.spinner ??= new Reconnecting();
    this.spinner.txt_content.text = qufuLanTxt.k_330;
    // Below the button that skips the scene.
    dialogLayer.addChild(this.spinner);
    this.spinner.play();
  }
}
