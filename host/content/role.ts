import type { CloneEssenceRow, CloneRow } from '#module/role/CloneModel';
import type { Content } from '../Content.ts';
import { item } from './item.ts';

/** Names, the level that wins them, and their bodies. */
const clones = [
  ['炽焰分身', 30, 10_003],
  ['霜月分身', 60, 10_005],
  ['曦光分身', 90, 10_007],
] as const;
const LEVELS = 10;
const EXP = 66;
const ESSENCE = 3950;
const CURRENCY = 1;

const bilocation = clones.flatMap(([name, from, body], i) =>
  Array.from({ length: LEVELS }, (_, l): CloneRow => {
    const level = l + 1;
    return {
      id: (i + 1) * 1000 + level,
      type: i + 1,
      level,
      name,
      exp: 200 * level * (i + 1),
      prop: `ATT:${60 * level * (i + 1)},DEF:${30 * level * (i + 1)},HP:${700 * level * (i + 1)}`,
      // From level 5 on in stages of rebirth.
      equip: level < 5 ? 20 * level + 20 : 1000 * (level - 4),
      res: `body/${body}_{0}_{1}`,
      ...(level === 1 && {
        condition: [{ key: 'LEVEL', value: from }],
        conditionDes: `角色达到${from}级可激活`,
      }),
    };
  }),
);

/** For each clone a small one for coins and a large one for diamonds. */
const bilocationShop = clones.flatMap((_, i): CloneEssenceRow[] => {
  const type = i + 1;
  const exp = (value: number) => ({ key: EXP + i, value });
  return [
    {
      id: type * 10 + 1,
      type,
      item: ESSENCE + i * 2,
      limit: 5,
      price: [{ key: 2, value: 20_000 }],
      exp: exp(100),
    },
    {
      id: type * 10 + 2,
      type,
      item: ESSENCE + i * 2 + 1,
      limit: 3,
      price: [{ key: 1, value: 100 }],
      exp: exp(400),
    },
  ];
});

export const tables = {
  bilocation,
  bilocationShop,
  item: clones.flatMap(([name], i) => [
    item(EXP + i, `${name}经验`, 'star', 4, `积累后提升${name}的等级`, { itemType: CURRENCY }),
    item(ESSENCE + i * 2, `${name}精粹`, 'potion', 3, `为${name}注入100点经验`),
    item(ESSENCE + i * 2 + 1, `${name}圣髓`, 'gem', 5, `为${name}注入400点经验`),
  ]),
} satisfies Content['tables'];

export const pictures: Content['pictures'] = {
  js_bg_hall_jpg: { place: 'temple', veil: 0.5 },
  // Drawn round, and laid flat by the layout.
  panel_fz01_png: { w: 380, h: 380 },
  module_title_1_png: { text: '角 色' },
};

export const openings = { RoleEquipTipsView: [1], RoleCloneUpView: [1] };
