import type { Group, Img, Label } from '#engine';
import { ColorUtil, lanTxt } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { openNamed } from '#core/views/openNamed';
import { skillFacts, type SkillRow } from '../tips/skill/skillFacts.ts';

/** What makes a skill of a goddess grow. */
export const SkillGrowth = { level: 1, star: 2 } as const;

/** A skill of a goddess as screens show it. */
export interface GodSkillInfo {
  readonly godId: number;
  readonly skillId: number;
  /** 0 while the skill is locked. */
  readonly level: number;
  /** A `SkillGrowth`. */
  readonly type: number;
  readonly isGodActive: boolean;
  readonly isSkillOpen: boolean;
  /** The picture in the skill's corner; "" for none. */
  readonly isExit: string;
  /** Shows the step from the level before. */
  readonly isShowLvl?: boolean;
}

interface SkillFace {
  readonly img_icon: Img;
  readonly img_exit: Img;
  readonly lbl_name?: Label;
}
/** The parts of `godSkillCell` in a layout. */
interface SkillCell extends SkillFace {
  readonly boxSkill: Group;
  readonly img_bg: Img;
  readonly grpStatus: Group;
  readonly img_states: Img;
  readonly img_lvlTip: Img;
  readonly lbl_lvl: Label;
}

/** Type of the goddesses' skills in the tip that several features share. */
const GODDESS_SKILL = 3;

export function openGodSkillTip(otherInfo: GodSkillInfo): void {
  openNamed('GodDessSkillTipView', { params: [{ type: GODDESS_SKILL, otherInfo }] });
}

/** Draws icon, corner mark and name. Returns the skill's row; without a row nothing is drawn. */
export function drawGodSkillFace(
  cell: SkillFace,
  { skillId, level, isExit }: GodSkillInfo,
): SkillRow | undefined {
  const row = skillFacts.row(skillId, level || 1);
  if (!row) {
    console.log(`没有找到女神技能： ${skillId}  等级${level || 1}`);
    return undefined;
  }
  cell.img_icon.source = ResNameUtil.getSkilIcon(row.icon ?? skillId);
  cell.img_exit.source = isExit || null;
  if (cell.lbl_name) cell.lbl_name.text = row.name;
  return row;
}

/** Draws the skill with its level. It is grey unless the player has the goddess and the skill is unlocked. */
export function drawGodSkill(cell: SkillCell, info: GodSkillInfo): SkillRow | undefined {
  const row = drawGodSkillFace(cell, info);
  if (!row) return undefined;
  const { skillId, level, type, isGodActive, isSkillOpen, isShowLvl } = info;
  const isLit = isGodActive && isSkillOpen;
  cell.img_bg.source =
    'floatingWord' in row && row.floatingWord ? 'nv_jnicon_jnbk_2_png' : 'nv_jnicon_jnbk_png';
  cell.boxSkill.filters = isLit ? null : ColorUtil.FILTER_GRAY;
  cell.grpStatus.visible = !isLit;
  cell.img_states.visible = !isGodActive && !isSkillOpen;
  cell.lbl_lvl.visible = cell.img_lvlTip.visible = isLit && type === SkillGrowth.level && !isShowLvl;
  cell.lbl_lvl.text = skillFacts.row(skillId, level + 1) ? level + lanTxt.k_698 : lanTxt.k_78;
  return row;
}
