/*
 * Lists one achievement per type and lets the player claim it or go where it can be advanced. The
 * view redraws the whole list from the model on either event, and each row works out its own state
 * from its data and the claimed ids. A claim changes nothing here by itself: the row follows once
 * the answer has updated the model.
 */
import { lanTxt, observer, request } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { ACHIEVEMENT_CLAIMED, ACHIEVEMENTS_CHANGED } from './events.ts';
import { type CoupleAchievement, marriageActiveModel } from './MarriageActiveModel.ts';

const BAR_WIDTH = 220;

export class MarriageActiveView extends View('MarriageActiveSkin') {
  override onOpen(): void {
    this.btnClose.clk(() => this.close(), this);
    for (const event of [ACHIEVEMENTS_CHANGED, ACHIEVEMENT_CLAIMED]) observer.on(event, this.draw, this);
    this.draw();
  }
  private draw(): void {
    this.list.setDataArr(marriageActiveModel.getAchieveList());
  }
}

export class MarriageActiveRender extends Row('MarriageActiveRenderSkin')<CoupleAchievement> {
  override onToStage(): void {
    this.btnGet.clk(this.act, this);
    this.itemView.clk(() => linkModel.linkItemTips(this.itemView.info), this);
  }
  private get isClaimed(): boolean {
    return marriageActiveModel.recList.includes(this.data.cfg.id);
  }

  protected override dataChanged(): void {
    const { isClaimed, btnGet } = this;
    const { cfg, status, value } = this.data;
    // A claimed row shows its goal as reached, whatever the current progress is.
    const count = isClaimed ? cfg.need : value;
    this.itemView.setData(gridModel.getGridVo(cfg.reward[0]));
    this.lblTitle.text = cfg.name;
    this.lblDes.text = cfg.desc;
    // Progress may exceed the goal: 7 of 5 is written as 7/5, but the bar stops at 220.
    this.imgBar.width = BAR_WIDTH * Math.min(1, count / cfg.need);
    this.lblNum.text = `${count}/${cfg.need}`;
    btnGet.visible = !isClaimed;
    this.imgStatus.visible = isClaimed;
    btnGet.label = status ? lanTxt.k_197 : lanTxt.k_284;
    btnGet.showEffect = !!status && !isClaimed;
  }

  private act(): void {
    const { cfg, status } = this.data;
    if (this.isClaimed) return;
    // 8563 is the answer to c_8562 and brings the new claimed ids.
    if (status) return void request(8563).c_8562(cfg.id);
    // An unfinished goal without a module has nowhere to lead, so the view stays open.
    if (!cfg.moduleID) return;
    ui.closeByName(MarriageActiveView);
    linkModel.doLinkTo(cfg.moduleID);
  }
}
