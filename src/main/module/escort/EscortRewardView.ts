import { ColorUtil, DateUtil, fill, lanTxt, observer, request } from '#pub';
import type { RobLog } from '#protocol/escort';
import { firstCost } from '#core/items/costs';
import { common, type Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { type DragonGood, dragonGoods, dragonPicture, rewardLeft } from './dragons.ts';
import { escortModel } from './EscortModel.ts';
import { ESCORT_DOUBLE_CHANGED, ROB_LOGS_CHANGED } from './events.ts';
import { robText } from './robText.ts';
import { EscortCommon } from './tables.ts';

/** The quality of the dragon that carries more items than the others, so its list is wider. */
const FULL_DRAGON = 4;
const LIST_X = { full: 175, usual: 200 };

/** The dragon is back. The player claims what the robbers have left, or pays to get it twice. */
export class EscortRewardView extends View('EscortRewardSkin') {
  override onOpen(): void {
    const { dartId, dragon } = escortModel;
    const price = firstCost(common(EscortCommon.double));
    const quality = dragon?.quality ?? 0;
    this.imgDragon.source = dragonPicture(dragon);
    this.lblName.textFlow = fill(lanTxt.k_183, ColorUtil.COLOR_STR[quality], ColorUtil.COLOR_NAME[quality]);
    this.lblGold.text = price?.value ?? '';
    this.scroll_reward.x = dartId === FULL_DRAGON ? LIST_X.full : LIST_X.usual;
    observer.on(ESCORT_DOUBLE_CHANGED, this.showReward, this);
    observer.on(ROB_LOGS_CHANGED, this.showRobberies, this);
    this.showRobberies();
    this.btnGet.showEffect = true;
    this.btnGet.clk(() => this.claim(0), this);
    this.btnDouble.clk(() => this.claimDouble(price), this);
  }

  private showReward(): void {
    const { dragon, robLogs } = escortModel;
    this.list.setDataArr(dragonGoods(dragon, rewardLeft(dragon, robLogs)));
  }
  private showRobberies(): void {
    const robLogs = escortModel.robLogs ?? [];
    this.lstMsg.setDataArr(robLogs);
    this.lbl_noneRank.visible = !robLogs.length;
    this.showReward();
  }

  private claim(double: number): void {
    request(3101).c_3112(double);
    this.close();
  }
  /** A player who can't pay doesn't lose the reward: he can still claim the single one later. */
  private claimDouble(price: Pair | undefined): void {
    if (ComUtil.checkItemIsEnough(price)) this.claim(1);
    else this.close();
  }
}

/** An item of a dragon's, marked where robbers can't take any of it. */
export class EscortGridRender extends Row('EscortGridRenderSkin')<DragonGood> {
  protected override dataChanged(): void {
    const { cell, isSafe } = this.data;
    this.itemView.data = cell;
    this.imgTab.visible = isSafe;
    this.imgDouble.visible = escortModel.isDouble;
  }
}

export class EscortMsgRender extends Row('EscortMsgRenderSkin')<RobLog> {
  protected override dataChanged(): void {
    this.lblTm.text = DateUtil.getTimeStrYMDHM(this.data.time, DateUtil.font_11);
    this.lblMsg.textFlow = robText(this.data);
  }
}
