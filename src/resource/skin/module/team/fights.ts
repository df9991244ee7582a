/*
 * Lays out what is shown over two team fights: the team dungeon, and the boss across servers with
 * its skill row, team list, side monsters, quick chat and revive box. Lists name their row skin
 * and row class as strings, so renaming a row skin means changing the string in the list too.
 * Groups with nothing to press use `still`; groups with pressable kids use `through`, because
 * `still` would switch those kids off as well. Many panels start hidden and appear when code finds
 * them by `id` and shows them.
 */
import type { SkinData } from '#engine';
import { displaySize, option } from '#skin/common/battle/displays';
import { COLOR } from '#skin/common/colors';
import { onPicture, pictureOnly, well, whole } from '#skin/common/pieces';

/**
 * Takes no touch, so labels do not block what lies under them. `size` and `color` are often
 * replaced after the spread, so put overrides behind it.
 */
const small = { ...onPicture, size: 18, touch: false } as const;
/**
 * `touch` covers the group itself and `touchKids` its contents; both are needed for taps to go
 * through a whole panel. Do not spread it into a group that holds a button.
 */
const still = { touch: false, touchKids: false } as const;

// ---- the team dungeon ----

export const TeamFbFightSkin = {
  ...displaySize,
  kids: [
    {
      is: 'group',
      x: 6,
      y: 130,
      w: 306,
      h: 82,
      ...still,
      kids: [
        { ...well, ...whole },
        { ...small, id: 'txtLayer', x: 14, y: 12, size: 24, bold: true, color: COLOR.caption },
        { is: 'image', id: 'imgBoss', src: 'yzsl_icn_sxjl_png', x: 130, y: 10 },
        { ...small, id: 'txtTime', x: 14, y: 50 },
      ],
    },
    {
      is: 'group',
      x: 320,
      y: 130,
      w: 312,
      h: 110,
      through: true,
      kids: [
        { ...well, ...whole },
        { is: 'list', id: 'rewardList', cx: 0, y: 10, layout: 'row', gap: 10, scale: 0.7, rowClass: 'GridTipsItemView' },
        { ...small, id: 'txtUnpaid', cx: 0, cy: 0 },
      ],
    },
    {
      is: 'group',
      x: 6,
      y: 218,
      w: 306,
      h: 152,
      ...still,
      kids: [
        { ...well, ...whole },
        { is: 'list', id: 'lstHurt', x: 8, y: 8, layout: 'column', gap: 0, row: 'TeamFbHurtRenderSkin', rowClass: 'TeamFbHurtRender' },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * `lstHurt` holds exactly four of these without scrolling: 8 + 4 * 34 + 8 is the 152 of its panel,
 * and 8 + 290 + 8 is the 306 of its width. A fifth row would run out at the bottom. The name stays
 * on one line within 170, so it ends at 174 and leaves the 112 up to 286 for the number, which
 * grows leftwards from the right edge.
 */
export const TeamFbHurtRenderSkin = {
  w: 290,
  h: 34,
  kids: [
    { ...small, id: 'lblName', x: 4, w: 170, cy: 0, multiline: false },
    { ...small, id: 'lblHurt', right: 4, cy: 0, align: 'right', color: COLOR.highlight },
  ],
} as const satisfies SkinData;

// ---- the boss across servers ----

const monster = <const N extends 0 | 1>(n: N) =>
  ({
    is: 'group',
    id: `group_monster${n}`,
    x: 8,
    y: 104 * n,
    w: 104,
    h: 104,
    visible: false,
    kids: [
      { is: 'BossTargetView', id: `monster${n}View`, x: 10, y: 4, scale: 0.78 },
      { is: 'ProgBar', id: `monster${n}Hp`, skin: 'PlayerHpBarSkin', x: 8, y: 94, w: 87, h: 8 },
    ],
  }) as const;

/**
 * A side monster needs two switches: `group_monsterFaceView` and its own `group_monster0` or
 * `group_monster1` both start hidden. The second stands 104 lower, the height of the first.
 * `group_hurt` opens below `btn_hurtList` with the same right edge, 336 + 176 = 462 + 50 = 512.
 * `group_check` rises 40 above `group_set` yet ends level with it (-40 + 92 = 52), and stops 8
 * short of `btn_set` (280 - 50 - 222). `group_die` comes last so that it lies over the other
 * panels.
 */
export const KFTeamFightSkin = {
  ...displaySize,
  kids: [
    {
      is: 'group',
      id: 'group_bottom',
      x: 118,
      y: 232,
      w: 300,
      h: 44,
      ...still,
      kids: [
        { is: 'list', id: 'list_skills', x: 0, y: 0, h: 39, layout: 'row', gap: 6, row: 'KFTeamSkillRenderSkin', rowClass: 'KFTeamSkillRender' },
        { is: 'rect', id: 'skillMask', x: 0, y: 0, w: 200, h: 39, color: 0xffffff },
        { ...small, id: 'lbl_time', right: 0, y: 8, size: 16 },
      ],
    },
    { is: 'group', id: 'group_head', x: 8, y: 128, w: 484, h: 116, ...still, kids: [{ is: 'BossHpBarView', id: 'bossBar' }] },
    {
      is: 'group',
      id: 'group_monsterFaceView',
      right: 4,
      y: 290,
      w: 120,
      h: 256,
      through: true,
      visible: false,
      kids: [
        { is: 'image', id: 'img_monsterFaceBg', src: 'sjboss_panel_kgj01_png', w: 120, h: 80, grid: [13, 54, 78, 325], touch: false },
        monster(0),
        monster(1),
      ],
    },
    { is: 'BossTargetView', id: 'bossView', x: 524, y: 146 },
    {
      is: 'group',
      id: 'group_left',
      x: 4,
      y: 290,
      w: 320,
      h: 520,
      through: true,
      kids: [{ is: 'list', id: 'list_team', layout: 'column', gap: 4, row: 'KFTeamFightPlayerRenderSkin', rowClass: 'KFTeamFightPlayerRender' }],
    },
    {
      is: 'group',
      id: 'group_hurt',
      x: 336,
      y: 330,
      w: 176,
      h: 130,
      ...still,
      visible: false,
      kids: [
        { ...well, ...whole },
        { ...small, id: 'lbl_hurt', x: 8, y: 10, w: 164, size: 14, lineSpacing: 8 },
      ],
    },
    { is: 'ScaleButton', id: 'btn_hurtList', skin: pictureOnly('sjboss_btn_shph_png'), x: 462, y: 266, w: 50, h: 52 },
    {
      is: 'group',
      id: 'buffSkill',
      cx: 0,
      y: 480,
      w: 340,
      h: 44,
      ...still,
      visible: false,
      kids: [
        { ...well, ...whole },
        { ...small, id: 'lbl_broken', cx: 0, cy: 0, size: 22, color: COLOR.highlight },
      ],
    },
    {
      is: 'group',
      id: 'group_set',
      right: 14,
      bottom: 290,
      w: 280,
      h: 52,
      through: true,
      kids: [
        {
          is: 'group',
          id: 'group_check',
          x: 0,
          w: 222,
          y: -40,
          h: 92,
          visible: false,
          kids: [
            { ...well, ...whole },
            { ...option('check_hideGod', '屏蔽女神'), x: 14, y: 8 },
            { ...option('check_hideEffect', '屏蔽技能特效'), x: 14, y: 48 },
          ],
        },
        { is: 'ScaleButton', id: 'btn_set', skin: pictureOnly('sjboss_btn_sz_png'), right: 0, y: 1, w: 50, h: 50 },
      ],
    },
    { is: 'image', id: 'img_quickChat', src: 'kfzd_btn_lt_png', x: 10, bottom: 290, w: 56, h: 56 },
    {
      is: 'group',
      id: 'group_quickChat',
      x: 74,
      bottom: 290,
      w: 286,
      h: 252,
      visible: false,
      kids: [
        { is: 'image', id: 'img_quickChatBg', src: '3ji_bg_9g_02_png', grid: [24, 7, 26, 46], ...whole },
        { is: 'list', id: 'list_quickChat', x: 8, y: 8, layout: 'column', gap: 4, row: 'KFTeamQuickChatRenderSkin', rowClass: 'KFTeamQuickChatRender' },
      ],
    },
    {
      is: 'group',
      id: 'group_startTime',
      cx: 0,
      y: 400,
      w: 400,
      h: 160,
      ...still,
      kids: [
        { ...small, text: '首领即将出现', cx: 0, y: 0, size: 26, bold: true, color: COLOR.caption },
        { is: 'bitmapLabel', id: 'fnt_startTime', font: 'yhzc_numb_fnt', cx: 0, y: 96 },
      ],
    },
    { is: 'KFTeamDieView', id: 'group_die', cx: 0, cy: 40 },
  ],
} as const satisfies SkinData;

/**
 * Shows the time until revival and the price of reviving at once. The price row is centred as a
 * whole, so the coin and `txtUsed` stay together in the middle however long the number gets. Both
 * `lbl_dieTime` and `txtUsed` are empty until code sets them.
 */
export const KFTeamDieSkin = {
  w: 411,
  h: 200,
  kids: [
    { is: 'image', src: 'js_bg_ysw_png', ...whole, grid: [60, 60, 291, 170] },
    { ...onPicture, id: 'lbl_dieTime', cx: 0, y: 40, color: COLOR.caption },
    {
      is: 'group',
      cx: 0,
      y: 82,
      h: 32,
      layout: 'row',
      gap: 4,
      valign: 'middle',
      kids: [
        { is: 'image', src: 'item_1_png', w: 32, h: 32 },
        { ...onPicture, id: 'txtUsed', size: 18 },
      ],
    },
    { is: 'ScaleButton', id: 'btn_rmbRelive', skin: 'Button1Skin', label: '立即复活', cx: 0, bottom: 18, w: 150, h: 56 },
  ],
} as const satisfies SkinData;

/**
 * The chat bubble starts at x 104, beyond the cell's width of 97, and runs to 382. It therefore
 * hangs out of the row and also out of `group_left`, which is 320 wide; clipping either would cut
 * it off. It covers y 16 to 60, inside its own row, so bubbles of neighbouring players do not
 * collide. `group_text` has the bubble's size, and the message stays on one line. With a gap of 4,
 * four players take 4 * 112 + 3 * 4 = 460 of the group's 520.
 */
export const KFTeamFightPlayerRenderSkin = {
  w: 97,
  h: 112,
  kids: [
    { is: 'DressfaceView', id: 'faceView', x: 6, y: 2, scale: 0.76, ...still },
    { is: 'image', id: 'img_hatred', src: 'kfzd_icn_th_png', x: 0, y: 0, w: 28, h: 28 },
    { ...small, id: 'lbl_name', x: 0, y: 74, w: 97, size: 16, align: 'center', multiline: false },
    { is: 'ProgBar', id: 'progress_hp', skin: 'KFTeamHpBarSkin', x: 6, y: 98, w: 84, h: 8 },
    { is: 'list', id: 'list_god', x: 76, y: 2, layout: 'column', gap: 2, ...still, scale: 0.7, rowClass: 'FightPlayerGodFaceRender' },
    {
      is: 'group',
      id: 'group_chat',
      x: 104,
      y: 16,
      w: 278,
      h: 44,
      visible: false,
      kids: [
        { is: 'image', id: 'img_chatBg', src: 'kfzd_bg_dllt_png', ...whole },
        {
          is: 'group',
          id: 'group_text',
          w: 278,
          h: 44,
          kids: [{ is: 'RichTextField', id: 'lbl_chatMsg', x: 14, y: 11, size: 20, color: COLOR.text, multiline: false }],
        },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Drawn for `progress_hp`, which has the same 84 by 8; change the sizes together. The fill is 82
 * by 6 at 1, 1, which leaves a rim of 1 around it.
 */
export const KFTeamHpBarSkin = {
  w: 84,
  h: 8,
  kids: [
    { is: 'image', src: 'sjboss_bar_02_png', w: 84, h: 8, grid: [4, 3, 79, 2] },
    { is: 'image', id: 'thumb', src: 'bar_green_png', x: 1, y: 1, w: 82, h: 6 },
  ],
} as const satisfies SkinData;

/**
 * Five of these fill `group_quickChat` exactly: 5 * 44 + 4 * 4 = 236, plus 8 above and below, is
 * 252. The width works the same way, 270 + 16 = 286. A sixth phrase needs a taller panel.
 */
export const KFTeamQuickChatRenderSkin = {
  w: 270,
  h: 44,
  kids: [
    { is: 'image', src: 'kfzd_bg_dmk_png', ...whole },
    { is: 'RichTextField', id: 'lbl_msg', cx: 0, cy: 0, size: 18, color: COLOR.text },
  ],
} as const satisfies SkinData;

/** A skill of the boss in its frame. */
export const KFTeamSkillRenderSkin = {
  w: 39,
  h: 39,
  kids: [
    { is: 'image', src: 'npcdh_bg_01_png', ...whole, grid: [10, 10, 12, 12] },
    { is: 'image', id: 'img_icon', x: 2, y: 2, w: 35, h: 35 },
  ],
} as const satisfies SkinData;
