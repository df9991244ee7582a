import type { FightHit, ScenePlayer } from '#protocol/scene';
import type { GridKey } from '#core/items/gridSource';
import type { PropDict } from '#core/player/props';
import { questions } from '#core/questions';
import type { LayoutOffset } from '#core/views/ShowOpt';
import type { Spot } from '#scene/move/DirUtil';
import type { Role } from '#scene/unit/Role';
import type { RoleRecord } from '#scene/unit/RoleInfo';
import type { MonsterRow } from '#scene/unit/rows';

/** What the present wave of a stage brings. */
export interface Wave {
  readonly isBoss: boolean;
  readonly monsterCfg: MonsterRow;
  /** Kills that complete the wave, and how many monsters stand on the field at once. */
  readonly count: number;
  readonly limit: number;
  /** The fallen come back one by one, instead of all together once the last one is down. */
  readonly refresh: boolean;
}

/** The look of the robots of a stage. */
export interface RobotLook {
  readonly resBody: number;
  readonly resWeapon: number;
  readonly props: PropDict;
}
/** Another player whom the hero may meet on the field. */
export interface Encounter {
  readonly id: number;
  readonly record?: Partial<RoleRecord>;
}

/** Questions that the battle asks features of higher layers, with the default answers. */
export const battleAsks = {
  // ---- the stage ----
  wave: (): Wave | null => null,
  /** A wave of another group of stages, as the daily trial has them; nothing behind the last one. */
  waveOf: (_groupId: number, _wave: number): Wave | null | undefined => undefined,
  /** Number of the present wave, from 0 on: it names the points of the map. */
  waveIndex: (): number => 0,
  /** Kills that the server has counted in the present wave. */
  waveKills: (): number => 0,
  /** Sends the server the units that these hits kill. Called before the hits change the hit points. */
  killMonsters: (_attacker: Role | undefined, _hits: readonly FightHit[]): void => {},
  heroEntered: (): void => {},
  /** The boss that may be challenged now, as a row of the monster table. */
  bossToChallenge: (): MonsterRow | undefined => undefined,
  /** Why the next stage is still closed; nothing when it is open. */
  nextStageLock: (): string => '',
  challenge: (_monsterId: number): void => {},
  robotLook: (): RobotLook | null => null,

  /** The id of the skill that the stage's energy gives, 0 for none. */
  bonusSkill: (): number => 0,
  /** The hero has cast that skill. */
  bonusSkillCast: (): void => {},
  /** Number of the stage that is being played. */
  stage: (): number => 0,

  // Fights that the server has worked out.
  /** Shows the large life bar of a boss; called once more, with `again`, when the fight begins. */
  bossBar: (_unit: Role, _again: boolean, _offset?: LayoutOffset): void => {},
  closeBossBar: (): void => {},
  /** The stars of the piece of abyss equipment with this id that the player has just got. */
  gainedAbyssStar: (_itemId: number): number | undefined => undefined,
  /** What the couple's dungeon adds to the rewards of the daily trial. */
  coupleRewards: (): readonly GridKey[] => [],
  /** For the advice after a loss: whether the offer for a first recharge is open. */
  rechargeOffered: (): boolean => false,
  /** For the same advice: whether a shop that closes soon still has goods. */
  limitShopOpen: (): boolean => false,
  /** The team of a unit in the maze of gods, from 0 on. */
  mazeTeam: (_unitId: number): number => 0,
  /** The talent that a state of that maze stands for, in words at the player's level. */
  mazeTalentText: (_buffId: number): string => '',
  /** The player's part in the match of goddesses: 0 a viewer, 1 the attacker, 2 the defender. */
  matchSide: (): number => 0,
  /** The hero's partner against the team's boss. */
  teamPartner: (): ScenePlayer | null => null,
  /** Where a player of the team begins a fight of the team dungeon; null leaves the hero where it is. */
  teamPlace: (_playerId: number): Spot | null => null,

  // ---- other players on the field ----
  arenaClosed: (): boolean => false,
  encounters: (): readonly Encounter[] => [],

  // Skills. An empty list leaves it to the tables.
  heroSkills: (): readonly number[] => [],
  goddessSkills: (_godId: number): readonly { readonly id: number; readonly level: number }[] => [],
  petSkills: (_petId: number): readonly number[] => [],
  skillLevel: (_skillId: number): number => 1,
  /** Shows the banner of a skill. */
  skillBanner: (_rowId: number): void => {},
  /** The attack of one of the hero's goddesses, with what she inherits; 0 for one whom he doesn't have. */
  goddessAttack: (_godId: number): number => 0,
  /** The goddess whom a monster of the server's battles stands for, 0 for none. */
  goddessOfMonster: (_monsterId: number): number => 0,

  /** The id of the unit of the eternal battlefield's boss. */
  eternalBoss: (): number => 0,
  /** Cross-server teams may hide their goddesses, with the names of all skills, and the effects. */
  hidesTeamGoddesses: (): boolean => false,
  hidesTeamEffects: (): boolean => false,
};

/** For features: `answerBattle({ wave: () => portModel.getPortMonster() })`. */
export const answerBattle = questions('battle', battleAsks);
