/*
 * Lays out the stage page with its row of tabs, the small views placed on it, and the screens
 * around a stage fight. The page places those views by class name, and the sizes of the entrance
 * to the rewards, the chronicle progress and the bonus skill are set by their own skins further
 * down. Blocks on the page hang partly from the top and partly from the bottom, so that one of
 * them takes up the change when the height differs. The layouts are constants built once on
 * loading, and their ids are what other code can hold on to.
 */
import { Module } from '#core/jumps/modules';
import type { SkinData } from '#engine';
import { displaySize } from '#skin/common/battle/displays';
import { COLOR } from '#skin/common/colors';
import { besideGoddess, hub } from '#skin/common/hub';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';
import { effects, medallion } from './parts.ts';

/**
 * The frame comes from hub(), so this skin is the one here without its own satisfies check. A
 * label and its moduleId belong together: when entries are moved or added, keep the pair in one
 * object, or a tab would carry the name of another module. The spaces inside the two-character
 * labels are part of the text.
 */
export const GKDianSkin = hub(
  [
    { label: '关  卡', moduleId: Module.stage },
    { label: '神恩之路', moduleId: Module.growthGoals },
    { label: '世  界', moduleId: Module.worldMap },
    { label: '编年史', moduleId: Module.chronicle },
  ],
  besideGoddess,
);

/**
 * The shared column: 12 on either side of 616 makes the page's 640. Each block adds its own
 * vertical place. At the height of 947 the boss ends at 519, the ranking runs from 527 to 635, the
 * experience from 641 to 703 and the drops from 709 to 837. The ranking has a top and a bottom but
 * no height, so it alone grows on a taller page. A change to the height of the experience or the
 * drops has to be carried into the bottom values of the blocks above.
 */
const block = { is: 'group', x: 12, w: 616 } as const;

/** The stage that is being played: its boss, who is ahead, and what a victory brings. */
export const GuanKaSkin = {
  w: 640,
  h: 947,
  kids: [
    {
      ...block,
      id: 'bossGroup',
      y: 134,
      h: 385,
      kids: [
        { is: 'image', id: 'imgMap', w: 616, h: 385, touch: false },
        { is: 'RewardFigure', id: 'figure', cx: 0, y: 64, w: 300, h: 270 },
        { ...well, cx: 0, y: 10, w: 320, h: 48 },
        { ...onPicture, id: 'txtTitle', cx: 0, y: 21, size: 24, bold: true, color: COLOR.caption },
        { ...onPicture, id: 'txtMonsterName', cx: 0, y: 344, size: 22, bold: true },
        { ...medallion('gk_btn_zj_png', '章节'), id: 'btnChapter', right: 14, y: 72 },
        { is: 'GkPassEnterView', id: 'btnGkRwd', right: 4, y: 176 },
        { is: 'GkRewardView', id: 'rewardView', x: 8, y: 72 },
        { is: 'BnsPortSkillView', id: 'skillView', x: 16, y: 262 },
      ],
    },
    {
      ...block,
      top: 527,
      bottom: 312,
      kids: [
        { ...well, ...whole },
        {
          is: 'scroller',
          x: 16,
          w: 480,
          top: 3,
          bottom: 3,
          horizontal: 'off',
          kids: [{ is: 'list', id: 'rankList', layout: 'column', gap: 0, rowClass: 'GkSpRankRender' }],
        },
        { ...value, id: 'txtNoRank', text: '还没有人通过第一关', x: 16, w: 480, cy: 0, align: 'center', color: COLOR.quiet },
        { ...medallion('gk_btn_ph_png', '排行'), id: 'btnRank', right: 18, cy: 0 },
      ],
    },
    {
      ...block,
      id: 'expGrp',
      bottom: 244,
      h: 62,
      kids: [
        { ...well, ...whole },
        {
          is: 'group',
          x: 20,
          cy: 0,
          layout: 'row',
          gap: 12,
          valign: 'middle',
          kids: [
            { ...caption, text: '挂机经验' },
            { ...value, id: 'txtExp' },
            { is: 'image', src: 'jw_icn_jt02_png', w: 30, h: 30 },
            { ...value, id: 'txtNextExp', color: COLOR.good, bold: true },
          ],
        },
        { is: 'ScaleButton', id: 'btnQiang', skin: 'Button4Skin', label: '我要变强', right: 8, cy: 0, w: 128, h: 50 },
      ],
    },
    {
      ...block,
      id: 'rwdGrp',
      bottom: 110,
      h: 128,
      kids: [
        { ...well, ...whole },
        { ...caption, text: '首领\n掉落', x: 20, cy: 0 },
        { is: 'list', id: 'rewardList', cx: 26, y: 10, layout: 'row', gap: 14, rowClass: 'GridTipsItemView' },
      ],
    },
    { is: 'ScaleButton', id: 'btnChallenge', skin: 'Button1Skin', label: '挑战首领', cx: 0, bottom: 44, w: 200, h: 60 },
    { is: 'group', id: 'countGrp', cx: 0, bottom: 20, kids: [{ ...value, id: 'txtCount', size: 18 }] },
  ],
} as const satisfies SkinData;

/** The way to the rewards of passed stages. */
export const GkPassEnterSkin = {
  w: 100,
  h: 112,
  touchKids: false,
  kids: [
    { is: 'image', src: 'gk_icn_gk_png', cx: 0, y: 0, w: 72, h: 72 },
    { ...onPicture, text: '通关奖励', cx: 0, y: 68, size: 18, bold: true },
    { ...onPicture, id: 'txtRemain', cx: 0, y: 91, size: 16, color: COLOR.time },
    { is: 'image', id: 'imgHas', src: 'gk_txt_klq_png', cx: 0, y: 88, w: 72, h: 26, visible: false },
  ],
} as const satisfies SkinData;

/** Shows how many stages are left until the next chronicle. */
export const GkRewardSkin = {
  w: 112,
  h: 120,
  touchKids: false,
  kids: [
    {
      is: 'group',
      id: 'rewardGrp',
      ...whole,
      kids: [
        { is: 'image', id: 'rdIcon', src: 'gk_icn_bns_png', cx: 0, y: 0, w: 72, h: 72 },
        { ...onPicture, id: 'txtRdState', text: '女神编年史', cx: 0, y: 70, size: 18, bold: true },
        {
          is: 'group',
          id: 'grp_bar',
          cx: 0,
          y: 96,
          w: 100,
          h: 20,
          kids: [
            { is: 'image', id: 'imgBg', src: 'gk_rwd_bar01_png', w: 100, h: 20 },
            { is: 'image', id: 'rdBar', src: 'gk_rwd_bar02_png', x: 3, y: 3, w: 94, h: 13 },
            { ...onPicture, id: 'txtPrg', text: '1/5', cx: 0, cy: 0, size: 15 },
          ],
        },
        { is: 'image', id: 'img_tip', src: 'icn_yd_png', x: 76, y: 0, w: 20, h: 20, visible: false },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Gives two pictures in one place: the fixed dot below, and above it the group whose id ends in n,
 * which can be switched by itself. The dots stand 18 apart, from x 5 for n = 1 to x 77 for n = 5,
 * which ends at 90 within the skill's width of 96. The type of n admits 1 to 5 only; a sixth dot
 * would begin at 95 and leave the view. Both entries repeat the formula for x, so change them
 * together.
 */
const point = <const N extends 1 | 2 | 3 | 4 | 5>(n: N) =>
  [
    { is: 'image', src: 'main_icn_fy02_png', x: n * 18 - 13, y: 80, w: 13, h: 13 },
    { ...effects, id: `dian${n}`, x: n * 18 - 13, y: 80, w: 13, h: 13, kids: [{ is: 'image', src: 'main_icn_fy01_png', w: 13, h: 13 }] },
  ] as const;

/** The bonus skill: its icon fills with its energy. */
export const BnsPortSkillSkin = {
  w: 96,
  h: 98,
  touchKids: false,
  kids: [
    { is: 'image', id: 'imgEmpty', x: 16, y: 8, w: 64, h: 64, color: 0x555566 },
    { is: 'image', id: 'img_icon', x: 16, y: 8, w: 64, h: 64 },
    ...point(1),
    ...point(2),
    ...point(3),
    ...point(4),
    ...point(5),
  ],
} as const satisfies SkinData;

/**
 * Takes its size from displaySize and adds nothing but the skill, measured from the left and
 * bottom edges so that it keeps its distance from that corner. The id skillView is the same as on
 * the stage page.
 */
export const StageBossFightSkin = { ...displaySize, kids: [{ is: 'BnsPortSkillView', id: 'skillView', left: 92, bottom: 296 }] } as const satisfies SkinData;

/**
 * A state lists only what differs from the kids as declared. dark is empty and so keeps the
 * picture given above, while light swaps the src and leaves the size at 17. The key imgDian has to
 * match the id of the kid, so renaming one means renaming the other.
 */
export const PowerDianRenderSkin = {
  w: 17,
  h: 17,
  kids: [{ is: 'image', id: 'imgDian', src: 'main_icn_fy02_png', w: 17, h: 17 }],
  states: { dark: {}, light: { imgDian: { src: 'main_icn_fy03_png' } } },
} as const satisfies SkinData;

/** A banner with a start button, before the player's very first fight. */
export const FristNormalSkin = {
  w: 640,
  h: 420,
  kids: [
    { is: 'image', src: 'gk_banner_kszd_png', cx: 0, y: 0, w: 616, h: 330 },
    { is: 'ScaleButton', id: 'btnEnter', skin: 'Button1Skin', label: '开始战斗', cx: 0, bottom: 10, w: 200, h: 60 },
  ],
} as const satisfies SkinData;

/** The stage on which a chapter's goddess awakens. */
export const GkJhGodnessSkin = {
  w: 640,
  h: 1136,
  kids: [
    { is: 'group', id: 'group_bg', ...whole, kids: [{ is: 'image', src: 'gk_bg_jhns_jpg', cx: 0, cy: 0 }] },
    { is: 'group', id: 'group_di', ...whole },
    { is: 'group', id: 'group_img', ...whole },
    { ...effects, id: 'group_dbEff', cx: 0, cy: 0 },
  ],
} as const satisfies SkinData;
