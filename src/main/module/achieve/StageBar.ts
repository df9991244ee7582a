import { lanTxt, MovieClip, request } from '#pub';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { AchieveGodSelectView } from './AchieveGodSelectView.ts';
import { achieveModel } from './AchieveModel.ts';
import type { AchieveTaskView } from './AchieveTaskView.ts';
import { type ActiveRewardRow, StageType } from './tables.ts';

const BAR_WIDTH = 300;
/** The least width of a bar that isn't empty. */
const MIN_BAR_WIDTH = 20;
/** The pictures of titles are too wide for the bar: they are made for the space above a hero's head. */
const TITLE_SCALE = 0.64;
const icons: Readonly<Record<number, string>> = {
  [StageType.goddess]: 'cj_icn_nshd_png',
  [StageType.vip]: 'cj_icn_vip_png',
  [StageType.title]: 'cj_icn_chs_png',
};

/** The upper part of the page shows one stage at a time, between two arrows. */
export class StageBar {
  /** The index of the shown stage. */
  private at = 0;

  constructor(private readonly view: AchieveTaskView) {}

  private get rows(): readonly ActiveRewardRow[] {
    return config.activeReward.list;
  }

  /** Begins with the first stage that isn't claimed. */
  open(): void {
    const { view, rows } = this;
    const next = rows.findIndex((row) => !achieveModel.getBarInfo(row));
    this.at = next < 0 ? rows.length - 1 : next;
    achieveModel.midChange = false;
    view.arrowLeft.clk(() => this.step(-1), view);
    view.arrowRight.clk(() => this.step(1), view);
    view.grpIcon.clk(() => rows[this.at] && this.claim(rows[this.at]!), view);
  }
  private step(by: 1 | -1): void {
    this.at += by;
    this.draw();
  }

  /** Redraws the stage after a change of the model. If it was just claimed, the next stage is shown. */
  show(): void {
    const { lastMidIds, stageRewardIds, midChange } = achieveModel;
    const row = this.rows[this.at];
    if (!row) return;
    const { id } = row;
    const justClaimed = midChange && stageRewardIds.includes(id) && !lastMidIds.includes(id);
    if (justClaimed && this.at < this.rows.length - 1) this.at++;
    achieveModel.midChange = false;
    this.draw();
  }

  private draw(): void {
    const { view, at, rows } = this;
    const { point } = achieveModel;
    const row = rows[at]!;
    const { exp, type, titleId } = row;
    const claimed = achieveModel.getBarInfo(row);
    const ready = achieveModel.canGetStage(row);
    view.lblCurCount.text = point;
    view.lblNxtCount.text = `/${exp}`;
    const width = point && Math.max(MIN_BAR_WIDTH, BAR_WIDTH * Math.min(1, point / exp));
    view.barEff.width = width;
    view.barEff1.x = width;
    const running = point > 0 && !ready && !claimed;
    MovieClip.addDisplayMc(view.barEff1, { url: 'active_jdt2', pos: { x: 0, y: 0 } }, running);
    MovieClip.addDisplayMc(view.grpEff, { url: 'active_klq' }, ready);
    view.img_godIcon.source = (titleId && `title_${titleId}_png`) || icons[type]!;
    view.img_godIcon.scale = titleId ? TITLE_SCALE : 1;
    view.img_godDes.source = row.title ?? 'cj_txt_jjjsch_png';
    view.img_barDes.source = row.desc ?? 'cj_txt_gg02_png';
    view.img_status.visible = claimed;
    view.grp_get.visible = type === StageType.vip && !claimed;
    view.arrowLeft.visible = at > 0;
    view.arrowRight.visible = at < rows.length - 1;
    view.leftRed.visible = achieveModel.checkMidReds(0, at - 1);
    view.rightRed.visible = achieveModel.checkMidReds(at + 1, rows.length - 1);
  }

  private claim(row: ActiveRewardRow): void {
    const { id, exp, type } = row;
    const reached = achieveModel.point >= exp;
    if (achieveModel.getBarInfo(row)) ui.showMsg(lanTxt.k_196);
    else if (type === StageType.goddess) ui.popup(AchieveGodSelectView, { params: [row, reached] });
    else if (reached) request(6509).c_6503(id, id - 1);
    else ui.showMsg(lanTxt.k_788);
  }
}
