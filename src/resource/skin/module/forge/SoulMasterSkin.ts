/*
 * Lays out a popup with a map that scrolls sideways, the map itself, one node on it, and a dialog
 * for choosing a skill. The popup's scroller holds one `SoulMasterInfoView`; the map is 1200 wide
 * behind a window of 514, and both are 434 high, so there is nothing to scroll vertically. Fifteen
 * nodes are placed by index when the module loads.
 */
import { Module } from '#core/jumps/modules';
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';

/**
 * The chapter name and the two arrows stand inside the scroller's area, which ends at 136 + 434 =
 * 570. They are listed after it so that they stay above the map and do not scroll with it.
 */
export const SoulMasterSkin = {
  w: 550,
  h: 756,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'jljc_title_jljc_png', ...whole },
    { is: 'CombatModuleView', id: 'combatView', bindModuleId: Module.soul, cx: 0, y: 82 },
    {
      is: 'scroller',
      id: 'scroller',
      x: 18,
      y: 136,
      w: 514,
      h: 434,
      vertical: 'off',
      bounce: false,
      kids: [{ is: 'group', id: 'boxMap', kids: [{ is: 'SoulMasterInfoView', id: 'infoView' }] }],
    },
    { ...onPicture, id: 'lblChapter', size: 24, bold: true, color: COLOR.caption, cx: 0, y: 530, touch: false },
    { is: 'ScaleButton', id: 'btnLeft', skin: 'ButtonLeft4Skin', x: 160, y: 524 },
    { is: 'ScaleButton', id: 'btnRight', skin: 'ButtonRight4Skin', x: 339, y: 524 },
    { ...well, x: 18, y: 578, w: 514, h: 48 },
    { is: 'image', src: 'jlds_panel_dqzbzdj_png', x: 140, y: 586, w: 200, h: 32 },
    { ...value, id: 'lblSumLvl', size: 24, bold: true, x: 348, y: 588 },
    { is: 'ScaleButton', id: 'btnAct', skin: 'Button3Skin', fontSize: 24, label: '激活', w: 159, h: 60, cx: 0, y: 656 },
    { is: 'MaxLimitView', id: 'maxView', maxDesc: '已全部激活', cx: 0, y: 668, scale: 0.9 },
    { is: 'BtnGetWayRender', id: 'btnReset', x: 36, y: 638 },
    { is: 'CommentBtnView', id: 'btnComment', x: 432, y: 638 },
  ],
} as const satisfies SkinData;

/** The y positions of the nodes, repeated along the way, so that it winds up and down. */
const HEIGHTS = [250, 130, 60, 190, 240, 90];
/**
 * Node 0 stands at (24, 270). Node 14 takes the height at index 14 % 6 = 2 and stands at (1074,
 * 80), so with its 84 px it ends at 1158, inside the map. The remainder keeps the index within the
 * array, which is why the `!` holds.
 */
const node = <N extends number>(n: N) => ({ is: 'SoulMasterItemView', id: `item${n}`, x: 24 + 75 * n, y: HEIGHTS[n % HEIGHTS.length]! + 20 }) as const;
/**
 * Three of these make up the map's width of 1200.
 */
const ground = { is: 'image', w: 400, h: 434 } as const;

/**
 * With `scaleX: -1` the middle picture runs leftwards from its x, so x 800 covers 400 to 800. The
 * lines come before the nodes, which keeps them underneath.
 */
export const SoulMasterInfoSkin = {
  w: 1200,
  h: 434,
  kids: [
    { ...ground, id: 'imgBg0' },
    // Mirrored, so that it meets its neighbours without a seam.
    { ...ground, id: 'imgBg1', x: 800, scaleX: -1 },
    { ...ground, id: 'imgBg2', x: 800 },
    { is: 'group', id: 'boxLines', touch: false, touchKids: false },
    {
      is: 'group',
      id: 'boxNodes',
      kids: [node(0), node(1), node(2), node(3), node(4), node(5), node(6), node(7), node(8), node(9), node(10), node(11), node(12), node(13), node(14)],
    },
  ],
} as const satisfies SkinData;

/**
 * The uses add only the id and y.
 */
const level = { ...onPicture, size: 18, cx: 0 } as const;

/**
 * `boxDian` and `boxSkill` fill the same cell, and code has to pick one of them. `boxProp` sits
 * above the cell, from y -36 to -4. Its `imgProp` has no width here, so that has to be set to suit
 * the text.
 */
export const SoulMasterItemSkin = {
  w: 84,
  h: 84,
  touchKids: false,
  kids: [
    { is: 'image', id: 'imgSelect', src: 'scene_circle_png', x: 42, y: 42, w: 120, h: 120, ax: 60, ay: 60, touch: false },
    {
      is: 'group',
      id: 'boxDian',
      ...whole,
      kids: [
        { is: 'image', src: 'jlds_icn_dian_png', cx: 0, cy: 0, w: 42, h: 42 },
        { ...level, id: 'lblDian', y: 68 },
      ],
    },
    {
      is: 'group',
      id: 'boxSkill',
      ...whole,
      kids: [
        { is: 'image', src: 'dz_qh_bg_03_png', cx: 0, cy: 0, w: 72, h: 72 },
        { is: 'image', id: 'imgSkill', cx: 0, cy: 0, w: 56, h: 56 },
        { ...level, id: 'lblSkill', y: 100 },
      ],
    },
    {
      is: 'group',
      id: 'boxProp',
      y: -36,
      w: 84,
      h: 32,
      visible: false,
      kids: [
        { is: 'rect', id: 'imgProp', color: 0x0f0a24, alpha: 0.85, cx: 0, h: 32 },
        { ...value, id: 'lblProp', cx: 0, cy: 0 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Three cells of 130 with gaps of 12 take 414 and fit into the well's 446; a fourth would not.
 */
export const SoulMasterSkillSkin = {
  w: 490,
  h: 380,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '提示', ...whole },
    { ...caption, id: 'lblTips', cx: 0, y: 80 },
    { ...well, x: 22, y: 118, w: 446, h: 150 },
    { is: 'list', id: 'lstSkill', cx: 0, y: 130, layout: 'row', gap: 12, rowClass: 'SoulMasterSkillRender' },
    { is: 'ScaleButton', id: 'btnCommon', skin: 'Button3Skin', fontSize: 24, label: '激活', w: 159, h: 60, cx: 0, y: 288 },
  ],
} as const satisfies SkinData;

/**
 * The three pictures differ in size but share the centre y 48: 4 + 44, 16 + 32 and 0 + 48.
 */
export const SoulMasterSkillRenderSkin = {
  w: 130,
  h: 128,
  touchKids: false,
  kids: [
    { is: 'image', src: 'dz_qh_bg_03_png', cx: 0, y: 4, w: 88, h: 88 },
    { is: 'image', id: 'imgIcon', cx: 0, y: 16, w: 64, h: 64 },
    { is: 'image', id: 'imgSelect', src: 'sd_xz_png', cx: 0, y: 0, w: 96, h: 96, visible: false },
    { ...value, id: 'lblProp', cx: 0, y: 102 },
  ],
} as const satisfies SkinData;
