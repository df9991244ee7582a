/*
 * Draws the equipment of the hero or of one clone and opens the tips of a tapped piece. The view
 * that holds this list picks the figure through updateRoleChange; onOpen itself draws only the
 * entries below. showSlots redraws the cells and ends with showDots, while a change of the marks
 * alone runs just showDots. The map of shown pieces lasts from one redraw to the next, which is
 * how a swapped piece is told from a first drawing.
 */
import { MovieClip, observer } from '#pub';
import type { RoleEquipItemView } from '#common/cells/RoleEquipItemView';
import { TweenUtil } from '#core/effect/TweenUtil';
import { BLESSING_CHANGED, CONDITIONS_CHANGED, EQUIP_CHANGED } from '#core/events';
import { equipModel, EquipPosList } from '#core/items/EquipModel';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { RINGS_CHANGED } from '#module/ring/events';
import { CLONE_CHANGED, WEAR_MARKS_CHANGED } from './events.ts';
import { ENTRIES, isEntryActive, openEntry, type RoleEntertemView } from './RoleEntertemView.ts';
import { RoleEquipTipsView } from './RoleEquipTipsView.ts';
import { HERO, roleModel } from './RoleModel.ts';

/** The cells of each column; the columns slide in from both edges of the screen. */
const COLUMN = 4;
const EDGE = 20;
const [FROM_LEFT, FROM_RIGHT] = [1, 2];
const CHANGE_EFFECT = { playTp: 'role_zb1', pos: { x: 50, y: 30 } };
const DOT = { right: 10, top: 10 };

/** The eight equipment cells of the hero or of a clone in two columns; below them the hero's rings and books. */
export class NewRoleEquipListView extends View('NewRoleEquipListSkin') {
  private type = HERO;
  /** The piece that each position showed last: only a change plays the effect. */
  private readonly shown = new Map<number, number>();

  override onOpen(): void {
    const { cells } = this;
    for (const event of [EQUIP_CHANGED, BLESSING_CHANGED, CLONE_CHANGED])
      observer.on(event, this.showSlots, this);
    observer.on(WEAR_MARKS_CHANGED, this.showDots, this);
    for (const event of [RINGS_CHANGED, CONDITIONS_CHANGED]) observer.on(event, this.showEntries, this);
    cells.forEach((cell, i) => cell.clk(() => this.describe(EquipPosList[i]!), this));
    this.entries.forEach((entry, i) => {
      const { red, ring } = ENTRIES[i]!;
      entry.clk(() => openEntry(i), this);
      // Only the ring entries pass their index to the red dot; the others are bound without a
      // parameter.
      this.bindRedCtrl(red, { ctrl: entry, pos: DOT }, ring ? i : undefined);
    });
    TweenUtil.ins.playAct(cells.slice(0, COLUMN), FROM_LEFT, EDGE);
    TweenUtil.ins.playAct(cells.slice(COLUMN), FROM_RIGHT, EDGE);
    this.showEntries();
  }
  override destroy(): void {
    // Otherwise the next opening would compare with old pieces and play the effect for changes
    // made in the meantime.
    this.shown.clear();
  }

  /**
   * The equipment parts are numbered from 1 but the entries from 0, hence the different index in
   * the two getters.
   */
  private get cells(): RoleEquipItemView[] {
    return EquipPosList.map((_, i) => this.part<RoleEquipItemView>('equip', i + 1));
  }
  private get entries(): RoleEntertemView[] {
    return ENTRIES.map((_, i) => this.part<RoleEntertemView>('enter', i));
  }

  updateRoleChange(type: number): void {
    // Has to happen before showSlots: compared with the previous figure's pieces, nearly any cell
    // could seem changed and play the effect.
    this.shown.clear();
    this.type = type;
    this.showSlots();
    for (const entry of this.entries) entry.visible = type === HERO;
  }

  private showSlots(): void {
    const { shown } = this;
    const equips = roleModel.getEquipsByType(this.type, true);
    this.cells.forEach((cell, i) => {
      const pos = EquipPosList[i]!;
      const id = equips[pos]?.equipId ?? 0;
      cell.pos = pos;
      cell.setRoleEquip(equips[pos], pos);
      // A position not seen yet compares with itself and stays quiet. After that, going from 0 to
      // a piece, from one piece to another or back to 0 plays the effect, while a new blessing on
      // the same piece doesn't.
      if ((shown.get(pos) ?? id) !== id) MovieClip.playViewMc({ contianer: cell, ...CHANGE_EFFECT });
      shown.set(pos, id);
    });
    this.showDots();
  }
  private showDots(): void {
    this.cells.forEach(({ imgRed }, i) => {
      imgRed.visible = roleModel.getWearEquipRedByType(this.type, EquipPosList[i]);
    });
  }
  private showEntries(): void {
    this.entries.forEach((entry, i) => entry.setRoleRing(isEntryActive(i), i));
  }

  private describe(pos: number): void {
    const { type } = this;
    const worn = roleModel.getEquipsByType(type)[pos];
    // Clones have no red equipment here, so their tips get undefined in its place.
    const red = type === HERO ? equipModel.myRedEquips[pos] : undefined;
    // One known piece of the two is enough to open the tips; a tap on an empty position does
    // nothing.
    if ([worn, red].some((piece) => config.equip.get(piece?.equipId)))
      ui.popup(RoleEquipTipsView, { params: [red, worn, type] });
  }
}
