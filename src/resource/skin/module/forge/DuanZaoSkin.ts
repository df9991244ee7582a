/*
 * Builds a hub of six forging tabs and lays a full-size picture behind it, by listing the picture
 * before the hub's own kids.
 */
import { Module } from '#core/jumps/modules';
import type { SkinData } from '#engine';
import { besideGoddess, hub } from '#skin/common/hub';
import { whole } from '#skin/common/pieces';

/**
 * `DuanZaoSkin` spreads this and then replaces `kids`, so it has to list `pages.kids` again or the
 * hub's content would be lost.
 */
const pages = hub(
  [
    { label: '打  造', moduleId: Module.forge },
    { label: '强  化', moduleId: Module.strengthen },
    { label: '精  炼', moduleId: Module.soul },
    { label: '宝  石', moduleId: Module.gem },
    { label: '刻  印', moduleId: Module.blessing },
    { label: '附  魔', moduleId: Module.refine },
  ],
  besideGoddess,
);

/** All that is forged on the equipment, each way on a tab. */
export const DuanZaoSkin = { ...pages, kids: [{ is: 'image', src: 'dz_bg_smithy_jpg', ...whole }, ...pages.kids] } as const satisfies SkinData;
