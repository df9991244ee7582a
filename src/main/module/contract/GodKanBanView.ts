/*
 * Lets the player look at an entrance on a figure, activate it, and wear it or take it off. A tap
 * on the list draws the details of the selected row, and the button acts on that same row. The
 * button only sends requests; the model takes the answer and posts an event, on which the list
 * gets its rows again with the selection kept.
 */
import { Ev } from '#engine';
import { ColorUtil, fill, lanTxt, observer, request } from '#pub';
import { GodFigure } from '#common/goddess/GodFigure';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { ENTRANCES_CHANGED, WORN_ENTRANCE_CHANGED } from './events.ts';
import { BOARD_RED, godKanBanModel } from './GodKanBanModel.ts';
import { type EntranceRow, numbersIn } from './tables.ts';

/**
 * The first match wins. An entrance that was activated after the login isn't in `hadDressIdDic`
 * and counts as new, but while it is worn it has the stamp for that instead.
 */
function stampOf(id: number): string | null {
  if (!godKanBanModel.getIsActived(id)) return 'kbhz_title_wjh_png';
  if (id === godKanBanModel.wearId) return 'tips_bq_zbz_png';
  return godKanBanModel.hadDressIdDic.has(id) ? null : 'flds_bq_new_png';
}

function conditionOf({ goddessId, storyCost }: EntranceRow) {
  // The table counts chapters from 0 and the text from 1: chapters 0 and 2 read as 1、3.
  const chapters = numbersIn(storyCost).map((index) => index + 1);
  const name = config.goddess.get(goddessId)?.name ?? '';
  return fill(chapters.length ? lanTxt.contractNeedsChapters : lanTxt.k_134, name, chapters.join('、'));
}

export class GodKanBanRender extends Row('GodKanBanRenderSkin')<EntranceRow> {
  protected override dataChanged(): void {
    const { id, icon, name } = this.data;
    this.img_icon.source = `${icon}_png`;
    this.img_icon.filters = godKanBanModel.getIsActived(id) ? null : ColorUtil.FILTER_GRAY;
    this.img_state.source = stampOf(id);
    this.lbl_name.text = name;
    // The id narrows the shared key to this one entrance; without it the check would answer for
    // the whole board.
    this.bindRedCtrl(BOARD_RED.entrance, this, id);
  }
}

/** The board of entrances, which the player activates and wears. The worn one is selected first. */
export class GodKanBanView extends View('GodKanBanSkin') {
  private readonly figure = new GodFigure(this.group_god);

  override onOpen(): void {
    const rows = config.goddessEntrance?.list ?? [];
    // `findIndex` gives -1 when no row is worn, which `Math.max` turns into the first row.
    this.list_items.setDataArr(
      rows,
      Math.max(
        0,
        rows.findIndex(({ id }) => id === godKanBanModel.wearId),
      ),
    );
    this.list_items.on(Ev.ITEM_TAP, this.draw, this);
    this.btn_oper.clk(this.operate, this);
    for (const event of [ENTRANCES_CHANGED, WORN_ENTRANCE_CHANGED])
      observer.on(event, () => this.list_items.setDataArr(rows, this.list_items.selectedIndex), this);
    this.draw();
  }
  override destroy(): void {
    this.figure.close();
  }

  private draw(): void {
    const row = this.list_items.selectedItem;
    const goddess = config.goddess.get(row?.goddessId);
    // Without a selected row both flags are false, so the lines before the return hide the button,
    // the condition and the worn mark on an empty board.
    const isActive = !!row && godKanBanModel.getIsActived(row.id);
    const isWorn = isActive && row.id === godKanBanModel.wearId;
    this.btn_oper.visible = !!row;
    this.group_active.visible = !!row && !isActive;
    this.img_dress.visible = isWorn;
    if (!row) return;
    if (goddess) this.figure.showLook(goddess, row);
    this.btn_oper.label = isWorn ? lanTxt.contractTakeOff : isActive ? lanTxt.k_1936 : lanTxt.k_167;
    this.bindRedCtrl(BOARD_RED.entrance, { ctrl: this.btn_oper, eff: true }, row.id);
    this.lbl_condition.textFlow = conditionOf(row);
    this.lbl_condition.textColor = godKanBanModel.checkGodStoryCondition(row)
      ? ColorUtil.GREEN
      : ColorUtil.RED;
    this.costActive.setData(row.cost);
  }

  private operate(): void {
    // The button is hidden while nothing is selected, so there is a row here.
    const row = this.list_items.selectedItem!;
    // An active entrance is worn, or taken off by sending 0 if it is the worn one. Otherwise the
    // chapters are checked before the cost, so a player who lacks both is told about the chapters.
    if (godKanBanModel.getIsActived(row.id))
      request(1453).c_1474(row.id === godKanBanModel.wearId ? 0 : row.id);
    else if (!godKanBanModel.checkGodStoryCondition(row))
      ui.showMsg(fill(lanTxt.contractNeeds, conditionOf(row)));
    else if (ComUtil.checkItemIsEnough(row.cost)) request(1451).c_1473(row.id);
  }
}
