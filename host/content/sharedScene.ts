import type { Content } from '../Content.ts';

export const texts = {
  k_2786: '{0}前来助战！',
} as const satisfies Content['texts'];
