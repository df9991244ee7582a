/*
 * Sells a gift bag in rounds and lets the player pick a further reward for it. dayWeekGiftModel
 * supplies the round, the choice and the time of the next round, and both views read them from
 * there when they draw. The selection popup sends the pick to the server, and SELECT_GIFT_CHANGED
 * makes the bag draw itself again. The hot page is shown while the model has info.
 */
import { Ev } from '#engine';
import { CDUtil, fill, lanTxt, markup, observer, request } from '#pub';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { costs, firstCost } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';
import { buyOffer, NO_END, priceText } from '#core/pay/offers';
import { commonNum, config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { dayWeekGiftModel } from '#module/recharge/DayWeekGiftModel';
import { SELECT_GIFT_CHANGED } from '#module/recharge/events';
import { hotPages } from '#module/recharge/rechargeAsks';
import { type ChoiceRow, ChoiceType } from './tables.ts';

/** Row of `common` with the order id of the bag. */
const ORDER = 7500;

/**
 * An id of 0 or undefined means that nothing was chosen yet. An id without a row in the table ends
 * up the same way.
 */
const choiceOf = (id: number | undefined): ChoiceRow | undefined =>
  id ? config.rechargeChoise.get(id) : undefined;

/** Sells a gift bag: its fixed rewards change from round to round, and the player chooses a further one. */
export class SelectGiftBagView extends View('SelectGiftBagSkin') {
  override onOpen(): void {
    this.btnBuy.clk(this.handleClkBuy, this);
    this.boxChoice.clk(this.handleClkAdd, this);
    this.lblDesc.textFlow = lanTxt.k_1901;
    this.lblDesc.on(Ev.LINK, ComUtil.handleDoTextLink, this);
    observer.on(SELECT_GIFT_CHANGED, this.updateView, this, true);
  }

  private updateView(): void {
    const info = dayWeekGiftModel.getSelectGiftInfo();
    if (!info) return;
    // The bag is open from the very moment nextTime is reached, as the comparison is strict.
    const isLocked = info.nextTime > svrTmModel.serverTime;
    this.boxLock.visible = this.imgLock.visible = isLocked;
    this.boxOpen.visible = this.boxBOpen.visible = !isLocked;
    if (isLocked) this.updateLockView(info.nextTime);
    else this.updateOpenView(info);
  }
  private updateLockView(nextTime: number): void {
    this.btnBuy.showEffect = false;
    // At the end of the countdown updateView compares the times again, so the bag opens without a
    // tap.
    countDownTo(this.lblLock, nextTime, lanTxt.k_2752, () => this.updateView());
  }
  private updateOpenView({ round, select }: { readonly round: number; readonly select: number }): void {
    // A countdown from the locked state may still run on this label and would call updateView
    // later.
    CDUtil.ins.remove(this.lblLock);
    const rewards = costs(
      config.rechargeChoise.getCfgByProp(['type', 'round'], [ChoiceType.round, round])?.reward,
    );
    // There are three cells for the fixed rewards. With two rewards, item2 is hidden, taken out of
    // the layout and cleared of what an earlier round showed.
    [this.item0, this.item1, this.item2].forEach((cell, i) => {
      cell.visible = cell.inLayout = !!rewards[i];
      cell.setData(rewards[i] ?? null);
    });
    const chosen = firstCost(choiceOf(select)?.reward);
    this.btnBuy.showEffect = this.itemSelect.visible = this.imgFresh.visible = !!chosen;
    this.itemSelect.setData(chosen ?? null);
    this.itemSelect.lblName.visible = false;
    this.btnBuy.label = `${fill(lanTxt.k_126, priceText(commonNum(ORDER)))}`;
  }

  private handleClkAdd(): void {
    ui.popup(SelectGiftSelectView);
  }
  private handleClkBuy(): void {
    const info = dayWeekGiftModel.getSelectGiftInfo();
    // Looking up the row, and not just testing the id, keeps a choice that left the table from
    // being ordered. The order carries the round; the server already knows the choice from the
    // popup's request.
    if (info && choiceOf(info.select)) buyOffer(commonNum(ORDER), info.round, NO_END);
    else ui.showMsg(lanTxt.k_2753);
  }
}

export class SelectGiftSelectRender extends Row('SelectGiftSelectRenderSkin')<ChoiceRow> {
  protected override dataChanged(): void {
    this.itemView.setData(firstCost(this.data.reward) ?? null);
  }
}

/** Lets the player choose the further reward. */
export class SelectGiftSelectView extends View('SelectGiftSelectSkin') {
  override onCreate(): void {
    this.lstRwd.itemRenderer = SelectGiftSelectRender;
  }
  override onOpen(): void {
    this.btnUse.clk(this.handleClkUse, this);
    this.lstRwd.on(Ev.CHANGE, this.updateSelectItemView, this);
    this.updateView();
  }

  private updateView(): void {
    const day = svrTmModel.getPassDay();
    const all = config.rechargeChoise.getCfgListByProp('type', ChoiceType.choice) ?? [];
    // A row without a day counts as day 0 and is offered from the start. A row of day 12 appears
    // once getPassDay gives 12.
    const choices = all.filter((row) => (row.day ?? 0) <= day);
    const saved = dayWeekGiftModel.getSelectGiftInfo()?.select;
    this.lstRwd.setDataArr(choices);
    // findIndex gives -1 when nothing was saved or the saved reward isn't offered, and the first
    // row is then selected.
    this.lstRwd.selectedIndex = Math.max(
      0,
      choices.findIndex(({ id }) => id === saved),
    );
    this.btnUse.showEffect = true;
    // Fills in the details of the preselected row without relying on a CHANGE event.
    this.updateSelectItemView();
  }
  private get selected(): ChoiceRow | undefined {
    return this.lstRwd.selectedItem as ChoiceRow | undefined;
  }
  private updateSelectItemView(): void {
    const reward = firstCost(this.selected?.reward);
    this.itemView.setData(reward ?? null);
    this.lblDesc.textFlow = markup(reward && gridModel.getGridVo(reward.key)?.cfg.describe);
  }
  private handleClkUse(): void {
    // With an empty list nothing is sent, but the popup still closes. It doesn't wait for the
    // answer.
    if (this.selected) request(8906).c_6712(this.selected.id);
    this.close();
  }
}

hotPages.add('selectGift', {
  order: 40,
  view: SelectGiftBagView,
  icon: 'rmlb_btn_zx_png',
  label: () => lanTxt.giftChoicePage,
  // A locked bag has info too, so the page stays during the wait for the next round.
  shows: () => !!dayWeekGiftModel.getSelectGiftInfo(),
});
