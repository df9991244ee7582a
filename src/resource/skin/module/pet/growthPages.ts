/*
 * Lays out the pages for raising a pet as constant data, checked against SkinData while keeping
 * their literal types. The grade and star pages share one build: petOnCircle first, then the name,
 * the power display and a plate at y 652 with the attributes on its left and the upgrade on its
 * right. The grade page takes its name block from a nested PetNameWearView, while the star page
 * has name and level labels of its own.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well } from '#skin/common/pieces';
import { action, inLine, page, petOnCircle, plate } from './parts.ts';

const power = { is: 'CombatModuleView', id: 'combatView', cx: 0, y: 596 } as const;
/**
 * Spread into a plate, so these numbers count from the plate's corner. The well covers x 14 to
 * 364. The cost is centred 180 right of the plate's middle, at 308 + 180 = 488, and covers 368 to
 * 608, which leaves 4 between them.
 */
const attributes = [
  { ...well, x: 14, y: 50, w: 350, h: 166 },
  { is: 'list', id: 'listProps', x: 30, y: 68, layout: 'column', gap: 10, rowClass: 'GodPropRender', touch: false },
  { is: 'CostItem2View', id: 'cost', cx: 180, y: 78, w: 240 },
] as const;

/**
 * The skill's level sits in the lower right corner of its icon: imgLvlBg ends at 66 + 48 = 114 and
 * 508 + 24 = 532, just as the icon does. The middle of lblSkillName, 14 + 60 = 74, is the icon's
 * middle too, so move these four together.
 */
export const PetNameWearSkin = {
  ...page,
  kids: [
    {
      ...inLine,
      cx: 0,
      y: 252,
      h: 44,
      gap: 10,
      touch: false,
      kids: [
        { is: 'image', id: 'imgQual' },
        { is: 'image', id: 'imgName' },
      ],
    },
    {
      ...inLine,
      cx: 0,
      y: 298,
      gap: 20,
      touch: false,
      kids: [
        { ...onPicture, id: 'lblLevel', size: 22, bold: true, color: COLOR.highlight },
        { ...onPicture, id: 'lblGrade', size: 22, bold: true },
      ],
    },
    { is: 'ScaleButton', id: 'btnExplain', skin: 'Button18Skin', label: '', x: 24, y: 256 },
    { is: 'image', id: 'imgSkillIcon', x: 34, y: 452, w: 80, h: 80 },
    { ...well, id: 'imgLvlBg', x: 66, y: 508, w: 48, h: 24 },
    { ...onPicture, id: 'lblSkillLvl', size: 16, x: 66, y: 512, w: 48, align: 'center', touch: false },
    { ...onPicture, id: 'lblSkillName', x: 14, y: 538, w: 120, align: 'center', color: COLOR.caption },
    { is: 'BtnGetWayRender', id: 'btnYL', right: 24, y: 340, data: { name: '预览', img: 'zc_btn_yl_png' } },
    { is: 'BtnGetWayRender', id: 'btnOn', right: 24, y: 460 },
  ],
} as const satisfies SkinData;

/**
 * btnUp and maxView share the centre 180 and overlap in height, so they are alternatives and must
 * not be visible together.
 */
export const PetGradeSkin = {
  ...page,
  kids: [
    ...petOnCircle,
    { is: 'PetNameWearView', id: 'nameView' },
    power,
    plate(652, [
      { ...caption, id: 'lblGrade', size: 22, bold: true, x: 28, y: 16 },
      ...attributes,
      { ...action, id: 'btnUp', label: '升级', cx: 180, y: 128 },
      { is: 'MaxLimitView', id: 'maxView', cx: 180, y: 110, scale: 0.8 },
    ]),
  ],
} as const satisfies SkinData;

/**
 * imgMax at y 140 falls inside btnUp, which spans 128 to 187, so only one of the two may show.
 */
export const PetStarSkin = {
  ...page,
  kids: [
    ...petOnCircle,
    { ...onPicture, id: 'lblName', size: 28, bold: true, cx: 0, y: 260 },
    { ...onPicture, id: 'lblLevel', size: 22, bold: true, color: COLOR.highlight, cx: 0, y: 298 },
    power,
    plate(652, [
      { ...caption, text: '升星属性', size: 22, bold: true, x: 28, y: 16 },
      {
        ...inLine,
        id: 'boxLink',
        cx: 180,
        y: 18,
        gap: 4,
        kids: [
          { ...caption, text: '等级上限 ' },
          { ...value, id: 'lblCurLv' },
          { ...value, text: '→', color: COLOR.good },
          { ...value, id: 'lblNextLv', color: COLOR.good },
        ],
      },
      ...attributes,
      { ...action, id: 'btnUp', label: '升星', cx: 180, y: 128 },
      { is: 'image', id: 'imgMax', src: 'zc_txt_ymj_png', cx: 180, y: 140 },
    ]),
  ],
} as const satisfies SkinData;
