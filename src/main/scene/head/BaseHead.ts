import { Container } from '#engine';
import type { RoleInfo } from '../unit/RoleInfo.ts';

/** Letters reach below their line, so labels stand a little higher to keep clear of the bar below. */
export const LABEL_Y = -3;

/** One element of the column over a unit's head. Its top left corner is its origin, below the unit's middle at x 0. */
export abstract class BaseHead extends Container {
  /** The height that the part takes in the column. */
  abstract readonly contentHeight: number;
  /** The part's place in the column: the lowest number stands nearest to the head. */
  abstract readonly style: number;
  protected _data: RoleInfo | null = null;

  /** Shows what the record says. If there is nothing to show, the part hides itself. */
  setData(info: RoleInfo): void {
    this._data = info;
  }

  /** Empties the part while it isn't shown. */
  clear(): void {
    this._data = null;
    this.alpha = 1;
  }
}
