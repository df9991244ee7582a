import { type Point, Tween } from '#engine';
import { app, loopMgr, observer } from '#pub';
import { FALLING_TIPS_CHANGED } from '#common/events';
import { FallingTip } from '#common/notices/FallingTip';
import { PLAY_CHANGED } from '#core/events';
import { IdleTypes } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { TIPS_CHANGED } from '#module/main/events';
import { type WeddingNews, wedModel } from './WedModel.ts';
import { WedZhuFuView } from './WedZhuFuView.ts';

const COLUMN_WIDTH = 640;
const STOP_SWINGING_MS = 150;

/** A tip on the main screen about the wedding of two other players. A tap opens the popup for a blessing. */
export class WedSendTipView extends View('WedSendTipSkin', FallingTip) {
  override isSingle = false;
  override autoHideBackground = false;
  data!: WeddingNews;
  /** The index of the tip's place in `wedModel.sixPoint`. */
  private index = 0;

  override onOpen(news: WeddingNews): void {
    this.data = news;
    const free = wedModel.sixPoint.map((_, i) => i).filter((i) => !wedModel.hasPoint.includes(i));
    this.index = free[Math.floor(Math.random() * free.length)] ?? 0;
    wedModel.hasPoint.push(this.index);
    observer.on(PLAY_CHANGED, this.showInPlay, this);
    // The row of tips only has its new size in the next frame.
    observer.on(TIPS_CHANGED, () => loopMgr.doNextFrame(this.giveWay, this), this);
    this.showInPlay();
    super.onOpen();
  }
  /** Hides the tip during fights, where it would cover the buttons. */
  private showInPlay(): void {
    this.visible = IdleTypes.includes(userModel.playsType);
  }

  /** Lands above the row of small tips if its place is there: a tap on one of them would open the wedding. */
  protected override get landing(): Point {
    const [left, above] = wedModel.sixPoint[this.index]!;
    const x = Math.floor((app.stageWidth - COLUMN_WIDTH) / 2) + left;
    const y = app.stageHeight - above;
    const row = ui.getViewByName('MainCenterLittleView');
    const isOverRow = row?.stage && row.visible && x < row.x + row.width && row.x < x + this.width;
    return { x, y: isOverRow ? Math.min(y, row.y - this.height) : y };
  }
  private giveWay(): void {
    this.onStageResize();
    observer.post(FALLING_TIPS_CHANGED);
  }
  protected override tapped(): void {
    Tween.removeTweens(this.grp);
    Tween.get(this.grp).to({ rotation: 0 }, STOP_SWINGING_MS).call(this.openBlessing, this);
  }
  private openBlessing(): void {
    const { data } = this;
    wedModel.updateRedPacketTip(false, data);
    ui.popup(WedZhuFuView, { params: [data], closeOnClick: false, closeOnStage: false });
  }

  override destroy(): void {
    super.destroy();
    wedModel.hasPoint = wedModel.hasPoint.filter((place) => place !== this.index);
    wedModel.wedViewTips.delete(this.data.info.marriageId);
  }
}
