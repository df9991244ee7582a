import type { BonusData } from '#protocol/item';
import { answerBattle } from '#battle/asks';
import { BaseModel } from '#core/BaseModel';
import { config } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import { Registry } from '#core/Registry';
import type { ViewClass } from '#core/views/ShowOpt';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import type { WinSubView } from './WinSubView.ts';

const SHOW_AGAIN = 5000;
const FROM_TOP = 180;
/** Whoever was tapping in the fight shall still see its result. */
const CLOSE_DELAY = 1000;

/** How a fight has ended, as its screen is told. */
export interface ResultVo {
  /** Takes the place of leaving the play. */
  readonly clickFun?: (() => void) | null;
  /** Runs when the player has seen the result. */
  readonly endFun?: (() => void) | null;
  readonly rewards: readonly BonusData[];
  readonly playsType: number;
  /** What the play has to tell besides the rewards. */
  readonly data?: unknown;
  readonly isSkip?: boolean;
}

/** What the screens for won and lost fights have in common. */
export class BattleWinFailModel extends BaseModel {
  /** Features add what their play tells of a victory: `winFailModel.winPages.add(4, WinPortView)`. */
  readonly winPages = new Registry<number, ViewClass<WinSubView>>('Page for victories in play');
  private types: readonly number[] | null = null;

  /** Plays after which the rewards are shown once more. */
  showRwdFlyTypes(): readonly number[] {
    return (this.types ??= String(config.common?.get(SHOW_AGAIN)?.value ?? '')
      .split(',')
      .map(Number));
  }
  flyBag(rewards: readonly BonusData[]): void {
    if (!rewards.length || !this.showRwdFlyTypes().includes(userModel.playsType)) return;
    const layoutOffset = { horizontalCenter: 0, top: FROM_TOP };
    openNamed('AlertRwdGetView', { params: [rewards], layoutOffset, hideCloseImg: true });
  }
  /** A question would lie over the result. */
  checkCloseMsgBox(): void {
    const box = ui.getViewByName('MsgBoxView');
    if (box?.stage) box.close();
  }
}

export const winFailModel = new BattleWinFailModel();

answerBattle({
  showResult({ win, playsType, rewards, text, isSkip }, end) {
    const params = win
      ? [undefined, rewards, playsType, text, isSkip, end]
      : [undefined, text, rewards, end, playsType, isSkip];
    openNamed(win ? 'BattleWinView' : 'BattleFailView', {
      params,
      hideCloseImg: true,
      closeDelay: CLOSE_DELAY,
    });
  },
});
