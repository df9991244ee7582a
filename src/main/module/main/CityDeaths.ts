import { lanTxt, netSender, observer } from '#pub';
import { playRecords } from '#battle/play/playRecords';
import { BattleFailView } from '#battle/result/BattleFailView';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { map, myPlayer } from '#scene/world';
import { mainAsks } from '#core/mainScreen/asks';
import { Play } from '#core/play/playTypes';
import { FALLEN } from '#scene/events';
import { Revival } from '#scene/sync/MapArpgModel';
import { FailCityView } from './FailCityView.ts';
import { MainCityDieView } from './MainCityDieView.ts';

const nameOf = (id: number): string => map.units.getRoleInfo(id)?.name ?? '';

/** In the scenes where players meet: tells who has killed whom, and brings the hero back. */
class CityDeaths {
  constructor() {
    observer.on(FALLEN, this.onDie, this);
  }

  private onDie(fallen: number, killer: number): void {
    const { playsType } = userModel;
    const crossServer = playsType === Play.crossPortals || mainAsks.isInAbyss();
    if (!myPlayer || (playsType !== Play.city && !crossServer)) return;
    if (fallen === myPlayer.onlyId) this.heroFell(nameOf(killer), crossServer);
    else if (killer === myPlayer.onlyId) ui.showMsg(lanTxt.k_229, nameOf(fallen));
  }

  private heroFell(name: string, crossServer: boolean): void {
    const { playsType } = userModel;
    const revive = (): void => {
      myPlayer?.relive();
      if (userModel.playsType === playsType) netSender.c_1072(playsType, Revival.waited);
    };
    // A tap that was meant for the fight must not close the screen before the player has read who has killed him.
    const closeOnClick = false;
    if (crossServer)
      ui.popup(BattleFailView, { closeOnClick, params: [revive, { name }, undefined, undefined, Play.city] });
    else void ui.popup(MainCityDieView, { closeOnClick }).waitClose().then(revive);
  }
}

playRecords.add(Play.city, { failPage: FailCityView });

export const cityDeaths = new CityDeaths();
