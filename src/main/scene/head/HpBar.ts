import { Img } from '#engine';
import type { RoleInfo } from '../unit/RoleInfo.ts';
import { BaseHead } from './BaseHead.ts';
import { Head, headParts } from './RoleTitlePart.ts';

const WIDTH = 97;
const STYLES = ['bar_green_png', 'bar_red_png'];

/** A unit's hit points: green for friends, red for enemies. */
export class HpBar extends BaseHead {
  readonly contentHeight = 10;
  readonly style = 0;
  private readonly ground = this.addChild(new Img('bar_di_png'));
  private readonly bar = this.addChild(new Img());
  private shown = -1;
  private maxhp = -1;
  private look = -1;

  constructor() {
    super();
    this.x = -WIDTH / 2 + 2;
    this.ground.width = WIDTH;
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
    this.bar.source = STYLES[style] ?? STYLES[0]!;
  }

  override setData(info: RoleInfo): void {
    super.setData(info);
    this.setHp(info.basicInfo.hp, info.basicInfo.maxhp);
  }

  setHp(hp: number | null | undefined, maxhp: number | null | undefined): void {
    if (this.look < 0) this.hpStyle = 0;
    const [now, most] = [Math.max(0, hp || 0), Math.max(0, maxhp || 0)];
    if (now === this.shown && most === this.maxhp) return;
    this.shown = now;
    this.maxhp = most;
    this.bar.width = now && most ? Math.min(1, now / most) * WIDTH : 0;
  }
}
headParts.add(Head.hp, () => new HpBar());
