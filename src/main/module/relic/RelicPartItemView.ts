/*
 * Draws a cell that shows either one part of a relic or the skill that its parts give. Both
 * setters call `begin` first, which picks the box to show and clears the selection, and then fill
 * in picture, name and level from `relicModel`. `showParts` fills a whole row of cells and returns
 * those in use, so a caller marks its selection afterwards.
 */
import type { ComponentProps, KindOf } from '#engine';
import { ColorUtil, lanTxt } from '#pub';
import { gridModel, type GridVo } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { View } from '#core/views/View';
import { showSkill } from './pieces.ts';
import { relicModel, type RelicSkillInfo } from './RelicModel.ts';
import { partIdsOf } from './tables.ts';

declare module '#engine' {
  interface Kinds {
    RelicPartItemView: KindOf<RelicPartItemView, ComponentProps>;
  }
}

/** A part of a normal relic, or the skill that its parts give. */
export class RelicPartItemView extends View('RelicPartItemSkin') {
  setRelicEquipInfo(
    relicId: number,
    part?: GridVo,
    showName = false,
    showLevel = false,
    showBg = true,
  ): void {
    // Level 0 stands both for an empty cell and for a part that the player hasn't activated;
    // either way the lock shows and the level stays hidden, even with `showLevel`.
    const level = part ? relicModel.partLevel(relicId, part.id) : 0;
    const { name = '', icon, quality = 1 } = part?.cfg ?? {};
    this.begin(false, showName, level > 0 && showLevel);
    this.imgBg.visible = showBg;
    this.imgQuality.source = ResNameUtil.getItemColorById(quality);
    this.imgIcon.source = part ? ResNameUtil.getItemIconByIcon(icon) : null;
    this.lblName.text = name;
    this.lblName.textColor = ColorUtil.COLOR_NUM[quality]!;
    this.imgWord.visible = this.imgEquipLock.visible = !level;
    this.lbllvl.text = `${level}${lanTxt.k_698}`;
  }

  setRelicSkillEquip(relicId: number, showName = false, noLock = false): RelicSkillInfo {
    const skill = relicModel.getSkillInfo(relicId);
    this.begin(true, showName, skill.isActive);
    showSkill(skill, this.imgSkillIcon, this.lblName, this.lbllvl);
    this.lbllvl.textColor = ColorUtil.GREEN;
    // `noLock` hides only the lock; the level box still depends on the skill being active.
    this.imgWord.visible = this.imgSkillLock.visible = !skill.isActive && !noLock;
    return skill;
  }

  private begin(isSkill: boolean, showName: boolean, showLevel: boolean): void {
    this.boxSkill.visible = isSkill;
    this.boxEquip.visible = !isSkill;
    this.imgSelect.visible = false;
    this.lblName.visible = showName;
    this.boxLvl.visible = showLevel;
  }
}

type PartCells = Record<`item_${0 | 1 | 2 | 3}`, RelicPartItemView>;

/**
 * The order matters: cell i belongs to entry i of `partIdsOf`, here and in the click handlers of
 * the level-up view.
 */
export const partCellsOf = (view: PartCells): RelicPartItemView[] => [
  view.item_0,
  view.item_1,
  view.item_2,
  view.item_3,
];

/** Draws the parts in their order and gives each with its cell; cells without a part are hidden. */
export function showParts(view: PartCells, relicId: number, showName: boolean, showBg: boolean) {
  const partIds = partIdsOf(relicId);
  return partCellsOf(view).flatMap((cell, i) => {
    const partId = partIds[i];
    cell.visible = !!partId;
    if (!partId) return [];
    cell.setRelicEquipInfo(relicId, gridModel.getGridVo(partId), showName, true, showBg);
    return [{ cell, partId }];
  });
}
