import { Container, Img, Label, Tween } from '#engine';
import { HtmlUtil, loopMgr, MovieClip, objPool } from '#pub';
import { gridModel } from '#core/items/GridModel';
import type { BonusData } from '#protocol/item';
import type { Spot } from '../move/DirUtil.ts';

const SIZE = 40;
const NAME_WIDTH = 160;
const NAME_Y = -12;
const GLOW_Y = 10;
/** Qualities below this one don't glow. */
const GLOWS = 3;
const CROSS_GLOW = 'kuafu_item';
/** Pixels above the feet of a unit at which a drop that flies to it arrives: about the middle of its body. */
export const LIFT = 100;
const MAX_IDLE = 60;

/** An item on the ground. */
export class DropItem extends Container {
  dropInfo: BonusData | null = null;
  /** 0 for drops that disappear when their fight ends. */
  kind = 0;
  /** Whether the hero can pick it up: false once it flies or is removed. */
  lies = false;
  startPo: Spot = { x: 0, y: 0 };
  endPo: Spot = this.startPo;
  private readonly icon = this.addChild(new Img());
  private readonly label = this.addChild(new Label());
  private glow: MovieClip | null = null;

  constructor() {
    super();
    // Taps go through the drop to the ground below it.
    this.touchEnabled = this.touchChildren = false;
    Object.assign(this.icon, { width: SIZE, height: SIZE, x: -SIZE / 2 });
    Object.assign(this.label, { width: NAME_WIDTH, x: -NAME_WIDTH / 2, y: NAME_Y, textAlign: 'center' });
    Object.assign(this.label, { size: 16, bold: true, stroke: 1, strokeColor: 0x1a1816 });
  }

  static getNewItem(): DropItem {
    return objPool.pop<DropItem>(DropItem);
  }

  setInfo(info: BonusData, showName = true, extra?: { addCrossMc?: boolean }): this {
    this.dropInfo = info;
    this.lies = true;
    const look = gridModel.getGridSourceById(info.id);
    this.icon.source = look?.icon ?? null;
    this.label.textFlow = HtmlUtil.getHtmlStr(showName ? look?.name : '');
    const quality = extra?.addCrossMc ? 0 : (gridModel.getGridVo(info)?.cfg.quality ?? 0);
    if (extra?.addCrossMc) this.showMc(CROSS_GLOW);
    else if (quality >= GLOWS) this.showMc(`us_item_color${quality}`);
    else this.removeMc();
    return this;
  }

  /** Plays an endless animation behind the item. */
  showMc(key: string): void {
    const glow = (this.glow ??= MovieClip.get(true));
    glow.scale = 1;
    glow.x = 0;
    glow.y = GLOW_Y;
    this.addChildAt(glow, 0);
    glow.play(key, 0);
  }
  removeMc(): void {
    this.glow?.recoverMc();
    this.glow = null;
  }

  /** The finished share of the flight, from 0 to 1. Only tweens set it; reading gives 0. */
  get factor(): number {
    return 0;
  }
  set factor(share: number) {
    const { startPo, endPo } = this;
    this.x = startPo.x + share * (endPo.x - startPo.x);
    this.y = startPo.y + share * (endPo.y - LIFT - startPo.y);
  }

  /** Flies to a point and calls `arrived` there, unless the drop is removed on its way. */
  fly(end: Spot, ms: number, arrived: (drop: DropItem) => void, fades = false): void {
    this.lies = false;
    Tween.removeTweens(this);
    this.scale = 1;
    this.startPo = { x: this.x, y: this.y };
    this.endPo = end;
    // Only drops that fly to a control of the screen fade. They ignore the speed of the battle; all others follow it.
    if (fades) Tween.get<DropItem>(this).to({ factor: 1, alpha: 0.2 }, ms);
    else Tween.getInfight<DropItem>(this).to({ factor: 1 }, ms);
    loopMgr.once(arrived, this, ms, true, this);
  }

  /** Returns the drop to the pool, which may give it out again at once. */
  destroy(): void {
    if (!this.dropInfo) return;
    this.dropInfo = null;
    this.lies = false;
    this.removeMc();
    this.removeSelf();
    Tween.removeTweens(this);
    loopMgr.clearAll(this);
    this.icon.source = null;
    this.alpha = this.scale = 1;
    objPool.push(this, MAX_IDLE);
  }
}
