/*
 * Draws the rows of the saint cloth's lists: a place with its lock and red dot, a place in the
 * plain overview, and a skill whose tap opens its details. All three pass icon, name and level to
 * `show`. The two for places look the level up in the model when their data changes, as the table
 * row does not hold it.
 */
import type { Img, Label } from '#engine';
import { ColorUtil, fill, lanTxt } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { Row } from '#core/views/Row';
import { openNamed } from '#core/views/openNamed';
import { skillFacts } from '#common/tips/skill/skillFacts';
import type { Passive } from '#battle/passive/PassiveBuffModel';
import { CONSTELLATION_RED, constellationModel } from './ConstellationModel.ts';
import type { StarPalaceRow } from './tables.ts';

/** The kind of the stars' skills for `RingAlertView`. */
const STAR_SKILL = 9;

/** Shows a place or a skill with its level; the picture is grey at level 0. */
function show(
  row: { imgIcon: Img; lblName: Label; lblLevel: Label },
  icon: string,
  name: string,
  level: number,
): void {
  row.imgIcon.source = icon;
  // Setting null matters when a row is refilled: it removes the grey that a locked entry left
  // behind.
  row.imgIcon.filters = level ? null : ColorUtil.FILTER_GRAY;
  row.lblName.text = name;
  row.lblLevel.textFlow = fill(lanTxt.k_81, level);
}

export class StarPlaceItemRender extends Row('StarPlaceItemSkin')<StarPalaceRow> {
  override onToStage(): void {
    // The row may reach the stage before it has data; `dataChanged` then does the binding.
    if (this.data) this.bindRed();
  }
  protected override dataChanged(): void {
    const { starId, icon, name } = this.data;
    const level = constellationModel.levelOf(starId);
    show(this, `${icon}_png`, name, level);
    this.boxLock.visible = !level;
    this.boxInfo.visible = level > 0;
    this.updateSelected();
    this.bindRed();
  }
  private bindRed(): void {
    this.bindRedCtrl(CONSTELLATION_RED.cloth, this.grpRed, this.data.starId);
  }
}

export class StarPlaceDetailRender extends Row('StarPlaceDetailRenderSkin')<StarPalaceRow> {
  protected override dataChanged(): void {
    const { starId, icon, name } = this.data;
    show(this, `${icon}_png`, name, constellationModel.levelOf(starId));
  }
}

export class StarSkillRender extends Row('StarSkillSkin')<Passive> {
  override onToStage(): void {
    // `this.data` is read at the tap, so the details belong to the skill now shown; the type goes
    // into a copy and leaves the row's own data unchanged.
    this.clk(() => openNamed('RingAlertView', { params: [{ ...this.data, type: STAR_SKILL }] }), this);
  }
  protected override dataChanged(): void {
    const { skillId, level } = this.data;
    show(this, ResNameUtil.getSkilIcon(skillId), skillFacts.row(skillId)?.name ?? '', level);
    this.lblLevel.visible = level > 0;
    this.lblLock.visible = !level;
  }
}
