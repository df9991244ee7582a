/*
 * Decides what a tap on a hole offers and how the hole is drawn, working from an `AbyssHoleRow`.
 * Screens count holes from 1 while the model and the server count from 0, so the index is lowered
 * by one on the way out.
 */
import type { Img } from '#engine';
import { ColorUtil, lanTxt, request } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { ui } from '#core/views/UIMgr';
import type { GridItemView } from '#common/cells/GridItemView';
import { abyssEquip } from './AbyssEquipModel.ts';
import { AbyssEquipOpenHoleView } from './AbyssEquipOpenHoleView.ts';
import { AbyssMingwenWearView } from './AbyssMingwenWearView.ts';
import type { AbyssHoleRow, MingWenDetail } from './records.ts';

// What the inscription page and the choice of pages both do with a hole.

const SOCKET = 1;

/**
 * `openHole` is the number of open holes: with 2, holes 1 and 2 are open and hole 3 is next.
 */
export const isOpen = ({ holeIndex, openHole }: AbyssHoleRow): boolean => holeIndex <= openHole;
export const isNextToOpen = ({ holeIndex, openHole }: AbyssHoleRow): boolean => holeIndex === openHole + 1;
export const typeOf = ({ holeIndex }: AbyssHoleRow): number => abyssEquip.getHoleType(holeIndex - 1);

export const candidatesFor = (page: number, hole: AbyssHoleRow): MingWenDetail[] =>
  abyssEquip.getMingWensByNoPage(page, typeOf(hole), hole.pos, hole.holeIndex - 1);

/** Holes open one after the other. */
export function offerOpening(hole: AbyssHoleRow): void {
  if (isNextToOpen(hole)) ui.popup(AbyssEquipOpenHoleView, { params: [hole] });
  else ui.showMsg(lanTxt.k_2184);
}

export function offerInscriptions(page: number, hole: AbyssHoleRow): void {
  // The view gets this as a callback, so it needs to know neither page nor hole.
  const socket = ({ index }: MingWenDetail) =>
    request(11557).c_11556(SOCKET, page, hole.pos, hole.holeIndex - 1, index);
  ui.popup(AbyssMingwenWearView, {
    params: [page, typeOf(hole), candidatesFor(page, hole), socket, hole.info],
  });
}

export function drawHole(cell: { grid: GridItemView; imgType: Img; imgSuo: Img }, hole: AbyssHoleRow): void {
  const { grid, imgType, imgSuo } = cell;
  const { info } = hole;
  grid.setData(gridModel.getGridVo(info, false, false, false));
  // Every property is set in both cases, so that a cell drawn again keeps nothing of its former
  // hole.
  grid.imgBg.filters = info ? null : ColorUtil.FILTER_GRAY;
  imgType.source = info ? null : `mw_icn_mw${typeOf(hole)}_png`;
  imgSuo.visible = !info && !isOpen(hole);
}
