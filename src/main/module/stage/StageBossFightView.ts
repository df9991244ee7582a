import { FightDisplay } from '#battle/display/FightDisplay';
import { View } from '#core/views/View';
import { portModel } from './PortModel.ts';

/** In the fight with a stage's boss: the bonus skill, which strikes first once it has gathered enough energy. */
export class StageBossFightView extends View('StageBossFightSkin', FightDisplay) {
  override onOpen(): void {
    this.skillView.visible = portModel.getPortSkill().level > 0;
  }
}
