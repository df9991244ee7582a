/*
 * Lets the player choose goddesses and sends them to the owner of the visited garden. The choice
 * is kept in `wedFlowerModel.fightGodInfo`, not in the view: a tap goes through `toggle` to the
 * model, which posts `PICKERS_CHANGED`, and `show` then draws both lists from the model. Closing
 * the view empties that shared choice.
 */
import { Ev } from '#engine';
import { ColorUtil, fill, lanTxt, observer, request } from '#pub';
import { drawGodGridCell, drawGodHead } from '#common/goddess/godGridCell';
import { userModel } from '#core/player/UserModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { goddessAsks } from '#module/goddess/goddessAsks';
import { goddessModel, type GoddessRow } from '#module/goddess/GoddessModel';
import { wedKfModel } from '#module/house/WedKuFuRoomModel';
import { wedRoom } from '#module/house/WedRoomModel';
import { PICKERS_CHANGED, PICKERS_FREED } from './events.ts';
import { PickWay } from './tables.ts';
import { MAX_PICKERS, wedFlowerModel } from './WedFlowerModel.ts';

const isOwned = ({ id }: GoddessRow): boolean => !!goddessModel.getGoddessByID(id);
const isChosen = ({ id }: GoddessRow): boolean => wedFlowerModel.fightGodInfo.some((row) => row.id === id);
const PALE = 0xfffffd;

/** A goddess who can be sent for a flower. */
export class WedGodOutRender extends Row('WedGodOutRenderSkin')<GoddessRow> {
  protected override dataChanged(): void {
    const { data } = this;
    const chosen = isChosen(data);
    drawGodGridCell(this, data, chosen);
    drawGodHead(this, data.id);
    if (!isOwned(data)) this.lblName.textColor = PALE;
    this.grpFighting.visible = wedFlowerModel.getGodOutIds().includes(data.id);
    this.grpTravelling.visible = goddessAsks.journeyEnd(data.id) > 0;
    // One mark covers goddesses chosen here and those already picking. `toggle` tells them apart:
    // the first can be taken back, the second only bring a message.
    this.grpGoing.visible = chosen || wedFlowerModel.getOtherGodInfo().includes(data.id);
  }
}

/** The choice of up to three goddesses who pick a flower, or take it from another player. */
export class WedFlowerGodOutView extends View('WedFlowerGodOutSkin') {
  private way: number = PickWay.free;

  override onOpen(way: number = PickWay.free): void {
    this.way = way;
    const isHome = wedRoom.visitInfo?.playerId === userModel.playerid;
    this.bgView.title = lanTxt.k_2410;
    this.btnFight.label = isHome ? lanTxt.k_2352 : lanTxt.k_2351;
    this.btnFight.clk(this.send, this);
    this.lstGod.on(Ev.ITEM_TAP, ({ data }) => toggle(data.item), this);
    this.lstGod.scrollV = 0;
    // Only a free flower gets a default choice. `choose` posts `PICKERS_CHANGED`, so it runs
    // before the observers are added; the call of `show` below then draws the result once.
    if (way === PickWay.free) wedFlowerModel.choose(wedFlowerModel.getMyFightGodInfo());
    observer.on(PICKERS_CHANGED, this.show, this);
    // Only the marks of busy goddesses can differ after this event, so the chosen places aren't
    // drawn again.
    observer.on(PICKERS_FREED, this.showGoddesses, this);
    this.show();
  }
  private show(): void {
    this.showGoddesses();
    const { fightGodInfo } = wedFlowerModel;
    // The list has `MAX_PICKERS` places whatever the choice: with two goddesses chosen, the third
    // place gets an undefined `godInfo`.
    const places = Array.from({ length: MAX_PICKERS }, (_, i) => {
      const row = fightGodInfo[i];
      return { isWedFlower: true, godInfo: row && goddessModel.getGoddessByID(row.id) } as const;
    });
    this.listFightGod.setDataArr(places);
  }
  private showGoddesses(): void {
    this.lstGod.setDataArr(goddessModel.getSortGodCfgs(1).filter(isOwned));
  }

  private send(): void {
    const owner = wedRoom.visitInfo?.playerId;
    const ids = wedFlowerModel.fightGodInfo.map(({ id }) => id);
    if (!owner) return;
    if (!ids.length) return ui.showMsg(lanTxt.k_2294);
    // The server answers with 11102 for a free flower or with 11103 for a fight.
    const waiting = request(11102, 11103);
    const send = wedKfModel.isKfRoomData ? waiting.c_11124 : waiting.c_11101;
    // If `send` returns a falsy value, the view stays open and the choice is kept for another try.
    if (send(this.way, owner, ids)) this.close();
  }

  override destroy(): void {
    wedFlowerModel.choose([]);
    ui.closeByName('WedCanPickView');
    ui.closeByName('WedPickRoleView');
  }
}

/**
 * The order of the checks matters. The test for a chosen goddess comes before the one for a full
 * choice, so with three chosen a tap on one of them still removes her, while a tap on a fourth
 * brings the message.
 */
function toggle(row: GoddessRow): void {
  const { fightGodInfo } = wedFlowerModel;
  if (!isOwned(row)) ui.showMsg(fill(lanTxt.k_2412, ColorUtil.COLOR_STR[row.quality], row.name));
  else if (wedFlowerModel.getGodOutIds().includes(row.id)) ui.showMsg(lanTxt.k_2289);
  else if (wedFlowerModel.getOtherGodInfo().includes(row.id)) ui.showMsg(lanTxt.k_2419);
  else if (goddessAsks.journeyEnd(row.id))
    ui.showMsg(fill(lanTxt.goddessTravelBusy, row.name, lanTxt.goddessTravelAway));
  else if (isChosen(row)) wedFlowerModel.changeGodFightState(row, 0);
  else if (fightGodInfo.length >= MAX_PICKERS) ui.showMsg(lanTxt.k_396);
  else wedFlowerModel.changeGodFightState(row, 1);
}
