/*
 * Lays out the summoning screens: the pools with their two tabs, two hubs that hold pages above a
 * bar, and the popups for rewards and records. Tabs are told apart by tag and not by position: in
 * GodCallSkin the left tab has tag 1 and the right one tag 0. The stack of pools ends 110 above
 * the foot, which is the height of the tab strip, so both numbers must change together. In the
 * records popup the empty notice covers the same area as the scroller, so one of them has to be
 * hidden.
 */
import { Module } from '#core/jumps/modules';
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { hubBar, hubGround, hubPages } from '#skin/common/hub';
import { value, well, whole } from '#skin/common/pieces';

/** The pools of goddesses, each behind a banner at the foot. */
export const GodCallSkin = {
  w: 640,
  h: 1100,
  kids: [
    {
      is: 'group',
      id: 'group_bg',
      ...whole,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', id: 'img_bgTop', src: 'gjzh_bg03_jpg', x: 0, y: 0, w: 640, h: 256 },
        { is: 'image', id: 'img_bg', src: 'gjzh_bg02_jpg', x: 0, w: 640, top: 256, bottom: 0, minH: 1024 },
      ],
    },
    { is: 'rect', id: 'bgMask', color: COLOR.white, ...whole, bottom: 5, touch: false },
    { is: 'group', id: 'stackView', left: 0, right: 0, top: 0, bottom: 110, through: true },
    {
      is: 'group',
      left: 0,
      right: 0,
      bottom: 0,
      h: 110,
      kids: [
        { is: 'image', id: 'img_bottom', src: 'ns_bg_03_png', left: 0, right: 0, bottom: 0, touch: false },
        {
          is: 'TabBar',
          id: 'tabBtn',
          cx: -30,
          y: 4,
          w: 426,
          h: 100,
          kids: [
            { is: 'TabBtn', skin: 'TabBtn25Skin', icon: 'ns_zp_02ptzh_png', moduleId: Module.commonSummon, tag: 1, x: 0, w: 208, h: 100 },
            { is: 'TabBtn', skin: 'TabBtn25Skin', icon: 'ns_zp_03gjzh_png', moduleId: Module.summon, tag: 0, x: 218, w: 208, h: 100 },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Puts the pages first, then the ground and the bar, in a screen of 640 by 1100. The pages keep 52
 * free above and 109 below, which leaves them 939. The const type parameter keeps the bar's
 * literal types for the skin.
 */
const hubOf = <const B extends object>(bar: B) => ({ w: 640, h: 1100, kids: [{ ...hubPages, top: 52, bottom: 109 }, hubGround, bar] }) as const;

/**
 * The first and third entries carry a moduleId, and the shop entry has none.
 */
export const GodCallMainSkin = hubOf(
  hubBar([
    { label: '召  唤', icon: 'btn_fun_410_0_png', moduleId: Module.goddesses },
    { label: '女神商店', icon: 'btn_fun_20_3_png' },
    { label: '收集回馈', icon: 'btn_fun_410_1_png', moduleId: Module.contract },
  ]),
) satisfies SkinData;

/**
 * Neither entry is tied to a module here, unlike the first and third of GodCallMainSkin.
 */
export const GodCallRootSkin = hubOf(
  hubBar([
    { label: '召  唤', icon: 'btn_fun_410_0_png' },
    { label: '回馈礼包', icon: 'btn_fun_410_1_png' },
  ]),
) satisfies SkinData;

/**
 * Both reward lists spread this and add their own id, which has to differ within the skin.
 */
const rewards = { is: 'list', layout: 'tile', columns: 5, gap: [8, 4], rowClass: 'GridTipsItemView' } as const;

/** All rewards that a pool can give. */
export const GodCallRewardPreSkin = {
  w: 550,
  h: 800,
  kids: [
    { is: 'PopupBackPlaneView', id: 'panelBg', title: 'xb_title_jlzs01_png', w: 550, h: 800 },
    { ...well, x: 18, y: 80, w: 514, h: 282 },
    { is: 'image', src: 'xb_txt_jpjl_png', cx: 0, y: 90 },
    { is: 'scroller', x: 34, y: 130, w: 486, h: 224, kids: [{ ...rewards, id: 'list_heightReward' }] },
    { ...well, x: 18, y: 370, w: 514, h: 396 },
    { is: 'image', src: 'xb_txt_qtjl_png', cx: 0, y: 380 },
    { is: 'scroller', x: 34, y: 420, w: 486, h: 336, kids: [{ ...rewards, id: 'list_otherReward' }] },
  ],
} as const satisfies SkinData;

/**
 * Two tabs of 200 with 8 between them fill the bar's 408. Each use adds its label, tag and x.
 */
const tab = { is: 'TabBtn', skin: 'TabBtn6Skin', w: 200, h: 44, y: 0 } as const;

/** The records of a pool: those of all players, and the player's own. */
export const GodCallRecodeSkin = {
  w: 498,
  h: 640,
  kids: [
    { is: 'PopupBackPlaneView', id: 'panel_bg', title: 'ns_title_zhjl_png', w: 498, h: 640 },
    {
      is: 'TabBar',
      id: 'tabBtn',
      cx: 0,
      y: 84,
      w: 408,
      h: 44,
      kids: [
        { ...tab, label: '全服记录', tag: 0, x: 0 },
        { ...tab, label: '个人记录', tag: 1, x: 208 },
      ],
    },
    { ...well, x: 18, y: 130, w: 462, h: 476 },
    {
      is: 'scroller',
      id: 'scroll_recode',
      x: 24,
      y: 140,
      w: 450,
      h: 456,
      kids: [{ is: 'list', id: 'list_recode', layout: 'column', gap: 0, rowClass: 'GodCallRecodeRender', virtual: true }],
    },
    { is: 'group', id: 'group_noneRecode', x: 24, y: 140, w: 450, h: 456, kids: [{ ...value, text: '暂无记录', color: COLOR.quiet, cx: 0, cy: 0 }] },
  ],
} as const satisfies SkinData;

/**
 * The line at y 43 fills the last pixel of the 44, so rows are divided although the list has a gap
 * of 0. It stops 6 short of both sides.
 */
export const GodCallRecodeRenderSkin = {
  w: 450,
  h: 44,
  kids: [
    { ...value, id: 'lbl_content', size: 18, x: 10, cy: 0 },
    { is: 'rect', color: 0x6a55b8, alpha: 0.4, x: 6, y: 43, w: 438, h: 1 },
  ],
} as const satisfies SkinData;
