import type { SkinData } from '#engine';
import { caption as name, onPicture, value, well } from '#skin/common/pieces';

/** The button that opens a master, with the progress to his next level. */
export const MasterItemSkin = {
  w: 66,
  h: 70,
  kids: [
    { is: 'image', id: 'imgIcon', src: 'dz_qh_btn_sy_png', cx: 0, y: 0, w: 66, h: 66 },
    { ...onPicture, id: 'lblName', size: 18, cx: 0, y: 64 },
    { ...onPicture, id: 'lblLevel', size: 18, cx: 0, y: 86 },
  ],
} as const satisfies SkinData;

/** A master rewards a total with attributes. */
export const GemMasterSkin = {
  w: 550,
  h: 560,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', w: 550, h: 560 },
    { ...well, x: 18, y: 84, w: 514, h: 128 },
    { is: 'image', id: 'imgIcon', x: 34, y: 98, w: 100, h: 100 },
    { ...name, id: 'lblName', size: 24, x: 152, y: 100 },
    { ...value, id: 'lblLv', size: 24, x: 270, y: 100 },
    { ...value, id: 'lblTips', size: 18, x: 152, y: 136 },
    { is: 'CombatTipsView', id: 'combatTipsView', x: 152, y: 164, scale: 0.9 },
    { ...well, x: 18, y: 220, w: 514, h: 154 },
    { is: 'list', id: 'lstPro', x: 12, y: 238, layout: 'column', gap: 12, rowClass: 'Prop2Render' },
    { is: 'CostItemView', id: 'costItem', cx: 0, y: 352 },
    { is: 'ScaleButton', id: 'btnUp', skin: 'Button3Skin', fontSize: 24, label: '突破', w: 159, h: 60, cx: 0, y: 468 },
    { is: 'group', id: 'maxView', cx: 0, y: 440, w: 300, h: 60, kids: [{ is: 'image', src: 'ns_txt_ymj_png', cx: 0, cy: 0 }] },
  ],
} as const satisfies SkinData;
