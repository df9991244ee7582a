/*
 * Shows skills in activity previews. A row with icon, badge and name opens a popup with the
 * skill's description when tapped, and a larger view performs a goddess's big skill with her
 * figure. The row and the popup take icon and badge from the same two helpers, which give null
 * where there is no picture. The larger view chooses the skill and creates the figure on opening,
 * keeps both in fields so that later taps can replay them, and gives them up in `destroy`.
 */
import { markup, MovieClip } from '#pub';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import type { GoddessRow } from '#module/goddess/tables';
import { ActivityUtils } from '../../ActivityUtils.ts';
import { type Actress, figures } from '#common/appearance/figures';
import { skillFacts, type SkillRow } from '#common/tips/skill/skillFacts';

const iconOf = ({ icon }: SkillRow): string | null => (icon ? `${icon}_png` : null);

/** The badge on the icon of a goddess's big skill. */
function flagOf({ skillId }: SkillRow): string | null {
  const flag = config.goddessSkill?.getCfgByProp('skillID', skillId)?.subscriptIcon;
  return flag ? `${flag}_png` : null;
}

/** A skill in a preview. A tap describes it. */
export class ActivityGoddessSkillRender extends Row('ActivityGoddessSkillRenderSkin')<SkillRow> {
  override onToStage(): void {
    this.clk(() => ui.popup(ActivitySimpleTipView, { params: [this.data] }), this);
  }
  protected override dataChanged(): void {
    this.imgIcon.source = iconOf(this.data);
    this.imgFlag.source = flagOf(this.data);
    this.lblName.text = this.data.name;
  }
}

export class ActivitySimpleTipView extends View('ActivitySimpleTipSkin') {
  override onOpen(skill?: SkillRow): void {
    if (!skill) return;
    this.imgIcon.source = iconOf(skill);
    this.imgFlag.source = flagOf(skill);
    this.lblName.text = skill.name;
    this.lblDes.textFlow = markup(skillFacts.text(skill.skillId, skill.skillLevel));
  }
}

/** Plays a goddess's big skill, and plays it again at each tap. */
export class ActivityGoddessSkillShowView extends View('ActivityGoddessSkillShowSkin') {
  private actress: Actress | undefined;
  private skill: SkillRow | undefined;

  override onOpen(goddess?: GoddessRow): void {
    // Opening again without closing would leave the former figure in `grpRole` and its skill in
    // the field, so both go first, even if no goddess follows.
    this.destroy();
    if (!goddess) return;
    this.imgBg.clk(this.playSkill, this);
    MovieClip.addDisplayMc(this.grpEff, { url: 'xsjq_reminder', loopCnt: 0 }, true);
    // The big skill is the goddess's first row with a `subscriptIcon`, the same field that
    // `flagOf` turns into the badge.
    const row = config.goddessSkill
      ?.getCfgListByProp('goddessId', goddess.id)
      ?.find(({ subscriptIcon }) => subscriptIcon);
    // Without such a row the skill stays undefined: the figure still appears, but `playSkill` does
    // nothing.
    this.skill = row && ActivityUtils.getSkillCfgById(row.skillID, 1)?.skill;
    if (this.skill) this.skillItem.data = this.skill;
    this.lblDes.textFlow = markup(row && skillFacts.text(row.skillID, 1));
    this.actress = figures.actress?.(goddess, this.grpRole);
    this.playSkill();
  }

  private playSkill(): void {
    if (this.skill) this.actress?.act(this.skill);
  }

  override destroy(): void {
    this.actress?.destroy();
    this.actress = this.skill = undefined;
    this.grpRole.removeChildren();
  }
}
