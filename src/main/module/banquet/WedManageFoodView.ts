/*
 * Lets the player tick the dishes for a banquet and shows their number, their score and the level
 * they lead to. The choice itself lives in wedDinnerModel: a row reports its tick with
 * setSelectDish, and the view reads the model again when an event arrives. DISH_CHOSEN refreshes
 * just the texts, whereas DISHES_FILLED sets the list anew, so that the rows show ticks they
 * didn't make themselves.
 */
import { Ev } from '#engine';
import { ColorUtil, fill, lanTxt, observer } from '#pub';
import { gridModel } from '#core/items/GridModel';
import type { GridKey } from '#core/items/gridSource';
import { linkModel } from '#core/jumps/LinkModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { nameOf, showNext } from './banquetLook.ts';
import { type OwnDish, tasteOfAll } from './dishes.ts';
import { DISH_CHOSEN, DISHES_FILLED } from './events.ts';
import { wedDinnerModel } from './WedDinnerModel.ts';

/** The choice of dishes for a banquet. */
export class WedManageFoodView extends View('WedManageFoodSkin') {
  override onOpen(): void {
    this.bgView.title = 'syxw_title_glcy_png';
    this.btnOneKey.clk(() => {
      this.list.selectedIndex = 0;
      wedDinnerModel.oneKeyDish();
    }, this);
    observer.on(DISH_CHOSEN, this.showTexts, this);
    observer.on(DISHES_FILLED, this.show, this);
    this.show();
  }
  private show(): void {
    const dishes = wedDinnerModel.getdishVo();
    this.list.setDataArr(dishes);
    this.lblNone.visible = !dishes.length;
    this.showTexts();
  }
  private showTexts(): void {
    const { dinnerLvlCfg, selectDish, dishLimit, dishTotalPingFen } = wedDinnerModel;
    this.imgName.source = nameOf(dinnerLvlCfg?.id);
    this.lblCount.textFlow = fill(lanTxt.k_2008, selectDish.length, dishLimit, ColorUtil.GREEN_S);
    this.lblScore.text = dishTotalPingFen;
    showNext(this.lblHint, lanTxt.k_2020, wedDinnerModel.nextWithMore('foodNum'));
  }
}

export class WedFoodRender extends Row('WedFoodRenderSkin')<OwnDish> {
  override onToStage(): void {
    // The key is passed in at the tap and not when the handler is bound, because a row can be
    // given another dish later.
    const describe = (key: GridKey | undefined) => linkModel.linkItemTips(gridModel.getGridVo(key));
    this.item.clk(() => describe(this.data.id), this);
    this.itemReward.clk(() => describe(this.data.cfgs.hostReward[0]), this);
    this.checkBox.on(Ev.CHANGE, this.choose, this);
  }
  protected override dataChanged(): void {
    const { id, cfgs, isSelect } = this.data;
    const [reward] = cfgs.hostReward;
    this.item.setData(gridModel.getGridVo(id)!);
    this.itemReward.visible = !!reward;
    if (reward) this.itemReward.setData(gridModel.getGridVo(reward)!);
    // The score is that of a single piece, however many the player owns.
    this.lblScore.text = tasteOfAll([{ id, count: 1 }]);
    this.checkBox.selected = isSelect;
  }
  private choose(): void {
    const { checkBox } = this;
    // The box has changed already, but the model hasn't. With a limit of 3 and two dishes chosen a
    // third tick passes; the next one finds length 3 and is refused. Taking a tick away skips this
    // test.
    if (checkBox.selected && wedDinnerModel.selectDish.length >= wedDinnerModel.dishLimit) {
      checkBox.selected = false;
      return ui.showMsg(lanTxt.k_2019);
    }
    wedDinnerModel.setSelectDish(this.data, checkBox.selected);
  }
}
