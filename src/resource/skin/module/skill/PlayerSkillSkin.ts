/*
 * Stacks an empty area for the current page above a strip at the bottom. The tabs and the warning
 * take the same strip, and only the warning starts hidden, so a view that shows one has to hide
 * the other.
 */
import type { SkinData } from '#engine';
import { panel, text } from './parts.ts';

/**
 * Tabs of 84 at steps of 104 stand 20 apart. The tag counts from 0 in the order of the tabs.
 */
const tab = { is: 'TabBtn', skin: 'TabGetWaySkin', w: 84, h: 94, y: 0 } as const;
/**
 * Reaches 4 + 100 = 104 up from the bottom, so stackView, which ends at 110, stays 6 above it.
 */
const strip = { left: 12, right: 12, bottom: 4, h: 100 } as const;

/** The hero's skills by kinds. Without a job there are only base skills, and a text tells how to get a job. */
export const PlayerSkillSkin = {
  w: 640,
  h: 947,
  kids: [
    { is: 'group', id: 'stackView', left: 0, right: 0, top: 0, bottom: 110, through: true },
    {
      is: 'group',
      id: 'tabGrp',
      ...strip,
      kids: [
        panel,
        {
          is: 'TabBar',
          id: 'tabBtn',
          x: 24,
          y: 2,
          h: 94,
          kids: [
            { ...tab, label: '基础技能', icon: 'jcjn_btn_01jcjn_png', tag: 0, x: 0 },
            { ...tab, label: '被动技能', icon: 'jcjn_btn_02bdjn_png', tag: 1, x: 104 },
            { ...tab, label: '觉醒技能', icon: 'jcjn_btn_03jxjn_png', tag: 2, x: 208 },
            { ...tab, label: '传承技能', icon: 'jcjn_btn_04ccjn_png', tag: 3, x: 312 },
          ],
        },
      ],
    },
    {
      is: 'group',
      id: 'warnGrp',
      ...strip,
      visible: false,
      kids: [
        panel,
        { is: 'image', src: 'jn_icn_warn_png', x: 16, cy: 0, w: 40, h: 40 },
        { ...text, id: 'txtZsInfo', size: 20, x: 64, cy: 0, w: 540, lineSpacing: 8 },
      ],
    },
  ],
} as const satisfies SkinData;
