/*
 * Puts a turning spinner above a line of text in a box of 329 by 146. play first clears what an
 * earlier call left, then shows the pooled clip if its data has arrived, or else a ring drawn in
 * code, which needs no file. end undoes either form, and destroy also takes the panel off the
 * display; the same instance can be shown and played again afterwards.
 */
import { Group, Shape, Tween } from '#engine';
import { MCCacheMgr } from './MCCacheMgr.ts';
import { MovieClip } from './MovieClip.ts';
import { ground, ReconnectPanel, text } from './ReconnectPanel.ts';

export const SPINNER = 'dxAni';
export const SPINNER_GROUND = 'qufutc_db_x_png';

/** A spinner with a short text, above everything else. */
export class Reconnecting extends ReconnectPanel {
  readonly grp_eft = new Group();
  readonly txt_content = text(18, 0xfef4d1);
  private mc: MovieClip | null = null;
  private ring: Shape | null = null;

  constructor() {
    super(329, 146);
    const { box, grp_eft, txt_content } = this;
    grp_eft.width = 88;
    grp_eft.height = 76;
    grp_eft.horizontalCenter = 0;
    box.addChild(grp_eft);
    const words = new Group();
    words.width = 329;
    words.height = 68;
    words.y = 78;
    words.addChild(ground(SPINNER_GROUND, 329, 68, 0x231d4e));
    txt_content.width = 300;
    txt_content.horizontalCenter = 0;
    txt_content.verticalCenter = 1;
    words.addChild(txt_content);
    box.addChild(words);
  }

  play(): void {
    // Reconnection plays the same instance at each showConnect, so without this a second spinner
    // would pile up on the first.
    this.end();
    const { grp_eft } = this;
    if (!MCCacheMgr.ins.getMcData(SPINNER)?.len) {
      // If the animation isn't loaded, a plain ring turns instead.
      const ring = new Shape().line(arc(26), 6, 0xffde87);
      // Half of the group's 88 by 76: the ring's points lie around its own origin, so it turns
      // about the middle.
      ring.x = 44;
      ring.y = 38;
      this.ring = grp_eft.addChild(ring);
      Tween.get(ring, { loop: true }).to({ rotation: 360 }, 1000);
      return;
    }
    this.mc = MovieClip.get(true);
    this.mc.defRes = true;
    this.mc.playAndAdd(SPINNER, 0, null, grp_eft, [44, 38]);
  }

  destroy(): void {
    this.end();
    this.removeSelf();
  }

  private end(): void {
    this.mc?.recoverMc();
    if (this.ring) Tween.removeTweens(this.ring);
    this.ring?.removeSelf();
    this.mc = this.ring = null;
  }
}

/** Points of three quarters of a circle. */
const arc = (radius: number): number[] =>
  Array.from({ length: 28 }, (_, i) => (i * Math.PI) / 18).flatMap((angle) => [
    radius * Math.cos(angle),
    radius * Math.sin(angle),
  ]);
