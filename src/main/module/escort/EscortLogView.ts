/*
 * Shows the log of robberies and the name of the enemy, both taken from `escortModel` whenever
 * `ROB_LOGS_CHANGED` is posted. The rows turn one log each into a tag, a time and a text. Revenge
 * is left to the model, which shows a message if there is no enemy.
 */
import { DateUtil, fill, lanTxt, observer } from '#pub';
import type { RobLog } from '#protocol/escort';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { escortModel } from './EscortModel.ts';
import { ROB_LOGS_CHANGED } from './events.ts';
import { robText } from './robText.ts';
import { RobType } from './tables.ts';

/**
 * Pictures by `RobType`; a type that is missing here gets no tag.
 */
const TAGS: Readonly<Record<number, string>> = {
  [RobType.start]: 'flds_bq_f_png',
  [RobType.robbed]: 'flds_bq_d_png',
  [RobType.attacked]: 'flds_bq_c_png',
};

/** The player's races and robberies, and a way to strike back. */
export class EscortLogView extends View('EscortLogSkin') {
  override onOpen(): void {
    observer.on(ROB_LOGS_CHANGED, this.draw, this, true);
    this.btnRevenge.clk(() => escortModel.strikeBack(), this);
  }
  private draw(): void {
    const { logs, enemy } = escortModel;
    this.list.setDataArr(logs);
    this.lblEmpty.visible = !logs.length;
    // The empty text also removes the name of an enemy from an earlier drawing.
    this.lblEnemy.textFlow = enemy ? fill(lanTxt.escortEnemy, enemy) : '';
  }
}

export class EscortLogRender extends Row('EscortLogRenderSkin')<RobLog> {
  protected override dataChanged(): void {
    const { time, type } = this.data;
    // `null` clears the tag that the row may have shown for its previous log.
    this.imgTag.source = TAGS[type] ?? null;
    this.lblTm.text = DateUtil.getTimeStrYMDHM(time, DateUtil.font_11);
    this.lblMsg.textFlow = robText(this.data);
  }
}
