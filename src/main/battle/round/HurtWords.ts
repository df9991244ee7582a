import { type BitmapFont, BitmapLabel, type Container, getTimer, resources, Tween } from '#engine';
import { objPool, StringUtil } from '#pub';
import { MathUtil } from '#core/util/MathUtil';
import { Switch } from '#core/player/switches';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { dropNumber } from '#scene/effect/dropNumber';
import type { Role } from '#scene/unit/Role';
import { asks } from '#scene/asks';
import { map } from '#scene/world';
import { HurtType } from '../hurt.ts';

interface Look {
  readonly font: string;
  /** What stands before the number; signs of the font may be whole words. */
  readonly sign: string;
  readonly scale: number;
}
const { dodge, cure, critical, absorbed } = HurtType;

const LOOKS: Readonly<Record<number, Look>> = {
  [dodge]: { font: 'fight_miss_fnt', sign: 'm', scale: 0.8 },
  [cure]: { font: 'fight_cure_fnt', sign: '+', scale: 0.9 },
  [critical]: { font: 'fight_crit_fnt', sign: 'b', scale: 1.1 },
  [absorbed]: { font: 'fight_miss_fnt', sign: 's', scale: 0.8 },
};
const USUAL: Look = { font: 'fight_hurt_fnt', sign: '-', scale: 0.85 };
/** Damage to the player's side is red. */
const OWN: Look = { font: 'fight_self_fnt', sign: '-', scale: 0.8 };

/** More numbers at once couldn't be read. */
const MOST_NUMBERS = 36;
const ABOVE = 22;
/** Numbers of one unit that come within this time would cover each other: they stand in rows. */
const TOGETHER_MS = 260;
const [ROWS, LINE] = [4, 25];

/** The numbers that jump out of units that are hit. */
export class HurtWords {
  private static readonly rows = new WeakMap<Role, { at: number; row: number }>();

  /** `away` is the side to which it falls: 1 to the right, -1 to the left. */
  static show(target: Role, value: number, type: number, away: number, isOwn = false): void {
    if (asks.setting(Switch.hurtWords)) return;
    const layer: Container = map.scene.wordScene;
    if (layer.numChildren >= MOST_NUMBERS && type !== critical) return;
    const look = LOOKS[type] ?? (isOwn ? OWN : USUAL);
    const font = resources.getRes<BitmapFont>(look.font);
    // Without its font the width of the number isn't known.
    if (!font) {
      ResNameUtil.getBitmapFontByUrl(look.font).catch(() => {});
      return;
    }
    const label = objPool.pop<BitmapLabel>(BitmapLabel);
    label.font = font;
    label.text = look.sign + (type === dodge ? '' : StringUtil.getDigitString(Math.abs(value)));
    label.touchEnabled = false;
    label.setAnchor(label.width / 2, label.height / 2);
    const { x, y, roleInfo } = target;
    const row = this.rowOf(target);
    label.x = x + MathUtil.randomFloat(-14, 14) + away * row * 10;
    label.y = y - (roleInfo.avatarHeight || 100) * 0.75 - ABOVE - row * LINE;
    layer.addChild(label);
    if (type === critical) this.burst(label, look.scale);
    else this.jump(label, look.scale, away);
  }

  /** Numbers that come at once stand above one another. */
  private static rowOf(target: Role): number {
    const now = getTimer();
    const last = this.rows.get(target);
    const row = last && now - last.at < TOGETHER_MS ? (last.row + 1) % ROWS : 0;
    this.rows.set(target, { at: now, row });
    return row;
  }

  /** Springs up, hangs for a moment and drifts off. */
  private static jump(label: BitmapLabel, scale: number, away: number): void {
    const { x, y } = label;
    const side = away * MathUtil.randomFloat(22, 46);
    label.alpha = 1;
    label.scale = scale * 0.5;
    Tween.getInfight(label)
      .to({ x: x + side * 0.6, y: y - 46, scale: scale * 1.15 }, 130, 'quadOut')
      .to({ x: x + side * 0.8, y: y - 40, scale }, 90)
      .wait(180)
      .to({ x: x + side, y: y - 84, alpha: 0 }, 360, 'quadIn')
      .call(dropNumber, null, [label]);
  }

  /** The number of a critical hit starts large and stays longer. */
  private static burst(label: BitmapLabel, scale: number): void {
    const { y } = label;
    label.alpha = 0.4;
    label.scale = scale * 2.2;
    Tween.getInfight(label)
      .to({ y: y - 34, scale: scale * 0.9, alpha: 1 }, 120, 'quadIn')
      .to({ y: y - 38, scale: scale * 1.08 }, 80)
      .to({ scale }, 60)
      .wait(330)
      .to({ y: y - 96, alpha: 0 }, 340, 'quadIn')
      .call(dropNumber, null, [label]);
  }
}
