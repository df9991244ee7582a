/*
 * Lays out the main screens of the maze: the tabbed frame, the map with its places, and the page
 * where teams are put together. The map skin leaves an empty box for its places, each of which is
 * described by a separate item skin with the pictures for many kinds of event. The line-up page
 * shows three places for the selected team above a grid of goddesses. The small goddess card at
 * the end is also named by lists in the other maze skins, so its size of 88 by 122 is a measure
 * that they build on.
 */
import type { SkinData } from '#engine';
import { fieldButton } from '#skin/common/battle/displays';
import { COLOR } from '#skin/common/colors';
import { GodOutFightGodItemSkin } from '#skin/common/goddess/godPlaces';
import { besideGoddess, hub } from '#skin/common/hub';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';
import { segments } from '#skin/common/controls/tabs/segments';
import { nothing } from './parts.ts';

/**
 * hub() receives the tabs in the order in which they are listed, and besideGoddess as its second
 * argument. The line-up and talent tabs are given ids here, which lets code address these two
 * directly. Keep the ids with their entries when the order changes.
 */
export const GodMazeMainSkin = hub(
  [
    { label: '探险迷宫', icon: 'nsmg_tab_mg_png' },
    { label: '上阵阵容', icon: 'nsmg_tab_zr_png', id: 'btnGod' },
    { label: '迷宫天赋', icon: 'nsmg_tab_tf_png', id: 'btnTalent' },
    { label: '迷宫排行', icon: 'nsmg_tab_ph_png' },
    { label: '迷宫商店', icon: 'nsmg_tab_sd_png' },
  ],
  besideGoddess,
);

// ---- the map ----

const coin = <const Id extends string>(id: Id) => ({ is: 'image', id, w: 30, h: 30 }) as const;

/**
 * The outer group holds the map in the bottom left corner, so it keeps its distance from there
 * when the stage height changes. Code can move or fill 'boxMap' inside it without touching that
 * anchor. In the bar on top, the empty group of width 10 separates the two counters: with the
 * row's gap on both sides, 6 + 10 + 6 = 22. The coin pictures have no source yet and stay blank
 * until code sets one. The button column starts at 640 - 14 - 76 = 550, clear of the map's 524.
 */
export const GodMazeExploreSkin = {
  w: 640,
  h: 1028,
  kids: [
    { is: 'image', src: 'nsmg_bg_jpg', ...whole },
    {
      is: 'group',
      x: 14,
      y: 138,
      w: 612,
      h: 44,
      touch: false,
      kids: [
        { is: 'rect', color: 0x0f0a24, alpha: 0.6, ...whole },
        { ...onPicture, id: 'lblFloor', size: 24, bold: true, color: COLOR.caption, x: 14, cy: 0 },
        {
          is: 'group',
          x: 130,
          cy: 0,
          h: 44,
          layout: 'row',
          gap: 6,
          valign: 'middle',
          kids: [coin('imgExplored'), { ...value, id: 'lblExplored' }, { is: 'group', w: 10, h: 1 }, coin('imgPoints'), { ...value, id: 'lblPoints' }],
        },
        { ...value, id: 'lblTm', size: 18, right: 14, cy: 0 },
      ],
    },
    { is: 'group', left: 0, bottom: 0, w: 524, h: 790, through: true, kids: [{ is: 'group', id: 'boxMap', w: 524, h: 790, through: true }] },
    {
      is: 'group',
      right: 14,
      y: 200,
      w: 76,
      layout: 'column',
      gap: 16,
      kids: [
        fieldButton('btnTeam', 'nsmg_btn_zr_png', '阵容'),
        fieldButton('btnFaZhen', 'nsmg_btn_fz_png', '法阵'),
        fieldButton('btnCard', 'nsmg_btn_tq_png', '特权卡'),
        fieldButton('btnRecharge', 'nsmg_btn_cz_png', '累充奖励'),
        fieldButton('btnExplain', 'nsmg_btn_gz_png', '规则'),
      ],
    },
    { is: 'ScaleButton', id: 'btnPass', skin: 'Button1Skin', label: '突破迷宫', right: 14, bottom: 30, w: 160, h: 60 },
  ],
} as const satisfies SkinData;

/**
 * Pairs a picture with its padlock, whose id is the picture's id plus 'Lock': special('imgBoss',
 * …) gives 'imgBoss' and 'imgBossLock'. The template is part of the type as well, so both ids stay
 * known literals. The padlock covers the lower right corner of the picture. Every call uses the
 * same place and hides nothing, so code has to leave one event's pair visible on each map place.
 * It returns two kids and has to be spread.
 */
const special = <const Id extends string>(id: Id, src: string) =>
  [
    { is: 'image', id, src, x: 25, y: 34, w: 80, h: 80 },
    { is: 'image', id: `${id}Lock`, src: 'nsmg_suo_png', x: 84, y: 82, w: 30, h: 34 },
  ] as const;

/** A place on the map. The flag's foot stands on the point (65, 160). */
export const GodMazeEventItemSkin = {
  w: 130,
  h: 160,
  touchKids: false,
  kids: [
    { is: 'image', id: 'imgBg', src: 'nsmg_dizuo_1_png', x: 5, y: 92, w: 120, h: 60 },
    { is: 'image', id: 'imgTips', src: 'nsmg_tishi_1_png', x: -5, y: 82, w: 140, h: 70 },
    ...special('imgBoss', 'nsmg_boss_png'),
    ...special('imgGod', 'nsmg_nvshen_png'),
    ...special('imgShop', 'nsmg_shangdian_png'),
    ...special('imgWater', 'nsmg_quanshui_png'),
    ...special('imgRevive', 'nsmg_fuhuo_png'),
    ...special('imgGodFight', 'nsmg_nvshenzhan_png'),
    { is: 'image', id: 'imgBox', src: 'nsmg_baoxiang_4_png', x: 30, y: 44, w: 70, h: 70 },
    { is: 'group', x: 65, y: 160, kids: [{ is: 'image', id: 'imgFlag', src: 'nsmg_qizi_0_png', ax: 36, ay: 76, y: -42, w: 72, h: 76 }] },
    { is: 'image', id: 'imgFlagLock', src: 'nsmg_qizi_suo_1_png', x: 84, y: 82, w: 30, h: 34 },
    { is: 'image', id: 'imgLock', src: 'nsmg_suo_png', x: 84, y: 82, w: 30, h: 34 },
    { is: 'image', id: 'imgReady', src: 'nsmg_jiantou_1_png', x: 45, y: 4, w: 40, h: 34 },
    { is: 'image', id: 'imgCBg', src: 'nsmg_panel_zl_png', x: 10, y: 134, w: 110, h: 26 },
    { is: 'bitmapLabel', id: 'fntCombat', font: '0yg_numb_fnt', scale: 0.6, cx: 0, y: 136 },
  ],
} as const satisfies SkinData;

// ---- the line-up ----

const place = { is: 'GodMazeOutFightItemView', y: 196, w: 188, h: 364 } as const;

/**
 * The places are 188 wide and start 204 apart, with 22 free on both sides. The well and its
 * scroller are tied to the top and the bottom, so a taller stage gives the grid more rows while
 * the places stay put. Six columns need 6 * 88 + 5 * 10 + 2 * 10 = 598 of the scroller's 600, so a
 * wider card or gap wouldn't fit. The save button reaches 76 up from the bottom, just under the
 * well's edge at 88.
 */
export const GodMazeOutFightSkin = {
  w: 640,
  h: 1028,
  kids: [
    { is: 'image', src: 'nsmg_bg_zr_jpg', ...whole },
    { is: 'TabBar', id: 'tabTeam', cx: 0, y: 138, kids: segments('第一队', '第二队') },
    { ...place, id: 'place0', x: 22 },
    { ...place, id: 'place1', x: 226 },
    { ...place, id: 'place2', x: 430 },
    { ...well, x: 14, top: 568, w: 612, bottom: 88 },
    { ...caption, text: '可上阵女神', x: 30, y: 578 },
    {
      is: 'scroller',
      x: 20,
      top: 608,
      w: 600,
      bottom: 92,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstGod', layout: 'tile', columns: 6, gap: [10, 8], padding: [2, 10, 6, 10], rowClass: 'GodMazeOutRender', virtual: true }],
    },
    { ...nothing('暂无可上阵的女神'), y: 680 },
    { is: 'ScaleButton', id: 'btnSave', skin: 'Button3Skin', label: '保存阵容', cx: 0, bottom: 16, w: 180, h: 60 },
  ],
} as const satisfies SkinData;

/**
 * Extends the shared place without changing it: the spread copies its size and other settings, and
 * 'kids' is then replaced by a new array. That array must begin with the shared kids, or they
 * would be lost. 'grpClk' comes last and has no picture, so it is a bare touch area over the upper
 * 204 of the place, and the part below stays free for the shared kids. 'imgDie' starts hidden and
 * ignores touch.
 */
export const GodMazeOutFightItemSkin = {
  ...GodOutFightGodItemSkin,
  kids: [
    ...GodOutFightGodItemSkin.kids,
    { is: 'image', id: 'imgDie', src: 'nsmg_txt_zw_png', cx: 0, y: 110, w: 120, h: 50, touch: false, visible: false },
    { is: 'group', id: 'grpClk', w: 188, h: 204 },
  ],
} as const satisfies SkinData;

/** A goddess in the lists of the maze. */
export const GodMazeOutRenderSkin = {
  w: 88,
  h: 122,
  touchKids: false,
  kids: [
    { is: 'image', id: 'imgBg', src: 'color_4_png', x: 2, y: 0, w: 84, h: 84 },
    { is: 'group', id: 'boxGod', kids: [{ is: 'image', id: 'imgGod', x: 6, y: 4, w: 76, h: 76 }] },
    { is: 'image', id: 'imgType', x: 0, y: 0, w: 28, h: 28 },
    { is: 'image', id: 'imgJoined', src: 'nsmg_bq_zz_png', x: 46, y: 0, w: 40, h: 22 },
    { is: 'rect', color: 0x0f0a24, x: 2, y: 84, w: 84, h: 12 },
    { is: 'image', id: 'imgHp', src: 'ghrw_bar_z_png', grid: [5, 6, 17, 5], x: 4, y: 85, w: 80, h: 10 },
    { ...onPicture, id: 'lblName', size: 16, cx: 0, y: 100 },
    { is: 'image', id: 'imgDie', src: 'nsmg_txt_zw_png', x: 8, y: 28, w: 72, h: 30 },
    { is: 'group', id: 'boxFight', kids: [{ is: 'image', src: 'nscz_icn_gou_png', x: 50, y: 50, w: 34, h: 32 }] },
    { is: 'image', id: 'img_select', src: 'ns_panel_xz_png', x: 0, y: -2, w: 88, h: 88, visible: false },
  ],
} as const satisfies SkinData;
