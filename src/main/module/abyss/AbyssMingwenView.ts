/*
 * Shows the holes of one worn part on the page in use, the entries of the selected hole, and a
 * button that does what suits that hole. WornRing holds the selected part and calls showPart,
 * which picks a hole and passes it to select; select does the drawing and is where the selection
 * is stored. Events that leave the page as it is redraw with the same hole, while a new page or a
 * fresh load picks the hole anew. The module also has the popup that sums up all inscriptions, and
 * registers its main view for links.
 */
import { Module } from '#core/jumps/modules';
import { Ev, type ItemTap } from '#engine';
import { fill, lanTxt, markup, observer } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { ABYSS_RED } from './AbyssChecks.ts';
import { abyssEquip, FOR_INSCRIPTIONS } from './AbyssEquipModel.ts';
import { AbyssMingwenPageView } from './AbyssMingwenPageView.ts';
import { filled } from './entries.ts';
import {
  ABYSS_HOLE_OPENED,
  ABYSS_LOADED,
  ABYSS_WORN_CHANGED,
  INSCRIPTION_PAGE_CHANGED,
  INSCRIPTION_SOCKETED,
  INSCRIPTIONS_CHANGED,
} from './events.ts';
import { candidatesFor, isOpen, offerInscriptions, offerOpening } from './holes.ts';
import { WornRing } from './WornRing.ts';
import type { AbyssHoleRow } from './records.ts';

const RULES = 430;
const HOLES_TOP = { short: 61, tall: 70 };

/** What the button does for a hole. */
function actionFor(hole: AbyssHoleRow | undefined): { label: string; run(): unknown } {
  // The tests run from the least usable hole to the most usable, and the first that fits wins. The
  // page is read on each call, so the result follows a change of page.
  const page = abyssEquip.getUsePageIndex();
  const find = { label: lanTxt.k_2276, run: () => linkModel.doLinkTo(Module.abyssBoss) };
  // Also covers no hole at all, as when no piece is worn.
  if (!hole?.openHole) return find;
  if (!isOpen(hole)) return { label: lanTxt.k_2641, run: () => offerOpening(hole) };
  const run = () => offerInscriptions(page, hole);
  // A hole with a washed inscription offers a replacement even if there are no candidates. An
  // unwashed one is treated like an empty hole below: without candidates the button leads to the
  // boss instead.
  if (hole.info?.enchants[0]?.enchantId) return { label: lanTxt.k_2601, run };
  return candidatesFor(page, hole).length ? { label: lanTxt.k_2286, run } : find;
}

/** The holes of each worn part on the page in use. */
export class AbyssMingwenView extends View('AbyssMingwenSkin') {
  /**
   * The callback reads this.ring, which is unset until the constructor returns, so it must not run
   * during construction.
   */
  private readonly ring = new WornRing(this, () => this.showPart());
  /** The selected hole, from 0. */
  private at = 0;
  private hole: AbyssHoleRow | undefined;

  override onOpen(): void {
    const { ring } = this;
    this.lblProp.textFlow = markup(lanTxt.k_2779);
    this.lblProp.clk(() => ui.popup(AbyssMingWenAttributeView), this);
    this.btnWen.clk(() => ui.popup(ExplainPlayView, { params: [RULES] }), this);
    this.btnPageSelect.clk(() => ui.popup(AbyssMingwenPageView), this);
    // The action is worked out again at the tap from the stored hole, not kept from the time when
    // the label was set.
    this.btnExtra.clk(() => actionFor(this.hole).run(), this);
    this.mwGridLst.on(Ev.ITEM_TAP, this.holeTapped, this);
    this.mwGridLst.top = ring.isTall ? HOLES_TOP.tall : HOLES_TOP.short;
    for (const event of [ABYSS_WORN_CHANGED, ABYSS_HOLE_OPENED, INSCRIPTIONS_CHANGED])
      observer.on(event, this.refresh, this);
    for (const event of [ABYSS_LOADED, INSCRIPTION_PAGE_CHANGED]) observer.on(event, this.pageChanged, this);
    observer.on(INSCRIPTION_SOCKETED, this.socketed, this);
    // Comes last because the first drawing depends on the ring calling back; by then the handlers
    // and the position of the list are set.
    ring.open(ABYSS_RED.part, abyssEquip.getEquipPos(FOR_INSCRIPTIONS), this.grpPros);
  }

  private pageChanged(): void {
    this.ring.draw();
    this.showPart();
  }
  /**
   * The rows get their new data first, then the selected one plays its effect. There may be no
   * such row, hence the optional call.
   */
  private socketed(): void {
    this.refresh();
    this.mwGridLst.rowAt(this.at)?.playSocket();
  }
  private refresh(): void {
    this.ring.draw();
    this.select(this.at);
  }

  /** Begins with the first hole where something can be done. */
  private showPart(): void {
    const page = abyssEquip.getUsePageIndex();
    const isRed = ({ pos, holeIndex }: AbyssHoleRow) => abyssEquip.checkMwPosIndexRed(page, pos, holeIndex);
    this.txtNowPage.textFlow = fill(lanTxt.k_2155, page + 1);
    // findIndex gives the place from 0: if only the third hole is red, 2 is selected. Without a
    // red hole it gives -1, which becomes 0, the first hole.
    this.select(Math.max(0, abyssEquip.getHoleRows(this.ring.worn).findIndex(isRed)));
  }

  /**
   * holeIndex counts from 1 and the selection from 0. A closed hole offers its opening and leaves
   * the selection alone.
   */
  private holeTapped({ data: { item } }: { data: ItemTap<AbyssHoleRow> }): void {
    if (isOpen(item)) this.select(item.holeIndex - 1);
    else offerOpening(item);
  }

  /**
   * Reads the holes anew each time, so this.hole and the button match the latest data. Whatever
   * changes the selection or the holes has to come through here.
   */
  private select(at: number): void {
    const { btnExtra, ring } = this;
    const holes = abyssEquip.getHoleRows(ring.worn);
    const info = holes[at]?.info;
    this.at = at;
    this.hole = holes[at];
    // Each row is copied to carry the select flag, so the rows from the model are not altered.
    this.mwGridLst.setDataArr(holes.map((hole, i) => ({ ...hole, select: i === at })));
    // info! relies on filled giving no entries when the hole has no inscription.
    this.mwProLst.setDataArr(filled(info?.enchants).map((entry) => ({ bagIndex: info!.index, info: entry })));
    this.txtNoSelect.visible = !info?.enchants[0]?.enchantId;
    // The reasons go from the widest to the narrowest: no piece, then an inscription without
    // entries, then an empty hole. The text is set even while the label is hidden.
    this.txtNoSelect.text = !ring.worn
      ? lanTxt.abyssNothingWorn
      : info
        ? lanTxt.abyssUnwashed
        : lanTxt.abyssEmptyHole;
    btnExtra.label = actionFor(this.hole).label;
    // Bound again on each selection because the page, part and hole are part of the binding. The
    // hole counts from 1 here, so at 0 becomes 1.
    this.bindRedCtrl(
      ABYSS_RED.hole,
      { ctrl: btnExtra, eff: true },
      abyssEquip.getUsePageIndex(),
      ring.pos,
      at + 1,
    );
  }

  override destroy(): void {
    this.ring.close();
    this.hole = undefined;
  }
}

/** What all socketed inscriptions give together. */
export class AbyssMingWenAttributeView extends View('AbyssMingWenAttributeSkin') {
  override onOpen(): void {
    // The list is filled before its itemCount is read for the empty notice.
    this.listProp.setDataArr(abyssEquip.getAllWearMwPros());
    this.grpNone.visible = !this.listProp.itemCount;
  }
}

linkModel.register(Module.inscription, { openView: AbyssMingwenView });
