/*
 * Lists the player's pickings that aren't hidden, and shows how many flowers are left for today.
 * The records come from `wedFlowerInfoModel`, and each row draws itself by the type of its record.
 * A row under way or robbed runs a timer; at its end the row calls `hide` on the model, whose
 * event makes the view build the list again without that record. The module also registers the
 * view as the target of links to the garden.
 */
import { Module } from '#core/jumps/modules';
import type { Group } from '#engine';
import { CDUtil, ColorUtil, fill, lanTxt, loopMgr, type Markup, observer, request } from '#pub';
import { drawGodHead } from '#common/goddess/godGridCell';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { linkModel } from '#core/jumps/LinkModel';
import { serverIdOf } from '#core/player/serverNames';
import { userModel } from '#core/player/UserModel';
import { commonNum, config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { SECOND } from '#core/time/durations';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { gfKfModel } from '#module/friend/GoodFriendKfModel';
import { HOUSE_CHANGED } from '#module/house/events';
import { wedRoom } from '#module/house/WedRoomModel';
import { HARVESTS_CHANGED, PICKING_CLAIMED, PICKING_HIDDEN, PICKINGS_CHANGED } from './events.ts';
import { PickState, ROBBERY_SHOWS } from './tables.ts';
import { type PickingRecord, wedFlowerInfoModel } from './WedFlowerInfoModel.ts';

/**
 * The row of `sysMSG` with the text for a robbed picking.
 */
const ROBBED = 20_611;

export class WedInfoTopGodRender extends Row('WedInfoTopGodRenderSkin')<number> {
  protected override dataChanged(): void {
    drawGodHead(this, this.data);
  }
}

/** The server of a garden's owner; 0 if it is the player's own. */
const serverOf = (ownerId: number): number => (gfKfModel.checkIsKfFriend(ownerId) ? serverIdOf(ownerId) : 0);

function ownerLine({ ownerId, ownerName }: PickingRecord): Markup {
  const server = serverOf(ownerId);
  if (server) return fill(lanTxt.k_2475, ownerName, server);
  return fill(lanTxt.k_2296, ownerId === userModel.playerid ? userModel.name : ownerName);
}

/** A picking: under way, robbed, or finished so that it can be claimed. */
export class WedInfoTopRender extends Row('WedInfoTopRenderSkin')<PickingRecord> {
  override onToStage(): void {
    // `this.data` is read at the tap, so a row that has been given another record claims that one.
    // Owner and time together identify a picking, as in the model's `isSame`.
    this.btnGet.clk(() => request(11110).c_11109(this.data.ownerId, this.data.time), this);
    this.btnGo.clk(this.visit, this);
  }

  protected override dataChanged(): void {
    const { data } = this;
    const { type, flowerType, gods } = data;
    const flower = config.marriageFlower.get(flowerType);
    // The flower's name takes the colour of its first reward's quality, or of quality 1 if the
    // flower or the item isn't in the tables.
    const quality = config.item.get(flower?.reward1[0]?.key)?.quality ?? 1;
    const groups: readonly (readonly [Group, number])[] = [
      [this.grpUpper, PickState.underWay],
      [this.grpMiddle, PickState.robbed],
      [this.grpLower, PickState.finished],
    ];
    for (const [group, state] of groups) group.visible = type === state;
    this.lblOwner.textFlow = ownerLine(data);
    this.lblFlower.textFlow = fill(lanTxt.k_2446, flower?.typeName ?? '', ColorUtil.COLOR_STR[quality]);
    this.listGod.setDataArr(type === PickState.underWay ? gods : null);
    this.listGod1.setDataArr(type === PickState.finished ? gods : null);
    this.btnGet.showEffect = type === PickState.finished;
    // The row may still run a timer for its former record. Both kinds are stopped before a new one
    // starts; otherwise `checkRobbery`, which reads `this.data`, could hide a record that isn't
    // robbed.
    CDUtil.ins.remove(this.lblTime);
    loopMgr.clear(this.checkRobbery, this);
    if (type === PickState.underWay) this.countDown();
    if (type === PickState.robbed) this.showRobbery();
  }

  private countDown(): void {
    const { data, lblTime, lblTimeDes } = this;
    // Shown again because the end of an earlier countdown in this row has hidden both labels.
    lblTime.visible = lblTimeDes.visible = true;
    countDownTo(lblTime, data.recordTime, '', () => {
      lblTime.visible = lblTimeDes.visible = false;
      // `data` was captured at the start, so this hides the record that the countdown was for,
      // whatever the row shows by now.
      wedFlowerInfoModel.hide(data);
    });
  }
  private showRobbery(): void {
    const { ownerId, attackName } = this.data;
    const server = serverOf(ownerId);
    const robber = fill('{0}{1}', server ? fill(lanTxt.k_2476, server) : '', attackName);
    this.lblRobbed.textFlow = fill(config.sysMSG.get(ROBBED)?.des, robber);
    loopMgr.loop(this.checkRobbery, this, SECOND);
  }
  private checkRobbery(): void {
    // A begun second counts as a whole one: 2.1 seconds after the robbery the age is 3. The record
    // stays listed while the age is below `ROBBERY_SHOWS`.
    const age = Math.ceil((svrTmModel.serverTime - this.data.time) / SECOND);
    if (age < commonNum(ROBBERY_SHOWS)) return;
    loopMgr.clear(this.checkRobbery, this);
    wedFlowerInfoModel.hide(this.data);
  }

  private visit(): void {
    const { ownerId } = this.data;
    ui.closeByName('WedFlowerInfoView');
    wedRoom.travel.visit(ownerId, 'fromRecords');
  }
}

/** The order of the list: claimable pickings first, then lost ones. */
const ORDER: readonly number[] = [PickState.finished, PickState.robbed, PickState.underWay];
/**
 * A type that isn't in `ORDER` gets -1 and so comes before all others.
 */
const placeOf = ({ type }: PickingRecord): number => ORDER.indexOf(type);

/** The player's pickings, and the number of flowers that he can still claim today. */
export class WedFlowerInfoView extends View('WedFlowerInfoSkin') {
  override onOpen(): void {
    this.bgView.title = 'hp_title_hpcz_png';
    for (const event of [PICKINGS_CHANGED, PICKING_HIDDEN, PICKING_CLAIMED])
      observer.on(event, this.show, this);
    // The limit depends on the level of the house, so a change of the house redraws the line as
    // well.
    for (const event of [HARVESTS_CHANGED, HOUSE_CHANGED]) observer.on(event, this.showHarvests, this);
    this.show();
    this.showHarvests();
  }
  private show(): void {
    const records = wedFlowerInfoModel.statsLogs.filter(({ isHide }) => !isHide);
    // The sort is stable, so pickings of the same type keep the order in which the server sent
    // them.
    this.list.setDataArr(records.toSorted((a, b) => placeOf(a) - placeOf(b)));
    this.lblNo.visible = !records.length;
  }
  private showHarvests(): void {
    const limit = wedFlowerInfoModel.harvestLimit ?? 0;
    // The limit can be below the number already picked, since a lower house level may be applied.
    // With a limit of 3 and 5 picked, the line shows 0, not -2.
    const left = Math.max(0, limit - wedFlowerInfoModel.reapTimes);
    this.lblDes.textFlow = fill(lanTxt.k_2421, left, limit);
  }
}

linkModel.register(Module.garden, { openView: WedFlowerInfoView, openType: 1 });
