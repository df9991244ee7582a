/*
 * Describes the popups for choosing a job, changing it, previewing its skills and celebrating the
 * first choice. The first two share the size, the frame, the buttons and the pair of jobs, and
 * pair derives each height from y: with 154 its ground spans 130 to 358 and the next text stands
 * at 378, with 112 it spans 88 to 316 and the next text stands at 336. The selection frame starts
 * around the second job, 12 outside its picture, so around the first it would need x 72 - 12 = 60.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { value, well } from '#skin/common/pieces';
import { successClose, successGround, successInfo, successSize, successStage } from '#skin/common/frame/success';
import { heading, ornamented, text, trait } from './parts.ts';

/**
 * Used for the popup and for its frame, so that the two can't drift apart. The ground in pair
 * relies on this width: 22 + 500 leaves 22 on the right.
 */
const size = { w: 544, h: 560 } as const;
/**
 * Has to be the first kid, since later kids are drawn over it. TransPreSkillSkin has its own frame
 * because its height and title differ.
 */
const frame = { is: 'PopupBackPlaneView', id: 'bgView', title: 'jn_txt_zz_png', ...size } as const;

/** The two jobs side by side, their pictures at `y`. */
const pair = (y: number) =>
  [
    { ...well, x: 22, y: y - 24, w: 500, h: 228 },
    { is: 'image', id: 'imgJob1', src: 'qhzy_icn_kz_png', x: 72, y, w: 150, h: 150 },
    { is: 'image', id: 'imgJob2', src: 'qhzy_icn_js_png', x: 322, y, w: 150, h: 150 },
    { is: 'image', id: 'imgSelect', src: 'btn_xz_png', x: 310, y: y - 12, w: 174, h: 174, touch: false },
    { ...heading, id: 'txtJob1', cx: -125, y: y + 168 },
    { ...heading, id: 'txtJob2', cx: 125, y: y + 168 },
  ] as const;

/**
 * Each button is 82 from its edge, so they span 82 to 241 and 303 to 462. Their top is at 560 - 32
 * - 60 = 468, and the content above has to end before that.
 */
const buttons = [
  { is: 'ScaleButton', id: 'btncal', skin: 'Button4Skin', fontSize: 24, label: '取消', x: 82, bottom: 32, w: 159, h: 60 },
  { is: 'ScaleButton', id: 'btnCommon', skin: 'Button3Skin', fontSize: 24, label: '确认', right: 82, bottom: 32, w: 159, h: 60 },
] as const;

/** The first choice of a job. */
export const SwitchJobNoUseSkin = {
  ...size,
  kids: [
    frame,
    { ...ornamented({ is: 'image', src: 'jn_txt_xzzy_png' }), y: 86 },
    ...pair(154),
    { ...value, id: 'txtTrait', cx: 0, y: 378 },
    { ...text, text: '注：转职后也可以切换职业', cx: 0, y: 420, color: COLOR.good },
    ...buttons,
  ],
} as const satisfies SkinData;

/** The change to the other job. */
export const SwitchJobSkin = {
  ...size,
  kids: [
    frame,
    ...pair(112),
    { is: 'image', src: 'jn_bq_yx_png', x: 36, y: 100 },
    { is: 'image', src: 'jn_icn_jt02_png', cx: -4, y: 176 },
    { ...value, id: 'txt1', text: '切换技能职业将无损继承技能等级', cx: 0, y: 336, color: COLOR.good },
    { ...well, x: 122, y: 382, w: 300, h: 60 },
    { is: 'image', src: 'jn_txt_xh_png', x: 150, y: 395 },
    { is: 'image', id: 'imgCost', x: 236, y: 393, w: 76, h: 76, scale: 0.5 },
    { ...value, id: 'txtCost', x: 282, y: 402 },
    ...buttons,
  ],
} as const satisfies SkinData;

/** All skills of a job. */
export const TransPreSkillSkin = {
  w: 544,
  h: 820,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'jn_title_zzyl_png', w: 544, h: 820 },
    { is: 'image', id: 'imgType', src: 'zzyl_icn_kz_png', x: 32, y: 88, w: 110, h: 110 },
    { is: 'image', id: 'gudType', src: 'jn_bg_sxb01_png', x: 162, y: 88, w: 360, h: 110 },
    { ...heading, id: 'txtJob', size: 26, x: 184, y: 108 },
    { ...trait, id: 'txtType', x: 184, y: 152, w: 320 },
    { ...ornamented({ is: 'image', src: 'jn_txt_jnts_png' }), y: 208 },
    {
      is: 'scroller',
      x: 22,
      y: 250,
      w: 500,
      h: 538,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'transList', layout: 'column', gap: 6, rowClass: 'TransSkill1Render' }],
    },
  ],
} as const satisfies SkinData;

/** Celebrates the first choice of a job. */
export const SkillTransAniSkin = {
  ...successSize,
  kids: [
    ...successStage('jn_bg_zzcg_png'),
    {
      ...successInfo,
      kids: [
        successGround,
        { is: 'image', id: 'imgType', src: 'zzyl_icn_kz_png', x: 96, y: 12, w: 110, h: 110, scale: 0.8 },
        { is: 'image', id: 'imgTxt', src: 'jn_txt_01dtbf_png', x: 198, y: 40 },
        { ...ornamented({ is: 'image', src: 'zs_txt_xjs_png' }), y: 106 },
        { is: 'list', id: 'skillList', cx: 0, y: 148, layout: 'row', gap: 26, rowClass: 'SkillItemGridBase' },
        successClose,
      ],
    },
  ],
} as const satisfies SkinData;
