/*
 * Lists the inscriptions that can go into a hole and reports the one chosen. The view gets the
 * candidates and a callback from its opener, sorts them into rows, and puts the current
 * inscription on top. A row's button posts MING_WEN_USE through the list with its inscription; the
 * view then calls the callback and closes. It sends no request itself, so the socketing is up to
 * the callback.
 */
import { Module } from '#core/jumps/modules';
import { coloured, ColorUtil, fill, lanTxt } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { abyssEquip } from './AbyssEquipModel.ts';
import { entryLines } from './entryTexts.ts';
import type { MingWenDetail } from './records.ts';
import { inscriptionRow, qualityOf } from './tables.ts';

/** Posted by a row, up through the list, with its inscription. */
export const MING_WEN_USE = 'mingwen_use';

/**
 * The current inscription comes without higher and the candidates without isWear; the row takes a
 * missing flag as false.
 */
export interface AbyssWearRow {
  readonly info: MingWenDetail;
  /** Whether the inscription is better than the one in the hole. */
  readonly higher?: boolean;
  /** Whether the inscription is the one in the hole. */
  readonly isWear?: boolean;
}

export class AbyssMingwenWearRender extends Row('AbyssMingwenWearRenderSkin')<AbyssWearRow> {
  override onToStage(): void {
    // this.data is read at the tap, so a row that has been given other data posts the inscription
    // that it shows now.
    this.btnUse.clk(() => this.post(MING_WEN_USE, this.data.info, true), this);
  }
  protected override dataChanged(): void {
    const { info, higher = false, isWear = false } = this.data;
    // An inscription without a table row gets an empty name.
    const name = coloured(inscriptionRow(info)?.name ?? '', ColorUtil.COLOR_STR[qualityOf(info)]!);
    const combat = fill(lanTxt.k_2434, `+${abyssEquip.getMwFight(info)}`);
    this.imgBg.source = isWear ? 'tl_zb_bg_png' : 'sx_jl_bg04_jpg';
    this.lbl_curEquip.visible = isWear;
    this.btnUse.visible = !isWear;
    this.btnUse.showEffect = higher;
    this.grid.setData(gridModel.getGridVo(info, false, false));
    this.txtName.textFlow = fill('{0}  {1}', name, coloured(combat, ColorUtil.ORANGE_S));
    this.txtPro.textFlow = entryLines(info.enchants, { spaced: true });
  }
}

/** Sorts inscriptions, the strongest first. */
function rowsFor(candidates: readonly MingWenDetail[], current?: MingWenDetail): AbyssWearRow[] {
  // Combat is worked out once per candidate before sorting. Combat 500 comes before 300; equal
  // combat goes by the higher quality, then by the lower id, which keeps the order steady. For an
  // empty hole every candidate counts as higher.
  const rows = candidates
    .map((info) => ({ info, combat: abyssEquip.getMwFight(info) }))
    .sort((a, b) => b.combat - a.combat || qualityOf(b.info) - qualityOf(a.info) || a.info.id - b.info.id)
    .map(({ info }) => ({
      info,
      higher: !current || abyssEquip.isCzProHigher(info.enchants, current.enchants),
    }));
  // The current inscription stays first however strong the others are.
  return current ? [{ info: current, isWear: true }, ...rows] : rows;
}

/** The player chooses the inscription for a hole; the candidates already fit its page and type. */
export class AbyssMingwenWearView extends View('AbyssMingwenWearSkin') {
  /**
   * The page and the hole type are not used here. Missing candidates count as an empty list, and a
   * missing current means that the hole is empty.
   */
  override onOpen(
    _page: number,
    _holeType: number,
    candidates?: readonly MingWenDetail[] | null,
    chosen?: ((info: MingWenDetail) => unknown) | null,
    current?: MingWenDetail,
  ): void {
    const { mwLst } = this;
    // The callback runs before the view closes, and the view closes even without one.
    const use = ({ data }: { data: MingWenDetail }): void => {
      chosen?.(data);
      this.close();
    };
    mwLst.on(MING_WEN_USE, use, this);
    mwLst.scrollV = 0;
    mwLst.setDataArr(rowsFor(candidates ?? [], current));
    // The current inscription counts as a row, so the notice appears only if there is neither a
    // candidate nor a current one.
    this.lblNone.visible = !mwLst.itemCount;
    this.btnLink.clk(this.findMore, this);
  }

  private findMore(): void {
    // Closes every popup, this one included, so that none covers the page that the link opens.
    ui.closeAllPopup();
    linkModel.doLinkTo(Module.abyssBoss);
  }
}
