import { answerTips } from '#common/tips/tipFacts';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { answerChat } from '#module/chat/chatAsks';
import { answerFriend } from '#module/friend/friendAsks';
import { Module } from '#core/jumps/modules';
import { powerSources } from '#module/role/roleAsks';
import { marriageTeQuanModel } from './MarriageTeQuanModel.ts';
import { wedRoom } from './WedRoomModel.ts';

// Answers questions of lower layers and other features about the house.

answerTips({ hasFurniture: (id) => wedRoom.hasFurniture(id) });
answerFriend({
  visitedOwner: () => (userModel.playsType === Play.house && wedRoom.visitInfo?.playerId) || 0,
});
answerChat({ isHidden: (line) => wedRoom.isPbBlackFriendSys(line) });
// A level that the decoration has reached adds nothing until the player applies it.
powerSources.add(Module.house, () => wedRoom.getTotalFight(marriageTeQuanModel.wrapLevel));
