import { WHOLE } from '#core/tables/rates';
import { green } from './colours.ts';

/** What passive skills can do: the words for it, and the attributes that do it. */
const EFFECTS = {
  damage: ['造成的伤害提高', 'PVEDMG', 'PVPDMG'],
  guard: ['受到的伤害降低', 'PVERES', 'PVPRES'],
  damageToMonsters: ['对怪物造成的伤害提高', 'PVEDMG'],
  guardFromMonsters: ['受到怪物的伤害降低', 'PVERES'],
  damageToPlayers: ['对玩家造成的伤害提高', 'PVPDMG'],
  guardFromPlayers: ['受到玩家的伤害降低', 'PVPRES'],
  criticalDamage: ['暴击造成的伤害提高', 'CRITDMG'],
  criticalGuard: ['受到的暴击伤害降低', 'CRITRES'],
} as const;
export type PassiveEffect = keyof typeof EFFECTS;

export const wordsOf = (effect: PassiveEffect): string => EFFECTS[effect][0];

/** A passive skill's text, and the attributes by which the player gets its effect. */
export function passiveEffect(effect: PassiveEffect, percent: number): { desc: string; attribute: string } {
  const [words, ...keys] = EFFECTS[effect];
  const amount = Math.round((percent * WHOLE) / 100);
  return {
    desc: words + green(`${percent}%`),
    attribute: keys.map((key) => `${key}:${amount}`).join(),
  };
}
