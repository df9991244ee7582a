import { RewardState } from '#core/items/rewardState';
import { lanTxt, MovieClip, observer, request, StringUtil } from '#pub';
import { STAGE_PROGRESS } from '#core/events';
import { firstCost } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { Row } from '#core/views/Row';
import { LAYER, ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { chapterModel, type PassReward, STAGE_REWARDS_CHANGED } from './ChapterModel.ts';
import { STAGE_RED } from './events.ts';
import { portModel } from './PortModel.ts';

const IN_ROW = 5;
const PAGE = 2 * IN_ROW;
const TITLE = { next: 0xffcc00, other: 0xfef3d2 } as const;

/** The button that leads to the rewards of passed stages, and tells how far the next one is. */
export class GkPassEnterView extends View('GkPassEnterSkin') {
  override onOpen(): void {
    this.clk(() => ui.popup(GkPassRwdView), this);
    this.bindRedCtrl(STAGE_RED.pass, { ctrl: this, pos: { right: 12, top: 0 } });
    for (const event of [STAGE_PROGRESS, STAGE_REWARDS_CHANGED]) observer.on(event, this.update, this);
    this.update();
  }

  private update(): void {
    const { hasPassReward, curPort } = chapterModel;
    this.imgHas.visible = hasPassReward;
    const left = curPort && !hasPassReward ? curPort.end - portModel.wavePass : 0;
    this.txtRemain.text = left ? StringUtil.substitute(lanTxt.stagesLeft, left) : '';
  }
}

/** Ten rewards at a time; the next ten come when all of them are claimed. */
export class GkPassRwdView extends View('GkPassRwdSkin') {
  private shown = '';

  override onOpen(): void {
    this.btnClose.clk(() => this.close(), this);
    for (const event of [STAGE_PROGRESS, STAGE_REWARDS_CHANGED]) observer.on(event, this.update, this);
    this.shown = '';
    this.update();
  }

  private update(): void {
    const all = chapterModel.passRewards;
    const states = all.map(({ status }) => status).join();
    if (states === this.shown) return;
    this.shown = states;
    const open = all.findIndex(({ status }) => status !== RewardState.claimed);
    const first = Math.floor((open < 0 ? all.length - 1 : open) / PAGE) * PAGE;
    this.gkList1.setDataArr(all.slice(first, first + IN_ROW));
    this.gkList2.setDataArr(all.slice(first + IN_ROW, first + PAGE));
  }
}

export class GkPassRender extends Row('GkPassRenderSkin')<PassReward> {
  override onToStage(): void {
    this.rwdGrid.clk(this.claim, this);
    // Without the cell's own tip: a tap that claims the reward must not describe the item as well.
    this.rwdGrid.enabledTip = false;
  }

  protected override dataChanged(): void {
    const { end, rwds, status } = this.data;
    const isReady = status === RewardState.ready;
    const item = gridModel.getGridVo(firstCost(rwds));
    this.rwdGrid.setData(item && { ...item, showName: false, showLv: false });
    this.txtTitle.text = StringUtil.substitute(lanTxt.k_2520, end);
    this.txtTitle.textColor = end === chapterModel.curPort?.end ? TITLE.next : TITLE.other;
    this.img_over.visible = this.imgMsk.visible = status === RewardState.claimed;
    this.redImg.visible = isReady;
    MovieClip.addDisplayMc(this.grpEff, { url: 'tggift' }, isReady);
  }

  private claim(): void {
    const { rwdGrid, data } = this;
    if (data.status !== RewardState.ready) return linkModel.linkItemTips(rwdGrid.info, false, LAYER.tip);
    const pos = rwdGrid.localToGlobal(rwdGrid.width / 2, rwdGrid.height / 2);
    // While another reward is being claimed, `request` sends nothing, and the starting point stays that of the other
    // one.
    if (request(1219).c_1218(data.end)) chapterModel.startPoints = [{ item: firstCost(data.rwds), pos }];
  }
}
