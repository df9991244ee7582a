import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import { CONDITIONS_CHANGED } from '#core/events';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { MAIL_RED } from '#module/mail/MailModel';
import { type ChatLine, mainAsks } from '#core/mainScreen/asks';
import { LINES_CHANGED, LINE_ARRIVED } from '#module/chat/events';
import { openModule } from '#core/mainScreen/openModule';

/** Channels whose lines everybody sees. */
const CHANNELS = [2, 11, 1, 12, 1001];
/** The channel between servers, which has to be unlocked. */
const CROSS_CHANNEL = 5;
const LINES = 2;
/** Greets whoever can't chat yet. */
const WELCOME: ChatLine = { chatId: 0, channel: 11, notice: { noticeId: 99_999 } };

/** The last lines of the chat, and the ways to it and to the mail. */
export class MainChatBottomView extends View('MainChatBottomSkin') {
  override onOpen(): void {
    this.boxChat.clk(this.openChat, this);
    this.img_mail.clk(this.handleShowMail, this);
    this.bindRedCtrl(MAIL_RED, { ctrl: this.img_mail, pos: { right: 4, top: 4 } });
    observer.on(LINE_ARRIVED, this.refresh, this);
    observer.on(LINES_CHANGED, this.refresh, this);
    observer.on(CONDITIONS_CHANGED, this.conditionsChanged, this);
    this.refresh();
  }

  private refresh(): void {
    this.lstChat.setDataArr(this.lastLines());
  }
  /** Each kill posts this event, but only a channel that was unlocked changes the lines. */
  private conditionsChanged(): void {
    const [lines, shown = []] = [this.lastLines(), this.lstChat.dataProvider?.source];
    if (lines.length !== shown.length || lines.some((line, i) => line !== shown[i])) this.refresh();
  }
  private lastLines(): readonly ChatLine[] {
    if (!ModuleOpenUtil.checkModuleOpenById(Module.chat)) return [WELCOME];
    const shown = ModuleOpenUtil.checkModuleOpenById(Module.crossChat)
      ? [...CHANNELS, CROSS_CHANNEL]
      : CHANNELS;
    return mainAsks
      .chatLines()
      .filter(({ channel }) => shown.includes(channel))
      .slice(-LINES);
  }

  /** In the main city the frame has the chat below the buildings. */
  private openChat(): void {
    const frame = ui.getViewByName('BackplaneView') as
      | { stage: unknown; moduelView?: { moduleId: number } | null; showChatView(): void }
      | undefined;
    if (frame?.stage && frame.moduelView?.moduleId === Module.city) frame.showChatView();
    else openModule(Module.chat);
  }
  handleShowMail(): void {
    ui.closeByName('MailActivityView');
    openNamed('MailView');
  }
}
