import type { Content } from '../Content.ts';

export const texts = {
  k_1946: '是否将本次寻宝的好运分享到公会聊天？',
  k_1957: '是否将本次召唤的好运分享到公会聊天？',
  k_1958: '分享寻宝',
  k_1959: '分享召唤',
};

export const openings: Content['openings'] = {
  LotterySharpView: [20_261],
};
