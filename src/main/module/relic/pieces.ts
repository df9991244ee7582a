import { type Container, type DisplayObject, type Img, type Label, Tween } from '#engine';
import { ColorUtil, fill, lanTxt, MovieClip } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config } from '#core/tables/config';
import { MathUtil } from '#core/util/MathUtil';
import { skillModel } from '#module/skill/SkillModel';
import type { RelicSkillInfo } from './RelicModel.ts';

// What several of the relics' screens draw in the same way.

export const UNOWNED_NAME = '#FBD999';
const FOOT = { x: 0, y: 0 };
const FLOAT = { height: 5, ms: 1000, waits: [100, 350] } as const;

export const iconOf = (relicId: number): string => {
  const row = config.relic.get(relicId);
  return row ? `${row.icon}_png` : '';
};
export const greyUnless = (isOwned: boolean) => (isOwned ? null : ColorUtil.FILTER_GRAY);

/** Shows a relic's animation until the group leaves the stage. */
export function showFigure(group: Container, relicId: number, pos = FOOT, scale = 1): void {
  const row = config.relic.get(relicId);
  MovieClip.addDisplayMc(group, { url: `${row?.res}_stand_4`, pos, scale }, !!row);
}

export function stopFloat(icon: DisplayObject): void {
  Tween.removeTweens(icon);
}
/** Lets an icon float up and down. Each one waits for a random time, so that neighbours don't move in step. */
export function startFloat(icon: DisplayObject, y: number): void {
  stopFloat(icon);
  icon.y = y;
  Tween.get(icon, { loop: true })
    .wait(MathUtil.random(...FLOAT.waits))
    .to({ y: y - FLOAT.height }, FLOAT.ms)
    .to({ y }, FLOAT.ms);
}

/** Shows a skill; one that isn't active with the name and the picture of its first level. */
export function showSkill(
  { skillId, level }: Pick<RelicSkillInfo, 'skillId' | 'level'>,
  icon: Img,
  name: Label,
  levelLabel: Label,
): void {
  const row = skillModel.getSkillCfg(skillId, Math.max(1, level));
  icon.source = row ? ResNameUtil.getSkilIcon(row.icon ?? skillId) : null;
  name.text = row?.name ?? '';
  levelLabel.textFlow = fill(lanTxt.k_81, level);
}

interface RareSkillParts {
  imgRareSkillIcon: Img;
  txtRareSkillName: Label;
  txtRareSkillLvl: Label;
  rareSkillNo: DisplayObject;
  imgRareLvLDi: DisplayObject;
}
export function showRareSkill(parts: RareSkillParts, skill: RelicSkillInfo): void {
  showSkill(skill, parts.imgRareSkillIcon, parts.txtRareSkillName, parts.txtRareSkillLvl);
  parts.rareSkillNo.visible = parts.imgRareLvLDi.visible = !skill.isActive;
}
