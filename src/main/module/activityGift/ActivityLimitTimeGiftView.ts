/*
 * Sells the gifts of the first limited-time activity that is to be shown, one row for each of its
 * children. Opening the view starts listening for changes and then draws the activity; later
 * changes to the same activity draw it again. Buying and the row's state come from `PaidRender`,
 * and the row here adds only its picture and the text of its button.
 */
import { Module } from '#core/jumps/modules';
import type { List } from '#engine';
import { lanTxt, MovieClip, observer, StringUtil } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { wearing } from '#activity/ActivityBaseRender';
import { activityModel } from '#activity/ActivityModel';
import { ActivityUtils } from '#activity/ActivityUtils';
import { type ActivityNode, byRankIndex } from '#activity/records/ActivityNode';
import type { DataActivity } from '#activity/records/DataActivity';
import { showTimeLine } from '#activity/timeLabel';
import { PaidRender } from '#activity/parts/PaidRender';
import { ACTIVITY_CHANGED } from '#activity/events';
import { linkModel } from '#core/jumps/LinkModel';
import { asksForModeration } from '#core/pay/offers';
import { View } from '#core/views/View';
import type { TimeGiftCfg } from './tables.ts';

const EFFECT_SCALE = 0.65;

export class LimitTimeGiftRender extends wearing(
  'LimitTimeGiftRenderSkin',
  PaidRender<ActivityNode<TimeGiftCfg>>,
) {
  /**
   * An effect takes the place of the still picture. Both are set every time, so that a reused row
   * doesn't keep what it showed for another gift.
   */
  protected override setCustomInfo({ cfg: { resEffect, res } }: ActivityNode<TimeGiftCfg>): void {
    MovieClip.addDisplayMc(this.effShow, { url: resEffect ?? '', scale: EFFECT_SCALE }, !!resEffect);
    this.imgShow.source = res && !resEffect ? `${res}_png` : null;
  }
  protected override buyLabel(price: string): string {
    return StringUtil.substitute(lanTxt.k_126, price);
  }
}

/** Sells large gifts for money for a limited time. */
export class ActivityLimitTimeGiftView extends View('ActivityLimitTimeGiftSkin', ActivityBasePanel) {
  /**
   * `declare` only gives the type and creates no field, which could otherwise overwrite the list.
   */
  declare list: List;
  override moduleId = Module.limitedGifts;

  override onOpen(): void {
    this.lbl_qq.visible = asksForModeration();
    observer.on(ACTIVITY_CHANGED, this.activityUpdate, this);
    this.setData(activityModel.getShowList(Module.limitedGifts)[0]);
  }
  private activityUpdate(changed: DataActivity): void {
    // Changes to other activities are announced here too and must not replace the one on show.
    if (changed.id === this.activity?.id) this.setData(changed);
  }
  protected override draw(activity: DataActivity): void {
    // `toSorted` returns a copy, so the activity's children keep their order.
    ActivityUtils.setListArr(this.list, activity.children.toSorted(byRankIndex));
    showTimeLine(this.lblTime, activity);
  }
}

linkModel.register(Module.limitedGifts, { openView: ActivityLimitTimeGiftView });
