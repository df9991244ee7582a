import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { heading, iconOf, onPicture, panel, text } from './parts.ts';

type Side = 1 | 2;
/** A job: what it is good at, its skills, and the button that chooses it. */
const job = <S extends Side>(side: S, picture: string, x: number) =>
  ({
    is: 'group',
    x,
    w: 304,
    top: 328,
    bottom: 0,
    kids: [
      panel,
      { is: 'image', src: picture, x: 12, y: 12, w: 84, h: 84 },
      { ...heading, id: `txtJob${side}`, x: 108, y: 14, size: 24 },
      { ...text, id: `txtTrait${side}`, x: 108, y: 48, w: 186, lineSpacing: 5, color: 0xcfc4e8 },
      {
        is: 'scroller',
        x: 6,
        w: 292,
        top: 108,
        bottom: 78,
        horizontal: 'off',
        kids: [{ is: 'list', id: `coreList${side}`, layout: 'tile', columns: 3, gap: [3, 8], rowClass: 'SkillItemGrid1Render' }],
      },
      { ...heading, id: `img${side}`, text: '当前职业', color: COLOR.good, cx: 0, bottom: 28 },
      { is: 'ScaleButton', id: `btnTrans${side}`, skin: 'Button3Skin', label: '转职', cx: 0, bottom: 12, w: 154, h: 58 },
    ],
  }) as const;

/** What everybody learns, and below it the two jobs side by side. */
export const PlayerBaseSkillSkin = {
  w: 640,
  h: 837,
  kids: [
    {
      is: 'group',
      x: 12,
      y: 136,
      w: 616,
      h: 184,
      kids: [panel, { is: 'list', id: 'baseSkillList', cx: 0, y: 14, layout: 'row', gap: 8, rowClass: 'SkillItemGridRender' }],
    },
    job(1, 'qhzy_icn_kz_png', 12),
    job(2, 'qhzy_icn_js_png', 324),
  ],
} as const satisfies SkinData;

/** A skill with all that there is to say about it. */
export const SkillItemGridRenderSkin = {
  w: 110,
  h: 160,
  kids: [
    iconOf(92),
    { ...onPicture, id: 'txtName', size: 20, cx: 0, y: 102 },
    { ...text, id: 'txtNeedLvl', cx: 0, y: 132 },
    { is: 'image', id: 'imgState', src: 'jn_bq_kjh_png', cx: 0, y: 128 },
  ],
} as const satisfies SkinData;

export const SkillItemGridRender1Skin = { w: 94, h: 104, kids: [iconOf(70), { ...onPicture, id: 'txtName', cx: 0, y: 78 }] } as const satisfies SkinData;
