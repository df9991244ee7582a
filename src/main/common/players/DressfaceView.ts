import { View } from '#core/views/View';
import { ResNameUtil } from '#core/items/ResNameUtil';

/** Pictures from outside the game are scaled to this size, which its own heads have. */
const HEAD = 84;
const NOBODY = -1;

/** A player's head in the frame that he has chosen. */
export class DressfaceView extends View('DressfaceSkin') {
  /** A head of the game by its id; -1 leaves the frame empty. */
  setHeadInfo(head: number, headFrame: number): void {
    this.show(head === NOBODY ? null : ResNameUtil.getHeadByHead(head), headFrame, NaN);
  }

  /** The picture of the player's account on the channel. */
  setHeadUrl(url: string, headFrame: number): void {
    this.show(url, headFrame, HEAD);
  }

  private show(head: string | null, headFrame: number, side: number): void {
    const { img_role, img_kuang } = this;
    img_role.width = img_role.height = side;
    img_role.source = head;
    img_kuang.source = ResNameUtil.getHeadFrame(headFrame);
  }
}
