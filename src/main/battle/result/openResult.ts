import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import { BattleFailView } from './BattleFailView.ts';
import { BattleWinView } from './BattleWinView.ts';
import type { ResultVo } from './ResultVo.ts';

/** Milliseconds in which a tap that was meant for the fight doesn't close the result. */
const CLOSE_DELAY = 1000;

/**
 * Opens the screen of a won or lost fight. While the game starts it opens none: that fight belongs to the last visit.
 */
export function openResult(win: boolean, result: ResultVo): BattleWinView | BattleFailView | undefined {
  if (!userModel.clientIsReady) return undefined;
  const { clickFun, endFun, playsType, rewards, data, isSkip } = result;
  const showOpt = { hideCloseImg: true, closeOnClick: win, closeDelay: CLOSE_DELAY };
  return win
    ? ui.popup(BattleWinView, { ...showOpt, params: [clickFun, rewards, playsType, data, isSkip, endFun] })
    : ui.popup(BattleFailView, { ...showOpt, params: [clickFun, data, rewards, endFun, playsType, isSkip] });
}
