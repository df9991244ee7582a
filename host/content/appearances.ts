import type { Content } from '../Content.ts';

// One of each kind, for as long as their features have no rows of their own.

const godnessMazeArms = [
  {
    id: 6101,
    name: '迷宫之弓',
    quality: 5,
    icon: 'itemIcon_21',
    desc: '在神之迷宫中装备后，普通攻击有几率射出三支光箭',
    port: 'ATT:20,CRIT:10',
  },
];

export const tables = { godnessMazeArms } as Content['tables'];
