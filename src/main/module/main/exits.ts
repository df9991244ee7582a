import { lanTxt, netSender, observer, StringUtil } from '#pub';
import { common, config } from '#core/tables/config';
import { playExits, type PlayExit } from '#core/mainScreen/playExits';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';

const message = (id: number, ...values: unknown[]): string =>
  StringUtil.substitute(config.sysMSG?.get(id)?.des, ...values);
const again = (wait: number) => (): string => StringUtil.substitute(lanTxt.k_455, common(wait));
const event = (id: number) => (): boolean => {
  observer.post(id);
  return true;
};
const USUAL = 50_000;

/** What holds for plays whose feature says nothing else. */
const usual: Readonly<Record<number, PlayExit>> = {
  19: { question: () => lanTxt.k_457 },
  20: { question: () => lanTxt.k_456 },
  22: { question: again(3552) },
  27: { question: () => message(4204, common(2301)) },
  32: { atOnce: event(845) },
  35: { atOnce: event(680) },
  37: { question: () => message(20_266) },
  39: { question: () => lanTxt.k_2221 },
  40: { question: () => lanTxt.k_2221 },
  48: { question: again(1908) },
  49: { question: () => message(77_003) },
  50: { question: again(1908), leave: () => netSender.c_13012() },
  52: { atOnce: event(680) },
};

/** Leaves the present play, in most of them after a question. */
export async function leavePlay(): Promise<void> {
  const play = userModel.playsType;
  const exit = { ...usual[play], ...playExits.get(play) };
  if (exit.atOnce?.()) return;
  const yes = await ui.ask(exit.question?.() || message(USUAL));
  // The play may have ended by itself while the player was thinking.
  if (!yes || userModel.playsType !== play) return;
  if (exit.leave) exit.leave();
  else netSender.c_1053();
}
