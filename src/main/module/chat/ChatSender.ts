import { netSender, observer } from '#pub';
import { LastWord, mayBeSaid, SendPause } from '#common/players/chat/sending';
import { ui } from '#core/views/UIMgr';
import { chatAsks } from './chatAsks.ts';

const PARTNER = 1001;
const TEAM = 2000;
/** With the command: the open chat shows the client's version. */
export const CONFIG_ASKED = 702;

/** For testers; they reach nobody. */
const commands: Readonly<Record<string, (text: string) => void>> = {
  '@config@': (text) => observer.post(CONFIG_ASKED, text),
  '@rmb@': () => js_gameVars.openGm && chatAsks.testPay(),
  '@uid@': () => void ui.msgBox(String(js_gameVars.uname ?? '')),
  '@msgCheck@': () => void (js_gameVars.msgCheck = true),
};

/** The one way out for what the player types. */
export class ChatSender {
  readonly lastWord = new LastWord();
  private readonly pause = new SendPause();

  /** True when the text was taken: its field can be emptied. */
  send(channel: number, text: string): boolean {
    if (!this.pause.isOver()) return false;
    if (Object.hasOwn(commands, text)) commands[text]!(text);
    else void this.check(channel, text);
    return true;
  }

  /** The pause begins at once, or a second line would slip through during the check; a refused one takes it back. */
  private async check(channel: number, text: string): Promise<void> {
    const takeBack = this.pause.begin();
    if (await mayBeSaid(text)) this.lastWord.say(() => post(channel, text));
    else takeBack();
  }
}

function post(channel: number, text: string): void {
  if (channel === PARTNER) netSender.c_8581(text);
  else if (channel === TEAM) netSender.c_12151(text);
  else netSender.c_1023(channel, text);
}
