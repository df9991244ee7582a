import type { Img, Label } from '#engine';
import { observer } from '#pub';
import { BaseRender } from '#core/views/BaseRender';
import { NEW_PIECES_SEEN } from '#module/house/events';
import { type HomeTab, wedRoom } from '#module/house/WedRoomModel';

const SELECTED_COLOR = 0xfce4ba;
const OTHER_COLOR = 0x878792;

/** The tab of a group of furniture or housekeepers. In the placement screen, a red dot marks groups with new pieces. */
abstract class KeepTab extends BaseRender<HomeTab> {
  declare lblName: Label;
  declare imgRed: Img;

  protected override dataChanged(): void {
    this.lblName.text = this.data.tabName;
    this.showDot();
  }
  protected override updateSelected(): void {
    super.updateSelected();
    this.lblName.textColor = this.selected ? SELECTED_COLOR : OTHER_COLOR;
  }
  private showDot(): void {
    this.imgRed.visible = wedRoom.tabType === 1 && !!wedRoom.tabStatus[this.data.tabIdx];
  }

  /** Removes the red dot if this is the selected group: its new pieces have been seen. */
  setImgRed(tabIdx?: number): void {
    if (tabIdx === undefined || !this.data) return;
    const own = this.data.tabIdx;
    const wasNew = !!wedRoom.tabStatus[own];
    if (own === tabIdx) wedRoom.tabStatus[own] = false;
    this.showDot();
    if (wasNew) observer.post(NEW_PIECES_SEEN);
  }
}

export class WRoomKeepTabRender extends KeepTab {
  constructor() {
    super();
    this.skinName = 'WRoomKeepTabRenderSkin';
  }
}
export class WRoomKeepTab1Render extends KeepTab {
  constructor() {
    super();
    this.skinName = 'WRoomKeepTabRender1Skin';
  }
}
