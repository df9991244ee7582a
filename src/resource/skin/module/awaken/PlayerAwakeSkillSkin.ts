import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { onPicture, rowGround } from '#skin/common/pieces';

export const PlayerAwakeSkillSkin = {
  w: 640,
  h: 837,
  kids: [
    { is: 'JobHeaderView', id: 'header' },
    { is: 'image', src: 'jxjn_txt_jxjn_png', x: 360, y: 178 },
    {
      is: 'scroller',
      id: 'awkScroll',
      x: 12,
      w: 616,
      top: 264,
      bottom: 0,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'awkList', layout: 'column', gap: 6, rowClass: 'AwakSkillRender' }],
    },
  ],
} as const satisfies SkinData;

// ---- a stage's tree ----

const small = { is: 'AwakeSkillGridRender', y: 144 } as const;
const large = { is: 'AwakeSkillGridRender', skin: 'AwakeSkillBigGridRenderSkin' } as const;
const connector = { is: 'group', touch: false, touchKids: false } as const;
const wire = { is: 'rect', color: COLOR.highlight } as const;
/** A line's arrow, with its middle at this point. */
const arrow = (x: number, y: number) => ({ is: 'image', src: 'zb_icn_jt01_png', x: x - 14, y: y - 12, w: 28, h: 24 }) as const;
/** Holds the light that flows along a line, below all else. */
const flow = { is: 'group', touch: false } as const;

/**
 * The skill tree of a stage. From the first skill at the left, one line leads up to a large skill, another one to the
 * right through two small skills to a second large one.
 */
export const AwakSkillRenderSkin = {
  w: 616,
  h: 272,
  kids: [
    rowGround,
    { ...flow, id: 'flow0' },
    { ...flow, id: 'flow1' },
    { ...flow, id: 'flow2' },
    { ...flow, id: 'flow3' },
    { is: 'bitmapLabel', id: 'txtZs', font: 'js_numb_fnt', x: 440, y: 22 },
    { is: 'image', id: 'jtName', src: 'jxjn_txt_jjx_png', x: 464, y: 20 },
    { ...connector, id: 'jt0', x: 63, y: 52, kids: [{ ...wire, y: 9, w: 3, h: 96 }, { ...wire, y: 9, w: 80, h: 3 }, arrow(84, 10)] },
    { ...connector, id: 'jt1', x: 84, y: 176, kids: [arrow(55, 20)] },
    { ...connector, id: 'jt2', x: 284, y: 188, kids: [arrow(5, 8)] },
    { ...connector, id: 'jt3', x: 434, y: 188, kids: [arrow(5, 8)] },
    { ...small, id: 'grid0', x: 12 },
    { ...large, id: 'grid1', x: 162, y: 14 },
    { ...small, id: 'grid2', x: 162 },
    { ...small, id: 'grid3', x: 312 },
    { ...large, id: 'grid4', x: 466, y: 138 },
  ],
} as const satisfies SkinData;

const middle = { is: 'image', cx: 0, cy: 0 } as const;
const name = { ...onPicture, id: 'txtName', cx: 0, size: 18 } as const;
const level = { is: 'group', id: 'lvlGrp', right: 8, bottom: 6, kids: [{ ...onPicture, id: 'txtLvl', size: 18, bold: true }] } as const;

/** An icon of this side in its frame, `top` below the cell's edge, with its name under it. */
const cell = (w: number, top: number, side: number) =>
  ({
    w,
    h: top + side + 28,
    kids: [
      {
        is: 'group',
        cx: 0,
        y: top,
        w: side,
        h: side,
        kids: [
          { ...middle, id: 'imgIcon', w: side - 8, h: side - 8 },
          { ...middle, id: 'imgMk', src: 'jw_icn_jndk03_png', w: side - 10, h: side - 10, visible: false },
          { ...middle, src: 'nv_jnicon_jnbk_png', w: side, h: side },
          level,
        ],
      },
      { is: 'image', id: 'imgState', src: 'jn_bq_kjh_png', x: 0, y: top - 10, scale: 0.8, visible: false },
      { ...name, y: top + side + 4 },
    ],
  }) as const;

export const AwakeSkillGridRenderSkin = cell(104, 16, 72) satisfies SkinData;
export const AwakeSkillBigGridRenderSkin = cell(124, 4, 96) satisfies SkinData;
export const AwakeSkillAddSkin = cell(104, 4, 72) satisfies SkinData;
