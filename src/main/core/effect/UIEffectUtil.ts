import { type List, type Point } from '#engine';
import { app, loopMgr, MovieClip } from '#pub';
import { ui } from '../views/UIMgr.ts';
import { FlyEffect } from './FlyEffect.ts';
import { ListFade } from './ListFade.ts';

const COUNT = 32;
const LANDED = 400;

/** Effects that several screens play. */
export class UIEffectUtil {
  /** Where the filled part of the experience bar ends, on the stage. Set by the main screen while it shows the bar. */
  static expBarEnd: () => Point | null | undefined = () => null;

  /** Experience flies from the middle of the screen into its bar. */
  static playExp(callback?: () => unknown): void {
    const to = this.expBarEnd();
    if (!to) {
      callback?.();
      return;
    }
    const from = { x: Math.floor(app.stageWidth / 2 - 100), y: app.stageHeight / 2 - 200 };
    const layer = ui.bottomLayer;
    const arrived = () => {
      MovieClip.get().playAndAdd('us_bossexpbaodian', 1, null, layer, this.expBarEnd() ?? to);
      if (callback) loopMgr.once(callback, this, LANDED, false);
    };
    FlyEffect.play({ url: 'expdian_png', layer }, from, to, COUNT, 200, 200, 250, 200, arrived);
  }

  /** The rows of a list that are seen rise into their places, one after the other. */
  static playListFade(list: List): void {
    if (list.dataProvider) ListFade.play(list);
    else console.warn('playListFade data is null');
  }
}
