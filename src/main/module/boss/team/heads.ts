import type { DressfaceView } from '#common/players/DressfaceView';
import { userModel } from '#core/player/UserModel';
import { chatAsks } from '#module/chat/chatAsks';

interface Face {
  readonly headUrl: string;
  readonly head: number;
  readonly headFrame: number;
}

/** Shows a player's picture on the channel, or else his head in the game. Without a face the frame is hidden, too. */
export function showFace(view: DressfaceView, face: Face | null | undefined): void {
  view.visible = !!face;
  if (face?.headUrl) view.setHeadUrl(face.headUrl, face.headFrame);
  else if (face) view.setHeadInfo(face.head, face.headFrame);
}

export const ownFace = (): Face => ({ ...chatAsks.look(), headUrl: userModel.pltAvatarUrl });
