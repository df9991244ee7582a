/*
 * Shows the gifts of the game hall for members: a first page with tiles that lead to the other
 * tabs, and three lists of gifts. The view asks the server for the gift data and hands the pages
 * to its tab bar. The lists take their records from the hall's model and draw them again on
 * `HALL_REWARDS_CHANGED`. A tap in a row goes back to the model as a claim, or ends in a message
 * if the condition is not fulfilled.
 */
import { Module } from '#core/jumps/modules';
import { RewardState } from '#core/items/rewardState';
import type { List } from '#engine';
import { callPlt, lanTxt, netSender, observer } from '#pub';
import { BackplaneView } from '#common/frame/BackplaneView';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { userModel } from '#core/player/UserModel';
import { Component } from '#core/views/Component';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { HALL_REWARDS_CHANGED, HALL_TAB_WANTED } from './events.ts';
import { growthTitle, showGiftState } from './giftParts.ts';
import { hallModel, hallReds, type HallReward } from './QQHallModel.ts';
import { HallGift } from './tables.ts';

/** Gifts for players with a membership of the game hall. */
export class QQHallBluezuanView extends View('QQHallBluezuanSkin') {
  override moduleId: number = Module.blueDiamond;
  override adapt = 4;

  override onOpen(...params: unknown[]): void {
    const { tabBtn, backPlane } = this;
    // Called for its side effect: if no model exists yet, this creates it before the gift data is
    // requested.
    hallModel();
    netSender.c_11821();
    if (backPlane instanceof BackplaneView) backPlane.imgTitle1.source = 'hddt_txt_lztq_png';
    tabBtn.pageParams = () => params;
    const pages = [BluezuanFirstPageView, BluezuanNewerView, BluezuanDayView, BluezuanLvlView];
    tabBtn.init(pages, this.stackView, this.showOpt.tab);
    // The first page has no gifts, so gift i belongs to tab i + 1: the daily gifts, at index 1,
    // get their red dot on tab 2.
    const gifts = [HallGift.memberNewcomer, HallGift.memberDaily, HallGift.memberGrowth];
    gifts.forEach((gift, i) => this.bindRedCtrl(hallReds[gift], tabBtn.getTabBtn(i + 1)!));
    observer.on(HALL_TAB_WANTED, (tab: number) => (tabBtn.selectIndex = tab), this);
  }
}

export class BluezuanFirstPageView extends View('BluezuanFirstPageSkin') {
  override onOpen(): void {
    [this.tab0, this.tab1, this.tab2].forEach((tile, i) =>
      tile.clk(() => observer.post(HALL_TAB_WANTED, i + 1), this),
    );
    this.tab3.clk(() => callPlt('openGuanwang'), this);
  }
}

abstract class GiftsPage extends Component {
  declare rwdlst: List<HallReward>;
  protected abstract readonly gift: HallGift;

  override onOpen(): void {
    // Asks the model again on every change, because the daily gifts that are shown depend on the
    // membership level and on what was claimed today.
    const draw = (): void => this.rwdlst.setDataArr(hallModel().getTypeInfos(this.gift));
    observer.on(HALL_REWARDS_CHANGED, draw, this, true);
  }
}
export class BluezuanNewerView extends View('BluezuanNewerSkin', GiftsPage) {
  protected readonly gift = HallGift.memberNewcomer;
}
export class BluezuanDayView extends View('BluezuanDaySkin', GiftsPage) {
  protected readonly gift = HallGift.memberDaily;
}
export class BluezuanLvlView extends View('BluezuanLvlSkin', GiftsPage) {
  protected readonly gift = HallGift.memberGrowth;
}

export class BluezuanRwdRender extends Row('BluezuanRwdRenderSkin')<HallReward> {
  override onToStage(): void {
    this.btnGet.clk(this.claim, this);
    // Opens the hall's shop for the kind of membership that the gift needs.
    this.btnBluezuan.clk(() => callPlt('openLanzhuan', this.data.cfg.condition), this);
  }
  /**
   * `condition` has two meanings here: for growth gifts a total level, which goes into the title,
   * for the others a kind of membership, which picks the icon. Condition 2 gives
   * `dttq_icn_qq_2_png`.
   */
  protected override dataChanged(): void {
    const { cfg, status } = this.data;
    const isGrowth = cfg.type === HallGift.memberGrowth;
    this.lstTitle.textFlow = isGrowth ? growthTitle(cfg.condition) : (cfg.name ?? '');
    this.lstTitle.x = isGrowth ? 22 : 62;
    this.btnBluezuan.visible = !isGrowth;
    if (!isGrowth) this.btnBluezuan.icon = `dttq_icn_qq_${cfg.condition}_png`;
    this.lstRwd.setDataArr(gridModel.getGridVoList(cfg.reward, false, false));
    showGiftState(this, status);
  }
  override destroy(): void {
    this.btnGet.showEffect = false;
  }

  private claim(): void {
    const { cfg, status } = this.data;
    if (status === RewardState.ready) return hallModel().claim(cfg.id);
    if (status !== RewardState.unmet) return;
    // A growth gift needs both a membership and a total level, so a member who is refused lacks
    // the level. With condition 50, a member at total level 30 gets `k_658`, a player without
    // membership `k_264`.
    const isTooLow = cfg.type === HallGift.memberGrowth && userModel.blueInfo.level > 0;
    ui.showMsg(isTooLow ? lanTxt.k_658 : lanTxt.k_264);
  }
}

linkModel.register(Module.blueDiamond, { openView: QQHallBluezuanView });
