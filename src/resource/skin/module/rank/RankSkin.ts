/*
 * Layout of the ranking page: a sideways list of ranking types, the first three players on stands,
 * the list of ranked players, and a foot with the player's own line and the goals button. The
 * helper below builds one stand from its number, label id and corner, so the three stands differ
 * only in these values. The list between the stands and the foot stretches with the page, while
 * the parts above it keep fixed positions.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';

/** One of the first three players: a figure on a stand, above the name. */
const place = <const N extends number, const Name extends string>(n: N, name: Name, x: number, y: number) =>
  [
    { is: 'image', id: `img_role${n}`, src: `phb_bg_pw${n}_png`, x, y: y + 196, w: 190, h: 44, grid: [20, 14, 460, 70] },
    { is: 'RewardFigure', id: `comp_role${n}`, x: x - 5, y, w: 200, h: 200 },
    { is: 'image', src: `jw_icn_mc${n}_png`, x: x - 6, y: y + 194, w: 44, h: 46, touch: false },
    { ...onPicture, id: name, x: x + 36, y: y + 207, w: 148, align: 'center', multiline: false, touch: false },
  ] as const;

/**
 * The stands are positioned inside group_role, so its y of 196 adds to theirs: the label of the
 * first place is at 4 + 207 = 211 in the group and 407 on the page. Places two and three start 32
 * lower, and their bases end at 36 + 196 + 44 = 276, just inside the height of 280. The list ends
 * 96 above the bottom edge, 6 above the foot, whose ground reaches up to 14 + 76 = 90.
 */
export const RankSkin = {
  w: 640,
  h: 1100,
  kids: [
    { is: 'image', src: 'phb_bg_jpg', ...whole },
    {
      is: 'scroller',
      x: 64,
      y: 134,
      w: 512,
      h: 50,
      vertical: 'off',
      kids: [{ is: 'list', id: 'list_type', layout: 'row', gap: 4, rowClass: 'RankTypeRender' }],
    },
    { is: 'ScaleButton', id: 'btn_rankTypeLeft', skin: 'ButtonLeft4Skin', x: 8, y: 139 },
    { is: 'ScaleButton', id: 'btn_rankTypeRight', skin: 'ButtonRight4Skin', x: 581, y: 139 },
    { is: 'image', id: 'img_title', src: 'phb_title_1_png', x: 18, y: 192, touch: false },
    { ...onPicture, id: 'txt_refushTime', right: 18, y: 198, size: 16, color: COLOR.time },
    {
      is: 'group',
      id: 'group_role',
      y: 196,
      w: 640,
      h: 280,
      through: true,
      kids: [...place(2, 'lbl_two', 22, 36), ...place(3, 'lbl_three', 428, 36), ...place(1, 'lbl_one', 225, 4)],
    },
    {
      is: 'scroller',
      x: 20,
      w: 600,
      top: 484,
      bottom: 96,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list_rank', layout: 'column', gap: 2, virtual: true, rowClass: 'RankRoleRender' }],
    },
    { is: 'group', id: 'group_noRank', cx: 0, y: 640, touch: false, kids: [{ ...onPicture, text: '还没有人上榜，快来争夺第一吧', size: 24 }] },
    { ...well, id: 'bottomBg', x: 20, w: 600, bottom: 14, h: 76 },
    {
      is: 'group',
      id: 'group_bottom',
      x: 40,
      bottom: 14,
      w: 360,
      h: 76,
      kids: [
        { ...caption, id: 'lbl_rank', y: 12 },
        { ...caption, id: 'lbl_data', y: 42 },
      ],
    },
    { is: 'ScaleButton', id: 'btn_daBiaoReward', skin: 'Button3Skin', label: '达标奖励', x: 444, bottom: 24, w: 154, h: 56 },
  ],
} as const satisfies SkinData;

/**
 * Both tab pictures share this stretch and grid, so the selected one covers the plain one exactly.
 */
const tab = { is: 'image', pw: 100, ph: 100, grid: [34, 12, 32, 20] } as const;

/**
 * The plain picture stays in place and img_select lies over it, so selecting a type means
 * switching one picture. The label comes last to stay readable above both.
 */
export const RankTypeRenderSkin = {
  w: 125,
  h: 48,
  kids: [
    { ...tab, src: 'lt_s1_png' },
    { ...tab, id: 'img_select', src: 'lt_s2_png' },
    { ...value, id: 'lblName', cx: 0, cy: 0, bold: true, stroke: 1.6 },
  ],
} as const satisfies SkinData;
