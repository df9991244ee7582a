/*
 * Shows one assist, either as a monster with its skill or as a plain skill, and turns a tap on the
 * button into a change of the choice in `zjfbModel`. The model tells the other views, so nothing
 * is handed back to the opener.
 */
import { coloured, fill, lanTxt, markup, type Markup } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { skillModel } from '#module/skill/SkillModel';
import { AssistType, type BiographyAssistRow } from './tables.ts';
import { zjfbModel } from './ZjFbModel.ts';

const NAME_COLOR = '#ff0c0c';

/** Describes an assist. With `canChoose` the player can also choose it, or drop it if it was chosen. */
export class ZjFbSelectInfoView extends View('ZjFbSelectInfoSkin') {
  override onOpen(id = 0, canChoose = true, capacity = 0): void {
    const row = config.biographyAssist.get(id);
    // Read once on opening, so the label of the button and the effect of its tap agree.
    const isChosen = !!zjfbModel.assistIds?.includes(id);
    const caption = row?.type === AssistType.monster ? lanTxt.k_2437 : lanTxt.k_2438;
    const name = row?.name ?? '';
    this.txtTitle.textFlow = canChoose ? fill(caption, coloured(name, NAME_COLOR)) : '';
    this.btnChoice.label = !canChoose ? lanTxt.k_150 : isChosen ? lanTxt.k_151 : lanTxt.k_786;
    if (row) this.showAssist(row);
    this.btnChoice.clk(() => {
      if (canChoose && isChosen) zjfbModel.removeAssist(id);
      else if (canChoose) zjfbModel.addAssist(id, capacity);
      this.close();
    }, this);
  }
  override destroy(): void {
    // The next popup replaces from the first place again. With two places and [1, 2], choosing 3
    // gives [3, 2] and moves the index to 1; after this reset, 4 replaces 3 and gives [4, 2].
    zjfbModel.lastInputIndex = 0;
  }

  private showAssist({ type, icon, skillId }: BiographyAssistRow): void {
    const isMonster = type === AssistType.monster;
    const skill = skillModel.getSkillCfg(skillId);
    const desc: Markup = markup(skillModel.getSkillDesc(skillId));
    this.grpMons.visible = isMonster;
    this.grpSkill.visible = !isMonster;
    this.imgMons.source = this.imgSkill1.source = `${icon}_png`;
    this.imgSkill.source = ResNameUtil.getSkilIcon(skill?.icon ?? skillId);
    this.txtInfo.textFlow = isMonster ? fill('{0}\n{1}', fill(lanTxt.k_2439, skill?.name ?? ''), desc) : desc;
  }
}
