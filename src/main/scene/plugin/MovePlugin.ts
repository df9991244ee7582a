import { ticker } from '#engine';

/** Something that is moved along a line by the time that passes. */
export interface Movable {
  readonly x: number;
  readonly y: number;
  moveChange(x: number, y: number): void;
  moveEnd(): void;
}

interface Move {
  readonly sx: number;
  readonly sy: number;
  readonly tx: number;
  readonly ty: number;
  readonly time: number;
  passTime: number;
}

/** Moves things in straight lines, in real time whatever the battle's speed. */
export class MovePlugin {
  private static readonly moves = new Map<Movable, Move>();

  /** Moves a target from its present place. If it is already moving, it gets the new destination. */
  static moveTo(target: Movable, tx: number, ty: number, time: number): void {
    if (!this.moves.size) ticker.add(this.tick, this);
    // Taken out first, so that moves advance in the order in which they began.
    this.moves.delete(target);
    this.moves.set(target, { sx: target.x, sy: target.y, tx, ty, time, passTime: 0 });
  }
  static remove(target: Movable): void {
    this.moves.delete(target);
    if (!this.moves.size) ticker.remove(this.tick, this);
  }

  private static tick(elapsed: number): void {
    for (const [target, move] of Array.from(this.moves)) {
      // Another move that ended in this frame may have removed or replaced this one.
      if (this.moves.get(target) !== move) continue;
      const { sx, sy, tx, ty, time } = move;
      const share = (move.passTime += elapsed) / time;
      if (move.passTime < time) {
        target.moveChange(sx + share * (tx - sx), sy + share * (ty - sy));
        continue;
      }
      this.remove(target);
      target.moveChange(tx, ty);
      target.moveEnd();
    }
  }
}
