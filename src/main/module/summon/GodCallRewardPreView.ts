import { config } from '#core/tables/config';
import { gridModel, type GridVo } from '#core/items/GridModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { View } from '#core/views/View';
import { goddessModel } from '#module/goddess/GoddessModel';

const WHOLE = 2;

/** What a pool gives today, the best first. Goddesses whom nobody can have yet are left out. */
export function previewOf(pool: number, preview: number): GridVo[] {
  const day = svrTmModel.getPassDay();
  const rows = config.goddessRate.list.filter(
    (row) => row.type === pool && row.preview === preview && (row.openDay ?? 0) <= day,
  );
  const isThere = (id: number): boolean => {
    const row = config.goddess.get(config.goddessMaterial.get(id)?.goddessId);
    return !row || goddessModel.checkGodIsOpen(row);
  };
  const rank = ({ id, cfg }: GridVo): number =>
    2 * (cfg.quality ?? 0) + Number(config.goddessMaterial.get(id)?.type === WHOLE);
  return rows
    .flatMap(({ reward }) => reward)
    .filter(({ key }) => isThere(key))
    .flatMap((pair) => gridModel.getGridVo(pair) ?? [])
    .sort((a, b) => rank(b) - rank(a));
}

/** Everything that a pool can bring: `ui.popup(GodCallRewardPreView, { params: [pool] })`. */
export class GodCallRewardPreView extends View('GodCallRewardPreSkin') {
  private readonly lists = new Map<number, readonly GridVo[][]>();

  override onOpen(pool = 0): void {
    if (!this.lists.has(pool)) this.lists.set(pool, [previewOf(pool, 1), previewOf(pool, 2)]);
    const [best, others] = this.lists.get(pool)!;
    this.list_heightReward.setDataArr(best);
    this.list_otherReward.setDataArr(others);
  }
}
