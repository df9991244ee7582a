import type { DisplayObject, Point } from '#engine';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import type { Spot } from '../move/DirUtil.ts';
import { map } from '../world.ts';
import { RolePlugin } from './RolePlugin.ts';

/** Pixels between the menu and the edges of the screen. */
const EDGE = 8;
/** In the city, the main screen covers this much: at the right with banners, at the bottom with tips and the chat. */
const COVERED = { right: 170, bottom: 370 };

/** The place that is nearest to a wished one, so that something of this size lies within the view. */
const fitIn = (wished: number, size: number, view: number, viewSize: number): number =>
  Math.max(view + EDGE, Math.min(wished, view + viewSize - size - EDGE));

/** Keeps a menu beside its unit, wherever that walks, and always within the screen. */
export class OpPlugin extends RolePlugin {
  private menu: DisplayObject | null = null;
  private offset: Readonly<Point> = { x: 0, y: 0 };

  /** The view lies on the map's layer for menus. Its present place is its distance from the unit. */
  setMenu(view: DisplayObject, unit: Spot): void {
    this.menu = view;
    this.offset = { x: view.x, y: view.y };
    this.follow(unit.x, unit.y);
  }

  follow(x: number, y: number): void {
    const { menu, offset } = this;
    if (!menu) return;
    const { screenRect } = map.scene;
    const covered = userModel.playsType === Play.city ? COVERED : { right: 0, bottom: 0 };
    menu.x = fitIn(x + offset.x, menu.width, screenRect.x, screenRect.width - covered.right);
    menu.y = fitIn(y + offset.y, menu.height, screenRect.y, screenRect.height - covered.bottom);
  }

  /** With `end` false only the link to the unit ends, and the menu stays: its caller closes it or gives it new rows. */
  override destroy(end = true): void {
    if (end) this.menu?.removeSelf();
    this.menu = null;
    super.destroy();
  }
}
