/*
 * Draws a skill's icon and name from its table row, and hands its id to the tips popup.
 */
import { ResNameUtil } from '#core/items/ResNameUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { BuffTipsView } from '#common/tips/skill/BuffTipsView';
import { skillFacts } from '#common/tips/skill/skillFacts';

/** A skill of a goddess, by its id. A tap opens its description. */
export class GodMazeGodSkillRender extends Row('GodMazeGodSkillRenderSkin')<number | string> {
  override onToStage(): void {
    // The id is read at the tap, so a reused row opens the skill that it shows now.
    this.clk(() => ui.popup(BuffTipsView, { params: [Number(this.data), true] }), this);
  }
  protected override dataChanged(): void {
    const row = skillFacts.row(Number(this.data));
    this.imgIcon.source = ResNameUtil.getSkilIcon(row?.icon ?? this.data);
    this.lblName.text = row?.name ?? '';
  }
}
