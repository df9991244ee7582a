import type { PropDict } from '../core/props.ts';
import { Registry } from '../core/Registry.ts';
import type { BasicInfo, RoleInfo } from './unit/RoleInfo.ts';
import type { Role } from './unit/Role.ts';
import type { MonsterRow } from './unit/rows.ts';

/** A place in the team that goes with the hero; `godId` 0 is an empty one. */
export interface FightSlot {
  readonly godId: number;
}

export interface FallenBoss {
  readonly status: number;
  readonly rebirthTime: number;
}
export interface Title {
  destroy(): void;
}

/** What the scene wants to know of features that lie above it, with the answer that holds while they are missing. */
const neutral = {
  /** The player's switches: 2 no shaking, 4 no other players, 5 no own companions, 8 none of other players. */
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
  /** What the hero shows over and around its head: relic, title, rank, guild. */
  heroBadges: (): Pick<BasicInfo, 'fabaoId' | 'titleid' | 'peerage' | 'familyInfo'> => ({}),
  /** An effect that the hero's thunder equipment keeps on its body, "" for none. */
  thunderEffect: (): string => '',
  monsterProps: (_row: MonsterRow): PropDict => ({}),
  /** The boss that stays on the field while its fight is loaded. */
  stageBoss: (): Role | null => null,
  /** When players last hit the hero, by their ids. */
  hitsOnHero: (): Readonly<Record<number, number>> => ({}),
  /** The guild war: its statue's unit, and what is known of a flag. */
  warStatue: (): number => 0,
  isWarFlag: (_monsterId: number): boolean => false,
  warFlag: (_onlyId: number): { status: number; familyId?: number } | null => null,
  familyId: (): number => 0,
  /** A boss of the two camps that will rise again, and the title that says when; it goes on the boss's figure. */
  fallenBoss: (_onlyId: number): FallenBoss | null => null,
  fallenTitle: (_boss: Role, _entry: FallenBoss): Title | null => null,
  /** A tester wants to see the hit points of monsters. */
  showsMonsterHp: (): boolean => false,
  isFriend: (_playerId: number): boolean => false,
  friendsFull: (): boolean => false,
  abyssLayer: (): number => 0,
  /** Data of another player's goddesses, by his unit. */
  goddessesOf: (_info: RoleInfo): readonly number[] => [],
};
export type SceneAsks = typeof neutral;

const given = new Registry<keyof SceneAsks, unknown>('Answer for the scene');

/** What features have answered. */
export const asks: SceneAsks = { ...neutral };

/** For features: `answerScene({ shownPet: () => petModel.showCfgId })`. Each question has one answer. */
export function answerScene(answers: Partial<SceneAsks>): void {
  for (const [name, answer] of Object.entries(answers)) given.add(name as keyof SceneAsks, answer);
  Object.assign(asks, answers);
}
