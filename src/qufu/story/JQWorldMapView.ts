/*
 * Scrolls the map from 0 to 600 in 1.8 seconds while an arrow, a circle and a fighting clip draw
 * the eye. A tap on `grpClk` calls `end`, and `destroy` stops the motion.
 */
import { Tween, type PartsOf } from '#engine';
import { MovieClip } from '#pub';
import { coverScale } from '../frame/layers.ts';
import { JQSceneView } from './JQSceneView.ts';

const BEGINNING = 600;
const PULSE_MS = 700;

/** Moves across the world map to the place where the game begins. */
export interface JQWorldMapView extends PartsOf<'JQWorldMapSkin'> {}
export class JQWorldMapView extends JQSceneView {
  private fighting?: MovieClip;

  constructor() {
    super();
    this.skinName = 'JQWorldMapSkin';
  }

  override onOpen(done: () => void): void {
    this.done = done;
    const { grpCont, grp_arrow, img_circle, grpEff, grpClk } = this;
    grpCont.scrollEnabled = true;
    grpCont.scrollH = 0;
    Tween.get(grpCont).to({ scrollH: BEGINNING }, 1800, 'sineInOut');
    Tween.get(grp_arrow, { loop: true }).to({ y: 115 }, PULSE_MS).to({ y: 135 }, PULSE_MS);
    // The loop also ends at scale 1, so the circle doesn't jump when it repeats.
    img_circle.scale = 1;
    Tween.get(img_circle, { loop: true }).to({ scale: 1.5 }, PULSE_MS).to({ scale: 1 }, PULSE_MS);
    const clip = (this.fighting = MovieClip.get(true));
    clip.y = 30;
    clip.play('jq_world_fighting', 0);
    grpEff.addChildAt(clip, 2);
    grpClk.clk(this.end, this);
  }

  override onStageResize(): void {
    this.scale = coverScale();
  }

  /**
   * The arrow and circle tweens loop without end and have to be removed here. Clearing `fighting`
   * keeps a second call from recovering the clip twice.
   */
  override destroy(): void {
    this.fighting?.recoverMc();
    this.fighting = undefined;
    for (const part of [this.grpCont, this.grp_arrow, this.img_circle]) Tween.removeTweens(part);
  }
}
