import { type Point, Tween } from '#engine';
import { app, observer } from '#pub';
import { FallingTip } from '#common/notices/FallingTip';
import { PLAY_CHANGED } from '#core/events';
import { IdleTypes } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { type WeddingNews, wedModel } from './WedModel.ts';
import { WedZhuFuView } from './WedZhuFuView.ts';

const COLUMN = 640;

const COME_TO_REST = 150;

/** Two others have married: a tap leads to a blessing for them. */
export class WedSendTipView extends View('WedSendTipSkin', FallingTip) {
  override isSingle = false;
  override autoHideBackground = false;
  data!: WeddingNews;
  /** The place of the shown notice among those that the model has. */
  private index = 0;

  override onOpen(news: WeddingNews): void {
    this.data = news;
    const free = wedModel.sixPoint.map((_, i) => i).filter((i) => !wedModel.hasPoint.includes(i));
    this.index = free[Math.floor(Math.random() * free.length)] ?? 0;
    wedModel.hasPoint.push(this.index);
    observer.on(PLAY_CHANGED, this.showInPlay, this);
    this.showInPlay();
    super.onOpen();
  }
  /** In any other play it would lie over the fight's buttons. */
  private showInPlay(): void {
    this.visible = IdleTypes.includes(userModel.playsType);
  }

  protected override get landing(): Point {
    const [x, y] = wedModel.sixPoint[this.index]!;
    return { x: Math.floor((app.stageWidth - COLUMN) / 2) + x, y: app.stageHeight - y };
  }
  protected override tapped(): void {
    Tween.removeTweens(this.grp);
    Tween.get(this.grp).to({ rotation: 0 }, COME_TO_REST).call(this.lead, this);
  }
  private lead(): void {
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
