/*
 * Shows the boss's head and an arrow whose angle is worked out anew every 200 ms from the
 * positions of hero and boss. `atkCityModel` supplies the boss's unit, and it also opens and
 * closes this view by its name.
 */
import { loopMgr } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { cityModel } from '#module/main/CityModel';
import { myPlayer } from '#scene/world';
import { atkCityModel } from './AtkCityModel.ts';

const TURN_EVERY_MS = 200;
const PLACE = { left: 92, bottom: 270, scale: 0.7 };

/** Points from the hero to the boss who attacks the city; a tap leads him there. */
export class AtkCityArrowView extends View('AtkCityArrowSkin') {
  override anima = 0;
  override autoHideBackground = false;

  override onOpen(): void {
    Object.assign(this, PLACE);
    this.clk(() => cityModel.gotoAtkCity(), this);
    const row = config.monster.get(atkCityModel.unit?.roleInfo.basicInfo.id ?? 0);
    this.imgBoss.source = row ? ResNameUtil.getMonsterHead(row.res) : null;
    loopMgr.loop(this.turn, this, TURN_EVERY_MS, true);
  }

  private turn(): void {
    const { unit } = atkCityModel;
    // A boss 100 to the right and 100 further along y gives atan2(100, 100), which is 45 degrees.
    // Without a unit or a hero the arrow keeps its last angle.
    if (unit && myPlayer)
      this.imgArrow.rotation = (Math.atan2(unit.y - myPlayer.y, unit.x - myPlayer.x) * 180) / Math.PI;
  }
}
