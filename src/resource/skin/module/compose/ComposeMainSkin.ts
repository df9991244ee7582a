/*
 * Frames the compose pages: an area for the current page on top, and below it a bar with seven
 * tabs that scrolls sideways. A tab carries the module it stands for, so the code that opens pages
 * can work from the tab alone.
 */
import { Module } from '#core/jumps/modules';
import type { SkinData } from '#engine';

/** The distance from tab to tab. At this distance all seven fit into the row. */
const PITCH = 74;
/**
 * The tag also sets the place, so tags must run from 0 without gaps. Scaled by 0.8, a tab is 67.2
 * wide; the seventh starts at 6 * 74 = 444 and ends at 511.2, inside the 520 of the scroller. An
 * eighth would have to be scrolled to.
 */
const tab = (tag: number, label: string, moduleId: number, icon: string) =>
  ({
    is: 'TabBtn',
    skin: 'TabGetWaySkin',
    gradients: '0,#ffffff;0.5,#fff9e3;1,#c0a175',
    w: 84,
    h: 94,
    scale: 0.8,
    x: tag * PITCH,
    y: 12,
    tag,
    label,
    moduleId,
    icon,
  }) as const;

/** The pages of composing, above their row of tabs. */
export const ComposeMainSkin = {
  w: 640,
  h: 947,
  kids: [
    { is: 'group', id: 'group_content', left: 0, right: 0, top: 0, bottom: 100, through: true },
    { is: 'image', src: 'common_100_png', left: 0, right: 0, bottom: 0, h: 100, touch: false },
    {
      is: 'scroller',
      id: 'scroll_tab',
      cx: 0,
      bottom: 4,
      w: 520,
      h: 94,
      vertical: 'off',
      kids: [
        {
          is: 'TabBar',
          id: 'tabBtn',
          kids: [
            tab(0, '女神首饰', Module.jewelryCompose, 'hc_btn_1_png'),
            tab(1, '图纸合成', Module.blueprintCompose, 'hc_btn_2_png'),
            tab(2, '道具合成', Module.compose, 'hc_btn_2_png'),
            tab(3, '材料合成', Module.materialCompose, 'hc_btn_2_png'),
            tab(4, '符文研究', Module.runeCompose, 'hc_btn_3_png'),
            tab(5, '塔罗合成', Module.tarotCompose, 'hc_btn_tlhc_png'),
            tab(6, '铭文合成', Module.inscriptionCompose, 'mw_icn_mwhc_png'),
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;
