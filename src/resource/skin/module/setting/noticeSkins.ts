/*
 * Describes the notice window, the privacy window with tabs, their tab cells, and a window that
 * holds a web page. The first two share their size and the tabs helper, so the tab row has the
 * same ids and place in both. Below the tabs, each has a well with a vertical scroller inside it.
 * The web page window stands apart, with its own size and a content group held by insets, 620 by
 * 880 at the declared size.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { openFrame } from '#skin/common/frame/popups';
import { onPicture, value, well } from '#skin/common/pieces';

/**
 * Used for the skins and again for their backgrounds, so that both keep the same size.
 */
const [W, H] = [560, 860];

/** A row of tabs that scrolls sideways, with an arrow at each end. */
const tabs = <const R extends 'GameNoticeRender' | 'GamePrivacyRender'>(rowClass: R, gap: number) =>
  [
    { is: 'scroller', id: 'scroller', x: 52, y: 84, w: 456, h: 54, vertical: 'off', kids: [{ is: 'list', id: 'list', layout: 'row', gap, rowClass }] },
    { is: 'ScaleButton', id: 'btnLeft', skin: 'ButtonLeft4Skin', x: 14, y: 92, w: 36, h: 36 },
    { is: 'ScaleButton', id: 'btnRight', skin: 'ButtonRight4Skin', x: 510, y: 92, w: 36, h: 36 },
  ] as const;
/**
 * One shape for both kinds of tab. Three tabs of 146 with two gaps of 7 take 452 of the scroller's
 * 456 px; from the fourth on, the row has to scroll.
 */
const tab = (text: string) =>
  ({
    w: 146,
    h: 52,
    kids: [
      { is: 'image', id: 'imgBg', src: 'gg_btn_02_png', left: 0, right: 0, top: 0, bottom: 0 },
      { ...onPicture, id: 'lblName', text, cx: 0, cy: 0 },
    ],
  }) as const satisfies SkinData;

/**
 * The scroller stands 12 px inside the well on each side. The text is 488 px wide in a view of 492
 * and wraps, so it grows downward and needs no sideways scrolling.
 */
export const GameNoticeSkin = {
  w: W,
  h: H,
  kids: [
    ...openFrame('游戏公告', W, H),
    ...tabs('GameNoticeRender', 7),
    { ...well, x: 22, y: 146, w: 516, h: 600 },
    {
      is: 'scroller',
      id: 'scrollerTxt',
      x: 34,
      y: 158,
      w: 492,
      h: 576,
      horizontal: 'off',
      kids: [{ is: 'group', id: 'txtGrp', kids: [{ is: 'RichTextField', id: 'txtContent', w: 488, size: 20, lineSpacing: 8, color: COLOR.text, wrap: true }] }],
    },
    { ...value, id: 'txtVersion', x: 34, y: 758, w: 490, size: 16, lineSpacing: 4, color: COLOR.quiet },
    { ...value, id: 'txtKfInfo', right: 34, y: 758, size: 16, align: 'right' },
  ],
} as const satisfies SkinData;

export const GameNoticeRenderSkin = tab('开服公告');

/**
 * txtGrp is declared with a width but no kids, so the text must be added to it by id. The arrows
 * and the tab scroller come from the same helper as in the notice window.
 */
export const GamePrivacySkin = {
  w: W,
  h: H,
  kids: [
    { is: 'PopupBackPlaneView', id: 'panel_bg', title: '隐私', w: W, h: H },
    ...tabs('GamePrivacyRender', 7),
    { ...well, x: 20, y: 146, w: 520, h: 680 },
    { is: 'scroller', id: 'scrollerTxt', x: 27, y: 154, w: 508, h: 664, horizontal: 'off', kids: [{ is: 'group', id: 'txtGrp', w: 506 }] },
  ],
} as const satisfies SkinData;

export const GamePrivacyRenderSkin = tab('');

/** A window whose `contentGrp` is covered by a web page. */
export const PrivacySkin = {
  w: 640,
  h: 960,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '隐私政策', left: 0, right: 0, top: 0, bottom: 0 },
    {
      is: 'group',
      id: 'contentGrp',
      left: 10,
      right: 10,
      top: 57,
      bottom: 23,
      kids: [{ is: 'rect', color: COLOR.white, left: 0, right: 0, top: 0, bottom: 0 }],
    },
  ],
} as const satisfies SkinData;
