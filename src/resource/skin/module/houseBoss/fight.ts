/*
 * Layouts for the boss fight, for a row of its damage ranking and for the boss as it stands on the
 * map. In the fight, the gauge and the choice buttons share the bottom of the screen; the gauge
 * begins at alpha 0, so code has to switch between the two. The needle's anchor of 18 and 236 is
 * the middle of its 36 width and 4 above the foot of its 240 height, so placing it on PIVOT makes
 * it turn around its foot. On the map the boss group is mirrored by scaleX -1, and its x of 206
 * brings it back into the range 0 to 206.
 */
import type { SkinData } from '#engine';
import { buttonStates } from '#skin/common/controls/buttons/parts';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';

/** A picture with a word on it. */
const picture = <const S extends string>(src: S, size = 22) =>
  ({
    kids: [
      { is: 'image', src, pw: 100, ph: 100 },
      { ...onPicture, id: 'labelDisplay', size, bold: true, cx: 0, bottom: 4, color: COLOR.caption },
    ],
    states: buttonStates,
  }) as const satisfies SkinData;

/**
 * Common part of the two damage numbers; id, font and scale come with the spread. The text is
 * empty until code sets it, and the negative spacing draws the digits closer together. Both
 * numbers appear at y 517 and start at alpha 0, but not on the same object: fntCombat carries the
 * alpha itself, while for fntDoubleBat it sits on the surrounding grpDoubleBat, together with the
 * picture beside it. Code that fades in the second number must therefore animate the group;
 * changing the label's alpha alone would leave it unseen.
 */
const damage = { is: 'bitmapLabel', text: '', letterSpacing: -5 } as const;
/** The point around which the needle turns. */
const PIVOT = { x: 320, y: 292 } as const;

/** The boss at the top. Below it first the buttons for the choice, then the gauge for strikes. */
export const WedBossSkin = {
  w: 640,
  h: 1100,
  kids: [
    { is: 'image', id: 'imgBg', src: 'xwbs_bg_jpg', ...whole },
    { is: 'rect', color: 0x0f0a24, alpha: 0.35, left: 0, right: 0, top: 0, h: 250, touch: false },
    { is: 'image', id: 'imgBottomBg', src: 'xwbs_bg_db_png', left: 0, right: 0, bottom: 0, h: 380, grid: [20, 40, 60, 20] },
    { ...value, id: 'lblTime', cx: 0, y: 250, visible: false },
    { ...onPicture, id: 'lblRoomName', size: 22, color: COLOR.caption, cx: 0, y: 138 },
    { is: 'group', id: 'grpBoss', cx: 0, cy: -20, w: 400, h: 480, touch: false, touchKids: false },
    {
      is: 'group',
      id: 'grpPlay',
      left: 0,
      right: 0,
      bottom: 0,
      h: 342,
      through: true,
      alpha: 0,
      kids: [
        { is: 'image', src: 'xwbs_bg_ld_png', x: 40, y: 8, w: 560, h: 292, touch: false },
        { is: 'image', id: 'imgArrow', src: 'xwbs_icn_zz_png', ...PIVOT, w: 36, h: 240, ax: 18, ay: 236, touch: false },
        { is: 'group', id: 'grpNv', x: PIVOT.x, y: PIVOT.y - 90, touch: false, touchKids: false },
        { is: 'ScaleButton', id: 'btnPlay', skin: picture('xwbs_icn_mz_png', 18), label: '按住', cx: 0, y: 218, w: 116, h: 116 },
      ],
    },
    { ...damage, id: 'fntCombat', font: 'fight_hurt_fnt', cx: 0, y: 517, scale: 1.5, alpha: 0, touch: false },
    {
      is: 'group',
      id: 'grpBtoom',
      left: 0,
      right: 0,
      bottom: 0,
      h: 244,
      through: true,
      kids: [
        {
          is: 'group',
          id: 'grpBtns',
          cx: 0,
          y: 20,
          w: 420,
          h: 140,
          through: true,
          kids: [
            { is: 'ScaleButton', id: 'btnXieZhu', skin: picture('xwbs_btn_xz_png'), label: '协助好友', x: 20, w: 140, h: 140 },
            { is: 'ScaleButton', id: 'btnAtt', skin: picture('xwbs_btn_gj_png'), label: '攻击首领', x: 260, w: 140, h: 140 },
          ],
        },
      ],
    },
    {
      is: 'group',
      cx: 0,
      y: 168,
      w: 470,
      h: 74,
      through: true,
      kids: [
        { is: 'image', id: 'imgDi', src: 'bar_di_png', x: 92, y: 40, w: 367, h: 24, touch: false },
        { ...well, id: 'infoBg', x: 82, y: 0, w: 388, h: 74 },
        { is: 'image', id: 'imgBar', src: 'bar_red_png', x: 96, y: 43, w: 359, h: 18, touch: false },
        {
          is: 'group',
          id: 'txtGrp',
          x: 96,
          y: 10,
          layout: 'row',
          gap: 12,
          touch: false,
          kids: [
            { ...caption, id: 'txtName', size: 22 },
            { ...value, id: 'txtLevel', size: 22 },
          ],
        },
        {
          is: 'group',
          id: 'boxIcon',
          w: 80,
          h: 78,
          touch: false,
          kids: [
            { is: 'image', src: 'color_6_png', ...whole },
            { is: 'image', id: 'imgIcon', x: 4, y: 4, w: 72, h: 70 },
          ],
        },
        { ...onPicture, id: 'lblBarNum', size: 16, x: 96, y: 43, w: 359, align: 'center', touch: false },
      ],
    },
    { is: 'image', id: 'imgJiSha', src: 'xwbs_txt_js_png', cx: 0, cy: 30, scale: 1.6, visible: false, touch: false },
    {
      is: 'group',
      id: 'grpRank',
      x: 8,
      y: 258,
      w: 258,
      h: 236,
      through: true,
      kids: [
        { is: 'ScaleButton', id: 'btnTap', skin: 'Button4Skin', label: '伤害排行', x: 0, y: 0, w: 130, h: 42, fontSize: 18 },
        {
          is: 'group',
          id: 'grpList',
          y: 46,
          w: 258,
          h: 190,
          kids: [
            { ...well, ...whole },
            {
              is: 'scroller',
              x: 8,
              y: 6,
              w: 243,
              h: 178,
              horizontal: 'off',
              kids: [{ is: 'list', id: 'list_rank', layout: 'column', virtual: true, rowClass: 'WedBossHurtRankRender' }],
            },
            { ...value, id: 'lblNoHurt', text: '还没有人造成伤害', size: 18, cx: 0, cy: 0, color: COLOR.quiet, touch: false },
          ],
        },
      ],
    },
    {
      is: 'group',
      id: 'grpRwd',
      right: 12,
      y: 258,
      w: 76,
      h: 84,
      kids: [
        { is: 'image', src: 'xwbs_btn_jl_png', cx: 0, y: 0, w: 64, h: 64, touch: false },
        { ...onPicture, text: '奖励', size: 18, cx: 0, bottom: 0, touch: false },
      ],
    },
    { is: 'image', id: 'imgDouble', src: 'xwbs_txt_sb_png', right: 100, y: 268, visible: false, touch: false },
    { ...value, id: 'lblNum', cx: 0, bottom: 350, visible: false },
    { is: 'ScaleButton', id: 'btnYQ', skin: picture('xwbs_btn_yqhy_png', 18), label: '邀请好友', right: 6, y: 350, w: 90, h: 90, visible: false },
    {
      is: 'group',
      id: 'grpBuff',
      right: 8,
      y: 448,
      w: 132,
      h: 104,
      touch: false,
      visible: false,
      kids: [
        { ...well, ...whole },
        { is: 'image', id: 'imgBuff', src: 'buffIcon_1500_png', cx: 0, y: 6, w: 44, h: 44 },
        { ...caption, id: 'lblBuffName', size: 18, cx: 0, y: 52 },
        { ...value, id: 'lblBuffTime', size: 18, color: COLOR.time, cx: 0, y: 76 },
      ],
    },
    {
      is: 'group',
      id: 'grpCost',
      x: 12,
      bottom: 352,
      w: 170,
      h: 44,
      kids: [
        { ...well, ...whole },
        { is: 'image', src: 'itemIcon_73_png', x: 4, cy: 0, w: 36, h: 36, touch: false },
        { ...value, id: 'lblCostNum', x: 44, cy: 0, touch: false },
        { is: 'image', src: 'main_btn_jh_png', right: 4, cy: 0, w: 32, h: 32, touch: false },
      ],
    },
    { is: 'group', right: 12, y: 138, kids: [{ is: 'ScaleButton', id: 'btnExplin', skin: 'Button18Skin', w: 40, h: 40 }] },
    {
      is: 'group',
      id: 'grpDoubleBat',
      cx: 0,
      y: 517,
      alpha: 0,
      layout: 'row',
      gap: 6,
      valign: 'middle',
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', src: 'xwbs_txt_sb_png' },
        { ...damage, id: 'fntDoubleBat', font: 'fight_crit_fnt', scale: 1.4 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The width of 243 equals that of the scroller around list_rank, so change both together. The list
 * sets no gap, so rows of 30 touch each other, and the view of 178 shows five whole rows and 28 of
 * a sixth. The thin line at y 29 is the last pixel of the row and divides it from the next. lblSvr
 * and lbl_name share a row layout, so the name moves right as the first label grows. lbl_level
 * stays at x 168, which leaves 166 for the two before it; no width or clipping is set here to
 * enforce that.
 */
export const WedBossHurtRankRenderSkin = {
  w: 243,
  h: 30,
  kids: [
    {
      is: 'group',
      x: 2,
      cy: 0,
      layout: 'row',
      gap: 4,
      valign: 'middle',
      kids: [
        { ...value, id: 'lblSvr', size: 14, color: COLOR.highlight },
        { ...caption, id: 'lbl_name', size: 16 },
      ],
    },
    { ...value, id: 'lbl_level', x: 168, cy: 0, size: 16, align: 'left' },
    { is: 'rect', x: 0, y: 29, w: 243, h: 1, color: COLOR.caption, alpha: 0.25 },
  ],
} as const satisfies SkinData;

/** The boss on the map. */
export const WedBossGrpSkin = {
  w: 206,
  h: 300,
  through: true,
  kids: [
    { is: 'group', id: 'grpMoster', x: 206, y: 60, w: 206, h: 240, scaleX: -1 },
    { is: 'image', src: 'xwbs_btn_zd_png', cx: 0, y: 0, w: 52, h: 52, touch: false },
    { is: 'image', src: 'bar_di_png', cx: 0, y: 80, w: 101, h: 14, touch: false },
    { is: 'image', id: 'imgBar', src: 'bar_red_png', x: 54.5, y: 82, w: 97, h: 10, touch: false },
    { ...onPicture, id: 'lblName', size: 18, color: COLOR.caption, cx: 0, y: 56, touch: false },
  ],
} as const satisfies SkinData;
