import { observer } from '#pub';
import { TypeActivityReward } from '#activity/records/TypeActivityReward';
import { gridModel } from '#core/items/GridModel';
import { sumRewards } from '#core/items/sumRewards';
import type { Pair } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { PASS_CARD_WANTED, PASS_CHANGED } from './events.ts';
import { tokenTaskModel } from './TokenTaskModel.ts';

const HUB = 'TokenTaskMainView';

const totalOf = (rewards: readonly (readonly Pair[])[]): Pair[] => {
  const quality = ({ key }: Pair): number => gridModel.getIdCfg(key)?.quality ?? 0;
  return sumRewards(rewards).sort((a, b) => quality(b) - quality(a));
};

/** Everything that the season gives, and the best of it large. */
export class TokenRewardShowView extends View('TokenRewardShowSkin') {
  override onOpen(): void {
    this.btnClose.clk(() => this.close(), this);
    this.btnBuy.clk(this.toCards, this);
    observer.on(PASS_CHANGED, this.draw, this);
    this.list0.scrollH = this.list1.scrollV = 0;
    this.draw();
    this.showFigure();
  }

  private draw(): void {
    const levels = tokenTaskModel.rewardTable.toArray();
    this.list0.setDataArr(totalOf(levels.map(({ reward0 }) => reward0)));
    this.list1.setDataArr(totalOf(levels.map(({ reward1 }) => reward1)));
    this.btnBuy.visible = !tokenTaskModel.hasUpgrade;
    this.imgHas.visible = tokenTaskModel.hasUpgrade;
  }
  private showFigure(): void {
    const { ShowBonusItemId: id } = tokenTaskModel;
    const kind = id > 0 ? new TypeActivityReward(id) : undefined;
    const stands = kind?.isGoddess || kind?.isPet || kind?.isWing || kind?.isFashion;
    this.figure.show(stands ? id : null);
  }

  private toCards(): void {
    this.close();
    if (ui.getViewByName(HUB)?.stage) observer.post(PASS_CARD_WANTED);
    else ui.show(HUB, { params: [0, 1] });
  }
}
