import { MovieClip } from '#pub';
import { View } from '#core/views/View';

export interface GodHead {
  readonly id: number;
  /** A picture without its ending. */
  readonly headPortraitRes?: string;
}

/** The head of a goddess who can be chosen. */
export class GodSelectItemView extends View('GodSelectItemSkin') {
  data: GodHead | undefined;

  override onCreate(): void {
    this.img_select.visible = this.touchChildren = false;
    this.touchEnabled = true;
  }

  /** With `isOwned`, a stamp says that the player has the goddess. */
  setData(row: GodHead | undefined, isOwned = false): void {
    this.data = row;
    this.img_has.visible = isOwned;
    this.visible = !!row;
    if (row?.headPortraitRes) this.img_god.source = `${row.headPortraitRes}_png`;
  }

  set select(on: boolean) {
    MovieClip.addDisplayMc(this, { url: 'xsjq_select' }, on);
  }
}
