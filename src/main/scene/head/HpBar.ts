/*
 * Draws a unit's hit points as a coloured bar over a slightly larger ground. `setData` passes the
 * record's points to `setHp`, which compares them with the last ones and sets a new width only on
 * a change.
 */
import { Img, Label } from '#engine';
import { asks } from '../asks.ts';
import type { RoleInfo } from '../unit/RoleInfo.ts';
import { BaseHead } from './BaseHead.ts';
import { Head, headParts } from './RoleTitlePart.ts';

const WIDTH = 97;
/** Pixels by which the ground is larger than the bar on all sides. */
const EDGE = 2;
const STYLES = ['bar_green_png', 'bar_red_png'];

/** A unit's hit points: green for friends, red for enemies. */
export class HpBar extends BaseHead {
  readonly contentHeight = 10;
  readonly style = 0;
  private readonly ground = this.addChild(new Img('bar_di_png'));
  private readonly bar = this.addChild(new Img());
  /** The points in numbers, for testers. */
  private numbers: Label | null = null;
  /**
   * Points are held at zero or more, so -1 differs from any real value and the first `setHp` sets
   * the width.
   */
  private shown = -1;
  private maxhp = -1;
  private look = -1;

  constructor() {
    super();
    this.x = -46.5;
    this.ground.width = WIDTH + 2 * EDGE;
    this.ground.x = -EDGE;
    this.bar.y = EDGE;
  }

  get hp(): number {
    return Math.max(0, this.shown);
  }
  /** 0 is a friend's, 1 an enemy's. */
  get hpStyle(): number {
    return this.look;
  }
  set hpStyle(style: number) {
    if (style === this.look) return;
    this.look = style;
    // An unknown style gets the green picture, though `hpStyle` still returns the number that was
    // set.
    this.bar.source = STYLES[style] ?? STYLES[0]!;
  }

  override setData(info: RoleInfo): void {
    super.setData(info);
    this.setHp(info.basicInfo.hp, info.basicInfo.maxhp);
  }

  setHp(hp: number | null | undefined, maxhp: number | null | undefined): void {
    if (this.look < 0) this.hpStyle = 0;
    const [now, most] = [Math.max(0, hp || 0), Math.max(0, maxhp || 0)];
    // Must stand before the early return: switching the numbers on or off has to work even when
    // the points are unchanged.
    if (asks.showsMonsterHp() || this.numbers) this.showNumbers(now, most);
    if (now === this.shown && most === this.maxhp) return;
    this.shown = now;
    this.maxhp = most;
    // 5 of 10 fill 48.5 pixels, and 12 of 10 are capped at 97. A maximum of 0 gives an empty bar
    // without dividing by it.
    this.bar.width = now && most ? Math.min(1, now / most) * WIDTH : 0;
  }

  private showNumbers(hp: number, maxhp: number): void {
    if (!asks.showsMonsterHp()) {
      this.numbers?.removeSelf();
      this.numbers = null;
      return;
    }
    const label = (this.numbers ??= Object.assign(new Label(), { size: 14, stroke: 1 }));
    label.text = `${Math.floor(hp)}/${Math.floor(maxhp)}`;
    label.x = (WIDTH - label.width) / 2;
    label.y = (this.contentHeight - label.height) / 2;
    this.addChild(label);
  }
}
headParts.add(Head.hp, () => new HpBar());
