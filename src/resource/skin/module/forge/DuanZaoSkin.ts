import type { SkinData } from '#engine';
import { besideGoddess, hub } from '#skin/common/hub';
import { whole } from '#skin/common/pieces';

const pages = hub(
  [
    { label: '打  造', moduleId: 3 },
    { label: '强  化', moduleId: 27 },
    { label: '精  炼', moduleId: 29 },
    { label: '宝  石', moduleId: 28 },
    { label: '刻  印', moduleId: 5 },
    { label: '附  魔', moduleId: 94 },
  ],
  besideGoddess,
);

/** All that is forged on the equipment, each way on a tab. */
export const DuanZaoSkin = { ...pages, kids: [{ is: 'image', src: 'dz_bg_smithy_jpg', ...whole }, ...pages.kids] } as const satisfies SkinData;
