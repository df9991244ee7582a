import type { SkinData } from '#engine';
import { goldLetters } from '#skin/common/frame/popups';
import { dimming } from './controls.ts';

/** A tab at the side: the servers where the player was last, or a page of all servers. */
export const ServerTabSkin = {
  w: 150,
  h: 56,
  kids: [
    { is: 'image', id: 'bg', src: 'qufufwq_btn_02_png', x: 0, bottom: 0, w: 150, h: 54 },
    { is: 'label', id: 'txtLabel', text: '最近登陆', cx: 0, cy: 0, size: 22, color: 0x878792 },
  ],
  states: { up: {}, down: { bg: { src: 'qufufwq_btn_01_png' }, txtLabel: { color: 0xfce4ba, bold: true } } },
} as const satisfies SkinData;

/** A server: its name and how full it is. */
export const ServerInfoSkin = {
  w: 354,
  h: 60,
  kids: [
    { is: 'image', src: 'fwq_bg_db_png', left: 0, right: 0, top: 0, bottom: 0, grid: [20, 18, 458, 24] },
    { is: 'image', id: 'imgNew', src: 'qufubq_fwq_xin_png', x: -3, y: -5, w: 44, h: 24, touch: false },
    { is: 'label', id: 'txtServer', text: '服务器 100 服', x: 44, cy: 0, w: 231, size: 22, color: 0xfef3d3 },
    { is: 'image', id: 'txtState', src: 'dl_icn_01hb_png', right: 16, cy: 0, w: 48, h: 26, touch: false },
  ],
} as const satisfies SkinData;

/** The choice of the server. */
export const ServerListSkin = {
  kids: [
    dimming,
    {
      is: 'group',
      id: 'panel',
      cx: 0,
      cy: 0,
      w: 588,
      h: 760,
      kids: [
        { is: 'image', src: 'qufu2ji_bg01_png', left: 0, right: 0, top: 0, bottom: 0, grid: [100, 90, 354, 310] },
        { ...goldLetters, text: '选择区服', cx: 0, y: 18 },
        { is: 'button', id: 'btnClose', skin: 'QCloseButtonSkin', x: 532, y: -2, w: 52, h: 52 },
        {
          is: 'scroller',
          x: 22,
          y: 88,
          w: 150,
          h: 600,
          kids: [{ is: 'list', id: 'tabs', row: 'ServerTabSkin', rowClass: 'ServerTab', layout: 'column', gap: 8 }],
        },
        { is: 'image', src: 'qufu3ji_bg_9g_01_png', x: 182, y: 88, w: 384, h: 600, grid: [26, 20, 52, 45], touch: false },
        {
          is: 'scroller',
          id: 'scroller',
          x: 190,
          y: 96,
          w: 368,
          h: 584,
          kids: [{ is: 'list', id: 'servers', row: 'ServerInfoSkin', rowClass: 'ServerListItem', layout: 'column', gap: 10, padding: [8, 7, 8, 7] }],
        },
        { is: 'label', id: 'txtEmpty', x: 182, y: 360, w: 384, size: 20, align: 'center', color: 0x878792 },
        {
          is: 'group',
          cx: 0,
          y: 704,
          layout: 'row',
          gap: 10,
          valign: 'middle',
          touch: false,
          touchKids: false,
          kids: [
            { is: 'image', src: 'dl_icn_03lc_png', w: 48, h: 26 },
            { is: 'label', text: '畅玩', size: 16, color: 0xfce09d },
            { is: 'image', src: 'dl_icn_01hb_png', w: 48, h: 26 },
            { is: 'label', text: '人多', size: 16, color: 0xfce09d },
            { is: 'image', src: 'dl_icn_02wh_png', w: 48, h: 26 },
            { is: 'label', text: '维护中', size: 16, color: 0xfce09d },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;
