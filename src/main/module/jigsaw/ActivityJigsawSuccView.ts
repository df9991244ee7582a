import { fill, lanTxt } from '#pub';
import { View } from '#core/views/View';
import type { JigsawNode } from './DataJigsaw.ts';

/** The player has got a chip. */
export class ActivityJigsawSuccView extends View('ActivityJigsawSuccSkin') {
  override onOpen(node?: JigsawNode): void {
    this.jigsawView.showWhole(node);
    this.lblName.textFlow = fill(lanTxt.jigsawChip, node?.cfg.chipId ?? '');
  }
}
