import { type TileLayout, Tween } from '#engine';
import { loopMgr } from '#pub';
import { View } from '#core/views/View';
import type { GridKey } from '#core/items/gridSource';

const MOST = 10;
const ONE_LINE = 5;
const COME = 220;
const STAY = 1800;
const GO = 300;
/** From the middle of the stage: below short messages, above what follows an upgrade. */
const BELOW_MIDDLE = 20;

/** Shows for a moment what the player has received. What comes meanwhile joins it. */
export class RewardTipsView extends View('RewardTipsSkin') {
  override anima = 0;
  private rewards: GridKey[] = [];

  constructor() {
    super();
    this.touchEnabled = this.touchChildren = false;
  }

  override onOpen(rewards: readonly GridKey[] = []): void {
    this.rewards = [...this.rewards, ...rewards].slice(-MOST);
    const { length } = this.rewards;
    // Two lines share the cells.
    (this.lstRwd.layout as TileLayout).requestedColumnCount =
      length > ONE_LINE ? Math.ceil(length / 2) : length;
    this.lstRwd.setDataArr(this.rewards);
    this.horizontalCenter = 0;
    this.verticalCenter = BELOW_MIDDLE;
    this.setAnchor(this.width / 2, this.height / 2);
    if (rewards.length === this.rewards.length) {
      this.scale = 0.7;
      this.alpha = 0;
    }
    Tween.get<RewardTipsView>(this).to({ scale: 1 }, COME, 'backOut');
    Tween.get<RewardTipsView>(this).to({ alpha: 1 }, COME);
    loopMgr.once(this.leave, this, STAY);
  }

  private leave(): void {
    Tween.get<RewardTipsView>(this)
      .to({ alpha: 0, verticalCenter: BELOW_MIDDLE - 50 }, GO, 'quadIn')
      .call(() => this.close());
  }

  override destroy(): void {
    this.rewards = [];
  }
}
