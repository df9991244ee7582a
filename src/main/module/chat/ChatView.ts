import { Module } from '#core/jumps/modules';
import { Ev, type TouchEvent } from '#engine';
import { lanTxt, observer } from '#pub';
import type { ChatMsg } from '#protocol/chat';
import { ChatEmojiView } from '#common/players/chat/ChatEmojiView';
import { EMOJI_PICKED, emojiCode, mayUseEmojisOf, trimEmojis } from '#common/players/chat/emojis';
import { Menu } from '#common/controls/Menu';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { confMgr, config } from '#core/tables/config';
import { CONDITIONS_CHANGED, LEVEL_CHANGED, PLAY_CHANGED, VIP_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { View } from '#core/views/View';
import { Play } from '#core/play/playTypes';
import { MARRIAGE_CHANGED, MARRIAGE_ENDED } from '#module/marriage/events';
import { chatAsks } from './chatAsks.ts';
import { crossRefusal, mayType, typingHint, typingRefusal } from './chatGate.ts';
import { Channel, chatModel } from './ChatModel.ts';
import { ChatPingBiView } from './ChatPingBiView.ts';
import { PHRASE_PICKED } from './ChatSendTempRender.ts';
import type { ChatRender } from './ChatRender.ts';
import { CONFIG_ASKED } from './ChatSender.ts';
import { CHAT_OPEN, LINES_CHANGED, LINE_ARRIVED } from './events.ts';

/** The type of `sysMSG` rows that are ready phrases. */
const PHRASE = 5;
const DRESS_RED = 183;

/** The channel of each tab. */
const TABS: readonly number[] = [
  Channel.world,
  Channel.guild,
  Channel.cross,
  Channel.system,
  Channel.partner,
  Channel.team,
];
const tabOf = (channel: number): number => TABS.indexOf(channel);

/** A scroll position. It names the first visible line, because rows above may come or go. */
interface Place {
  readonly line: ChatMsg;
  /** How many pixels of this line are scrolled out of sight. */
  readonly above: number;
}

/** The chat with its channels, and the field for the player's own lines. */
export class ChatView extends View('ChatSkin') {
  // The scene stays visible above the chat.
  override adapt = 1;
  override autoHideBackground = false;
  private readonly emojis = new ChatEmojiView();
  /** The scroll position of each tab. */
  private readonly places = new Map<number, Place>();
  private dragging = false;
  /** Whether lines have arrived that the list doesn't show yet, because the player is dragging it. */
  private isBehind = false;

  override onOpen(channel?: number): void {
    const { tabBtn, list_chat, scroll_chat } = this;
    this.dragging = false;
    for (const event of [LINE_ARRIVED, LINES_CHANGED]) observer.on(event, this.linesChanged, this);
    observer.on(PHRASE_PICKED, this.sendPhrase, this);
    observer.on(EMOJI_PICKED, this.handleSelectEmoji, this);
    observer.on(CONFIG_ASKED, this.showVersion, this);
    for (const event of [LEVEL_CHANGED, VIP_CHANGED]) observer.on(event, this.showGate, this);
    for (const event of [CONDITIONS_CHANGED, PLAY_CHANGED, MARRIAGE_CHANGED, MARRIAGE_ENDED])
      observer.on(event, this.channelsChanged, this);
    this.stage!.on(Ev.TAP, this.tappedOutside, this);
    tabBtn.on(TAB_CHANGED, this.handleTabChange, this);
    list_chat.on(Ev.RESIZE, this.scrollToBottom, this);
    scroll_chat.on(Ev.DRAG_START, () => (this.dragging = true), this);
    scroll_chat.on(Ev.CHANGE_END, this.dragEnded, this);
    this.btnlock.on(Ev.CHANGE, this.lockChanged, this);
    this.btn_send.clk(this.handleSendMsg, this);
    this.btn_emoji.clk(() => this.emojis.toggleIn(this.group_emoji), this);
    this.lbl_notChat.clk(this.showPhrases, this);
    this.btn_joinFamily.clk(() => linkModel.doLinkTo(Module.guild), this);
    this.btn_DressUp.clk(() => linkModel.doLinkTo(Module.dressUp, true), this);
    this.btn_pingBi.clk(() => ui.popup(ChatPingBiView), this);
    this.bindRedCtrl(DRESS_RED, this.btn_DressUp);
    this.group_chatTemp.visible = false;
    this.showGate();
    this.showTabs();
    tabBtn.init(null, null, this.firstTab(channel));
    observer.post(CHAT_OPEN, true);
  }
  override destroy(): void {
    this.emojis.removeSelf();
    observer.post(CHAT_OPEN, false);
  }

  // ---- tabs ----

  private firstTab(channel?: number): number {
    if (userModel.playsType === Play.crossTeamBoss) return tabOf(Channel.team);
    if (channel === undefined) return this.showOpt.tab ?? 0;
    return Math.max(0, tabOf(channel === Channel.guild2 ? Channel.guild : channel));
  }

  private showTabs(): void {
    const { tabBtn } = this;
    const show = (channel: number, visible: boolean) => (tabBtn.getTabBtn(tabOf(channel))!.visible = visible);
    show(Channel.partner, !!chatAsks.partner());
    show(Channel.cross, ModuleOpenUtil.checkModuleOpenById(Module.crossChat));
    show(Channel.team, userModel.playsType === Play.crossTeamBoss);
    tabBtn.resetPositionByVisible();
  }

  private get channel(): number {
    return TABS[this.tabBtn.selectIndex] ?? Channel.world;
  }

  /** Runs when the player joins or leaves a guild, marries or divorces, or unlocks a channel. */
  private channelsChanged(): void {
    const { tabBtn, scroll_chat } = this;
    this.showTabs();
    if (!tabBtn.getTabBtn(tabBtn.selectIndex)?.visible) tabBtn.selectIndex = tabOf(Channel.world);
    const couldRead = scroll_chat.visible;
    this.showAccess();
    if (scroll_chat.visible !== couldRead) this.showLines();
  }

  private handleTabChange(): void {
    this.showAccess();
    this.scroll_chat.stop();
    this.dragging = false;
    this.showLines();
  }

  /** Shows the field for typing, or the reason why the player can't write on this channel. */
  private showAccess(): void {
    const { channel, scroll_chat, group_send, group_notice, btn_joinFamily, txt_notice } = this;
    const noGuild = channel === Channel.guild && !chatAsks.inGuild();
    let refusal = '';
    if (channel === Channel.system) refusal = lanTxt.k_867;
    else if (noGuild) refusal = lanTxt.k_868;
    else if (channel === Channel.cross) refusal = crossRefusal();
    btn_joinFamily.visible = noGuild;
    scroll_chat.visible = !noGuild;
    group_send.visible = !refusal;
    group_notice.visible = !!refusal;
    txt_notice.text = refusal;
  }

  // ---- lines ----

  private linesChanged(line?: ChatMsg): void {
    if (line && line.channel !== this.channel && line.channel !== Channel.guild2) return;
    // The list mustn't move while the player drags it, nor while a speaker's menu is open beside his line.
    if (Menu.isOpenIn(this.list_chat)) Menu.view.once(Ev.REMOVED, this.showLines, this);
    else if (this.dragging) this.isBehind = true;
    else this.showLines();
  }
  private showLines(): void {
    this.fillList();
    this.scrollToBottom();
  }
  private fillList(): void {
    const { channel } = this;
    const lines = channel === Channel.guild ? chatModel.guildLines() : [...chatModel.linesOf(channel)];
    this.list_chat.setDataArr(lines);
    this.txtEmpty.visible = this.scroll_chat.visible && !lines.length;
    this.isBehind = false;
  }

  /** Scrolls to the newest line, or back to where the player was reading if he has locked the list. */
  private scrollToBottom(): void {
    if (!this.dragging)
      this.scrollTo(this.btnlock.selected ? this.places.get(this.tabBtn.selectIndex) : undefined);
  }
  private scrollTo(place?: Place): void {
    if (place) this.list_chat.scrollDownTo(() => this.topOf(place));
    else this.list_chat.scrollToEnd();
    this.savePlace();
  }
  /** If the line has been dropped meanwhile, the place is the top of the list: dropped lines are the oldest. */
  private topOf({ line, above }: Place): number {
    const { list_chat } = this;
    const index = list_chat.dataProvider!.getItemIndex(line);
    return index < 0 ? 0 : list_chat.rowAt(index)!.y + above;
  }
  private savePlace(): void {
    const { list_chat, tabBtn, places } = this;
    const { scrollV } = list_chat;
    const seen = list_chat.children.filter((row) => row.y + row.height > scrollV) as ChatRender[];
    const [first] = seen.sort((a, b) => a.y - b.y);
    if (first) places.set(tabBtn.selectIndex, { line: first.data, above: scrollV - first.y });
  }
  private dragEnded(): void {
    this.dragging = false;
    this.savePlace();
    if (!this.isBehind) return;
    this.fillList();
    this.scrollTo(this.places.get(this.tabBtn.selectIndex));
  }
  private lockChanged(): void {
    if (this.btnlock.selected) this.savePlace();
    else this.scrollToBottom();
  }

  // ---- typing and sending ----

  private showGate(): void {
    const may = mayType();
    this.input_chat.visible = may;
    this.lbl_notChat.visible = this.txtLimitDes.visible = !may;
    this.txtLimitDes.text = typingHint();
  }

  private handleSendMsg(): void {
    const { input_chat } = this;
    if (!mayType()) return ui.showMsg(typingRefusal());
    if (!input_chat.text.trim()) return ui.showMsg(lanTxt.k_871);
    if (!mayUseEmojisOf(input_chat.text)) return;
    input_chat.text = trimEmojis(input_chat.text);
    if (chatModel.sendChat(this.channel, input_chat.text)) input_chat.text = '';
  }
  private sendPhrase(text: string): void {
    this.group_chatTemp.visible = false;
    chatModel.sendChat(this.channel, text);
  }

  private handleSelectEmoji(id: number): void {
    // The event may come from the picker of a private chat that is open above this one.
    if (!this.emojis.stage) return;
    if (!mayUseEmojisOf(emojiCode(id))) return;
    const { input_chat } = this;
    if (mayType()) input_chat.text = trimEmojis(input_chat.text + emojiCode(id));
    else chatModel.sendChat(this.channel, emojiCode(id));
    this.emojis.removeSelf();
  }

  // ---- phrases and the version ----

  private showPhrases(): void {
    const phrases = config.sysMSG.list.filter(({ type }) => type === PHRASE);
    this.list_chatTemp.setDataArr(phrases.map((data, index) => ({ index, data })));
    this.group_chatTemp.visible = true;
  }
  private tappedOutside({ target }: TouchEvent): void {
    const { group_chatTemp, lbl_notChat, btn_emoji, emojis } = this;
    if (group_chatTemp.visible) {
      if (!group_chatTemp.contains(target) && target !== lbl_notChat) group_chatTemp.visible = false;
    } else {
      emojis.closeBeside(target, btn_emoji);
    }
  }

  private showVersion(): void {
    const { time, address } = confMgr.cfgVer;
    void ui.msgBox(`${js_gameVars.version ?? ''}\n${time}\n${address}`);
  }
}

linkModel.register(Module.chat, { openView: ChatView });
