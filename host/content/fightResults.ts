/*
 * Holds texts, pictures and opening scenes for the screens that end a fight. `win` and `loss` put
 * sample rewards and a play into the positions that the two views take, and `openings` uses them
 * for the variants of each screen.
 */
import { Play } from '#core/play/playTypes';
import type { Content, Scene } from '../Content.ts';

/**
 * The `!` marks are for the type checker: the pairs are inferred as plain number arrays, whose
 * elements may count as undefined. Each pair above has both values.
 */
const rewards = [
  [2, 8000],
  [1001, 2],
  [1014, 1],
].map(([id, count]) => ({ bType: 0, id: id!, count: count!, extraParam: 0 }));
/**
 * `NOTHING` keeps the place of a parameter that is left out, since the views take them by
 * position.
 */
const [NOTHING, BOSS] = [undefined, 4];

export const pictures: Content['pictures'] = {
  js_txt_di_png: { text: '第' },
  sb_sc01_qq_jpg: { shows: ['gift', 'red', 'ruby'], w: 500, h: 130 },
};

export const texts = {
  k_1195: '掠夺失败，对方守住了宝船',
  k_1200: '无名勇者',
  k_1908: '挑战失败，提升实力后再来挑战吧',
  k_2135: '退出',
} as const;

/** Parameter of the result screens: the fight was skipped, so the player needn't be led out of it. */
const SKIPPED = true;
/**
 * Nine entries, to show a longer list than the three of `rewards`. The ids repeat, and the copies
 * are the same objects.
 */
const many = [...rewards, ...rewards, ...rewards];
const win = (won: typeof rewards, play: number, data?: string): Scene => ({
  params: [NOTHING, won, play, data, SKIPPED],
});
/**
 * The order differs from `win`: the data comes before the rewards, and the play is fifth instead
 * of third, with an empty place before it.
 */
const loss = (data: object, won: typeof rewards, play: number): Scene => ({
  params: [NOTHING, data, won, NOTHING, play, SKIPPED],
});

export const openings: Content['openings'] = {
  BattleWinView: [NOTHING, rewards, BOSS, NOTHING, SKIPPED],
  BattleFailView: [NOTHING, NOTHING, [], NOTHING, BOSS, SKIPPED],
  'BattleWinView trial': win(many, Play.goddessTrial),
  'BattleWinView robbery': win(many, Play.treasureBay, "成功掠夺了<font color='#9cf05a'>2</font>艘宝船"),
  'BattleWinView nothing': win([], Play.supremeDungeon),
  'BattleFailView rewards': loss({ name: '剑起苍澜', isDouble: 1 }, many, Play.encounter),
  'BattleFailView city': loss({ name: '剑起苍澜' }, [], Play.city),
  'BattleFailView war': loss({ name: '剑起苍澜', duration: 30 }, rewards, Play.guildWar),
};
