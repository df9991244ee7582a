import type { SkinData } from '#engine';
import { rowGround, value } from '#skin/common/pieces';
import { ornamented, panel } from './parts.ts';

/** The head of the pages with the job's skills. Each page adds its own title beside the name of the job. */
export const JobHeaderSkin = {
  w: 640,
  h: 256,
  through: true,
  kids: [
    { is: 'group', x: 12, y: 136, w: 616, h: 120, kids: [panel] },
    { is: 'group', id: 'backGrp', x: -152, y: 66, touch: false },
    { is: 'group', id: 'mcGrp', x: 68, y: 158, touch: false, kids: [{ is: 'image', id: 'imgType', w: 200, h: 52 }] },
    { is: 'BtnGetWayRender', id: 'btnSwitch', x: 528, y: 154 },
  ],
} as const satisfies SkinData;

/** The skills of the hero's job, by job stages. */
export const PlayerPassiveSkillSkin = {
  w: 640,
  h: 980,
  kids: [
    { is: 'JobHeaderView', id: 'header' },
    { is: 'image', src: 'bdjn_title_png', x: 332, y: 172, w: 98, h: 30 },
    { is: 'BtnGetWayRender', id: 'btnAddPro', x: 436, y: 154 },
    {
      is: 'scroller',
      id: 'transScroll',
      x: 12,
      w: 616,
      top: 264,
      bottom: 0,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'transList', layout: 'column', gap: 6, rowClass: 'TransSkillRender' }],
    },
  ],
} as const satisfies SkinData;

/** A stage's emblem above its number. */
const stage = (x: number, y: number) =>
  ({
    is: 'group',
    x,
    y,
    w: 96,
    h: 104,
    kids: [
      { is: 'image', id: 'imgType', cx: 0, y: 0, w: 64, h: 64 },
      {
        is: 'group',
        cx: 0,
        y: 66,
        layout: 'row',
        valign: 'middle',
        gap: 0,
        kids: [
          { is: 'bitmapLabel', id: 'txtZsLvl', font: 'js_numb_fnt', text: '1' },
          { is: 'image', id: 'imgZ', src: 'jn_txt_zhuan_png' },
        ],
      },
    ],
  }) as const;

/** The skills that the job gives at one stage. */
export const TransSkillRenderSkin = {
  w: 616,
  h: 148,
  kids: [
    rowGround,
    stage(20, 22),
    { is: 'image', id: 'imgJt', src: 'jn_icn_jt02_png', x: 132, cy: 0 },
    { is: 'list', id: 'list', x: 186, y: 20, layout: 'row', gap: 30, rowClass: 'SkillItemGrid2Render' },
  ],
} as const satisfies SkinData;

/** The skills of a stage, in the preview of a job. */
export const TransSkillRender1Skin = {
  w: 500,
  h: 128,
  kids: [rowGround, stage(24, 12), { is: 'list', id: 'list', x: 186, y: 18, layout: 'row', gap: 22, rowClass: 'SkillItemGridBase' }],
} as const satisfies SkinData;

/** The attributes that a job gives besides its skills. */
export const PassiveAddProSkin = {
  w: 540,
  h: 372,
  kids: [
    { is: 'image', src: 'tips_bg_pz_0_png', w: 540, h: 372, grid: [50, 60, 275, 60] },
    { ...ornamented({ is: 'image', id: 'imgZz', src: 'jn_txt_kzzzjc_png' }), y: 28 },
    {
      is: 'scroller',
      x: 5,
      y: 84,
      w: 530,
      h: 256,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'proList', layout: 'column', gap: 12, rowClass: 'PassiveAddRender' }],
    },
    { is: 'image', id: 'btnClose', src: 'xb_btn_close_png', x: 482, y: 14, w: 44, h: 44 },
  ],
} as const satisfies SkinData;

export const PassiveAddRenderSkin = {
  w: 530,
  minH: 40,
  kids: [
    { ...value, id: 'txtPro', x: 56, y: 9, lineSpacing: 6 },
    { is: 'image', id: 'imgActive', src: 'pt_txt_yjh_png', right: 48, cy: 0, scale: 0.7 },
  ],
} as const satisfies SkinData;
