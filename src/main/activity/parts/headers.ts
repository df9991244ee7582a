/*
 * Fills the header above an activity's list from a `DataActivity`. `draw` writes the description,
 * then the time, then the value line, and the subclasses replace single steps of it. The order
 * matters: a `currentValue` may write the description or the time a second time, and its text must
 * win over that of the earlier steps. Which line appears depends on `activityType`, so one header
 * class can serve several types.
 */
import type { Img, Kind, Label } from '#engine';
import { DateUtil, fill, lanTxt, markup, type Markup, TypeUtil } from '#pub';
import { conditionModel } from '#core/conditions/ConditionModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { type Condition, type CostSource, firstCost } from '#core/items/costs';
import { linkModel } from '#core/jumps/LinkModel';
import { userModel } from '#core/player/UserModel';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { ActivityBasePanel } from '../ActivityBasePanel.ts';
import { OpenRankType } from '../ActivityType.ts';
import { convertLvlStr, peerageName } from '../amounts.ts';
import type { DataActivity } from '../records/DataActivity.ts';
import type { NodeCfg } from '../records/rows.ts';
import { showTimeLine } from '../timeLabel.ts';
import { toRecharge } from './toRecharge.ts';

/**
 * The names in quotes are those of the setters `banner` and `linkVisible` below, so a renamed
 * setter must be renamed here too.
 */
declare module '#engine' {
  interface Kinds {
    ActivityDes1View: Kind<ActivityDes1View, 'banner'>;
    ActivityDes2View: Kind<ActivityDes2View, 'banner' | 'linkVisible'>;
  }
}

/**
 * Module ids that `currentValue` stores in `linkTo` for the tap on the link.
 */
const ROLE = 1;
const VIP = 36;

/**
 * The header of a panel, with the parts that its layout has: description, time left, the player's progress, and a link
 * to the recharge screen. The panel passes its `setData` on.
 */
export class ActivityDesView extends ActivityBasePanel {
  declare imgBanner?: Img;
  declare lblDes?: Label;
  declare lblTime?: Label;
  declare lblCurrValue?: Label;
  declare lblCharge?: Label;

  /**
   * An empty name is ignored, so the banner keeps the picture it has.
   */
  set banner(picture: string) {
    if (picture && this.imgBanner) this.imgBanner.source = picture;
  }

  override onOpen(): void {
    // The activity is read at the tap, so a header that was given another activity in the meantime
    // uses the current one.
    this.lblCharge?.clk(() => toRecharge(this.activity), this);
  }

  protected override draw(activity: DataActivity): void {
    if (this.lblDes) this.lblDes.textFlow = markup(activity.des);
    this.showTime(activity);
    // Called even if the layout has no label for the value, because overrides also set the link's
    // target or the time here.
    const value = this.currentValue(activity);
    if (value && this.lblCurrValue) this.lblCurrValue.textFlow = value;
  }
  protected showTime(activity: DataActivity): void {
    if (this.lblTime) showTimeLine(this.lblTime, activity);
  }
  /** Undefined leaves the label's text as it is. */
  protected currentValue(_activity: DataActivity): Markup | undefined {
    return undefined;
  }
  /**
   * Replaces the time of the whole activity, which `showTime` has just written. Without an active
   * row that time stays.
   */
  protected showTimeOfFirstRow({ activeNodeList: [first] }: DataActivity): void {
    if (first && this.lblTime) showTimeLine(this.lblTime, first);
  }
}

/** For activities that count today's recharge. */
class DailyHeader extends ActivityDesView {
  protected override currentValue({ rechargeStr }: DataActivity): Markup {
    return fill(lanTxt.k_517, rechargeStr);
  }
}

export class ActivityDes1View extends View('ActivityDes1Skin', ActivityDesView) {}
export class ActivityDes5View extends View('ActivityDes5Skin', DailyHeader) {}
export class ActivityDes7View extends View('ActivityDes7Skin', DailyHeader) {}
export class ActivityDes9View extends View('ActivityDes9Skin', ActivityDesView) {}
export class ActivityDes12View extends View('ActivityDes12Skin', DailyHeader) {}

/** Also shows the sum of all recharges during the activity. */
export class ActivityDes6View extends View('ActivityDes6Skin', ActivityDesView) {
  protected override currentValue(activity: DataActivity): Markup | undefined {
    const { activityType, rechargeStr } = activity;
    // Of the two types with a sum, only the ranking takes its time from the first row. Any other
    // type leaves the label's text alone.
    if (activityType === 'openRankRecharge') this.showTimeOfFirstRow(activity);
    else if (activityType !== 'ManyCharge') return undefined;
    return fill(lanTxt.k_371, rechargeStr);
  }
}

/** Also shows the dates of the activity. */
export class ActivityDes8View extends View('ActivityDes8Skin', ActivityDesView) {
  protected override showTime(activity: DataActivity): void {
    // One unit before the end, so an activity that ends at midnight as the 5th begins shows the
    // 4th as its last day.
    const days = [activity.startTime, activity.activeTime - 1];
    this.lblTime.text = days.map((time) => DateUtil.getTimeStrByYMD(time, lanTxt.k_2883)).join(' - ');
    showTimeLine(this.lblLeastTime, activity);
  }
}

const levelLine = (): Markup => fill(lanTxt.k_318, convertLvlStr(userModel.totalLvl));
const valueLine = (name: string, value: number): Markup =>
  fill(lanTxt.k_319, name, TypeUtil.numberUtill(value));

/** Also shows the level, the VIP level or the value of a ranking, with a link to the module that raises it. */
export class ActivityDes2View extends View('ActivityDes2Skin', ActivityDesView) {
  /**
   * The module that a tap opens, set while drawing; 0 means none.
   */
  private linkTo = 0;

  /**
   * Compares text, because the string 'false' would count as true in a plain check.
   */
  set linkVisible(value: string | boolean) {
    this.lblUpgrade.visible = String(value) === 'true';
  }

  override onOpen(): void {
    this.lblUpgrade.clk(this.clickToModule, this);
  }
  override destroy(): void {
    this.linkTo = 0;
  }

  clickToModule(): void {
    const { linkTo } = this;
    // The lobby closes only after both checks pass, so a tap without a target or on a locked
    // module leaves it open.
    if (linkTo <= 0 || !ModuleOpenUtil.checkModuleOpenById(linkTo, true)) return;
    linkModel.doLinkTo(linkTo);
    ui.closeByName('ActivityLobbyView');
  }

  protected override currentValue(activity: DataActivity): Markup | undefined {
    switch (activity.activityType) {
      case 'levelReward':
        this.linkTo = ROLE;
        return levelLine();
      case 'discountShop':
      case 'LimitShop':
        this.linkTo = VIP;
        this.showTimeOfFirstRow(activity);
        return valueLine(lanTxt.k_140, userModel.vipLv);
      case 'openRank':
        // Without an active row this gives undefined, and description, link and value stay as they
        // are.
        return activity.activeNodeList[0] && this.updateInfoByRank(activity.activeNodeList[0].cfg);
      default:
        return undefined;
    }
  }

  /**
   * The row's own description replaces that of the activity, and a row without `menuId` switches
   * the link off. The value is the player's level, or else that of the first condition in `limit`:
   * `[{ key: 'VIP', value: 1 }]` asks for the value of 'VIP', and the 1 is not used.
   */
  private updateInfoByRank({
    desc,
    type,
    limit,
    menuId = 0,
  }: NodeCfg & { menuId?: number }): Markup | undefined {
    this.lblDes.textFlow = markup(desc);
    this.linkTo = menuId;
    if (type === OpenRankType.LEVEL) return levelLine();
    const key = firstCost<Condition>(limit as CostSource)?.key;
    if (!key) return undefined;
    const value = conditionModel.getConditionValue(key);
    if (type !== OpenRankType.PEERAGE) return valueLine(ComUtil.getCondtion(key)?.name ?? '', value);
    const name = peerageName(value);
    // A rank is shown by its bare name, without the "name: value" form. `fill` only turns the
    // string into markup.
    return name ? fill('{0}', name) : undefined;
  }
}
