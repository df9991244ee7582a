import { Module } from '#core/jumps/modules';
import type { SkinData } from '#engine';
import { besideGoddess, hub } from '#skin/common/hub';
import { onPicture } from '#skin/common/pieces';
import { FIGURE_FOOT, propTotal, timeRow, wardrobe, WardrobeCellSkin } from '#skin/common/appearance/wardrobe';

export const DressMainSkin = hub(
  [
    { label: '翅  膀', moduleId: Module.wing },
    { label: '幻  翼', moduleId: Module.wingSkin },
    { label: '时  装', moduleId: Module.fashion },
    { label: '武  器', moduleId: Module.weapon },
  ],
  besideGoddess,
);

/** The layout for clothes and for weapons. Below the figure stands how to get the fashion, or how long it lasts. */
export const DressClothesSkin = {
  w: 640,
  h: 947,
  kids: [
    ...wardrobe('DressRender'),
    { is: 'group', id: 'grpCenter', cx: 0, bottom: FIGURE_FOOT, touch: false, kids: [{ ...onPicture, id: 'lblDes' }] },
    { ...timeRow, cx: 0, bottom: FIGURE_FOOT },
  ],
} as const satisfies SkinData;

export const DressRenderSkin = { ...WardrobeCellSkin } as const satisfies SkinData;

export const DressPropSkin = propTotal('zb_title_zbzl_png', '已激活装扮：', '还没有激活任何装扮');
