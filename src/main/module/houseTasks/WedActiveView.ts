/*
 * Lists the stages of the achievements and lets the player claim them. The view holds no data of
 * its own: on HOUSE_ACHIEVEMENTS_CHANGED it hands the model's freshly sorted tiles to the list.
 * Each row draws one tile and turns a tap into a claim or a description of the reward, depending
 * on the status. A claim changes nothing here; the row is redrawn once the reply has updated the
 * model and the event is posted.
 */
import { ColorUtil, fill, HtmlUtil, lanTxt, observer, request } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { HouseRed } from '#module/house/WedRoomModel';
import { HOUSE_ACHIEVEMENTS_CHANGED } from './events.ts';
import { type AchievementTile, StageStatus, wedActiveModel } from './WedActiveModel.ts';

/** The scale of stars for stages that aren't reached yet. */
const UNREACHED_SCALE = 0.8;

/** The achievements of the house. */
export class WedActiveView extends View('WedActiveSkin') {
  override onOpen(): void {
    this.bgView.title = 'xwhy_txt_xwcj_png';
    observer.on(
      HOUSE_ACHIEVEMENTS_CHANGED,
      () => this.list.setDataArr(wedActiveModel.getCfgByData()),
      this,
      true,
    );
  }
}

export class WedActiveRender extends Row('WedActiveRenderSkin')<AchievementTile> {
  override onToStage(): void {
    this.clk(this.tapped, this);
  }
  protected override dataChanged(): void {
    const { taskCfg, progress, status, star, totalStar } = this.data;
    const { id, name, need, reward } = taskCfg;
    this.starList.setTotalNum(totalStar);
    this.starList.showStar(star, true, UNREACHED_SCALE);
    this.itemView.setData(reward[0]);
    this.itemView.lblName.visible = false;
    this.lblName.textFlow = HtmlUtil.getHtmlStr(name);
    const isClaimed = status === StageStatus.claimed;
    // Red while the need exceeds the progress: 3 of 5 is red, 5 of 5 is green. A claimed stage
    // shows a fixed text instead.
    const colour = need > progress ? ColorUtil.RED : ColorUtil.GREEN;
    this.lblProgress.textFlow = isClaimed ? lanTxt.k_2045 : fill(lanTxt.k_2008, progress, need, colour);
    this.lblProgress.textColor = isClaimed ? ColorUtil.GREEN : 0xfef3d3;
    this.imgGet.visible = status === StageStatus.ready;
    this.imgDone.visible = isClaimed;
    // The id reaches the check in the model, so the dot stands for this stage and not for the
    // whole list.
    this.bindRedCtrl(HouseRed.achievements, { ctrl: this, pos: { top: 4, right: 4 } }, id);
  }
  private tapped(): void {
    const { taskCfg, status } = this.data;
    // Claiming is tied to the ready status. A tap on an open or claimed stage falls through to the
    // tips of its first reward.
    if (status === StageStatus.ready) return void request(9139).c_9138(taskCfg.id);
    const vo = gridModel.getGridVo(taskCfg.reward[0]);
    if (vo) linkModel.linkItemTips(vo);
  }
}
