import type { Msg } from '#protocol/wire';
import { lanTxt } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import { wedFlowerModel } from '#module/garden/WedFlowerModel';
import { wedBossModel } from '#module/houseBoss/WedBossModel';
import { wedRoom } from './WedRoomModel.ts';

/** Houses on other servers. */
export class WedKuFuRoomModel extends BaseModel {
  /** The owner of the last house whose arrival was announced. */
  lastVisitorPlayerId = 0;

  /** Whether the shown house stands on another server. */
  get isKfRoomData(): boolean {
    return !!wedRoom.visitInfo?.isCross;
  }
  /** Closes the friends' screens when the player arrives in a house. */
  closeFriendByRoom(): void {
    ui.closeByName('GoodFriendMainView');
    ui.closeByName('GoodFriendInfoView');
  }

  /**
   * This message also comes after a reconnection. Then the friends' screens must stay open: the player may be writing.
   */
  n_9102(): void {
    if (wedRoom.travel.isOnTheWay) this.closeFriendByRoom();
  }
  n_11121({ playerId, houseInfo, bossInfo, flowerInfo }: Msg<11121>): void {
    if (!houseInfo) return;
    if (playerId !== this.lastVisitorPlayerId && playerId !== userModel.playerid) {
      this.lastVisitorPlayerId = playerId;
      ui.showMsg(lanTxt.k_2451, [houseInfo.name]);
    }
    wedRoom.showHouse({ ...houseInfo, playerId, housePlayers: [], isCross: true });
    if (bossInfo) wedBossModel.show(playerId, bossInfo);
    if (flowerInfo) wedFlowerModel.show(flowerInfo);
    this.closeFriendByRoom();
  }
  n_11122({ flowerInfo }: Msg<11122>): void {
    if (flowerInfo) wedFlowerModel.show(flowerInfo);
  }
  n_9185({ bossInfo }: Msg<9185>): void {
    if (bossInfo) wedBossModel.hurt(bossInfo);
  }
}

export const wedKfModel = new WedKuFuRoomModel();
