import { besideGoddess, hub } from '#skin/common/hub';

/** The pages of the character above a bar of tabs. */
export const RoleSkin = hub(
  [
    { label: '装  备', moduleId: 1 },
    { label: '爵  位', moduleId: 16 },
    { label: '职业进阶', moduleId: 7 },
    { label: '属  性', moduleId: 804 },
  ],
  besideGoddess,
);
