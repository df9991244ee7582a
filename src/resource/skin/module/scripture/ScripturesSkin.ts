/*
 * Lays out the scripture page as plain data: a background picture, a ring of book slots around a
 * centre, and a lower panel about one book. No behaviour lives here. The ids are the handles by
 * which view code reaches the parts, so a renamed id must change there too. The ring and the lower
 * part go to splitPage as two separate lists. Where parts overlap, order matters, since a later
 * kid lies over an earlier one.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { splitPage } from '#skin/common/hub';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';

/** A slot for a book. The slots form a ring together with the two links. */
const slot = <const N extends number>(n: N, x: number, y: number) => ({ is: 'ScripturesItemView', id: `item${n}`, x, y }) as const;
/**
 * Class and skin shared by the two link buttons; their entries in the ring add id, icon and
 * position.
 */
const link = { is: 'ScaleButton', skin: 'CaptionButtonSkin' } as const;
/**
 * Size of the lower panel and of boxInfo and boxEmpty inside it. Both inner groups start at the
 * panel's origin and cover the same area, so showing them together would print one text over the
 * other.
 */
const panel = { w: 616, h: 226 } as const;

/**
 * The centre of the ring is (320, 390): the 420 px picture at (110, 180) gives 110 + 210 and 180 +
 * 210, and the 130 px book at (255, 325) gives the same point. boxMc has its origin there too, so
 * these must move together. It comes after the slots and is untouchable, so that its content does
 * not take their taps.
 */
export const ScripturesSkin = {
  w: 640,
  h: 947,
  kids: [
    { is: 'image', src: 'scripture_bg_jpg', ...whole, touch: false },
    ...splitPage(
      674,
      [
        {
          is: 'group',
          id: 'imgPan',
          touch: false,
          touchKids: false,
          kids: [
            { is: 'image', src: 'panel_fz01_png', x: 110, y: 180, w: 420, h: 420, alpha: 0.45 },
            { is: 'image', src: 'scripture_icn_book_png', x: 255, y: 325, w: 130, h: 130 },
          ],
        },
        slot(1, 352, 158),
        slot(2, 432, 236),
        slot(3, 455, 354),
        slot(4, 425, 470),
        slot(5, 311, 551),
        slot(6, 180, 541),
        slot(7, 86, 438),
        slot(8, 70, 318),
        { is: 'group', id: 'boxMc', x: 320, y: 390, touch: false, touchKids: false },
        { is: 'ScaleButton', id: 'btnExplain', skin: 'Button18Skin', label: '', x: 24, y: 138 },
        { ...link, id: 'btnCodex', icon: 'sd_btn_tj_png', x: 136, y: 211 },
        { ...link, id: 'btnCompose', icon: 'sd_btn_hc_png', x: 252, y: 148 },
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
            { ...onPicture, id: 'lblName', x: 24, y: 14, size: 22, bold: true },
            { ...well, x: 14, y: 46, w: 588, h: 74 },
            {
              is: 'group',
              id: 'boxInfo',
              ...panel,
              kids: [
                { ...value, is: 'textLink', id: 'lblInfo', text: '技能详情', color: COLOR.time, right: 24, y: 16 },
                { ...value, id: 'lblDesc', x: 30, y: 58, w: 556, lineSpacing: 6, wrap: true },
                { is: 'CostItemView', id: 'costItem', x: 74, y: 122 },
                { ...caption, id: 'lblMax', cx: 0, y: 127 },
                { is: 'ScaleButton', id: 'btnUp', skin: 'Button3Skin', fontSize: 24, w: 159, h: 59, label: '升级', x: 180, y: 154 },
                { is: 'ScaleButton', id: 'btnRemove', skin: 'Button4Skin', fontSize: 24, w: 159, h: 59, label: '卸下', x: 376, y: 154 },
              ],
            },
            {
              is: 'group',
              id: 'boxEmpty',
              ...panel,
              kids: [
                { ...value, id: 'lblEmpty', cx: 0, y: 72 },
                { ...caption, id: 'lblHint', text: '点击已解锁的空槽位，学习圣典', cx: 0, y: 160 },
              ],
            },
          ],
        },
      ],
    ),
  ],
} as const satisfies SkinData;
