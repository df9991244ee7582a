import { type DisplayObject, Ev, type TouchEvent } from '#engine';
import { app, loopMgr, observer } from '#pub';
import { PLAY_CHANGED } from '#core/events';
import { View } from '#core/views/View';
import { CHANNEL_GROUP_CHANGED } from './events.ts';
import { pltRelateModel } from './PltRelatedModel.ts';

const COLUMNS = 3;
const RIM = 20;
const LOW = 110;
const OVERLAP = 10;
/** The tap that opens it must not close it. */
const DEAF = 100;

/** The grouped modules, below the button that they drop down from. */
export class PltModuleView extends View('PltModuleSkin') {
  override anima = 0;
  private button: DisplayObject | null = null;

  override onOpen(button?: DisplayObject): void {
    this.button = button ?? null;
    observer.on(PLAY_CHANGED, () => this.close(), this);
    observer.on(CHANNEL_GROUP_CHANGED, this.refresh, this);
    this.mList.on(Ev.ITEM_TAP, () => this.close(), this);
    loopMgr.once(() => this.stage?.on(Ev.TAP, this.tapped, this), this, DEAF);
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
    this.width = mList.width + RIM;
    this.height = ids.length < COLUMNS ? LOW : mList.height + RIM;
    if (!button?.stage || !this.parent) return;
    const { x, y } = button.localToGlobal((button.width - this.width) / 2, button.height - OVERLAP);
    // The button for more stands at the very edge.
    const most = app.stageWidth - this.width;
    const place = this.parent.globalToLocal(Math.max(0, Math.min(x, most)), y);
    this.horizontalCenter = this.verticalCenter = NaN;
    this.x = place.x;
    this.y = place.y;
  }
}
