import type { FriendInfo, PrivateLine } from '#protocol/friend';
import { userModel } from '#core/player/UserModel';
import { gfModel, otherPartyOf } from './GoodFriendModel.ts';

/** An empty message that stands for a conversation without messages. */
function placeholderFor({ id, name, head, headFrame, vip, vipCard }: FriendInfo): PrivateLine {
  return { sendId: userModel.playerid, receiveId: id, msg: '', time: 0, name, head, headFrame, vip, vipCard };
}

const isWithFriend = (head: PrivateLine): boolean => gfModel.checkIsGoodFriend(otherPartyOf(head));

/**
 * Updates the list of conversations: known ones keep their places, new ones come to the front, and those with blocked
 * players are removed. With `isFirst`, conversations with friends come first, the newest before the others.
 */
export function updatedConversations(shown: readonly PrivateLine[], isFirst: boolean): PrivateLine[] {
  let heads = [...shown];
  const placeOf = (playerId: number): number => heads.findIndex((head) => otherPartyOf(head) === playerId);
  for (const [playerId, head] of gfModel.chatHead) {
    const at = placeOf(playerId);
    if (at < 0) heads.unshift(head);
    else heads[at] = head;
  }
  if (isFirst) {
    const friends = heads.filter(isWithFriend).sort((a, b) => b.time - a.time);
    heads = [...friends, ...heads.filter((head) => !isWithFriend(head))];
  }
  const friend = gfModel.privateChatVo;
  if (friend && placeOf(friend.id) < 0) heads.unshift(placeholderFor(friend));
  return heads.filter((head) => !gfModel.checkIsPb(otherPartyOf(head)));
}
