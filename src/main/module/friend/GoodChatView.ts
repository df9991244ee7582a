/*
 * Shows the private conversations as a row of heads, with the messages of the selected one below.
 * `updateHead` rebuilds the heads on any change and finds the selected partner again by his id;
 * `showLines` then draws his messages. The list follows the newest message unless the player is
 * dragging it. A typed text passes local checks first and an asynchronous one last, before the
 * model sends it.
 */
import { Ev, type TouchEvent } from '#engine';
import { lanTxt, observer } from '#pub';
import { ChatEmojiView } from '#common/players/chat/ChatEmojiView';
import { EMOJI_PICKED, emojiCode, mayUseEmojisOf, trimEmojis } from '#common/players/chat/emojis';
import { isAllowed, SendPause } from '#common/players/chat/sending';
import { FRIENDS_CHANGED } from '#core/events';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { BLOCKED_CHANGED } from '#module/chat/events';
import { updatedConversations } from './conversations.ts';
import { CONVERSATIONS_CHANGED, PRIVATE_LINES_ARRIVED } from './events.ts';
import { gfModel, otherPartyOf } from './GoodFriendModel.ts';

const HEAD_WIDTH = 126;
/** How many emojis stand in a line of the picker. */
const EMOJIS_PER_LINE = { vip: 5, common: 7 };

/** The player's private conversations. */
export class GoodChatView extends View('GoodChatSkin') {
  private readonly emojis = new ChatEmojiView();
  private readonly pause = new SendPause();
  /**
   * The other player of the selected conversation; 0 for none. It stays selected when its place in the list changes.
   */
  private partnerId = 0;
  /**
   * While it is set, new messages don't pull the list away from the place that the player is
   * reading.
   */
  private dragging = false;

  override onOpen(): void {
    const { list_chat, scroll_chat } = this;
    // Starts from an empty list, which `updateHead(true)` fills at the end of the opening.
    gfModel.chatList = [];
    this.input_chat.text = '';
    this.dragging = false;
    this.partnerId = gfModel.privateChatVo?.id ?? 0;
    this.btnSend.clk(this.handleClkSend, this);
    this.btn_emoji.clk(this.showEmojis, this);
    this.listHead.on(Ev.CHANGE, this.headSelected, this);
    this.stage!.on(Ev.TAP, ({ target }: TouchEvent) => this.emojis.closeBeside(target, this.btn_emoji), this);
    observer.on(EMOJI_PICKED, this.addEmoji, this);
    for (const event of [FRIENDS_CHANGED, BLOCKED_CHANGED, CONVERSATIONS_CHANGED]) {
      // Wrapped, so that an argument of the event can't be taken for `isFirst`.
      observer.on(event, () => this.updateHead(), this);
    }
    observer.on(PRIVATE_LINES_ARRIVED, this.showLines, this);
    // Rows set their own height when they are drawn, so the list can grow after its data was set.
    // Its end has to be sought again then.
    list_chat.on(Ev.RESIZE, this.scrollToNewest, this);
    scroll_chat.on(Ev.DRAG_START, () => (this.dragging = true), this);
    scroll_chat.on(Ev.CHANGE_END, () => (this.dragging = false), this);
    this.updateHead(true);
  }
  override destroy(): void {
    this.emojis.removeSelf();
  }

  // ---- conversations ----

  private updateHead(isFirst = false): void {
    const { listHead } = this;
    const heads = (gfModel.chatList = updatedConversations(gfModel.chatList, isFirst));
    // A partner who is no longer listed gives -1, which becomes 0, the first conversation. With
    // heads 5, 8, 9 and partner 8 the index is 1; if 8 disappears, 5 is selected and the typed
    // text is cleared.
    const index = Math.max(0, heads.map(otherPartyOf).indexOf(this.partnerId));
    const partnerId = heads[index] ? otherPartyOf(heads[index]) : 0;
    const hasChanged = partnerId !== this.partnerId;
    this.partnerId = partnerId;
    // A text that was typed for one player must not be sent to the next one in the list.
    if (hasChanged) this.input_chat.text = '';
    this.grpNo1.visible = !heads.length;
    listHead.visible = !!heads.length;
    listHead.setDataArr(heads);
    listHead.selectedIndex = index;
    // Comes before `contentWidth` is read, so that the width fits the new heads.
    listHead.settle();
    // Brings the selected head to the left edge, but not past the end: index 5 asks for 630, and a
    // content of 1008 in a list of 500 stops at 508.
    if (index)
      listHead.scrollH = Math.max(0, Math.min(index * HEAD_WIDTH, listHead.contentWidth - listHead.width));
    if (isFirst || hasChanged) this.showLines();
  }
  private headSelected(): void {
    this.partnerId = otherPartyOf(gfModel.chatList[this.listHead.selectedIndex]!);
    this.scroll_chat.stop();
    // A drag in the former conversation must not keep the new one from opening at its newest
    // message.
    this.dragging = false;
    this.showLines();
  }

  // ---- messages ----

  private showLines(): void {
    this.list_chat.setDataArr(gfModel.linesWith(this.partnerId));
    this.scrollToNewest();
  }
  private scrollToNewest(): void {
    if (!this.dragging) this.list_chat.scrollToEnd();
  }

  // ---- typing and sending ----

  private showEmojis(): void {
    this.emojis.setLineMax(EMOJIS_PER_LINE.vip, EMOJIS_PER_LINE.common, this.group_emoji.width);
    this.emojis.toggleIn(this.group_emoji);
  }
  private addEmoji(id: number): void {
    // The event reaches every listener, so a pick counts only while the picker stands in this
    // view.
    if (!this.emojis.stage) return;
    if (!mayUseEmojisOf(emojiCode(id))) return;
    this.input_chat.text = trimEmojis(this.input_chat.text + emojiCode(id));
    this.emojis.removeSelf();
  }

  private handleClkSend(): void {
    const { input_chat, partnerId } = this;
    if (!input_chat.text.trim()) return ui.showMsg(lanTxt.k_871);
    // Leaves before the input is cleared, so a text that comes too early or has emojis the player
    // may not use stays for another try.
    if (!this.pause.isOver() || !mayUseEmojisOf(input_chat.text)) return;
    const text = trimEmojis(input_chat.text);
    this.pause.begin();
    input_chat.text = '';
    if (partnerId) void sendChecked(partnerId, text);
    else ui.showMsg(lanTxt.k_1344);
  }
}

/**
 * Takes the player's id as an argument because another conversation may be selected while the
 * check runs. A text that fails the check is dropped.
 */
async function sendChecked(playerId: number, text: string): Promise<void> {
  if (await isAllowed(text)) gfModel.say(playerId, text);
}
