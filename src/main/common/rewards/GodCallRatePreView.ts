import { ColorUtil } from '#pub';
import { config, type Pair } from '#core/tables/config';
import { Row } from '#core/views/Row';
import type { Row as TableRow } from '#core/tables/Table';
import { View } from '#core/views/View';
import { itemNameOf } from '../cells/cellLook.ts';
import { fitText } from '../controls/texts/fitText.ts';

/** A possible reward of a draw. */
export interface RewardRateRow extends TableRow {
  /** The id of the draw, which its button passes to the view. */
  readonly rateId: number;
  readonly reward: Pair;
  /** The chance, relative to the weights of the draw's other rows. */
  readonly weight: number;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    rewardRate: RewardRateRow;
  }
}

export interface Chance {
  readonly reward: Pair;
  /** From 0 to 1. */
  readonly chance: number;
}

const NAME = { room: 250, sizes: [22, 20, 18] };

/** Shows two decimals, and more for chances so small that they would read 0%. */
const percentOf = (chance: number): string => {
  const percent = chance * 100;
  return `${Number(percent < 0.1 ? percent.toPrecision(2) : percent.toFixed(2))}%`;
};

export class RewardRateRender extends Row('RewardRateRenderSkin')<Chance> {
  protected override dataChanged(): void {
    const { itemView, lblName, lblRate, data } = this;
    itemView.setData(data.reward);
    itemView.lblName.visible = false;
    const cfg = itemView.info?.cfg;
    lblName.textColor = ColorUtil.COLOR_NUM[cfg?.quality ?? 1]!;
    fitText(lblName, cfg ? itemNameOf(cfg) : '', NAME.room, NAME.sizes);
    lblRate.text = percentOf(data.chance);
  }
}

/** Shows how likely each reward of a draw is: `openNamed('GodCallRatePreView', { params: [rateId] })`. */
export class GodCallRatePreView extends View('GodCallRatePreSkin') {
  override onOpen(rateId = 0): void {
    const rows = config.rewardRate?.list.filter((row) => row.rateId === rateId && row.weight > 0) ?? [];
    const total = rows.reduce((sum, { weight }) => sum + weight, 0);
    this.lstRate.setDataArr(rows.map(({ reward, weight }) => ({ reward, chance: weight / total })));
    this.lstRate.scrollV = 0;
    this.noRate.visible = !rows.length;
  }
}
