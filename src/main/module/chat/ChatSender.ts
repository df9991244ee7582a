import { netSender, observer } from '#pub';
import { LastMessage, isAllowed, SendPause } from '#common/players/chat/sending';
import { ui } from '#core/views/UIMgr';
import { chatAsks } from './chatAsks.ts';

const PARTNER = 1001;
const TEAM = 2000;
/** Asks the open chat to show the client's version. Posted with the command that the player has typed. */
export const CONFIG_ASKED = 702;

/** Commands for testers. They aren't sent as chat lines. */
const commands: Readonly<Record<string, (text: string) => void>> = {
  '@config@': (text) => observer.post(CONFIG_ASKED, text),
  '@rmb@': () => js_gameVars.openGm && chatAsks.testPay(),
  '@uid@': () => void ui.msgBox(String(js_gameVars.uname ?? '')),
  '@msgCheck@': () => void (js_gameVars.msgCheck = true),
};

/** Sends the player's chat lines: it checks their text and keeps the pause between two lines. */
export class ChatSender {
  readonly lastMessage = new LastMessage();
  private readonly pause = new SendPause();

  /** Returns true if the text was accepted, so that its field can be emptied. */
  send(channel: number, text: string): boolean {
    if (!this.pause.isOver()) return false;
    if (Object.hasOwn(commands, text)) commands[text]!(text);
    else void this.check(channel, text);
    return true;
  }

  /** The pause begins before the check, or a second line could be sent meanwhile. A refused text cancels it. */
  private async check(channel: number, text: string): Promise<void> {
    const cancelPause = this.pause.begin();
    if (await isAllowed(text)) this.lastMessage.send(() => post(channel, text));
    else cancelPause();
  }
}

function post(channel: number, text: string): void {
  if (channel === PARTNER) netSender.c_8581(text);
  else if (channel === TEAM) netSender.c_12151(text);
  else netSender.c_1023(channel, text);
}
