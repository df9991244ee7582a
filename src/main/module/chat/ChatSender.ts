import { getTimer } from '#engine';
import { lanTxt, netSender, observer } from '#pub';
import { msgCheck, TextKind } from '#core/util/msgCheck';
import { ui } from '#core/views/UIMgr';
import { chatAsks } from './chatAsks.ts';

const PAUSE = 3000;
const PARTNER = 1001;
const TEAM = 2000;
/** With the command: the open chat shows the client's version. */
export const CONFIG_ASKED = 702;

/** For testers; they reach nobody. */
const commands: Readonly<Record<string, (text: string) => void>> = {
  '@config@': (text) => observer.post(CONFIG_ASKED, text),
  '@rmb@': () => chatAsks.testPay(),
  '@uid@': () => void ui.msgBox(String(js_gameVars.uname ?? '')),
  '@msgCheck@': () => void (js_gameVars.msgCheck = true),
};

/** The one way out for what the player types. */
export class ChatSender {
  private lastSent = -999_999;

  /** True when the text was taken: its field can be emptied. */
  send(channel: number, text: string): boolean {
    const now = getTimer();
    const wait = PAUSE - (now - this.lastSent);
    if (wait > 0) {
      ui.showMsg(lanTxt.k_872, Math.ceil(wait / 1000));
      return false;
    }
    if (Object.hasOwn(commands, text)) commands[text]!(text);
    else void this.check(channel, text, now);
    return true;
  }

  /** The pause begins at once, or a second line would slip through during the check; a refused one takes it back. */
  private async check(channel: number, text: string, now: number): Promise<void> {
    const before = this.lastSent;
    this.lastSent = now;
    const verdict = await msgCheck(text, TextKind.chat).catch(() => 1);
    if (verdict === 1) return post(channel, text);
    if (this.lastSent === now) this.lastSent = before;
    ui.showMsg(lanTxt.k_2036);
  }
}

function post(channel: number, text: string): void {
  if (channel === PARTNER) netSender.c_8581(text);
  else if (channel === TEAM) netSender.c_12151(text);
  else netSender.c_1023(channel, text);
}
