/*
 * Shows the clip of the returned dragon and a button that leads to the race.
 */
import { MovieClip } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { escortModel } from './EscortModel.ts';

const CLIPS = 98;

/** The player's dragon has come home while he was elsewhere. */
export class EscortGetRwdView extends View('EscortGetRwdSkin') {
  override onOpen(): void {
    // Quality 3 gives "101_move_2". If the dragon's row isn't found, quality 1 stands in, so there
    // is still a clip.
    const url = `${(escortModel.dragon?.quality ?? 1) + CLIPS}_move_2`;
    MovieClip.addDisplayMc(this.grpMC, { url, pos: { x: 0, y: 0 } }, true);
    this.btn_goto.clk(this.goThere, this);
  }
  private goThere(): void {
    this.close();
    linkModel.linkToEscortDragon();
  }
}
