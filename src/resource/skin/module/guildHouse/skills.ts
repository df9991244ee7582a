/*
 * Describes a guild's skill screens as constant data: an entry hub, two pages, the cells of their
 * lists and a popup with past donations. No text is filled and no click handled here; the objects
 * carry ids for that, and name their row classes as strings. Shared fragments are spread first and
 * the keys written after them win, so moving a spread below its overrides would undo them. Kids
 * later in an array lie over earlier ones, which is why the backing `well` comes first in its
 * groups.
 */
import { Module } from '#core/jumps/modules';
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { besideGoddess, hub } from '#skin/common/hub';
import { caption, onPicture, value, well } from '#skin/common/pieces';
import { action, column, page } from '../guild/pieces.ts';

/**
 * `h` stands after the spread, so 911 holds whatever height `hub` may return; written before it, a
 * height from `hub` would win.
 */
export const FamilySkillSkin = {
  ...hub(
    [
      { label: '公会技能', moduleId: Module.guildSkills },
      { label: '个人技能', moduleId: Module.personalGuildSkills },
    ],
    besideGoddess,
  ),
  h: 911,
} as const satisfies SkinData;

/**
 * Leaves `id`, `x` and `kids` to the two uses, at x 84 and 352. In the panel of 616 the second
 * ends at 352 + 180 = 532, which leaves the same 84 on the right as on the left.
 */
const cost = { is: 'group', w: 180, h: 36, y: 96 } as const;
/**
 * Carries no `src`, so the picture has to be set through the id that each use adds.
 */
const costIcon = { is: 'image', x: 14, w: 36, h: 36 } as const;
/**
 * Starts 4 past the icon, which ends at 14 + 36 = 50; a wider icon needs a larger `x` here.
 */
const costText = { ...onPicture, x: 54, cy: 0 } as const;
/**
 * `y` and `w` come after `action` to replace its own. The price above ends at 96 + 36 = 132, 4
 * before this button, and the width of 180 matches the price group so that both share a centre.
 */
const donate = { ...action, y: 136, w: 180 } as const;

/** The selected skill's card, the list of skills, and the two ways to donate. */
export const FamilyGuideSkillSkin = {
  ...page,
  kids: [
    { is: 'FamilySkillRderView', id: 'skillView', x: 12, top: 134, bottom: 396 },
    {
      is: 'group',
      x: 12,
      w: 616,
      h: 164,
      bottom: 224,
      kids: [
        { is: 'group', id: 'grpList', x: 52, w: 512, h: 164, kids: [{ is: 'list', id: 'list', layout: 'row', gap: 0, rowClass: 'FamilySkillRender' }] },
        { is: 'ScaleButton', id: 'btnLeft', skin: 'ButtonLeft8Skin', x: 0, cy: 0 },
        { is: 'ScaleButton', id: 'btnRight', skin: 'ButtonRight8Skin', x: 568, cy: 0 },
      ],
    },
    {
      is: 'group',
      x: 12,
      w: 616,
      h: 210,
      bottom: 6,
      kids: [
        { ...well, w: 616, h: 210 },
        { is: 'image', src: 'ghrw_bar_ac_png', x: 24, y: 22, w: 460, h: 24, grid: [3, 2, 25, 20] },
        { is: 'image', id: 'img_bar', src: 'ghrw_bar_z_png', x: 24, y: 22, w: 460, h: 24, grid: [5, 6, 17, 5] },
        { ...onPicture, id: 'lbl_barNum', ...column(24, 460), y: 24, size: 18 },
        { is: 'group', id: 'grpEff', x: 24, y: 34, touch: false, touchKids: false },
        { ...value, id: 'lbl_histroy', text: '历史捐赠', ...column(496, 108), y: 12, h: 44, valign: 'middle', underline: true, color: COLOR.good, touch: true },
        { ...value, id: 'lblHint', cx: 0, y: 62, size: 18 },
        {
          ...cost,
          id: 'grpLeft',
          x: 84,
          kids: [
            { ...costIcon, id: 'imgleftticon' },
            { ...costText, id: 'cosLeftgx' },
          ],
        },
        {
          ...cost,
          id: 'grpRight',
          x: 352,
          kids: [
            { ...costIcon, id: 'imgRighticon' },
            { ...costText, id: 'costRightgx' },
          ],
        },
        { ...donate, id: 'btnGx', skin: 'Button4Skin', label: '贡献捐赠', x: 84 },
        { ...donate, id: 'btnJc', label: '秘典捐赠', x: 352 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The current and the next effect each get one of these, at x 24 and 320. In those same columns
 * `lbl_cur` and `lbl_nxt` stand at y 54, inside the area that starts here at 48, so text and list
 * of one column would overlap if both were filled.
 */
const gains = { is: 'list', layout: 'column', gap: 6, y: 48, rowClass: 'Prop3Render' } as const;

/**
 * The effects panel hangs from the bottom edge: 12 up and 120 high, it reaches 132, and the
 * description sits at 144, again 12 above it. Making the panel higher means raising `lbl_des` by
 * as much.
 */
export const FamilySkillRderSkin = {
  w: 616,
  h: 400,
  kids: [
    { is: 'image', id: 'imgBg', left: 0, right: 0, top: 0, bottom: 0 },
    { ...onPicture, id: 'lblName', x: 28, y: 24, size: 34, bold: true, color: COLOR.caption },
    { ...onPicture, id: 'lblLvl', x: 30, y: 72, size: 24 },
    { ...onPicture, id: 'lbl_des', x: 30, bottom: 144, size: 22 },
    {
      is: 'group',
      x: 12,
      w: 592,
      h: 120,
      bottom: 12,
      kids: [
        { ...well, w: 592, h: 120 },
        { ...caption, text: '当前效果', x: 24, y: 14 },
        { ...caption, text: '下级效果', x: 320, y: 14 },
        { ...value, id: 'lbl_cur', x: 24, y: 54 },
        { ...value, id: 'lbl_nxt', x: 320, y: 54 },
        { ...gains, id: 'listCur', x: 24 },
        { ...gains, id: 'listNxt', x: 320 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Scaled, the frame is about 84 high (91 × 0.92), so its middle lies near y 49. The icon (14 + 35)
 * and the selection mark (98 / 2) have their middle at 49 too; move the three together.
 */
const frame = { is: 'image', id: 'bg', src: 'jw_icn_jndk_png', cx: 0, y: 7, w: 91, h: 91, scale: 0.92 } as const;
const icon = { is: 'image', id: 'icon', cx: 0, y: 14, w: 70, h: 70 } as const;
/**
 * Starts hidden, so whoever fills the cell has to show it through `imgSelected`.
 */
const selected = { is: 'image', id: 'imgSelected', src: 'btn_xz_png', cx: 0, y: 0, w: 98, h: 98, visible: false } as const;
/**
 * Has no `y`, because one cell places it directly at 76 while the other puts it in a group that
 * already stands at 76. Both end up at the same height.
 */
const strip = { is: 'image', src: 'icn_djk_sld_png', cx: 0, w: 68, h: 18, grid: [31, 6, 11, 7] } as const;
const name = { ...onPicture, id: 'txtSkillName', cx: 0, y: 102, color: COLOR.caption } as const;

/**
 * Four cells fill the list window of the donation page exactly: 4 × 128 = 512 with a gap of 0, so
 * a new width here also changes `grpList` and the arrow at x 568. Unlike `imgSelected`,
 * `img_select` is not hidden at first and needs to be set for each row.
 */
export const FamilySkillRenderSkin = {
  w: 128,
  h: 164,
  kids: [
    { is: 'image', src: 'gh_ghjn_panel_1_png', x: 3, y: 3, w: 122, h: 158 },
    { is: 'image', id: 'img_select', src: 'zb_bg_szbg01_png', cx: 0, cy: 0, w: 122, h: 158, touch: false },
    {
      is: 'group',
      cx: 0,
      y: 16,
      w: 84,
      h: 130,
      kids: [frame, icon, selected, { ...strip, y: 76 }, { ...onPicture, id: 'lblLvl', text: '未激活', cx: 0, y: 76, size: 18 }, name],
    },
  ],
} as const satisfies SkinData;

/**
 * Reuses the frame, icon, mark and name objects of the cell above, ids included, so an edit to one
 * of those constants changes both cells. The level strip and its text sit in `lvlGrp` here and can
 * be shown or hidden as one; in the other cell they are separate kids.
 */
export const FamilyIconSkin = {
  w: 98,
  h: 128,
  kids: [
    frame,
    icon,
    selected,
    {
      is: 'group',
      id: 'lvlGrp',
      left: 12,
      right: 12,
      y: 76,
      h: 18,
      kids: [strip, { ...onPicture, id: 'txtLvl', text: '1/1', cx: 0, w: 80, align: 'center', size: 18 }],
    },
    name,
  ],
} as const satisfies SkinData;

/** The player's own skills, and the price of the selected skill's next level. */
export const FamilyPersonSkillSkin = {
  ...page,
  kids: [
    { is: 'image', src: 'gh_grjn_bg_jpg', x: 12, w: 616, top: 134, bottom: 336 },
    { is: 'list', id: 'list', layout: 'tile', columns: 3, gap: [90, 50], cx: 0, cy: -101, rowClass: 'FamilyIconRender' },
    {
      is: 'group',
      x: 12,
      w: 616,
      h: 322,
      bottom: 6,
      kids: [
        { ...well, w: 616, h: 322 },
        { ...caption, id: 'lblName', cx: 0, y: 22, size: 26, bold: true },
        { ...caption, text: '当前效果：', x: 90, y: 82 },
        { ...value, id: 'lblCur', x: 196, y: 82 },
        { ...caption, text: '下级效果：', x: 90, y: 122 },
        { ...value, id: 'lblNext', x: 196, y: 122, color: COLOR.good },
        { is: 'CostItem2View', id: 'costView', cx: 0, y: 180 },
        { ...action, id: 'btnUp', label: '升级', cx: 0, y: 236 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Left edge and width of each column, used by the headings of the popup and by its rows, so the
 * two stay aligned. The last column ends at 341 + 107 = 448, the width of a row. Neighbours
 * overlap slightly: `name` reaches 158 while `job` starts at 146.
 */
const donor = { name: column(28, 130), job: column(146, 93), count: column(222, 131), value: column(341, 107) } as const;
const heading = { ...caption, y: 8, size: 18 } as const;

/**
 * Headings and scroller both start at x 15, which the shared columns rely on. With rows of 32 and
 * a gap of 4, twelve rows take 12 × 32 + 11 × 4 = 428 of the 434 high window. `lbl_noData` is
 * visible from the start and has to be hidden once there are rows.
 */
export const FamilyLastHornorSkin = {
  w: 479,
  h: 578,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '历史捐赠', w: 479, h: 578 },
    {
      is: 'group',
      x: 15,
      y: 68,
      kids: [
        { ...well, w: 448, h: 36 },
        { ...heading, ...donor.name, text: '角色名' },
        { ...heading, ...donor.job, text: '职位' },
        { ...heading, ...donor.count, text: '捐赠次数' },
        { ...heading, ...donor.value, text: '消耗贡献' },
      ],
    },
    {
      is: 'scroller',
      x: 15,
      y: 110,
      w: 448,
      h: 434,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 4, rowClass: 'FamilyLastLogRender', virtual: true }],
    },
    { ...value, id: 'lbl_noData', text: '暂无数据', cx: 0, cy: 0 },
  ],
} as const satisfies SkinData;

const cell = { ...value, y: 6, size: 18 } as const;

/**
 * The ids are what the row's code fills in, spelled as they stand, `usename` included. The rule at
 * y 31 uses the last unit of the height of 32; a higher row needs it moved down.
 */
export const FamilyLastLogRenderSkin = {
  w: 448,
  h: 32,
  kids: [
    { ...cell, id: 'index', ...column(2, 28) },
    { ...cell, id: 'usename', ...donor.name },
    { ...cell, id: 'job', ...donor.job },
    { ...cell, id: 'count', ...donor.count },
    { ...cell, id: 'value', ...donor.value },
    { is: 'rect', x: 6, y: 31, w: 436, h: 1, color: COLOR.caption, alpha: 0.25 },
  ],
} as const satisfies SkinData;
