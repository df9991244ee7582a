/*
 * Lays out a page that shows a skill's picture above and a panel with its conditions, stars and
 * cost below, plus the card for one skill and a tip bubble. The lower panel has two faces in the
 * same place, one for activation and one for stars, and a column for the button and cost at the
 * right. Neither face is hidden here, so the code that uses the skin has to choose one.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';

/**
 * One picture serves both directions: the right button mirrors it with `scaleX: -1`. Both are
 * listed after `grpList`, so they lie above its edges.
 */
const arrow = { is: 'ScaleButton', skin: 'Button64Skin', icon: 'mj_11_png', w: 60, h: 54, cy: 0 } as const;
/**
 * Sets no `y`; each text adds its own line within a face.
 */
const text = { ...value, x: 24, lineSpacing: 10 } as const;
/**
 * Size shared by `activeGrp` and `starGrp`, which cover each other completely. The height must
 * stay equal to the panel's 238.
 */
const face = { is: 'group', w: 440, h: 238, through: true } as const;

/** A value after the next star. */
const nextValue = <const G extends string, const L extends string>(id: G, label: L) =>
  ({
    is: 'group',
    id,
    layout: 'row',
    gap: 4,
    valign: 'middle',
    kids: [
      { is: 'image', src: 'zb_icn_jt01_png', w: 24, h: 20 },
      { ...value, id: label, color: COLOR.good },
    ],
  }) as const;

/**
 * The upper area is 837 - 138 - 246 = 453 high, enough for the 448 of `grpList`, and its `bottom`
 * of 246 leaves 8 above the panel. `imgFull` has its middle at 616 / 2 + 206 = 514, in the column
 * of the improve button and the cost, so it takes their place rather than standing beside them.
 */
export const PlayerGrowSkillSkin = {
  w: 640,
  h: 837,
  kids: [
    {
      is: 'group',
      left: 0,
      right: 0,
      top: 138,
      bottom: 246,
      kids: [
        { is: 'group', id: 'grpList', x: 40, cy: 0, w: 560, h: 448 },
        { ...arrow, id: 'btnLeft', x: 8 },
        { ...arrow, id: 'btnRight', right: 8, scaleX: -1 },
        {
          is: 'group',
          x: 16,
          y: 0,
          layout: 'row',
          gap: 0,
          valign: 'middle',
          kids: [
            { is: 'bitmapLabel', id: 'txtzs', font: 'js_numb_fnt' },
            { is: 'image', id: 'jtName', src: 'ccjn_txt_jcc_png' },
          ],
        },
        { is: 'BtnGetWayRender', id: 'btnSwitch', right: 12, y: 0 },
      ],
    },
    {
      is: 'group',
      x: 12,
      w: 616,
      h: 238,
      bottom: 0,
      kids: [
        { ...well, ...whole },
        {
          ...face,
          id: 'activeGrp',
          kids: [
            { is: 'image', id: 'imgNs', x: 24, y: 18 },
            { ...text, id: 'txtActiveEft', y: 84 },
            { ...text, id: 'txtActiveCondi', y: 188 },
          ],
        },
        { is: 'ScaleButton', id: 'btnImprove', skin: 'Button56Skin', x: 452, y: 40 },
        { is: 'CostItem2View', id: 'costUsed', x: 416, y: 170, w: 192 },
        { is: 'image', id: 'imgFull', src: 'ccjn_bq_ymx_png', cx: 206, cy: 0 },
        {
          ...face,
          id: 'starGrp',
          kids: [
            { is: 'list', id: 'starList', x: 24, y: 16, layout: 'row', gap: 10, rowClass: 'GrowStarItemRender' },
            { ...text, id: 'txtLmit', y: 78 },
            nextValue('grp1', 'txtAdd1'),
            { ...text, id: 'txtSingle', y: 116 },
            nextValue('grp2', 'txtAdd2'),
            {
              is: 'group',
              x: 24,
              y: 194,
              layout: 'row',
              kids: [
                { ...caption, id: 'lblOneStr' },
                { ...value, id: 'lblOneProp' },
              ],
            },
            { is: 'GrowSkillStarTipView', id: 'starTip', x: 8, y: -176, visible: false },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The coloured rectangle is 4 larger than the picture on each side, which makes the border. The
 * dark strip ends with the picture at 286 + 146 = 432. `rect_mask` comes last because it must dim
 * the texts too, and it covers the border as well.
 */
export const GrowSkillItemSkin = {
  w: 322,
  h: 446,
  kids: [
    { is: 'image', src: 'ccjn_bg_nsk_png', w: 322, h: 446 },
    { is: 'rect', x: 10, y: 10, w: 302, h: 426, color: COLOR.highlight },
    { is: 'image', id: 'imgBg', x: 14, y: 14, w: 294, h: 418 },
    { is: 'rect', x: 14, y: 286, w: 294, h: 146, color: COLOR.ink, alpha: 0.8 },
    { ...onPicture, id: 'lblName', cx: 0, y: 298, size: 26, bold: true, color: COLOR.caption },
    {
      is: 'scroller',
      x: 28,
      y: 340,
      w: 266,
      h: 84,
      horizontal: 'off',
      kids: [{ is: 'group', kids: [{ ...value, id: 'lbl_des', w: 266, size: 18, lineSpacing: 8 }] }],
    },
    { is: 'rect', id: 'rect_mask', x: 10, y: 10, w: 302, h: 426, color: COLOR.ink, alpha: 0.6 },
  ],
} as const satisfies SkinData;

/**
 * The page puts the tip at y -176 of the star face; with a height of 180 it ends at y 4, so it
 * stands above the panel instead of covering the stars.
 */
export const GrowSkillStarTipSkin = {
  w: 420,
  h: 180,
  kids: [
    { is: 'image', src: 'tips_bg_pz_0_png', w: 420, h: 180, grid: [50, 60, 275, 60] },
    { ...caption, id: 'txtTitle', cx: 0, y: 28, size: 22, bold: true },
    { ...value, id: 'txtInfo', x: 36, y: 72, w: 350, lineSpacing: 10 },
  ],
} as const satisfies SkinData;
