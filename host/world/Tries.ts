import type { Player } from '../Player.ts';

/**
 * How often a player may try something: some tries are free each day, and those that he has bought stay until he uses
 * them.
 */
export class Tries {
  private readonly kept: { bought: number };
  private readonly today: { used: number; bought: number };

  /** `free` tries begin anew each day, this long after midnight. */
  constructor(
    player: Player,
    name: string,
    private readonly free: number,
    start = 0,
  ) {
    this.kept = player.part(`${name} tries`, () => ({ bought: 0 }));
    this.today = player.daily(`${name} tries`, () => ({ used: 0, bought: 0 }), start);
  }

  get left(): number {
    return Math.max(0, this.free - this.today.used) + this.kept.bought;
  }
  get boughtToday(): number {
    return this.today.bought;
  }
  buy(count = 1): void {
    this.kept.bought += count;
    this.today.bought += count;
  }
  /** Uses the free ones first. */
  use(count = 1): void {
    const free = Math.min(count, Math.max(0, this.free - this.today.used));
    this.today.used += free;
    this.kept.bought -= count - free;
  }
}
