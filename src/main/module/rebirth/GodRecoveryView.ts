import type { PartsOf } from '#engine';
import { fill, lanTxt, observer, purchase } from '#pub';
import type { BonusData } from '#protocol/item';
import { STEP_WANTED } from '#common/cells/BaseTouchAddRemoveItem';
import { PickCell } from '#common/cells/PickCell';
import { ITEMS_CHANGED, STATE_AGAIN } from '#core/events';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { goddessModel } from '#module/goddess/GoddessModel';
import { ITEMS_RECYCLED } from './events.ts';
import { goddessRecoverModel, type Recyclable } from './GoddessRecoverModel.ts';
import { GodShopView } from './goddessShops.ts';

/** The qualities of the assistant's three boxes. */
const QUALITIES = [3, 4, 5];
const CONFIRMED = 2;

interface RecoveryRow {
  readonly data: Recyclable;
  /** How many pieces are selected. */
  num: number;
}

export interface GodRecoveryRender extends PartsOf<'GodRecoveryRenderSkin'> {}
export class GodRecoveryRender extends PickCell<RecoveryRow> {
  constructor() {
    super();
    this.skinName = 'GodRecoveryRenderSkin';
  }

  protected override dataChanged(): void {
    this.gridItem.setData(this.data.data.itemId);
    this.refush();
  }
  refush(): void {
    const { data, num } = this.data;
    const { boxCount, lblCount } = this.gridItem;
    boxCount.visible = true;
    if (num) lblCount.textFlow = fill(lanTxt.k_1643, num, data.count);
    else lblCount.text = data.count;
    this.img_remove.visible = num > 0;
  }
}

/** Asks which qualities to select, and closes with them. The boxes keep the player's ticks for the next time. */
export class GodRecoverHelpView extends View('GodRecoverHelpSkin') {
  override onOpen(): void {
    const boxes = [this.select0, this.select1, this.select2];
    const ticked = () => QUALITIES.filter((_, i) => boxes[i]!.selected);
    this.btn_goto.clk(() => this.close(CONFIRMED, ticked()), this);
  }
}

/** Here the player recycles goddess items for the currency of the recovery shop. */
export class GodRecoveryView extends View('GodRecoverySkin') {
  private rows: RecoveryRow[] = [];
  /** Whether a request still waits for its answer. */
  private isWaiting = false;

  override onOpen(): void {
    this.rows = [];
    this.isWaiting = false;
    this.img_gain.source = ResNameUtil.getItemIconById(goddessRecoverModel.itemId);
    this.list_items.on(STEP_WANTED, this.step, this);
    this.btn_help.clk(() => void this.askQualities(), this);
    this.btn_recover.clk(() => void this.recycle(), this);
    this.btn_shop.clk(() => ui.popup(GodShopView), this);
    observer.on(ITEMS_CHANGED, this.itemsChanged, this);
    observer.on(ITEMS_RECYCLED, this.recycled, this);
    observer.on(STATE_AGAIN, this.caughtUp, this);
    this.itemsChanged();
  }

  /** Lists the items anew. The selected ones stay selected, as far as the bag still has them. */
  private itemsChanged(): void {
    const before = new Map(this.rows.map(({ data, num }) => [data.itemId, num]));
    this.showRows(({ itemId, count }) => Math.min(count, before.get(itemId) ?? 0));
  }
  private showRows(numOf: (item: Recyclable) => number): void {
    this.rows = goddessRecoverModel.getRecyclables().map((data) => ({ data, num: numOf(data) }));
    this.list_items.setDataArr(this.rows);
    this.lbl_none.visible = !this.rows.length;
    this.showGain();
  }
  private showGain(): void {
    const gain = this.rows.reduce((sum, { data, num }) => sum + data.value * num, 0);
    this.lbl_gain.text = gain;
    this.btn_recover.showEffect = gain > 0;
  }

  private step({ target, data: step }: { target: unknown; data?: unknown }): void {
    const cell = target as GodRecoveryRender;
    const row = cell.data;
    row.num = Math.min(Math.max(row.num + Number(step), 0), row.data.count);
    cell.refush();
    this.showGain();
  }

  private async askQualities(): Promise<void> {
    const { result, data: qualities } = await ui.popup(GodRecoverHelpView).waitClose<number[]>();
    if (result === CONFIRMED)
      this.showRows(({ quality, count }) => (qualities.includes(quality) ? count : 0));
  }

  private get chosen(): RecoveryRow[] {
    return this.rows.filter(({ num }) => num > 0);
  }
  private async recycle(): Promise<void> {
    const isPrecious = this.chosen.some(({ data }) => goddessModel.winsGoddess(data.itemId));
    if (isPrecious && !(await ui.ask(lanTxt.usesUpPrecious))) return;
    const rows = this.chosen;
    const [ids, counts] = [rows.map(({ data }) => data.itemId), rows.map(({ num }) => num)];
    if (!rows.length) return ui.showMsg(lanTxt.rebirthChooseItems);
    this.isWaiting = true;
    purchase(1635).c_1624(ids, counts);
  }
  /**
   * After a reconnect: the server has recycled the selected items, even if its answer was lost. Clear the selection, so
   * that another tap doesn't recycle as many again.
   */
  private caughtUp(): void {
    if (this.isWaiting) this.showRows(() => 0);
    this.isWaiting = false;
  }
  private recycled(bonus: readonly BonusData[]): void {
    this.isWaiting = false;
    this.showRows(() => 0);
    openNamed('AlertRwdGetView', { params: [bonus] });
  }
}
