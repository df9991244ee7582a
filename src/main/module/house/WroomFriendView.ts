import type { Label } from '#engine';
import type { FriendInfo } from '#protocol/friend';
import { ColorUtil, fill, lanTxt, observer } from '#pub';
import { showFriend } from '#common/players/friendRow';
import { FRIENDS_CHANGED } from '#core/events';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { gfModel, ListKind } from '#module/friend/GoodFriendModel';
import { FRIEND_VISIT_BEGAN } from './events.ts';
import { wedRoom } from './WedRoomModel.ts';

const PALE = 0xfce09d;
const Garden = { closed: 1, ripe: 3 } as const;

/** The friends whose houses can be visited: the partner first, then the strongest. */
export class WroomFriendView extends View('WroomFriendSkin') {
  override onOpen(): void {
    this.bgView.title = 'hy_txt_hybf_png';
    observer.on(FRIENDS_CHANGED, this.show, this);
    observer.on(FRIEND_VISIT_BEGAN, () => this.close(), this);
    this.show();
  }
  private show(): void {
    const friends = [...gfModel.friendList].sort((a, b) => b.mate - a.mate || b.power - a.power);
    this.list.setDataArr(friends);
    this.scroller.visible = friends.length > 0;
    this.grpNo.visible = !friends.length;
    this.lblCount.textFlow = fill(lanTxt.k_1394, friends.length, gfModel.getMaxNum(ListKind.friends));
  }
}

function showState(label: Label, text: string, isActive: boolean): void {
  label.text = text;
  label.textColor = isActive ? ColorUtil.GREEN : PALE;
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
    const isClosed = garden === Garden.closed || !data.isOpenHouse;
    const isRipe = !isClosed && garden === Garden.ripe;
    const [is, isNot] = [lanTxt.k_1999, lanTxt.k_2000];
    showState(this.lblFlower, isClosed ? lanTxt.k_288 : isRipe ? is : isNot, isRipe);
    const hasBoss = !!data.isOpenHouseBoss && data.houseBossHp > 0;
    showState(this.lblBoss, data.isOpenHouseBoss ? (hasBoss ? is : isNot) : lanTxt.k_288, hasBoss);
  }

  private visit(): void {
    const { id, isOpenHouse } = this.data;
    if (!isOpenHouse) return ui.showMsg(lanTxt.k_2043);
    wedRoom.visit(id, 'friends');
  }
}
