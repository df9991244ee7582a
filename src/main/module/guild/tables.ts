import type { CostSource } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** A post; the leader's row is the first. */
export interface GuildOrderRow extends Row {
  readonly name: string;
  /** How many may hold it, by the guild's level: "1,1,2". Empty for any number. */
  readonly count: string;
  /** What it permits. */
  readonly orders: readonly number[];
}

/** By the guild's level. */
export interface GuildLevelRow extends Row {
  readonly memberCount: number;
  /** The fund at which the guild rises; 0 at the top. */
  readonly need: number;
  /** What it costs to found a guild of this level, and what its founder gets. */
  readonly createCost?: string;
  readonly createReward?: string;
}

/** A guild skill at one level. */
export interface GuildSkillRow extends Row {
  readonly guildSkillId: number;
  readonly level: number;
  readonly name: string;
  readonly icon: string;
  readonly des: string;
  /** What `addParam` is: 1 an item and its count, 2 attributes, 3 attributes in the war, 4 hundredths of a percent. */
  readonly addtype: number;
  readonly addParam: string;
  /** The donated points and the guild level that this level takes. */
  readonly points: number;
  readonly guildLevel: number;
}

/** A kind of donation. */
export interface GuildDonationRow extends Row {
  /** The currency that it is paid in: 1 or 2. */
  readonly type: number;
  readonly time: number;
  readonly need: number;
  readonly name: string;
  readonly icon: string;
  readonly reward: readonly Pair[];
}

export interface GuildQuestRow extends Row {
  readonly type: number;
  readonly need: number;
  /** With {0} for the progress. */
  readonly title: string;
  readonly reward: readonly Pair[];
  readonly menuId: number;
}

/** A reward for the day's task points. */
export interface GuildQuestBoxRow extends Row {
  readonly need: number;
  readonly reward: readonly Pair[];
}

export interface GuildActivityRow extends Row {
  readonly icon: string;
  readonly name: string;
  readonly des: string;
  readonly times: number;
  /** Minutes after midnight. */
  readonly openTime: number;
  readonly endTime: number;
  readonly noteId: string;
  readonly condition?: CostSource;
}

/** A boss that members can call. */
export interface GuildBossRow extends Row {
  readonly cost: string;
  readonly portGroupId: number;
}
/** What a place in its damage ranking gives: "1" or "4,10". */
export interface GuildBossRankRow extends Row {
  readonly rank: string;
  readonly reward: string;
}

/** A goal for a member's damage on the boss with the treasure. */
export interface GuildBossGoalRow extends Row {
  readonly act: number;
  readonly reward: readonly Pair[];
}
/** What the treasure can give. */
export interface GuildBossTreasureRow extends Row {
  readonly rewardCtp: readonly Pair[];
}

/** A wave of the boss invasion, by its number. */
export interface GuildInvadeRow extends Row {
  readonly reward: readonly Pair[];
  readonly portMonsterId: number;
}

/** A box for the score in the trial. */
export interface GuildChallengeGiftRow extends Row {
  readonly need: number;
  readonly reward: readonly Pair[];
}

declare module '#battle/buffs/FamilySLBuffRender' {
  interface GuildChallengeBuffRow {
    /** 2 for a buff of all members; any other is the player's own. */
    readonly type: number;
    /** How often a player may buy it. */
    readonly times: number;
    /** Points for the first one, and how much more for each further one. */
    readonly cost: number;
    readonly extraCost: number;
  }
}

declare module '#core/tables/config' {
  interface ConfigRows {
    guildOrder: GuildOrderRow;
    guildLevel: GuildLevelRow;
    guildSkill: GuildSkillRow;
    guildTask: GuildDonationRow;
    guildQuest: GuildQuestRow;
    guildQuestBox: GuildQuestBoxRow;
    guildActivity: GuildActivityRow;
    guildBoss: GuildBossRow;
    guildBossRank: GuildBossRankRow;
    guildBossGoal: GuildBossGoalRow;
    guildBossTreasure: GuildBossTreasureRow;
    guildInvade: GuildInvadeRow;
    guildChallengeGift: GuildChallengeGiftRow;
  }
}

export const Post = { member: 1, vice: 4, leader: 5 } as const;
export const GuildActivity = { invasion: 1, trial: 3, contribution: 4, donation: 5, boss: 6 } as const;
export const GuildItem = { contribution: 17, fund: 23, taskPoints: 74, book: 1029 } as const;
/** What a guild skill is given. */
export const SkillDonation = { contribution: 1, book: 2 } as const;

/** Rows of `common`. */
export const GuildConstant = {
  absentDays: 511,
  impeachCost: 546,
  founderGift: 32_001,
  dailyContribution: 32_002,
  /** The price of a red packet, and its shares. */
  packetCost: 32_003,
  packetShares: 32_004,
  personalSkills: 32_005,
  /** Cost and points of the two donations to a skill. */
  voteCost: 32_006,
  votePoints: 32_007,
  bookCost: 32_008,
  bookPoints: 32_009,
  /** Seconds that the dead wait in the guild's plays, and the price of rising at once. */
  revivalWait: 32_010,
  revivalCost: 32_011,
  /** The goddesses who can be called into the trial, each with her price in diamonds. */
  trialGoddesses: 32_012,
  /** Seconds that she stays. */
  trialStay: 536,
} as const;

export const GuildRed = {
  applications: 93,
  house: 94,
  all: 96,
  tasks: 137,
  activities: 138,
  boss: 139,
  skills: 141,
  guildSkills: 145,
  personalSkills: 146,
  daily: 147,
  /** Declared by another feature, and shown on the guild's button too. */
  other: 154,
  leftDonation: 382,
  rightDonation: 383,
  helpGifts: 395,
  /** Declared by the guild war. */
  war: 417,
  hallOfActivities: 2127,
  trial: 2129,
} as const;

/** The house's pages. */
export const HousePage = { help: 0, boxes: 1, packets: 2, log: 3 } as const;
