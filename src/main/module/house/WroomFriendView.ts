/*
 * Lists the friends from `wedRoom.friends` and lets the player set off to one of them. The list
 * redraws when the friends change and closes by itself once a visit has begun. Each row derives
 * the states of garden and boss from the friend's own data.
 */
import type { FriendInfo } from '#protocol/friend';
import { fill, lanTxt, observer } from '#pub';
import { showFriend } from '#common/players/friendRow';
import { FRIENDS_CHANGED } from '#core/events';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { gfModel, ListKind } from '#module/friend/GoodFriendModel';
import { FRIEND_VISIT_BEGAN } from './events.ts';
import { showHouseState } from './houseState.ts';
import { wedRoom } from './WedRoomModel.ts';

/** States of a friend's garden. */
const Garden = { closed: 1, ripe: 3 } as const;

/** The friends whose houses can be visited: the partner first, then the strongest. */
export class WroomFriendView extends View('WroomFriendSkin') {
  override onOpen(): void {
    this.bgView.title = 'hy_txt_hybf_png';
    observer.on(FRIENDS_CHANGED, this.show, this);
    // The row only starts the trip; this event closes the list, also when the visit began
    // elsewhere.
    observer.on(FRIEND_VISIT_BEGAN, () => this.close(), this);
    this.show();
  }
  private show(): void {
    const { friends } = wedRoom;
    this.list.setDataArr(friends);
    this.scroller.visible = friends.length > 0;
    this.grpNo.visible = !friends.length;
    this.lblCount.textFlow = fill(lanTxt.k_1394, friends.length, gfModel.getMaxText(ListKind.friends));
  }
}

export class WRoomFriendRender extends Row('WRoomFriendRenderSkin')<FriendInfo> {
  override onToStage(): void {
    this.btnVisit.clk(this.visit, this);
  }

  protected override dataChanged(): void {
    const { data } = this;
    const { houseFlowerStatus: garden } = data;
    showFriend(this, data);
    this.boxBlue.setData(data.blueDiamondInfo);
    // Both conditions are needed: a friend without a house has no garden, whatever the status
    // says. An open house with status 3 shows a ripe flower, with status 1 a locked garden.
    const hasGarden = !!data.isOpenHouse && garden !== Garden.closed;
    showHouseState(this.lblFlower, hasGarden, garden === Garden.ripe);
    showHouseState(this.lblBoss, !!data.isOpenHouseBoss, data.houseBossHp > 0);
  }

  private visit(): void {
    const { id, isOpenHouse } = this.data;
    // Stops before any request is sent, since there is no house to enter.
    if (!isOpenHouse) return ui.showMsg(lanTxt.k_2043);
    wedRoom.travel.visit(id, 'friends');
  }
}
