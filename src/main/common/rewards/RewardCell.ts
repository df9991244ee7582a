import type { GridKey } from '#core/items/gridSource';
import { Row } from '#core/views/Row';

export type RewardMark = 'plain' | 'locked' | 'ready' | 'claimed';

export interface MarkedReward {
  readonly item: GridKey;
  readonly mark: RewardMark;
  /** What a tap does while the reward is ready. Any other tap describes the item. */
  readonly claim?: () => unknown;
}

/** An item cell with its mark, alone or as the `rowClass` of a list: `cell.data = { item, mark: 'ready', claim }`. */
export class RewardCell extends Row('RewardCellSkin')<MarkedReward> {
  override onToStage(): void {
    this.clk(this.tapped, this);
  }

  private tapped(): void {
    if (this.data?.mark === 'ready' && this.data.claim) this.data.claim();
    else this.itemView.showTips();
  }

  protected override dataChanged(): void {
    const { item, mark } = this.data;
    this.itemView.setData(item);
    if (mark === 'claimed') this.itemView.removeMc();
    this.currentState = mark;
  }
}
