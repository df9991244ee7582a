import { type PropSource, PropUtil } from '#core/player/PropUtil';
import { heroModel } from '#core/player/HeroModel';
import { common, config } from '#core/tables/config';
import { skillRow } from '#battle/skill/rows';
import { goddessModel } from '#module/goddess/GoddessModel';
import { MazeCommon } from './tables.ts';

/** The attribute id of the attack. */
const ATTACK = 1;
const KEYS = ['HP', 'ATT', 'DEF'] as const;

export const numbersOf = (constant: number): number[] => common(constant).split(',').map(Number);

/** Star and level of goddesses who join the player in the maze. */
export function joinedGrowth(): { star: number; level: number } {
  const [star = 0, level = 0] = numbersOf(MazeCommon.joined);
  return { star, level };
}

/**
 * The attributes of a goddess in the maze: they grow with her attack, level and star, and her monster row adds some.
 * `level` and `star` are given for goddesses who join in the maze; otherwise those of the player's own goddess count.
 */
export function mazeProps(godId: number, level?: number, star?: number): PropSource {
  const row = config.goddess.get(godId);
  if (!row) return [];
  const record = goddessModel.getGoddessByID(godId);
  const own = level === undefined ? Number(record?.info?.godAtt ?? 0) : 0;
  const attack = own + Math.floor((heroModel.getProp(ATTACK) * row.getCharaterProp) / 100);
  const [perLevel, perStar, perAttack] = [MazeCommon.perLevel, MazeCommon.perStar, MazeCommon.perAttack].map(
    numbersOf,
  ) as [number[], number[], number[]];
  const grown = KEYS.map((key, i) => ({
    key,
    value: Math.ceil(
      (level ?? record?.level ?? 0) * perLevel[i]! +
        (star ?? record?.star ?? 0) * perStar[i]! +
        attack * perAttack[i]!,
    ),
  }));
  return [...grown, ...PropUtil.getPropKvDatas(config.monster.get(row.mirrorId)?.prop)];
}

/** The skills of the monster row that represents a goddess in fights. */
export const skillsOfMonster = (monsterId: number | undefined): number[] =>
  (config.monster.get(monsterId)?.skill ?? '').split(',').filter(Boolean).map(Number);

export const skillPower = (godId: number): number =>
  skillsOfMonster(config.goddess.get(godId)?.mirrorId).reduce(
    (sum, id) => sum + (skillRow(id)?.power ?? 0),
    0,
  );
