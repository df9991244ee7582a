/*
 * Lists the inscriptions of a page or of the bag and lets the player pay to roll the entries of
 * the selected one anew. A result waits in `refreshEnchants` beside the current `enchants` until
 * it is adopted or washed over, and the difference of their combat values decides on the hints and
 * warnings. The selection is kept as a row but found again by its bag index in freshly built rows,
 * so after a change by the server the detail shows the current record.
 */
import { Module } from '#core/jumps/modules';
import { Ev, getTimer, type ItemTap } from '#engine';
import { fill, isWaiting, lanTxt, markup, observer, purchase, request } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { abyssEquip } from './AbyssEquipModel.ts';
import { PAGE_TAB_PITCH } from './AbyssMingwenPageView.ts';
import { AbyssXiLianPreviewView } from './AbyssXiLianPreviewView.ts';
import { filled, isAtMax } from './entries.ts';
import { entryLines } from './entryTexts.ts';
import { ABYSS_LOADED, INSCRIPTION_PAGE_CHANGED, INSCRIPTIONS_CHANGED } from './events.ts';
import type { AbyssEntry, MingWenDetail } from './records.ts';
import { qualityOf } from './tables.ts';
import { type AbyssXilianRow, sweep, WASH_STYLE } from './washRows.ts';

/**
 * Lower tabs are pages, and their index is also the page number given to the model.
 */
const BAG_TAB = 2;
/**
 * Least time between two washes, in the milliseconds of `getTimer`.
 */
const LEAST_GAP = 50;
/** The key under which the player can switch off the warning before he discards a better result. */
const BETTER_RESULT_KEY = 27;

/**
 * Adds up the combat values of the entries; an empty list gives 0. Current entries of 90 and 60
 * against a result of 120 and 80 make a gain of 50 in `gainOf`.
 */
const combatOf = (entries: readonly AbyssEntry[]): number =>
  entries.reduce((sum, entry) => sum + abyssEquip.getCzFightNum(entry), 0);
const isPending = ({ refreshEnchants }: MingWenDetail): boolean => refreshEnchants.length > 0;
/** What adopting the pending result would gain. */
const gainOf = (info: MingWenDetail): number =>
  isPending(info) ? combatOf(info.refreshEnchants) - combatOf(info.enchants) : 0;
/**
 * True only while a result is pending, so the first wash of an inscription that has an entry at
 * its maximum asks nothing.
 */
const risksMax = (info: MingWenDetail): boolean => isPending(info) && info.enchants.some(isAtMax);

/** The inscriptions of a tab: those of a page in the order of parts and holes, those of the bag by quality. */
function rowsOf(tab: number): AbyssXilianRow[] {
  if (tab >= BAG_TAB) {
    // Sorts a copy and leaves the model's own order alone. Higher quality comes first and the
    // lower id breaks a tie: quality 5 with id 3, then quality 5 with id 9, then quality 4.
    const spare = abyssEquip.bagMingwens.toSorted((a, b) => qualityOf(b) - qualityOf(a) || a.id - b.id);
    return spare.map((info) => ({ info }));
  }
  // Holes without an inscription are dropped. These rows carry the part, which rows of the bag
  // lack; `preview` depends on that difference.
  return abyssEquip
    .getMingWensByPage(tab)
    .flatMap(({ pos }) =>
      abyssEquip.getPosMwInfos(pos, tab).flatMap((info) => (info ? [{ info, pos }] : [])),
    );
}

/** Rolls the entries of an inscription anew; the player adopts the result or washes again. */
export class AbyssEquipXiLianView extends View('AbyssEquipXiLianSkin') {
  private selected: AbyssXilianRow | undefined;
  /**
   * Starts at minus infinity so that the first wash passes the check of the gap, however early it
   * comes.
   */
  private washedAt = -Infinity;

  override onOpen(bagIndex?: number): void {
    const { tabBtn, msLst } = this;
    this.btnXilian.clk(this.wash, this);
    this.btnReplace.clk(this.replace, this);
    this.btnCompose.clk(() => linkModel.doLinkTo(Module.inscriptionCompose), this);
    this.btnPreview.clk(this.preview, this);
    msLst.on(
      Ev.ITEM_TAP,
      ({ data }: { data: ItemTap<AbyssXilianRow> }) => this.select(data.item.info.index),
      this,
    );
    for (const event of [ABYSS_LOADED, INSCRIPTION_PAGE_CHANGED]) {
      observer.on(event, this.markPageInUse, this);
    }
    observer.on(INSCRIPTIONS_CHANGED, this.washed, this);
    tabBtn.setCheckFun(1, () => abyssEquip.checkPage2Open());
    tabBtn.init(null, null, abyssEquip.getUsePageIndex());
    tabBtn.on(TAB_CHANGED, () => this.showTab(), this);
    this.markPageInUse();
    this.showTab(bagIndex);
  }

  private markPageInUse(): void {
    this.imgUse.x = PAGE_TAB_PITCH * abyssEquip.getUsePageIndex();
  }

  /** Selects the wanted inscription, else the first. */
  private showTab(wanted?: number): void {
    const rows = rowsOf(this.tabBtn.selectIndex);
    // An index that wasn't given or isn't in this tab makes `findIndex` return -1, which becomes
    // 0, the first row. In an empty tab there is no row 0 either, so `select` gets undefined and
    // clears the detail.
    const at = Math.max(
      0,
      rows.findIndex(({ info }) => info.index === wanted),
    );
    this.select(rows[at]?.info.index);
    if (rows.length) this.msLst.scrollToIndex(at, 0);
  }

  private washed(): void {
    const { nextGrp, lstPre } = this;
    // The new record must be shown before the effect runs over it. If the inscription is no longer
    // in this tab, nothing is selected and the effect is left out.
    this.select(this.selected?.info.index);
    if (!this.selected) return;
    for (let at = 0; at < lstPre.itemCount; at++) lstPre.rowAt(at)?.playSweep();
    sweep(this.proGrp, nextGrp.x - 50, nextGrp.x + 140, nextGrp.y + 7);
  }

  private select(bagIndex: number | undefined): void {
    // Rows are built anew from the model on each call, with the flag that marks the chosen one. An
    // index that no row has leaves the whole list unmarked and the selection undefined.
    const rows = rowsOf(this.tabBtn.selectIndex).map((row) => ({
      ...row,
      select: row.info.index === bagIndex,
    }));
    this.selected = rows.find(({ select }) => select);
    this.msLst.setDataArr(rows);
    this.txtNoList.visible = !rows.length;
    this.showDetail(this.selected?.info);
  }

  private showDetail(info: MingWenDetail | undefined): void {
    const gain = info ? gainOf(info) : 0;
    this.txtNo.visible = !info;
    this.proGrp.visible = this.costItem.visible = !!info;
    this.btnReplace.visible = !!info && isPending(info);
    this.btnReplace.showEffect = gain > 0;
    if (!info) return;
    // Each result is to be read before the next wash replaces it.
    this.btnXilian.aim = JSON.stringify(info.refreshEnchants);
    this.lstPre.setDataArr(filled(info.enchants));
    // Counts the rows that were just set, so it has to come after them.
    this.txtUnwashed.visible = !this.lstPre.itemCount;
    this.txtXilianPro.textFlow = isPending(info)
      ? entryLines(info.refreshEnchants, WASH_STYLE)
      : markup(lanTxt.k_2311);
    // A gain of 0, which includes having no result at all, hides the comparison. A positive number
    // gets its sign by hand while a negative one brings its own: 35 shows as +35 and -12 as -12.
    this.upGrp.visible = gain !== 0;
    this.txtFighDiff.textFlow = fill(lanTxt.k_61, gain > 0 ? `+${gain}` : gain);
    this.imgUpDown.source = gain > 0 ? 'js_icn_jt_png' : 'js_icn_jt02_png';
    this.costItem.setData(abyssEquip.getXLCost(qualityOf(info)), '{1}/{2}');
  }

  private async wash(): Promise<void> {
    const info = this.selected?.info;
    if (!info) return ui.showMsg(lanTxt.k_2370);
    if (getTimer() - this.washedAt < LEAST_GAP) return ui.showMsg(lanTxt.k_914);
    this.washedAt = getTimer();
    // Another wash discards the pending result. If a current entry is at its maximum, one question
    // is asked whatever the gain; otherwise only a result that is better than the current entries
    // needs consent, and that question can be switched off. With nothing pending, neither is
    // asked.
    if (risksMax(info)) {
      if (!(await ui.ask(lanTxt.k_2544))) return;
    } else if (gainOf(info) > 0 && !(await ui.ask(lanTxt.k_1352, BETTER_RESULT_KEY))) return;
    // The price depends on the quality of the inscription, and nothing is sent if the player can't
    // pay it.
    if (ComUtil.checkItemIsEnough(abyssEquip.getXLCost(qualityOf(info)))) purchase(11559).c_11562(info.index);
  }

  private async replace(): Promise<void> {
    const info = this.selected?.info;
    if (!info) return;
    // At most one warning is shown, and losing an entry at its maximum comes before a mere loss of
    // combat value. Going from 200 to 180 warns; an equal or better result without such an entry
    // gives false and is adopted without a question.
    const warning = risksMax(info) ? lanTxt.k_2546 : gainOf(info) < 0 && lanTxt.k_2548;
    if (warning && !(await ui.ask(warning))) return;
    // While a wash waits for its answer, the server would adopt its result, which the player hasn't seen yet.
    if (!isWaiting('c_11562')) request(11559).c_11558(info.index);
  }

  /** Opens the preview for the part with the selected inscription, or else for the first worn part. */
  private preview(): void {
    // A row of the bag has no part, so 0 is looked up in its place. If nothing is worn at all, the
    // preview opens with a bare piece of `jie` 1 on part 1.
    const piece = abyssEquip.getWearEquipByPos(this.selected?.pos ?? 0) ?? abyssEquip.worn[0];
    ui.popup(AbyssXiLianPreviewView, { params: [piece ?? { jie: 1, pos: 1 }] });
  }

  override destroy(): void {
    this.selected = undefined;
    this.showDetail(undefined);
  }
}

linkModel.register(Module.inscriptionWashing, { openView: AbyssEquipXiLianView });
