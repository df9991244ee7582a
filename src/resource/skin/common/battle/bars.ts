import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';

/** Readable on any field and on both parts of a bar. */
const outlined = { is: 'label', stroke: 1.6 } as const;
const middle = { cx: 0, cy: 0 } as const;

/** A team's energy for its large skill. The fill is uncovered from the left, 100 wide in all. */
export const AngryBarSkin = {
  w: 442,
  h: 37,
  kids: [
    { is: 'image', src: 'main_bg_nqz_png', x: 0, y: 0 },
    {
      is: 'group',
      cx: 0,
      y: 0,
      through: true,
      kids: [
        { is: 'label', id: 'txtValue', x: 152, y: 0, w: 140, h: 36, valign: 'middle', size: 18, stroke: 1 },
        {
          is: 'group',
          w: 142,
          h: 36,
          through: true,
          kids: [
            // The groups hold animations, which play around their own origin.
            { is: 'group', id: 'boxGod', x: 18, y: 18 },
            { is: 'image', id: 'imgProDi', src: 'main_bg_nqzttd_png', x: 36, y: 10 },
            { is: 'image', id: 'imgPro', src: 'main_bg_nqztt_png', x: 39, y: 12 },
            { is: 'group', id: 'grp', x: 39, y: 18 },
            { is: 'group', id: 'boxTrigger', x: 139, y: 18 },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;

/** A boss of the battlefield between servers; frame and ornament tell its camp. */
export const BossTitleHpBarSkin = {
  w: 280,
  h: 104,
  kids: [
    { is: 'image', src: 'ltBoss_bar01_png', x: 97, y: 54 },
    { is: 'image', id: 'imgBar', src: 'ltBoss_bar02_png', x: 100, y: 57, w: 172, grid: [7, 4, 158, 4] },
    { is: 'image', id: 'imgKuang', src: 'ltBoss_ss_lz01_png', x: 0, y: 0 },
    { is: 'group', x: 18, y: 18, w: 68, h: 68, kids: [{ is: 'image', id: 'imgIcon', src: 'body_head_501_png', ...middle, scale: 0.8 }] },
    { is: 'image', id: 'imgHuawen', src: 'ltBoss_ss_lz02_png', x: 0, y: 0 },
    { ...outlined, id: 'txtMonsName', text: '怪物名字', x: 108, y: 26, w: 150, h: 26, valign: 'middle', size: 19, color: COLOR.highlight, multiline: false },
    { ...outlined, id: 'txtHp', text: '222/222', x: 111, y: 52, w: 150, h: 24, align: 'center', valign: 'middle', size: 16, multiline: false },
  ],
} as const satisfies SkinData;

/** A boss with the time that is left. */
export const BossTitleHpBar1Skin = {
  w: 278,
  h: 83,
  kids: [
    { is: 'image', src: 'cwjhd_bg_xt_png', x: 84, y: 55 },
    { is: 'image', id: 'imgBar', src: 'sy_xtz_png', x: 88, y: 58, w: 172, grid: [7, 4, 158, 4] },
    { is: 'image', id: 'imgKuang', src: 'sjboss_bstx02_png', x: 0, y: 0 },
    { is: 'group', x: 3, y: 3, w: 78, h: 77, kids: [{ is: 'image', id: 'imgIcon', ...middle, scale: 0.7 }] },
    { ...outlined, id: 'txtMonsName', x: 92, y: 28, w: 190, h: 26, valign: 'middle', size: 20, color: 0xfde09e, multiline: false },
    { ...outlined, id: 'txtHp', x: 91, y: 53, w: 166.67, h: 24, align: 'center', valign: 'middle', size: 18, color: 0xfde09e },
    { ...outlined, id: 'txtTime', x: 92, y: 2, w: 166, h: 26, valign: 'middle', size: 20, color: 0x53ff00 },
  ],
} as const satisfies SkinData;
