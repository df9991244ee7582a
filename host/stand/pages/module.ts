/*
 * Describes one fixed screen of 640 by 1062 as plain data: a frame and title, an upper tab bar, a
 * panel with two buttons, and a lower bar. Two label tables feed the two bars through `map`, and
 * an entry's index becomes both its tag and its horizontal place.
 */
import type { Kid, SkinData } from '#engine';

/**
 * The constant assertion keeps each pair a tuple, so unpacking gives a definite label and icon.
 * Buttons stand 102 apart, so the fourth starts at 306.
 */
const tabs = [
  ['装  备', 'btn_fun_2_png'],
  ['道  具', 'btn_fun_1002_png'],
  ['珍  宝', 'btn_fun_84_png'],
  ['合  成', 'btn_fun_75_png'],
] as const;
/**
 * The index picks the skin: 0 gets the first, 1 and 2 the middle one, anything later the last. At
 * a pitch of 157 a fifth label would start at 628, almost outside the screen.
 */
const kinds = ['全部', '材料', '宝箱', '碎片'];

/** A module in its frame, with tabs, a panel, buttons and the bar at the bottom. */
export const ModulePage: SkinData = {
  w: 640,
  h: 1062,
  kids: [
    { is: 'BackplaneView', w: 640, h: 1062 },
    { is: 'image', src: 'module_title_80_png', cx: 0, y: 11 },
    {
      is: 'TabBar',
      x: 6,
      y: 134,
      kids: kinds.map((label, i): Kid => ({
        is: 'TabBtn',
        skin: i === 0 ? 'TabBtn2Skin' : i < 3 ? 'TabBtn10Skin' : 'TabBtn3Skin',
        label,
        tag: i,
        x: i * 157,
        selected: i === 0,
      })),
    },
    { is: 'image', src: '3ji_bg_9g_02_png', x: 12, y: 196, w: 616, h: 660, grid: [24, 7, 26, 46] },
    { is: 'ScaleButton', skin: 'Button4Skin', label: '整理', fontSize: 24, x: 100, y: 876, w: 154, h: 60 },
    {
      is: 'ScaleButton',
      skin: 'Button3Skin',
      label: '一键使用',
      fontSize: 24,
      x: 386,
      y: 876,
      w: 154,
      h: 60,
      showEffect: true,
    },
    { is: 'image', src: 'common_101_png', x: 0, y: 952, w: 640, h: 110 },
    {
      is: 'BottomBar',
      id: 'tabBtn',
      name: 'init',
      right: 5,
      bottom: 6,
      h: 100,
      kids: tabs.map(([label, icon], i): Kid => ({
        is: 'TabBtn',
        skin: 'TabBtn5Skin',
        label,
        icon,
        tag: i,
        x: i * 102,
        w: 102,
        h: 100,
      })),
    },
  ],
};
