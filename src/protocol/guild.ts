import type { ChatBadge } from './chat.ts';
import type { byte, int, long, text } from './wire.ts';

export interface FamilyMember {
  id: long;
  name: text;
  /** His post: 5 the leader, 4 a vice leader, 1 a plain member. */
  offer: int;
  /** What he has added to the guild's fund. */
  fund: int;
  power: long;
  /** 0 while he is online. */
  logouttime: long;
  head: int;
  headFrame: int;
  blueDiamondInfo: ChatBadge | null;
  /** His contribution: in all, today, and what he can spend. */
  wholeVote: int;
  dailyVote: int;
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

/** Boxes of one kind in the house, by their item. */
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
  /** Shares that nobody has taken yet. */
  left: int;
  /** What the player has drawn from it; 0 before. */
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
    /** Hands out a red packet, and takes a share of one. */
    c_3241(): void;
    c_3242(packetId: int): void;
    /** Claims the daily contribution. */
    c_3244(): void;
    /** Asks how the founders' gift stands. */
    c_3247(): void;
    /** Donates to a guild skill: 1 contribution, 2 a book. */
    c_3254(skillId: int, way: byte): void;
    /** Asks who has donated to a guild skill. */
    c_3257(skillId: int): void;
    /** Raises a personal skill. */
    c_3259(skillId: int): void;
    /** Claims a task, and a box of task points. */
    c_3277(taskId: int): void;
    c_3279(boxId: int): void;
    /** Enters the boss invasion. */
    c_5604(): void;
    /** Enters it from the best wave. */
    c_5612(): void;
    /** Asks for today's donations, and makes one. */
    c_5701(): void;
    c_5705(taskId: int): void;
    /** Asks for the player's record of the guild trial. */
    c_5901(): void;
    /** The player has left the fight against the called boss. */
    c_6213(): void;
  }
  interface Answers {
    n_3201: { family: FamilyRecord | null };
    /** Where the player has applied, and from when he may join a guild. */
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
    /** Until when founders get the gift, and how many more of them. */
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
    /** What the guild's members have bought, what the player himself has bought, and the points that he can spend. */
    n_5913: { familyBuffs: FamilyTrialBuff[] | null; myBuffs: FamilyTrialBuff[] | null; points: int };
    /** A buff has been gained in the trial. */
    n_5917: { buffId: int };
  }
}
