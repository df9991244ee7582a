/*
 * Lays out the battle screen of the abyss boss, the small map with its list of bosses, and the
 * damage ranking. The screens stretch over the battlefield, so groups that are mostly empty set
 * through to let touches in their gaps reach the field, while purely informative parts turn touch
 * off. Shared builders supply the boss area, the option drawers and the ranking, and get ids and
 * positions from here.
 */
import type { SkinData } from '#engine';
import { bossArea, damageTexts, damageList, displaySize, fieldButton, option, optionsDrawer } from '#skin/common/battle/displays';
import { caption, onPicture, pictureOnly, value, well, whole } from '#skin/common/pieces';
import { rankPopup, rankRow } from '#skin/common/players/rankPopup';

/**
 * The picture is the same pressed or not, and disabled changes nothing, so it keeps the picture
 * given in kids.
 */
const assist = {
  kids: [
    { is: 'image', id: 'picture', src: 'sy_btn_yq_png', cx: 0, y: 0, w: 62, h: 64 },
    { ...onPicture, id: 'labelDisplay', size: 16, bold: true, cx: 0, bottom: 0 },
  ],
  states: { up: { picture: { src: 'sy_btn_yq_png' } }, down: { picture: { src: 'sy_btn_yq_png' } }, disabled: {} },
} as const satisfies SkinData;

/**
 * The shield frame starts at -3 and is 255 wide, so the fill of 249 from 0 has a margin of 3 at
 * both ends, and the revive time at 256 begins just past the frame. The buff icon is centred over
 * its tip: 98 + 54 / 2 = 125, half of 250. The target list is tied to top and bottom and takes
 * whatever height is left between them.
 */
export const AbyssBossFightSkin = {
  ...displaySize,
  kids: [
    bossArea([
      {
        is: 'group',
        id: 'modunGrp',
        x: 124,
        y: 218,
        h: 22,
        touch: false,
        touchKids: false,
        kids: [
          { is: 'image', src: 'sjboss_bar_dundi_png', x: -3, y: 0, w: 255, h: 22 },
          { is: 'image', id: 'imgModun', src: 'aybs_xt_md_png', x: 0, y: 3, w: 249, h: 16 },
          { ...onPicture, id: 'txtModun', size: 16, x: 0, y: 2, w: 249, align: 'center' },
          { ...onPicture, id: 'txtReliveTime', size: 15, x: 256, y: 3 },
        ],
      },
      ...damageTexts(246),
      { ...damageList, x: 6, y: 296 },
      { ...fieldButton('btnHurt', 'sjboss_btn_shph_png', '伤害排行'), x: 494, y: 136 },
      { ...fieldButton('btnReward', 'sjboss_btn_jlyl_png', '奖励'), x: 566, y: 136 },
    ]),
    { is: 'DieInfoContent', x: 218, y: 296 },
    {
      is: 'group',
      id: 'buffGrp',
      x: 226,
      y: 346,
      w: 250,
      through: true,
      kids: [
        { is: 'image', id: 'imgBuff', src: 'aybs_icn_ml_png', x: 98, y: 0, w: 54, h: 54, touch: true },
        {
          is: 'group',
          id: 'buffTip',
          x: 0,
          y: 60,
          w: 250,
          h: 86,
          kids: [
            { ...well, ...whole },
            { ...value, id: 'txtTipDsc', size: 18, x: 14, y: 12, w: 222, lineSpacing: 6 },
          ],
        },
      ],
    },
    { is: 'BossTargetView', id: 'bossView', right: 2, y: 226 },
    { is: 'group', right: 2, w: 104, top: 356, bottom: 346, through: true, kids: [{ is: 'SceneTargetsListView', id: 'userList', x: 0, top: 0, bottom: 0 }] },
    { is: 'ScaleButton', id: 'btnAssist', skin: assist, label: '请求协助', x: 8, y: 436, w: 72, h: 80 },
    {
      is: 'group',
      x: 8,
      y: 526,
      h: 28,
      layout: 'row',
      gap: 4,
      valign: 'middle',
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', id: 'imgDouble', src: 'jl_icn_sb_png', w: 44, h: 26 },
        { ...onPicture, id: 'txtGNum', size: 16 },
      ],
    },
    { is: 'SkillGridRender', id: 'buffView', x: 8, y: 562, scale: 0.7, touchKids: false },
    { is: 'SkillGridRender', id: 'buffView1', x: 82, y: 562, scale: 0.7, touchKids: false },
    { ...optionsDrawer([option('reliveCheck', '自动复活'), option('hideCheck', '屏蔽他人')]), right: 18, bottom: 290 },
    { is: 'NormalDieView', id: 'dieGrp', cx: -20, cy: 30 },
  ],
} as const satisfies SkinData;

/**
 * roleLayer has the size of the radar picture, so a mark uses the same coordinates as the map, and
 * it ignores touches so that taps land on the radar. The anchor of btnExpand is its middle (20 of
 * 40, 25 of 50), so it can be turned or mirrored in place; with x 342 it spans 322 to 362, from
 * the edge of the well to the edge of the group.
 */
export const AbyssWorldMapSkin = {
  ...displaySize,
  kids: [
    {
      is: 'group',
      id: 'infoGrp',
      x: 0,
      y: 130,
      w: 362,
      h: 300,
      through: true,
      kids: [
        { ...well, x: 6, y: 0, w: 316, h: 296 },
        {
          is: 'group',
          id: 'radarGrp',
          x: 14,
          y: 8,
          w: 211,
          h: 126,
          kids: [
            { is: 'image', id: 'imgRadar', ...whole },
            { is: 'group', id: 'roleLayer', w: 211, h: 126, touch: false, touchKids: false },
          ],
        },
        { is: 'image', id: 'kfImg', src: 'kuanfu_png', x: 236, y: 10 },
        { is: 'SkillGridRender', id: 'buffSpeed', x: 248, y: 34, scale: 0.6, touchKids: false },
        { is: 'ScaleButton', id: 'btnWen', skin: pictureOnly('aybs_btn_wen_png'), x: 272, y: 84, w: 42, h: 42 },
        { is: 'list', id: 'bossList', x: 14, y: 142, layout: 'column', gap: 2, rowClass: 'AbyssBossStateRender' },
        { ...caption, id: 'txtCount', size: 18, x: 16, y: 260 },
        { is: 'ScaleButton', id: 'btnJia', skin: pictureOnly('tl_btn_+_png'), x: 148, y: 254, w: 34, h: 34 },
        { ...value, id: 'txtTime', size: 16, x: 188, y: 262 },
        { is: 'ScaleButton', id: 'btnExpand', skin: pictureOnly('zb_icn_jtleft_png'), x: 342, y: 148, w: 40, h: 50, ax: 20, ay: 25 },
      ],
    },
    { ...optionsDrawer([option('hideOthers', '屏蔽他人')], 430), right: 18, bottom: 290 },
  ],
} as const satisfies SkinData;

/**
 * The list starts at y 142 with gaps of 2, so four rows end at 252, just above the count line. A
 * fifth would end at 280 and run into it. Both texts stay on one line to keep the row height.
 */
export const AbyssBossStateRenderSkin = {
  w: 300,
  h: 26,
  kids: [
    { ...value, id: 'txtBoss', size: 17, x: 30, cy: 0, multiline: false },
    { ...value, id: 'txtState', size: 17, right: 4, cy: 0, multiline: false },
  ],
} as const satisfies SkinData;

/**
 * Pairs a heading with its width. Heading and rows both take their widths from here, 436 in total,
 * so the columns stay aligned.
 */
const columns = (first: string, second: string, third: string) =>
  [
    [first, 136],
    [second, 170],
    [third, 130],
  ] as const;

/**
 * The headings are blank because a row needs just the widths.
 */
export const AbyssBossHurtRenderSkin = rankRow(columns('', '', ''), 38);

/**
 * The row skin is named by a string, so renaming the constant above means changing it here too.
 */
export const AbyssBossHurtSkin = rankPopup({
  id: 'hurtList',
  title: 'sjboss_title_zd_png',
  columns: columns('排名', '勇者', '伤害'),
  row: 'AbyssBossHurtRenderSkin',
  rowClass: 'RankLineRender',
  h: 355,
  small: true,
}) satisfies SkinData;
