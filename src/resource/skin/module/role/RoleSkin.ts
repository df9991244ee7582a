import { Module } from '#core/jumps/modules';
import { besideGoddess, hub } from '#skin/common/hub';

/** The hub of the hero. */
export const RoleSkin = hub(
  [
    { label: '装  备', moduleId: Module.role },
    { label: '爵  位', moduleId: Module.nobility },
    { label: '职业进阶', moduleId: Module.lifeTree },
    { label: '属  性', moduleId: Module.attributes },
  ],
  besideGoddess,
);
