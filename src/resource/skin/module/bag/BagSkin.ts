import { besideGoddess, hub } from '#skin/common/hub';

/** The pages of the bag above a bar of tabs. */
export const BagSkin = hub(
  [
    { label: '装  备', moduleId: 2 },
    { label: '道  具', moduleId: 1002 },
    { label: '珍  宝', moduleId: 84 },
    { label: '合  成', moduleId: 75 },
  ],
  besideGoddess,
);
