/*
 * Shows the housekeepers of a group as cards, with a panel for the selected one. Selecting a tab
 * fills the list, and `updateInfo` then draws the panel from the selected row and from what the
 * player owns: a price for hiring, or the progress to the next level. The buttons only send
 * requests or open popups; the panel is drawn again when events report the result. `lastSelect`
 * ties the list to the panel and must be stored before a selection is handled.
 */
import { ColorUtil, fill, lanTxt, netSender, observer, request } from '#pub';
import { ItemRoadTipsView } from '#common/tips/getWay/ItemRoadTipsView';
import { ScrollerListArrow } from '#common/controls/lists/ScrollerListArrow';
import { ITEMS_CHANGED } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config } from '#core/tables/config';
import { formula } from '#core/tables/Formula';
import { ComUtil } from '#core/util/ComUtil';
import { ROW_SELECTED } from '#core/views/BaseRender';
import { openNamed } from '#core/views/openNamed';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { SkillFamily } from '#module/goddessTips/goddessTipsAsks';
import {
  FURNITURE_PLACED,
  HOUSE_FURNISHED,
  HOUSE_PANEL_CLOSED,
  KEEPER_RAISED,
  PLACEMENT_CLOSED,
} from '#module/house/events';
import { type HomeRow, HouseRed, HouseStyle, type KeeperLevelRow, wedRoom } from '#module/house/WedRoomModel';

const CARD = { width: 154, gap: 8 } as const;
/**
 * Width of the full progress bar, in the same units as the skin.
 */
const BAR_WIDTH = 442;

/** The housekeepers: the player can hire them, upgrade them and put them to work. */
export class WedRoomKeeperView extends View('WedRoomKeeperSkin') {
  /** One request uses fewer items than this. */
  private readonly _maxNum = 99;
  /**
   * Index of the card that the panel shows. It survives a change of tab if the new group is long
   * enough.
   */
  private lastSelect = 0;
  private readonly arrows = new ScrollerListArrow(this.scroller);

  override onOpen(): void {
    this.lastSelect = 0;
    this.listTab.on(ROW_SELECTED, this.tabSelected, this);
    this.list.on(ROW_SELECTED, this.keeperSelected, this);
    this.grpSkill.clk(this.describeSkill, this);
    this.btnAct.clk(this.act, this);
    this.grpWear.clk(this.changeWork, this);
    this.btnClose.clk(() => this.close(), this);
    // Changes of the furniture can alter the cards, so these events refill the list. The events of
    // the next loop redraw the panel alone.
    for (const event of [HOUSE_FURNISHED, FURNITURE_PLACED]) observer.on(event, this.showKeepers, this);
    for (const event of [PLACEMENT_CLOSED, KEEPER_RAISED, ITEMS_CHANGED])
      observer.on(event, this.updateInfo, this);

    // The list starts empty, and selecting the first tab fills it through `tabSelected`. The
    // listeners must therefore be in place by now.
    this.list.setDataArr([]);
    this.listTab.setDataArr(wedRoom.getShopTabs(HouseStyle.keeper));
    this.listTab.selectedIndex = 0;
    this.arrows.bindList(this.list, this.btnLeft, this.btnRight, CARD.width, CARD.gap);
  }

  // ---- the selected housekeeper ----

  private get row(): HomeRow | undefined {
    return this.list.selectedItem;
  }
  private get keepers(): HomeRow[] {
    const tab = this.listTab.selectedItem;
    return tab ? wedRoom.getKeepers(tab.tabIdx) : [];
  }

  /**
   * With card 3 selected, a group of five keeps index 3, while a group of two goes back to index
   * 0.
   */
  private tabSelected(): void {
    const { keepers, list, lastSelect } = this;
    // The panel must show the card that the new list selects.
    this.lastSelect = lastSelect < keepers.length ? lastSelect : 0;
    list.setDataArr(keepers);
    list.scrollToIndex(this.lastSelect);
    this.updateInfo();
  }
  /**
   * The same group is filled again, so the index is taken from the list afterwards instead of
   * being chosen here.
   */
  private showKeepers(): void {
    this.list.setDataArr(this.keepers, true);
    this.lastSelect = this.list.selectedIndex;
    this.updateInfo();
  }
  private keeperSelected(): void {
    const { selectedIndex } = this.list;
    // Skips a card that the panel shows already. As `tabSelected` stores its index first, a change
    // of tab causes neither a second drawing nor the message below.
    if (selectedIndex === this.lastSelect) return;
    this.lastSelect = selectedIndex;
    this.updateInfo();
    if (!this.row?.showRes1) ui.showMsg(lanTxt.k_1482);
  }

  // ---- the panel ----

  private updateInfo(): void {
    const { row } = this;
    // A row without `showRes1` has no figure to show, so the panel gives way to the "soon" label.
    // The same happens when nothing is selected.
    this.grpInfo.visible = !!row?.showRes1;
    this.lblSoon.visible = !this.grpInfo.visible;
    if (!row?.showRes1) return;
    const { id, name, decoration } = row;
    const own = wedRoom.getFurnInfo(id);
    // Level 0 stands for a housekeeper who isn't hired yet.
    const level = own?.level ?? 0;
    const isWorking = wedRoom.wearFurnitIds.includes(id);
    this.grpWear.visible = !!own;
    this.imgWear.source = isWorking ? 'syxw_btn_xx_png' : 'syxw_btn_gz_png';
    this.lblWear.text = isWorking ? lanTxt.k_2755 : lanTxt.k_2737;
    // Puts each character on its own line, so the name runs downwards. Spreading the string keeps
    // characters made of two code units whole.
    this.lblName.text = [...name].join('\n');
    this.lblLvl.textFlow = fill(lanTxt.k_81, level);
    this.lblDecoration.textFlow = fill(lanTxt.k_138, lanTxt.k_1483, decoration);
    this.figure.showLook({ bodyResId: row.showRes1, weaponResId: 0, wingResId: row.showRes2 ?? 0 });
    this.bindRedCtrl(HouseRed.keepers, this.btnAct, id);

    this.grpHire.visible = !own;
    this.grpUp.visible = this.grpLvl.visible = !!own;
    // The defaults come first, because `showUpgrade` and `showTop` change them only in some cases.
    // Without this, the limit or the maximum mark of the previous card would remain.
    this.btnAct.visible = true;
    this.btnAct.label = own ? lanTxt.k_23 : lanTxt.k_167;
    this.lblLimit.text = '';
    this.imgMax.visible = false;
    if (own) this.showUpgrade(wedRoom.getKeeperUpCfg(level), level, own.exp);
    else this.showHire(row);
    // Must come after `grpLvl.visible` is set above, since the skill part copies it. A housekeeper
    // who isn't hired shows the effect of level 1.
    this.updateSkillInfo(row, own ? level : 1);
  }
  private showHire({ cost: [price] }: HomeRow): void {
    this.imgCost.source = price ? ResNameUtil.getItemIconById(price.key) : null;
    this.lblCost.text = price?.value;
  }
  private showUpgrade(up: KeeperLevelRow | undefined, FURNITURE_LV: number, exp: number): void {
    // No table row for the level means that there is no further upgrade.
    if (!up) return this.showTop(exp);
    const count = formula.run(up.cost, { FURNITURE_LV });
    const held = itemModel.getCountById(up.item);
    // `exp` counts towards the cost. With a cost of 200, 50 exp and 120 items held, 150 are
    // missing and the text is red; from 150 items on it is green. The bar is then 50 / 200 * 442 =
    // 110.5 wide.
    const missing = count - exp;
    this.imgCost1.source = ResNameUtil.getItemIconById(up.item);
    this.lblHold.textFlow = fill(
      lanTxt.k_77,
      held,
      missing,
      held >= missing ? ColorUtil.GREEN : ColorUtil.RED,
    );
    this.imgBar.width = Math.min(1, exp / count) * BAR_WIDTH;
    this.lblBar.textFlow = fill(lanTxt.k_4, exp, count);
    const needed = formula.run(up.needDecoration, { FURNITURE_LV });
    // Reaching the needed decoration exactly is enough. Below it, the limit's text replaces the
    // button.
    if (needed <= wedRoom.getDecorationNum()) return;
    this.btnAct.visible = false;
    this.lblLimit.textFlow = fill(lanTxt.k_2084, needed);
  }
  /** Shows a housekeeper who has reached his highest level. */
  private showTop(exp: number): void {
    this.grpUp.visible = this.btnAct.visible = false;
    this.imgMax.visible = true;
    this.imgBar.width = BAR_WIDTH;
    // The highest level has no cost to compare with, so exp is shown against itself, and 0 leaves
    // the text empty.
    this.lblBar.textFlow = exp ? fill(lanTxt.k_4, exp, exp) : '';
  }

  private updateSkillInfo({ buffId, buffReward, buffDes }: HomeRow, FURNITURE_LV: number): void {
    this.grpSkill.visible = !!buffId;
    if (!buffId) return;
    this.imgSkill.source = ResNameUtil.getSkilIcon(buffId);
    this.lblSkill.text = config.passiveskill.getCfgByProp('skillId', buffId)?.name;
    this.lblSkillLvl.textFlow = fill(lanTxt.k_81, FURNITURE_LV);
    this.grpSkillLvl.visible = this.grpLvl.visible;
    this.grpNoAct.visible = !this.grpLvl.visible;
    // The formula gets the level as `FURNITURE_LV`, and its result is filled into the description.
    // A missing formula counts as 0.
    this.lblSkillDes.textFlow = fill(buffDes, formula.run(buffReward ?? 0, { FURNITURE_LV }));
  }
  private describeSkill(): void {
    const { row } = this;
    if (!row?.buffId) return;
    const level = wedRoom.getFurnInfo(row.id)?.level ?? 0;
    const otherInfo = { skillId: row.buffId, level, godId: row.id };
    openNamed('GodDessSkillTipView', { params: [{ type: SkillFamily.keeper, otherInfo }] });
  }

  // ---- buttons ----

  private act(): void {
    const { row } = this;
    if (!row) return;
    // Ownership is read again at the tap, so one button serves for both hiring and upgrading.
    const own = wedRoom.getFurnInfo(row.id);
    if (own) this.raise(row.id, own.level);
    else void this.hire(row);
  }
  private raise(id: number, level: number): void {
    const up = wedRoom.getKeeperUpCfg(level);
    if (!up) return;
    const held = itemModel.getCountById(up.item);
    // Sends all held items up to 98: 40 are sent as 40, and 250 as 98, so more taps are needed for
    // the rest. With none held, a popup about the item opens instead.
    if (held > 0) request(9161).c_9160(id, Math.min(held, this._maxNum - 1));
    else ui.popup(ItemRoadTipsView, { params: [gridModel.getGridVo(up.item)!] });
  }
  private async hire({ id, name, cost: [price] }: HomeRow): Promise<void> {
    if (!price || !(await ui.ask(fill(lanTxt.k_1417, price.value, name)))) return;
    // Checked only after the answer, because the player's items may change while the question is
    // open.
    if (ComUtil.checkItemIsEnough(price)) request(9115).c_9114(0, id);
  }
  private changeWork(): void {
    const { row } = this;
    // Sends 1 to take a working housekeeper off duty and 0 to put an idle one to work.
    if (row) netSender.c_9112(row.id, Number(wedRoom.wearFurnitIds.includes(row.id)));
  }

  override destroy(): void {
    this.arrows.unBind();
    observer.post(HOUSE_PANEL_CLOSED);
  }
}

export class WRoomKeeperRender extends Row('WRoomKeeperRenderSkin')<HomeRow> {
  protected override dataChanged(): void {
    const { id, name, showRes1 } = this.data;
    // Same test as in the panel: without `showRes1` the card shows neither picture nor name, and
    // it isn't darkened as one to be hired.
    const isThere = !!showRes1;
    this.imgSoon.visible = !isThere;
    this.imgIcon.source = isThere ? `homeItem_${id}_png` : null;
    this.lblName.text = isThere ? name : '';
    this.imgDark.visible = isThere && !wedRoom.hasFurniture(id);
    this.imgWear.visible = wedRoom.wearFurnitIds.includes(id);
    this.bindRedCtrl(HouseRed.keepers, this, id);
  }
}
