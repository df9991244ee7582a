import type { Content } from '../Content.ts';

/** A row of `sysMSG`, for whoever can't pay for a revival or a buff. */
export const NO_DIAMONDS = 74_052;

/** Rows of `sysMSG`, for whoever attacks a player where that isn't possible. */
export const NO_DUELS = 74_053;
export const TARGET_IS_SAFE = 74_054;

export const tables: Content['tables'] = {
  sysMSG: [
    { id: NO_DIAMONDS, type: 6, des: '钻石不足' },
    { id: NO_DUELS, type: 6, des: '在这里不能攻击该玩家' },
    { id: TARGET_IS_SAFE, type: 6, des: '对方在安全区内，离开后才能攻击' },
  ],
};

export const texts = {
  k_2786: '{0}前来助战！',
} as const satisfies Content['texts'];
