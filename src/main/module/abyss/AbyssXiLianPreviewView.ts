/*
 * Lists the best entries that the holes of one part can carry at a given stage. The view filters
 * the entryShow table into rows, and each row shows a skill or an attribute at its limit, with a
 * small list of the hole numbers.
 */
import { markup } from '#pub';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { nameText } from '#common/attributes/rowTexts';
import { entryText, propVoOf, showSkillTip } from './entryTexts.ts';
import type { EntryShowRow } from './tables.ts';

export class AbyssHoleIndexRender extends Row('AbyssHoleIndexRenderSkin')<string> {
  protected override dataChanged(): void {
    this.txtIndex.text = this.data;
  }
}

export interface PreviewRow extends Pick<EntryShowRow, 'prop' | 'toplimit' | 'skill'> {
  /** The numbers of the holes that can carry the entry, such as "1,3". */
  readonly holePos: string;
}

export class AbyssPreviewRender extends Row('AbyssPreviewRenderSkin')<PreviewRow> {
  /**
   * Splits the skill text into id and level: "1203:5" gives skill 1203 at level 5, and "1203"
   * alone gives level 1. A missing or empty text, or an id of 0, gives undefined, and the row is
   * then treated as an attribute.
   */
  private get skill(): { skillId: number; skillLv: number } | undefined {
    const [skillId, skillLv = 1] = this.data.skill?.split(':').map(Number) ?? [];
    return skillId ? { skillId, skillLv } : undefined;
  }
  override onToStage(): void {
    // The handler is set once and tests the skill at the tap, so a tap on an attribute does
    // nothing.
    this.lblPro.clk(() => this.skill && showSkillTip(this.skill.skillId, this.skill.skillLv), this);
  }
  protected override dataChanged(): void {
    const { data, skill } = this;
    // The limit itself is formatted as the value, as the preview shows the most that can be had.
    const vo = skill ? undefined : propVoOf(data.prop, data.toplimit);
    // "1,3" becomes two cells, 1 and 3.
    this.lstHole.setDataArr(data.holePos.split(','));
    this.lblPro.textFlow = skill ? entryText(skill, { underlined: true }) : markup(vo && nameText(vo));
    this.txtValue.text = vo ? `+${vo.valueStr}` : '';
  }
}

/** The best that the holes of one part can carry at its stage. */
export class AbyssXiLianPreviewView extends View('AbyssXiLianPreSkin') {
  override onOpen({ jie, pos }: { readonly jie: number; readonly pos: number }): void {
    const rows = config.entryShow.list.flatMap((row): PreviewRow[] => {
      // The part picks the column: pos 3 reads holePos3. A row of another stage, or with nothing
      // in that column, is left out.
      const { stage, prop, toplimit, skill, [`holePos${pos}` as const]: holePos } = row;
      return stage === jie && holePos ? [{ holePos, prop, toplimit, skill }] : [];
    });
    this.lstPreview.setDataArr(rows);
    this.lblNone.visible = !rows.length;
  }
}
