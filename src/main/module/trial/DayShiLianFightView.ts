/*
 * Runs the battle display with a wave counter, which starts at the first wave and is rewritten
 * each time a wave is announced.
 */
import { fill, lanTxt, observer } from '#pub';
import { FightDisplay } from '#battle/display/FightDisplay';
import { WAVE_CAME } from '#battle/events';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';

/** How many waves of a dungeon have come. */
export class DayShiLianFightView extends View('DayShiLianFightSkin', FightDisplay) {
  override onOpen(): void {
    observer.on(WAVE_CAME, this.showWave, this);
    this.showWave(0);
  }
  private showWave(index: number): void {
    const waves = config.portGroup.get(userModel.portGroupId)?.portMonster?.length ?? 1;
    // The index counts from zero: index 1 in a group of 3 reads as wave 2 of 3.
    this.txtWave.textFlow = fill(lanTxt.trialWave, index + 1, waves);
  }
}
