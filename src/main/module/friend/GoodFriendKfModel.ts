import { BaseModel } from '#core/BaseModel';
import { friendAsks } from './friendAsks.ts';
import { gfModel } from './GoodFriendModel.ts';

/** Questions about friends on other servers. */
export class GoodFriendKfModel extends BaseModel {
  checkIsKfFriend(playerId: number): boolean {
    return !!gfModel.getFriend(playerId)?.isCross;
  }
  /** Whether the player is visiting the house of a friend on another server. */
  checkVisitorIsKf(): boolean {
    return this.checkIsKfFriend(friendAsks.visitedOwner());
  }
}

export const gfKfModel = new GoodFriendKfModel();
