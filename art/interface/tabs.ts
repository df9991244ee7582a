import type { Ctx } from '../kit/canvas.ts';
import { drawPiece } from '../kit/piece.ts';
import type { Picture, Rule, Size } from './picture.ts';

/** Pictures of selected tabs. Layouts number the two pictures of a tab differently, so all are listed. */
const SELECTED =
  /^(szgd_btn_yq01|btn_yq_02|lt_btn_(tab0?1|0[24])|lt_s2|qrhd_btn_yq02|lcfl_btn_yq02|ryzl_btn_1|yhzc_btn_yq02|jjbz_btn_01|sc_btn_bq1|sy_btn_01|ns_btn_yqb01|flhl_btn03|lalh_btn_x2|nspy_btn_pan|dhsd_btn_yq01|gg_btn_01|qufufwq_btn_01|hc_panel_zbt02|xb_bg_d02|tl_zb_xzk|czxg_btn_01)$/;

function drawTab(ctx: Ctx, { name, w, h }: Picture): void {
  drawPiece(ctx, SELECTED.test(name) ? 'tabChosen' : 'tab', { x: 2, y: 2, w: w - 4, h: h - 2 });
}

/** A single tab: a closed plate. */
function drawPlate(ctx: Ctx, { name, w, h }: Picture): void {
  drawPiece(ctx, SELECTED.test(name) ? 'rowChosen' : 'row', { x: 2, y: 2, w: w - 4, h: h - 5 });
}

/**
 * A part of a bar of text tabs: its left end, an inner part or its right end. An inner part looks the same when it is
 * selected; then only the colour of its label tells.
 */
function drawSegment(ctx: Ctx, { name, w, h }: Picture): void {
  const place = Number(name.at(-1));
  const bar = { x: -w * place, y: 4, w: w * 3, h: h - 9 };
  drawPiece(ctx, 'segments', { ...bar, x: bar.x + 3, w: bar.w - 6 });
  if (/_s_/.test(name)) {
    const x = place === 0 ? 5 : 1;
    drawPiece(ctx, 'segmentChosen', { x, y: bar.y, w: w - 6, h: bar.h });
  } else if (place > 0) {
    ctx.fillStyle = 'rgba(109,96,184,.7)';
    ctx.fillRect(0, bar.y + 13, 1.2, bar.h - 26);
  }
}

/** Tabs that merge with the panel below them. */
const tab = (size: Size, match: RegExp): Rule => ({ match, size, draw: drawTab });
const plate = (size: Size, match: RegExp): Rule => ({ match, size, draw: drawPlate });

export const tabRules: readonly Rule[] = [
  { match: /^ns_btn_yq_(s_)?[012]$/, size: [157, 55], draw: drawSegment },
  tab([146, 59], /^(szgd_btn_yq0\d|btn_yq_0\d)$/),
  tab([100, 44], /^(lt_btn_(tab\d+|0\d)|lt_s\d)$/),
  tab([117, 44], /^(qrhd|lcfl)_btn_yq0\d$|^ryzl_btn_1(_1)?$/),
  tab([130, 43], /^sy_btn_0\d$/),
  tab([119, 51], /^flhl_btn0\d$/),
  tab([86, 56], /^lalh_btn_x\d?$|^xb_bg_d02$/),
  plate([35, 61], /^yhzc_btn_yq0\d$/),
  plate([40, 90], /^czxg_btn_0\d$/),
  plate([44, 116], /^jjbz_btn_0\d$/),
  plate([100, 96], /^sc_btn_bq\d$/),
  plate([90, 80], /^dhsd_btn_yq0\d$/),
  // The selected row in a drop-down list
  plate([140, 47], /^tl_zb_xzk$/),
  plate(
    [160, 54],
    /^(ns_btn_yqb0\d|nspy_btn_pan|gg_btn_0\d|qufufwq_btn_0\d|qufu_qrhd_bg_an02|hc_panel_zbt0\d)$/,
  ),
  tab([120, 46], /btn_tab|_yq_?\d+$/),
];
