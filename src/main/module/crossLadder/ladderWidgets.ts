/*
 * Draws the ladder's small parts: a division with its stage, the stars, and a chest for the day's
 * matches. `showPlace` feeds one `LadderPlace` to the division and star views together, so that
 * both follow the same table row. A chest gets its row and state through `setBoxInfo` and keeps
 * them for the tap that opens its popup.
 */
import { RewardState } from '#core/items/rewardState';
import type { ComponentProps, KindOf } from '#engine';
import { ColorUtil, fill, lanTxt } from '#pub';
import { ChestKind, DailyTaskBoxTipView } from '#common/rewards/DailyTaskBoxTipView';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { cLadderModel, type LadderPlace } from './CLadderModel.ts';
import type { WorldRankRewardRow, WorldRankRow } from './tables.ts';

declare module '#engine' {
  interface Kinds {
    CladderDanView: KindOf<CladderDanView, ComponentProps>;
    CladderStarView: KindOf<CladderStarView, ComponentProps>;
    CLadderBoxView: KindOf<CLadderBoxView, ComponentProps>;
  }
}

/** The name of a division, with the player's stage if the division has stages. */
export class CladderDanView extends View('CladderDanSkin') {
  setDanInfo(stage: number, row: WorldRankRow | undefined): void {
    this.imgDan.source = row ? `${row.icon}_txt_png` : null;
    // The text is set even for a division without stages, where the lines below hide it.
    this.fntStage.text = stage;
    const hasStages = !!row?.stage;
    this.fntStage.visible = this.fntStage.inLayout = hasStages;
    this.imgStage.visible = this.imgStage.inLayout = hasStages;
  }
}

/** The stars in a stage. In the last division, which has no stages, a number takes their place. */
export class CladderStarView extends View('CladderStarSkin') {
  setStarInfo(stars: number, most = 0): void {
    // `most` chooses between two displays: 3 stars of 5 are drawn as stars, while with `most` at 0
    // or left out the label reads `x3`.
    this.startView.visible = most > 0;
    this.boxCount.visible = !most;
    this.startView.setTotalNum(most);
    this.startView.showStar(stars);
    this.lblCount.text = `x${stars}`;
  }
}

/** Shows a place: its division, stage and stars. */
export function showPlace(
  place: LadderPlace,
  danView: CladderDanView,
  starView: CladderStarView,
): string | null {
  danView.setDanInfo(place.stage, place.row);
  starView.setStarInfo(place.star, place.row?.star);
  // The caller gets the name of the division's picture, or null if the place has no row.
  return place.row ? `${place.row.icon}_png` : null;
}

/** A chest for the day's matches. */
export class CLadderBoxView extends View('CLadderBoxSkin') {
  cfg: WorldRankRewardRow | undefined;
  state: number = RewardState.unmet;

  override onOpen(): void {
    this.clk(this.showChest, this);
  }
  private showChest(): void {
    const { cfg, state } = this;
    // A tap before `setBoxInfo` has given the chest a row does nothing.
    if (cfg) ui.popup(DailyTaskBoxTipView, { params: [cfg.id, cfg.bonus, state, ChestKind.crossLadder] });
  }

  setBoxInfo(row: WorldRankRewardRow): void {
    const { id, matchTime: need = 0 } = row;
    const state = cLadderModel.chestState(row);
    this.cfg = row;
    this.state = state;
    const isMet = state !== RewardState.unmet;
    const colour = isMet ? ColorUtil.GREEN_S : ColorUtil.RED_S;
    // Once the chest is met, the count stops at the goal: after 7 matches a chest for 5 shows 5 of
    // 5.
    const done = isMet ? need : cLadderModel.getCLadderInfo().todayNum;
    this.lblCount.textFlow = fill(lanTxt.k_343, colour, done, need);
    this.imgHas.visible = state === RewardState.claimed;
    this.imgCan.visible = this.imgRed.visible = state === RewardState.ready;
    // The ending 1 stands for a claimed chest, so the claimed chest 3 uses `gh_box_3_1_png`.
    this.imgIcon.source = `gh_box_${id}_${state === RewardState.claimed ? 1 : 0}_png`;
  }
}
