import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** A level of the growth road, with the weapon that it activates. */
export interface GrowUpRow extends Row {
  readonly level: number;
  readonly name: string;
  /** 1 if `res` is a skeleton; otherwise it is a clip. */
  readonly resType: number;
  readonly res: string;
  readonly scale: number;
  /** By how much a clip is moved: "x,y". */
  readonly offset?: string;
  readonly skillId: number;
  /** What the weapon's skill gives, as "ATT:100". */
  readonly prop: string;
  readonly rewardAll?: readonly Pair[];
}
/** The reward for finishing a level of the growth road. The row's id is the level. */
export interface GrowUpRewardRow extends Row {
  readonly name: string;
  /** The caption of the main screen's button. */
  readonly txt: string;
  readonly reward: readonly Pair[];
}
export const GoalType = { deed: 1, level: 2, stage: 3, biography: 22 } as const;
export interface GrowUpTaskRow extends Row {
  readonly level: number;
  readonly type: number;
  readonly need: number;
  readonly desc: string;
  /** The first entry names the module that leads to the goal, and its parameter. */
  readonly moduleID: readonly Pair[];
  readonly reward: readonly Pair[];
}

export const MilestoneType = { stage: 1, serverDay: 2, other: 3 } as const;
export const OtherMilestone = { roleDay: 1, level: 2, growth: 3 } as const;
/** A feature, with the milestone that opens it. */
export interface MenuGuideRow extends Row {
  readonly type: number;
  readonly subType: number;
  /** The stage, day or level of the milestone. */
  readonly menuSort: number;
  /** 1 if the feature stands left of the line; otherwise it stands right. */
  readonly pos: number;
  /** The label and picture of the tab that lists rows of this type: "label,picture". */
  readonly icon: string;
  readonly menuId: number;
  /** What the feature is good for, in a few words. */
  readonly name: string;
}

export interface StrongerGuildRow extends Row {
  readonly menuId: number;
  readonly priority: number;
}
export interface WillStrengRow extends Row {
  /** The tab, from 1. */
  readonly type: number;
  readonly menuId: number;
  readonly des: string;
  /** How much this way helps, in stars up to five. */
  readonly start: number;
}

/** What a feature brings when it opens. */
export interface ModuleGiftRow extends Row {
  readonly type: number;
  readonly moduleId: number;
  readonly desc: string;
  readonly reward: readonly Pair[];
  readonly exReward: readonly Pair[];
}

declare module '#core/tables/config' {
  interface ConfigRows {
    growUp: GrowUpRow;
    growUpReward: GrowUpRewardRow;
    growUpTask: GrowUpTaskRow;
    menuGuide: MenuGuideRow;
    strongerGuild: StrongerGuildRow;
    willStreng: WillStrengRow;
    moduleGift: ModuleGiftRow;
  }
}
