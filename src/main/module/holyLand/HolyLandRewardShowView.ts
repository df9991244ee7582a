import { RewardState } from '#core/items/rewardState';
import type { List } from '#engine';
import { lanTxt, observer, request } from '#pub';
import { ItemFlyTo } from '#core/effect/ItemFlyTo';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { HOLY_LAND_CHANGED, STAR_BOX_CLAIMED } from './events.ts';
import { holyLandModel } from './HolyLandModel.ts';

/** Pixels from one flying reward to the next. */
const PITCH = 95;

/** Claims a star box. If the player has too few stars for it, a toast says so. */
export function claimStarBox(boxId: number, state: number): void {
  if (state === RewardState.unmet) ui.showMsg(lanTxt.k_198);
  else request(5016).c_5009(boxId);
}
/** Lets the rewards of a star box fly from these cells into the bag. */
export function flyStarBox(boxId: number, cells: List): void {
  const { x, y } = cells.localToGlobal();
  const rewards = config.starBox.get(boxId)?.Reward ?? [];
  rewards.forEach((reward, i) => ItemFlyTo.play([reward], { x: x + PITCH * i, y }));
}

/** The popup with the rewards of a star box: `params: [boxId]`. */
export class HolyLandRewardShowView extends View('HolyLandRewardShowSkin') {
  private boxId = 0;

  override onOpen(boxId = 0): void {
    this.boxId = boxId;
    holyLandModel.on(STAR_BOX_CLAIMED, this.flyRewards, this);
    observer.on(HOLY_LAND_CHANGED, this.draw, this);
    this.btnGet.clk(() => claimStarBox(this.boxId, this.state), this);
    this.draw();
  }
  override destroy(): void {
    this.boxId = 0;
  }

  private get state(): number {
    const chapter = holyLandModel.getChapter(config.starBox.get(this.boxId)?.chapterId ?? 0);
    return chapter?.getStartRewardState(this.boxId) ?? RewardState.unmet;
  }
  private draw(): void {
    const { btnGet, state } = this;
    const row = config.starBox.get(this.boxId);
    this.list.setDataArr(row?.Reward ?? []);
    this.lblStar.text = row?.needStar ?? 0;
    this.imgHas.visible = state === RewardState.claimed;
    btnGet.visible = !this.imgHas.visible;
    btnGet.showEffect = state === RewardState.ready;
    btnGet.skinName = state === RewardState.ready ? 'Button3Skin' : 'Button4Skin';
    btnGet.label = state === RewardState.unmet ? lanTxt.k_198 : lanTxt.k_197;
  }

  private flyRewards(boxId: number): void {
    if (boxId === this.boxId) flyStarBox(boxId, this.list);
  }
}
