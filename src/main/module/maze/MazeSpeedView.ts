import { ColorUtil, fill, lanTxt, observer, purchase } from '#pub';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { ComUtil } from '#core/util/ComUtil';
import { View } from '#core/views/View';
import { MAZE_SPEED_CHANGED } from './events.ts';
import { mazeModel } from './MazeModel.ts';

/** The speed buff that runs, and the one that can be bought. */
export class MazeSpeedView extends View('MazeSpeedSkin') {
  override onOpen(): void {
    this.btnGet.clk(this.buy, this);
    // Each speed buff is followed by another one, so a purchase changes what is for sale and its price.
    observer.on(MAZE_SPEED_CHANGED, this.draw, this, true);
  }

  private draw(): void {
    const { lblDesc, lblTm, grpCost, btnGet } = this;
    const running = mazeModel.getBuffInfo(mazeModel.speedBuffId);
    const next = mazeModel.getBuffInfo(mazeModel.getNextBuffId());
    lblTm.visible = !!running;
    grpCost.visible = btnGet.visible = !!next;
    if (running) {
      lblDesc.textFlow = fill(lanTxt.k_1556, running.speedAdd);
      countDownTo(lblTm, mazeModel.speedEndTime, lanTxt.k_208, () => {});
    } else if (next) lblDesc.textFlow = fill(lanTxt.k_1558, ColorUtil.ORANGE_S, next.duration);
    if (!next) return;
    this.imgCost.source = `itemIcon_${next.cost.key}_png`;
    this.lblCost.text = next.cost.value;
    btnGet.label = `${lanTxt.k_1557}${next.speedAdd}%`;
  }

  private buy(): void {
    const id = mazeModel.getNextBuffId();
    const buff = mazeModel.getBuffInfo(id);
    if (!id || !buff) return;
    this.close();
    if (ComUtil.checkItemIsEnough(buff.cost)) purchase(7714).c_7716(id);
  }
}
