/*
 * Composes two popups from shared pieces and adds a picture card. Both popups begin with head and
 * then stack stars, changes and skills in column, so the order of that column's kids is the order
 * on screen. The object newSkills is used by both, and a change to it shows in both. The small
 * constants below carry sizes and places, while ids and varying texts are added at the point of
 * use.
 */
import type { SkinData } from '#engine';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';
import { gain } from './parts.ts';

// Popups that celebrate a goddess's progress.

const arrow = { is: 'image', src: 'jw_icn_jt02_png' } as const;
/**
 * Three cells and two gaps of 12 take 414, which fits the column's 440.
 */
const cell = { is: 'group', w: 130, h: 140 } as const;
const frame = { is: 'image', src: 'nv_jnicon_dk_png', w: 80, h: 80, cx: 0, y: 0 } as const;
/**
 * Placed at y 6 because (80 - 68) / 2 = 6 centres it in the frame, and listed after the frame so
 * that it is not covered.
 */
const icon = { is: 'image', w: 68, h: 68, cx: 0, y: 6 } as const;
/**
 * The frame starts at (130 - 80) / 2 = 25, so this overlaps its upper left corner by starting 3
 * further left and 4 higher.
 */
const mark = { is: 'image', x: 22, y: -4 } as const;
const skillName = { ...onPicture, cx: 0, y: 86 } as const;
/**
 * Fills the line under the name, where the third cell shows its old and new level instead. The
 * size here overrides the 20 that comes with gain.
 */
const opened = { ...gain, text: '技能激活', size: 18, cx: 0, y: 114 } as const;

/** Two skills that have opened, and one that has risen. */
const newSkills = {
  is: 'group',
  id: 'grp_act',
  layout: 'row',
  gap: 12,
  kids: [
    {
      ...cell,
      id: 'grpSkill1',
      kids: [
        { ...frame, id: 'img_bg' },
        { ...icon, id: 'img_icon' },
        { ...mark, id: 'img_ext1' },
        { ...skillName, id: 'lbl_name' },
        { ...opened, id: 'lbl_act' },
      ],
    },
    {
      ...cell,
      id: 'grpSkill2',
      kids: [
        { ...frame, id: 'img_bg0' },
        { ...icon, id: 'img_icon0' },
        { ...mark, id: 'img_ext0' },
        { ...skillName, id: 'lbl_name0' },
        { ...opened, id: 'lbl_act0' },
      ],
    },
    {
      ...cell,
      id: 'grpSkillUp',
      kids: [
        { ...frame, id: 'img_skillUpBg' },
        { ...icon, id: 'img_skillUpIcon' },
        { ...mark, id: 'img_ext2' },
        { ...skillName, id: 'lbl_skillUpName' },
        {
          is: 'group',
          id: 'grpSkillUpLv',
          cx: 0,
          y: 112,
          layout: 'row',
          gap: 4,
          valign: 'middle',
          kids: [
            { ...value, id: 'lbl_skillUpCurLv', size: 18 },
            { ...arrow, scale: 0.6 },
            { ...gain, id: 'lbl_skillUpNextLv', size: 18 },
          ],
        },
      ],
    },
  ],
} as const;

/**
 * Goes first in kids so that the column is drawn over it. The empty grpEff stands at x 250, half
 * the popup's width, and takes no touches.
 */
const head = [
  { is: 'image', id: 'img_bgs', src: '3ji_bg_01_png', ...whole, grid: [80, 80, 330, 160] },
  { is: 'group', id: 'grpEff', x: 250, y: 130, touch: false },
  { is: 'image', id: 'img_title', src: 'ns_title_sxcg_png', cx: 0, y: 13 },
] as const;
/**
 * Leaves 30 on either side of the 500 wide popup and starts at y 80 to clear the title.
 */
const column = { is: 'group', x: 30, y: 80, w: 440, layout: 'column', gap: 14, align: 'center', padding: [0, 0, 34, 0] } as const;
/**
 * Spread into the column, so the stars and the line below them are two separate items with the
 * column's gap between them.
 */
const stars = [
  { is: 'StarListView', id: 'starList' },
  { is: 'image', id: 'img_starLine', src: 'tips_bg_04_png' },
] as const;

/** A line with a value before and after. */
const change = { is: 'group', w: 440, h: 44 } as const;
/**
 * Repeats the size of change, so the two must be altered together.
 */
const changeGround = { ...well, w: 440, h: 44 } as const;
const changeName = { ...caption, x: 24, cy: 0 } as const;
/**
 * Fixed at its right edge, 440 - 200 = 240, so a longer number grows to the left and keeps 16 from
 * the arrow at 256.
 */
const before = { ...value, right: 200, cy: 0 } as const;
const between = { ...arrow, x: 256, cy: 0, scale: 0.7 } as const;
/**
 * Fixed at its left edge, so it grows away from the arrow, with 132 left before the row ends.
 */
const after = { ...gain, x: 308, cy: 0, bold: true } as const;

/**
 * Gives a width but no height, as does GodDessTipSkin. With touchKids off, its parts take no
 * touches.
 */
export const GodDessStarUpSuccessSkin = {
  w: 500,
  touchKids: false,
  kids: [
    ...head,
    {
      ...column,
      kids: [
        { ...onPicture, id: 'lbl_godName', size: 26, bold: true },
        ...stars,
        newSkills,
        {
          ...change,
          id: 'group_levelUp',
          kids: [
            changeGround,
            { ...changeName, text: '等级上限' },
            { ...before, id: 'lbl_curLevel' },
            { ...between, id: 'img_jiantou' },
            { ...after, id: 'lbl_nextLevel' },
          ],
        },
        {
          ...change,
          id: 'group_extendsPow',
          kids: [
            changeGround,
            { ...changeName, text: '女神战力' },
            { ...before, id: 'lbl_curExtendPow' },
            { ...between, id: 'img_extendPowJiantou' },
            { ...after, id: 'lbl_nextExtendPow' },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The fixed height of 100 keeps a long list of attributes from lengthening the popup; the rest is
 * reached by scrolling.
 */
const scrolled = { is: 'scroller', w: 340, h: 100 } as const;
const props = { is: 'list', layout: 'column', gap: 6, rowClass: 'GodPropRender' } as const;

/** Celebrates a goddess's progress with all of her skills and attributes. */
export const GodDessTipSkin = {
  w: 500,
  kids: [
    ...head,
    {
      ...column,
      kids: [
        ...stars,
        { ...change, id: 'grp_up', kids: [changeGround, { ...before, id: 'lbl_cur' }, between, { ...after, id: 'lbl_nxt' }] },
        { is: 'list', id: 'list_Skill', layout: 'row', gap: -16, rowClass: 'GodSkillRender' },
        newSkills,
        { is: 'group', id: 'grpProp', kids: [{ ...scrolled, id: 'scroProp', kids: [{ ...props, id: 'listProp' }] }] },
        { is: 'group', id: 'grpATT', kids: [{ ...scrolled, id: 'scroAtt', kids: [{ ...props, id: 'listAtt' }] }] },
      ],
    },
  ],
} as const satisfies SkinData;

/** A goddess as a playing card. */
export const GodSuccessCardSkin = {
  w: 150,
  h: 210,
  kids: [
    { is: 'image', id: 'img_bg', src: 'ns_dk_4_png', w: 150, h: 210 },
    { is: 'image', id: 'img_topBg', src: 'ns_zl_4_png', x: 10, y: 10, w: 130, h: 150 },
    { is: 'image', id: 'img_icon', src: 'ns_bg_ns_png', cx: 0, y: 15, w: 120, h: 140 },
    { is: 'image', id: 'img_name', cx: 0, y: 168 },
    { is: 'image', id: 'img_type', src: 'ns_type_1_png', x: 4, y: 4, w: 34, h: 34 },
    { is: 'image', id: 'img_type2', src: 'ns_zyicon_01_png', x: 112, y: 4, w: 34, h: 34 },
  ],
} as const satisfies SkinData;
