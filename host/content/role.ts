import type { Content } from '../Content.ts';

export const tables: Content['tables'] = {
  menu: [
    { id: 1, name: '角色' },
    { id: 804, name: '属性' },
  ],
};

export const pictures: Content['pictures'] = {
  module_title_1_png: { text: '角 色' },
};

export const openings = { RoleEquipTipsView: [1], RoleCloneUpView: [1] };
