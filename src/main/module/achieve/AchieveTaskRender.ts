import { request } from '#pub';
import type { AchieveTaskInfo } from '#protocol/achieve';
import { getLvstring } from '#core/player/levelText';
import { config } from '#core/tables/config';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { Row } from '#core/views/Row';
import { achieveModel } from './AchieveModel.ts';
import type { ActiveRow } from './tables.ts';

const BAR_WIDTH = 272;
/** The `type` of tasks about the hero's level. */
const LEVEL_TASK = 5;

/** A task with its progress, and a button that leads to it or claims its reward. */
export class AchieveTaskRender extends Row('AchieveTaskRenderSkin')<AchieveTaskInfo> {
  private get row(): ActiveRow {
    return config.active.get(this.data.id)!;
  }

  override onToStage(): void {
    this.btn_goto.clk(() => linkModel.doLinkTo(this.row.moduleID, true), this);
    this.btn_pull.clk(this.claim, this);
  }
  private claim(): void {
    const earlier = achieveModel.taskChange;
    achieveModel.taskChange = this.data.id;
    // If the request isn't sent because another claim is pending, its points still have to fly from their own row.
    if (!request(6507).c_6502(this.data.id)) achieveModel.taskChange = earlier;
  }

  protected override dataChanged(): void {
    const { status, progress } = this.data;
    const { desc, need, type, reward, refresh } = this.row;
    this.btn_goto.visible = status === 0;
    this.btn_pull.visible = this.btn_pull.showEffect = status === 1;
    this.state.visible = status === 2;
    const { icon = '', quality = 0 } = gridModel.getGridSourceById(reward[0]) ?? {};
    this.img_icon.source = icon;
    this.img_cell.source = ResNameUtil.getItemColorById(quality);
    this.lbl_nums.text = reward[0]?.value;
    this.grpAct.visible = !!refresh;
    this.desc.textFlow = desc;
    this.img_bar.width = BAR_WIDTH * Math.min(1, progress / need);
    const write = type === LEVEL_TASK ? getLvstring : String;
    this.lbl_count.text = `${write(progress)}/${write(need)}`;
  }
}
