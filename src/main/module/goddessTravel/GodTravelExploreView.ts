/*
 * Ranks the player's goddesses by exploration level and shows the table of all levels. A tap on a
 * goddess opens GodTravelHelpView for her, and the button opens the level table. The ranking is
 * sorted again on each travel or goddess event, while the table is plain configuration and is
 * filled once when it opens.
 */
import { Ev } from '#engine';
import { fill, lanTxt, observer } from '#pub';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GODDESS_CHANGED } from '#module/goddess/events';
import { goddessModel } from '#module/goddess/GoddessModel';
import { TRAVELS_CHANGED } from './events.ts';
import { type GoddessChoice, levelText } from './goddessCells.ts';
import { GodTravelHelpView } from './GodTravelHelpView.ts';
import { goddessTravelModel } from './GoddessTravelModel.ts';
import type { GoddessTravelLevelRow } from './tables.ts';
import { bonusKinds, bonusText } from './texts.ts';

/** The player's goddesses with their exploration levels, the best explorer first. */
export class GodTravelExploreView extends View('GodTravelExploreSkin') {
  override onOpen(): void {
    this.list.scrollV = 0;
    this.list.on(
      Ev.ITEM_TAP,
      ({ data }) => ui.popup(GodTravelHelpView, { params: [data.item.goddess.id] }),
      this,
    );
    this.btn.clk(() => ui.popup(GodTravelLookLvlView), this);
    for (const event of [TRAVELS_CHANGED, GODDESS_CHANGED]) observer.on(event, this.draw, this);
    this.draw();
  }
  private draw(): void {
    const levelOf = ({ id }: { id: number }): number => goddessTravelModel.explorerOf(id).level;
    // Higher levels come first, and equal levels fall back to the higher quality. For levels 3 and
    // 5 the difference is 5 - 3 = 2, which is positive and so puts the second goddess ahead.
    const goddesses = goddessModel.actGodDess.sort(
      (one, two) => levelOf(two) - levelOf(one) || two.quality - one.quality,
    );
    // Rows share their data type with the selection list, but nobody can be selected here, so
    // `isSelected` stays false.
    this.list.setDataArr(
      goddesses.map((goddess): GoddessChoice => ({ goddess, isSelected: false, errand: '', showsRed: true })),
    );
    this.grpNo.visible = !goddesses.length;
  }
}

/** All exploration levels. */
export class GodTravelLookLvlView extends View('GodTravelLookLvlSkin') {
  override onOpen(): void {
    this.list.setDataArr(config.goddessTravelLevel.list);
  }
}

export class GodTravelLvlLogRender extends Row('GodTravelLvlLogRenderSkin')<GoddessTravelLevelRow> {
  protected override dataChanged(): void {
    const { id, hours, power, titlePicture } = this.data;
    this.lblLvl.text = levelText(id);
    this.lblTimeLimit.textFlow = fill(lanTxt.k_522, hours);
    this.lblFightLimit.textFlow = fill(lanTxt.k_523, power);
    this.imgTitle.source = titlePicture;
    // Each level raises one kind of bonus.
    const before = config.goddessTravelLevel.get(id - 1);
    // Finds the first kind that is higher than in the row before, which relies on level ids that
    // follow one another. If `money` goes from 10 to 15 and is the first kind to rise, its text is
    // shown. The lowest level has no row before it, so it is compared with 0.
    const raised = bonusKinds.find(([kind]) => this.data[kind] > (before?.[kind] ?? 0));
    this.lblDes.textFlow = raised ? bonusText(raised, this.data) : lanTxt.goddessTravelNoBonus;
  }
}
