import { fill, lanTxt, type Markup, markup, observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { fightModel } from '#battle/FightModel';
import { runningPlay } from '#battle/play/runningPlay';
import { msgModel } from '#common/notices/MsgModel';
import { BaseModel } from '#core/BaseModel';
import { Play } from '#core/play/playTypes';
import { config } from '#core/tables/config';
import { loadServerName } from '#core/player/serverNames';
import { ui } from '#core/views/UIMgr';
import { shipColour } from './shipTexts.ts';
import { BAY_SHOT_SETTLED } from './events.ts';

const WON = 1;
/** Row of `sysMSG`: names the ship that was hit. */
const HIT = 60_621;

/** Shows the results of plunders and shots, which lead back to the bay. */
export class TreasureFightModel extends BaseModel {
  n_8840(result: Msg<8840>): void {
    runningPlay.hold(() => void this.treasureFightEnd(result));
  }
  /** A player who has beaten at least one of the defenders sees a victory. */
  async treasureFightEnd({
    type,
    info,
    rewards,
  }: Pick<Msg<8840>, 'type' | 'info' | 'rewards'>): Promise<void> {
    const met = info ?? [];
    const last = met.at(-1);
    const isWon = type === WON;
    let text: Markup = markup('');
    if (isWon) text = fill(lanTxt.k_1405, met.length);
    else if (last) {
      const who = [await loadServerName(last.familyId), last.familyName, last.name];
      text = met.length > 1 ? fill(lanTxt.k_1406, met.length - 1, who) : fill(lanTxt.k_1407, who);
    }
    await this.showEnd(isWon || met.length > 1, text, rewards);
  }

  async n_8825(shot: Msg<8825>): Promise<void> {
    observer.post(BAY_SHOT_SETTLED, shot);
    const { type, carInfo, rewards } = shot;
    if (type !== WON || !carInfo) return ui.showMsg(lanTxt.k_1415);
    const { familyId, familyName, carLevel } = carInfo;
    const server = await loadServerName(familyId);
    // A player who has left the bay only sees the rewards, because the result page would lead him back there.
    if (!ui.getViewByName('TreasureBayView')?.stage) return msgModel.showModuleRwdTipsView(rewards);
    const text = config.sysMSG.get(HIT)?.des;
    await this.showEnd(true, fill(text, server, familyName, shipColour(carLevel), carLevel), rewards);
  }

  private showEnd(isWon: boolean, text: Markup, rewards: Msg<8825>['rewards']): Promise<void> {
    const result = { rewards: rewards ?? [], data: text.markup, playsType: Play.treasureBay };
    return fightModel.showResult(isWon, result);
  }
}

export const treasureFightModel = new TreasureFightModel();
