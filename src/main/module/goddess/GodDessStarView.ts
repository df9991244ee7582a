import { lanTxt, netSender, observer, StringUtil } from '#pub';
import { ComUtil } from '#core/util/ComUtil';
import { PropUtil } from '#core/player/PropUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GODDESS_CHANGED, GODDESS_SELECTED, GODDESS_STAR } from './events.ts';
import { goddessModel } from './GoddessModel.ts';
import { goddessStarModel } from './GoddessStarModel.ts';

const STARS = 5;

/** The stars of the goddess whom the panel shows: each gives attributes, and room for more levels. */
export class GodDessStarView extends View('GodDessStarSkin') {
  override onOpen(): void {
    this.starList.setTotalNum(STARS);
    this.costView.imgCost.visible = false;
    this.btn_starUp.clk(this.starUp, this);
    for (const event of [GODDESS_SELECTED, GODDESS_CHANGED]) observer.on(event, () => this.draw(), this);
    observer.on(GODDESS_STAR, () => this.draw(true), this);
    this.draw();
  }

  private get next() {
    const id = goddessModel.godSelectId;
    const star = goddessModel.getGoddessByID(id)?.star ?? 0;
    return goddessStarModel.getStar(id, star + 1);
  }

  private draw(rose = false): void {
    const { next } = this;
    const id = goddessModel.godSelectId;
    const star = goddessModel.getGoddessByID(id)?.star ?? 0;
    const now = goddessStarModel.getStar(id, star);
    this.starList.showStar(star);
    const props = PropUtil.getPropVos(now?.prop, next?.prop);
    this.list_props.setDataArr(props.map((prop) => ({ prop, isChange: rose, isMax: !next })));
    this.lbl_limit.text = next
      ? StringUtil.substitute(lanTxt.goddessLevelLimit, next.levelUp)
      : lanTxt.goddessTopStar;
    this.costView.visible = this.btn_starUp.visible = this.lbl_cost.visible = !!next;
    this.img_max.visible = !next;
    if (next) this.costView.setData(next.cost);
    this.btn_starUp.showEffect = goddessStarModel.checkOneGodCanStarUp(id);
  }

  private starUp(): void {
    const { next } = this;
    if (!goddessModel.getGoddessByID(goddessModel.godSelectId)) ui.showMsg(lanTxt.k_305);
    else if (next && ComUtil.checkItemIsEnough(next.cost)) netSender.c_1408(next.goddessId);
  }
}
