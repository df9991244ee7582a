/*
 * Queues announcements of ranking leaders and plays them one at a time on a single reused banner.
 * `onOpen` adds to the queue and starts playing if the banner is idle. The end of the banner's
 * tween calls `playTopMsg` again, which takes the next tip or closes the view once the queue is
 * empty.
 */
import { type DisplayObject, greyFilter, Tween } from '#engine';
import { AppConfig, MovieClip } from '#pub';
import type { TopRankInfo } from '#protocol/main';
import { fitText } from '#common/controls/texts/fitText';
import { titleOf } from '#common/appearance/tables';
import { firstCost } from '#core/items/costs';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { Component } from '#core/views/Component';
import { View } from '#core/views/View';

export interface TopRankTip {
  readonly time: number;
  readonly info: TopRankInfo;
}

const SIZE = { width: 640, height: 246 } as const;
/** When a login is older than this, it isn't announced any more. */
const VALID_MS = 300_000;
const TIMES = { enter: 200, stay: 3000, leave: 1000 } as const;
/** The rankings that the four badges stand for. */
const BADGES = [1, 2, 3, 7];

/** Shows the announcements one after the other, and closes behind the last. */
export class TopRankTipView extends Component {
  override anima = 0;
  private readonly waitTips: TopRankTip[] = [];
  private readonly banner = new TopTips();

  override onOpen(tip?: TopRankTip): void {
    Object.assign(this, SIZE, { horizontalCenter: 0, top: 110 });
    this.touchEnabled = this.touchChildren = false;
    if (tip) this.waitTips.push(tip);
    // A banner with a parent is still playing, and the end of its tween will fetch the new tip.
    if (!this.banner.parent) this.playTopMsg();
  }
  override destroy(): void {
    this.waitTips.length = 0;
    // Stopping the tween keeps its final `call` from running `playTopMsg` on a closed view.
    this.dropBanner();
  }

  private playTopMsg(): void {
    const { banner } = this;
    this.dropBanner();
    const tip = this.waitTips.shift();
    if (!tip) return this.close();
    // A tip exactly 300,000 ms old still plays; an older one is skipped in favour of the next.
    if (tip.time + VALID_MS < svrTmModel.serverTime) return this.playTopMsg();
    banner.setAnchor(banner.width / 2, banner.height / 2);
    Object.assign(banner, { x: SIZE.width / 2, y: SIZE.height / 2, scale: 0.5, alpha: 0 });
    this.addChild(banner).setData(tip);
    // The wait is 3000 - 200 = 2800 ms, so the banner starts to fade 3000 ms after it began to
    // enter, and the next tip follows at 4000 ms.
    Tween.get<DisplayObject>(banner)
      .to({ alpha: 1, scale: 1 }, TIMES.enter, 'backOut')
      .wait(TIMES.stay - TIMES.enter)
      .to({ alpha: 0, scale: 0 }, TIMES.leave)
      .call(() => this.playTopMsg());
  }

  private dropBanner(): void {
    Tween.removeTweens(this.banner);
    this.banner.removeEff();
    this.banner.removeSelf();
  }
}

/** One leader: who he is, his title, and the rankings that he leads. */
export class TopTips extends View('TopRankTipSkin') {
  setData({ info }: TopRankTip): void {
    const { name, vipLevel, head, headFrame, rankType, rankTypeList } = info;
    fitText(this.lblName, name, 190, [24, 22, 20, 18]);
    this.fontVip.text = Math.max(0, vipLevel);
    this.fontVip.visible = vipLevel >= 0;
    this.imgVip.visible = vipLevel < 0 && !AppConfig.iosHide;
    this.imgVipBg.visible = !AppConfig.iosHide;
    this.boxFace.setHeadInfo(head, headFrame);
    // With a `rankTypeList` of [1, 7], the first and last badges keep their colours and the middle
    // two turn grey.
    [this.imgIcon0, this.imgIcon1, this.imgIcon2, this.imgIcon3].forEach((badge, i) => {
      badge.filters = rankTypeList.includes(BADGES[i]!) ? null : [greyFilter()];
    });

    const itemId = firstCost(config.rankingList.get(rankType)?.title)?.key;
    const { showEffect, showRes } = (itemId && titleOf(itemId)) || {};
    // Null clears the effect of the tip before, since the banner is reused.
    MovieClip.addDisplayMc(this.grpEff, showEffect ? { url: showEffect } : null, true);
    this.imgTitle.source = !showEffect && showRes ? `${showRes}_png` : null;
  }

  removeEff(): void {
    MovieClip.addDisplayMc(this.grpEff, null, false);
  }
}
