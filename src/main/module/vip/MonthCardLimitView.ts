/*
 * Presents the goddess that comes with the month card, three recommended companions and one button
 * that either leads to the card or claims the gift. The ids come from monthCardGiftModel once on
 * opening, while the button is redrawn whenever the gift or the cards change. A claim changes
 * nothing here directly: message 3930 updates the model, whose event redraws the button.
 */
import { Module } from '#core/jumps/modules';
import { DbCreateItem, lanTxt, observer, request } from '#pub';
import { GODDESS_STILL } from '#common/goddess/portraits';
import { previewBigSkill } from '#common/goddess/previewBigSkill';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import { View } from '#core/views/View';
import { CARDS_CHANGED, MONTH_GIFT_CHANGED } from './events.ts';
import { GiftPage } from './GiftPage.ts';
import { MONTH_GIFT_RED, monthCardGiftModel } from './MonthCardGiftModel.ts';
import { monthCardModel } from './MonthCardModel.ts';

const showInfo = (goddessId: number): unknown =>
  openNamed('HolyLandGoddessInfoView', { params: [goddessId] });

/** The goddess that a new role gets with the month card. */
export class MonthCardLimitView extends View('MonthCardLimitSkin', GiftPage) {
  private figure: DbCreateItem | null = null;

  override onOpen(): void {
    const featured = monthCardGiftModel.getRwdShowId();
    const companions = monthCardGiftModel.getRecommendSquadList();
    this.showFrame(this.btnClose, this.lblTime);
    // A companion without a row in the table gets neither a picture nor a tap.
    [this.imgGod0, this.imgGod1, this.imgGod2].forEach((head, i) => {
      const row = config.goddess.get(companions[i]);
      head.source = row?.headPortraitRes ?? null;
      if (row) head.clk(() => showInfo(row.id), this);
    });
    this.showGoddess(featured);
    this.btnGod.clk(() => previewBigSkill(featured), this);
    this.grpGodC.clk(() => showInfo(featured), this);
    this.btnBuy.clk(this.claim, this);
    this.bindRedCtrl(MONTH_GIFT_RED, { ctrl: this.btnBuy, eff: true });
    for (const event of [MONTH_GIFT_CHANGED, CARDS_CHANGED]) observer.on(event, this.showButton, this);
    this.showButton();
  }
  /**
   * Also run by showGoddess before it makes a figure, so it has to cope with having none and must
   * not undo anything the open page still needs.
   */
  override destroy(): void {
    this.figure?.removeSelf();
    this.figure?.dispose();
    this.figure = null;
  }

  private showGoddess(id: number): void {
    const row = config.goddess.get(id);
    this.destroy();
    this.lblName.text = row?.name ?? '';
    // Hiding both also keeps the taps bound in onOpen from being used with an id that has no row.
    this.btnGod.visible = this.grpGodC.visible = !!row;
    if (row)
      this.figure = this.grpGod.addChild(
        DbCreateItem.get(row.skeletonRes, { notSupportUseImg: true, imgPos: GODDESS_STILL }),
      );
  }

  private showButton(): void {
    const { isMonthCard } = monthCardModel;
    // The claimed mark needs a running card as well: once the card has ended, isRec may still be
    // 1, yet the button returns and leads to the card.
    this.imgHas.visible = isMonthCard && monthCardGiftModel.isRec === 1;
    this.btnBuy.visible = !this.imgHas.visible;
    this.btnBuy.label = isMonthCard ? lanTxt.k_787 : lanTxt.k_2646;
  }

  private claim(): void {
    if (!monthCardModel.isMonthCard) linkModel.doLinkTo(Module.monthCard);
    else if (monthCardGiftModel.canClaim) request(3930).c_3931();
  }
}
