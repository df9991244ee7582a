/*
 * Ties the common fight display to `atkCityModel`: the base class draws and steers the fight, and
 * this class adds the buttons and passes the model's news to the inherited updates.
 */
import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { atkCityModel } from './AtkCityModel.ts';
import { CityFightDisplay } from './CityFightDisplay.ts';
import { AtkCityRankView, AtkCityRwdView } from './damageViews.ts';
import { CITY_AUTO_CHANGED, CITY_HURT_CHANGED } from './events.ts';

/** The fight against the boss who attacks the city. */
export class AtkCityFightView extends View('AtkCityFightSkin', CityFightDisplay) {
  protected override readonly enemy = atkCityModel;

  override onOpen(): void {
    this.btnRank.clk(() => ui.popup(AtkCityRankView), this);
    this.btnReward.clk(() => ui.popup(AtkCityRwdView), this);
    this.btnBosses.clk(() => linkModel.doLinkTo(Module.cityBoss), this);
    observer.on(CITY_AUTO_CHANGED, this.updateAutoBtnState, this);
    observer.on(CITY_HURT_CHANGED, this.updateHurt, this);
    // Runs last, so the listeners above are in place before it draws and perhaps sets a target.
    this.begin();
  }
}
