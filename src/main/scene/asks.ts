import type { FightAction, FightBuff, SceneAdsorption, SceneCollide, ScenePoint } from '#protocol/scene';
import type { PropDict } from '#core/player/props';
import { questions } from '#core/questions';
import type { Spot } from './move/DirUtil.ts';
import type { BasicInfo } from './unit/RoleInfo.ts';
import type { Role } from './unit/Role.ts';
import type { MonsterRow } from './unit/rows.ts';

/** A place in the team that goes with the hero; `godId` 0 is an empty one. */
export interface FightSlot {
  readonly godId: number;
}

/** How an action moves units. */
export type ActionMoves = SceneCollide | readonly ScenePoint[] | readonly SceneAdsorption[];

export interface CampBattle {
  readonly kind: number;
  /** 1 or 2. */
  readonly camp: number;
  readonly rank: number;
}
export interface FallenBoss {
  readonly status: number;
  readonly rebirthTime: number;
}
export interface Title {
  destroy(): void;
}

/** Questions that the scene asks features of higher layers, with the default answers. */
export const asks = {
  /** Whether the player has turned this setting on; its number is one of `Switch`. */
  setting: (_switch: number): boolean => false,
  fightGoddesses: (): readonly FightSlot[] => [],
  /** The attire of an owned goddess. */
  goddessSkin: (_godId: number): number => 0,
  /** The body of a goddess in an attire; 0 leaves it to her table. */
  goddessBody: (_godId: number, _skin: number): number => 0,
  /** The pet that the player shows, 0 for none. */
  shownPet: (): number => 0,
  petLevel: (_petId: number): number => 0,
  petBody: (_petId: number, _level: number): number => 0,
  /** The hero's badges. Without an answer the hero keeps those that the server has sent. */
  heroRelic: (): BasicInfo['fabaoId'] => undefined,
  heroTitle: (): BasicInfo['titleid'] => undefined,
  heroPeerage: (): BasicInfo['peerage'] => undefined,
  /** The guild of the hero; null while he is in no guild. */
  heroGuild: (): BasicInfo['familyInfo'] => undefined,
  /** An effect that the hero's thunder equipment keeps on its body, "" for none. */
  thunderEffect: (): string => '',
  monsterProps: (_row: MonsterRow): PropDict => ({}),
  /** The boss that stays on the field while its fight is loaded. */
  stageBoss: (): Role | null => null,
  /** When players last hit the hero, by their ids. */
  hitsOnHero: (): Readonly<Record<number, number>> => ({}),
  /** The id of the statue's unit in the guild war. */
  warStatue: (): number => 0,
  /** Whether this monster is a flag of the guild war. */
  isWarFlag: (_monsterId: number): boolean => false,
  /** What is known of the guild war's flag whose unit has this id. */
  warFlag: (_onlyId: number): { status: number; familyId?: number } | null => null,
  familyId: (): number => 0,
  /** What a member's post in his guild is called. */
  familyPost: (_post: number): string => '',
  /** A boss of the two camps that will rise again, and the title that says when; it goes on the boss's figure. */
  fallenBoss: (_onlyId: number): FallenBoss | null => null,
  fallenTitle: (_boss: Role, _entry: FallenBoss): Title | null => null,
  /** The battle of two camps: its kind, the hero's camp and rank in it; 0 where there is none. */
  campBattle: (): CampBattle => ({ kind: 0, camp: 0, rank: 0 }),
  /** A tester wants to see the hit points of monsters. */
  showsMonsterHp: (): boolean => false,
  isFriend: (_playerId: number): boolean => false,
  friendsFull: (): boolean => false,
  abyssLayer: (): number => 0,
  /** Plays a dialog with an NPC; `end` runs after its last line. */
  npcDialog: (_dialogId: number, _end: () => void): void => {},

  // The battle.
  /** Number of enemies in the running battle. */
  enemyCount: (): number => 0,
  /** Plays in which nobody is told what was picked up. */
  quietDrops: (): readonly number[] => [],
  /** The hero has entered a shared scene, so its last attackers are forgotten. */
  fightsOver: (): void => {},
  /** The id of the world boss's unit. */
  worldBoss: (): number => 0,
  /** The id of the unit of the boss that the guild has called. */
  guildBoss: (): number => 0,
  /** The world boss or the guild's boss has moved to this place: its drops will fall here. */
  bossMoved: (_place: Spot): void => {},
  /** Notes who hits whom, before the action is shown. */
  noteAction: (_action: FightAction): void => {},
  /** Shows an action; with `hitsOnly` its caster does nothing. */
  playAction: (_action: FightAction, _hitsOnly: boolean, _moves?: ActionMoves, _dir?: number): void => {},
  addBuff: (_buff: FightBuff): void => {},
};

/** For features: `answerScene({ shownPet: () => petModel.showCfgId })`. */
export const answerScene = questions('scene', asks, ['quietDrops']);
