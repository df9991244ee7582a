/*
 * Lays out the halls that hold an activity's panel above a strip of picture tabs. `gContent` is
 * empty here and comes first in the kids, so the ground, the line and the tabs lie over whatever
 * is put into it. The halls differ in how far the content reaches down and in the ground below it.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { hubGround, hubSize, pictureTabs } from '#skin/common/hub';
import { caption, onPicture, unlitDot, value } from '#skin/common/pieces';

/** The upper 90 of a panel lie under the frame's title and currencies. */
const content = (bottom: number) => ({ is: 'group', id: 'gContent', left: 0, right: 0, top: 40, bottom, through: true }) as const;
const line = { is: 'image', src: 'mj_3_png', cx: 0, bottom: 110, touch: false } as const;

/**
 * The id comes after the spread, so it wins over an id that `pictureTabs` may return. The strip is
 * 105 high, the same as a row of `ActivityBtnRenderSkin`.
 */
const tabs = {
  ...pictureTabs({ id: 'scrollerBtns', y: 16, w: 508, h: 105 }, { gap: 0, align: 'right', rowClass: 'ActivityBtnRender' }, ['imgLeftRed', 'imgRightRed']),
  id: 'grpBottom',
} as const;

export const ActivityLobbySkin = { ...hubSize, kids: [content(120), hubGround, { ...line, id: 'imgLine' }, tabs] } as const satisfies SkinData;
/**
 * With 0 the content runs down to the lower edge, behind the tabs, instead of ending 120 above it.
 */
export const ActivityLobbyFestivalSkin = { ...hubSize, kids: [content(0), hubGround, { ...line, id: 'imgLine' }, tabs] } as const satisfies SkinData;
/**
 * The ground is 116 high and the content ends at 120, which leaves 4 between them.
 */
export const ActivityFirstSnowSkin = {
  ...hubSize,
  kids: [content(120), { is: 'image', src: 'cx_bg_xx_png', left: 0, right: 0, bottom: 0, h: 116, touch: false }, line, tabs],
} as const satisfies SkinData;

export const ActivityBtnRenderSkin = {
  w: 100,
  h: 105,
  kids: [
    { is: 'image', id: 'imgSelect', src: 'ns_select_png', cx: 0, cy: 0, w: 100, h: 104, visible: false },
    { is: 'image', id: 'imgIcon', cx: 0, y: 6, w: 80, h: 80 },
    { ...onPicture, id: 'lblName', cx: 0, y: 78, size: 18, bold: true },
    { ...unlitDot, id: 'imgRed', right: 10, top: 4 },
  ],
} as const satisfies SkinData;

/** The plainest head of a panel. */
export const ActivityType1Skin = {
  w: 640,
  h: 110,
  kids: [
    { is: 'image', src: 'jw_icn_jt2_png', x: 20, y: 10, w: 24, h: 24 },
    { ...caption, text: '活动说明：', x: 52, y: 12 },
    { ...value, id: 'lblDes', text: '活动描述', x: 156, y: 12, w: 452, lineSpacing: 4 },
    { ...value, id: 'lblTime', text: '活动时间', x: 52, y: 78, color: COLOR.good },
  ],
} as const satisfies SkinData;
