import { type BitmapFont, BitmapLabel, type Container, Tween } from '#engine';
import { loopMgr, objPool } from '#pub';
import { MathUtil } from '#core/util/MathUtil';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { map, myPlayer } from '../world.ts';
import { dropNumber } from './dropNumber.ts';

const FONT = 'zd_numb_fnt';
/** Brings the font's letters closer together. */
const SPACING = -10;
/** Longest time between two numbers. */
const GAP_MS = 360;
const RISE = 50;
const HEIGHT = 180;
/** The scale of a number when it pops up. */
const POPPED = 1.4;
/** Numbers begin at most this many pixels beside the middle of a container. */
const SPREAD = 200;
/** No part of a number may be further than this from the middle of a container, in pixels. */
const REACH = 270;

/** A gain of experience: a shower of numbers that pop up and float away. */
export class WordExpEff {
  /** Over the hero, or in the middle of a container. */
  static play(amount: number, container?: Container | null): void {
    if (!(amount > 0)) return;
    const weights = Array.from({ length: MathUtil.random(5, 10) }, () => MathUtil.random(5, 15));
    const total = weights.reduce((sum, weight) => sum + weight, 0);
    weights.forEach((weight, i) => {
      const piece = Math.round((amount * weight) / total);
      loopMgr.once(this.load, this, GAP_MS * i * Math.random(), false, piece, container);
    });
  }

  private static load(piece: number, container?: Container | null): void {
    ResNameUtil.getBitmapFontByUrl(FONT).then(
      (font) => this.show(piece, font, container),
      // The resource manager has already reported that the font failed to load.
      () => {},
    );
  }

  private static show(piece: number, font: BitmapFont, container?: Container | null): void {
    // A screen may have been closed meanwhile.
    if (container ? !container.stage : !myPlayer) return;
    const label = objPool.pop<BitmapLabel>(BitmapLabel);
    label.font = font;
    label.letterSpacing = SPACING;
    label.text = `e+${piece}`;
    label.setAnchor(label.width / 2, label.height / 2);
    if (container) {
      const spread = Math.max(0, Math.min(SPREAD, REACH - (POPPED * label.width) / 2));
      label.x = MathUtil.randomFloat(-spread, spread);
      label.y = MathUtil.random(-50, 50);
    } else {
      const { x, y, roleInfo } = myPlayer!;
      label.x = x + MathUtil.randomFloat(-160, 160);
      label.y = y - roleInfo.avatarHeight + MathUtil.randomFloat(-50, 50);
    }
    label.alpha = 0;
    label.scale = 1;
    (container ?? map.scene.wordScene).addChild(label);
    const { y } = label;
    Tween.getInfight(label)
      .to({ alpha: 1, scale: POPPED }, 320)
      .to({ scale: 1, y: y - RISE }, 320)
      .to({ y: y - HEIGHT, alpha: 0.1 }, 640)
      .call(dropNumber, null, [label]);
  }
}
