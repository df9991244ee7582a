import type { DisplayObject, Point } from '#engine';
import type { Spot } from '../move/DirUtil.ts';
import { RolePlugin } from './RolePlugin.ts';

/** Keeps a menu beside its unit, wherever that walks. */
export class OpPlugin extends RolePlugin {
  private menu: DisplayObject | null = null;
  private offset: Readonly<Point> = { x: 0, y: 0 };

  /** The view stands on the map's layer for menus, as far from the layer's corner as it shall stand from the unit. */
  setMenu(view: DisplayObject, unit: Spot): void {
    this.menu = view;
    this.offset = { x: view.x, y: view.y };
    this.follow(unit.x, unit.y);
  }

  follow(x: number, y: number): void {
    if (!this.menu) return;
    this.menu.x = x + this.offset.x;
    this.menu.y = y + this.offset.y;
  }

  /** With `end` false the menu stays where it is, as it only closes or gets new rows. */
  override destroy(end = true): void {
    if (end) this.menu?.removeSelf();
    this.menu = null;
    super.destroy();
  }
}
