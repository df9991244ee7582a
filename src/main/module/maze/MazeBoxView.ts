/*
 * Shows a maze box with its possible or gained rewards, and opens it if it is not a great box.
 * `onOpen` fixes the row and bonus that the other methods read; the price and the box index come
 * from `mazeModel` at each use. A tap sends the request, and the matching `MAZE_BOX_OPENED` event
 * brings the bonus, swaps the list to it, lets the items fly and closes the view.
 */
import { ColorUtil, lanTxt, observer, purchase } from '#pub';
import type { BonusData } from '#protocol/item';
import { ItemFlyTo } from '#core/effect/ItemFlyTo';
import type { GridVo } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config, type Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { View } from '#core/views/View';
import { MAZE_BOX_OPENED } from './events.ts';
import { mazeModel } from './MazeModel.ts';
import { GREAT_BOX, type MazeBoxRow } from './tables.ts';

/** A box of the maze: `params: [gridVo, bonus]`. With a bonus it was opened already. */
export class MazeBoxView extends View('MazeBoxSkin') {
  private row: MazeBoxRow | undefined;
  private bonus: readonly BonusData[] | undefined;

  override onOpen(vo: GridVo, bonus?: readonly BonusData[]): void {
    this.row = config.mazeBox.getCfgByProp('itemId', vo.id);
    this.bonus = bonus;
    const item = config.item.get(vo.id);
    this.itemView.data = vo;
    this.itemView.lblName.visible = false;
    this.lblName.text = item?.name ?? '';
    this.lblName.textColor = ColorUtil.COLOR_NUM[item?.quality ?? 1]!;
    this.lblDesc.textFlow = item ? (item.describe ?? '') + itemModel.getItemAccessTipsById(item) : '';
    this.showRewards();
    this.showPrice();
    this.btnDo.clk(this.openBox, this);
    observer.on(MAZE_BOX_OPENED, this.boxOpened, this);
  }

  private showRewards(): void {
    // Gained items take the pool's key and value form, so one list can show either; even an empty
    // bonus replaces the pool.
    const gained = this.bonus?.map(({ id, count }) => ({ key: id, value: count }));
    this.list.setDataArr(gained ?? this.row?.rewardPool ?? []);
  }
  /** The price of the next opening; `undefined` if it is free. After the end of the list its last price holds. */
  private get price(): Pair | undefined {
    const { cost = [], id = 0 } = this.row ?? {};
    const { pickNum = 0 } = mazeModel.getBoxById(id) ?? {};
    // `pickNum` counts past openings, so with three prices 0 is free, 1 takes `cost[0]`, 3 takes
    // `cost[2]`, and 4 finds nothing and falls back to the last.
    const price = pickNum > 0 ? (cost[pickNum - 1] ?? cost.at(-1)) : undefined;
    return price && price.value > 0 ? price : undefined;
  }
  private showPrice(): void {
    const { price, btnDo, row } = this;
    this.grpCost.visible = !!price;
    this.imgIcon.source = price
      ? ResNameUtil.getItemIconByIcon(config.item.get(price.key)?.icon ?? '')
      : null;
    this.costCount.text = price?.value ?? '';
    if (price) btnDo.label = lanTxt.k_1083;
    else if (row?.type !== GREAT_BOX) btnDo.label = lanTxt.k_1082;
    else btnDo.label = this.bonus ? lanTxt.k_709 : mazeModel.isSelf ? lanTxt.k_553 : lanTxt.k_1081;
  }

  /** The next opening costs more, so it waits for the answer to this one. */
  private openBox(): void {
    const { row, price, bonus } = this;
    // A great box sends no request from here: its button collects a bonus that is already there,
    // or just closes.
    if (!row || row.type === GREAT_BOX) return bonus ? this.flyRewards() : this.close();
    const box = mazeModel.getBoxById(row.id);
    if (box && (!price || ComUtil.checkItemIsEnough(price))) purchase(7708).c_7706(box.index);
  }
  private boxOpened(bonus: readonly BonusData[], index: number): void {
    // Events for other boxes are ignored, as is any event once this box is no longer in the model,
    // since its index is then `undefined`.
    if (mazeModel.getBoxById(this.row?.id ?? 0)?.index !== index) return;
    this.bonus = bonus;
    this.showRewards();
    this.flyRewards();
  }
  private flyRewards(): void {
    // A reward whose row has no cell yields an empty array, which `flatMap` drops.
    const cells = this.list.dataProvider?.source.flatMap((_, i) => this.list.rowAt(i) ?? []) ?? [];
    ItemFlyTo.play(cells);
    this.close();
  }
}
