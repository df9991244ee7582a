import { answerTips } from '#common/tips/tipFacts';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { answerChat } from '#module/chat/chatAsks';
import { chatModel } from '#module/chat/ChatModel';
import { answerFriend } from '#module/friend/friendAsks';
import { wedRoom } from './WedRoomModel.ts';

// What lower layers and other features want to know of the house.

answerTips({ hasFurniture: (id) => wedRoom.hasFurniture(id) });
answerFriend({
  visitedOwner: () => (userModel.playsType === Play.house && wedRoom.visitInfo?.playerId) || 0,
});
// Nobody is invited by those whom he has blocked.
answerChat({ isHidden: ({ notice }) => !!notice?.ids?.some((id) => chatModel.hasPingBi(id)) });
