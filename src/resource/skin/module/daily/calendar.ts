/*
 * Lays out a calendar with a fixed column of times on the left and a sideways scroller of days on
 * the right. Both sides are measured with HEAD and SLOT, which is what keeps each time level with
 * its slot in the day columns. The list entries are separate skins, which the lists name through
 * rowClass.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, rowGround, value, well } from '#skin/common/pieces';

/** The height of a day's head, and of a time slot. */
const [HEAD, SLOT] = [76, 84];

const arrow = { is: 'ScaleButton', y: 150, w: 48, h: 44 } as const;

/**
 * The times start at 134 + 76 = 210 because the days, which start at 134, carry a head of 76
 * first. The day scroller is 540 wide, so three columns of 180 fit at once.
 */
export const DailyActCalendarSkin = {
  w: 640,
  h: 947,
  kids: [
    { ...well, x: 8, w: 624, top: 134, bottom: 4 },
    { is: 'image', id: 'imgLightBg', alpha: 0, touch: false },
    { is: 'image', id: 'imgSelected', alpha: 0, touch: false },
    {
      is: 'scroller',
      id: 'scrolTime',
      x: 8,
      w: 80,
      top: 134 + HEAD,
      bottom: 8,
      horizontal: 'off',
      vertical: 'off',
      kids: [{ is: 'list', id: 'listTime', layout: 'column', gap: 0, rowClass: 'DailyLeftTimeRender' }],
    },
    {
      is: 'scroller',
      id: 'scroller',
      x: 88,
      w: 540,
      top: 134,
      bottom: 8,
      vertical: 'off',
      bounce: false,
      kids: [{ is: 'list', id: 'lstItem', layout: 'row', gap: 0, rowClass: 'DailyActCalendarRender' }],
    },
    { is: 'MaxLimitView', id: 'lblNone', cx: 0, cy: 100, maxDesc: '提升等级后，这里会列出每天的活动' },
    { ...arrow, id: 'btnLeft', skin: 'ButtonLeft9Skin', x: 36 },
    { ...arrow, id: 'btnRight', skin: 'ButtonRight9Skin', right: 4 },
  ],
} as const satisfies SkinData;

/**
 * The list of times has no gap, so this height must stay equal to the pitch of the slots.
 */
export const DailyLeftTimeRenderSkin = { w: 80, h: SLOT, kids: [{ ...caption, id: 'lblDes', cx: 0, cy: 0, bold: true }] } as const satisfies SkinData;

const rule = (y: number) => ({ is: 'rect', x: 0, y, w: 180, h: 1, color: COLOR.caption, alpha: 0.2, touch: false }) as const;
/**
 * A slot is inset by 8 above and below, between two rules: slot 1 starts at 76 + 84 + 8 = 168 and
 * is 68 high, ending 8 before the rule at 244.
 */
const slot = <const N extends 0 | 1 | 2>(n: N) =>
  ({
    is: 'group',
    id: `grp${n}`,
    x: 6,
    y: HEAD + n * SLOT + 8,
    w: 168,
    h: SLOT - 16,
    touchKids: false,
    kids: [rowGround, { ...value, id: `lblDes${n}`, cx: 0, cy: 0, size: 22 }],
  }) as const;

/**
 * The free list begins 8 below the last rule, at 76 + 3 * 84 + 8 = 336, so a fourth slot would
 * have to push it down.
 */
export const DailyActCalendarRenderSkin = {
  w: 180,
  h: 964,
  kids: [
    { is: 'rect', id: 'imgLightBg', x: 0, w: 180, top: 4, bottom: 0, color: 0x6a55b8, alpha: 0.3, touch: false },
    { is: 'image', id: 'imgSelect', src: 'fw_panel_xz_png', grid: [30, 30, 42, 42], x: 2, y: 2, w: 176, h: HEAD - 2, touch: false },
    { ...caption, id: 'lblWeek', cx: 0, y: 14, size: 24, bold: true },
    { ...value, id: 'lblDay', cx: 0, y: 44, size: 18 },
    rule(HEAD),
    rule(HEAD + SLOT),
    rule(HEAD + 2 * SLOT),
    rule(HEAD + 3 * SLOT),
    slot(0),
    slot(1),
    slot(2),
    { is: 'list', id: 'list', x: 6, y: HEAD + 3 * SLOT + 8, layout: 'column', gap: 8, rowClass: 'DailyCalendarRderRender' },
  ],
} as const satisfies SkinData;

/**
 * As wide as a fixed slot, 168, so that both line up in the column.
 */
export const DailyCalendarRderRenderSkin = {
  w: 168,
  h: 80,
  kids: [
    {
      is: 'group',
      id: 'grp',
      w: 168,
      h: 80,
      touchKids: false,
      kids: [
        rowGround,
        { ...value, id: 'lblDes', cx: 0, y: 22 },
        { ...value, id: 'lblTime', cx: 0, y: 48, size: 16, color: COLOR.time },
        { is: 'image', id: 'img_kufu', src: 'kuanfu_png', x: 0, y: 0, w: 42, h: 24 },
      ],
    },
  ],
} as const satisfies SkinData;
