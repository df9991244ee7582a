import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { name, onPicture, round, side, value, well } from '#skin/module/goddess/parts';

const edges = { left: 0, right: 0, top: 0, bottom: 0 } as const;

/** The pools of goddesses, each behind a banner at the foot. */
export const GodCallSkin = {
  w: 640,
  h: 1062,
  kids: [
    {
      is: 'group',
      id: 'group_bg',
      ...edges,
      touchKids: false,
      kids: [
        { is: 'image', id: 'img_bg', src: 'gjzh_bg03_jpg', ...edges },
        { is: 'image', id: 'img_bgTop', left: 0, right: 0, top: 0, visible: false },
      ],
    },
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
            { is: 'TabBtn', skin: 'TabBtn25Skin', icon: 'ns_zp_02ptzh_png', moduleId: 160, tag: 1, x: 0, w: 208, h: 100 },
            { is: 'TabBtn', skin: 'TabBtn25Skin', icon: 'ns_zp_03gjzh_png', moduleId: 161, tag: 0, x: 218, w: 208, h: 100 },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;

/** What a summons costs, above its button. */
const cost = <I extends string, L extends string>(icon: I, label: L, cx: number) =>
  ({
    is: 'group',
    cx,
    bottom: 88,
    layout: 'row',
    gap: 4,
    valign: 'middle',
    touchKids: false,
    kids: [
      { is: 'image', id: icon, w: 36, h: 36 },
      { ...onPicture, id: label },
    ],
  }) as const;

/** A pool, with one of those whom it may bring. */
export const GodPoolSkin = {
  w: 640,
  h: 952,
  kids: [
    { is: 'group', id: 'group_effect', cx: 0, cy: 20, touchKids: false },
    { is: 'group', id: 'group_god', cx: 0, cy: 130, scale: 0.86, touchKids: false },
    { is: 'image', id: 'img_title', x: 16, y: 146, touch: false },
    {
      is: 'group',
      x: 16,
      y: 196,
      layout: 'row',
      gap: 6,
      valign: 'middle',
      kids: [
        { is: 'image', id: 'img_itemIcon', w: 40, h: 40 },
        { ...onPicture, id: 'lbl_hasNum' },
      ],
    },
    { ...side, id: 'img_preViewReward', skin: round('js_btn_yl_png'), label: '预览', y: 146 },
    { ...side, id: 'img_recode', skin: round('wjzt_btn_jsjl_png'), label: '记录', y: 242 },
    { ...side, id: 'btn_wish', skin: round('ns_btn_xyd_png'), label: '心愿', y: 338 },
    {
      is: 'group',
      left: 0,
      right: 0,
      bottom: 0,
      h: 196,
      kids: [
        { is: 'rect', color: 0x0f0a24, ...edges, alpha: 0.78, touch: false },
        { ...name, id: 'lbl_rate', size: 18, cx: 0, y: 12 },
        cost('img_one', 'costOneItem', -140),
        cost('img_ten', 'costTenItem', 140),
        { is: 'ScaleButton', id: 'btn_one', skin: 'Button2Skin', label: '召唤1次', w: 170, h: 59, cx: -140, bottom: 20 },
        { is: 'ScaleButton', id: 'btn_ten', skin: 'Button1Skin', label: '召唤10次', w: 170, h: 59, cx: 140, bottom: 20 },
        { ...value, id: 'lbl_today', size: 18, color: COLOR.quiet, cx: 0, y: 46 },
      ],
    },
    { is: 'checkBox', id: 'select_skipAnimation', skin: 'CheckBoxSkin', label: '跳过动画', x: 12, bottom: 122, scale: 0.8 },
  ],
} as const satisfies SkinData;

const rewards = { is: 'list', layout: 'tile', columns: 5, gap: [8, 4], rowClass: 'GridTipsItemView' } as const;

/** Everything that a pool can bring. */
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

const tab = { is: 'TabBtn', skin: 'TabBtn6Skin', w: 200, h: 44, y: 0 } as const;

/** What was drawn, by everybody or by the player. */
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
      kids: [{ is: 'list', id: 'list_recode', layout: 'column', gap: 0, rowClass: 'GodCallRecodeRender' }],
    },
    { is: 'group', id: 'group_noneRecode', x: 24, y: 140, w: 450, h: 456, kids: [{ ...value, text: '暂无记录', color: COLOR.quiet, cx: 0, cy: 0 }] },
  ],
} as const satisfies SkinData;

export const GodCallRecodeRenderSkin = {
  w: 450,
  h: 44,
  kids: [
    { ...value, id: 'lbl_content', size: 18, x: 10, cy: 0 },
    { is: 'rect', color: 0x6a55b8, alpha: 0.4, x: 6, y: 43, w: 438, h: 1 },
  ],
} as const satisfies SkinData;
