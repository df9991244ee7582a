/*
 * Lets a married player buy tickets and enter the dungeon, and sends an unmarried one to the
 * marriage wall. What the page shows comes from the items, the marriage and the record in
 * `wedFight`, and their events redraw it. The conditions are checked again at the tap, since a
 * button stays usable when its condition fails and then explains why with a message.
 */
import { Module } from '#core/jumps/modules';
import { fill, HtmlUtil, lanTxt, netSender, observer, purchase, request, StringUtil } from '#pub';
import { showInLine } from '#common/players/playerMarks';
import { MODULE_TITLE } from '#common/frame/BackplaneView';
import { CURRENCY_CHANGED } from '#core/events';
import { costs, firstCost } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { common, commonNum, config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { MARRIAGE_CHANGED, MARRIAGE_ENDED } from '#module/marriage/events';
import { wedModel } from '#module/marriage/WedModel';
import { COUPLE_DUNGEON_CHANGED } from './events.ts';
import { CoupleConst, TICKET } from './tables.ts';
import { wedFight } from './WedFightModel.ts';

const LINE_SPACING = 14;

/** The page before the couple's dungeon: rules, rewards, tickets, and the button to enter. */
export class WedFuBenView extends View('WedFuBenSkin') {
  override moduleId = Module.coupleDungeon;

  override onOpen(): void {
    this.btn_buy.clk(() => void this.buy(), this);
    this.btn_oper.clk(this.enter, this);
    observer.on(COUPLE_DUNGEON_CHANGED, this.draw, this);
    // These events can change the number of tickets or the marriage, but not the preview of
    // rewards, so the list isn't built again for them.
    for (const event of [CURRENCY_CHANGED, MARRIAGE_CHANGED, MARRIAGE_ENDED])
      observer.on(event, this.showTickets, this);
    // The page is drawn at once with what is known. The listeners are in place before the request,
    // so a record that arrives later redraws it.
    this.draw();
    this.showRules();
    netSender.c_8539();
    observer.post(MODULE_TITLE, ResNameUtil.getTitleByModuleId(Module.coupleDungeon));
  }

  private get tickets(): number {
    return itemModel.getCountById(TICKET);
  }

  private draw(): void {
    this.showTickets();
    this.listRwd.setDataArr(gridModel.getGridVoList(costs(common(CoupleConst.preview))));
  }
  private showTickets(): void {
    const { btn_buy, btn_oper, tickets } = this;
    const isMarried = !!wedModel.holdWedding;
    showInLine(btn_buy, isMarried);
    btn_oper.label = isMarried ? lanTxt.coupleEnter : lanTxt.k_1841;
    // Without a ticket the button loses its effect but can still be tapped; `enter` then shows a
    // message.
    btn_oper.showEffect = isMarried && tickets > 0;
    this.lbl_times.textFlow = fill(lanTxt.k_4, tickets, common(CoupleConst.tickets));
  }
  private showRules(): void {
    const { title, lbl_desc, desc_grp, img_dt, scroller } = this;
    const row = config.rule.getCfgByProp('moduleId', Module.coupleDungeon);
    // A missing rule row or column becomes an empty text, so the page opens without rules too.
    const textOf = (text = '') => HtmlUtil.getHtmlStr(StringUtil.getLineBreakStr(text));
    title.textFlow = textOf(row?.title);
    lbl_desc.lineSpacing = LINE_SPACING;
    lbl_desc.textFlow = textOf(row?.desc);
    desc_grp.scrollV = 0;
    img_dt.height = scroller.height;
  }

  /**
   * The limit comes first, then the price, and the question last: the player isn't asked about a
   * purchase that can't be made. A count equal to the limit is already refused, and no request
   * goes out without a yes.
   */
  private async buy(): Promise<void> {
    if (wedFight.buyCount >= commonNum(CoupleConst.buys)) return ui.showMsg(lanTxt.k_1321);
    const price = firstCost(common(CoupleConst.price));
    if (!ComUtil.checkItemIsEnough(price)) return;
    if (await ui.ask(fill(lanTxt.k_1318, price?.value))) purchase(8540).c_8537();
  }
  private enter(): void {
    // The marriage is checked before the tickets, in keeping with the label that `showTickets`
    // gives the button.
    if (!wedModel.holdWedding) linkModel.doLinkTo(Module.marriageWall);
    else if (!this.tickets) ui.showMsg(lanTxt.k_1319);
    else request(8542).c_8541();
  }
}

linkModel.register(Module.coupleDungeon, { openView: WedFuBenView });
