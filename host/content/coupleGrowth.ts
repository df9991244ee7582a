import type { SkillRow } from '#common/tips/skill/skillFacts';
import { costs } from '#core/items/costs';
import type { RingLevelRow, RingRow } from '#module/marriage/WedModel';
import type { Content } from '../Content.ts';
import { item } from './item.ts';

const RING_STONE = 1225;
const LEVELS = 30;
const FIRST_SKILL = 3900;

const rings: readonly (readonly [quality: number, diamonds: number])[] = [
  [2, 99],
  [3, 520],
  [4, 1314],
  [5, 3344],
];
const marriageRing: RingRow[] = rings.map(([quality, diamonds], i) => ({
  id: 1000 + i,
  quality,
  prop: `ATT:${200 * quality ** 2},DEF:${100 * quality ** 2},HP:${2800 * quality ** 2}`,
  cost: costs(`1:${diamonds}`),
  // The plain ring names the first skill that there is to get.
  skillid: FIRST_SKILL + Math.max(0, i - 1),
}));

const marriageringLevel: RingLevelRow[] = Array.from({ length: LEVELS + 1 }, (_, level) => ({
  id: level + 1,
  level,
  prop: `ATT:${120 * level},DEF:${60 * level},HP:${1700 * level}`,
  cost: level < LEVELS ? 10 + 5 * level : 0,
  item: RING_STONE,
}));

/** Each ring's skill, up to the level that comes with the ring. */
const passiveskill = ['同心', '比翼', '连理'].flatMap((name, i): SkillRow[] =>
  Array.from({ length: i + 1 }, (_, step) => ({
    id: (FIRST_SKILL + i) * 100 + step + 1,
    skillId: FIRST_SKILL + i,
    skillLevel: step + 1,
    name,
    icon: `skilIcon_${FIRST_SKILL + i}`,
    cd: 30_000,
    desc: `生命低于30%时，伴侣的祝福为你恢复<font color='#6eb84a'>${10 + 5 * (i + step)}%</font>生命`,
  })),
);

export const tables = {
  marriageRing,
  marriageringLevel,
  passiveskill,
  item: [item(RING_STONE, '同心石', 'ring', 4, '提升婚戒等级的材料')],
} as Content['tables'];
