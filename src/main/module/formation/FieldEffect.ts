import { Ev, Tween } from '#engine';
import { MovieClip } from '#pub';
import { needHideMe } from '#core/play/currentPlay';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { LAYER, ui } from '#core/views/UIMgr';
import { map, myPlayer } from '#scene/world';
import { FaZhenNameShowView } from './FaZhenNameShowView.ts';
import type { FormationRow } from './tables.ts';

const GROW = 400;
const STAY = 1000;

/** The formation in battle spreads under the hero, lights his team and tells its name. */
export class FieldEffect {
  private ground: MovieClip | undefined;

  /** Whether the present play shows the effect: all in which the hero himself fights. */
  static showsHere(): boolean {
    return userModel.playsType !== Play.city && !needHideMe();
  }

  play(row: FormationRow, eff: string): void {
    this.end();
    if (!myPlayer) return;
    const { x, y } = myPlayer;
    const ground = MovieClip.get(true).playAndAdd(`${eff}_stand_1`, 3, null, map.scene.downEffScene, [x, y]);
    this.ground = Object.assign(ground, { alpha: 0.3, scale: 0.1 });
    // When the map changes it removes the clip, which then goes back to the pool.
    ground.once(Ev.REMOVED, this.end, this);
    Tween.get(ground)
      .to({ alpha: 1, scale: 1.2 }, GROW, 'sineInOut')
      .wait(STAY)
      .to({ alpha: 0.1, scale: 2 }, GROW, 'sineInOut')
      .call(() => this.end());
    for (const { avatar } of [myPlayer, ...Object.values(map.units.getFightGodes())]) {
      MovieClip.get().playAndAdd(`${eff}_stand_0`, 1, null, avatar.upLayer);
    }
    ui.popup(FaZhenNameShowView, { params: [row], hideMask: true, closeOnClick: false }, LAYER.main);
  }

  end(): void {
    const { ground } = this;
    if (!ground) return;
    this.ground = undefined;
    ground.recoverMc();
    ui.closeByName(FaZhenNameShowView);
  }
}
