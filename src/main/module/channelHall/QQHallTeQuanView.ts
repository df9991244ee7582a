/*
 * Shows the gifts of the game hall that need no membership, on three tabs. Two pages show a single
 * gift with one claim button, the third a list with a button in each row. They draw the model's
 * records when `HALL_REWARDS_CHANGED` is posted and claim through the model. Once the server
 * confirms a claim, the model updates the states and posts that event again.
 */
import { Module } from '#core/jumps/modules';
import { RewardState } from '#core/items/rewardState';
import type { Img, List } from '#engine';
import { lanTxt, netSender, observer } from '#pub';
import type { ScaleButton } from '#common/controls/ScaleButton';
import { BackplaneView } from '#common/frame/BackplaneView';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { Component } from '#core/views/Component';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { HALL_REWARDS_CHANGED } from './events.ts';
import { growthTitle, showGiftState } from './giftParts.ts';
import { hallModel, hallReds, type HallReward } from './QQHallModel.ts';
import { HallGift } from './tables.ts';

/** Gifts for all players who play in the game hall. */
export class QQHallTeQuanView extends View('QQHallTeQuanSkin') {
  override moduleId: number = Module.hallPrivileges;
  override adapt = 4;

  override onOpen(...params: unknown[]): void {
    const { tabBtn, backPlane } = this;
    hallModel();
    netSender.c_11821();
    if (backPlane instanceof BackplaneView) backPlane.imgTitle1.source = 'hddt_txt_dttq_png';
    tabBtn.pageParams = () => params;
    tabBtn.init([TequanNewerView, TequanDayView, TequanGrowView], this.stackView, this.showOpt.tab);
    // There is no first page without gifts here, so gifts and tabs have the same index: the daily
    // gift is on tab 1.
    for (const [tab, gift] of [HallGift.newcomer, HallGift.daily, HallGift.growth].entries())
      this.bindRedCtrl(hallReds[gift], tabBtn.getTabBtn(tab)!);
  }
}

abstract class SingleGiftPage extends Component {
  declare lstRwd: List;
  declare btnGet: ScaleButton;
  declare imgHas: Img;
  protected abstract readonly gift: HallGift;
  /**
   * Id of the gift that is drawn, or 0 if there is none. A tap on the button then sends nothing.
   */
  private rowId = 0;

  override onOpen(): void {
    // The id is read at the time of the tap, so the claim is for the gift that was drawn last.
    this.btnGet.clk(() => this.rowId && hallModel().claim(this.rowId), this);
    observer.on(HALL_REWARDS_CHANGED, this.draw, this, true);
  }
  override destroy(): void {
    this.rowId = 0;
    this.btnGet.showEffect = false;
  }
  private draw(): void {
    // Takes the first record of its kind, others are not shown. Without a record, as when the
    // table is missing, the id becomes 0 and the gift is drawn as unmet.
    const [reward] = hallModel().getTypeInfos(this.gift);
    this.rowId = reward?.cfg.id ?? 0;
    this.lstRwd.setDataArr(gridModel.getGridVoList(reward?.cfg.reward, false, false));
    showGiftState(this, reward?.status ?? RewardState.unmet);
  }
}
export class TequanNewerView extends View('TequanNewerSkin', SingleGiftPage) {
  protected readonly gift = HallGift.newcomer;
}
export class TequanDayView extends View('TequanDaySkin', SingleGiftPage) {
  protected readonly gift = HallGift.daily;
}

export class TequanGrowView extends View('TequanGrowSkin') {
  override onOpen(): void {
    const draw = (): void => this.lstRwd.setDataArr(hallModel().getTypeInfos(HallGift.growth));
    observer.on(HALL_REWARDS_CHANGED, draw, this, true);
  }
}

export class TequanGrowRender extends Row('TequanGrowRenderSkin')<HallReward> {
  override onToStage(): void {
    this.btnGet.clk(this.claim, this);
  }
  protected override dataChanged(): void {
    const { cfg, status } = this.data;
    this.lstTitle.textFlow = growthTitle(cfg.condition);
    this.lstRwd.setDataArr(gridModel.getGridVoList(cfg.reward, false, false));
    showGiftState(this, status);
  }
  override destroy(): void {
    this.btnGet.showEffect = false;
  }
  /**
   * A gift that is already claimed matches neither branch, so a tap sends no second claim and
   * shows no message.
   */
  private claim(): void {
    const { cfg, status } = this.data;
    if (status === RewardState.ready) hallModel().claim(cfg.id);
    else if (status === RewardState.unmet) ui.showMsg(lanTxt.k_658);
  }
}

linkModel.register(Module.hallPrivileges, { openView: QQHallTeQuanView });
