import type {
  ChapterRow,
  PortChapterRewardRow,
  PortChapterRow,
  PortMonsterRow,
  PortRobotRow,
} from '#module/stage/tables';
import type { Content } from '../Content.ts';

/** Groups of waves, one on each of the fields. */
const [FIRST, LAST] = [2, 4];
const BOSS = 6;
/** The monsters of each group, wave by wave, and the kills that a wave takes. */
const monsters = [
  [1, 2, 3],
  [5, 1, 4],
  [2, 4, 3],
];
const KILLS = [8, 8, 10];

const portMonster = monsters.flatMap((waves, group) =>
  waves.map((monster, wave): PortMonsterRow => ({
    id: (FIRST + group) * 10 + wave + 1,
    monster,
    boss: BOSS,
    count: KILLS[wave]!,
    limit: 4,
    refresh: 1,
  })),
);

const portChapter: PortChapterRow[] = [
  { id: 1, chapter: [1, 6], portGroupId: [FIRST, LAST] },
  { id: 2, chapter: [7, 18], portGroupId: [FIRST, LAST], power: 3000 },
  { id: 3, chapter: [19, 60], portGroupId: [FIRST, LAST], power: 12_000 },
];
const chapter: ChapterRow[] = [
  { id: 1, name: '晨露原野', chapter: [1, 6] },
  { id: 2, name: '枫语林地', chapter: [7, 18] },
  { id: 3, name: '霜语雪原', chapter: [19, 60] },
];

const [EXP, GOLD] = [3, 23];
const portChapterReward: PortChapterRewardRow[] = [
  {
    id: 1,
    portChapter: [FIRST, LAST],
    inactive: [
      { key: EXP, value: '$506' },
      { key: GOLD, value: '$507' },
    ],
  },
];

const robot = 'ATT:$501,DEF:$502,HP:$508';
const portRobot = [1, 2, 3, 4, 5, 6].map((resBody): PortRobotRow => ({
  id: resBody,
  resBody,
  resWeapon: 102,
  prop: robot,
}));

/** Monsters grow with the hero. */
const grown = '(1 + pow(CHAPTER_LEVEL, 1.4) / 9)';
const formula = [
  { id: 501, expression: `round(90 * ${grown})` },
  { id: 502, expression: `round(20 * ${grown})` },
  { id: 503, expression: `round(900 * ${grown})` },
  { id: 504, expression: `round(135 * ${grown})` },
  { id: 505, expression: `round(3600 * ${grown})` },
  { id: 506, expression: '5400 + CHAPTER_LEVEL * 1800' },
  { id: 507, expression: '12000 + CHAPTER_LEVEL * 3000' },
  { id: 508, expression: `round(1800 * ${grown})` },
];

export const tables: Content['tables'] = {
  portMonster,
  portChapter,
  chapter,
  portChapterReward,
  portRobot,
  formula,
};
