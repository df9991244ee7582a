import type { Row } from '#core/tables/Table';

/** What the rows of fashions and of wing skins have in common. */
export interface WearableRow extends Row {
  readonly name: string;
  readonly quality: number;
  /** The picture's name without "_png". */
  readonly icon: string;
  readonly sortId: number;
}

/** A fashion or a wing skin with the player's progress. */
export abstract class Wearable<R extends WearableRow = WearableRow> {
  readonly cfg: R;
  readonly id: number;

  constructor(cfg: R) {
    this.cfg = cfg;
    this.id = cfg.id;
  }

  abstract get hasActive(): boolean;
  abstract get canActive(): boolean;
  abstract get canUpgradeStar(): boolean;
  /** The largest `sortId` of its table. */
  protected abstract get maxSortId(): number;

  /**
   * Sorts appearances: first those that can be activated, then those that can gain a star, then others that the
   * player has, and last those that he lacks.
   */
  get sortIndex(): number {
    const { maxSortId: most, cfg } = this;
    if (this.canActive) return most - cfg.sortId;
    if (this.canUpgradeStar) return 2 * most - cfg.sortId;
    return this.hasActive ? 3 * most - cfg.sortId : 3 * most + cfg.sortId;
  }
}
