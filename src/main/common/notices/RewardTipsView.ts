import { type TileLayout, Tween } from '#engine';
import { loopMgr } from '#pub';
import { View } from '#core/views/View';
import type { GridKey } from '#core/items/gridSource';

const MAX_REWARDS = 15;
const MAX_IN_ONE_LINE = 5;
const APPEAR_MS = 220;
const STAY_MS = 1800;
const LEAVE_MS = 300;
/** Distance from the middle of the stage: below toasts, and above the attributes that an upgrade has raised. */
const BELOW_MIDDLE = 20;

/** Shows for a moment what the player has received. Rewards that come meanwhile are added. */
export class RewardTipsView extends View('RewardTipsSkin') {
  override anima = 0;
  private rewards: GridKey[] = [];

  constructor() {
    super();
    this.touchEnabled = this.touchChildren = false;
  }

  override onOpen(rewards: readonly GridKey[] = []): void {
    this.rewards = [...this.rewards, ...rewards].slice(-MAX_REWARDS);
    const { length } = this.rewards;
    // More rewards than fit into one line are spread evenly over several.
    const lines = Math.ceil(length / MAX_IN_ONE_LINE);
    (this.lstRwd.layout as TileLayout).requestedColumnCount = Math.ceil(length / lines);
    this.lstRwd.setDataArr(this.rewards);
    this.horizontalCenter = 0;
    this.verticalCenter = BELOW_MIDDLE;
    this.setAnchor(this.width / 2, this.height / 2);
    if (rewards.length === this.rewards.length) {
      this.scale = 0.7;
      this.alpha = 0;
    }
    Tween.get<RewardTipsView>(this).to({ scale: 1 }, APPEAR_MS, 'backOut');
    Tween.get<RewardTipsView>(this).to({ alpha: 1 }, APPEAR_MS);
    loopMgr.once(this.leave, this, STAY_MS);
  }

  private leave(): void {
    Tween.get<RewardTipsView>(this)
      .to({ alpha: 0, verticalCenter: BELOW_MIDDLE - 50 }, LEAVE_MS, 'quadIn')
      .call(() => this.close());
  }

  override destroy(): void {
    this.rewards = [];
  }
}
