/*
 * Lays out two full-size views of a goddess over one shared showcase, and the small row for a
 * property she gives. Both views take their size and first kids from the showcase, then add their
 * own parts above it, so a change there reaches both. They also share the title picture and the
 * skill strip, each placed anew by the keys after the spread.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { godShowcase, showcaseSize, showcaseSkills } from '#skin/common/goddess/godShowcase';
import { caption, onPicture, well } from '#skin/common/pieces';

const title = { is: 'image', id: 'img_title', src: 'ns_title_hdns_png', cx: 0, y: 30, touch: false } as const;

/**
 * The title and the name group start hidden and have to be shown by id. Hiding the group covers
 * both of its pictures at once.
 */
export const GodDessGetTipsSkin = {
  ...showcaseSize,
  kids: [
    ...godShowcase,
    { ...title, visible: false },
    {
      is: 'group',
      id: 'group_name',
      x: 460,
      y: 120,
      visible: false,
      kids: [
        { is: 'image', id: 'img_name', x: 40 },
        { is: 'image', id: 'img_type', w: 36, h: 36 },
      ],
    },
    {
      is: 'group',
      id: 'group_bottom',
      y: 730,
      w: 640,
      h: 210,
      through: true,
      kids: [
        { ...showcaseSkills, y: 0 },
        { is: 'ScaleButton', id: 'btn_preViewSkill', skin: 'Button3Skin', label: '超·女神技', w: 180, h: 60, cx: 0, y: 140 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The information group spans the whole showcase, so it takes no touches, which would otherwise be
 * caught above the goddess. The skills stay outside it for that reason. The well is 2 larger than
 * the dark ground on every side.
 */
export const HolyLandGoddessInfoSkin = {
  ...showcaseSize,
  kids: [
    ...godShowcase,
    title,
    {
      is: 'group',
      ...showcaseSize,
      touch: false,
      touchKids: false,
      kids: [
        { ...onPicture, id: 'lbl_godType', color: COLOR.caption, x: 16, y: 238, w: 132, align: 'center' },
        { ...onPicture, id: 'lbl_time', size: 18, color: COLOR.time, right: 20, y: 120 },
        { is: 'rect', color: 0x1c173d, alpha: 0.9, x: 22, y: 824, w: 596, h: 118 },
        { ...well, x: 20, y: 822, w: 600, h: 122 },
        { ...caption, text: '激活后角色获得', cx: 0, y: 834 },
        { is: 'list', id: 'list_props', cx: 0, y: 870, layout: 'row', gap: 0, rowClass: 'GodGiftRender' },
        { ...caption, id: 'lbl_percent', size: 18, cx: 0, y: 908 },
      ],
    },
    { ...showcaseSkills, y: 690 },
  ],
} as const satisfies SkinData;

/**
 * Three of these fit side by side in the 596-wide ground: 3 x 190 = 570.
 */
export const GodGiftRenderSkin = { w: 190, h: 26, kids: [{ ...onPicture, id: 'lbl_prop', cx: 0, cy: 0 }] } as const satisfies SkinData;
