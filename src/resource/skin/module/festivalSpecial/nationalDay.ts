/*
 * Lays out a pack shop, a popup that previews outfits, and a shop of several floors. The floor
 * shop nests its lists: the page's column names a floor row, and each floor holds a sideways
 * scroller whose list names a cell for the goods. The sizes depend on each other along that path.
 * Cells are 238 high in a scroller of 240, and four of them with their gaps take 4 * 146 + 3 * 6 =
 * 602, exactly the scroller's width. Changing the cell therefore means checking the floor as well.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';
import { amount, coin, inLine } from '#skin/common/costs/parts';
import { grounds, rowsBelow, shopStrip, strip, stripTime } from '../festival/pieces.ts';

// ---- packs, and the preview of their outfit ----

export const ActivityNationalDayGiftShopSkin = {
  w: 640,
  h: 1100,
  kids: [
    ...grounds('wsj_qf_bg_1_jpg', 'wsj_qf_bg_jpg'),
    { is: 'image', src: 'sd_panel_02_png', right: 12, y: 166, w: 132, h: 40, touch: false },
    { is: 'textLink', id: 'lblShowFashion', text: '装扮预览', right: 33, y: 175, size: 22, color: COLOR.good },
    ...shopStrip,
    rowsBelow({ layout: 'column', gap: 6, rowClass: 'ActivityNationalDayShopRender' }),
  ],
} as const satisfies SkinData;

/** Both units of the fight have the same origin. */
const fighter = { is: 'group', x: 350, y: 370, touch: false, touchKids: false } as const;
/**
 * The three avatar groups are empty here and have to be filled through their ids. They come after
 * `imgBg` so that they lie over it, and they ignore touches together with whatever is put into
 * them. `monsterAvatar` is listed after `mainAvatar`, so it covers it where the two overlap.
 * Below, even with the larger gap of 16, the two columns of the list end at 48 + 2 * 230 + 16 =
 * 524, inside the well that ends at 22 + 526 = 548.
 */
export const ActivityNationalFashionShowSkin = {
  w: 570,
  h: 676,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '装扮预览', ...whole },
    { is: 'image', id: 'imgBg', src: 'wsj_zbyl_bg_jpg', x: 22, y: 84, w: 526, h: 400 },
    { is: 'group', id: 'avatarBox', x: 168, y: 440, scale: 0.85, touch: false, touchKids: false },
    { ...fighter, id: 'mainAvatar' },
    { ...fighter, id: 'monsterAvatar' },
    { ...well, x: 22, y: 494, w: 526, h: 150 },
    { is: 'list', id: 'lstProp0', x: 48, y: 510, layout: 'tile', columns: 2, cellW: 230, gap: [16, 6], rowClass: 'PropRender' },
  ],
} as const satisfies SkinData;

// ---- a shop with several floors ----

export const ActivityNationTreasureShopSkin = {
  w: 640,
  h: 1100,
  kids: [
    ...grounds('wsj_mb_bg_1_jpg', 'wsj_mb_bg_jpg'),
    {
      ...inLine,
      id: 'boxCore',
      touch: true,
      x: 14,
      y: 174,
      h: 36,
      kids: [
        { ...coin, id: 'imgCurrency' },
        { ...amount, id: 'lblScore', text: '0' },
      ],
    },
    { is: 'image', id: 'imgOpen', src: 'fzxb_icn_bx_png', right: 50, y: 100, w: 78, h: 78 },
    { ...onPicture, id: 'lblOpen', right: 10, y: 184, w: 156, size: 18, align: 'center', touch: false },
    strip,
    { ...onPicture, id: 'lblCurrency', text: '', x: 14, y: 224, size: 18 },
    stripTime,
    rowsBelow({ layout: 'column', gap: 8, rowClass: 'ActivityNationTreasureRender' }),
  ],
} as const satisfies SkinData;

/** A floor with its goods. */
export const ActivityNationTreasureRenderSkin = {
  w: 618,
  h: 292,
  kids: [
    { ...rowGround, src: 'czxg_panel_002_png' },
    { is: 'image', src: 'jyds_bg_01_png', grid: [60, 4, 160, 32], x: 8, y: 6, w: 300, h: 32 },
    { is: 'image', id: 'imgGary', src: 'js_icn_suo_png', x: 16, y: 8, w: 28, h: 28, touch: false },
    { ...caption, id: 'lblName', text: '第一层', x: 50, y: 11 },
    { ...value, id: 'lblNeed', text: '', size: 18, right: 20, y: 13 },
    {
      is: 'scroller',
      x: 8,
      y: 44,
      w: 602,
      h: 240,
      vertical: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'row', gap: 6, rowClass: 'ActivityNationTreasureShopRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * A half-transparent cover that starts hidden and takes no touches itself. It has neither id nor
 * size, so each use must add both.
 */
const veil = { is: 'rect', color: COLOR.ink, alpha: 0.55, touch: false, visible: false } as const;
/**
 * The two covers lie exactly on the item: (146 - 90) / 2 = 28 gives their x, and they span y 40 to
 * 130, where the limit begins. They stand outside `grp` and after it, so they are drawn over the
 * item. `imgBuyed` has the same place as `btnGet` and starts hidden, so showing it calls for
 * hiding the button.
 */
export const ActivityNationTreasureShopRenderSkin = {
  w: 146,
  h: 238,
  kids: [
    {
      is: 'group',
      id: 'grp',
      ...whole,
      kids: [
        { ...rowGround },
        { is: 'GridTipsItemView', id: 'itemView', skin: 'GridItemSkin', cx: 0, y: 40 },
        {
          ...inLine,
          id: 'grpBuy',
          cx: 0,
          y: 152,
          kids: [
            { ...coin, id: 'imgCost' },
            { ...amount, id: 'lbLCost', text: '0', size: 20 },
          ],
        },
      ],
    },
    { ...veil, id: 'imgGray', x: 28, y: 40, w: 90, h: 90 },
    { ...veil, id: 'imgMask', x: 28, y: 40, w: 90, h: 90 },
    { ...caption, id: 'lblName', text: '', cx: 0, y: 12, w: 138, align: 'center' },
    {
      is: 'group',
      id: 'grpLimit',
      cx: 0,
      y: 130,
      w: 90,
      h: 22,
      touch: false,
      touchKids: false,
      kids: [
        {
          ...inLine,
          id: 'grpLimitNum',
          cx: 0,
          cy: 0,
          kids: [
            { ...value, text: '剩余', size: 16 },
            { ...value, id: 'lbLimit', text: '0', size: 16, color: COLOR.good },
          ],
        },
        { ...veil, id: 'imgLimitGray', ...whole },
      ],
    },
    { is: 'ScaleButton', id: 'btnGet', skin: 'Button3Skin', label: '兑换', cx: 0, y: 186, w: 126, h: 48 },
    { is: 'image', id: 'imgBuyed', src: 'xslb_bq_ygm_png', cx: 0, y: 186, touch: false, visible: false },
  ],
} as const satisfies SkinData;
