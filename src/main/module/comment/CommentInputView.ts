import { Ev } from '#engine';
import { fill, lanTxt } from '#pub';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { chatAsks } from '#module/chat/chatAsks';
import { commentModel } from './CommentModel.ts';
import type { Author } from './service.ts';

/** The kind of text that the player writes or reports. */
export const Subject = { comment: 1, reply: 2 } as const;
const MAX_LENGTH = 200;

function ownAuthor(): Author {
  const { head, headFrame } = chatAsks.look();
  return { playerId: userModel.playerid, name: userModel.name, sex: userModel.sex, head, headFrame };
}

/** Writes a comment on the wall `id`, or a reply to the comment `id`. */
export class CommentInputView extends View('CommentInputSkin') {
  override autoHideBackground = false;

  override onOpen(kind: number, id: number, name: string): void {
    Object.assign(this.input, { text: '', maxChars: MAX_LENGTH, prompt: lanTxt.k_1663 });
    this.txtName.textFlow = fill(lanTxt.k_1664, name);
    this.input.on(Ev.CHANGE, this.showCharsLeft, this);
    this.btnPublish.clk(() => void this.publish(kind, id), this);
    this.showCharsLeft();
  }

  private showCharsLeft(): void {
    this.txtNum.textFlow = fill(lanTxt.k_1665, MAX_LENGTH - this.input.text.length);
  }
  /** Closes the form only if the service has accepted the text, so that the player can change it or send it again. */
  private async publish(kind: number, id: number): Promise<void> {
    const { text } = this.input;
    if (!text.trim()) return ui.showMsg(lanTxt.k_871);
    const isAccepted =
      kind === Subject.comment
        ? commentModel.send_102(id, text, ownAuthor())
        : commentModel.send_103(commentModel.confId, id, text, ownAuthor());
    // While the request was on its way, the player may have begun another text.
    if ((await isAccepted) && this.stage && this.input.text === text) this.close();
  }
}
