import type { PropInfo } from '#protocol/player';
import type { Chance } from './chances.ts';

/** What others know of a player, whether anybody plays him or not. */
export interface Person {
  readonly id: number;
  readonly server: number;
  readonly name: string;
  /** The publishing channel of the player's client. */
  readonly channel?: string;
  /** 1 for a woman. */
  readonly sex: number;
  readonly level: number;
  /** Stage of the job. */
  readonly reinStage: number;
  readonly power: number;
  /**
   * The attributes, set for players. Fights only read those that change single blows: the rest follows from the power.
   */
  readonly props?: PropInfo;
  /** Passive skills that work by chance, set for players. */
  readonly chances?: readonly Chance[];
  readonly vipLv: number;
  /** 1 month card, 2 supreme card, 3 both. */
  readonly vipCard: number;
  readonly head: number;
  readonly headFrame: number;
  readonly chatFrame: number;
  /** Pieces of equipment that are seen on the figure; 0 for none. */
  readonly cloth: number;
  readonly weapon: number;
  /** What the figure really shows as clothes and as a weapon: the kind of look and its id. */
  readonly showStand?: { readonly clothInfo: number[]; readonly weaponInfo: number[] };
  /** The visible wing. */
  readonly wingId?: number;
  /** The title over the person's head. */
  readonly titleId?: number;
  /** The pet that follows the person: its row, its level, and what it casts. */
  readonly pet?: { readonly id: number; readonly level: number; readonly skills: readonly number[] };
  /** The relic that floats beside the person. */
  readonly relicId?: number;
  /** The rank in the battle of two camps. */
  readonly grade?: number;
  /** The goddesses who go with the person. */
  readonly team: readonly number[];
  /** All goddesses of a player by their ids: the share of his attack that each inherits, and her own attack. */
  readonly goddesses?: Readonly<Record<number, { readonly inherits: number; readonly attack: number }>>;
  readonly guild: Guild | undefined;
  /** 5 the guild's master, 4 his deputy, 1 a member, 0 without a guild. */
  readonly post: number;
  readonly online: boolean;
}

/** What each job stage counts in a total level: 3050 is level 50 of job stage 3. */
export const STAGE_IN_TOTAL = 1000;
/** Level and job stage in one number, as tables and messages have it. */
export const totalLevel = ({ level, reinStage }: Pick<Person, 'level' | 'reinStage'>): number =>
  reinStage * STAGE_IN_TOTAL + level;

export interface Guild {
  readonly id: number;
  readonly server: number;
  readonly name: string;
  readonly level: number;
}

/** Makes the id of a player, robot or guild: the operator, five digits for the server, and ten for the number on it. */
export const idOn = (server: number, number: number): number => 1e15 + server * 1e10 + number;
