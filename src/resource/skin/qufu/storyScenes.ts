/*
 * Lays out the scenes of the story: the backdrop, the opening eyes, the legend, the speakers with
 * their box, the way to the hall and a play of light. Backdrops are 1280 high and centred on
 * screens of 1100, so they reach 90 past both edges and still cover a taller stage; they are cut
 * into pictures of 256 and 1024, which must meet at y 256. The upper eyelid is 810 high and starts
 * 250 above its group, so it reaches 560, just past the middle. `hint` keeps the exact id in its
 * type, so each user can give its label another one.
 */
import type { SkinData } from '#engine';

/** "Tap to go on", at the right edge of its group. */
const hint = <const Id extends string>(id: Id) =>
  [
    { is: 'label', id, text: '点击继续', right: 42, cy: -1, size: 18, color: 0xfce09d, stroke: 1.2 },
    { is: 'image', src: 'xsjq_btn_tg_png', right: 4, cy: 0, w: 32, h: 32 },
  ] as const;

/** Behind the whole story. The pictures change while it goes on. */
export const JQMainSkin = {
  w: 640,
  h: 1100,
  kids: [
    {
      is: 'group',
      id: 'group_bg',
      cx: 0,
      cy: 0,
      w: 640,
      h: 1280,
      kids: [
        { is: 'rect', x: 0, y: 0, w: 640, h: 1280, color: 0x6f9fe0 },
        { is: 'image', id: 'img_top', x: 0, y: 0, w: 640, h: 256 },
        { is: 'image', id: 'img_bottom', x: 0, y: 256, w: 640, h: 1024 },
        { is: 'image', id: 'img_loadingbg', x: 0, y: 0, w: 640, h: 1280 },
      ],
    },
  ],
} as const satisfies SkinData;

/** Two eyelids over the screen. */
export const JQEyeOpenSkin = {
  w: 640,
  h: 1280,
  kids: [
    {
      is: 'group',
      id: 'group_eyes',
      left: 0,
      right: 0,
      cy: 0,
      h: 1100,
      kids: [
        { is: 'image', id: 'img_eyeTop', src: 'xsjq_bg_hd_png', left: 0, right: 0, top: -250, h: 810, grid: [1, 10, 638, 100] },
        { is: 'image', id: 'img_eyeBottom', src: 'xsjq_bg_hd_png', left: 0, right: 0, bottom: -250, h: 810, scaleY: -1, grid: [1, 10, 638, 100] },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Each of the four lines adds its id and its y, in steps of 41: 0, 41, 82 and 123. The next step
 * would be 164, where `group_clickNext` begins, and 164 + 36 fills the group of 200, so a fifth
 * line needs a higher group. The step leaves room for one row of letters of size 22; a text that
 * breaks into two rows would run into the line below. The width equals that of the group, so the
 * words are centred on the screen. No text is given here, so the lines are blank until they get
 * one.
 */
const line = { is: 'label', x: 0, w: 640, size: 22, align: 'center', color: 0xffffff, stroke: 1.4, strokeColor: 0x1c1440 } as const;

/** Four lines of the legend, one after the other. */
export const JQStorySkin = {
  w: 640,
  h: 1100,
  kids: [
    {
      is: 'group',
      id: 'group_bg',
      cx: 0,
      cy: 0,
      w: 640,
      h: 1280,
      kids: [
        { is: 'image', id: 'img_top', src: 'qufudl_loading_4_jpg', x: 0, y: 0, w: 640, h: 256 },
        { is: 'image', id: 'img_bottom', src: 'qufudl_loading_5_jpg', x: 0, y: 256, w: 640, h: 1024 },
        { is: 'group', id: 'group_dbEff', x: 320, y: 640, touch: false, touchKids: false },
        { is: 'image', src: 'qufudl_shade_png', x: 0, y: 760, w: 640, h: 520, touch: false },
      ],
    },
    {
      is: 'group',
      id: 'group_txt',
      cx: 0,
      bottom: 72,
      w: 640,
      h: 200,
      kids: [
        { ...line, id: 'lbl_des0', y: 0 },
        { ...line, id: 'lbl_des1', y: 41 },
        { ...line, id: 'lbl_des2', y: 82 },
        { ...line, id: 'lbl_des3', y: 123 },
        { is: 'group', id: 'group_clickNext', right: 16, y: 164, w: 160, h: 36, kids: hint('lbl_click') },
      ],
    },
  ],
} as const satisfies SkinData;

/** The box with the words of a speaker. */
export const JQSaySkin = {
  w: 640,
  h: 229,
  kids: [
    { is: 'image', id: 'img_bg', src: 'xsjq_bg_dhk_png', x: 0, y: 0, w: 640, h: 229 },
    {
      is: 'label',
      id: 'lbl_name',
      x: 440,
      y: 9,
      w: 149,
      size: 24,
      bold: true,
      italic: true,
      align: 'center',
      color: 0xffe9a8,
      stroke: 1.5,
      strokeColor: 0x3a1b33,
    },
    { is: 'label', id: 'lbl_content', x: 44, y: 62, w: 553, h: 117, size: 22, lineSpacing: 6 },
    { is: 'label', id: 'lbl_time', x: 380, y: 180, w: 110, size: 18, align: 'right', color: 0x9cf05a },
    { is: 'group', id: 'group_goon', right: 26, y: 172, w: 160, h: 36, kids: hint('lbl_goon') },
  ],
} as const satisfies SkinData;

/** Two speakers, and the place for the box with their words. */
export const JQCreateGodSaySkin = {
  w: 640,
  h: 1280,
  kids: [
    {
      is: 'group',
      id: 'group_content',
      cx: 0,
      // The box stands on the lower edge: short screens would cut it, tall ones show feet below it.
      bottom: -6,
      w: 640,
      h: 1100,
      kids: [
        { is: 'group', id: 'group_god', touch: false, touchKids: false, kids: [{ is: 'image', id: 'img_god', src: 'xsjq_bg_npc_png' }] },
        { is: 'group', id: 'group_self', touch: false, touchKids: false, kids: [{ is: 'image', id: 'img_self', src: 'xsjq_bg_man_png' }] },
      ],
    },
  ],
} as const satisfies SkinData;

/** The way to the hall of the goddesses. */
export const JQGoToCreateGodSkin = {
  w: 640,
  h: 1100,
  kids: [
    {
      is: 'group',
      id: 'group_bg',
      cx: 0,
      cy: 0,
      w: 640,
      h: 1280,
      kids: [
        {
          is: 'group',
          id: 'group_img',
          x: 320,
          y: 640,
          w: 640,
          h: 1280,
          ax: 320,
          ay: 640,
          kids: [
            { is: 'image', src: 'xsjq_bg_dhd1_jpg', x: 0, y: 0, w: 640, h: 256 },
            { is: 'image', src: 'xsjq_bg_dhd_jpg', x: 0, y: 256, w: 640, h: 1024 },
          ],
        },
        { is: 'group', id: 'group_dbEff', x: 320, y: 640 },
      ],
    },
  ],
} as const satisfies SkinData;

/** A play of light over everything. */
export const JQMagicSkin = {
  w: 640,
  h: 1100,
  touch: false,
  touchKids: false,
  kids: [{ is: 'group', id: 'group_dbEff', x: 320, y: 550 }],
} as const satisfies SkinData;
