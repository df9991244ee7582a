import { observer } from '#pub';
import type { AngerInfo } from '#protocol/battle';
import type { FightHit } from '#protocol/scene';
import { SkillExtract } from '../skill/SkillExtract.ts';
import type { FightSkillRow } from '../skill/rows.ts';

/** The anger of a side has changed; one was full and has been let out, with the side. */
export const ANGER_CHANGED = 963;
export const ANGER_FIRED = 964;

/** Sides by the server's numbers. */
export const AngerSide = { own: 1, other: 2 } as const;
const NONE = -1;
/** What a blow brings to who strikes, and to who is struck. */
const GAIN = { strike: 4, great: 9, struck: 3 };
const GREAT = 1;

/** What both sides of a fight gather for their large skills. */
export class AngerModel {
  readonly maxAnger = 1000;
  private readonly sides = new Map<number, number>();

  /** -1 for a side that has none. */
  getAnger(side: number): number {
    return this.sides.get(side) ?? NONE;
  }

  /** The records of a fight that is replayed. */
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
    this.gain(AngerSide.own, row?.type === GREAT ? GAIN.great : GAIN.strike);
  }
  calculateDefAnger(_hit: FightHit, _row?: FightSkillRow): void {
    this.gain(AngerSide.own, GAIN.struck);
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

  /** A new play: everybody is calm, or has no anger where nobody counts it. */
  reset(counts: boolean): void {
    this.sides.clear();
    if (counts) this.sides.set(AngerSide.own, 0);
    observer.post(ANGER_CHANGED);
  }
}

export const angerModel = new AngerModel();
