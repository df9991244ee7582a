import type { GoddessInfo } from '#protocol/goddess';
import type { Pair } from '#core/tables/config';
import type { CostSource } from '#core/items/costs';
import type { Row } from '#core/tables/Table';
import type { PropPair, WornTarot } from './goddessAsks.ts';

/** A goddess whom the player has. */
export interface GoddessRecord extends GoddessInfo {
  wearTarots: WornTarot[] | null;
}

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
  /** Ways to pay for her rebirth, and for passing her level on: any one is enough. */
  readonly resetCost?: readonly Pair[];
  readonly extendsCost?: readonly Pair[];
  /** 1: nobody sees her yet. */
  readonly shield?: number;
}

/** A level that all goddesses share; its id is the level. */
export interface GoddessLevelRow extends Row {
  /** The cost of the step from the level below. */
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
  /** The tag of a second material, and how much of it. */
  readonly cost2?: readonly Pair[];
  /** Her whole card. */
  readonly itemId: number;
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

export const MaterialType = { tagged: 1, card: 2, universal: 3 } as const;

/** Its id is the item's. */
export interface GoddessMaterialRow extends Row {
  /** A `MaterialType`. */
  readonly type: number;
  /** Whose card it is, and what the card resolves into. */
  readonly goddessId?: number;
  readonly goddessSplit?: readonly Pair[];
  readonly tag?: number | string;
  /** What comes back for a tagged material when a goddess is reset. */
  readonly split?: readonly Pair[];
}

/** One step of a goddess's ability. */
export interface GoddessAbilityRow extends Row {
  readonly goddess: number;
  readonly level: number;
  /** The star that unlocks it. */
  readonly star: number;
  readonly name: string;
  readonly icon: string;
  readonly desc: string;
  /** Where it grows with a count: which count, what each of it gives, and a line with the count {0} and the gain {1}. */
  readonly type?: number;
  readonly factor?: string;
  readonly desc1?: string;
}

/** A point of the star chart; they are lit in the order of their ids. */
export interface StarLightRow extends Row {
  /** The stars of all goddesses that it takes. */
  readonly star: number;
  readonly prop: string;
}

/** What opens a place beside the hero: either of them. */
export interface GoddessPlaceRow extends Row {
  readonly vip: number;
  readonly growUp: number;
}

export interface GoddessAttireRow extends Row {
  readonly goddessId: number;
  /** Its name. */
  readonly attire: string;
  readonly des?: string;
  /** The names of its tags: "限定,夏日". */
  readonly label?: string;
  readonly cost?: readonly Pair[];
  /** The picture on its card. */
  readonly icon?: string;
  /** Set where she stands still in it. */
  readonly image?: number | string;
  /** What it gives the hero, and what it gives her. */
  readonly prop?: string | readonly PropPair[];
  readonly goddessProp?: string | readonly PropPair[];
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
    goddessAbility: GoddessAbilityRow;
    goddessStarLight: StarLightRow;
    goddessPlace: GoddessPlaceRow;
    goddessAttire: GoddessAttireRow;
    onetouch: OneTouchRow;
  }
}
declare module '#scene/unit/rows' {
  interface NewGodRow {
    /** What she gives the hero. */
    readonly prop?: string;
    /** The words of her banner, as the `floatingWord` of a skill has them. */
    readonly bless?: string;
  }
}
