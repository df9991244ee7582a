import { observer } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { conditionValue } from '#core/conditions/conditionValues';
import { config } from '#core/tables/config';
import { FEATURE_CHECKED } from '../events.ts';
import { experModel } from '../ExperModel.ts';
import { guideAsks } from '../guideAsks.ts';
import { type MenuGuideRow, MilestoneType, OtherMilestone } from '../tables.ts';

/** A stage, day or level, with the features that it brings. */
export interface Milestone {
  readonly type: number;
  readonly subType: number;
  readonly menuSort: number;
  readonly leftList: readonly MenuGuideRow[];
  readonly rightList: readonly MenuGuideRow[];
  /** 1 once the milestone is reached. */
  coditoin: number;
}

const LEFT = 1;
/** The list shows this many milestones beyond the last one reached, and at least this many in all. */
const [AHEAD, LEAST] = [2, 3];

export const flagOf = ({ id }: MenuGuideRow): string => `menuGuide_${id}`;

/** Which features open at which milestone. */
export class MenuGuideModel extends BaseModel {
  private readonly checked = new Set<string>();

  getMenuGuideList(type: number, subType: number): Milestone[] {
    // Grouped by the subtype as well: day 3 and level 3 are two milestones.
    const groups = config.menuGuide.getCfgListMapByProp(['type', 'subType', 'menuSort']);
    return Object.values(groups)
      .filter(([first]) => first!.type === type && first!.subType === subType)
      .map((rows) => ({
        type,
        subType,
        menuSort: rows[0]!.menuSort,
        leftList: rows.filter(({ pos }) => pos === LEFT),
        rightList: rows.filter(({ pos }) => pos !== LEFT),
        coditoin: 0,
      }))
      .sort((a, b) => a.menuSort - b.menuSort);
  }

  /** Marks the milestones that are reached, and gives those to show. */
  getMaxMenuGuideList(list: readonly Milestone[], type: number, subType: number): Milestone[] {
    const value = this.valueOfKind(type, subType);
    for (const milestone of list) if (milestone.menuSort <= value) milestone.coditoin = 1;
    const reached = list.findLastIndex(({ menuSort }) => menuSort <= value) + 1;
    return list.slice(0, Math.max(LEAST, reached + AHEAD));
  }

  /** How far the player is towards the milestones of a kind. */
  valueOfKind(type: number, subType: number): number {
    if (type === MilestoneType.stage) return conditionValue('PASS');
    if (type === MilestoneType.serverDay) return conditionValue('DAY');
    if (type !== MilestoneType.other) return 1;
    if (subType === OtherMilestone.roleDay) return conditionValue('MAXROLEDAY');
    if (subType === OtherMilestone.level) return conditionValue('LEVEL');
    return subType === OtherMilestone.growth ? experModel.trialLvL : 1;
  }

  /** A feature of the latest milestone is new until the player has looked at it. */
  isNew(row: MenuGuideRow): boolean {
    const { type, subType, menuSort } = row;
    const value = this.valueOfKind(type, subType);
    const latest = this.getMenuGuideList(type, subType).findLast((milestone) => milestone.menuSort <= value);
    return latest?.menuSort === menuSort && !this.checked.has(flagOf(row)) && !guideAsks.hasFlag(flagOf(row));
  }
  setCheckIsOpen(key: string): void {
    this.checked.add(key);
    guideAsks.keepFlag(key);
    observer.post(FEATURE_CHECKED);
  }
}

export const menuGuideModel = new MenuGuideModel();
