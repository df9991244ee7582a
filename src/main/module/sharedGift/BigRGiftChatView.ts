import { Module } from '#core/jumps/modules';
import { Tween } from '#engine';
import { app, lanTxt, loopMgr, MovieClip, observer } from '#pub';
import { FALLING_TIPS_CHANGED } from '#common/events';
import { FallingTip } from '#common/notices/FallingTip';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { PLAY_CHANGED, QUICK_POPUP_GONE, QUICK_POPUP_SHOWN } from '#core/events';
import { quickOffers } from '#core/items/QuickOffers';
import { mainAsks } from '#core/mainScreen/asks';
import { IdleTypes } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { CHAT_OPEN } from '#module/chat/events';
import { GUILD_LEFT } from '#module/guild/events';
import { CITY_LAYOUT_CHANGED, TIP_ROWS_MOVED, TIPS_ALLOWED, TIPS_CHANGED } from '#module/main/events';
import { QUESTS_ENDED } from '#module/quest/events';
import { bigRGiftModel, type HelpGift } from './BigRGiftModel.ts';
import { BigRGiftView } from './BigRGiftView.ts';
import { SHARED_GIFTS_CHANGED } from './events.ts';

const MOVERS = [
  CHAT_OPEN,
  QUESTS_ENDED,
  PLAY_CHANGED,
  CITY_LAYOUT_CHANGED,
  TIPS_CHANGED,
  TIP_ROWS_MOVED,
  TIPS_ALLOWED,
  FALLING_TIPS_CHANGED,
  QUICK_POPUP_SHOWN,
  QUICK_POPUP_GONE,
];
/** Views with rows of tips, and the bar's distance above each. The first view that is on the screen counts. */
const ROWS_BELOW = [
  ['MainCenterLittleView', 70],
  ['MainLittleView', 60],
] as const;
const ABOVE = { quest: 300, none: 210 } as const;
const ABOVE_FALLEN_TIPS = 8;
/** Just fits the bar between the buttons on the left and the banner of limited plays on the right. */
const FIT = { scale: 0.95, horizontalCenter: -39 } as const;
const SHAKE_EVERY = 5000;
const SWINGS = [10, -10, 10, -10];
const AFTER_END = 1000;

/** A bar over the field that shows one gift at a time, as long as the player can claim any. */
export class BigRGiftChatView extends View('BigRGiftChatSkin') {
  override anima = 0;
  private shown!: HelpGift;

  override onOpen(type = 0, senderId = 0, time = 0): void {
    const gift = bigRGiftModel.getGiftVo(type, senderId, time);
    if (!gift) {
      ui.showMsg(lanTxt.k_1261);
      return this.close();
    }
    this.showGift(gift);
    this.clk(this.openGift, this);
    observer.on(SHARED_GIFTS_CHANGED, this.switchGift, this);
    observer.on(GUILD_LEFT, () => this.close(), this);
    // Waits for the next frame, because the chat posts its event while it is still on the stage, and the rows of tips
    // move on the same events.
    for (const event of MOVERS) observer.on(event, () => loopMgr.doNextFrame(this.moveToPlace, this), this);
    MovieClip.addDisplayMc(this.boxMc, { url: 'luckyplay' }, true);
    loopMgr.loop(this.shake, this, SHAKE_EVERY, true);
    this.moveToPlace();
  }

  private showGift(gift: HelpGift): void {
    this.shown = gift;
    this.lbl_des.textFlow = bigRGiftModel.getItemDes(gift.type, gift.info) ?? [];
    loopMgr.clear(this.switchGift, this);
    const wait = bigRGiftModel.endOf(gift) - svrTmModel.serverTime + AFTER_END;
    if (wait > 0) loopMgr.once(this.switchGift, this, wait);
  }

  private switchGift(): void {
    const { type, info } = this.shown;
    if (bigRGiftModel.checkCanGet(type, bigRGiftModel.getGiftVo(type, info.id, info.time)?.info)) return;
    const next = bigRGiftModel.getOneCanGetGift();
    if (next) this.showGift(next);
    else this.close();
  }

  private openGift(): void {
    const { type, info } = this.shown;
    ui.popup(BigRGiftView, { params: [type, info.id, info.time] });
  }

  private shake(): void {
    this.stopShaking();
    const tween = Tween.get(this.img_box);
    for (const rotation of SWINGS) tween.to({ rotation }, 300);
    tween.to({ rotation: 0 }, 150);
  }
  private stopShaking(): void {
    Tween.removeTweens(this.img_box);
    this.img_box.rotation = 0;
  }

  private moveToPlace(): void {
    const isAllowed =
      ModuleOpenUtil.checkModuleOpenById(Module.chat) && IdleTypes.includes(userModel.playsType);
    // While an offer is open, the quest's strip stands where the bar would be.
    this.visible = isAllowed && !quickOffers.isAnyOpen && !ui.getViewByName('ChatView')?.stage;
    Object.assign(this, FIT);
    this.bottom = Math.max(distance(), heightOfFallenTips());
  }

  override destroy(): void {
    this.stopShaking();
  }
}

function distance(): number {
  for (const [name, gap] of ROWS_BELOW) {
    const row = ui.getViewByName(name);
    if (row?.stage) return Number(row.bottom) + gap;
  }
  return mainAsks.questsEnded() ? ABOVE.none : ABOVE.quest;
}

/** How far above the foot of the stage the bar is clear of the tips that have fallen onto the main screen. */
function heightOfFallenTips(): number {
  const tips = ui.mainTipLayer.children.filter(
    (one) => one instanceof FallingTip && one.visible && !one.isFalling,
  );
  return Math.max(0, ...tips.map(({ y }) => app.stageHeight - y + ABOVE_FALLEN_TIPS));
}
