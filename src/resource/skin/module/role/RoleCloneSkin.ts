import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';

const panel = { is: 'image', src: '3ji_bg_9g_02_png', grid: [24, 7, 26, 46], x: 22, w: 524 } as const;
const gold = { is: 'label', size: 20, color: COLOR.caption } as const;

/** What a clone gives at its level and the next one, its experience, and the essences that add to it. */
export const RoleCloneUpSkin = {
  w: 568,
  h: 690,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '分身升级', w: 568, top: 0, bottom: 0 },
    { ...panel, y: 84, h: 196 },
    { ...gold, id: 'lblName', cx: 0, y: 98, size: 24, bold: true },
    { is: 'list', id: 'lstPro', x: 22, y: 144, w: 524, layout: 'column', gap: 14, rowClass: 'Prop2Render' },
    { is: 'progressBar', id: 'expBar', skin: 'ProgressBar5Skin', x: 40, y: 312, w: 270, h: 24 },
    { is: 'ScaleButton', id: 'btnUp', skin: 'Button1Skin', label: '升级', x: 368, y: 294, w: 159, h: 59 },
    { is: 'list', id: 'lstItem', x: 30, y: 376, layout: 'column', gap: 12, rowClass: 'RoleCloneInRender' },
    { ...gold, id: 'maxView', text: '已达最大等级', cx: 0, y: 314, size: 24, visible: false },
  ],
  states: { max: { maxView: { visible: true }, expBar: { visible: false }, btnUp: { visible: false } } },
} as const satisfies SkinData;

export const RoleCloneInRenderSkin = {
  w: 508,
  h: 130,
  kids: [
    { is: 'image', src: '2ji_bg02_png', w: 508, h: 130 },
    { is: 'GridItemView', id: 'itemView', x: 16, y: 20 },
    { ...gold, id: 'lblName', x: 122, y: 20 },
    { is: 'label', id: 'lblDesc', x: 122, y: 52, size: 18, color: COLOR.text },
    { is: 'label', id: 'lblLimit', x: 122, y: 84, size: 18 },
    {
      is: 'group',
      x: 364,
      y: 18,
      w: 128,
      h: 30,
      layout: 'row',
      gap: 4,
      align: 'center',
      valign: 'middle',
      kids: [
        { is: 'image', id: 'imgCost', w: 30, h: 30 },
        { is: 'label', id: 'lblCost', size: 18, color: COLOR.text },
      ],
    },
    { is: 'ScaleButton', id: 'btnBuy', skin: 'Button3Skin', label: '购买', x: 364, y: 58, w: 128, h: 50 },
  ],
} as const satisfies SkinData;
