import { type Container, DisplayObject, type Point } from '#engine';
import { app } from '#pub';
import { gridModel, GridType, type GridVo } from '../items/GridModel.ts';
import type { GridKey } from '../items/gridSource.ts';
import { ResNameUtil } from '../items/ResNameUtil.ts';
import { ui } from '../views/UIMgr.ts';
import { FlyEffect } from './FlyEffect.ts';

/** Where gained items fly if no point is given. */
const FlyKind = { bag: 1, role: 2, skill: 3, passive: 4 } as const;
type FlyKind = (typeof FlyKind)[keyof typeof FlyKind];

/** If there are several items, all leave within this time. */
const SPREAD_MS = 200;
const BEND = 120;

/** An item cell, or a row around one. Their classes lie in a higher layer and can't be imported here. */
interface Cell {
  readonly info?: GridVo | null;
  readonly itemView?: Cell;
}
type Target = DisplayObject | null | undefined;

const targets = new Map<FlyKind, Target>();

/** The middle of a display in stage coordinates; `undefined` if it isn't on the stage. */
const middleOf = (display: Target): Point | undefined =>
  display?.stage ? display.localToGlobal(display.width / 2, display.height / 2) : undefined;

function iconOf({ type, cfg, replaceCfg }: GridVo): string {
  const { icon } = replaceCfg ?? cfg;
  return type === GridType.equip ? ResNameUtil.getEquipIconByIcon(icon) : ResNameUtil.getItemIconByIcon(icon);
}

/** Flies gained items to the button behind which the player finds them. The screens register these buttons. */
export class ItemFlyTo {
  static setBagDisplay = (display: Target): void => void targets.set(FlyKind.bag, display);
  static setRoleDisplay = (display: Target): void => void targets.set(FlyKind.role, display);
  static setSkillDisplay = (display: Target): void => void targets.set(FlyKind.skill, display);
  static setPassiveDisplay = (display: Target): void => void targets.set(FlyKind.passive, display);

  static getSkillPoint = (): Point | undefined => middleOf(targets.get(FlyKind.skill));
  static getPassivePoint = (): Point | undefined => middleOf(targets.get(FlyKind.passive));

  /**
   * Takes cells, or whatever names items. Only pictures fly, so the cells' popup may close right afterwards. Without
   * `from` each starts at its cell, or else in the middle of the screen. Points are those of the stage.
   */
  static play(
    items: readonly GridKey[],
    from?: Readonly<Point> | null,
    to?: Readonly<Point> | null,
    layer: Container = ui.tipLayer,
    kind: FlyKind = FlyKind.bag,
  ): void {
    const target = to ?? middleOf(targets.get(kind));
    if (!target) return;
    const within = ({ x, y }: Readonly<Point>): Point => layer.globalToLocal(x, y);
    const middle = { x: app.stageWidth / 2, y: app.stageHeight / 2 };
    for (const item of items) {
      const cell = item instanceof DisplayObject ? (item as DisplayObject & Cell) : null;
      const vo = cell ? (cell.itemView ?? cell).info : gridModel.getGridVo(item);
      if (!vo) continue;
      const start = from ?? middleOf(cell) ?? middle;
      FlyEffect.play({ url: iconOf(vo), layer }, within(start), within(target), 1, 0, 0, SPREAD_MS, BEND);
    }
  }
}
