import { type Container, Img, Tween } from '#engine';
import type { Role } from '../unit/Role.ts';
import { BaseScene } from './BaseScene.ts';

export interface SkillWordOptions {
  /** From the unit to where the word begins. */
  startX?: number;
  startY?: number;
  /** Pixels that the word rises. */
  offH?: number;
}

const USUAL = { startX: 120, startY: 80, offH: 70 };

/** Words that float up over units. */
export class MapWordScene extends BaseScene {
  /** Shows the name of a skill over its caster; screens with figures of their own give the container. */
  addSkillEffectView(unit: Role, image: string, options: SkillWordOptions = {}, container?: Container): Img {
    const { startX, startY, offH } = { ...USUAL, ...options };
    const word = new Img(image);
    word.touchEnabled = false;
    word.x = unit.x - startX;
    word.y = unit.y - unit.roleInfo.avatarHeight - startY;
    word.alpha = 0;
    (container ?? this).addChild(word);
    Tween.getInfight(word)
      .to({ alpha: 1, y: word.y - offH * 0.6 }, 200, 'quadOut')
      .wait(600)
      .to({ alpha: 0, y: word.y - offH }, 300)
      .call(word.removeSelf, word);
    return word;
  }
}
