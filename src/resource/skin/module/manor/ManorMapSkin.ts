/*
 * Lays out the manor map with the signs over its buildings, and the popup that sends goddesses to
 * one of them. The map is a block of 640 by 1280 tied to the bottom: a sky picture of 256 and a
 * ground picture of 1024 fill it, and the sky is repeated upside down above. That copy hangs from
 * y 1 and reaches up to -255, so it overlaps the upright one by 1 and leaves no gap. The popup has
 * a row of posts that moves sideways, over a grid of goddesses that moves up and down.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value } from '#skin/common/pieces';
import { column } from '../guild/pieces.ts';

/**
 * `x` and `y` count from the upper left corner of the map's block, not of the screen, so the signs
 * stay on their buildings when the block shifts with the screen's height. A negative x is fine:
 * `hall3` starts 30 left of the map. `Id` keeps the literal, so the type still knows each hall by
 * its own id.
 */
const hall = <const Id extends string>(id: Id, x: number, y: number) =>
  ({ is: 'ManorTitleView', id, skin: 'ManorTitleSkin', x, y, w: 300, h: 170, through: true }) as const;

/** The manor with its five buildings. On tall screens a mirrored picture continues the sky. */
export const ManorMapSkin = {
  w: 640,
  h: 1280,
  kids: [
    {
      is: 'group',
      x: 0,
      // The map's lower end lies behind the main screen's bar.
      bottom: -76,
      w: 640,
      h: 1280,
      kids: [
        { is: 'image', src: 'nsld_bg_ld_1_1_jpg', y: 1, w: 640, h: 256, scaleY: -1, touch: false },
        { is: 'image', src: 'nsld_bg_ld_1_1_jpg', w: 640, h: 256 },
        { is: 'image', src: 'nsld_bg_ld_1_jpg', y: 256, w: 640, h: 1024 },
        { is: 'group', id: 'grpDB', w: 640, h: 1280, through: true },
        hall('hall1', 202, 280),
        hall('hall2', 20, 790),
        hall('hall3', -30, 450),
        hall('hall4', 330, 650),
        hall('hall5', 190, 510),
        {
          is: 'group',
          id: 'grpGet',
          x: 497,
          y: 1011,
          w: 100,
          h: 100,
          kids: [
            { is: 'image', id: 'btnGet', src: 'snsld_icn_s_png', w: 100, h: 100 },
            { ...onPicture, text: '领地收益', cx: 0, bottom: -6, size: 18, touch: false },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;

/** The sign with a building's name. */
export const ManorTitleSkin = {
  w: 310,
  h: 200,
  kids: [
    { is: 'image', id: 'imgBg', src: 'nsld_bg_ld_png', grid: [40, 10, 40, 10], cx: 0, y: 26, w: 240, h: 46 },
    { is: 'image', id: 'imgName', cx: 0, y: 0 },
    { ...onPicture, id: 'lblLD', ...column(5, 300), y: 35, size: 18, color: COLOR.caption },
    {
      is: 'group',
      id: 'grpRwd',
      cx: 0,
      y: 33,
      h: 35,
      layout: 'row',
      valign: 'middle',
      gap: 4,
      kids: [
        { is: 'image', id: 'imgIcon', w: 30, h: 30 },
        { ...onPicture, id: 'lblTY', size: 16, h: 35, valign: 'middle' },
      ],
    },
    { is: 'list', id: 'listHead', cx: 0, y: 80, layout: 'row', gap: -5, scale: 0.8, rowClass: 'ManorTitleRender', touch: false },
  ],
} as const satisfies SkinData;

/**
 * The kids build up from the back to the frame, so the head lies between the two pictures and over
 * the plus. In the sign's list a gap of -5 and a scale of 0.8 make the cells step by (56 - 5) *
 * 0.8 = 40.8.
 */
export const ManorTitleRenderSkin = {
  w: 56,
  h: 62,
  kids: [
    { is: 'image', src: 'main_bg_nscz03_png', w: 56, h: 62 },
    { is: 'image', id: 'imgAdd', src: 'ns_icn_+_png', cx: 0, cy: 0 },
    { is: 'image', id: 'imgHead', src: 'goddessHead_7_png', cx: 0, cy: 0, scale: 0.4 },
    { is: 'image', src: 'main_bg_nscz_png', w: 56, h: 62 },
  ],
} as const satisfies SkinData;

// ---- one building ----

export const ManorBuildSkin = {
  w: 600,
  h: 900,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', w: 600, h: 900 },
    {
      is: 'scroller',
      x: 22,
      y: 88,
      w: 556,
      h: 284,
      vertical: 'off',
      kids: [{ is: 'list', id: 'listPost', layout: 'row', gap: 20, padding: [0, 10, 0, 10], rowClass: 'ManorSoltRender' }],
    },
    { ...caption, text: '选择派遣女神', cx: 0, y: 384, size: 22 },
    { is: 'ScaleButton', id: 'btnExplain', skin: 'Button18Skin', label: '', right: 30, y: 374, scale: 0.8 },
    {
      is: 'scroller',
      x: 22,
      w: 556,
      top: 420,
      bottom: 30,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'listGod', layout: 'tile', columns: 3, gap: [40, 10], padding: [4, 18, 4, 18], rowClass: 'ManorDispatchRender' }],
    },
    { ...value, id: 'txtEmpty', text: '暂无可派遣的女神', cx: 0, y: 620, color: COLOR.quiet },
  ],
} as const satisfies SkinData;

/**
 * Serves the texts that lie on pictures in both cells below; the level of a goddess lowers the
 * size to 16 after the spread.
 */
const label = { ...onPicture, size: 18 } as const;
/**
 * The three states are named but change nothing, so this skin looks the same when pressed or
 * disabled. The picture stretches with the button, which is 44 by 44 in its one use.
 */
const recall = {
  kids: [
    { is: 'image', src: 'nscz_btn_close_png', pw: 100, ph: 100 },
    { ...onPicture, id: 'labelDisplay', cx: 0, cy: 0 },
  ],
  states: { up: {}, down: {}, disabled: {} },
} as const satisfies SkinData;

/**
 * A card of 166 and a gap of 20 make a step of 186, so three cards with the padding need 558 and
 * the scroller of 556 has to move. `boxGod` serves as an origin rather than an area: 83 is half
 * the card's width. The texts run from -17 to 183, 17 past each side, and still stay within the
 * gap. `xysp` covers the whole card unseen, so `btnClose` has to come after it to lie on top.
 */
export const ManorSoltRenderSkin = {
  w: 166,
  h: 280,
  kids: [
    { is: 'image', id: 'imgBg', src: 'nsld_swdt_icn_zt_png', cx: 0, y: 150, w: 166, h: 80 },
    { is: 'group', id: 'boxGod', x: 83, y: 196, w: 2, h: 2, scale: 0.75, touch: false, touchKids: false },
    { is: 'image', id: 'imgNoGod', src: 'nsld_swdt_icn_ry_png', cx: 0, y: 60, w: 100, h: 130, touch: false },
    { is: 'image', id: 'imgAsk', src: 'nsld_swdt_icn_kpx_png', cx: 0, y: 100, w: 44, h: 50, touch: false },
    { is: 'group', id: 'boxOpenLock', touch: false, touchKids: false },
    { is: 'image', id: 'imgLock', src: 'nsld_swdt_icn_s_png', cx: 0, y: 104, w: 48, h: 54, touch: false },
    { is: 'image', id: 'img_nameBg', src: 'nscz_bg_nscz_png', grid: [20, 8, 20, 8], cx: 0, y: 216, w: 162, h: 31, touch: false },
    { ...label, id: 'lblTips', ...column(-17, 200), y: 221 },
    { ...label, id: 'lblAdd', ...column(-17, 200), y: 252 },
    { is: 'image', id: 'imgType', x: 4, y: 8, w: 36, h: 36, touch: false },
    { is: 'rect', id: 'xysp', x: 0, y: 0, w: 166, h: 280, alpha: 0 },
    { is: 'ScaleButton', id: 'btnClose', skin: recall, label: '', right: 2, y: 4, w: 44, h: 44 },
  ],
} as const satisfies SkinData;

/**
 * `scaleX: -1` mirrors `imgIcon` and makes x its right edge: it spans 131 - 116 = 15 to 131, which
 * is 5 inside the background on both sides. Without the mirroring, x would have to be 15. Three
 * cells of 146, two gaps of 40 and 36 of padding take 554 of the scroller's 556, so a cell can
 * hardly grow unless the gaps shrink.
 */
export const ManorDispatchRenderSkin = {
  w: 146,
  h: 208,
  kids: [
    { is: 'image', id: 'imgBg', cx: 0, y: 0, w: 126, h: 126 },
    { is: 'image', id: 'imgIcon', x: 131, y: 5, w: 116, h: 116, scaleX: -1 },
    { is: 'image', id: 'imgSelect', src: 'ns_panel_xz1_png', cx: 0, y: 0, w: 126, h: 126, visible: false },
    { ...label, id: 'lblLvl', size: 16, ...column(0, 146), y: 104 },
    { is: 'image', id: 'imgType', x: 12, y: 4, w: 32, h: 32 },
    { is: 'image', id: 'imgOn', src: 'nscz_btn_gou_png', cx: 0, y: 40, w: 46, h: 46 },
    { is: 'image', id: 'imgRed', src: 'icn_yd_png', x: 120, y: -2, w: 20, h: 20 },
    { ...value, id: 'lblName', size: 18, ...column(0, 146), y: 132 },
    { ...value, id: 'lblAdd', size: 18, ...column(0, 146), y: 158, color: COLOR.good },
  ],
} as const satisfies SkinData;
