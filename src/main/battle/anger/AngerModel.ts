import { observer } from '#pub';
import type { AngerInfo } from '#protocol/battle';
import type { FightHit } from '#protocol/scene';
import { SkillExtract } from '../skill/SkillExtract.ts';
import type { FightSkillRow } from '../skill/rows.ts';

/** The anger of a side has changed. */
export const ANGER_CHANGED = 963;
/** Posted with the side whose anger was full and is used up now. */
export const ANGER_FIRED = 964;

/** Sides by the server's numbers. */
export const AngerSide = { own: 1, other: 2 } as const;
const NONE = -1;
/** Anger for a hit, for the hit of a great skill, and for being hit. */
const GAIN = { hit: 4, greatHit: 9, beingHit: 3 };
const GREAT = 1;

/** The anger that both sides of a fight gather for their great skills. */
export class AngerModel {
  readonly maxAnger = 1000;
  private readonly sides = new Map<number, number>();

  /** -1 for a side that has none. */
  getAnger(side: number): number {
    return this.sides.get(side) ?? NONE;
  }

  /** Takes over the anger that the report of a replayed fight gives. */
  updateAnger(infos: readonly AngerInfo[] | null | undefined): void {
    for (const { teamId, anger } of infos ?? []) {
      const fired = this.getAnger(teamId) >= this.maxAnger && anger < this.maxAnger;
      this.sides.set(teamId, Math.min(anger, this.maxAnger));
      if (fired) observer.post(ANGER_FIRED, teamId);
    }
    if (infos?.length) observer.post(ANGER_CHANGED);
  }

  // On the field the client counts by itself.

  calculateAtkAnger(_hit: FightHit, row?: FightSkillRow): void {
    this.gain(AngerSide.own, row?.type === GREAT ? GAIN.greatHit : GAIN.hit);
  }
  calculateDefAnger(_hit: FightHit, _row?: FightSkillRow): void {
    this.gain(AngerSide.own, GAIN.beingHit);
  }
  /** Full anger makes all great skills of the hero and its goddesses ready at once. */
  private gain(side: number, anger: number): void {
    const sum = Math.max(0, this.getAnger(side)) + anger;
    const isFull = sum >= this.maxAnger;
    this.sides.set(side, isFull ? 0 : sum);
    if (isFull) {
      SkillExtract.resetOwn();
      observer.post(ANGER_FIRED, side);
    }
    observer.post(ANGER_CHANGED);
  }

  /** Starts a new play. `counts`: the client counts the anger itself, from 0; else it waits for the server's values. */
  reset(counts: boolean): void {
    this.sides.clear();
    if (counts) this.sides.set(AngerSide.own, 0);
    observer.post(ANGER_CHANGED);
  }
}

export const angerModel = new AngerModel();
