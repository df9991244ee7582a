import type { Content } from '../Content.ts';

/** A row of `sysMSG`, for whoever can't pay for a revival or a buff. */
export const NO_DIAMONDS = 74_052;

export const tables: Content['tables'] = { sysMSG: [{ id: NO_DIAMONDS, type: 6, des: '钻石不足' }] };

export const texts = {
  k_2786: '{0}前来助战！',
} as const satisfies Content['texts'];
