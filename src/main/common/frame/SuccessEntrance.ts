/*
 * Slides the parts of the screen in from both sides with parallel tweens while animated clips play
 * inside the bands. `play` sets the starting positions, adds the clips and starts the tweens;
 * `end` removes the tweens and returns the clips. Both work on the same parts and on one list of
 * clips, so an entrance can be cut short or started again.
 */
import { type Group, type Img, Tween } from '#engine';
import { MovieClip } from '#pub';
import { userModel } from '#core/player/UserModel';

/** The parts that `successStage` of the common layouts gives a screen. */
interface SuccessParts {
  readonly grpbg1: Group;
  readonly grpbg2: Group;
  readonly grpZs: Group;
  readonly grpInfo: Group;
  readonly img_bg: Img;
}

const SLIDE = 200;
const PAUSE = 50;
const OFF_SCREEN = 640;

/** The entrance of a screen that celebrates a success of the hero: bands, hero and banner slide in. */
export class SuccessEntrance {
  private readonly clips: MovieClip[] = [];

  constructor(private readonly parts: SuccessParts) {}

  play(): void {
    // Without this, a second run would add its clips to the old ones and compete with tweens that
    // still move the same parts.
    this.end();
    const { grpbg1, grpbg2, grpZs, grpInfo, img_bg } = this.parts;
    img_bg.source = userModel.sex === 0 ? 'zs_bg_role_nan_png' : 'zs_bg_role_nv_png';
    for (const group of [grpbg1, grpbg2, grpZs]) Object.assign(group, { x: OFF_SCREEN, alpha: 0 });
    Object.assign(img_bg, { x: -894, alpha: 0 });
    grpbg2.y = 510;
    grpInfo.alpha = 0;

    // Both pairs are added at once, the calm one invisible. The swap comes SLIDE + PAUSE = 250
    // after the start, when the bands have stopped.
    const rushing = [this.band('role_zsbg1_1', grpbg1, 1), this.band('role_zsbg2_1', grpbg2, 1)];
    const calm = [this.band('role_zsbg1_2', grpbg1, 0), this.band('role_zsbg2_2', grpbg2, 0)];
    const calmDown = (): void => {
      for (const clip of rushing) clip.alpha = 0;
      for (const clip of calm) clip.alpha = 1;
    };
    const gleam = () =>
      this.clips.push(MovieClip.get(true).playAndAdd('role_zssg', 2, null, grpZs, [250, 105]));

    Tween.get(grpZs).to({ x: 173, alpha: 1 }, SLIDE).wait(PAUSE).call(gleam);
    Tween.get(img_bg).to({ x: -147, alpha: 1 }, SLIDE);
    Tween.get(grpbg2).to({ x: 320, alpha: 1 }, SLIDE);
    Tween.get(grpbg1).to({ x: 320, alpha: 1 }, SLIDE).wait(PAUSE).call(calmDown);
    Tween.get(grpInfo).to({ alpha: 0.2 }, 100).to({ alpha: 0.5 }, 100).to({ alpha: 1 }, 200);
  }

  /** Stops what still moves, and gives the clips back. */
  end(): void {
    const { grpbg1, grpbg2, grpZs, grpInfo, img_bg } = this.parts;
    for (const part of [grpbg1, grpbg2, grpZs, grpInfo, img_bg]) Tween.removeTweens(part);
    // `splice(0)` empties the list as it hands the clips over, so calling `end` twice recovers no
    // clip twice.
    for (const clip of this.clips.splice(0)) clip.recoverMc();
  }

  private band(key: string, group: Group, alpha: number): MovieClip {
    const clip = MovieClip.get(true).playAndAdd(key, 0, null, group);
    this.clips.push(Object.assign(clip, { scale: 2, alpha }));
    return clip;
  }
}
