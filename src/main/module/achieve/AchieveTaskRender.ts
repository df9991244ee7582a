import { netSender } from '#pub';
import type { AchieveTaskInfo } from '../../../protocol/achieve.ts';
import { ComUtil } from '../../core/ComUtil.ts';
import { config } from '../../core/config.ts';
import { gridModel } from '../../core/GridModel.ts';
import { linkModel } from '../../core/LinkModel.ts';
import { ResNameUtil } from '../../core/ResNameUtil.ts';
import { Row } from '../../core/Row.ts';
import { achieveModel, type ActiveRow } from './AchieveModel.ts';

const BAR = 272;
const LEVELS = 5;

/** A task: how far it is, and the way to it or its reward. */
export class AchieveTaskRender extends Row('AchieveTaskRenderSkin')<AchieveTaskInfo> {
  private get row(): ActiveRow {
    return config.active.get(this.data.id)!;
  }

  override onToStage(): void {
    this.btn_goto.clk(() => linkModel.doLinkTo(this.row.moduleID, true), this);
    this.btn_pull.clk(this.claim, this);
  }
  private claim(): void {
    achieveModel.taskChange = this.data.id;
    netSender.c_6502(this.data.id);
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
    this.img_bar.width = BAR * Math.min(1, progress / need);
    const write = type === LEVELS ? ComUtil.getLvstring : String;
    this.lbl_count.text = `${write(progress)}/${write(need)}`;
  }
}
