import { CDUtil, lanTxt, MovieClip } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { limitedEntries } from '#core/mainScreen/limitedEntries';
import { View } from '#core/views/View';
import type { LimitedPlay } from '#core/mainScreen/asks';
import { openPopup } from '#core/mainScreen/openModule';

/** The city is under attack: its time runs until the enemy flees. */
const CITY_ATTACK = 5;
/** Their popup closes only by its own buttons. */
const GUILD_WARS: readonly number[] = [2, 11];
const INSISTING = { hideCloseImg: true, closeOnClick: false } as const;

/** How a banner leads to its play: the popup at its door, and the gift that unlocks it. */
const doors: Readonly<Record<number, readonly [gift: number, view: string]>> = {
  1: [202, 'DragonEnterView'],
  2: [200, 'SgzdEnterView'],
  11: [200, 'SgzdEnterView'],
  3: [201, 'GoddessGuardEnterView'],
  4: [203, 'EternalBattleEnterView'],
  6: [205, ''],
  12: [666, 'KFTeamLimitEnterView'],
  13: [800, 'PetIslandEnterView'],
};

/** A limited play, with the time until it begins or ends. */
export class MainBannerItemView extends View('MainBannerItemSkin') {
  private play: LimitedPlay | null = null;

  override onOpen(): void {
    this.imgBg.clk(this.enter, this);
    this.draw();
  }
  updateData(play: LimitedPlay): void {
    this.play = play;
    if (this.stage) this.draw();
  }

  private draw(): void {
    const { play, lblTm } = this;
    if (!play) return;
    const { type, isOpen, leftTm } = play;
    this.imgBg.source = `banner_${play.play}_${type}_png`;
    MovieClip.addDisplayMc(this.boxMc, { url: 'play_xsbanner', pos: { x: 0, y: 0 } }, true);
    CDUtil.ins.remove(lblTm);
    const running = (): void => void (lblTm.text = lanTxt.k_202);
    if (isOpen && type === CITY_ATTACK) CDUtil.ins.addTxt(lblTm, leftTm, null, this, lanTxt.k_434);
    else if (isOpen) running();
    else if (leftTm > 0) CDUtil.ins.addTxt(lblTm, leftTm, running, this, lanTxt.k_203);
  }
  override destroy(): void {
    CDUtil.ins.remove(this.lblTm);
  }

  private enter(): void {
    const { type } = this.play!;
    const [gift, view] = doors[type] ?? [0, ''];
    if (gift && !linkModel.checkGiftOpen(gift)) return;
    const way = limitedEntries.get(type);
    if (way) way();
    else openPopup(view, { params: [type], ...(GUILD_WARS.includes(type) && INSISTING) });
  }
}
