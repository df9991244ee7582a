import type { FriendInfo, PrivateLine } from '#protocol/friend';
import { userModel } from '#core/player/UserModel';
import { gfModel, otherPartyOf } from './GoodFriendModel.ts';

/** Stands for a conversation in which nothing has been said yet. */
function placeholderFor({ id, name, head, headFrame, vip, vipCard }: FriendInfo): PrivateLine {
  return { sendId: userModel.playerid, receiveId: id, msg: '', time: 0, name, head, headFrame, vip, vipCard };
}

const isWithFriend = (head: PrivateLine): boolean => gfModel.checkIsGoodFriend(otherPartyOf(head));

/**
 * The shown conversations, brought up to date: a known one keeps its place, a new one comes to the front, and those
 * with blocked players go. The first time, those with friends are put before the others, the newest first.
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
  const chosen = gfModel.privateChatVo;
  if (chosen && placeOf(chosen.id) < 0) heads.unshift(placeholderFor(chosen));
  return heads.filter((head) => !gfModel.checkIsPb(otherPartyOf(head)));
}
