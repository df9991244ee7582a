/*
 * Lays out the offer of a pack: a banner, the contents with their worth and price, and a foot with
 * the ways to buy it. The foot holds rival states in one place. The two buy buttons span 100 to
 * 280 and 360 to 540, while btnGet spans 230 to 410 and would cover parts of both, so it starts
 * hidden, as does the mark imgHas. Code that reveals one of these has to hide the buy buttons too.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';

/**
 * Each figure starts 50 to the right of its caption: 80 after 30, and 380 after 330.
 */
const figure = { is: 'bitmapLabel', font: 'tarot_num_big_fnt', y: 16 } as const;
/**
 * The button is as wide as the groups that hold the buy buttons, and at y 40 it ends at 99 of
 * their 100.
 */
const button = { is: 'ScaleButton', w: 180, h: 59 } as const;

/** A pack for those who have many goddesses. */
export const GodCallChaoZhiSkin = {
  w: 640,
  h: 987,
  kids: [
    {
      is: 'group',
      id: 'group_top',
      x: 12,
      y: 136,
      w: 616,
      h: 176,
      kids: [
        { is: 'image', src: 'nszh_banner_czlb_png', w: 616, h: 176 },
        { ...onPicture, id: 'lblzs', text: '超值礼包', size: 38, bold: true, color: COLOR.caption, x: 28, y: 30 },
        { ...onPicture, id: 'lblInfo', x: 30, y: 90, w: 300, lineSpacing: 6, wrap: true },
      ],
    },
    {
      is: 'group',
      id: 'grpRwd',
      x: 12,
      y: 324,
      w: 616,
      h: 460,
      kids: [
        { ...well, ...whole },
        { ...caption, text: '价值', x: 30, y: 32 },
        { ...figure, id: 'fntValue1', x: 80 },
        { ...caption, text: '仅需', x: 330, y: 32 },
        { ...figure, id: 'fntPrice1', x: 380 },
        { ...caption, id: 'lblName', size: 24, bold: true, cx: 0, y: 88 },
        { ...value, id: 'lbl_hasGodNum', cx: 0, y: 126 },
        {
          is: 'scroller',
          x: 58,
          y: 168,
          w: 500,
          h: 240,
          kids: [{ is: 'list', id: 'listRwd', layout: 'tile', columns: 5, gap: [12, 10], rowClass: 'GridTipsItemView' }],
        },
        { ...value, id: 'lblRebate', color: COLOR.highlight, cx: 0, y: 422 },
      ],
    },
    {
      is: 'group',
      id: 'group_bottom',
      left: 0,
      right: 0,
      bottom: 20,
      h: 160,
      kids: [
        {
          is: 'group',
          id: 'grpBtnL',
          cx: -130,
          w: 180,
          h: 100,
          kids: [
            { is: 'image', id: 'imgCost', x: 40, w: 36, h: 36 },
            { ...onPicture, id: 'lblPrice', x: 80, y: 8 },
            { ...button, id: 'btnBuy0', skin: 'Button2Skin', label: '购买', y: 40 },
          ],
        },
        { is: 'group', id: 'grpBtnR', cx: 130, w: 180, h: 100, kids: [{ ...button, id: 'btnBuy1', skin: 'Button1Skin', label: '购买', y: 40 }] },
        { ...button, id: 'btnGet', skin: 'Button1Skin', label: '领取', cx: 0, y: 40, visible: false },
        { is: 'image', id: 'imgHas', src: 'bq_ylq_png', cx: 0, y: 30, visible: false },
        { is: 'group', id: 'grpTime', cx: 0, y: 120, kids: [{ ...value, id: 'lblTime', color: COLOR.time }] },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The background comes first and starts hidden, and boxMc comes last, over the item. It gives up
 * touches for itself and its kids, so that an effect in it doesn't keep taps from the item.
 */
export const GodCallItemRenderSkin = {
  w: 90,
  h: 108,
  kids: [
    { is: 'image', id: 'imgBg', src: 'slc_bg_icondb_png', cx: 0, y: -10, visible: false },
    { is: 'GridTipsItemView', id: 'itemView', skin: 'GridItemSkin' },
    { is: 'group', id: 'boxMc', cx: 0, cy: 0, touch: false, touchKids: false },
  ],
} as const satisfies SkinData;
