/*
 * Sums the rewards of all levels into two lists and shows one featured item as a large figure.
 * Opening draws both, while a later PASS_CHANGED repeats only the lists and the buy button, so the
 * figure stays the one found on opening. The figure is either a skeleton that this view holds and
 * disposes, or an avatar that uiAvatarMgr shows in grpPlayer; both are cleared together.
 */
import { DbCreateItem, observer } from '#pub';
import { TypeActivityReward } from '#activity/records/TypeActivityReward';
import { appearances } from '#common/appearance/appearances';
import { gridModel } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { sumRewards } from '#core/items/sumRewards';
import { userModel } from '#core/player/UserModel';
import type { Pair } from '#core/tables/config';
import { classNamed } from '#core/views/classes';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { uiAvatarMgr } from '#scene/figure/UIAvatarMgr';
import { PASS_CARD_WANTED, PASS_CHANGED } from './events.ts';
import { tokenTaskModel } from './TokenTaskModel.ts';

/**
 * The hub is found by name, because importing its class would close a circle: it imports
 * TokenRewardView, which imports this view.
 */
const HUB = 'TokenTaskMainView';
/** The scale of a figure, and the y of its feet. */
const PET = { y: 372, scale: 1.1 };
const PLAYER = { y: 272, scale: 0.9 };

/**
 * Sorts the sums by falling quality. An item without a config row counts as 0, so qualities 3,
 * none, 5 become 5, 3, none.
 */
const totalOf = (rewards: readonly (readonly Pair[])[]): Pair[] => {
  const quality = ({ key }: Pair): number => gridModel.getIdCfg(key)?.quality ?? 0;
  return sumRewards(rewards).sort((a, b) => quality(b) - quality(a));
};

/** The sum of all rewards of the season, and the best one as a large figure. */
export class TokenRewardShowView extends View('TokenRewardShowSkin') {
  private goddess: DbCreateItem | null = null;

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
    this.clearFigure();
    if (!id) return;
    const kind = new TypeActivityReward(id);
    // A skeleton takes precedence: the return below skips the avatar, so the two figures never
    // stand together.
    const skeleton = kind.getGoddessCfg()?.skeletonRes;
    if (skeleton) {
      this.goddess = this.grpGod.addChild(DbCreateItem.get(skeleton, { notSupportUseImg: true }));
      return;
    }
    const item = gridModel.getGridVo(id);
    const preview = item && appearances.get(item.type)?.(item)?.preview;
    if (preview?.is !== 'figure') return;
    const { y, scale } = kind.isPet ? PET : PLAYER;
    // The preview of a wing or fashion is that piece alone, which the player tries on.
    const worn = kind.isPet ? {} : { ...ResNameUtil.getShowAvatarInfo(null, true), wingResId: 0 };
    uiAvatarMgr.show({ ...worn, ...preview.look }, this.grpPlayer, false, userModel.sex, scale).y = y;
  }
  /**
   * Works with no figure and when repeated, as goddess is null after disposal.
   */
  private clearFigure(): void {
    this.goddess?.removeSelf();
    this.goddess?.dispose();
    this.goddess = null;
    uiAvatarMgr.rmv(this.grpPlayer);
  }
  override destroy(): void {
    this.clearFigure();
  }

  private toCards(): void {
    this.close();
    // The parameters are the hub's tab and option: the page of levels, with the card offer opened
    // at once.
    if (ui.getViewByName(HUB)?.stage) observer.post(PASS_CARD_WANTED);
    else ui.show(classNamed(HUB), { params: [0, 1] });
  }
}
