import type { GoddessInfo } from '#protocol/goddess';
import type { Pair } from '#core/tables/config';
import type { CostSource, KVData } from '#core/items/costs';
import type { Row } from '#core/tables/Table';
import type { PropPair, WornTarot } from './goddessAsks.ts';

/** A goddess whom the player has. */
export interface GoddessRecord extends GoddessInfo {
  wearTarots: WornTarot[] | null;
}

export interface GoddessRow extends Row {
  readonly name: string;
  /** From 1 to 6. */
  readonly quality: number;
  /** The role in fights: 1 attacker, 2 guardian, 3 supporter. */
  readonly godType: number;
  /** Lists show the highest first. */
  readonly uiSort: number;
  readonly showRes: number;
  /** The large animated figure. */
  readonly skeletonRes: string;
  /** The place of this figure as "x,y", if it isn't the middle. */
  readonly offsetpos?: string;
  readonly voice?: readonly string[];
  /** The items that win the goddess: any one of the pairs is enough. */
  readonly cost: readonly Pair[];
  /** The attributes that the goddess gives the hero. */
  readonly prop: string;
  /** The share of the hero's attack that the goddess gets in fights, in percent. */
  readonly getCharaterProp: number;
  /** The goddess's own attack, in percent of the attack in the row of her level; all of it unless given. */
  readonly attackRate?: number;
  readonly talentSkill: number;
  readonly headPortraitRes: string;
  /** The half-length picture, with or without `_png`. */
  readonly halfPng: string;
  /** The highest level without a star. */
  readonly levelHighest: number;
  /** The places in the team where the goddess fights best, the best first, such as "1,3". */
  readonly lineup?: string;
  /** The monster that represents the goddess in the server's fights. */
  readonly mirrorId?: number;
  /** The monster that has her attributes. */
  readonly monsterId?: number;
  /** The conditions without which the player can't have her. */
  readonly openParam?: CostSource;
  /** The cost of the goddess's rebirth: any one of the pairs is enough. */
  readonly resetCost?: readonly Pair[];
  /** The cost of passing the goddess's level on: any one of the pairs is enough. */
  readonly extendsCost?: readonly Pair[];
  /** 1 for a goddess who isn't in the game yet. */
  readonly shield?: number;
}

/** A level; the row's id is the level, and all goddesses share the table. */
export interface GoddessLevelRow extends Row {
  /** The cost of reaching this level from the one below. */
  readonly cost: readonly Pair[];
  readonly prop: string;
  readonly attack?: number;
}

export interface GoddessStarRow extends Row {
  readonly goddessId: number;
  readonly star: number;
  /** The highest level with this star. */
  readonly levelUp: number;
  /** The goddess's own material; `number` pieces of it are needed. */
  readonly cost: readonly Pair[];
  readonly number: number;
  /** The tag of a second material, and the number of pieces. */
  readonly cost2?: readonly Pair[];
  /** The goddess's whole card. */
  readonly itemId: number;
  readonly prop: string;
}

export interface GoddessSkillRow extends Row {
  readonly goddessId: number;
  readonly skillID: number;
  /** For each level of the skill, the goddess's level or star that it needs, such as "1,40,80". */
  readonly skillLevel: string;
  /** A `SkillGrowth`: the skill grows with the goddess's level (1) or with her stars (2). */
  readonly type: number;
  readonly subscriptIcon?: string;
}

export const MaterialType = { tagged: 1, card: 2, universal: 3 } as const;

/** The row's id is the item. */
export interface GoddessMaterialRow extends Row {
  /** A `MaterialType`. */
  readonly type: number;
  /** The goddess of a whole card. */
  readonly goddessId?: number;
  /** What a whole card gives when it is recycled. */
  readonly goddessSplit?: readonly Pair[];
  readonly tag?: number | string;
  /** What the player gets back for a tagged material when he resets a goddess. */
  readonly split?: readonly Pair[];
}

/** A goddess's ability at one of its levels. */
export interface GoddessAbilityRow extends Row {
  readonly goddess: number;
  readonly level: number;
  /** The star that unlocks this level. */
  readonly star: number;
  readonly name: string;
  readonly icon: string;
  readonly desc: string;
  /** Tells with which number the ability grows, such as the level of the guild. Missing if there is none. */
  readonly type?: number;
  /** What the ability gives for each point of this number. */
  readonly factor?: string | readonly KVData[];
  /** A text with the number {0} and the gain {1}. */
  readonly desc1?: string;
}

/** A point of the star chart. The points are lit in the order of their ids. */
export interface StarLightRow extends Row {
  /** The total of all goddesses' stars that the point needs. */
  readonly star: number;
  readonly prop: string;
}

/** A place in the team opens with the VIP level or with the level of the growth road. */
export interface GoddessPlaceRow extends Row {
  readonly vip: number;
  readonly growUp: number;
}

export interface GoddessAttireRow extends Row {
  readonly goddessId: number;
  /** The name of the attire. */
  readonly attire: string;
  readonly des?: string;
  /** The tags of the attire, such as "限定,夏日". */
  readonly label?: string;
  readonly cost?: readonly Pair[];
  /** The picture on the attire's card. */
  readonly icon?: string;
  /** Set for an attire that has a still picture instead of an animation. */
  readonly image?: number | string;
  /** The attributes for the hero. */
  readonly prop?: string | readonly PropPair[];
  /** The attributes for the goddess. */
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
    /** The attributes that the goddess gives the hero. */
    readonly prop?: string;
    /** The picture with the words of the goddess's banner, like the `floatingWord` of a skill. */
    readonly bless?: string;
  }
}
