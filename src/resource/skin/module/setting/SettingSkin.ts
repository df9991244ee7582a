/*
 * Describes the settings popup, its bottom buttons, the volume slider, and the popup with its rows
 * for privacy permissions. Small helpers place the check boxes and their words from the same
 * coordinates, which keeps each pair aligned. The slider and the rows are skins of their own, used
 * by class name from the larger layouts. State such as which box is ticked is not kept here; view
 * code has to find the parts by id and fill them.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, pictureOnly, value, well } from '#skin/common/pieces';

/** The two columns of check boxes. */
const [LEFT, RIGHT] = [40, 292];
/**
 * The number becomes part of the id, so it ties a box to its setting and is not a position. The
 * numbers in use are 0 to 8 and 10; closing the gap would rename select10 and part it from txt10.
 */
const box = <const N extends number>(n: N, x: number, y: number) => ({ is: 'checkBox', id: `select${n}` as const, skin: 'CheckBoxSkin', x, y }) as const;
/**
 * Takes the corner of the check box, not of the text. For the box at (40, 274) the words start at
 * (88, 282), right of the box and lower by 8 px. They are untouchable, so the box itself is the
 * target for taps.
 */
const words = <const T extends string>(text: T, x: number, y: number) => ({ ...value, text, x: x + 48, y: y + 8, touch: false }) as const;
/**
 * Puts name, level and id in one column to the right of the face; the entries add their own y.
 */
const line = { ...value, x: 222, size: 22 } as const;
/**
 * Leaves room for the caption at x 4. A slider 308 px wide then ends at 384, inside the 400 px
 * group.
 */
const slider = { is: 'HSliderView', x: 76 } as const;

/**
 * A skin object made in place from one picture, passed where other buttons give the name of a
 * skin.
 */
const pen = pictureOnly('sz_btn_gm_png');

/** The settings. `SettingView` changes the height to fit the buttons at the bottom. */
export const SettingSkin = {
  w: 560,
  h: 820,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'sz_title_sz_png', left: 0, right: 0, top: 0, bottom: 0 },
    { ...well, x: 22, y: 84, w: 516, h: 176 },
    { is: 'DressfaceView', id: 'faceView', x: 54, y: 92, w: 112, h: 112 },
    { is: 'ScaleButton', id: 'btnDressUp', skin: 'Button4Skin', label: '更换装扮', x: 52, y: 208, w: 116, h: 42, fontSize: 18 },
    { ...line, id: 'lbl_name', y: 104, color: COLOR.caption },
    { is: 'ScaleButton', id: 'btnName', skin: pen, x: 330, y: 96, w: 38, h: 38 },
    { ...line, id: 'txtLev', y: 144 },
    { ...line, id: 'txtId', y: 184 },
    { is: 'textLink', id: 'lblCopy', text: '复制', x: 380, y: 184, size: 22, color: COLOR.good, underline: true },
    { is: 'textLink', id: 'lbl_clearCache', x: 222, y: 222, size: 20, color: COLOR.highlight, underline: true },
    box(0, LEFT, 274),
    words('声音', LEFT, 274),
    box(1, RIGHT, 274),
    words('全部屏蔽', RIGHT, 274),
    box(2, LEFT, 320),
    { ...words('屏蔽震屏', LEFT, 320), id: 'txt2' },
    box(3, RIGHT, 320),
    { ...words('屏蔽伤害数字', RIGHT, 320), id: 'txt3' },
    box(4, LEFT, 366),
    { ...words('屏蔽其他玩家', LEFT, 366), id: 'txt4' },
    box(5, RIGHT, 366),
    { ...words('屏蔽我的女神战宠', RIGHT, 366), id: 'txt5' },
    box(6, LEFT, 412),
    { ...words('屏蔽拾取提示', LEFT, 412), id: 'txt6' },
    box(7, RIGHT, 412),
    { ...words('屏蔽全服播报', RIGHT, 412), id: 'txt7' },
    box(8, LEFT, 458),
    { ...words('屏蔽他人女神战宠', LEFT, 458), id: 'txt8' },
    box(10, RIGHT, 458),
    { ...words('屏蔽女神技能名', RIGHT, 458), id: 'txt10' },
    {
      is: 'group',
      id: 'grpVolume',
      x: 40,
      y: 512,
      w: 400,
      h: 92,
      kids: [
        { ...caption, text: '音乐', x: 4, y: 12 },
        { ...slider, id: 'yinYue', y: 6 },
        { ...caption, text: '音效', x: 4, y: 58 },
        { ...slider, id: 'yinXiao', y: 52 },
      ],
    },
    {
      is: 'group',
      id: 'switchGrp',
      x: 450,
      y: 536,
      w: 88,
      h: 40,
      kids: [
        { ...well, left: 0, right: 0, top: 0, bottom: 0 },
        { is: 'image', id: 'switchThumb', src: 'qrhd_bg_an01_new_png', left: 5, y: 4, w: 42, h: 32, touch: false },
        { ...onPicture, id: 'txtThumb1', text: '中', x: 16, y: 10, touch: false },
        { ...onPicture, id: 'txtThumb2', text: '译', x: 52, y: 10, touch: false },
        { is: 'group', id: 'btnSwitch', left: 0, right: 0, top: 0, bottom: 0 },
      ],
    },
    { is: 'list', id: 'listBtn', x: 35, y: 618, w: 490, layout: 'tile', columns: 5, gap: 0, rowClass: 'SettingBtnRender' },
  ],
} as const satisfies SkinData;

/**
 * Five of these at 98 px fill the 490 px list exactly, since its gap is 0. A wider button would
 * not fit five to a row. Two rows end at 618 + 2 * 96 = 810, within the starting height of 820.
 */
export const SettingBtnSkin = {
  w: 98,
  h: 96,
  kids: [
    { is: 'image', id: 'imgIcon', cx: 0, y: 2, w: 64, h: 64 },
    { ...onPicture, id: 'lblName', cx: 0, y: 66, size: 18 },
  ],
} as const satisfies SkinData;

const rounded = { is: 'image', src: 'zd_bg_9g_png', grid: [6, 6, 43, 43] } as const;

/**
 * The parts share the middle line y 20: the track is 14 + 6, the highlight 16 + 4 and the picture
 * 1 + 19. The track reaches 6 px past both ends of the 308 px width, from -6 to 314, and the
 * highlight starts 2 px inside it. With the thumb at x 0 the picture spans -19 to 19.
 */
export const HSliderSkin = {
  w: 308,
  h: 40,
  kids: [
    { ...rounded, id: 'track', x: -6, y: 14, w: 320, h: 12 },
    { is: 'rect', id: 'trackHighlight', color: 0xd99a42, x: -4, y: 16, w: 10, h: 8 },
    // The thumb has no width, so that its x is the slider's value. The picture stands around that point.
    { is: 'group', id: 'thumb', y: 0, w: 0, h: 40, kids: [{ is: 'image', src: 'sz_btn_hk_png', x: -19, y: 1, w: 38, h: 38 }] },
  ],
} as const satisfies SkinData;

/**
 * The list has no scroller around it. Rows of 62 px with gaps of 4 starting at 122 end at 448 for
 * five rows, while a sixth would end at 514, past the popup's height.
 */
export const MobileSettingSkin = {
  w: 520,
  h: 500,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '隐私设置', w: 520, h: 500 },
    { ...caption, text: '选择需要设置的隐私权限', cx: 0, y: 86 },
    { is: 'list', id: 'list', x: 30, y: 122, layout: 'column', gap: 4, rowClass: 'MobileSettingRender' },
  ],
} as const satisfies SkinData;

/**
 * The button is centred by number, (62 - 46) / 2 = 8, so a new row height needs a new y as well.
 */
export const MobileSettingRenderSkin = {
  w: 460,
  h: 62,
  kids: [
    { ...well, left: 0, right: 0, top: 0, bottom: 0 },
    { ...value, id: 'lbl_name', x: 24, y: 21 },
    { is: 'ScaleButton', id: 'btn_set', skin: 'Button3Skin', label: '前往设置', right: 14, y: 8, w: 126, h: 46, fontSize: 20 },
  ],
} as const satisfies SkinData;
