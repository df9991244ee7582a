import { Module } from '#core/jumps/modules';
import { observer, purchase } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { CONDITIONS_CHANGED, ITEMS_CHANGED } from '#core/events';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { composeModel, isOpen } from './ComposeModel.ts';
import { COMBINABLES_CHANGED, COMBINED } from './events.ts';
import { type CombineRow, CombineType, ComposeRed } from './tables.ts';

const MODULES: Readonly<Record<number, number>> = {
  [CombineType.blueprint]: Module.blueprintCompose,
  [CombineType.material]: Module.materialCompose,
};

const qualityOf = ({ itemId }: CombineRow): number | undefined => config.item.get(itemId)?.quality;
const rowsOf = (type: number): readonly CombineRow[] =>
  config.goddessCombine.getCfgListByProp('type', type) ?? [];

/** Blueprints and materials of the goddesses' equipment, which are made of others without fail. */
export class CombineModel extends BaseModel {
  constructor() {
    super();
    observer.on(ITEMS_CHANGED, this.itemsChanged, this);
  }

  /** The qualities of the items of a type, in the order in which they first appear in the table. */
  qualitiesOf(type: number): number[] {
    return [...new Set(rowsOf(type).flatMap((row) => qualityOf(row) ?? []))];
  }
  /** What the player can make right now. */
  combinables(type: number, quality: number | undefined): CombineRow[] {
    return quality === undefined
      ? []
      : rowsOf(type).filter((row) => qualityOf(row) === quality && this.canCombine(row));
  }
  canCombine({ itemId, combine }: CombineRow, prompt = false): boolean {
    return composeModel.checkItemIsEnough(itemId, combine, 1, prompt);
  }

  combine(row: CombineRow): void {
    if (this.canCombine(row, true)) purchase(7606).c_1520(row.itemId, 1);
  }
  n_7606(): void {
    observer.post(COMBINED);
    observer.post(COMBINABLES_CHANGED);
  }

  private itemsChanged(ids: readonly number[]): void {
    const isUsed = config.goddessCombine?.list.some(({ combine }) =>
      combine.some(({ key }) => ids.includes(key)),
    );
    if (isUsed) observer.post(COMBINABLES_CHANGED);
  }

  override bindRedCheck(): void {
    for (const key of [ComposeRed.combine, ComposeRed.combineQuality]) {
      redMgr.bindCheck(key, [COMBINABLES_CHANGED, CONDITIONS_CHANGED], this.checkRed, this);
    }
  }
  /** Whether something of this type and quality can be combined. Without a parameter any type or quality counts. */
  private checkRed(type?: number, quality?: number): boolean {
    if (!type) return Object.values(CombineType).some((own) => this.checkRed(own));
    const qualities = quality ? [quality] : this.qualitiesOf(type);
    return isOpen(MODULES[type] ?? 0) && qualities.some((own) => this.combinables(type, own).length > 0);
  }
}

export const combineModel = new CombineModel();
