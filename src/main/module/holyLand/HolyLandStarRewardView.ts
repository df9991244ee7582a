/*
 * Lists the star boxes of one chapter and lets the player claim them in place. The view hands the
 * chapter's table rows to the list, and does so again on every HOLY_LAND_CHANGED. A row holds only
 * its table data: it asks holyLandModel for the box's state, so the model stays the one source of
 * what is claimed.
 */
import { RewardState } from '#core/items/rewardState';
import { fill, lanTxt, observer } from '#pub';
import type { GridKey } from '#core/items/gridSource';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { HOLY_LAND_CHANGED, STAR_BOX_CLAIMED } from './events.ts';
import { holyLandModel } from './HolyLandModel.ts';
import { claimStarBox, flyStarBox } from './HolyLandRewardShowView.ts';
import type { StarBoxRow } from './tables.ts';

/** All star boxes of a chapter: `params: [chapterId]`. */
export class HolyLandStarRewardView extends View('HolyLandStarRewardSkin') {
  override onOpen(chapterId = 1): void {
    const draw = (): void => {
      // A chapter that the model doesn't know yet shows 0 of 0 stars.
      const { totalStar = 0, maxStar = 0 } = holyLandModel.getChapter(chapterId) ?? {};
      this.lblMyStar.textFlow = fill(lanTxt.k_4, totalStar, maxStar);
      this.list.setDataArr(config.starBox.getCfgListByProp('chapterId', chapterId) ?? []);
    };
    observer.on(HOLY_LAND_CHANGED, draw, this);
    draw();
  }
}

/** A star box, with its rewards. */
export class HolyLandRewardRender extends Row('HolyLandRewardRenderSkin')<StarBoxRow> {
  override onToStage(): void {
    // Box and state are read at the tap, so a row that was given other data claims the box it
    // shows now.
    this.btnGet.clk(() => claimStarBox(this.data.id, this.state), this);
    holyLandModel.on(STAR_BOX_CLAIMED, this.flyRewards, this);
  }
  private get state(): number {
    const { id, chapterId } = this.data;
    return holyLandModel.getChapter(chapterId)?.getStartRewardState(id) ?? RewardState.unmet;
  }
  private flyRewards(boxId: number): void {
    // The model posts to every row on stage; only the row of the claimed box may fly its rewards.
    if (boxId === this.data.id) flyStarBox(boxId, this.list);
  }
  protected override dataChanged(): void {
    const { state } = this;
    const { needStar, Reward } = this.data;
    this.lblTitle.text = lanTxt.holyLandStars;
    this.lblStar.text = needStar;
    this.list.setDataArr(Reward);
    this.imgHas.visible = state === RewardState.claimed;
    // An unmet box keeps its button, and a tap on it is answered with a toast.
    this.btnGet.visible = !this.imgHas.visible;
    this.btnGet.showEffect = state === RewardState.ready;
    this.btnGet.skinName = state === RewardState.ready ? 'Button3Skin' : 'Button4Skin';
    this.btnGet.label = state === RewardState.ready ? lanTxt.k_197 : lanTxt.k_198;
  }
}

export class HolyLandGridRender extends Row('HolyLandGridRenderSkin')<GridKey> {
  protected override dataChanged(): void {
    this.item.data = this.data;
  }
}
