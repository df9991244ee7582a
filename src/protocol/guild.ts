import type { ChatBadge } from './chat.ts';
import type { byte, int, long, text } from './wire.ts';

export interface FamilyMember {
  id: long;
  name: text;
  /** The member's post: 5 the leader, 4 a vice leader, 1 a plain member. */
  offer: int;
  /** How much the member has added to the guild's fund. */
  fund: int;
  power: long;
  /** When the member went offline; 0 while he is online. */
  logouttime: long;
  head: int;
  headFrame: int;
  blueDiamondInfo: ChatBadge | null;
  /** The contribution that the member has earned in all. */
  wholeVote: int;
  /** The contribution that he has earned today. */
  dailyVote: int;
  /** The contribution that he can spend. */
  vote: int;
  joinTime: long;
  vipLevel: int;
  /** 1 month card, 2 supreme card, 3 both. */
  hasCard: byte;
}

/** The player's own guild. */
export interface FamilyRecord {
  id: long;
  name: text;
  leaderName: text;
  notice: text;
  fund: int;
  level: int;
  joinLimitPower: long;
  autoJoin: byte;
  info: FamilyMember | null;
}

/** A guild as others see it. */
export interface FamilySummary {
  id: long;
  fname: text;
  level: int;
  leaderName: text;
  memberSize: int;
  /** The combat power that it asks for, if `needCheck` is set. Otherwise an officer decides. */
  limit: long;
  needCheck: byte;
  familyFund: int;
}

export interface FamilyApplicant {
  id: long;
  name: text;
  level: int;
  power: long;
  head: int;
  headFrame: int;
}

export interface FamilySkill {
  skillid: int;
  level: int;
}
/** What has been donated towards a guild skill's next level. */
export interface FamilySkillPoints {
  skillid: int;
  points: int;
}
export interface FamilySkillDonor {
  name: text;
  offer: int;
  count: int;
  value: int;
}

/** Boxes of one kind in the guild house; `id` is their item. */
export interface FamilyBox {
  id: int;
  count: int;
}
export interface FamilyBoxLog {
  time: long;
  giver: text;
  giverOffer: int;
  receiver: text;
  receiverOffer: int;
  boxId: int;
  count: int;
}
export interface FamilyPacket {
  id: int;
  name: text;
  offer: int;
  diamonds: int;
  /** The number of shares that are left. */
  left: int;
  /** The diamonds that the player has drawn from it; 0 before he has. */
  taken: int;
}

export interface FamilyCount {
  id: int;
  count: int;
}
export interface FamilyDonation {
  taskId: int;
  progress: int;
}
export interface FamilyTrialBuff {
  buffId: int;
  count: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Founds a guild of this level. */
    c_3200(name: text, level: int): void;
    /** Applies to a guild. */
    c_3202(familyId: long): void;
    /** Answers an application: 1 accepts it. */
    c_3204(playerId: long, agree: byte): void;
    /** Leaves the guild. */
    c_3208(): void;
    /** Asks for the server's guilds. */
    c_3211(page: int): void;
    /** Gives a member the post of a row of `guildOrder`. */
    c_3216(memberId: long, orderId: int): void;
    /** Kicks a member out. */
    c_3218(memberId: long): void;
    /** Passes the leadership on. */
    c_3220(memberId: long): void;
    /** Asks for the members. */
    c_3222(): void;
    c_3226(notice: text): void;
    c_3230(joinLimitPower: long, autoJoin: byte): void;
    /** Impeaches the leader. */
    c_3234(): void;
    /** Hands out boxes of the house. */
    c_3237(memberId: long, boxId: int, count: int): void;
    /** Hands out a red packet. */
    c_3241(): void;
    /** Takes a share of a red packet. */
    c_3242(packetId: int): void;
    /** Claims the daily contribution. */
    c_3244(): void;
    /** Asks for the state of the founders' gift. */
    c_3247(): void;
    /** Donates to a guild skill: 1 contribution, 2 a book. */
    c_3254(skillId: int, way: byte): void;
    /** Asks who has donated to a guild skill. */
    c_3257(skillId: int): void;
    /** Raises a personal skill. */
    c_3259(skillId: int): void;
    /** Claims the reward of a task. */
    c_3277(taskId: int): void;
    /** Claims a box of task points. */
    c_3279(boxId: int): void;
    /** Enters the boss invasion. */
    c_5604(): void;
    /** Enters the boss invasion at the player's best wave. */
    c_5612(): void;
    /** Asks for the player's donations of today. */
    c_5701(): void;
    /** Makes a donation. */
    c_5705(taskId: int): void;
    /** Asks for the player's record of the guild trial. */
    c_5901(): void;
    /** The player has left the fight against the called boss. */
    c_6213(): void;
  }
  interface Answers {
    n_3201: { family: FamilyRecord | null };
    /** The guilds to which the player has applied, and the time from which he may join one. */
    n_3203: { familyIds: long[]; canJoinTime: long };
    n_3205: { applies: FamilyApplicant[] | null };
    /** An application has been answered. */
    n_3206: { playerId: long };
    /** A member has left or was removed. */
    n_3209: { memberId: long };
    n_3212: { familys: FamilySummary[] | null };
    n_3214: { info: FamilyMember | null };
    n_3223: { members: FamilyMember[] | null };
    n_3236: { boxes: FamilyBox[] | null; logs: FamilyBoxLog[] | null };
    /** The player has handed out a box. */
    n_3238: { boxId: int };
    /** Today's red packets, and how many the player may still hand out. */
    n_3243: { packets: FamilyPacket[] | null; sendsLeft: int };
    /** The counts of the guild's activities; `status` is 1 once the daily contribution is claimed. */
    n_3245: { counts: FamilyCount[] | null; status: byte };
    /** Until when founders get the gift, and for how many more founders there is one. */
    n_3248: { endTime: long; left: int };
    n_3253: { guildSkills: FamilySkill[] | null; personSkills: FamilySkill[] | null };
    /** `votesLeft`: how often the player may still donate contribution today. */
    n_3255: { points: FamilySkillPoints[] | null; votesLeft: int };
    /** A guild skill has another level. */
    n_3256: { skills: FamilySkill | null };
    n_3258: { donors: FamilySkillDonor[] | null };
    /** A personal skill has another level. */
    n_3260: { skills: FamilySkill | null };
    /** Progress by the tasks' types, claimed tasks and claimed boxes. */
    n_3276: { rates: FamilyCount[] | null; recList: int[]; boxes: int[] };
    n_5702: { familyTasks: FamilyDonation[] | null };
    n_5704: { familyTasks: FamilyDonation[] | null };
    n_5902: { rewardedBoxes: int[]; familyExerciseTimes: int; score: int };
    /** Purchases of all members, the player's own purchases, and the points that he can spend. */
    n_5913: { familyBuffs: FamilyTrialBuff[] | null; myBuffs: FamilyTrialBuff[] | null; points: int };
    /** A buff has been gained in the trial. */
    n_5917: { buffId: int };
  }
}
