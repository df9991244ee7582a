/*
 * Shows what a goddess gained from one star, drawn once on open and closed by a tap. The old level
 * limit and skills are worked out from `star - 1`, but the old power has to come with the params,
 * because the model is read after the rise. `showSkills` compares the skills at both stars and
 * hands up to two opened skills and one raised skill to `showSkill`.
 */
import type { Group, Img, Label } from '#engine';
import { ColorUtil, lanTxt, MovieClip } from '#pub';
import { drawGodSkillFace } from '#common/goddess/godSkillCell';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { goddessModel } from './GoddessModel.ts';
import { goddessStarModel } from './GoddessStarModel.ts';
import { type GodSkillInfo, goddessUpModel } from './GoddessUpModel.ts';

export interface StarRise {
  readonly godId: number;
  /** The new star. */
  readonly star: number;
  readonly powerBefore: number;
}

/** Celebrates a new star: skills that it has opened or raised, the new level limit, and the power. */
export class GodDessStarUpSuccessView extends View('GodDessStarUpSuccessSkin') {
  override anima = 2;

  override onOpen({ godId, star, powerBefore }: StarRise): void {
    const row = config.goddess.get(godId);
    this.clk(() => this.close(), this);
    MovieClip.playViewMc({ contianer: this.grpEff, playTp: 'us_shengji', pos: { x: 0, y: 0 } });
    this.lbl_godName.text = row?.name;
    this.lbl_godName.textColor = ColorUtil.COLOR_NUM[row?.quality ?? 0]!;
    this.starList.setTotalNum(goddessStarModel.getTopStar(godId));
    this.starList.showStar(star);
    this.lbl_curLevel.text = goddessStarModel.getMaxLevel(godId, star - 1);
    this.lbl_nextLevel.text = goddessStarModel.getMaxLevel(godId, star);
    this.lbl_curExtendPow.text = powerBefore;
    this.lbl_nextExtendPow.text = Number(goddessModel.getGoddessByID(godId)?.info?.power ?? 0);
    this.showSkills(godId, star);
  }

  private showSkills(godId: number, star: number): void {
    const level = goddessModel.getGoddessByID(godId)?.level ?? 1;
    const at = (stars: number) => goddessUpModel.getSkillInfos(godId, 2, { level, star: stars }, false);
    const before = at(star - 1);
    // Skills are matched by place, so both lists need the same order and `before` must not be
    // shorter. Levels 1, 0, 2 that become 1, 1, 3 give the second skill as opened and the third as
    // raised.
    const grown = at(star).filter((skill, i) => skill.level > before[i]!.level);
    const [first, second] = grown.filter((skill) => skill.level === 1);
    const raised = grown.find((skill) => skill.level > 1);
    showSkill(this.grpSkill1, this.img_icon, this.img_ext1, this.lbl_name, first);
    showSkill(this.grpSkill2, this.img_icon0, this.img_ext0, this.lbl_name0, second);
    showSkill(this.grpSkillUp, this.img_skillUpIcon, this.img_ext2, this.lbl_skillUpName, raised);
    this.grp_act.visible = grown.length > 0;
    // All boxes are taken out and the visible ones put back, so that a hidden box is no longer
    // among the children.
    this.grp_act.removeChildren();
    for (const box of [this.grpSkill1, this.grpSkill2, this.grpSkillUp])
      if (box.visible) this.grp_act.addChild(box);
    if (!raised) return;
    // The subtraction comes first and the text is joined after it: level 3 gives 2 here and 3 in
    // the next label.
    this.lbl_skillUpCurLv.text = raised.level - 1 + lanTxt.k_698;
    this.lbl_skillUpNextLv.text = raised.level + lanTxt.k_698;
  }
}

function showSkill(box: Group, img_icon: Img, img_exit: Img, lbl_name: Label, skill?: GodSkillInfo): void {
  // Without a skill nothing is drawn and the box is hidden. It is hidden too if `drawGodSkillFace`
  // returns a falsy result.
  box.visible = !!skill && !!drawGodSkillFace({ img_icon, img_exit, lbl_name }, skill);
}
