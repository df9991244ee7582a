/*
 * Shows how much the player has recharged during a festival above a list of reward tiers, with a
 * countdown to the end of the activity. `RechargePanel` holds all the logic by overriding the
 * drawing, the row order and the time display of `FestivalListPanel`; the exported classes only
 * add skins. On loading they are registered, one under a key of its own and the others under one
 * key by festival module.
 */
import { Module } from '#core/jumps/modules';
import type { DisplayObject, Group, Label } from '#engine';
import { fill, lanTxt } from '#pub';
import { ActivityChecker } from '#activity/ActivityChecker';
import { convertRecharge } from '#activity/amounts';
import { ActivityStateType } from '#activity/ActivityType';
import type { ActivityNode } from '#activity/records/ActivityNode';
import type { DataActivity } from '#activity/records/DataActivity';
import { showSign } from '#common/rewards/rechargeTiers';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { View } from '#core/views/View';
import { FestivalListPanel } from '../ListPanel.ts';
import { addFestivalPanels } from '../panels.ts';

const { Can, Complete } = ActivityStateType;
/**
 * Sort rank of a tier: 0 if it can be claimed, 2 if it is claimed, 1 for any other state.
 */
const placeOf = ({ state }: ActivityNode): number => (state === Can ? 0 : state === Complete ? 2 : 1);

/** The player's recharge during a festival, and the rewards for it: claimable ones first, claimed ones last. */
class RechargePanel extends FestivalListPanel {
  declare currencyView: Label;
  /**
   * This class doesn't use `grp`, `txt_y` and `img_zs` itself. They are declared for `showSign`,
   * which gets the whole panel, so each skin has to name its parts this way.
   */
  declare grp: Group;
  declare txt_y: DisplayObject;
  declare img_zs: DisplayObject;

  protected override draw(activity: DataActivity): void {
    super.draw(activity);
    showSign(this);
    // Goes through the same `convertRecharge` as the sums in the tier rows, so the total and the
    // tiers can be compared.
    this.currencyView.textFlow = fill(lanTxt.k_2769, convertRecharge(activity.rechargeNum));
  }
  protected override rowsOf({ activeNodeList }: DataActivity): readonly ActivityNode[] {
    // `toSorted` returns a new array, so the activity's own list keeps its order. The sort is
    // stable: states Complete, No, Can, No become Can, No, No, Complete, and the two No tiers stay
    // in their order.
    return activeNodeList.toSorted((a, b) => placeOf(a) - placeOf(b));
  }
  /** Counts down to the end of the time in which rewards can be claimed. */
  protected override showTime({ endTime }: DataActivity): void {
    const { timeLabel } = this;
    // When the time is up, the callback replaces the countdown with a fixed text. The label is
    // taken out of `this` beforehand, so the callback writes to the same label that was counting.
    countDownTo(timeLabel, endTime, lanTxt.k_1609, () => (timeLabel.text = lanTxt.k_1393));
  }
}

export class ActivityCFManyChargeView extends View('ActivityCFManyChargeSkin', RechargePanel) {}
export class ActivityDWManyChargeView extends View('ActivityDWManyChargeSkin', RechargePanel) {}
export class ActivityJSManyChargeView extends View('ActivityJSManyChargeSkin', RechargePanel) {}
export class ActivityLDManyChargeView extends View('ActivityLDManyChargeSkin', RechargePanel) {}
export class ActivityQMManyChargeView extends View('ActivityQMManyChargeSkin', RechargePanel) {}
export class ActivitySDManyChargeView extends View('ActivitySDManyChargeSkin', RechargePanel) {}
export class ActivityYHManyChargeView extends View('ActivityYHManyChargeSkin', RechargePanel) {}
export class ActivityWhiteLoveManyChargeView extends View('ActivityWhiteLoveManyChargeSkin', RechargePanel) {}
export class ActivityNyManyChargeView extends View('ActivityNyManyChargeSkin', RechargePanel) {}
export class LanternFestivalManyChargeView extends View('LanternFestivalManyChargeSkin', RechargePanel) {}
export class ActivityNationManyCharegeView extends View('ActivityNationManyCharegeSkin', RechargePanel) {}
export class ActivityChristmasRechargeView extends View('ActivityChristmasRechargeSkin', RechargePanel) {}
export class ActivitySpringFestivalRechargeView extends View(
  'ActivitySpringFestivalRechargeSkin',
  RechargePanel,
) {}

// This kind has its own key and no module id, so it stays out of the map by festival.
ActivityChecker.addPanel('ManyChargeNation', ActivityNationManyCharegeView);
addFestivalPanels('ManyCharge', {
  [Module.christmas]: ActivityChristmasRechargeView,
  [Module.newYear]: ActivityNyManyChargeView,
  [Module.springFestival]: ActivitySpringFestivalRechargeView,
  [Module.lanternFestival]: LanternFestivalManyChargeView,
  [Module.whiteDay]: ActivityWhiteLoveManyChargeView,
  [Module.springOuting]: ActivityQMManyChargeView,
  [Module.cherryBlossom]: ActivityYHManyChargeView,
  [Module.labourDay]: ActivityLDManyChargeView,
  [Module.godsDay]: ActivityJSManyChargeView,
  [Module.dragonBoat]: ActivityDWManyChargeView,
  [Module.carnival]: ActivitySDManyChargeView,
  [Module.summerFestival]: ActivityCFManyChargeView,
});
