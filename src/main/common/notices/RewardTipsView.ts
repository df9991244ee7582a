import { type TileLayout, Tween } from '#engine';
import { app, loopMgr } from '#pub';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import type { GridKey } from '#core/items/gridSource';

const MAX_REWARDS = 15;
const MAX_IN_ONE_LINE = 5;
const APPEAR_MS = 220;
const STAY_MS = 1800;
const LEAVE_MS = 300;
/** Distance from the middle of the stage: below toasts, and above the attributes that an upgrade has raised. */
const BELOW_MIDDLE = 20;

/** A popup with rewards stays open until it is tapped, so what comes besides stands below it. */
function distanceFromMiddle(height: number): number {
  const popup = ui.getViewByName('AlertRwdGetView');
  if (!popup?.stage) return BELOW_MIDDLE;
  const lowest = (app.stageHeight - height) / 2;
  return Math.min(lowest, popup.localToGlobal(0, popup.height).y - lowest);
}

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
    this.verticalCenter = distanceFromMiddle(this.height);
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
      .to({ alpha: 0, verticalCenter: this.verticalCenter - 50 }, LEAVE_MS, 'quadIn')
      .call(() => this.close());
  }

  override destroy(): void {
    this.rewards = [];
  }
}
