import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { upArrow } from '#skin/common/attributes/parts';

// Rows of the tips of abyss equipment and of its inscriptions.

const name = { is: 'label', size: 18, color: COLOR.caption } as const;
const value = { is: 'label', size: 18, color: COLOR.text } as const;
const middle = { h: 20, valign: 'middle', cy: 0 } as const;

/** A base attribute, with what the stars add to it. */
export const AbyssTipBaseRenderSkin = {
  w: 300,
  h: 18,
  kids: [
    { ...name, id: 'lblProStr', x: 0 },
    { ...value, id: 'lblProValue', x: 86 },
    { is: 'group', id: 'starGrp', x: 160, kids: [{ ...value, id: 'txtStar', color: COLOR.good }] },
  ],
} as const satisfies SkinData;

const slot = { is: 'label', text: '空的孔位', x: 33, y: 3, size: 20 } as const;

/** A hole for an inscription: closed, free, or with what the inscription gives. Exactly one of the groups is shown. */
export const AbyssTipStarRenderSkin = {
  h: 30,
  kids: [
    { is: 'image', id: 'holeImg', src: 'lmsz_icn_kd_1_png', x: 1, y: 3, w: 26, h: 26 },
    { is: 'group', id: 'proGrp', y: 3, kids: [{ is: 'label', id: 'lblPro', x: 33, y: 3, size: 20, lineSpacing: 5, color: COLOR.caption }] },
    {
      is: 'group',
      id: 'noGrp',
      y: 4,
      visible: false,
      kids: [
        { ...slot, id: 'lblNo1', color: COLOR.quiet },
        { ...slot, id: 'lblNo2', text: '[未开启]', x: 118, color: COLOR.bad },
      ],
    },
    { is: 'group', id: 'randGrp', y: 4, visible: false, kids: [{ ...slot, color: COLOR.good }] },
  ],
} as const satisfies SkinData;

/** An entry of an inscription: an attribute with its limit, or a skill in lines of its own. */
export const AbyssMwRenderSkin = {
  kids: [
    { ...name, id: 'lblProStr', x: 0, lineSpacing: 8 },
    { ...value, id: 'lblProValue', x: 104 },
    { ...value, id: 'lblProMax', x: 194, color: COLOR.highlight },
    { ...value, id: 'txtSkillInfo', x: 0, w: 362, lineSpacing: 10 },
  ],
} as const satisfies SkinData;

/** An attribute that may still have to be activated. */
export const AbyssTipMaxSkin = {
  h: 18,
  kids: [
    { ...name, ...middle, id: 'lblOneStr', x: 0 },
    { ...value, ...middle, id: 'lblOneProp', x: 104 },
    { ...value, ...middle, id: 'lblNo', text: '[未激活]', x: 182, color: COLOR.bad },
    { ...upArrow, id: 'imgArrow', x: 213.5, y: -5, visible: false },
  ],
} as const satisfies SkinData;

/** An attribute that rises. */
export const AbyssTipProsSkin = {
  w: 235,
  h: 18,
  kids: [
    { ...name, ...middle, id: 'lblOneStr', x: 0 },
    { ...value, ...middle, id: 'lblOneProp', x: 104 },
    { is: 'group', id: 'grpAdd', x: 169, cy: -2.5, kids: [{ ...upArrow, x: 0, y: 3, w: 20, h: 20 }] },
  ],
} as const satisfies SkinData;
