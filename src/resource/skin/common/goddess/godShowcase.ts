const still = { is: 'image', touch: false } as const;
/** The streaks of light reach past the popup, and so does the area that closes it: they would take the taps there. */
const streaksArea = { x: 0, y: -70, w: 640, h: 1100 } as const;
const streaks = { ...still, ...streaksArea, alpha: 0.5 } as const;

/** The size of a popup that shows a goddess before a halo. */
export const showcaseSize = { w: 640, h: 960 } as const;

/**
 * What `GodShowcase` fills: its first kids. They leave the room from 690 on to the popup; what only shows something has
 * `touch: false`.
 */
export const godShowcase = [
  { is: 'group', id: 'group_close', ...streaksArea },
  { ...streaks, id: 'img_line0', src: 'srsj_panel_lxa_4_1_png' },
  { ...streaks, id: 'img_line1', src: 'srsj_panel_lxa_4_2_png' },
  { ...still, id: 'img_bg', src: 'srsj_panel_fz04_png', x: 320, y: 370, w: 558, h: 558, ax: 279, ay: 279 },
  { is: 'group', id: 'group_god', x: 320, y: 380, scale: 0.58, touch: false, touchKids: false },
  { is: 'group', id: 'group_touchArea', x: 150, y: 110, w: 340, h: 550 },
  { is: 'HolyLandGoddessItemView', id: 'goddessItem', x: 16, y: 116, touch: false },
] as const;

/** The goddess's skills side by side. */
export const showcaseSkills = { is: 'list', id: 'list_skill', cx: 0, layout: 'row', gap: 16, rowClass: 'GodDessGetTipRender' } as const;
