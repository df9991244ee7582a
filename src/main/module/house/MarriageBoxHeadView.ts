/*
 * Lets a player on a visit step from one friend's open house to the neighbouring one. Opening the
 * view wires both arrows and runs setBoxFaceInfo, which rebuilds the list of friends and finds the
 * current position in it. That position is the shared state: showSides draws the neighbours from
 * it, and a tap moves it before asking for the next visit.
 */
import type { FriendInfo } from '#protocol/friend';
import { fitText } from '#common/controls/texts/fitText';
import { View } from '#core/views/View';
import { gfKfModel } from '#module/friend/GoodFriendKfModel';
import { gfModel } from '#module/friend/GoodFriendModel';
import { wedRoom } from './WedRoomModel.ts';

/** The garden's state with a flower to pick. */
const RIPE = 3;

/** Arrows to the houses of the previous and next friend, during a visit to a friend. */
export class MarriageBoxHeadView extends View('MarriageBoxHeadSkin') {
  override anima = 0;
  roomOpenFriend: readonly FriendInfo[] = [];
  curIdx = -1;
  firendLen = 0;

  override onOpen(): void {
    this.grpLeft.clk(() => this.step(-1), this);
    this.grpRight.clk(() => this.step(1), this);
    this.setBoxFaceInfo();
  }

  setBoxFaceInfo(): void {
    this.roomOpenFriend = [];
    this.visible = false;
    if (!wedRoom.isVisitFriend || gfKfModel.checkVisitorIsKf()) return;
    this.roomOpenFriend = gfModel.friendList.filter(({ isOpenHouse }) => isOpenHouse);
    this.curIdx = wedRoom.checkVisityMyFriend();
    this.firendLen = this.roomOpenFriend.length;
    // The position is used as an index into roomOpenFriend. A negative one means that the shown
    // house has no place there, so the view stays hidden.
    if (this.curIdx < 0) return;
    this.visible = true;
    this.showSides();
  }
  private showSides(): void {
    const { roomOpenFriend: friends, curIdx } = this;
    // At either end of the list the index finds nothing: with position 0 the left friend is
    // undefined, and that arrow disappears.
    const [left, right] = [friends[curIdx - 1], friends[curIdx + 1]];
    this.grpLeft.visible = !!left;
    this.grpRight.visible = !!right;
    if (left) {
      this.boxFaceLeft.setHeadInfo(left.head, left.headFrame);
      fitText(this.lblLeftName, left.name, 110, [18, 16, 14]);
      this.grpLeftFlower.visible = left.houseFlowerStatus === RIPE;
      this.grpLeftboss.visible = !!left.isOpenHouseBoss && left.houseBossHp > 0;
    }
    if (right) {
      this.boxFaceRight.setHeadInfo(right.head, right.headFrame);
      fitText(this.lblRightName, right.name, 110, [18, 16, 14]);
      this.grpRightFlower.visible = right.houseFlowerStatus === RIPE;
      this.grpRightBoss.visible = !!right.isOpenHouseBoss && right.houseBossHp > 0;
    }
  }

  private step(by: number): void {
    // Both friends are read before curIdx changes. From position 2 with by = -1, the house being
    // left is entry 2 and the target is entry 1.
    const { [this.curIdx]: left, [this.curIdx + by]: friend } = this.roomOpenFriend;
    if (!friend) return;
    this.curIdx += by;
    this.showSides();
    wedRoom.travel.visit(friend.id, 'next', left?.id);
  }
}
