import { tableOf } from '#core/tables/config';
import type { PropSource } from '#core/player/PropUtil';
import type { Row } from '#core/tables/Table';
import { questions } from '#core/questions';
import type { GodSkillInfo } from './godSkillCell.ts';

/** A goddess's large animated figure, and her voice. */
export interface GoddessLook {
  readonly skeletonRes?: string;
  readonly voice?: readonly string[];
  /** Set where the figure is a still picture. */
  readonly image?: number | string;
}

export interface GoddessRow extends Row, GoddessLook {
  /** Where the goddess's figure stands if not in the middle: "x,y". */
  readonly offsetpos?: string;
  readonly name: string;
  readonly quality: number;
  readonly godType?: number;
  readonly headPortraitRes?: string;
  readonly showRes?: number;
  readonly talentSkill?: number;
  readonly monsterId?: number;
}

/**
 * What the popups about a goddess ask the goddesses' features. Each feature answers when it loads:
 * `answerGoddessTips({ record: (id) => goddessModel.getGoddessByID(id) })`. By default the player has no goddess.
 */
class GoddessFacts {
  row = (id: number): GoddessRow | undefined => tableOf('goddess')?.get(id) as GoddessRow | undefined;
  record = (_id: number): { readonly level: number; readonly star: number } | undefined => undefined;
  /** The attire that the goddess wears. */
  attire = (_id: number): GoddessLook | undefined => undefined;
  /** The resource of the goddess's body, in the attire that she wears. */
  body = (id: number): number => this.row(id)?.showRes ?? 0;
  skills = (_id: number): readonly GodSkillInfo[] => [];

  /** What opens a place beside the hero, from 0 on; nothing once it is open. */
  placeLock = (_place: number): { readonly vip: number; readonly growUp: number } | undefined => undefined;

  /** The goddess's own attack at a level. */
  attack = (_id: number, _level: number): number => 0;
  jewelryProps = (_id: number): PropSource => null;
  tarotProps = (_id: number): PropSource => null;
  dressProps = (_id: number): PropSource => null;
}

export const goddessFacts = new GoddessFacts();
export const answerGoddessTips = questions('goddessTips', goddessFacts, ['row']);
