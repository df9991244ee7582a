import { Label, Stage, stepFrame } from '../../src/engine/index.ts';
import { setConfig } from '#core/tables/config';
import { ItemModel } from '#core/items/ItemModel';
import { RedMgr } from '#core/red/RedMgr';
import { compare, type Comparison } from './compare.ts';

const ITEMS_A_KEY = 4;
const RED_DELAY = 200;

/**
 * A bag in which a cell shows each item and each item counts for one of the red keys. Returns a function that changes
 * one item.
 */
function bag(firstId: number, items: number, keys: number): (run: number) => void {
  const stage = new Stage();
  const [model, red] = [new ItemModel(), new RedMgr()];
  red.clientIsReady = () => true;
  const ids = Array.from({ length: items }, (_, i) => firstId + i);
  model.itemChangeEvt({ itemDataInfo: ids.map((itemId) => ({ itemId, count: 50, lastUseTime: 0 })) });
  for (const id of ids) {
    const cell = stage.addChild(new Label('50'));
    model.on(id, () => (cell.text = model.getCountById(id)));
  }
  for (let key = 0; key < keys; key++) {
    const own = ids.slice(key * ITEMS_A_KEY, (key + 1) * ITEMS_A_KEY);
    const enough = () => own.some((id) => model.getCountById(id) >= 50) && model.updateItemsRed();
    red.bindCheck(key, [[57, ...own]], enough);
    red.bindCtrl(key, stage.children[key]!);
  }
  return (run) => {
    // Both sides change the same small number of items, so that the processor's cache makes no difference.
    const itemId = ids[run % 20]!;
    model.itemChangeEvt({ itemDataInfo: [{ itemId, count: 49 + (run % 3), lastUseTime: 0 }] });
    stepFrame(RED_DELAY);
  };
}

/** One changed item among 2,000 items and 500 red keys, compared with 20 items and 5 keys. */
export function changedItem(): Promise<Comparison> {
  const item = (_: unknown, i: number) => ({ id: i + 1, name: '', quality: 1, itemType: 9, useType: 1 });
  setConfig({
    tables: { item: Array.from({ length: 3000 }, item), useItem: [{ id: 1, useType: 0 }] as never },
  });
  return compare(bag(1, 2000, 500), bag(2501, 20, 5));
}
