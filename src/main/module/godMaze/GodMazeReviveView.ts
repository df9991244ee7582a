/*
 * Lists the fallen goddesses and revives the selected one for a price. `draw` rebuilds the list on
 * each GOD_MAZE_HP_CHANGED and `showCost` follows the selection. `revive` sends the request and
 * leaves the list alone: the goddess disappears from it when the new health arrives.
 */
import { fill, lanTxt, observer, request } from '#pub';
import { ROW_SELECTED } from '#core/views/BaseRender';
import { common, commonNum, type Pair } from '#core/tables/config';
import { costs } from '#core/items/costs';
import { ComUtil } from '#core/util/ComUtil';
import { BRIEF, Surprise } from '#core/util/Surprise';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GOD_MAZE_HP_CHANGED } from './events.ts';
import { godMazeModel } from './GodMazeModel.ts';
import { cellOf, type MazeGoddessCell } from './GodMazeOutRender.ts';
import { FREE_REVIVALS, MazeCommon } from './tables.ts';

/** The kind of revival that the request names. */
const REVIVE_ONE = 2;

/** The altar where fallen goddesses can be revived. */
export class GodMazeReviveView extends View('GodMazeReviveSkin') {
  /** After a revival the selection moves to another goddess; a quick second tap must not revive her as well. */
  private readonly selectionMoved = new Surprise(BRIEF);

  override onOpen(): void {
    this.lstGod.on(ROW_SELECTED, this.showCost, this);
    this.btnRevive.clk(this.revive, this);
    observer.on(GOD_MAZE_HP_CHANGED, this.draw, this);
    this.draw();
  }

  private get chosen(): MazeGoddessCell | undefined {
    return this.lstGod.selectedItem as MazeGoddessCell | undefined;
  }
  private draw(): void {
    // Has to be read before `setDataArr` replaces the list, or the selection could not be found
    // again.
    const before = this.chosen?.onlyId;
    // A `scale` of 0 means that the goddess has fallen.
    const fallen = (godMazeModel.mazeInfo?.godInfo ?? []).filter(({ scale }) => !scale);
    this.lstGod.setDataArr(fallen.map(({ id }) => cellOf(id, { isRevive: true })));
    const kept = fallen.findIndex(({ id }) => id === before);
    // The same goddess stays selected if she is still in the list. If not, `kept` is -1 and the
    // first one is taken; an empty list has no selection.
    this.lstGod.selectedIndex = fallen.length ? Math.max(0, kept) : -1;
    if (kept < 0) this.selectionMoved.happens();
    this.boxEmpty.visible = !fallen.length;
    this.lblCount.textFlow = fill(
      lanTxt.k_2181,
      this.isFree ? lanTxt.k_900 : fill(lanTxt.k_4, this.revivals, commonNum(MazeCommon.revivals)),
    );
    this.showCost();
  }
  private showCost(): void {
    const isChosen = !!this.chosen;
    this.costItem.visible = this.btnRevive.visible = isChosen;
    if (isChosen) this.costItem.setData(this.cost);
  }

  private get used(): number {
    return godMazeModel.mazeInfo?.revivalCount ?? 0;
  }
  private get revivals(): number {
    // More revivals than the limit are possible with the card: 8 used of 5 gives 0 here, not -3.
    return Math.max(0, commonNum(MazeCommon.revivals) - this.used);
  }
  /**
   * The privilege lifts the limit on the number. The price is still asked.
   */
  private get isFree(): boolean {
    return !!godMazeModel.mazeInfo?.privilege.includes(FREE_REVIVALS);
  }
  /** The list has a price for each revival. The last price also holds for all further ones. */
  private get cost(): Pair | undefined {
    // `used` is the index of the next price: 0 used takes the first entry.
    const list = costs(common(MazeCommon.revivalCosts));
    return list[this.used] ?? list.at(-1);
  }

  private revive(): void {
    const { chosen } = this;
    if (this.selectionMoved.isFresh) return;
    // The price is checked before the number, so the message about used-up revivals appears to a
    // player who could pay.
    if (!chosen?.onlyId || !ComUtil.checkItemIsEnough(this.cost)) return;
    if (this.revivals || this.isFree) request(11031).c_11019(REVIVE_ONE, chosen.onlyId);
    else ui.showMsg(lanTxt.k_2201);
  }
}
