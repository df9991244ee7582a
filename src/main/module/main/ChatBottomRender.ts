import { lanTxt, StringUtil } from '#pub';
import { Row } from '#core/views/Row';
import { type ChatLine, mainAsks } from '#core/mainScreen/asks';

const CHANNELS: Readonly<Record<number, string>> = {
  2: 'main_icn_lt03g_png',
  12: 'main_icn_lt03g_png',
  11: 'main_icn_lt02x_png',
  5: 'main_icn_lt04k_png',
  1001: 'main_icn_b_png',
};
const NAME_X = 48;

/** One line of the chat; what is too long ends with dots. */
export class ChatBottomRender extends Row('ChatBottomRenderSkin')<ChatLine> {
  protected override dataChanged(): void {
    const { imgIcon, lbl_name, lbl_msg, lbl_endTag, data } = this;
    const { channel, chat, notice } = data;
    imgIcon.source = CHANNELS[channel] ?? 'main_icn_lt01s_png';
    // Players choose their names, so a name is shown as plain text. A message is markup, in which the chat has already
    // escaped what the player typed.
    lbl_name.text = chat ? StringUtil.substitute(lanTxt.k_90, chat.senderName) : '';
    lbl_msg.x = NAME_X + lbl_name.width;
    lbl_msg.textFlow = chat?.msg ?? (notice ? mainAsks.noticeText(notice) : '');

    const end = lbl_endTag.width;
    const room = this.width - end - lbl_msg.x;
    lbl_msg.width = NaN;
    const tooLong = lbl_msg.width > room + end;
    lbl_endTag.visible = tooLong;
    if (!tooLong) {
      lbl_msg.mask = null;
      return;
    }
    // No character is cut in two.
    const shown = Math.floor(room / lbl_msg.size) * lbl_msg.size;
    lbl_msg.mask = { x: 0, y: 0, width: shown, height: this.height };
    lbl_endTag.x = lbl_msg.x + shown;
  }
}
