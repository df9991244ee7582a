import type { CostSource } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** A post in the guild. The leader's row is the first. */
export interface GuildOrderRow extends Row {
  readonly name: string;
  /** How many members may hold the post, by the guild's level: "1,1,2". Empty for any number. */
  readonly count: string;
  /** The permissions of the post: values of `FamilyModel.ORDER_…`. */
  readonly orders?: readonly number[];
}

/** A level of the guild; the row's id is the level. */
export interface GuildLevelRow extends Row {
  readonly memberCount: number;
  /** The fund that raises the guild to the next level; 0 at the top. */
  readonly need: number;
  /** The price of founding a guild of this level; missing where that isn't possible. */
  readonly createCost?: string;
  /** The founder's reward. */
  readonly createReward?: string;
}

/** A guild skill at one level. */
export interface GuildSkillRow extends Row {
  readonly guildSkillId: number;
  readonly level: number;
  readonly name: string;
  readonly icon: string;
  readonly des: string;
  /**
   * The form of `addParam`: 1 an item and its count, 2 attributes, 3 attributes in the war, 4 hundredths of a percent.
   */
  readonly addtype: number;
  readonly addParam: string;
  /** The donated points that raise the skill to this level. */
  readonly points?: number;
  /** The guild level that this level asks for. */
  readonly guildLevel: number;
}

/** A donation to the guild's fund. */
export interface GuildDonationRow extends Row {
  /** The currency that it is paid in: 1 or 2. */
  readonly type: number;
  /** How often a member may make this donation in a day. */
  readonly time: number;
  /** The amount of that currency. */
  readonly need: number;
  readonly name: string;
  readonly icon: string;
  readonly reward: readonly Pair[];
}

export interface GuildQuestRow extends Row {
  readonly type: number;
  readonly need: number;
  /** The task's text, with {0} for the progress. */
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
/** The reward for a place in a called boss's damage ranking. */
export interface GuildBossRankRow extends Row {
  /** One place, "1", or the first and the last of several, "4,10". */
  readonly rank: string;
  readonly reward: string;
}

/** A goal for a member's damage on the boss with the treasure. */
export interface GuildBossGoalRow extends Row {
  /** The damage. */
  readonly act: number;
  readonly reward: readonly Pair[];
}
/** The rewards that the treasure can give. */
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
    /** 2 for a buff that works for all members; others work for their buyer alone. */
    readonly type: number;
    /** How often a player may buy the buff. */
    readonly times: number;
    /** The price of the first purchase, in points. */
    readonly cost: number;
    /** How much each further purchase adds to the price. */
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
/** The two ways to donate to a guild skill. */
export const SkillDonation = { contribution: 1, book: 2 } as const;

/** Rows of `common`. */
export const GuildConstant = {
  absentDays: 511,
  impeachCost: 546,
  founderGift: 32_001,
  dailyContribution: 32_002,
  /** The price of a red packet. */
  packetCost: 32_003,
  /** The number of shares in a red packet. */
  packetShares: 32_004,
  personalSkills: 32_005,
  /** Price and points of the two donations to a guild skill. */
  voteCost: 32_006,
  votePoints: 32_007,
  bookCost: 32_008,
  bookPoints: 32_009,
  /** Seconds until a dead player revives in the guild's plays. */
  revivalWait: 32_010,
  /** The price of reviving at once. */
  revivalCost: 32_011,
  /** The goddesses who can be called into the trial, each with her price in diamonds. */
  trialGoddesses: 32_012,
  /** How many called bosses pay a player in a day. A server without this row sets no limit. */
  bossRewards: 32_013,
  /** Seconds that a called goddess stays. */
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
