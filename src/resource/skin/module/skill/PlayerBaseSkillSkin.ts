/*
 * Builds the page from a strip of base skills and two columns made by one function. job puts the
 * side into each id, so btnPre1 and coreList1 belong to the left column and btnPre2 and coreList2
 * to the right, and the type parameter S keeps those ids exact for the type checker. clipX shifts
 * the group of the figure: 155 - 130 = 25 on the left, 155 - 155 = 0 on the right.
 */
import type { SkinData } from '#engine';
import { rowGround, well } from '#skin/common/pieces';
import { heading, panel, trait } from './parts.ts';

/**
 * The width of 84 keeps the pair symmetric on the page of 640: x 120 and 436 leave 120 at both
 * edges, and 22 and 534 in the tall state leave 22. Change them together.
 */
const round = { is: 'BtnGetWayRender', w: 84, h: 84 } as const;

/** A job with its picture and its strengths, and below that its first skills. */
const job = <S extends 1 | 2>(side: S, picture: string, x: number, clipX: number) =>
  ({
    is: 'group',
    x,
    w: 311,
    top: 0,
    bottom: 0,
    through: true,
    kids: [
      { is: 'group', y: 316, w: 311, h: 268, kids: [rowGround] },
      { ...well, id: `bg${side}`, w: 311, top: 586, bottom: 0 },
      { is: 'group', id: `zs${side}Grp`, x: 155 - clipX, y: 340, touch: false },
      { is: 'image', id: `imgPre${side}`, src: picture, cx: 0, y: 330, w: 150, h: 150 },
      { ...heading, id: `txtJob${side}`, size: 26, cx: 0, y: 484 },
      { ...trait, id: `txtTrait${side}`, cx: 0, y: 524, w: 166, align: 'center' },
      { is: 'image', id: `img${side}`, src: 'jn_bq_yx_png', x: 12, y: 330 },
      { is: 'ScaleButton', id: `btnPre${side}`, skin: 'Button3Skin', label: '预览', fontSize: 20, right: 8, y: 326, w: 76, h: 44 },
      { is: 'list', id: `coreList${side}`, cx: 0, y: 612, layout: 'tile', columns: 3, gap: [26, 16], rowClass: 'SkillItemGrid1Render' },
    ],
  }) as const;

/** The base skills, and below them the two jobs side by side. */
export const PlayerBaseSkillSkin = {
  w: 640,
  h: 837,
  kids: [
    {
      is: 'group',
      x: 7,
      y: 136,
      w: 626,
      h: 174,
      kids: [panel, { is: 'list', id: 'baseSkillList', cx: 0, y: 18, layout: 'row', gap: 8, rowClass: 'SkillItemGridRender' }],
    },
    job(1, 'qhzy_icn_kz_png', 7, 130),
    job(2, 'qhzy_icn_js_png', 322, 155),
    { ...round, id: 'btnTrans1', x: 120, y: 744 },
    { ...round, id: 'btnTrans2', x: 436, y: 744 },
    { ...round, id: 'btnRecycle', x: 24, bottom: 12 },
    { ...round, id: 'btnSwitch', right: 24, bottom: 12 },
  ],
  states: { short: {}, tall: { btnTrans1: { x: 22 }, btnTrans2: { x: 534 }, txtTrait1: { cx: 44 }, txtTrait2: { cx: -44 } } },
} as const satisfies SkinData;
