import { Ev } from '#engine';
import { isWaiting, lanTxt, netSender, observer, request } from '#pub';
import type { FamilyBox, FamilyMember } from '#protocol/guild';
import { showMember } from '#common/players/showMember';
import { FlyEffect } from '#core/effect/FlyEffect';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { BRIEF, Surprise } from '#core/util/Surprise';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import {
  GUILD_BOX_GIVEN,
  GUILD_HOUSE_CHANGED,
  GUILD_MEMBERS_ARRIVED,
  GUILD_MEMBERS_CHANGED,
} from '#module/guild/events';
import { FamilyModel, familyModel } from '#module/guild/FamilyModel';

/** How far a box flies up from its receiver's head when it is handed out. */
const RISE = 140;

/** Taps right after a box was handed out are ignored, so that a double tap doesn't hand out two. */
const boxGiven = new Surprise(BRIEF);

/** An officer selects one of the house's boxes, then hands it to a member. */
export class FamilyHouseBoxView extends View('FamilyHouseBoxSkin') {
  /**
   * Each member's position in the list, by his id. It stays while the view is open: if members moved when somebody comes
   * online, a tap could give the box to the wrong one.
   */
  private places = new Map<number, number>();

  override onOpen(): void {
    familyModel.boxInfo = null;
    this.listBoxes.on(Ev.CHANGE, this.boxSelected, this);
    observer.on(GUILD_HOUSE_CHANGED, this.showBoxes, this);
    observer.on(GUILD_MEMBERS_ARRIVED, () => this.places.clear(), this);
    observer.on(GUILD_MEMBERS_CHANGED, this.showMembers, this);
    observer.on(GUILD_BOX_GIVEN, this.flyBox, this);
    this.showBoxes();
    this.places.clear();
    this.showMembers();
    netSender.c_3222();
  }

  private showBoxes(): void {
    const { boxes, selectedBox } = familyModel.house;
    this.listBoxes.setDataArr(boxes);
    this.listBoxes.selectedIndex = boxes.findIndex((box) => box === selectedBox);
    this.lblNoBox.visible = !boxes.length;
  }
  private showMembers(): void {
    const { places } = this;
    const placeOf = ({ id }: FamilyMember): number => places.get(id) ?? places.size;
    const members = familyModel.getSortedMembers().sort((a, b) => placeOf(a) - placeOf(b));
    this.places = new Map(members.map(({ id }, place) => [id, place]));
    this.list.setDataArr(members);
  }
  private boxSelected(): void {
    familyModel.boxInfo = familyModel.house.boxes[this.listBoxes.selectedIndex] ?? null;
  }

  private flyBox(boxId: number): void {
    const { rolePoint } = familyModel;
    boxGiven.happens();
    ui.showMsg(lanTxt.guildBoxGiven);
    if (!rolePoint) return;
    const to = { x: rolePoint.x, y: rolePoint.y - RISE };
    FlyEffect.play({ url: ResNameUtil.getItemIconById(boxId), layer: ui.tipLayer }, rolePoint, to);
  }
}

export class FamilyHouseItemRender extends Row('FamilyHouseItemRenderSkin')<FamilyBox> {
  protected override dataChanged(): void {
    this.itemView.setData({ key: this.data.id, value: this.data.count });
  }
}

/** A member who can be given the selected box. */
export class FamilyHouseBoxRender extends Row('FamilyHouseBoxRenderSkin')<FamilyMember> {
  override onToStage(): void {
    this.btn_assign.clk(this.handOut, this);
  }

  protected override dataChanged(): void {
    showMember(this, this.data, familyModel.postNameOf(this.data.offer));
    this.btn_assign.visible = familyModel.getSelfCanOrder(FamilyModel.ORDER_7);
  }

  private handOut(): void {
    const { img_head: head } = this;
    const { boxInfo } = familyModel;
    if (!familyModel.getSelfCanOrder(FamilyModel.ORDER_7)) return ui.showMsg(lanTxt.k_975);
    if (!boxInfo) return ui.showMsg(lanTxt.k_976);
    // `rolePoint` still belongs to the box that is being handed out.
    if (isWaiting('c_3237') || boxGiven.isFresh) return;
    familyModel.rolePoint = head.localToGlobal(head.width / 2, head.height / 2);
    request(3238).c_3237(this.data.id, boxInfo.id, 1);
  }
}
