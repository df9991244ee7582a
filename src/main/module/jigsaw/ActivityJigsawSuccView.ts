import { fill, lanTxt } from '#pub';
import { View } from '#core/views/View';
import type { JigsawNode } from './DataJigsaw.ts';

/** Tells the player that he has received a chip. */
export class ActivityJigsawSuccView extends View('ActivityJigsawSuccSkin') {
  override onOpen(node?: JigsawNode): void {
    this.jigsawView.showWhole(node);
    this.lblName.textFlow = fill(lanTxt.jigsawChip, node?.cfg.chipId ?? '');
  }
}
