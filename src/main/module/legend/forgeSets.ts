import type { Point } from '#engine';
import { lanTxt, purchase, request } from '#pub';
import type { EquipBoxInfo, PlayerEquipInfo } from '#protocol/equip';
import { equipModel, EquipPosList } from '#core/items/EquipModel';
import { Module } from '#core/jumps/modules';
import { CLONE_MARKS_CHANGED } from '#common/events';
import { roleModel, RoleRed } from '#module/role/RoleModel';
import { LEGEND_CHANGED } from './events.ts';
import { LEGEND_RED, legendModel } from './LegendModel.ts';
import { orangePlace, redPlace } from './slotPlaces.ts';
import { isForgeableRed, type Piece, type Slot, type Slots } from './slots.ts';
import { Quality } from './tables.ts';

/** A set of equipment that the forge page shows, and how its pieces are forged and put on. */
export interface ForgeSet {
  readonly quality: 5 | 6;
  /** The module that its rules belong to. */
  readonly moduleId: number;
  /** The name of the clone that wears it; empty for the hero. */
  readonly wearer: string;
  /** The event after which the page has to be drawn again. */
  readonly changed: number | string;
  readonly slots: Slots;
  readonly worn: Readonly<Record<number, PlayerEquipInfo>>;
  /** The parts that have a cell. */
  readonly parts: readonly number[];
  placeOf(pos: number): Point;
  /** What the cell of a part shows while something of the set's quality is worn there. */
  pieceAt(pos: number): Piece | undefined;
  /** The red key of a part's cell, with the parameters of its check. */
  redOf(pos: number): readonly [key: number, ...params: unknown[]];
  isRed(pos: number): boolean;
  /** False for a part whose first piece has to be found. */
  canForge(slot: Slot): boolean;
  readonly forgeLabel: string;
  forge(pos: number): void;
  wear(piece: EquipBoxInfo): void;
}

const wearOnHero = ({ index }: EquipBoxInfo): void => void purchase(1103).c_1130(index);

export const orangeSet: ForgeSet = {
  quality: Quality.orange,
  moduleId: Module.forge,
  wearer: '',
  changed: LEGEND_CHANGED,
  slots: legendModel._orangeEquips,
  worn: equipModel.myEquips,
  parts: EquipPosList,
  placeOf: orangePlace,
  pieceAt: (pos) => equipModel.myEquips[pos],
  redOf: (pos) => [LEGEND_RED.orange, false, pos],
  isRed: (pos) => legendModel.updateLegensRed(legendModel._orangeEquips, false, pos),
  canForge: () => true,
  get forgeLabel() {
    return lanTxt.k_2274;
  },
  forge: (pos) => purchase(9522).c_1127(pos),
  wear: wearOnHero,
};

/** The parts of the red set open one by one. */
export const redSet: ForgeSet = {
  quality: Quality.red,
  moduleId: Module.redForge,
  wearer: '',
  changed: LEGEND_CHANGED,
  slots: legendModel._redEquips,
  worn: equipModel.myRedEquips,
  get parts() {
    return legendModel.getRedOpens();
  },
  placeOf(pos) {
    const { parts } = this;
    return redPlace(parts.indexOf(pos), parts.length);
  },
  pieceAt: (pos) => legendModel._redEquips.get(pos)?.equip,
  redOf: (pos) => [LEGEND_RED.red, true, pos],
  isRed: (pos) => legendModel.updateLegensRed(legendModel._redEquips, true, pos),
  canForge: isForgeableRed,
  get forgeLabel() {
    return lanTxt.k_21;
  },
  forge: (pos) => purchase(9522).c_1128(pos),
  wear: wearOnHero,
};

/** What a clone wears. Its pieces are those of its own level, whatever the hero has. */
export const cloneSet = (type: number): ForgeSet => ({
  ...orangeSet,
  wearer: roleModel.clones.rowOf(type)?.name ?? '',
  changed: CLONE_MARKS_CHANGED,
  get slots() {
    return legendModel.getCloneSlots(type);
  },
  get worn() {
    return roleModel.getEquipsByType(type);
  },
  pieceAt: (pos) => roleModel.getEquipsByType(type)[pos],
  redOf: (pos) => [RoleRed.compose, type, pos],
  isRed: (pos) => roleModel.getCloneComposeRedByType(type, pos) || roleModel.getWearEquipRedByType(type, pos),
  forge: (pos) => purchase(9522).c_9527(type, pos),
  wear: () => request(9351).c_9353(type),
});
