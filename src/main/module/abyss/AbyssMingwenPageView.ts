/*
 * Shows the inscription holes of every part on the page whose tab is selected, and lets the player
 * put that page to use. The view makes one row of page and part for each part; the row then reads
 * its own holes and adds up their combat. Taps on a hole either open a dialog directly or post
 * ABYSS_HOLE_WANTED, which the view answers with the page of the selected tab. The selected page
 * and the page in use are separate: looking at a page does not switch to it.
 */
import { fill, lanTxt, markup, observer, request } from '#pub';
import { equipModel } from '#core/items/EquipModel';
import { gridModel } from '#core/items/GridModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { abyssEquip } from './AbyssEquipModel.ts';
import { AbyssMingWenTipsView } from './AbyssMingWenTipsView.ts';
import {
  ABYSS_HOLE_OPENED,
  ABYSS_HOLE_WANTED,
  ABYSS_LOADED,
  INSCRIPTION_PAGE_CHANGED,
  INSCRIPTION_SOCKETED,
} from './events.ts';
import { drawHole, isOpen, offerInscriptions, offerOpening } from './holes.ts';
import type { AbyssHoleRow } from './records.ts';

/** Pixels from the tab of one inscription page to the tab of the next. */
export const PAGE_TAB_PITCH = 157;

export class AbyssMwPageGridItemRender extends Row('AbyssMwPageGridItemRenderSkin')<AbyssHoleRow> {
  override onToStage(): void {
    this.clk(this.tapped, this);
  }
  protected override dataChanged(): void {
    drawHole(this, this.data);
  }
  private tapped(): void {
    const hole = this.data;
    const inscription = gridModel.getGridVo(hole.info);
    // Whether the hole is open is asked first, so a closed hole leads only to the offer to open
    // it, not to the choice of inscriptions.
    if (!isOpen(hole)) offerOpening(hole);
    else if (inscription) ui.popup(AbyssMingWenTipsView, { params: [inscription, hole] });
    else observer.post(ABYSS_HOLE_WANTED, hole);
  }
}

/** The holes of one part on one page. */
export class AbyssMingwenPageRender extends Row('AbyssMingwenPageRenderSkin')<{ page: number; pos: number }> {
  protected override dataChanged(): void {
    const { page, pos } = this.data;
    const worn = abyssEquip.getWearEquipByPos(pos);
    const holes = abyssEquip.getHoleRows(worn, page);
    // Adds up the holes, empty ones included: 120, 0 and 80 make 200. A sum of 0 leaves the combat
    // text blank.
    const combat = holes.reduce((sum, { info }) => sum + abyssEquip.getMwFight(info), 0);
    this.lblTitle.text = `${lanTxt.k_2079}·${equipModel.equipPosStr[pos]}`;
    this.txtNo.visible = !worn;
    this.lstHole.setDataArr(holes);
    this.txtFight.textFlow = combat ? fill(lanTxt.k_2434, `+${combat}`) : markup('');
  }
}

/** Both pages, to fill them and to choose the one in use. */
export class AbyssMingwenPageView extends View('AbyssMingwenPageSkin') {
  override onOpen(): void {
    const { tabBtn } = this;
    // Nothing else in onOpen calls showPage, so the first filling depends on the tab bar reporting
    // its first selection. The listener therefore has to be in place before init.
    tabBtn.on(TAB_CHANGED, this.showPage, this);
    // The check guards index 1, the second page, and is set before init selects a tab.
    tabBtn.setCheckFun(1, () => abyssEquip.checkPage2Open());
    tabBtn.init(null, null, abyssEquip.getUsePageIndex());
    // Nothing is redrawn here. The answer 11561 sets the page in use and posts
    // INSCRIPTION_PAGE_CHANGED, which runs showPage.
    this.btnUse.clk(() => request(11561).c_11560(tabBtn.selectIndex), this);
    // The page is read from the tab when the event comes, so a page can be filled while the other
    // one is in use.
    observer.on(ABYSS_HOLE_WANTED, (hole: AbyssHoleRow) => offerInscriptions(tabBtn.selectIndex, hole), this);
    for (const event of [ABYSS_LOADED, INSCRIPTION_PAGE_CHANGED, INSCRIPTION_SOCKETED, ABYSS_HOLE_OPENED]) {
      observer.on(event, this.showPage, this);
    }
  }

  private showPage(): void {
    const page = this.tabBtn.selectIndex;
    const inUse = abyssEquip.getUsePageIndex();
    this.mwLst.setDataArr(abyssEquip.getMingWensByPage(page).map(({ pos }) => ({ page, pos })));
    this.btnUse.visible = this.btnUse.showEffect = page !== inUse;
    this.txtUse.visible = page === inUse;
    // The mark sits on the tab of the page in use: x is 0 for page 0 and 157 for page 1, whichever
    // tab is selected.
    this.imgUse.x = PAGE_TAB_PITCH * inUse;
  }

  override destroy(): void {
    this.btnUse.showEffect = false;
  }
}
