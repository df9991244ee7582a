/*
 * Lays out the rune page: a disc with nine slots around a core, and below it a panel for the
 * chosen rune. The slots are computed from an angle, and the turning pictures and effect groups
 * from their offset to the same `MIDDLE`, so moving that point moves the disc as a whole. Buttons
 * and the core's name have fixed places and do not follow. `splitPage` receives the disc and the
 * panel as two separate lists.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { splitPage } from '#skin/common/hub';
import { onPicture, rowGround, value, well, whole } from '#skin/common/pieces';

/**
 * `boxItem` starts with `alpha: 0`, so the slot shows nothing but `boxMc` until the alpha is
 * raised. Tile, icon and `boxMc` share the centre 60, 46, and `slot` subtracts just these numbers;
 * move them only together.
 */
export const RuneItemSkin = {
  w: 120,
  h: 124,
  kids: [
    {
      is: 'group',
      id: 'boxItem',
      w: 120,
      h: 124,
      alpha: 0,
      kids: [
        { is: 'image', src: 'color_0_png', x: 18, y: 4, w: 84, h: 84 },
        { is: 'image', id: 'imgLock', src: 'js_icn_suo_png', cx: 0, y: 26 },
        { is: 'image', id: 'imgAdd', src: 'fw_icn_+_png', cx: 0, y: 28 },
        { is: 'image', id: 'imgIcon', x: 22, y: 8, w: 76, h: 76 },
        {
          is: 'group',
          id: 'boxName',
          w: 120,
          kids: [
            { ...onPicture, id: 'lblLvl', size: 16, right: 22, y: 66 },
            { ...well, x: 12, y: 90, w: 96, h: 26 },
            { ...onPicture, id: 'lblName', size: 18, bold: true, cx: 0, y: 94 },
          ],
        },
        {
          is: 'group',
          id: 'boxLock',
          y: 88,
          w: 120,
          kids: [
            { ...onPicture, is: 'textLink', id: 'lblLock', text: '符文之塔\n50层开启', size: 16, color: COLOR.time, align: 'center', lineSpacing: 4, cx: 0 },
          ],
        },
      ],
    },
    { is: 'group', id: 'boxMc', x: 60, y: 46, touch: false, touchKids: false },
  ],
} as const satisfies SkinData;

const MIDDLE = { x: 320, y: 400 };
/**
 * Measured from the middle of the disc to the centre of a slot's icon, not to the corner of the
 * slot.
 */
const RADIUS = 208;

/** Slot 5 stands at the top, 1 and 9 at the bottom. */
const slot = <const N extends number>(tag: N) => {
  // Nine slots share the circle, 40 degrees each, counted from slot 5. Slot 1 gets -160 degrees
  // and slot 9 gets 160, which leaves 40 between these two as well.
  const angle = ((tag - 5) * 40 * Math.PI) / 180;
  // Slot 5 has sine 0 and starts at 320 - 60 = 260. Slot 1 has its centre at 249 after rounding
  // and starts at 189.
  const x = Math.round(MIDDLE.x + RADIUS * Math.sin(angle)) - 60;
  // The cosine is subtracted because `y` grows downwards. Slot 5 starts at 400 - 208 - 46 = 146,
  // slot 1 at 595 - 46 = 549.
  const y = Math.round(MIDDLE.y - RADIUS * Math.cos(angle)) - 46;
  return { is: 'RuneItemView', id: `rune${tag}`, tag, x, y } as const;
};
/** A picture that turns about the middle of the disc. `dx` and `dy` lead from there to the middle of the picture. */
const turning = (src: string, w: number, h = w, dx = 0, dy = 0) =>
  ({ is: 'image', src, ...MIDDLE, w, h, ax: w / 2 - dx, ay: h / 2 - dy, touch: false }) as const;
/**
 * The group's origin lies on the point itself, so content has to be centred by its own offset: the
 * 280 by 200 picture in `boxMc` starts at -140, -100. `boxMc1` instead starts at -55, -55 and is
 * 110 wide, which covers the core.
 */
const spot = (dx: number, dy: number) => ({ is: 'group', x: MIDDLE.x + dx, y: MIDDLE.y + dy, touch: false, touchKids: false }) as const;
/**
 * The anchor may lie outside the picture. For -92, -92 it is 10 + 92 = 102 in both directions, so
 * the small picture circles the middle instead of spinning in place. The `dianMc` groups start at
 * the same four points.
 */
const arc = (dx: number, dy: number) => turning('bb_rl_zs_png', 20, 20, dx, dy);
const link = { is: 'ScaleButton', skin: 'CaptionButtonSkin' } as const;
/**
 * `boxInfo` and `boxEmpty` both take this size and cover each other. The skin hides neither, so
 * the choice between them has to come from the code that uses it.
 */
const panel = { w: 616, h: 226 } as const;

/**
 * The slots are written out one by one, which keeps a tuple with exact ids from `rune1` to
 * `rune9`; mapping over the numbers would give a plain array type. `imgSelect` has no place here
 * and needs one before it can mark a slot.
 */
export const RuneSkin = {
  w: 640,
  h: 947,
  kids: [
    { is: 'image', src: 'fw_bg_jpg', ...whole, touch: false },
    ...splitPage(
      674,
      [
        { ...turning('panel_fz01_png', 470), id: 'imgPan', alpha: 0.45 },
        { ...arc(-92, -92), id: 'imgHu0' },
        { ...arc(92, -92), id: 'imgHu1' },
        { ...arc(-92, 92), id: 'imgHu2' },
        { ...arc(92, 92), id: 'imgHu3' },
        { ...turning('jhcg_icn_hw_png', 74, 20, -112), id: 'imgArr0' },
        { ...turning('jw_icn_hw_png', 74, 20, 112), id: 'imgArr1' },
        { ...turning('panel_fz03_png', 290), id: 'imgQuan', alpha: 0.5 },
        { ...spot(0, 0), id: 'boxMc', kids: [{ is: 'image', src: 'jhcg_bg02_png', x: -140, y: -100, w: 280, h: 200 }] },
        { ...turning('panel_fz02_png', 170), id: 'imgStar' },
        { ...turning('fwzx_icn_fwzx_png', 110), id: 'imgStar1', touch: true },
        { ...spot(-55, -55), id: 'boxMc1', w: 110, h: 110 },
        { ...spot(-92, -92), id: 'dianMc0' },
        { ...spot(92, -92), id: 'dianMc1' },
        { ...spot(-92, 92), id: 'dianMc2' },
        { ...spot(92, 92), id: 'dianMc3' },
        { ...onPicture, id: 'lblStarName', text: '符文之心', size: 22, bold: true, cx: 0, y: 462 },
        { is: 'image', id: 'imgSelect', src: 'btn_xz2_png', w: 124, h: 120, touch: false },
        slot(1),
        slot(2),
        slot(3),
        slot(4),
        slot(5),
        slot(6),
        slot(7),
        slot(8),
        slot(9),
        { ...link, id: 'btnReach', icon: 'ns_btn_dblb_png', label: '达标礼', x: 12, y: 208 },
        { ...link, id: 'btnHc', icon: 'fwqz_btn_fwyj_png', x: 540, y: 140 },
        { ...link, id: 'btnResonance', icon: 'fw_btn_fwgm_png', x: 16, y: 596 },
        { ...link, id: 'btnResolve', icon: 'fw_btn_fwfj_png', x: 536, y: 596 },
        { is: 'ScaleButton', id: 'btnExplain', skin: 'Button18Skin', label: '', x: 24, y: 138 },
      ],
      [
        { is: 'CombatModuleView', id: 'combatView', cx: 0, y: 0, isShowDatail: false },
        {
          is: 'group',
          x: 12,
          y: 42,
          ...panel,
          kids: [
            rowGround,
            {
              is: 'group',
              id: 'boxInfo',
              ...panel,
              kids: [
                { ...onPicture, id: 'lblName', x: 24, y: 14, size: 22, bold: true },
                { is: 'image', id: 'img_zhu', src: 'bb_rl_zs_png', x: 348, y: 16 },
                { ...value, id: 'lbl_zhu', text: '同类型符文只能镶嵌一个', x: 374, y: 17, size: 18, color: COLOR.caption },
                { ...well, x: 14, y: 46, w: 588, h: 98 },
                { is: 'list', id: 'lstProps', x: 70, y: 52, layout: 'column', gap: 5, rowClass: 'Prop2Render', touch: false },
                { is: 'CostItemView', id: 'costItem', x: 84, y: 120 },
                { is: 'ScaleButton', id: 'btnUp', skin: 'Button3Skin', fontSize: 24, w: 159, h: 59, label: '升级', x: 180, y: 154 },
                { is: 'ScaleButton', id: 'btnReplace', skin: 'Button4Skin', fontSize: 24, w: 159, h: 59, label: '替换', x: 376, y: 154 },
              ],
            },
            { is: 'group', id: 'boxEmpty', ...panel, kids: [{ is: 'MaxLimitView', maxDesc: '点击已开启的槽位，镶嵌符文', cx: 0, cy: 0 }] },
          ],
        },
      ],
    ),
  ],
} as const satisfies SkinData;
