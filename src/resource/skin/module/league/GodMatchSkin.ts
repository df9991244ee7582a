/*
 * Lays out the league itself: the hub with its tabs, the frame for the current stage, sign-up, the
 * running matches with the final ranking, and the replay with its result page. The stage pages
 * have the same 640 by 1028 as the frame. Helpers such as `step` and `finalist` take a middle
 * point and derive the positions of picture and text from it, so a place on the podium is moved by
 * one pair of numbers. Several groups share an area and stand for different states; the layout
 * doesn't hide them, so whoever fills the skin has to choose. The replay takes its size from
 * `displaySize`, to match the battle display.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { besideGoddess, hub } from '#skin/common/hub';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';
import { displaySize } from '#skin/common/battle/displays';
import { fighterInfo, figure, grounds, pictureButton, stamp } from './parts.ts';

/**
 * The tabs' icons are numbered in the order of the entries, so keep label and icon together when
 * reordering.
 */
export const GodMatchMainSkin = hub(
  [
    { label: '赛 事', icon: 'btn_fun_100_1_png' },
    { label: '阵容信息', icon: 'btn_fun_100_2_png' },
    { label: '比赛记录', icon: 'btn_fun_100_3_png' },
    { label: '联赛商城', icon: 'btn_fun_100_4_png' },
  ],
  besideGoddess,
);

/**
 * `contentGrp` is an empty group over the full height, and `through` lets touches pass where it
 * holds nothing. The two buttons come after it in `kids` and so stay above what is put in.
 * `btnGuss` stands 22 from the left and 34 from the bottom, which mirrors `btnRwd` of the running
 * page at the right edge; a page placed here should keep that corner free.
 */
export const GodMatchProcessorSkin = {
  w: 640,
  h: 1028,
  kids: [
    { is: 'group', id: 'contentGrp', top: 0, bottom: 0, w: 640, through: true },
    { is: 'ScaleButton', id: 'btnRule', skin: 'Button18Skin', label: '', right: 14, y: 146 },
    { is: 'ScaleButton', id: 'btnGuss', skin: 'BtnGetWaySkin', icon: 'nsls_icn_jc_png', label: '竞猜', x: 22, bottom: 34, w: 84, h: 84 },
  ],
} as const satisfies SkinData;

/** A stamp with the result of a player. */
export const GodMatchWinFailSignSkin = {
  w: 64,
  h: 56,
  kids: [{ is: 'image', id: 'imgSign', src: 'nsls_txt_sheng_png', cx: 0, cy: 0 }],
} as const satisfies SkinData;

// ---- sign-up ----

const step = <const F extends string, const N extends string>(x: number, y: number, [box, name]: readonly [F, N], medal: string) =>
  [
    { ...figure, id: box, x, y },
    {
      is: 'group',
      x: x - 98,
      y: y + 12,
      w: 196,
      h: 44,
      touch: false,
      kids: [
        { is: 'image', src: 'jw_bg_mcd01_png', ...whole },
        { is: 'image', src: medal, x: -6, cy: 0, w: 48, h: 50 },
        { ...value, id: name, size: 18, x: 44, cy: 0, w: 146, align: 'center' },
      ],
    },
  ] as const;

/**
 * For each place, the point given to `step` is where the figure stands; the plate is centred below
 * it, from `x - 98` to `x + 98`. The silhouettes are placed separately, with the same point at the
 * middle of their lower edge: `imgNone1` gives 245 + 75 = 320 and 122 + 190 = 312, the point of
 * `boxPlace1`. To move a place, change both. First stands in the middle and highest, second on the
 * left, third on the right. At the bottom, `txtSigned` lies on the spot of `btnSign`, so show one
 * of them at a time.
 */
export const GodMatchSignUpSkin = {
  w: 640,
  h: 1028,
  kids: [
    ...grounds('nsls_bg_bm_1_1_jpg', 'nsls_bg_bm_1_jpg'),
    {
      is: 'group',
      cy: -36,
      w: 640,
      h: 560,
      touch: false,
      touchKids: false,
      kids: [
        { ...onPicture, text: '上届联赛三强', size: 28, bold: true, color: COLOR.caption, stroke: 3, cx: 0, y: 0 },
        { is: 'image', id: 'imgNone2', src: 'phb_panel_rw01_png', x: 38, y: 232, w: 150, h: 190, alpha: 0.6 },
        { is: 'image', id: 'imgNone1', src: 'phb_panel_rw01_png', x: 245, y: 122, w: 150, h: 190, alpha: 0.6 },
        { is: 'image', id: 'imgNone3', src: 'phb_panel_rw01_png', x: 452, y: 282, w: 150, h: 190, alpha: 0.6 },
        ...step(320, 312, ['boxPlace1', 'txtPlace1'], 'nsls_icn_gj_png'),
        ...step(113, 422, ['boxPlace2', 'txtPlace2'], 'nsls_icn_yj_png'),
        ...step(527, 472, ['boxPlace3', 'txtPlace3'], 'nsls_icn_jj_png'),
      ],
    },
    {
      is: 'group',
      cx: 0,
      bottom: 24,
      w: 420,
      h: 190,
      kids: [
        { ...well, ...whole },
        { ...value, id: 'txtWindow', cx: 0, y: 20 },
        { ...value, id: 'txtBegin', cx: 0, y: 54 },
        { is: 'ScaleButton', id: 'btnSign', skin: 'Button3Skin', label: '报 名', cx: 0, bottom: 22, w: 200, h: 64 },
        { ...value, id: 'txtSigned', size: 24, color: COLOR.good, cx: 0, bottom: 40 },
      ],
    },
  ],
} as const satisfies SkinData;

// ---- matches ----

/** The bar of the days: each day's name stands above its point, date and state below. */
const days = { is: 'group', id: 'grpDays', x: 150, y: 138, w: 340, h: 100, touch: false, touchKids: false } as const;
/**
 * Points on the bar of days. Their middles fall at 8, 170 and 332, 162 apart, and at a height of
 * 21 + 15 = 36, the middle of the bar `titleBar` (31 + 5). A bar that is filled up to the second
 * day must therefore end near 170, half of its 332 plus its offset of 4.
 */
const point = { is: 'image', src: 'nsls_bar01_a_png', y: 21, w: 30, h: 30 } as const;
/**
 * One label holds a day's several lines, with the spacing keeping them apart. Its width of 162
 * equals the distance of the points, so neighbouring labels meet without overlapping, and at -73,
 * 89 and 251 they are centred on the points: -73 + 81 = 8. Changing the distance means changing
 * this width and the positions of points and labels together.
 */
const day = { ...onPicture, size: 18, w: 162, align: 'center', lineSpacing: 7, multiline: true } as const;

/**
 * A face with the name below it, both centred on `x`: the face starts 47 to the left, the name
 * half its width. The name wraps within `w`, so `w` has to fit the distance to the neighbour. In
 * the lower row the faces are 124 apart and `w` is 122: for `face4`, the name runs from 72 - 61 =
 * 11 to 133, and that of `face5` starts at 135.
 */
const finalist = <const F extends string, const N extends string>(face: F, name: N, x: number, y: number, w = 140) =>
  [
    { is: 'DressfaceView', id: face, x: x - 47, y, scale: 0.94 },
    { ...onPicture, id: name, size: 16, x: x - w / 2, y: y + 98, w, align: 'center', wrap: true, lineSpacing: 2 },
  ] as const;

/**
 * `grpMiddle`, the current match, and `grpFinal`, the ranking, cover the same area and neither
 * starts hidden; show one at a time. In the match, the right side is the left one moved by 320:
 * figures at 160 and 480, server plates at 80 and 400, stamps at 128 and 448. `imgNoAvatar` is
 * centred on the opponent's point (395 + 85 = 480), and the right plate has an id so that it can
 * be hidden with him. In the ranking, each medal stands 72 left of and 14 above its finalist's
 * point. `grpResult` and `txtNoRank` also share a place.
 */
export const GodMatchRunningSkin = {
  w: 640,
  h: 1028,
  kids: [
    ...grounds('nsls_bg_1_1_jpg', 'nsls_bg_1_jpg'),
    {
      ...days,
      kids: [
        { ...well, id: 'imgDays', x: -76, y: -4, w: 484, h: 104 },
        { is: 'image', id: 'titleBarDi', src: 'nsls_bar_di_png', y: 26, w: 340, h: 21 },
        { is: 'image', id: 'titleBar', src: 'nsls_jdt_png', x: 4, y: 31, w: 332, h: 10 },
        { ...point, id: 'imgDay0', x: -7 },
        { ...point, id: 'imgDay1', x: 155 },
        { ...point, id: 'imgDay2', x: 317 },
        { ...day, id: 'txtIndex0', x: -73 },
        { ...day, id: 'txtIndex1', x: 89 },
        { ...day, id: 'txtIndex2', x: 251 },
      ],
    },
    {
      is: 'group',
      id: 'grpMiddle',
      cy: 66,
      w: 640,
      h: 600,
      through: true,
      kids: [
        {
          is: 'group',
          id: 'grpTitle',
          cx: 0,
          y: 0,
          w: 380,
          h: 68,
          touch: false,
          touchKids: false,
          kids: [
            { ...well, ...whole },
            { ...caption, id: 'txtTitle', size: 22, bold: true, cx: 0, y: 8 },
            { ...value, id: 'txtTime', size: 18, cx: 0, y: 38 },
          ],
        },
        { is: 'image', id: 'imgNoAvatar', src: 'phb_panel_rw01_png', x: 395, y: 146, w: 170, h: 230, alpha: 0.7, touch: false },
        { ...figure, id: 'myAvatarGrp', x: 160, y: 382 },
        { ...figure, id: 'enemyAvatarGrp', x: 480, y: 382 },
        {
          is: 'group',
          id: 'scoreGrp',
          cx: 0,
          y: 196,
          w: 150,
          h: 116,
          touch: false,
          touchKids: false,
          kids: [
            { is: 'image', src: 'nsls_icn_vs_png', cx: 0, y: 0, w: 78, h: 62 },
            { ...onPicture, id: 'txtScore', size: 32, bold: true, color: COLOR.highlight, stroke: 3, cx: 0, y: 70 },
          ],
        },
        { ...pictureButton('btnReply', 'nsls_btn_hk_png', 104, 46), cx: 0, y: 330 },
        { is: 'image', src: 'nsls_panel_fwq_png', x: 80, y: 412, w: 160, h: 22, touch: false },
        { ...fighterInfo('grpInfoLeft', ['txtSvrLeft', 'txtNameLeft', 'txtLvlLeft', 'fntPowerLeft']), x: 40, y: 404 },
        { is: 'image', id: 'imgRightSvrDi', src: 'nsls_panel_fwq_png', x: 400, y: 412, w: 160, h: 22, touch: false },
        { ...fighterInfo('grpInfoRight', ['txtSvrRight', 'txtNameRight', 'txtLvlRight', 'fntPowerRight']), x: 360, y: 404 },
        { ...stamp, id: 'resultView1', x: 128, y: 96 },
        { ...stamp, id: 'resultView2', x: 448, y: 96 },
        { is: 'image', id: 'txtResult', cx: 0, y: 530, scale: 1.6, touch: false },
      ],
    },
    { ...pictureButton('btnRwd', 'nsls_icn_bx_png', 84, 84, '奖励'), right: 22, bottom: 34 },
    {
      is: 'group',
      id: 'grpFinal',
      cy: 66,
      w: 640,
      h: 600,
      touch: false,
      touchKids: false,
      kids: [
        { ...onPicture, text: '本届联赛八强', size: 28, bold: true, color: COLOR.caption, stroke: 3, cx: 0, y: 0 },
        ...finalist('face1', 'txtRankName1', 320, 60, 200),
        ...finalist('face2', 'txtRankName2', 130, 110, 200),
        ...finalist('face3', 'txtRankName3', 510, 110, 200),
        { is: 'image', src: 'nsls_icn_gj_png', x: 248, y: 46, w: 48, h: 50 },
        { is: 'image', src: 'nsls_icn_yj_png', x: 58, y: 96, w: 48, h: 50 },
        { is: 'image', src: 'nsls_icn_jj_png', x: 438, y: 96, w: 48, h: 50 },
        ...finalist('face4', 'txtRankName4', 72, 270, 122),
        ...finalist('face5', 'txtRankName5', 196, 270, 122),
        ...finalist('face6', 'txtRankName6', 320, 270, 122),
        ...finalist('face7', 'txtRankName7', 444, 270, 122),
        ...finalist('face8', 'txtRankName8', 568, 270, 122),
        { is: 'group', id: 'grpResult', cx: 0, y: 416, w: 400, h: 170 },
        { ...onPicture, id: 'txtNoRank', text: '本届联赛你未进入前三名', size: 22, cx: 0, y: 490 },
      ],
    },
  ],
} as const satisfies SkinData;

// ---- the replay ----

export const GodMatchFightSkin = {
  ...displaySize,
  kids: [
    {
      is: 'group',
      cx: 0,
      y: 130,
      w: 620,
      h: 88,
      touch: false,
      touchKids: false,
      kids: [
        { ...well, ...whole },
        { is: 'DressfaceView', id: 'faceLeft', x: 10, cy: 0, scale: 0.7 },
        { ...onPicture, id: 'txtNameLeft', size: 18, x: 90, y: 16 },
        { ...onPicture, id: 'txtTeamLeft', size: 18, color: COLOR.caption, x: 90, y: 48 },
        { is: 'DressfaceView', id: 'faceRight', right: 10, cy: 0, scale: 0.7 },
        { ...onPicture, id: 'txtNameRight', size: 18, right: 90, y: 16 },
        { ...onPicture, id: 'txtTeamRight', size: 18, color: COLOR.caption, right: 90, y: 48 },
        { is: 'image', src: 'nsls_icn_vs_png', cx: 0, cy: 0, w: 62, h: 50 },
      ],
    },
    {
      is: 'group',
      id: 'grpCaption',
      cx: 0,
      y: 232,
      w: 460,
      h: 56,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'rect', color: 0x0f0a24, alpha: 0.75, ...whole },
        { ...onPicture, id: 'txtCaption', size: 22, cx: 0, cy: 0 },
      ],
    },
  ],
} as const satisfies SkinData;

/** The result page of a replayed match: both players. */
export const WinGodMatchSkin = {
  w: 560,
  h: 120,
  kids: [
    { is: 'DressfaceView', id: 'faceLeft', x: 100, y: 0, scale: 0.84 },
    { ...onPicture, id: 'txtNameLeft', size: 18, x: 42, y: 92, w: 200, align: 'center' },
    { is: 'DressfaceView', id: 'faceRight', x: 376, y: 0, scale: 0.84 },
    { ...onPicture, id: 'txtNameRight', size: 18, x: 318, y: 92, w: 200, align: 'center' },
    { is: 'image', src: 'nsls_icn_vs_png', cx: 0, y: 16, w: 78, h: 62 },
    { ...stamp, id: 'resultLeft', x: 30, y: 14 },
    { ...stamp, id: 'resultRight', x: 466, y: 14 },
  ],
} as const satisfies SkinData;
