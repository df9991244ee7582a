/*
 * Describes the screens on which pets are set as guards: the page with six slots around a figure,
 * the slot itself, the popup for choosing a pet, and the rows of that popup. The parts refer to
 * each other by class or skin name in strings, so a renamed skin has to be renamed in those
 * strings as well. The page computes its slots from their numbers, and the popup uses the same
 * render for the pet on duty and for the list.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';
import { action, page, plate } from './parts.ts';

/**
 * Odd numbers go to the left column and even ones to the right, two to a line. Slot 4 gets x 460
 * and y 140 + floor(3 / 2) * 186 = 326. Numbers start at 1, and the number also forms the id, such
 * as pet4. The third line ends at 512 + 180 = 692, just above the plate at 706.
 */
const slot = <const N extends number>(id: N) =>
  ({ is: 'PetGuardItemView', id: `pet${id}`, x: id % 2 ? 20 : 460, y: 140 + Math.floor((id - 1) / 2) * 186 }) as const;

export const PetGuardSkin = {
  ...page,
  kids: [
    { is: 'RewardFigure', id: 'petGrp', cx: 0, y: 280, w: 300, h: 320 },
    { ...well, cx: 0, y: 150, w: 250, h: 42 },
    { ...caption, id: 'lblTotalLvl', cx: 0, y: 161 },
    slot(1),
    slot(2),
    slot(3),
    slot(4),
    slot(5),
    slot(6),
    plate(706, [
      { is: 'PropTitleView', title: '守护属性', w: 616, y: 14 },
      { ...well, x: 14, y: 48, w: 588, h: 114 },
      { is: 'list', id: 'listProp', x: 70, y: 60, layout: 'tile', columns: 2, gap: 8, rowClass: 'Prop3Render', touch: false },
      { ...value, id: 'lbl_roleNoneProp', text: '派战宠守护，角色即可获得属性', color: COLOR.quiet, cx: 0, y: 94 },
    ]),
  ],
} as const satisfies SkinData;

/**
 * Spread last in a kid, so that it wins over a touch setting from the shared pieces.
 */
const untouched = { touch: false } as const;
/**
 * The pictures and labels marked untouched leave clicks to clkGrp, which comes last and covers
 * most of the slot. lblName and lblNo share one place, as do imgAdd and imgLock, so each pair
 * needs one hidden. The figure starts at y -46 and reaches out of the slot on purpose of its size,
 * 195 by 182.
 */
export const PetGuardItemSkin = {
  w: 160,
  h: 180,
  touch: false,
  kids: [
    { is: 'image', src: 'panel_fz01_png', cx: 0, y: 96, w: 340, h: 110, scale: 0.45, ...untouched },
    { is: 'RewardFigure', id: 'grpPet', cx: 0, y: -46, w: 195, h: 182 },
    { is: 'image', id: 'imgAdd', src: 'hddt_btn_+_png', cx: 0, y: 66, w: 44, h: 44, ...untouched },
    { is: 'image', id: 'imgLock', src: 'zc_icn_suo_png', cx: 0, y: 56, w: 56, h: 56, ...untouched },
    { ...well, id: 'imgNameBg', y: 146, w: 160, h: 30 },
    { ...onPicture, id: 'lblName', size: 18, cx: 0, y: 152, ...untouched },
    { ...onPicture, id: 'lblNo', size: 18, cx: 0, y: 152, ...untouched },
    { is: 'group', id: 'clkGrp', x: 10, y: 20, w: 140, h: 156 },
  ],
} as const satisfies SkinData;

/**
 * petOn and the scroller both start at y 84. With petOn visible, the scroller's top has to move
 * below its 140 pixels, or the first rows overlap it; bottom stays pinned at 32.
 */
export const PetGuardChooseSkin = {
  w: 552,
  h: 720,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'zc_ttitle_shxz_png', ...whole },
    { is: 'PetGuardChooseRender', id: 'petOn', x: 22, y: 84 },
    {
      is: 'scroller',
      id: 'scroller',
      x: 22,
      top: 84,
      bottom: 32,
      w: 508,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 8, rowClass: 'PetGuardChooseRender', virtual: true }],
    },
  ],
} as const satisfies SkinData;

/**
 * btnGuard and imgSH occupy the same corner, so they are alternatives. The properties take 2 * 170
 * + 4 = 344 from x 146 and end at 490, inside the 508 of the row.
 */
export const PetGuardChooseRenderSkin = {
  w: 508,
  h: 140,
  kids: [
    { is: 'image', id: 'imgBg', src: 'zc_panel_lb_jpg', w: 508, h: 140 },
    { is: 'RewardFigure', id: 'grpPet', x: -16, y: -36, w: 175, h: 164 },
    { is: 'image', id: 'imgSH', src: 'zc_bq_shz_png', right: 30, y: 20 },
    { ...onPicture, id: 'lblName', size: 22, bold: true, x: 146, y: 16 },
    { is: 'image', src: 'zc_txt_shsx_png', x: 140, y: 46, scale: 0.8 },
    { is: 'list', id: 'listProp', x: 146, y: 84, layout: 'tile', columns: 2, gap: 4, rowClass: 'PropRender', row: 'PetGuardPropSkin', touch: false },
    { ...action, id: 'btnGuard', label: '守护', right: 16, y: 16, w: 128, h: 50 },
  ],
} as const satisfies SkinData;

/**
 * The name has 60 pixels before the value begins; a longer one would run into it.
 */
export const PetGuardPropSkin = {
  w: 170,
  h: 20,
  kids: [
    { ...caption, id: 'lblProStr', size: 18 },
    { ...value, id: 'lblProValue', size: 18, x: 60 },
  ],
} as const satisfies SkinData;
