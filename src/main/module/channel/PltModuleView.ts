import { type DisplayObject, Ev, type TouchEvent } from '#engine';
import { app, loopMgr, observer } from '#pub';
import { PLAY_CHANGED } from '#core/events';
import { View } from '#core/views/View';
import { CHANNEL_GROUP_CHANGED } from './events.ts';
import { pltRelateModel } from './PltRelatedModel.ts';

const COLUMNS = 3;
const MARGIN = 20;
/** Height of the panel when its modules don't fill a row. */
const MIN_HEIGHT = 110;
/** How far the panel reaches over the button's lower edge. */
const OVERLAP = 10;
/** Taps outside the panel close it only after this time, as the tap that opens it would close it again. */
const TAP_DELAY_MS = 100;

/** Drop-down panel with modules of the channel that share a button on the main screen. */
export class PltModuleView extends View('PltModuleSkin') {
  override anima = 0;
  private button: DisplayObject | null = null;

  override onOpen(button?: DisplayObject): void {
    this.button = button ?? null;
    observer.on(PLAY_CHANGED, () => this.close(), this);
    observer.on(CHANNEL_GROUP_CHANGED, this.refresh, this);
    this.mList.on(Ev.ITEM_TAP, () => this.close(), this);
    loopMgr.once(() => this.stage?.on(Ev.TAP, this.tapped, this), this, TAP_DELAY_MS);
    this.refresh();
  }

  private tapped({ stageX, stageY }: TouchEvent): void {
    const { x, y } = this.globalToLocal(stageX, stageY);
    if (x < 0 || y < 0 || x > this.width || y > this.height) this.close();
  }

  private refresh(): void {
    const ids = pltRelateModel?.showModuleIds ?? [];
    const { mList, button } = this;
    mList.setDataArr(ids);
    this.width = mList.width + MARGIN;
    this.height = ids.length < COLUMNS ? MIN_HEIGHT : mList.height + MARGIN;
    if (!button?.stage || !this.parent) return;
    const { x, y } = button.localToGlobal((button.width - this.width) / 2, button.height - OVERLAP);
    // The panel must not reach over the edge of the stage, even if its button stands there.
    const maxX = app.stageWidth - this.width;
    const place = this.parent.globalToLocal(Math.max(0, Math.min(x, maxX)), y);
    this.horizontalCenter = this.verticalCenter = NaN;
    this.x = place.x;
    this.y = place.y;
  }
}
