import { loopMgr, observer } from '#pub';
import type { BonusData } from '#protocol/item';
import { BaseModel } from '#core/BaseModel';
import { config, tableOf } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { CLOSE_LOST, MAP_READY } from '#core/events';
import { Play } from '#core/play/playTypes';
import { sampleData, sampleRewards } from './sampleLoss.ts';

/** The global constant that lists the plays of `showRwdFlyTypes`. */
const SHOW_AGAIN = 5000;
const FROM_TOP = 180;
/** The player has left a play when the map changes, or else after this time. */
const LEFT_AFTER_MS = 1000;
const DIVISIONS: Readonly<Record<number, string>> = {
  [Play.arena]: 'ladder',
  [Play.crossLadder]: 'worldRank',
};

/** What the screens for won and lost fights have in common. */
export class BattleWinFailModel extends BaseModel {
  private types: readonly number[] | null = null;

  /** Plays after which the rewards are shown once more. */
  showRwdFlyTypes(): readonly number[] {
    return (this.types ??= String(config.common?.get(SHOW_AGAIN)?.value ?? '')
      .split(',')
      .map(Number));
  }
  /** Lists the rewards once more after some plays. Waits for the next map, because leaving a play closes all popups. */
  flyBag(rewards: readonly BonusData[], play = userModel.playsType): void {
    if (!rewards.length || !this.showRwdFlyTypes().includes(play)) return;
    const show = (): void => {
      observer.off(MAP_READY, show, this);
      loopMgr.clear(show, this);
      const layoutOffset = { horizontalCenter: 0, top: FROM_TOP };
      openNamed('AlertRwdGetView', { params: [rewards], layoutOffset, hideCloseImg: true });
    };
    observer.on(MAP_READY, show, this);
    loopMgr.once(show, this, LEFT_AFTER_MS);
  }
  /** The row of a division, in the plays that have such. */
  getCfg(playType: number, id: number): Readonly<Record<string, unknown>> | undefined {
    const table = DIVISIONS[playType];
    return table ? tableOf(table)?.get(id) : undefined;
  }
  /** Closes an open question, which would lie over the result. */
  checkCloseMsgBox(): void {
    const box = ui.getViewByName('MsgBoxView');
    if (box?.stage) box.close();
  }
  /** Closes the screens about the hero's death when he revives. */
  onClkBuyReborn(): void {
    observer.post(CLOSE_LOST);
  }

  /** For testers: a loss in this play, with one of five lists of rewards. */
  showFail(playsType: number, variant: number): void {
    const isWar = playsType === Play.guildWar || playsType === Play.crossGuildWar;
    const revive = isWar ? () => this.onClkBuyReborn() : null;
    openNamed('BattleFailView', {
      params: [revive, sampleData(playsType), sampleRewards[variant] ?? [], revive, playsType],
      hideCloseImg: true,
      closeOnClick: false,
    });
  }
}

export const winFailModel = new BattleWinFailModel();
