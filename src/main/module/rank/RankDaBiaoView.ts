/*
 * Lists the standards of one ranking and lets the player claim their rewards. A tap in a row only
 * sends the request; the answer reaches rankModel, which posts STANDARDS_CHANGED, and the view
 * then rebuilds the whole list from the model. Rows hold no state of their own about claims.
 */
import { fill, lanTxt, observer, request } from '#pub';
import { fitText } from '#common/controls/texts/fitText';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { STANDARDS_CHANGED } from './events.ts';
import { rankModel, rankValueText, type Standard } from './RankModel.ts';

/**
 * Takes the holder's place while `info` is null, so that the head is set in that case too.
 */
const NOBODY = { playerName: '', head: -1, headFrame: 0 };

/** The standards of a ranking. Claimed ones come last. */
export class RankDaBiaoView extends View('RankDaBiaoSkin') {
  override onOpen(type: number = rankModel.curRankType): void {
    // `standardsOf` returns a new array, so sorting in place leaves the model and the table alone.
    // Rows with equal `hasGet` keep the order of the table.
    const show = (): void =>
      this.list.setDataArr(rankModel.standardsOf(type).sort((a, b) => Number(a.hasGet) - Number(b.hasGet)));
    observer.on(STANDARDS_CHANGED, show, this);
    show();
    this.list.scrollV = 0;
  }
}

export class RankDaBiaoRender extends Row('RankDaBiaoRenderSkin')<Standard> {
  override onToStage(): void {
    this.btn_getReward.clk(() => request(2954).c_2951(this.data.cfg.id), this);
  }

  protected override dataChanged(): void {
    const { btn_getReward, data } = this;
    const { cfg, info, hasGet } = data;
    const { playerName, head, headFrame } = info ?? NOBODY;
    this.lbl_des.textFlow = fill(cfg.des, rankValueText(cfg.type, cfg.condition));
    fitText(this.lbl_name, info ? playerName : lanTxt.k_484, 140, [20, 18]);
    this.faceView.setHeadInfo(head, headFrame);
    this.itemView.data = cfg.reward[0];
    this.img_hasGet.visible = hasGet;
    btn_getReward.visible = !hasGet;
    btn_getReward.label = info ? lanTxt.k_197 : lanTxt.k_1081;
    btn_getReward.showEffect = !!info && !hasGet;
  }
}
