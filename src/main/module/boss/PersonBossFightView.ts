import { Tween } from '#engine';
import { costs } from '#core/items/costs';
import { userModel } from '#core/player/UserModel';
import { View } from '#core/views/View';
import { bossRow } from './tables.ts';

const RISE_MS = 300;
/** The panel hides again after this time, because it covers the hero's companions. */
const STAYS = 3000;

/** The rewards of a personal boss, shown as its fight begins. */
export class PersonBossFightView extends View('PersonBossFightSkin') {
  override anima = 0;
  override autoHideBackground = false;

  override onOpen(bossId = userModel.portGroupId): void {
    const { maskGrp, opGrp } = this;
    this.list_reward.setDataArr(costs(bossRow(bossId)?.reward));
    maskGrp.mask = { x: 0, y: 0, width: maskGrp.width, height: maskGrp.height };
    opGrp.y = maskGrp.height;
    Tween.get(opGrp)
      .to({ y: 0 }, RISE_MS, 'quadOut')
      .wait(STAYS)
      .to({ y: maskGrp.height }, RISE_MS, 'quadIn');
  }
  override destroy(): void {
    Tween.removeTweens(this.opGrp);
  }
}
