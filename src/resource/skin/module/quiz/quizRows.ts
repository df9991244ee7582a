/*
 * Holds the small repeated pieces of the quiz screens: a reward item, an answer option, and rows
 * for a short ranking, a full ranking and ranking rewards. Where a row can look two ways, both
 * looks are laid out in the same place and the view decides between them.
 */
import type { SkinData } from '#engine';
import { value, whole } from '#skin/common/pieces';

const middle = { cx: 0, cy: 0 } as const;
/**
 * Centres text within its box, which works as a column only when the user also gives a `w`.
 */
const centred = { ...value, cy: 0, align: 'center' } as const;

export const QuizItemRenderSkin = {
  w: 130,
  h: 44,
  kids: [
    { is: 'image', src: 'zhdt_db_jbd_png', w: 130, h: 44 },
    { is: 'image', id: 'imgIcon', src: 'itemIcon_1007_png', x: 4, cy: 0, scale: 0.5 },
    { ...value, id: 'txtNum', size: 18, x: 52, cy: 0 },
  ],
} as const satisfies SkinData;

/**
 * Builds both pictures from one name: `dui` yields `zhdt_bq_dui_png` and `zhdt_bq_dui2_png`. The
 * group starts hidden, so an option shows no verdict until the view reveals it.
 */
const verdict = <const Id extends string>(id: Id, mark: string) =>
  ({
    is: 'group',
    id,
    ...whole,
    visible: false,
    kids: [
      { is: 'image', src: `zhdt_bq_${mark}_png`, right: 6, cy: 0, w: 32, h: 32 },
      { is: 'image', src: `zhdt_bq_${mark}2_png`, x: -8, y: -8, w: 24, h: 24 },
    ],
  }) as const;

/**
 * The text ends at 12 + 110 = 122, exactly where the 32 wide mark begins: 160 - 6 - 32 = 122.
 * Widening the text makes them overlap.
 */
export const QuizOptionRenderSkin = {
  w: 160,
  h: 56,
  kids: [
    { is: 'image', src: 'zhdt_panel_02_png', w: 160, h: 56 },
    { is: 'image', id: 'imgChoose', src: 'zhdt_panel_21_png', w: 160, h: 56 },
    { ...value, id: 'lblDes', x: 12, cy: 0, w: 110, align: 'left' },
    verdict('grpRight', 'dui'),
    verdict('grpWrong', 'cuo'),
  ],
} as const satisfies SkinData;

export const QuizMiniRankRenderSkin = {
  w: 224,
  h: 30,
  kids: [
    { is: 'group', id: 'grpRank', w: 40, h: 30, kids: [{ is: 'image', id: 'imgRank', src: 'ph_icn_01_png', ...middle, scale: 0.5 }] },
    { ...value, id: 'lblName', x: 42, cy: 0, w: 135, align: 'left' },
    { ...value, id: 'lblScore', x: 180, cy: 0, align: 'left' },
  ],
} as const satisfies SkinData;

/**
 * Columns run 0 to 120, 120 to 340 and 340 to 500. The icon, number and medal share the first
 * column's centre.
 */
export const QuizRankRenderSkin = {
  w: 504,
  h: 56,
  kids: [
    { is: 'image', id: 'imgBg', src: 'ph_pm_01_jpg', ...whole },
    {
      is: 'group',
      id: 'grpRank',
      cy: 0,
      w: 120,
      h: 36,
      kids: [
        { is: 'image', id: 'imgIcon', src: 'jw_icn_png', ...middle, scale: 0.7 },
        { ...centred, id: 'lblRank', cx: 0, w: 100 },
        { is: 'image', id: 'imgRank', src: 'ph_icn_01_png', ...middle, scale: 0.65 },
      ],
    },
    { ...centred, id: 'lblName', x: 120, w: 220 },
    { ...centred, id: 'lblScore', x: 340, w: 160 },
  ],
} as const satisfies SkinData;

/**
 * `grpHigh` and `lblRank` occupy the same 110 wide slot at 14, as two ways to show a rank; nothing
 * here hides either.
 */
export const QuizRewardRenderSkin = {
  w: 504,
  h: 110,
  kids: [
    { is: 'image', id: 'imgBg', src: 'ph_pm_04_jpg', ...whole },
    {
      is: 'group',
      id: 'grpHigh',
      x: 14,
      cy: 0,
      w: 110,
      h: 56,
      kids: [
        { ...value, text: '第', x: 0, cy: 0 },
        { is: 'image', src: 'jw_icn_png', ...middle },
        { is: 'CombatNum', id: 'fntRank', font: 'main_numb_1_fnt', text: '1', ...middle },
        { ...value, text: '名', right: 0, cy: 0 },
      ],
    },
    { ...centred, id: 'lblRank', x: 14, w: 110 },
    { is: 'list', id: 'list', x: 144, y: 6, layout: 'row', gap: 10, scale: 0.9, rowClass: 'GridTipsItemView' },
  ],
} as const satisfies SkinData;
