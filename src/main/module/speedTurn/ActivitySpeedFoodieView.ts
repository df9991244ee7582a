/*
 * Lets the player turn speed items into rolls for the turntable and lists ways to get more. Each
 * row posts the rolls its selected count would give; the event bubbles through the list to the
 * popup, which previews the new total. Using items goes through the board's activity, and the
 * resulting change events refresh the popup. There are two skins, one with items and one without,
 * and the view opens itself again when the other one fits.
 */
import { Module } from '#core/jumps/modules';
import { Ev, type ItemTap, type SkinName } from '#engine';
import { fill, lanTxt, observer, StringUtil } from '#pub';
import { ActivityUtils } from '#activity/ActivityUtils';
import type { ActivityKey } from '#activity/ActivityType';
import { ACTIVITY_CHANGED } from '#activity/events';
import { linkModel } from '#core/jumps/LinkModel';
import { config, type Pair } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { SPEED_ITEMS_CHANGED } from './events.ts';
import { SpeedTurnCtrl } from './SpeedTurnCtrl.ts';
import { BoardOp } from './tables.ts';

const ROLLS_COLOR = { now: '#fce09d', afterUse: '#6eb84a' };
/** Bubbles from a row to the popup, with the rolls that the selected count of items would give. */
const ROLLS_SELECTED = 'speedTurn.rollsSelected';

interface SpeedWay {
  readonly name: string;
  readonly img: string;
  /** A module's id, or the kind of an activity in the turntable's hall. */
  readonly link: string;
}

/** A speed item, and how many of it to use. */
export class ActivitySpeedTmRender extends Row('ActivitySpeedTmRenderSkin')<Pair> {
  override onToStage(): void {
    this.btnUse.clk(this.use, this);
  }
  protected override dataChanged(): void {
    const { key, value } = this.data;
    const { numChoose } = this;
    this.item.setData(this.data);
    // Setting the bounds and the count below must not post a preview that the player did not ask
    // for.
    numChoose.onNumChangeCheck = null;
    numChoose.minVal = 1;
    numChoose.maxVal = value;
    // Keeps the player's choice through a refresh as far as the stock allows: a count of 8 becomes
    // 5 if only 5 are left.
    numChoose.curVal = Math.min(numChoose.curVal, value);
    const rolls = config.speedTurnItem?.get(key)?.rolls ?? 0;
    // The check refuses nothing and serves as a listener. It runs before `curVal` takes the new
    // count, so the rolls are worked out from `count`, held between 1 and the stock. With items of
    // 10 rolls, a count of 3 posts 30.
    numChoose.onNumChangeCheck = (count) => {
      if (count !== numChoose.curVal)
        this.post(ROLLS_SELECTED, rolls * Math.min(Math.max(count, 1), value), true);
      return true;
    };
  }
  private use(): void {
    const { boardActivity } = SpeedTurnCtrl.ins;
    // The list can outlive the event's active time, so this is tested at the tap.
    if (boardActivity?.inActiveTime)
      boardActivity.operate(BoardOp.useItem, this.data.key, this.numChoose.curVal);
    else ui.showMsg(lanTxt.k_204);
  }
}

/** A way to get rolls. */
export class ActivitySpeedGetWayRender extends Row('ActivitySpeedGetWayRenderSkin')<SpeedWay> {
  protected override dataChanged(): void {
    this.imgIcon.source = `${this.data.img}_png`;
    this.lblName.text = this.data.name;
  }
}

/** The items that give rolls, and the ways to get more of them. */
export class ActivitySpeedFoodieView extends View('ActivitySpeedFoodieSkin') {
  override onOpen(): void {
    // Leaves before any listener is added or any part is filled, because the skin in place belongs
    // to the other case.
    if (this.skinName !== this.fittingSkin) return this.open(this.fittingSkin);
    const { k_2628, k_2629, k_2630 } = lanTxt;
    this.btnList.setDataArr([
      { name: k_2628, img: 'getway_503', link: String(Module.speedTurnPrivilege) },
      { name: k_2629, img: 'getway_SpeedTurntableStore', link: 'SpeedTurntableStore' },
      { name: k_2630, img: 'getway_ManyConsumeGold', link: 'DirectBuyGift' },
    ]);
    this.btnList.on(Ev.ITEM_TAP, ({ data }: { data: ItemTap<SpeedWay> }) => this.goTo(data.item), this);
    this.list.on(
      ROLLS_SELECTED,
      ({ data }: { data: number }) => (this.valueCnt = SpeedTurnCtrl.ins.rolls + data),
      this,
    );
    for (const event of [SPEED_ITEMS_CHANGED, ACTIVITY_CHANGED]) observer.on(event, this.refresh, this);
    this.refresh();
  }

  private get fittingSkin(): SkinName {
    return SpeedTurnCtrl.ins.showItemTm.length ? 'ActivitySpeedFoodieSkin' : 'ActivitySpeedNoFoodieSkin';
  }
  private refresh(): void {
    const { showItemTm, rolls } = SpeedTurnCtrl.ins;
    // Using the last item or getting the first one changes the fitting skin, and the list can't be
    // filled in the wrong one.
    if (this.skinName !== this.fittingSkin) return this.open();
    // Goes back to the rolls in hand, which also clears a preview from before the items were used.
    this.lblSpeedCount.textFlow = fill(lanTxt.k_2471, ROLLS_COLOR.now, rolls);
    ActivityUtils.setListArr(this.list, showItemTm, true);
  }
  /** The rolls that the player would have after using the selected items. */
  set valueCnt(count: number) {
    // A total of 0 leaves the text as it is. With 12 rolls in hand and 30 posted by a row, 42 is
    // shown in the other colour.
    if (count) this.lblSpeedCount.textFlow = fill(lanTxt.k_2471, ROLLS_COLOR.afterUse, Math.round(count));
  }

  private goTo({ link }: SpeedWay): void {
    this.close();
    // The links come in two forms: digits are a module's id and open from anywhere, while the name
    // of an activity kind leads into the turntable's hall and needs a running board.
    if (StringUtil.checkNumber(link)) linkModel.doLinkTo(Number(link));
    else if (SpeedTurnCtrl.ins.boardActivity)
      ActivityUtils.linkActivity(Module.speedTurn, link as ActivityKey);
    else ui.showMsg(lanTxt.k_204);
  }
}
