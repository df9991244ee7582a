/*
 * Draws a chapter's star bar and sets its reward boxes along it in proportion to the stars they
 * need. updateProgress can be called again for another chapter: it keeps the boxes it has, drops
 * the surplus and adds what is lacking. Each box gets its row and state as data, and a click on it
 * opens the popup with its rewards.
 */
import { RewardState } from '#core/items/rewardState';
import type { ComponentProps, KindOf } from '#engine';
import { MovieClip } from '#pub';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { HolyLandRewardShowView } from './HolyLandRewardShowView.ts';
import type { StarBoxRow } from './tables.ts';
import type { TypeChapter } from './TypeChapter.ts';

declare module '#engine' {
  interface Kinds {
    HolyLandStarProgress: KindOf<HolyLandStarProgress, ComponentProps>;
  }
}

const BAR = 488;
const GLOW = 'dailytask_boxbg';

/** How many stars of a chapter the player has, with the boxes along the way. */
export class HolyLandStarProgress extends View('HolyLandStarProgressSkin') {
  private readonly boxes: HolyLandStarProgressRender[] = [];

  updateProgress(chapter: TypeChapter): void {
    const { grpItem, imgBar, boxes } = this;
    const { totalStar, maxStar } = chapter;
    const rows = config.starBox.getCfgListByProp('chapterId', chapter.chapterId) ?? [];
    // With 9 of 18 stars the bar is 488 * 9 / 18 = 244 wide. A chapter without stars gets an empty
    // bar instead of a division by zero.
    imgBar.width = maxStar ? (BAR * totalStar) / maxStar : 0;
    // Cuts off the boxes beyond the number of rows: with 5 boxes and 3 rows the last 2 go, with
    // fewer boxes than rows none.
    for (const box of boxes.splice(rows.length)) box.removeSelf();
    rows.forEach((row, i) => {
      const box = (boxes[i] ??= grpItem.addChild(new HolyLandStarProgressRender()));
      box.data = { row, state: chapter.getStartRewardState(row.id) };
      // Centres the box on its share of the width: for 6 of 18 stars, a group 480 wide and a box
      // 60 wide, x is 160 - 30 = 130.
      box.x = (grpItem.width * row.needStar) / maxStar - box.width / 2;
    });
  }
}

interface Box {
  readonly row: StarBoxRow;
  readonly state: number;
}
/** A box of the chapter, which opens at a number of stars. */
export class HolyLandStarProgressRender extends Row('HolyLandStarProgressRenderSkin')<Box> {
  override onToStage(): void {
    this.clk(() => ui.popup(HolyLandRewardShowView, { params: [this.data.row.id] }), this);
    // updateProgress adds a new box before it sets the data, so there may be nothing to draw yet.
    if (this.data) this.dataChanged();
  }
  protected override dataChanged(): void {
    const { row, state } = this.data;
    const isReady = state === RewardState.ready;
    this.lblStar.text = row.needStar;
    this.imgBox.source = `srsj_icn_bx_${state === RewardState.claimed ? 2 : 1}_png`;
    this.red.visible = isReady;
    // The glow needs the stage; a box that gets its data earlier starts glowing through the redraw
    // in onToStage.
    MovieClip.addDisplayMc(this.grpEff, { url: GLOW, pos: { x: 0, y: 0 } }, isReady && !!this.stage);
  }
}
