import { BaseModel } from '#core/BaseModel';
import { friendAsks } from './friendAsks.ts';
import { gfModel } from './GoodFriendModel.ts';

/** The friends on other servers. */
export class GoodFriendKfModel extends BaseModel {
  checkIsKfFriend(playerId: number): boolean {
    return !!gfModel.getFriend(playerId)?.isCross;
  }
  /** The house that is being visited belongs to one of them. */
  checkVisitorIsKf(): boolean {
    return this.checkIsKfFriend(friendAsks.visitedOwner());
  }
}

export const gfKfModel = new GoodFriendKfModel();
