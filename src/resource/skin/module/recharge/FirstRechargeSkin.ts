/*
 * Layouts for the first-purchase offer, its reward bubble and the popup that sells one tier. The
 * offer exists in two forms that differ just in how the price is drawn, so one function builds the
 * page and takes the price parts as its argument. The page has one set of parts for its four tabs,
 * and code refills them when the tab changes. In the popup, the reward list and the scrolled text
 * lie on the same panel and are alternatives.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well } from '#skin/common/pieces';
import { cells, inLine } from '#skin/common/costs/parts';
import { priceFont, priceLabel } from './parts.ts';

/**
 * The tag gives the position: tabs are 134 wide at steps of 140, so the fourth, tag 3, starts at
 * 420 and ends at 554. No label is set here, so code has to supply it.
 */
const tab = (tag: number) => ({ is: 'TabBtn', skin: 'TabBtn7Skin', tag, x: tag * 140, w: 134, h: 46 }) as const;
/**
 * One reward cell and its overlay, numbered from 0. For n = 2 the cell is at 252 and the overlay
 * at 306, slightly above it. The fourth cell starts at 378, and with a width of 90 it ends at 468,
 * the width of group_item. The const type parameter and the literal ids let the type know item_2
 * exactly, not just as a string.
 */
const item = <const N extends number>(n: N) =>
  [
    { is: 'GridTipsItemView', id: `item_${n}` as const, x: n * 126, y: 0 },
    { is: 'image', id: `icon_${n}` as const, src: 'btn_select_02_png', x: n * 126 + 54, y: -6, touch: false },
  ] as const;

/**
 * The price parts are spread behind the img_cz picture in a line that closes up by itself and is
 * scaled by 1.6, so a longer price needs no new position, but sizes given to it are enlarged as
 * well. The const parameter keeps the ids of the passed parts in the resulting type. Callers
 * should pass different price ids but leave the rest alone, so that one view can serve both forms.
 * The img_tip1 mark overlaps btnGet and replaces it once the tier is taken.
 */
const tiers = <const P extends SkinData['kids']>(price: P) =>
  ({
    w: 640,
    h: 980,
    kids: [
      { is: 'image', src: '2ji_bg01_png', x: 8, w: 624, h: 980, grid: [92, 80, 370, 350] },
      { is: 'image', id: 'imgBg', src: 'sc_bg_schl_jpg', x: 30, y: 84, w: 580, h: 516, touch: false },
      { is: 'group', id: 'effTitle', cx: 0, y: 21, kids: [{ is: 'image', src: 'sc_title_schl_png' }] },
      { is: 'ScaleButton', id: 'btnClose', skin: 'ButtonPopCloseSkin', right: 32, y: 2, w: 62, h: 62 },
      { is: 'group', id: 'grpRole', x: 200, y: 96, w: 400, h: 490, touch: false, kids: [{ is: 'RewardFigure', id: 'com_god', w: 380, h: 490 }] },
      { is: 'image', id: 'img_ry', src: 'sc_txt_ry_png', x: 52, y: 112 },
      { ...inLine, x: 52, y: 152, scale: 1.6, gap: 2, kids: [{ is: 'image', id: 'img_cz', src: 'sc_txt_cz_png' }, ...price] },
      { is: 'image', id: 'img_wjb', src: 'sc_txt_wjb_png', x: 52, y: 232 },
      { is: 'image', id: 'img_zzl', src: 'sc_txt_zzl_png', x: 52, y: 272 },
      { is: 'image', id: 'img_wjb1', src: 'jhcg_icn_hw_png', x: 56, y: 312 },
      {
        is: 'group',
        id: 'aoeGrp',
        x: 50,
        y: 440,
        w: 96,
        h: 104,
        kids: [
          { is: 'ScaleButton', id: 'btnAoe', skin: 'Button64Skin', icon: 'ykth_btn_jnyl_png', cx: 0, y: 0, w: 76, h: 76 },
          { ...onPicture, text: '技能预览', cx: 0, y: 78 },
        ],
      },
      { ...onPicture, id: 'txtDes', cx: 0, y: 562, size: 24, bold: true, color: COLOR.caption },
      { is: 'TabBar', id: 'tabBtn', cx: 0, y: 614, h: 46, kids: [tab(0), tab(1), tab(2), tab(3)] },
      { ...well, id: 'img_bg', x: 30, y: 668, w: 580, h: 148 },
      { is: 'group', id: 'group_item', cx: 0, y: 688, w: 468, h: 108, kids: [...item(0), ...item(1), ...item(2), ...item(3)] },
      { is: 'image', id: 'img_tip0', src: 'cj_bq_klq_png', x: 26, y: 664, touch: false },
      { is: 'image', id: 'img_yjbz', src: 'sc_txt_yjbz_png', cx: 0, y: 830 },
      { is: 'ScaleButton', id: 'btnGet', skin: 'Button1Skin', cx: 0, y: 880, w: 230, h: 64 },
      { is: 'image', id: 'img_tip1', src: 'bq_ylq04_png', cx: 0, y: 868, touch: false },
    ],
  }) as const;

/** The tiers of the first-purchase offer, one on each tab. */
export const FirstRechargeSkin = tiers([{ ...priceFont, id: 'fntPrice' }]) satisfies SkinData;
/** For builds that show prices as texts. */
export const FirstRechargeV1Skin = tiers([{ ...priceLabel, id: 'txtCoin' }]) satisfies SkinData;

/** A bubble with the figure of a reward. */
export const FirstRechargeTipSkin = {
  w: 270,
  h: 250,
  kids: [
    { is: 'image', src: 'sc_bg_sctc_png', w: 270, h: 250 },
    { is: 'group', id: 'boxAvatar', x: 135, y: 210 },
  ],
} as const satisfies SkinData;

/** The popup that sells one tier. */
export const FirstRmbPopBuySkin = {
  w: 501,
  h: 370,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'panel_bg', title: '祝福', w: 501, h: 370 },
    { ...well, x: 16, y: 70, w: 469, h: 141 },
    { ...cells, id: 'list_reward', cx: 0, y: 86, h: 90, gap: 8 },
    {
      is: 'scroller',
      id: 'zk_scroll',
      cx: 0,
      y: 78,
      w: 460,
      h: 125,
      kids: [{ is: 'group', kids: [{ ...value, id: 'lbl_Zk', x: 12, y: 6, w: 436, size: 18, lineSpacing: 10, wrap: true }] }],
    },
    { is: 'image', id: 'lblDi', src: '3ji_bg_9g_03_png', cx: 0, y: 222, w: 340, h: 43, grid: [60, 10, 44, 23] },
    { ...caption, id: 'lbl_des', cx: 0, y: 233, w: 280, align: 'center' },
    { is: 'ScaleButton', id: 'btn_buy', skin: 'Button3Skin', label: '购买', cx: 0, y: 278, w: 180, h: 60 },
  ],
} as const satisfies SkinData;
