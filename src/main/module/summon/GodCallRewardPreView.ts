import { config } from '#core/tables/config';
import { gridModel, type GridVo } from '#core/items/GridModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { View } from '#core/views/View';
import { goddessModel } from '#module/goddess/GoddessModel';

/** The `type` of a goddess's whole card in `goddessMaterial`. */
const WHOLE_CARD = 2;

/** The rewards that a pool can give today, the best first, without goddesses who aren't open yet. */
export function previewOf(pool: number, preview: number): GridVo[] {
  const day = svrTmModel.getPassDay();
  const rows = config.goddessRate.list.filter(
    (row) => row.type === pool && row.preview === preview && (row.openDay ?? 0) <= day,
  );
  const isOpen = (id: number): boolean => {
    const row = config.goddess.get(config.goddessMaterial.get(id)?.goddessId);
    return !row || goddessModel.checkGodIsOpen(row);
  };
  const value = ({ id, cfg }: GridVo): number =>
    2 * (cfg.quality ?? 0) + Number(config.goddessMaterial.get(id)?.type === WHOLE_CARD);
  return rows
    .flatMap(({ reward }) => reward)
    .filter(({ key }) => isOpen(key))
    .flatMap((pair) => gridModel.getGridVo(pair) ?? [])
    .sort((a, b) => value(b) - value(a));
}

/** All rewards that a pool can give: `ui.popup(GodCallRewardPreView, { params: [pool] })`. */
export class GodCallRewardPreView extends View('GodCallRewardPreSkin') {
  private readonly lists = new Map<number, readonly GridVo[][]>();

  override onOpen(pool = 0): void {
    if (!this.lists.has(pool)) this.lists.set(pool, [previewOf(pool, 1), previewOf(pool, 2)]);
    const [best, others] = this.lists.get(pool)!;
    this.list_heightReward.setDataArr(best);
    this.list_otherReward.setDataArr(others);
  }
}
