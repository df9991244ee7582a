/*
 * Shows one chest of the personal points track and opens its contents on a click. The owner of the
 * view passes in the chest's table row and grade; the state worked out from them is kept for the
 * click handler, which hands it to the popup.
 */
import { RewardState } from '#core/items/rewardState';
import { ColorUtil, MovieClip } from '#pub';
import type { BayGrade } from '#protocol/treasureBay';
import { ChestKind, DailyTaskBoxTipView } from '#common/rewards/DailyTaskBoxTipView';
import { costs } from '#core/items/costs';
import { itemModel } from '#core/items/ItemModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { BayItem, type BoatRewardRow } from './tables.ts';

const CLAIMED = 1;
/** Colour of the points up to the player's next chest. */
const NEAR = 0xfef3d3;
const GLOW = { url: 'dailytask_boxbg', pos: { x: 0, y: 0 } };

/** A chest for personal points. */
export class TreasureRwdView extends View('TreasureRwdSkin') {
  private row: BoatRewardRow | null = null;
  private state: number = RewardState.unmet;

  override onOpen(): void {
    this.clk(() => {
      // Row and state are read at the time of the click, so the popup gets the latest ones. Before
      // the first setData there is no row and a click does nothing.
      const { row, state } = this;
      if (row)
        ui.popup(DailyTaskBoxTipView, { params: [row.id, costs(row.reward), state, ChestKind.treasureBay] });
    }, this);
  }

  /** `next` are the points of the player's next chest; the chests beyond that one have grey numbers. */
  setData(order: number, row: BoatRewardRow, grade: BayGrade | undefined, next: number): void {
    const need = Number(row.range);
    const isReached = itemModel.getCountById(BayItem.ownPoints) >= need;
    const isClaimed = grade?.state === CLAIMED;
    this.row = row;
    // Claimed is tested first, so a claimed chest stays claimed whatever the current points are.
    // Having exactly the needed points is enough for ready.
    this.state = isClaimed ? RewardState.claimed : isReached ? RewardState.ready : RewardState.unmet;
    const isReady = this.state === RewardState.ready;
    this.imgIcon.source = `gh_box_${order}_${isClaimed ? 1 : 0}_png`;
    this.imgState.visible = isClaimed;
    this.imgRed.visible = isReady;
    this.lblCount.text = need;
    // With next at 50, the chest for 50 keeps the light colour and the one for 100 turns grey.
    this.lblCount.textColor = need > next ? ColorUtil.GRAY : NEAR;
    MovieClip.addDisplayMc(this.boxEffect, GLOW, isReady);
  }
}
