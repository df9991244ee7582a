import { fitText } from '#common/controls/texts/fitText';
import { openNamed } from '#core/views/openNamed';
import { View } from '#core/views/View';
import { wedDinnerModel } from './WedDinnerModel.ts';

const NOBODY = { head: -1, headFrame: 0 } as const;
const NAME_WIDTH = 88;

/** A seat for a special guest. `showSeats` creates and fills it. */
export class WedDinnerRoleView extends View('WedDinnerRoleSkin') {
  index = 0;
  private playerId = -1;

  override onOpen(): void {
    for (const part of [this.imgAdd, this.imgChange])
      part.clk(() => openNamed('WedVisitorView', { params: [this.index, this.playerId] }), this);
  }

  /** Shows a guest, or a free seat for -1. The seats of the present banquet (`isRunning`) can't be changed. */
  updateRenderInfo(playerId: number, index: number, isRunning = false): void {
    const guest = wedDinnerModel.getPutVisitorInfo(playerId, isRunning)?.friedVo;
    this.index = index;
    this.playerId = guest ? playerId : -1;
    const { head, headFrame } = guest ?? NOBODY;
    this.boxFace.setHeadInfo(head, headFrame);
    fitText(this.lblName, guest?.name ?? '', NAME_WIDTH, [16, 14]);
    this.imgChange.visible = !!guest && !isRunning;
    this.imgAdd.visible = !guest && !isRunning;
    this.imgNone.visible = !guest && isRunning;
  }
}
