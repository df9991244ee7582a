import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { whole } from '#skin/common/pieces';
import { band, caption, frame, inner, itemName, line, strip, tipWidth, value } from '#skin/common/tips/parts';

const LEFT = 26;
const RIGHT = 524;
/** From one part to the next below it. */
const STEP = 148;
const part = <I extends string>(id: I, x: number, row: number) => ({ is: 'RoleEquipItemView', id, x, cy: (row - 1.5) * STEP + 28 }) as const;

const info = { is: 'label', cx: 0, size: 20, color: COLOR.caption, visible: false } as const;
const button = { is: 'ScaleButton', w: 159, h: 59, cx: 0, bottom: 60 } as const;

/** The character or a clone stands in the middle of a hall, between the parts of the equipment. */
export const NewRoleEquipSkin = {
  w: 640,
  h: 947,
  kids: [
    { is: 'image', src: 'js_bg_hall_jpg', ...whole },
    { is: 'image', id: 'imgBg0', src: 'panel_fz01_png', cx: 0, cy: 212, w: 380, h: 130, touch: false },
    { is: 'group', id: 'boxAvatar', x: 320, cy: 216, h: 0, touch: false, touchKids: false },
    { is: 'CombatModuleView', id: 'combatView', cx: 0, y: 150 },
    { is: 'list', id: 'lstRole', cx: 0, y: 206, layout: 'row', gap: 14, rowClass: 'RoleFaceRender' },
    part('equip1', LEFT, 0),
    part('equip2', LEFT, 1),
    part('equip3', LEFT, 2),
    part('equip4', LEFT, 3),
    part('equip5', RIGHT, 0),
    part('equip6', RIGHT, 1),
    part('equip7', RIGHT, 2),
    part('equip8', RIGHT, 3),
    { ...info, id: 'lblLvl', bottom: 166 },
    { ...info, id: 'lblStage', bottom: 136 },
    { ...info, id: 'maxTxt', bottom: 150, size: 22 },
    { ...button, id: 'btnKeyWear', skin: 'Button1Skin', label: '一键穿戴' },
    { ...button, id: 'btnUp', skin: 'Button2Skin', label: '升级', visible: false },
    { ...button, id: 'btnAct', skin: 'Button1Skin', label: '激活', visible: false },
  ],
  states: {
    hero: {},
    clone: { lblLvl: { visible: true }, lblStage: { visible: true }, btnUp: { visible: true, cx: -100 }, btnKeyWear: { cx: 100 } },
    locked: { maxTxt: { visible: true } },
  },
} as const satisfies SkinData;

/** The character or a clone in the list of them. */
export const RoleFaceRenderSkin = {
  w: 84,
  h: 84,
  kids: [
    { is: 'DressfaceView', id: 'faceView', cx: 0, cy: 0, scale: 0.8, touch: false, touchKids: false },
    { is: 'image', id: 'img_select', src: 'ns_panel_xz_png', cx: 0, cy: 0, w: 94, h: 94, touch: false },
    { is: 'image', id: 'boxLock', src: 'js_icn_suo_png', cx: 0, cy: 0, w: 40, h: 40, touch: false },
    { is: 'image', id: 'imgRed', src: 'icn_yd_png', w: 24, h: 24, x: 64, y: -4, visible: false },
  ],
} as const satisfies SkinData;

export const RoleEquipItemSkin = {
  w: 90,
  h: 108,
  kids: [
    { is: 'GridItemView', id: 'itemBase' },
    { is: 'image', id: 'imgRed', src: 'icn_yd_png', w: 24, h: 24, x: 72, y: -6, visible: false },
  ],
} as const satisfies SkinData;

export const RoleEquipTipsSkin = {
  w: tipWidth,
  kids: [{ is: 'list', id: 'lstWorn', layout: 'column', gap: 12, rowClass: 'RoleEquipTipsRender' }],
} as const satisfies SkinData;

/** A worn piece as its tip elsewhere shows it; at the foot what could take its place. */
export const RoleEquipTipsRenderSkin = {
  w: tipWidth,
  h: 441,
  kids: [
    frame,
    band('穿戴中'),
    itemName,
    { is: 'GridItemView', id: 'equipView', x: 32, y: 102 },
    caption('部位：', 111),
    value('lblPos', 111),
    caption('等级：', 139),
    value('lblLvl', 139),
    caption('评分：', 168),
    value('lblscore', 168),
    { is: 'CombatTipsView', id: 'combatTipsView', x: 25, y: 201 },
    { is: 'image', src: 'tips_bg_02_png', x: 27, y: 262 },
    { ...strip, x: 33, y: 273 },
    { is: 'label', text: '基础属性', x: 57, y: 278, size: 20, color: 0xfce5bb },
    { is: 'list', id: 'lstPro', x: 58, y: 312, w: 300, layout: 'column', gap: 10, rowClass: 'PropRender' },
    {
      is: 'group',
      id: 'boxBetter',
      x: inner.x,
      bottom: 24,
      w: inner.w,
      h: 104,
      kids: [
        { ...line, w: inner.w },
        { is: 'GridItemView', id: 'betterView', x: 4, y: 12 },
        { is: 'label', text: '背包中有更好的装备', x: 106, y: 26, size: 18, color: COLOR.text },
        { is: 'label', id: 'lblGain', x: 106, y: 58, size: 20, color: COLOR.good },
        { is: 'ScaleButton', id: 'btnChange', skin: 'Button3Skin', label: '更换', right: 4, y: 36, w: 128, h: 50 },
      ],
    },
  ],
} as const satisfies SkinData;
