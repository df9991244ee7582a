/*
 * Flattens pages of short entries into full title rows, then derives the items and the pictures
 * from those rows. An entry gives just what sets its title apart; attributes follow from the
 * quality, and place and page from the position in the lists.
 */
import { type Condition, costs } from '#core/items/costs';
import type { TitleRow } from '#module/title/tables';
import type { Content } from '../Content.ts';
import { item, lasting } from './item.ts';
import { green } from '../world/colours.ts';

/**
 * The itemType shared by the title items generated below.
 */
const TITLE_ITEM = 5;
/** The row of `useItem` that sells the item of a title that the player has already. */
const SELL = 3401;
/**
 * In seconds, so a title lent for seven days has a duration of 604800.
 */
const DAY = 86_400;
/**
 * Conditions are written like costs, as in LEVEL:60, so the same parser reads them and only the
 * type of the key differs.
 */
const needs = (text: string) => costs<Condition>(text);

/** For a title that an item activates. */
const byItem = (itemId: number) => ({ itemId, active: 1, cost: costs(`${itemId}:1`) });

/**
 * The optional last element is spread over the finished row, so it can replace a default as well
 * as add a field. That is how title 3400 gets display 0.
 */
type Entry = readonly [id: number, name: string, quality: number, desc: string, more?: Partial<TitleRow>];
// oxfmt-ignore
const pages: readonly (readonly Entry[])[] = [
  [
    [3400, '初入神域', 2, '初来乍到的勇者', { display: 0, lentUntil: needs('LEVEL:30') }],
    [3401, '曙光勇者', 4, '授予第一批踏上旅途的勇者', byItem(3401)],
    [3404, '小有名气', 3, '你的名字已在主城传开', { active: 1, cost: costs('2:100000') }],
    [3405, '身经百战', 4, `等级达到${green('60级')}后可激活`, { active: 1, cost: costs('2:1000000'), openParam: needs('LEVEL:60') }],
    [3406, '百兽之友', 5, `拥有${green('5只战宠')}后可激活`, { active: 1, cost: costs('2:3000000'), openParam: needs('PETNUM:5') }],
  ],
  [
    [3402, '万众瞩目', 6, `每日结算时${green('战力榜')}第一名获得`, { itemId: 3402 }],
    [3403, '登峰造极', 6, `每日结算时${green('等级榜')}第一名获得`, { itemId: 3403 }],
    [30_007, '神域霸主', 6, `${green('公会战')}获胜公会的会长获得`, { duration: 7 * DAY }],
    [30_008, '神域先锋', 5, `${green('公会战')}获胜公会的成员获得`, { duration: 7 * DAY }],
    [30_043, '跨服霸主', 6, `${green('跨服公会战')}冠军公会的会长获得`],
    [30_044, '跨服先锋', 5, `${green('跨服公会战')}冠军公会的成员获得`],
  ],
  [
    [31_005, '月华贵宾', 5, `开通${green('月卡')}获得`, { ...byItem(16_005), showEffect: 'title_yueka', discern: 0 }],
    [3407, '海岛猎人', 4, `在${green('战宠岛')}的奇遇商人处购得，持续7天`, { ...byItem(3407), duration: 7 * DAY }],
    [3408, '天选之人', 6, '只在特别的活动中出现过', { ...byItem(3408), mark: 1, tag: 1 }],
    [3411, '崭露头角', 3, `成就点数达到${green('60')}后可领取`],
    [3412, '功勋卓著', 5, `成就点数达到${green('600')}后可领取`],
    [3413, '传奇见证', 6, `成就点数达到${green('1200')}后可领取`],
  ],
];

/**
 * Pages count from 1, but sortId starts again at 0 on each page. Moving an entry changes its place
 * and nothing else.
 */
export const titles = pages.flatMap((entries, page) =>
  entries.map(([id, name, quality, desc, more], sortId): TitleRow & { quality: number } => {
    // Grows with the square, so high qualities stand well apart: quality 2 gives ATT 40 and HP
    // 500, quality 5 gives 640 and 8000, and quality 6 gives 1000 and 12500 plus CRIT.
    const worth = (quality - 1) ** 2;
    const prop = `ATT:${40 * worth},HP:${500 * worth}${quality > 5 ? ',CRIT:500' : ''}`;
    return {
      id,
      name,
      quality,
      page: page + 1,
      sortId,
      display: 1,
      discern: 1,
      prop,
      desc,
      showRes: `title_${id}`,
      ...more,
    };
  }),
);

/**
 * Only titles whose item has the same id get an item row here. Title 31005 points to item 16005
 * and is left out, as are titles with no itemId.
 */
export const tables = {
  title: titles,
  item: titles
    .filter(({ id, itemId }) => id === itemId)
    .map(({ id, name, quality, duration }) =>
      item(id, name, 'crown', quality, `可激活称号“${name}”${lasting(duration)}`, {
        itemType: TITLE_ITEM,
        useType: SELL,
        stack: 99,
      }),
    ),
  useItem: [{ id: SELL, useType: 0, getParam: '5:50' }],
  sysMSG: [{ id: 62_000, type: 6, des: `${green('{0}')}在{1}上超越了{2}，称号“{3}”已被夺走` }],
} satisfies Content['tables'];

/**
 * k_1142 holds the name of a picture, not words to show; it has to match the key in the pictures
 * below.
 */
export const texts = {
  k_1138: '查看称号',
  k_1140: '属性总览',
  k_1142: 'ch_title_chzl_png',
  k_1143: '还没有激活任何称号',
} as const;

export const pictures: Content['pictures'] = {
  module_title_8_png: { text: '称 号' },
  ch_title_chzl_png: { text: '称号总览' },
  ch_txt_whd_png: { text: '尚未获得' },
  ch_bg_zc_jpg: { place: 'throne', veil: 0.5 },
  ...Object.fromEntries(
    titles.map(({ id, name, quality }) => [
      `title_${id}_png`,
      { thing: 'title', text: name, quality, w: 220, h: 66 },
    ]),
  ),
};

/**
 * Builds the same news with a different type; the opening named lost passes 1, the other 0.
 */
const news = (type: number) => ({ rankTitle: { titleId: 3402, type, nowFirstName: '暗夜行者' } });
export const openings: Content['openings'] = {
  TitlePropView: [8, texts.k_1142, texts.k_1143, 3, 'ATT:1200,HP:15000,CRIT:500'],
  TitleGetOrLoseView: [news(0)],
  'TitleGetOrLoseView lost': { params: [news(1)] },
  'TitlePropView empty': { params: [8, texts.k_1142, texts.k_1143, 0, null] },
};
