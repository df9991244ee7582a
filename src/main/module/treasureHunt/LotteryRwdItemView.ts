/*
 * Draws one reward on the hunt's board, opens its tip and plays effects over it. `setData` stores
 * the reward and its place, and the ground, the tip and the light are then worked out from those
 * two. Place 1 is the middle, with a fixed icon, quality and layout whatever reward is given. The
 * last effect's name is kept, so that only a call with the same name removes it.
 */
import type { ComponentProps, KindOf } from '#engine';
import { ColorUtil, MovieClip } from '#pub';
import type { GridVo } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { LotteryEquipTipsView } from './LotteryEquipTipsView.ts';

declare module '#engine' {
  interface Kinds {
    LotteryRwdItemView: KindOf<LotteryRwdItemView, ComponentProps>;
  }
}

const MIDDLE = 1;
const MIDDLE_QUALITY = 7;
/** Places with several rare rewards, which have their own tip. */
const RARE_PLACES: readonly number[] = [2, 7];
const GROUNDS: Readonly<Record<number, string>> = {
  4: 'xb_icn_01puple_png',
  5: 'xb_icn_02orange_png',
  6: 'xb_icn_03red_png',
  [MIDDLE_QUALITY]: 'str_color_7_png',
};
const NAME_MARGIN = 30;
const ICON = { middle: { scale: 1, verticalCenter: -14 }, other: { scale: 0.8, verticalCenter: -6 } };

/** A place on the board of the hunt. */
export class LotteryRwdItemView extends View('LotteryRwdItemSkin') {
  info: GridVo | null = null;
  private at = 0;
  private mc = '';

  get pos(): number {
    return this.at;
  }
  set pos(v: number | string) {
    // Kept as a number even when a string comes in, because `quality` and `describe` compare it
    // strictly: "1" wouldn't equal `MIDDLE`.
    this.at = Number(v);
  }
  private get quality(): number {
    return this.at === MIDDLE ? MIDDLE_QUALITY : (this.info?.cfg.quality ?? 0);
  }

  override onOpen(): void {
    this.clk(this.describe, this);
  }

  setData(info: GridVo | null, place: number, badge?: string): void {
    const { imgIcon, lblName } = this;
    const isMiddle = place === MIDDLE;
    // Both fields are set before the ground is chosen, since `quality` reads them: 7 at place 1,
    // elsewhere the reward's own, or 0 without a reward.
    this.info = info;
    this.pos = place;
    this.boxName.visible = !isMiddle && !!info;
    this.img_yq.source = badge ? `${badge}_png` : null;
    // Qualities without an entry, such as 0 for an empty place, get the ground of quality 4.
    this.imgBg.source = GROUNDS[this.quality] ?? GROUNDS[4]!;
    if (isMiddle) imgIcon.source = 'xb_icn_dtq_png';
    else imgIcon.source = info ? ResNameUtil.getEquipIconByIcon(info.cfg.icon) : null;
    Object.assign(imgIcon, isMiddle ? ICON.middle : ICON.other);
    lblName.text = info?.cfg.name;
    lblName.textColor = ColorUtil.COLOR_NUM[info?.cfg.quality ?? 1]!;
    // Has to follow the new text, whose width it measures: a name 60 wide gives 90.
    this.img_di.width = lblName.width + NAME_MARGIN;
  }

  private describe(): void {
    const { info, pos } = this;
    if (!info) return;
    if (RARE_PLACES.includes(pos)) ui.popup(LotteryEquipTipsView, { params: [info, pos] });
    else linkModel.linkItemTips(info);
  }

  // ---- effects ----

  PlayMc(effect: string): void {
    this.mc = effect;
    MovieClip.addDisplayMc(this.eff, { url: effect }, true);
  }
  removeMc(effect: string): void {
    // An effect that was started later stays: after `shine` and then `PlayMc` with another name,
    // `dim` changes nothing.
    if (effect === this.mc) MovieClip.addDisplayMc(this.eff, null, false);
  }
  /** Plays the light of the item's quality. */
  shine(): void {
    if (this.info) this.PlayMc(`xb_dk_color${this.quality}`);
  }
  dim(): void {
    // The name comes from the present reward, so a light has to be dimmed before `setData` brings
    // another quality.
    this.removeMc(`xb_dk_color${this.quality}`);
  }
  flash(): void {
    if (this.info) MovieClip.playViewMc({ contianer: this.eff, playTp: 'fw_bs' });
  }
}
