/*
 * Draws the two kinds of rows in a private chat: the heads of the conversations and the messages.
 * Both take a `PrivateLine`, but the head looks up the other party, while the message shows its
 * sender.
 */
import { HtmlUtil } from '#pub';
import type { PrivateLine } from '#protocol/friend';
import { showCard, showVip, vipRules } from '#common/players/playerMarks';
import { layOutBubble } from '#common/players/chat/bubble';
import { fitText } from '#common/controls/texts/fitText';
import { userModel } from '#core/player/UserModel';
import { Row } from '#core/views/Row';
import { chatAsks } from '#module/chat/chatAsks';
import { gfModel, otherPartyOf } from './GoodFriendModel.ts';

const MAX_TEXT_WIDTH = 344;

/** The head of a conversation's other player. A heart marks friends. */
export class GoodChatHeadRender extends Row('GoodChatHeadRenderSkin')<PrivateLine> {
  protected override dataChanged(): void {
    const friend = gfModel.getFriend(otherPartyOf(this.data));
    // The message has the name and looks of the day on which it was written.
    const { name, head, headFrame } = friend ?? this.data;
    this.boxFace.setHeadInfo(head, headFrame);
    fitText(this.lblName, name, 112, [20, 18, 16]);
    // Goes by the present list of friends, so the heart disappears once the friendship ends.
    this.imgIcon.visible = !!friend;
  }
  protected override updateSelected(): void {
    this.img_select.visible = this.img_select2.visible = this.selected;
  }
}

/**
 * The player's looks of this moment, so his older messages also show his present name and head.
 */
const ownLook = () => ({
  ...chatAsks.look(),
  name: userModel.name,
  vip: userModel.vipLv,
  vipCard: chatAsks.vipCard(),
});

/** A private message: a bubble beside its sender. */
export class GoodChatRender extends Row('GoodChatRenderSkin')<PrivateLine> {
  protected override dataChanged(): void {
    const isOwn = this.data.sendId === userModel.playerid;
    const { name, head, headFrame, vip, vipCard } = isOwn ? ownLook() : this.data;
    this.faceView.setHeadInfo(head, headFrame);
    this.lbl_name.text = name;
    showVip(this.vip_bg, this.fntVip, vip, vipRules.known);
    showCard(this.imgCard, vipCard);
    // Escaped, so that markup typed by a player appears as text.
    this.lbl_content.textFlow = HtmlUtil.escape(this.data.msg);
    // Comes last, as the bubble is laid out around the text. The row takes the resulting height.
    this.height = layOutBubble(this, { isOwn, maxTextWidth: MAX_TEXT_WIDTH });
  }
}
