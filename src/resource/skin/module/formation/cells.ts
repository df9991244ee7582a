/*
 * Describes the repeated cells of the formation screens and the small stage on which a formation's
 * figures stand. Lists and other layouts refer to these by class name, so a cell's size also
 * decides how many fit in the scrollers that use it. Within a cell, later entries are drawn over
 * earlier ones.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { onPicture, well } from '#skin/common/pieces';

/**
 * The selection picture comes before the icon so that it lies behind it.
 */
export const FaZhenBtnRenderSkin = {
  w: 84,
  h: 94,
  kids: [
    { is: 'image', id: 'img_select', src: 'hc_btn_xzk_png', cx: 0, cy: 0 },
    { is: 'image', id: 'img_icon', cx: 0, cy: 0 },
    { ...onPicture, id: 'lbl_name', cx: 0, y: 66 },
  ],
} as const satisfies SkinData;

/**
 * Here the selection frame follows the icon and name, since it has the full cell size and must be
 * seen on top; `touch: false` keeps it from taking the tap.
 */
export const FaZhenItemRenderSkin = {
  w: 141,
  h: 92,
  kids: [
    { is: 'image', id: 'img_icon', x: 4, y: 4, w: 133, h: 84 },
    { ...well, x: 4, y: 60, w: 133, h: 28 },
    { ...onPicture, id: 'lbl_name', size: 18, bold: true, cx: 0, y: 65 },
    { is: 'image', id: 'img_select', src: 'btn_xz2_png', w: 141, h: 92, touch: false },
    { is: 'image', id: 'img_fight', src: 'fz_icn_cz_png', x: 8, y: 8, w: 34, h: 34 },
  ],
} as const satisfies SkinData;
/**
 * The same object, not a copy: a change to the size or ids above changes the cells of both lists.
 */
export const FaZhenFightOutRenderSkin = FaZhenItemRenderSkin;

/**
 * `lbl_lvl` and `lblStates` have the same position inside the dark strip, so only one should be
 * visible at a time. `grpStatus` starts hidden and, when shown, covers the 80 by 80 icon area but
 * leaves the name at y 86 readable.
 */
export const FaZhenSkillRenderSkin = {
  w: 104,
  h: 108,
  kids: [
    {
      is: 'group',
      id: 'boxSkill',
      w: 104,
      h: 108,
      kids: [
        { is: 'image', id: 'img_bg', src: 'color_0_png', x: 12, w: 80, h: 80 },
        { is: 'image', id: 'img_icon', x: 16, y: 4, w: 72, h: 72 },
        { ...well, id: 'img_lvlTip', x: 12, y: 58, w: 80, h: 24 },
        { ...onPicture, id: 'lbl_name', text: '技能名字', size: 18, color: COLOR.caption, cx: 0, y: 86 },
      ],
    },
    { ...onPicture, id: 'lbl_lvl', text: '1级', size: 16, cx: 0, y: 62 },
    { ...onPicture, id: 'lblStates', text: '40级开启', size: 16, cx: 0, y: 62 },
    {
      is: 'group',
      id: 'grpStatus',
      visible: false,
      kids: [
        { ...well, x: 12, w: 80, h: 80 },
        { is: 'image', id: 'img_states', src: 'fz_txt_wjh_png', x: 16, y: 26, w: 72, h: 26 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Puts the group's origin at the standing point and centres the 72 by 28 picture on it through the
 * offsets -36 and -14. For `place(1, 110, 136)` the picture spans 74 to 146 across and 122 to 150
 * down. The const type parameter keeps ids such as `group_role1` literal.
 */
const place = <const N extends number>(n: N, x: number, y: number) =>
  ({ is: 'group', id: `group_role${n}`, x, y, kids: [{ is: 'image', id: `img_yz${n}`, src: 'yingzi_png', x: -36, y: -14, w: 72, h: 28 }] }) as const;

/**
 * Display only, with touch off for itself and its children. `group_eff` and place 0 share the
 * point 200, 146, the centre of the `img_none` picture.
 */
export const FaZhenZhenXingItemSkin = {
  w: 400,
  h: 220,
  touch: false,
  touchKids: false,
  kids: [
    { is: 'image', id: 'img_none', src: 'panel_fz01_png', x: 60, y: 76, w: 280, h: 140, alpha: 0.4 },
    { is: 'group', id: 'group_eff', x: 200, y: 146 },
    place(1, 110, 136),
    place(2, 290, 136),
    place(3, 200, 190),
    place(0, 200, 146),
  ],
} as const satisfies SkinData;
