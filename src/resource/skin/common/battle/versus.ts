/*
 * Lays out a stage of 640 by 300 for two panels, each 331 wide. The left one runs from 0 to 331
 * and the right one from 309 to 640, so they overlap by 22 in the middle. Both are built from the
 * same partial pieces below: a piece is spread first, then the entry adds its id, its `x` and
 * whatever differs. The versus picture starts hidden.
 */
import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';
import { pictureOnly } from '../pieces.ts';

/**
 * Trough and fill of a health bar both spread this, so their size and height cannot drift apart.
 */
const bar = { is: 'image', w: 166, h: 12, y: 246 } as const;
/**
 * With a width of 250, `x` 25 puts the middle at 150 and `x` 56 puts it at 181, the `x` of each
 * side's figure.
 */
const name = { is: 'label', size: 24, color: COLOR.text, stroke: 2, w: 250, h: 30, align: 'center' } as const;
/**
 * Has no width, so only `x` places it: 80 to the right of its `sign` on both sides.
 */
const power = { is: 'bitmapLabel', font: 'combat_fnt', letterSpacing: -8, y: 204 } as const;
/**
 * A `color` written after the spread replaces this one, as in `txtInfoLeft1`.
 */
const points = { is: 'label', size: 18, color: COLOR.text, stroke: 1.6, align: 'center', w: 200, h: 22 } as const;
/**
 * Shares `y` 204 with `power`, so change both together.
 */
const sign = { is: 'image', src: 'tips_txt_zdl_png', y: 204 } as const;

/** Two fighters slide in from both sides and meet. Figures stand on the points of their groups. */
export const LadderVSAniSkin = {
  w: 640,
  h: 300,
  kids: [
    {
      is: 'group',
      id: 'leftGrp',
      x: 0,
      w: 331,
      h: 300,
      kids: [
        { is: 'rect', w: 331, h: 300, color: 0x24347c, alpha: 0.92 },
        { is: 'rect', w: 331, h: 4, color: 0xf3c04a },
        { is: 'rect', y: 296, w: 331, h: 4, color: 0xf3c04a },
        { is: 'group', id: 'imgHeadLeft', x: 150, y: 152 },
        { ...points, id: 'txtInfoLeft1', x: 50, y: 250, color: COLOR.caption },
        { ...name, id: 'txtInfoLeft2', x: 25, y: 172 },
        { ...sign, x: 50 },
        { ...power, id: 'fntCombat0', x: 130 },
        { ...bar, id: 'imgMyHpDi', src: 'bar_di_png', x: 67 },
        { ...bar, id: 'imgMyHp', src: 'bar_green_png', x: 67 },
        { ...points, id: 'lblMyHp', x: 50, y: 262 },
      ],
    },
    {
      is: 'group',
      id: 'rightGrp',
      x: 309,
      w: 331,
      h: 300,
      kids: [
        { is: 'rect', w: 331, h: 300, color: 0x7a2038, alpha: 0.92 },
        { is: 'rect', w: 331, h: 4, color: 0xf3c04a },
        { is: 'rect', y: 296, w: 331, h: 4, color: 0xf3c04a },
        { is: 'group', id: 'imgHeadRight', x: 181, y: 152 },
        { ...points, id: 'txtInfoRight1', x: 81, y: 250, color: COLOR.caption },
        { ...name, id: 'txtInfoRight2', x: 56, y: 172 },
        { ...sign, x: 82 },
        { ...power, id: 'fntCombat1', x: 162 },
        { ...bar, id: 'imgOHpDi', src: 'bar_di_png', x: 98 },
        { ...bar, id: 'imgOHp', src: 'bar_red_png', x: 98 },
        { ...points, id: 'lblOHp', x: 81, y: 262 },
      ],
    },
    { is: 'image', id: 'imgVs', src: 'jjc_txt_vs_png', cx: 0, cy: -30, visible: false },
    { is: 'group', id: 'boxVs', x: 320, y: 120, touch: false },
  ],
} as const satisfies SkinData;

/** Ends a replay. */
export const SkipBattleSkin = {
  kids: [{ is: 'ScaleButton', id: 'btnSkip', skin: pictureOnly('tgzd_btn_tgzd_png'), w: 120, h: 52 }],
} as const satisfies SkinData;
