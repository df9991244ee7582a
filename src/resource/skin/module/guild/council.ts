/*
 * Describes the guild hall: a hub with two tabs, the player's own guild with its members, the list
 * of the server's guilds, and the popup for editing the notice. The member list and its footer
 * come from one function, used alone on one page and under the guild's figures on another. The
 * server list takes its headings and its row cells from one table of columns, so they move
 * together. Rows are separate skins as wide as the scrollers that show them.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { besideGoddess, hub } from '#skin/common/hub';
import { caption, onPicture, redDot, rowGround, value, well } from '#skin/common/pieces';
import { action, column, field, HEAD, page, smallAction } from './pieces.ts';

/**
 * The height stands after the spread, so 911 holds whatever height hub returns.
 */
export const FamilyYiZhengSkin = {
  ...hub(
    [
      { label: '议政大厅', icon: 'btn_fun_21_101_png' },
      { label: '其他公会', icon: 'btn_fun_21_100_png' },
    ],
    besideGoddess,
  ),
  h: 911,
} as const satisfies SkinData;

/** The list of members, and below it the player's post and the button to leave the guild. */
const members = (top: number, bottom: number) =>
  [
    {
      is: 'scroller',
      x: 12,
      w: 616,
      top,
      bottom: bottom + 64,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 4, rowClass: 'FamilyMemberRender', virtual: true }],
    },
    {
      is: 'group',
      x: 12,
      w: 616,
      h: 56,
      bottom,
      kids: [
        { ...well, w: 616, h: 56 },
        ...field('我的职位：', 'lbl_myOffer', 16, 17),
        ...field('公会建设值：', 'lbl_barNum', 220, 17),
        { ...smallAction, id: 'btn_fam_ext', skin: 'Button4Skin', label: '退出公会', x: 486, y: 6, w: 120 },
      ],
    },
  ] as const;

/**
 * The footer is 56 high and the list's bottom is 64 above the footer's, which leaves 8 between
 * them. Here the list runs from 138 down to 90 + 64 = 154 above the page's end, so it is 909 - 138
 * - 154 = 617 high. Under the guild's figures, members(368, 6) starts 8 below the panel that ends
 * at 134 + 226 = 360.
 */
export const FamilyMemberSkin = { ...page, kids: members(138, 90) } as const satisfies SkinData;

/**
 * Used as an object by btn_edit in the notice box. The button starts at 544, just 6 after the
 * scroller's end at 12 + 526 = 538, so a larger side needs a narrower notice.
 */
const editButton = {
  w: 48,
  h: 48,
  kids: [
    { is: 'image', src: 'ghcy_icn_xg_png', pw: 100, ph: 100 },
    { ...value, id: 'labelDisplay', cx: 0, cy: 0 },
  ],
  states: { up: {}, down: {}, disabled: {} },
} as const satisfies SkinData;

/** The player's own guild: its figures, its notice and its members. */
export const FamilyBaseInfoSkin = {
  ...page,
  kids: [
    {
      is: 'group',
      x: 12,
      y: 134,
      w: 615,
      h: 226,
      kids: [
        { ...well, w: 615, h: 226 },
        { is: 'image', src: 'gh_icn_hz_png', x: 16, y: 14, w: 104, h: 104 },
        ...field('公会：', 'lbl_famName', 134, 16),
        ...field('会长：', 'lbl_huizhang', 134, 48),
        ...field('等级：', 'lbl_famLvl', 350, 16),
        ...field('人数：', 'lbl_famNum', 350, 48),
        ...field('我的贡献：', 'lbl_famhas', 134, 80),
        { is: 'ProgWBar', id: 'expBar', skin: 'ProgressBar5Skin', x: 134, y: 110, w: 340, h: 24 },
        { is: 'group', id: 'grpEff', x: 134, y: 122, touch: false, touchKids: false },
        {
          is: 'group',
          id: 'grp_apply',
          x: 490,
          y: 52,
          w: 92,
          h: 92,
          kids: [
            { is: 'image', src: 'gh_icn_sq_png', cx: 0, w: 68, h: 68 },
            { ...onPicture, id: 'lbl_apply', text: '申请列表', cx: 0, y: 66, size: 18 },
            { ...redDot, id: 'imgRed', x: 64 },
          ],
        },
        {
          is: 'group',
          x: 8,
          y: 144,
          w: 599,
          h: 76,
          kids: [
            { ...well, w: 599, h: 76 },
            {
              is: 'scroller',
              x: 12,
              y: 6,
              w: 526,
              h: 61,
              horizontal: 'off',
              kids: [{ ...value, id: 'lbl_notice', w: 526, size: 17, lineSpacing: 4, wrap: true }],
            },
            { is: 'ScaleButton', id: 'btn_edit', skin: editButton, label: '', x: 544, y: 14 },
          ],
        },
        { is: 'ScaleButton', id: 'btnExplin', skin: 'Button18Skin', label: '', right: 8, y: 6, scale: 0.8 },
      ],
    },
    ...members(368, 6),
  ],
} as const satisfies SkinData;

/**
 * The name and blueView stand in a row layout, so the view follows the name however long it is.
 * The two fields place their values by text length: 108 + 4 * 18 = 180 for the first and 108 + 6 *
 * 18 = 216 for the second. btn_kick and btn_leader are given no position of their own in their
 * group and share one place, so the row's code has to settle which of them shows. btn_appoint ends
 * 8 before that group, as 122 - (14 + 100) = 8.
 */
export const FamilyMemberRenderSkin = {
  w: 616,
  h: 104,
  kids: [
    rowGround,
    { is: 'DressfaceView', id: 'faceView', x: 12, y: 12, scale: 0.8 },
    {
      is: 'group',
      x: 108,
      y: 12,
      layout: 'row',
      gap: 6,
      kids: [
        { ...value, id: 'lbl_fam_name', size: 22 },
        { is: 'BlueInfoItemView', id: 'blueView' },
      ],
    },
    ...field('战斗力：', 'lbl_fight', 108, 44, 18),
    ...field('公会建设值：', 'lbl_contribute', 108, 72, 18),
    { ...onPicture, id: 'leavetime', right: 20, y: 14, bold: true },
    {
      is: 'group',
      right: 14,
      y: 48,
      w: 100,
      h: 44,
      kids: [
        { ...smallAction, id: 'btn_kick', skin: 'Button4Skin', label: '请离' },
        { ...smallAction, id: 'btn_leader' },
      ],
    },
    { ...smallAction, id: 'btn_appoint', label: '任命', right: 122, y: 48 },
  ],
} as const satisfies SkinData;

/**
 * Shared by the headings and the row cells, so a column is moved or widened here for both. The key
 * size names the column with the number of members; spreading it sets x, w and align, not a font
 * size. The rank column serves the heading alone, because the row places its RankItemView by hand.
 */
const columns = { rank: column(10, 80), level: column(106, 45), name: column(170, 170), leader: column(350, 170), size: column(530, 90) } as const;
/**
 * The text stands at 76 + 66 = 142, within the strip that runs from 134 to 170. The list starts
 * right below it, at 76 + 95 = 171.
 */
const heading = { ...caption, y: HEAD + 66 } as const;

/** The server's guilds. */
export const FamilyInfoListSkin = {
  ...page,
  kids: [
    { ...well, x: 4, y: HEAD + 58, w: 632, h: 36 },
    { ...heading, ...columns.rank, text: '排名' },
    { ...heading, ...columns.level, text: '等级' },
    { ...heading, ...columns.name, text: '公会名称' },
    { ...heading, ...columns.leader, text: '公长' },
    { ...heading, ...columns.size, text: '人数' },
    {
      is: 'scroller',
      x: 3,
      w: 633,
      top: HEAD + 95,
      bottom: 10,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list_famInfo', layout: 'column', gap: 2, rowClass: 'FamilyInfoListRender', virtual: true }],
    },
  ],
} as const satisfies SkinData;

/**
 * The row is as wide as its scroller, 633, and the picture leaves 1 free on either side. The
 * scroller begins at x 3, so a cell's x counts from there, while a heading's counts from the
 * page's edge.
 */
export const FamilyInfoListRenderSkin = {
  w: 633,
  h: 73,
  kids: [
    { is: 'image', id: 'imgBg', src: 'ph_pm_01_jpg', x: 1, w: 631, h: 73 },
    { is: 'RankItemView', id: 'rankItem', x: 16, y: 7 },
    { ...onPicture, id: 'lblLevel', ...columns.level, cy: 0 },
    { ...onPicture, id: 'lbl_fam_info', ...columns.name, cy: 0, color: COLOR.caption },
    { ...onPicture, id: 'lbl_player_name', ...columns.leader, cy: 0 },
    { ...onPicture, id: 'lbl_role_nums', ...columns.size, cy: 0 },
  ],
} as const satisfies SkinData;

/**
 * The prompt tells the player the same limit of 60 that maxChars sets, so change both together.
 * The input ends at 76 + 284 = 360, which leaves 20 above the button.
 */
export const FamilyNoticeSkin = {
  w: 483,
  h: 478,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'view', title: '创建公会', w: 481, h: 475 },
    { is: 'input', id: 'txtinput', prompt: '请输入公告，最多60个字', x: 24, y: 76, w: 434, h: 284, size: 24, multiline: true, lineBreaks: true, maxChars: 60 },
    { ...action, id: 'btn_ok', label: '修改', cx: 0, y: 380 },
  ],
} as const satisfies SkinData;
