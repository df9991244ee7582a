import { FightDisplay } from '#battle/display/FightDisplay';
import { View } from '#core/views/View';
import { teamBossModel } from '../TeamBossModel.ts';
import { ownFace, showFace } from './heads.ts';

/** The heads of both players who fight the team boss. */
export class TeamBossFightView extends View('TeamBossFightSkin', FightDisplay) {
  override onOpen(): void {
    showFace(this.myHead, ownFace());
    showFace(this.otherHead, teamBossModel.data?.surface);
  }
}
