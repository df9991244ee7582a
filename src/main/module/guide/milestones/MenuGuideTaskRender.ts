/*
 * Draws the milestone list of the feature guide: one row per milestone, with two inner lists of
 * features left and right of a line. The milestone row takes its data ready-made, so `coditoin`
 * must have been set by `getMaxMenuGuideList` before the rows are filled. A tapped feature is
 * marked as looked at in `menuGuideModel`, which posts `FEATURE_CHECKED`, and feature rows on
 * stage then work out their red dot again.
 */
import { fill, lanTxt, type Markup, observer } from '#pub';
import { ActivityUtils } from '#activity/ActivityUtils';
import { linkModel } from '#core/jumps/LinkModel';
import { Row } from '#core/views/Row';
import { FEATURE_CHECKED } from '../events.ts';
import { type MenuGuideRow, MilestoneType, OtherMilestone } from '../tables.ts';
import { flagOf, menuGuideModel, type Milestone } from './MenuGuideModel.ts';

/** The height of a feature, and of the milestone's own line. */
const LINE = 84;
const TOP_PLAIN_LEVEL = 80;

/**
 * Stage and server day are decided by type before the subtype is looked at, because subtype
 * numbers have their meaning within the type `other`. What is left over counts as a level: 80
 * still gets the plain text, 81 goes through `convertLvlStr`.
 */
function titleOf({ type, subType, menuSort }: Milestone): Markup {
  if (type === MilestoneType.stage) return fill(lanTxt.k_2723, menuSort);
  if (type === MilestoneType.serverDay) return fill(lanTxt.k_2724, menuSort);
  if (subType === OtherMilestone.roleDay) return fill(lanTxt.k_2725, menuSort);
  if (subType === OtherMilestone.growth) return fill(lanTxt.k_2728, menuSort);
  return menuSort > TOP_PLAIN_LEVEL
    ? fill(lanTxt.k_2726, ActivityUtils.convertLvlStr(menuSort, true, false))
    : fill(lanTxt.k_2727, menuSort);
}

/** A feature beside the line. A tap leads there. */
export class MenuGuideOneRender extends Row('MenuGuideOneLeftRenderSkin')<MenuGuideRow> {
  override onToStage(): void {
    this.clk(this.visit, this);
    observer.on(FEATURE_CHECKED, this.dataChanged, this);
  }
  private visit(): void {
    const { data } = this;
    // The flag is stored while the dot shows, so later taps on the same feature don't store it
    // again.
    if (this.img_red.visible) menuGuideModel.setCheckIsOpen(flagOf(data));
    linkModel.doLinkTo(data.menuId, true);
  }

  protected override dataChanged(): void {
    this.imgIcon.data = { moduleId: this.data.menuId, labely: 56, labelSize: 18 };
    this.lbl_name.text = this.data.name;
    this.img_red.visible = menuGuideModel.isNew(this.data);
  }
}

/** A milestone on the line, with its features on both sides. */
export class MenuGuideTaskRender extends Row('MenuGuideTaskRenderSkin')<Milestone> {
  protected override dataChanged(): void {
    const { type, subType, menuSort, leftList, rightList, coditoin } = this.data;
    // Compared with the full list of the kind, not with the shortened one on screen, so a row that
    // is merely the last one shown doesn't get the end marker.
    const isLast = menuGuideModel.getMenuGuideList(type, subType).at(-1)?.menuSort === menuSort;
    const isReached = coditoin === 1;
    this.llist.setDataArr(leftList);
    this.rlist.setDataArr(rightList);
    // The longer side decides: 3 features left and 1 right give 84 * 3 + 84 = 336.
    this.height = LINE * Math.max(leftList.length, rightList.length) + LINE;
    this.lblValue.textFlow = titleOf(this.data);
    this.imgLeft.visible = leftList.length > 0;
    this.imgRight.visible = rightList.length > 0;
    // The four boxes exclude each other: last or not, times reached or not, leaves exactly one
    // visible.
    this.boxPross.visible = !isLast && !isReached;
    this.boxOnPross.visible = !isLast && isReached;
    this.boxEnd.visible = isLast && !isReached;
    this.boxOnEnd.visible = isLast && isReached;
  }
}
