import { Module } from '#core/jumps/modules';
import { besideGoddess, hub } from '#skin/common/hub';

/** The pages of the bag above a bar of tabs. */
export const BagSkin = hub(
  [
    { label: '装  备', moduleId: Module.bag },
    { label: '道  具', moduleId: Module.bagItems },
    { label: '珍  宝', moduleId: Module.treasures },
    { label: '合  成', moduleId: Module.compose },
  ],
  besideGoddess,
);
