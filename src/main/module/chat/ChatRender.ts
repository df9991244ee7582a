/*
 * Draws a chat line as a speaker with a bubble or as a notice, and sets the row's height to fit.
 * `dataChanged` chooses the form by whether the line has a `chat`, fills the labels and then binds
 * the speaker's menu. Placing is separate from filling, so that it can be repeated alone when a
 * long text arrives late. Taps on links first ask `chatModel` whether the line's links are still
 * valid.
 */
import { Ev } from '#engine';
import { lanTxt, loopMgr, observer, StringUtil, TXT_EVENT_CHANGE } from '#pub';
import type { ChatInfo, ChatMsg, ChatNotice } from '#protocol/chat';
import { showCard, showVip } from '#common/players/playerMarks';
import { layOutBubble } from '#common/players/chat/bubble';
import { Menu } from '#common/controls/Menu';
import { ComUtil } from '#core/util/ComUtil';
import { serverIdOf } from '#core/player/serverNames';
import { config } from '#core/tables/config';
import { CONDITIONS_CHANGED, FRIENDS_CHANGED } from '#core/events';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { chatAsks } from './chatAsks.ts';
import { Channel, chatModel } from './ChatModel.ts';
import { getNoticeMsg } from './chatWords.ts';
import { BLOCKED_CHANGED } from './events.ts';
import { roleMenuOf } from './roleMenu.ts';

const ANNOUNCEMENT = 2;
/** The marks of guild posts. Other posts have none. */
const POST_MARKS: Readonly<Record<number, string>> = { 4: 'gh_bq_02_png', 5: 'gh_bq_01_png' };
/**
 * Takes in the underline around a link, so that none of its tags stay behind when the link is
 * replaced. The lazy match stops at the first closing tag, so two links in one line are replaced
 * separately.
 */
const LINKS = /(<u>)?<a\b[^>]*>.*?<\/a>(<\/u>)?/gi;
const LAYOUT_DELAY_MS = 100;
const LINE_GAP = 5;
const MAX_NOTICE_WIDTH = 500;

/** A line of the chat: a speaker with a bubble, or a notice. */
export class ChatRender extends Row('ChatRenderSkin')<ChatMsg> {
  override onToStage(): void {
    // `roleMenuOf` runs when the menu is bound, not at the tap, so these changes require a new
    // binding.
    for (const event of [BLOCKED_CHANGED, FRIENDS_CHANGED, CONDITIONS_CHANGED]) {
      observer.on(event, this.showMenu, this);
    }
    observer.on(TXT_EVENT_CHANGE, this.textArrived, this);
    for (const label of [this.lbl_content, this.lbl_msg]) label.on(Ev.LINK, this.follow, this);
    // A row can come to the stage before it has data, and `showMenu` would fail on reading it.
    if (this.data) this.showMenu();
  }
  override destroy(): void {
    Menu.unbind(this.group_role);
  }

  protected override dataChanged(): void {
    const { group_l, group_x, data } = this;
    const { chat, notice } = data;
    group_l.visible = !!chat;
    group_x.visible = !chat;
    if (chat) this.showSpoken(chat);
    else this.showNotice(notice!);
    this.showMenu();
  }

  // ---- speech ----

  private showSpoken(chat: ChatInfo): void {
    const { lbl_name, blueitem, faceView, lbl_content, data } = this;
    const { senderId, senderName, msg, head, headFrame } = chat;
    lbl_name.text =
      data.channel === Channel.cross
        ? StringUtil.substitute(lanTxt.k_2663, senderName, serverIdOf(senderId))
        : senderName;
    this.showMarks(chat);
    blueitem.setData(chat.blueDiamondInfo);
    faceView.setHeadInfo(head, headFrame);
    const isVoid = !!chatModel.getInvalidChatInfoById(data.chatId);
    // The replacement is a function because `replace` would give sequences such as `$&` in a plain
    // string a special meaning. The stored message keeps its links.
    lbl_content.textFlow = isVoid ? msg.replace(LINKS, () => lanTxt.k_863) : msg;
    this.placeBubble(chat);
  }

  private showMarks({ familyOrder, vipLv, vipCard }: ChatInfo): void {
    const { grpFam, fntVip, vip_bg, imgCard } = this;
    // Outside this channel, and for posts other than 4 and 5, the result is `undefined`, which
    // also clears the mark of the line shown before.
    const post = this.data.channel === Channel.guild ? POST_MARKS[familyOrder] : undefined;
    grpFam.visible = grpFam.inLayout = !!post;
    this.imgFamBg.source = post ?? null;
    this.lblFamOrder.text = post ? chatAsks.guildPostName(familyOrder) : '';
    showVip(vip_bg, fntVip, vipLv);
    showCard(imgCard, vipCard);
  }

  private placeBubble({ senderId, chatFrame }: ChatInfo): void {
    this.height = layOutBubble(this, { chatFrame, isOwn: senderId === userModel.playerid });
  }

  // ---- notices ----

  private showNotice(notice: ChatNotice): void {
    const { lbl_msg, imgbg } = this;
    const row = config.sysMSG.get(notice.noticeId);
    imgbg.source = row?.chat === ANNOUNCEMENT ? 'lt_gg_png' : 'lt_xt_png';
    lbl_msg.textFlow = getNoticeMsg(notice);
    lbl_msg.lineSpacing = LINE_GAP;
    this.placeNotice();
  }

  private placeNotice(): void {
    const { lbl_msg, img_sys_bg } = this;
    // Lifts the limit left by an earlier notice, so that the text is measured at its natural
    // width. A text 620 wide is then limited to 500, and one 300 wide stays as it is.
    lbl_msg.width = NaN;
    if (lbl_msg.measuredWidth > MAX_NOTICE_WIDTH) lbl_msg.width = MAX_NOTICE_WIDTH;
    img_sys_bg.visible = this.data.channel === Channel.world;
    img_sys_bg.width = lbl_msg.width + 15;
    img_sys_bg.height = lbl_msg.height + 15;
    // The text counts for at least 20: a height of 12 gives 20 rather than 17, and a height of 40
    // gives 45.
    this.height = lbl_msg.y + Math.max(20, lbl_msg.height + LINE_GAP);
  }

  // ---- taps ----

  private showMenu(): void {
    const { group_role, data } = this;
    // The old menu goes even if no new one follows, since the row may have shown another speaker.
    // Notices, speakers with the id 0 and the player himself get none.
    Menu.unbind(group_role);
    const { chat, channel } = data;
    if (!chat?.senderId || chat.senderId === userModel.playerid) return;
    Menu.bind(group_role, roleMenuOf(chat, channel));
  }

  private follow(event: { data?: unknown }): void {
    // Checked again at the tap, because links can expire after the line was drawn with them.
    if (chatModel.getInvalidChatInfoById(this.data.chatId)) ui.showMsg(lanTxt.k_860);
    else ComUtil.handleDoTextLink(event);
  }

  /** Lays the row out again when a long text has been loaded into one of its labels. */
  private textArrived(label: number): void {
    // The event names a label by its hash code and can concern another row's text.
    if (label !== this.lbl_content.hashCode && label !== this.lbl_msg.hashCode) return;
    this.grpFam.visible = false;
    loopMgr.once(this.layOutAgain, this, LAYOUT_DELAY_MS);
  }
  private layOutAgain(): void {
    // The data is read after the delay, so the layout fits whichever line the row holds by then.
    const { chat } = this.data;
    if (chat) this.placeBubble(chat);
    else this.placeNotice();
  }
}
