import { abyssEquip } from './AbyssEquipModel.ts';
import type { StarCandidate, WornPiece } from './records.ts';
import { starRow } from './tables.ts';

export interface MaterialRow {
  readonly itemInfo: StarCandidate;
  selectCount: number;
}

/** How far some experience carries a star. */
export interface Reach {
  /** The next star to reach; the highest one if the experience is enough for all of them. */
  readonly next: number;
  /** The experience towards `next`, after the stars below have been paid. */
  readonly exp: number;
  /** The experience that `next` costs. */
  readonly cost: number;
  readonly risesOnce: boolean;
  readonly coversAll: boolean;
}

/** The materials that the player has chosen for the star of a piece. */
export class StarFeeding {
  readonly rows: MaterialRow[] = abyssEquip.starEquips.map((itemInfo) => ({ itemInfo, selectCount: 0 }));

  constructor(readonly worn: WornPiece) {}

  get cap(): number {
    return abyssEquip.getJieMaxStar(this.worn.jie);
  }
  get isAtCap(): boolean {
    return this.worn.star >= this.cap;
  }
  get added(): number {
    return this.rows.reduce((sum, row) => sum + row.selectCount * abyssEquip.getStarExp(row.itemInfo), 0);
  }

  reach(added = this.added): Reach {
    const { pos, star } = this.worn;
    let exp = this.worn.exp + added;
    let cost = 0;
    for (let next = star + 1; next <= this.cap; next++) {
      cost = starRow(pos, next)?.cost ?? 0;
      if (cost > exp) return { next, exp, cost, risesOnce: next > star + 1, coversAll: false };
      exp -= cost;
    }
    return { next: Math.max(star, this.cap), exp, cost, risesOnce: !this.isAtCap, coversAll: true };
  }

  /** Whether a part would rather wear one of the chosen pieces. */
  get hasUpgrade(): boolean {
    return this.rows.some(
      ({ itemInfo, selectCount }) => selectCount > 0 && abyssEquip.isUpgrade(itemInfo.id),
    );
  }

  /** Whether the highest star is reached without the last piece of this row. */
  isSuperfluous({ itemInfo }: MaterialRow): boolean {
    return this.reach(this.added - abyssEquip.getStarExp(itemInfo)).coversAll;
  }

  /** Chooses pieces in the order of the rows until one more star is reached. */
  fillNextStar(): void {
    const { exp, cost } = this.reach();
    let need = cost - exp;
    for (const row of this.rows) {
      for (; need > 0 && row.selectCount < row.itemInfo.num; row.selectCount++) {
        need -= abyssEquip.getStarExp(row.itemInfo);
      }
    }
  }

  /** The ids and the counts of the chosen star items, or of the chosen pieces. */
  chosen(starItems: boolean): [ids: number[], counts: number[]] {
    const rows = this.rows.filter((row) => row.selectCount > 0 && !!row.itemInfo.isStarItem === starItems);
    return [rows.map(({ itemInfo }) => itemInfo.id), rows.map(({ selectCount }) => selectCount)];
  }
}
