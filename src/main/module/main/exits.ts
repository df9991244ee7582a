/*
 * Takes the player out of the running play. A table of usual exits and the play's own record
 * together give up to three parts: an action that settles the exit at once, a question, and a way
 * to leave. The first part that applies decides, and the general request goes out only when
 * nothing else has handled the exit.
 */
import { lanTxt, netSender, observer, request, StringUtil } from '#pub';
import { EXIT_WANTED, HOUSE_EXIT_WANTED } from '#core/events';
import { type PlayExit, playOf } from '#battle/play/playRecords';
import { common, config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { Play } from '#core/play/playTypes';

const message = (id: number, ...values: unknown[]): string =>
  StringUtil.substitute(config.sysMSG?.get(id)?.des, ...values);
const again = (wait: number) => (): string => StringUtil.substitute(lanTxt.k_455, common(wait));
/**
 * The result of true tells leavePlay that the exit is settled, so neither a question nor a request
 * follows.
 */
const event = (id: number) => (): boolean => {
  observer.post(id);
  return true;
};
const USUAL = 50_000;

/** How the player leaves a play, unless the play's own record says otherwise. */
const usual: Readonly<Record<number, PlayExit>> = {
  [Play.calledBoss]: { question: () => lanTxt.k_457 },
  [Play.settledScene]: { question: () => lanTxt.k_456 },
  [Play.eternalBattle]: { question: again(3552) },
  [Play.maze]: { question: () => message(4204, common(2301)) },
  [Play.house]: { atOnce: event(HOUSE_EXIT_WANTED) },
  [Play.crossBattlefield]: { atOnce: event(EXIT_WANTED) },
  [Play.limitedTrial]: { question: () => message(20_266) },
  [Play.festivalBoss]: { question: () => lanTxt.k_2221 },
  [Play.teamBoss]: { question: () => lanTxt.k_2221 },
  [Play.guildWar]: { question: again(1908) },
  [Play.guildBoss]: { question: () => message(77_003) },
  [Play.crossGuildWar]: { question: again(1908), leave: () => netSender.c_13012() },
  [Play.petIsland]: { atOnce: event(EXIT_WANTED) },
};

/** Leaves the present play, in most of them after a question. */
export async function leavePlay(): Promise<void> {
  const play = userModel.playsType;
  // The record wins part by part: one that has only `leave` keeps the usual question.
  const exit = { ...usual[play], ...playOf(play).exit };
  if (exit.atOnce?.()) return;
  // With `||`, an empty question also falls back to the usual message.
  const yes = await ui.ask(exit.question?.() || message(USUAL));
  // The play may have ended by itself while the player was thinking.
  if (!yes || userModel.playsType !== play) return;
  if (exit.leave) exit.leave();
  else request(1052).c_1053();
}
