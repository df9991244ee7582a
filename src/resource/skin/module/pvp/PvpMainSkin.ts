/*
 * Declares layouts as plain data: a hub page with two mode tabs and a revenge button, a popup
 * listing challenge logs, and the row that list repeats. Views reach the parts by `id`, so
 * renaming one here breaks its lookup. `as const satisfies SkinData` checks the shape yet keeps
 * the literal types.
 */
import { Module } from '#core/jumps/modules';
import type { SkinData } from '#engine';
import { fieldButton } from '#skin/common/battle/displays';
import { COLOR } from '#skin/common/colors';
import { besideGoddess, hubBar, hubGround, hubPages, hubSize } from '#skin/common/hub';
import { caption, value, whole } from '#skin/common/pieces';
import { items } from './parts.ts';

/**
 * `bottom: 6` follows the spread, so it wins over a `bottom` that `besideGoddess` may carry.
 */
const tabs = hubBar(
  [
    { label: '挑  战', moduleId: Module.encounter },
    { label: '竞技场', moduleId: Module.arena },
  ],
  { ...besideGoddess, bottom: 6 },
);

export const PvpMainSkin = {
  ...hubSize,
  kids: [hubPages, hubGround, tabs, { ...fieldButton('btnRevenge', 'btn_fun_51_png', '复仇'), right: 320, bottom: 26 }],
} as const satisfies SkinData;

/**
 * The scroller spans 24 to 526 of 550, leaving equal margins, and its 502 width matches the row
 * skin.
 */
export const PvpLogSkin = {
  w: 550,
  h: 670,
  kids: [
    { is: 'PopupBackPlaneView', id: 'imgBg', title: '挑战日志', w: 550, h: 670 },
    {
      is: 'scroller',
      x: 24,
      y: 74,
      w: 502,
      h: 574,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstLog', layout: 'column', gap: 4, rowClass: 'PvpLogRender' }],
    },
    { is: 'MaxLimitView', id: 'emptyView', maxDesc: '当前没有挑战日志', cx: 0, cy: 0 },
  ],
} as const satisfies SkinData;

export const PvpLogRenderSkin = {
  w: 502,
  h: 162,
  kids: [
    { is: 'image', id: 'imgBg', src: 'xs_bg_01_png', ...whole },
    { is: 'image', id: 'imgResult', src: 'xs_txt_tzcg_png', x: 14, y: 12 },
    { ...caption, id: 'lblName', text: '挑战勇者', x: 150, y: 16 },
    { ...value, id: 'lblTm', size: 16, right: 14, y: 20 },
    { is: 'image', src: 'xs_txt_tzjl_png', x: 14, y: 84 },
    { ...items, id: 'lstRwd', x: 150, y: 56, gap: 20, scale: 0.8 },
    { ...value, id: 'lblNone', text: '无', x: 150, y: 88, color: COLOR.quiet },
  ],
} as const satisfies SkinData;
