/*
 * Builds the equipment page of the hero and the clones, the grid of equipment cells laid over it,
 * and the entries and faces used there. Hero and clone share one skin: the kids are written as the
 * hero needs them, and `states` overrides single entries by `id` for a clone or a locked clone.
 * Renaming an `id` therefore means renaming it in the states too. Positions in the middle area
 * derive from `FEET` and `BELOW`, so the parts move together.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { onPicture, well, whole } from '#skin/common/pieces';

/** The area of the figure and the equipment cells. */
const MIDDLE = { w: 640, h: 570 } as const;
/** Where the figure's feet are, and the row of buttons and entries below them. */
const FEET = { x: 320, y: 392 } as const;
/**
 * Entries, buttons and the skill cell are placed by small offsets from this height, in two
 * different skins. Changing it shifts them all; the entries end at 468 - 6 + 104 = 566, so only 4
 * pixels of the area are left.
 */
const BELOW = 468;

/**
 * Higher than the page on purpose of its anchoring: with `bottom: -115` it runs from 218 above the
 * 947 high page to 115 below it. The clone's picture sets `bottom` back to 0.
 */
const ground = { is: 'image', left: 0, right: 0, h: 1280, bottom: -115, touch: false } as const;
/**
 * The hero and the clone use the same point, so a change of state keeps the feet in place. Touch
 * is off for the group and its kids, so the figure takes no taps.
 */
const figure = { is: 'group', ...FEET, touch: false, touchKids: false } as const;
const info = { ...onPicture, cx: 0, color: COLOR.caption } as const;
/**
 * Centred by default. The two clone buttons override `cx` with -90 and 90, which leaves 21 pixels
 * between buttons of 159.
 */
const button = { is: 'ScaleButton', skin: 'Button3Skin', fontSize: 24, w: 159, h: 59, cx: 0, y: BELOW + 20 } as const;
/**
 * The tag gives the picture and the place as well: tag 3 takes `js_btn_lj3_png` and stands at 336.
 * Renumbering a tab changes all of these.
 */
const link = (tag: number, label: string) => ({ is: 'TabBtn', skin: 'TabGetWaySkin', tag, label, icon: `js_btn_lj${tag}_png`, x: tag * 112 }) as const;

const shown = { visible: true } as const;
const hidden = { visible: false } as const;
/**
 * Spread into `locked` as well, which then adds its own differences. `hero` is empty because the
 * values in the kids already fit it.
 */
const ofClone = { imgBg0: hidden, imgBg1: shown, boxAvatar: hidden, combatView: hidden, boxBilocation: shown } as const;

/**
 * The hero or a clone between the equipment cells. Above them stands the list of roles, below them the tabs to other
 * modules.
 */
export const NewRoleEquipSkin = {
  w: 640,
  h: 947,
  kids: [
    { ...ground, id: 'imgBg0', src: 'js_bg_zj_jpg' },
    { ...ground, id: 'imgBg1', src: 'js_bg_fs_jpg', bottom: 0, visible: false },
    { ...well, id: 'imgRoleBg', cx: 0, y: 134, w: 440, h: 96 },
    { is: 'list', id: 'lstRole', cx: 0, y: 140, layout: 'row', gap: 20, rowClass: 'RoleFaceRender' },
    {
      is: 'group',
      ...MIDDLE,
      cy: 66,
      through: true,
      kids: [
        { ...figure, id: 'boxAvatar' },
        { is: 'CombatModuleView', id: 'combatView', cx: 0, y: FEET.y + 18 },
        {
          is: 'group',
          id: 'boxBilocation',
          ...whole,
          through: true,
          visible: false,
          kids: [
            { ...figure, id: 'boxClone' },
            { is: 'image', id: 'imgName', cx: 0, y: 0 },
            {
              is: 'group',
              id: 'boxInfo',
              cx: 0,
              y: FEET.y + 20,
              kids: [
                { ...info, id: 'lblLvl' },
                { ...info, id: 'lblStage', y: 30 },
              ],
            },
            { is: 'group', id: 'openView', cx: 0, y: FEET.y + 36, visible: false, kids: [{ ...info, id: 'maxTxt', size: 22 }] },
            { is: 'CloneSkillRender', id: 'skillItem', x: 10, y: BELOW - 8 },
            { ...button, id: 'btnUp', skin: 'Button4Skin', label: '升级', cx: -90 },
            { ...button, id: 'btnCloneKey', label: '一键穿戴', cx: 90 },
            { ...button, id: 'btnAct', label: '激活', visible: false },
          ],
        },
        { ...button, id: 'btnKeyWear', label: '一键穿戴' },
        { is: 'NewRoleEquipListView', id: 'equipList', touch: false },
      ],
    },
    { is: 'TabBar', id: 'tabBtn', cx: 0, bottom: 10, kids: [link(0, '传说'), link(1, '深渊'), link(2, '雷霆'), link(3, '装扮'), link(4, '称号')] },
  ],
  states: { hero: {}, clone: ofClone, locked: { ...ofClone, boxInfo: hidden, btnUp: hidden, btnCloneKey: hidden, openView: shown, btnAct: shown } },
} as const satisfies SkinData;

const [LEFT, RIGHT] = [20, 530];
/**
 * Rows are 115 apart, so row 3 starts at 345. The type parameter keeps each `id` a literal instead
 * of a plain string.
 */
const part = <I extends string>(id: I, x: number, row: number) => ({ is: 'RoleEquipItemView', id, x, y: row * 115 }) as const;
const entry = <I extends string>(id: I, x: number) => ({ is: 'RoleEntertemView', id, x, y: BELOW - 6 }) as const;

/**
 * Takes the size of the area it is laid over, so `BELOW` means the same height in both. The
 * entries mirror each other, 13 pixels from either edge, and leave 227 to 413 free, where the
 * centred 159 wide button fits.
 */
export const NewRoleEquipListSkin = {
  ...MIDDLE,
  kids: [
    part('equip1', LEFT, 0),
    part('equip2', LEFT, 1),
    part('equip3', LEFT, 2),
    part('equip4', LEFT, 3),
    part('equip5', RIGHT, 0),
    part('equip6', RIGHT, 1),
    part('equip7', RIGHT, 2),
    part('equip8', RIGHT, 3),
    entry('enter0', 13),
    entry('enter1', 123),
    entry('enter2', 413),
    entry('enter3', 523),
  ],
} as const satisfies SkinData;

/**
 * Raised by 8, the 88 high plate fills 0 to 88 and has its centre at 44, the point where `grpEff`
 * stands. The name's centre, 52 + 39 = 91, is that of the strip at the foot, 78 + 13.
 */
const inEntry = { is: 'image', cx: 0, cy: -8 } as const;

/** A ring or a book on its plate. */
export const RoleEntertemSkin = {
  w: 104,
  h: 104,
  kids: [
    {
      is: 'group',
      id: 'grp',
      ...whole,
      kids: [
        { ...inEntry, id: 'imgBg', src: 'js_icn_mfjz_png', w: 88, h: 88 },
        { ...inEntry, id: 'imgIcon', w: 60, h: 60 },
        { is: 'group', id: 'grpEff', x: 52, y: 44, touch: false, touchKids: false },
        { is: 'image', id: 'imgLock', src: 'js_icn_suo_png', x: 64, y: 48, w: 30, h: 30 },
        { is: 'image', src: 'js_icn_jzmzd_png', cx: 0, y: 78, w: 104, h: 26 },
        { is: 'image', id: 'imgName', cx: 0, cy: 39, scale: 0.8 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Takes no touch unless told otherwise. In the face cell `imgType` turns it on again and so
 * receives the tap, while the face and the lock above it let it through.
 */
const middle = { is: 'image', cx: 0, cy: 0, touch: false } as const;

/** The hero or a clone in the list of roles. */
export const RoleFaceRenderSkin = {
  w: 84,
  h: 84,
  kids: [
    { ...middle, id: 'imgClone', w: 68, h: 68 },
    { ...middle, id: 'imgType', w: 82, h: 82, touch: true },
    { is: 'DressfaceView', id: 'faceView', cx: 0, cy: 0, scale: 0.8, touch: false, touchKids: false },
    {
      is: 'group',
      id: 'boxLock',
      ...whole,
      touch: false,
      kids: [
        { ...middle, src: 'jw_icn_jndk03_png', w: 60, h: 60 },
        { ...middle, src: 'main_btn_suo_png', w: 40, h: 40 },
        { ...onPicture, id: 'lblLock', cx: 0, bottom: 0, size: 16 },
      ],
    },
    { ...middle, id: 'img_select', src: 'jsfs_db_xz_png', w: 94, h: 94 },
    { is: 'image', id: 'imgRed', src: 'icn_yd_png', w: 24, h: 24, x: 64, y: -4, visible: false },
  ],
} as const satisfies SkinData;
