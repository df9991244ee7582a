import type { Pair } from '#core/tables/config';
import type { CostSource } from '#core/items/costs';
import type { Row } from '#core/tables/Table';

export interface GoddessRow extends Row {
  readonly name: string;
  /** 1 to 6. */
  readonly quality: number;
  /** Her part in a fight: 1 attack, 2 protection, 3 support. */
  readonly godType: number;
  /** Lists show the highest first. */
  readonly uiSort: number;
  readonly showRes: number;
  /** Her large animated figure, and where it stands if not in the middle: "x,y". */
  readonly skeletonRes: string;
  readonly offsetpos?: string;
  readonly voice?: readonly string[];
  /** Ways to win her: any one of them is enough. */
  readonly cost: readonly Pair[];
  /** What she gives the hero. */
  readonly prop: string;
  /** The part of the hero's attack that she inherits, in percent. */
  readonly getCharaterProp: number;
  /** Her own attack for each point of her level's, in percent. */
  readonly attackRate: number;
  readonly talentSkill: number;
  readonly headPortraitRes: string;
  readonly halfPng: string;
  /** The highest level without a star. */
  readonly levelHighest: number;
  /** The places where she fights best, the best first: "1,3". */
  readonly lineup?: string;
  /** Monsters that stand for her in the server's battles, and that have her attributes. */
  readonly mirrorId?: number;
  readonly monsterId?: number;
  /** What has to hold before she can be had at all. */
  readonly openParam?: CostSource;
  /** 1: nobody sees her yet. */
  readonly shield?: number;
}

/** A level that all goddesses share; its id is the level. */
export interface GoddessLevelRow extends Row {
  /** From the level below. */
  readonly cost: readonly Pair[];
  readonly prop: string;
  readonly attack: number;
}

export interface GoddessStarRow extends Row {
  readonly goddessId: number;
  readonly star: number;
  /** The highest level with this star. */
  readonly levelUp: number;
  /** Her own material, and how much of it. */
  readonly cost: readonly Pair[];
  readonly number: number;
  readonly prop: string;
}

export interface GoddessSkillRow extends Row {
  readonly goddessId: number;
  readonly skillID: number;
  /** The level or star at which each level of the skill begins: "1,40,80". */
  readonly skillLevel: string;
  /** 1 grows with her level, 2 with her stars. */
  readonly type: number;
  readonly subscriptIcon?: string;
}

export interface GoddessMaterialRow extends Row {
  /** 1 a material with a tag, 2 a whole goddess. */
  readonly type: number;
  readonly goddessId?: number;
  readonly tag?: number | string;
}

/** What opens a place beside the hero: either of them. */
export interface GoddessPlaceRow extends Row {
  readonly vip: number;
  readonly growUp: number;
}

export interface GoddessAttireRow extends Row {
  readonly prop?: string;
  readonly goddessProp?: string;
  readonly showRes?: number;
  readonly skeletonRes?: string;
  readonly voice?: readonly string[];
}

export interface OneTouchRow extends Row {
  readonly openParam?: CostSource;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    goddess: GoddessRow;
    goddessLevel: GoddessLevelRow;
    goddessStar: GoddessStarRow;
    goddessSkill: GoddessSkillRow;
    goddessMaterial: GoddessMaterialRow;
    goddessPlace: GoddessPlaceRow;
    goddessAttire: GoddessAttireRow;
    onetouch: OneTouchRow;
  }
}
declare module '#scene/unit/rows' {
  interface NewGodRow {
    /** What she gives the hero. */
    readonly prop?: string;
    /** What she says when she joins. */
    readonly bless?: string;
  }
}
