/*
 * Supplies wording, pictures and ready-made openings for the guild war screens. One list of
 * leaders feeds both rankings: it is paired with guilds from `guildsOn(1)`, and the players are
 * then made from those rows, so a leader has the same guild in either list. The flags belong to
 * the first of these guilds, and the openings hand all of it over as messages.
 */
import type { Content } from '../Content.ts';
import { WarBuff } from './crossWar.ts';
import { idOn } from '../world/Person.ts';
import { guildsOn } from '../world/robots.ts';

const green = (text: string): string => `<font color='#53FF00'>${text}</font>`;

export const texts = {
  k_1749: '每个公会最多占领（{0}/{1}）个战旗提升积分速度\n(长老及以上职位可取消战旗归属)',
  k_1821: '获胜的公会将统治神域，直至下一场公会战',
  k_1824: `先合力击破女神像，再夺取战旗。\n率先获得${green('{0}')}神域积分的公会立即获胜；时间结束时，积分最高的公会获胜。`,
  k_1827: `占领的战旗${green('持续')}带来神域积分，守在旗下的成员还能获得个人积分。\n战旗越高大，积分越多。`,
} as const;

const leaders = ['樱花落尽', '永夜星河旅者', '<b>南瓜', '剑起苍澜'];
const known = guildsOn(1);
/**
 * Leader and guild are paired by position, so `guildsOn(1)` has to give at least four guilds.
 * Scores fall by 410 a place (3000, 2590, 2180, 1770), which keeps the rows in ranking order.
 */
const guilds = leaders.map((familyKingName, i) => ({
  familyId: known[i]!.id,
  familyName: known[i]!.name,
  familyKingName,
  familyScore: 3000 - i * 410,
}));
const players = guilds.map(({ familyName, familyKingName }, i) => ({
  playerId: idOn(1, i + 1),
  playerName: familyKingName,
  familyName,
  score: 940 - i * 170,
}));
/**
 * `i` keeps `tempId` distinct and `type` picks the monster: `flag(4, 1)` has `tempId` 72 and
 * `monsterId` 13.
 */
const flag = (type: number, i: number) => ({
  tempId: 71 + i,
  monsterId: 9 + type,
  familyId: known[0]!.id,
  familyName: known[0]!.name,
  x: 0,
  y: 0,
  status: 0,
});
const scores = { status: 3, endTime: 0, offer: 3, score: 170, familyScore: 900, stages: [1] };

export const openings: Content['openings'] = {
  SgzdScoreRankView: [2],
  'SgzdScoreRankView many': { params: [2], steps: [100, { n_4703: { rankInfos: guilds } }] },
  'SgzdScoreRankView players': { params: [2], tab: 1, steps: [100, { n_4705: { rankInfos: players } }] },
  CrossSgzdBuyBuffView: [WarBuff.attack],
  SgzdResultView: [{ kingFamilyName: '诸神黄昏远征' }],
  'SgzdHoldInfoView held': {
    before: { n_4751: scores, n_4767: { flags: [flag(1, 0), flag(4, 1), flag(5, 2)] } },
  },
  'SgzdPersonBoxView open': { before: { n_4751: scores } },
};

export const pictures: Content['pictures'] = {
  zlxq_icn_ss_png: { shows: ['flag', 'blue', 'azure'] },
  zlxq_icn_css_png: { shows: ['flag', 'green', 'green'] },
  zlxq_icn_cs_png: { shows: ['flag', 'red', 'amber'] },
  zlxq_icn_ryz_png: { shows: ['shield', 'blue', 'azure'] },
  zlxq_icn_jf_png: { shows: ['star', 'amber', 'amber'] },
  szgd_jlicn_sgjz_png: { shows: ['trophy', 'amber', 'amber'] },
  sgzdjg_bg_01_png: { place: 'throne', veil: 0.35, w: 580, h: 688 },
  zlxq_bg_sm_png: { place: 'battlefield', w: 510, h: 685 },
  zlxq_bg_sm_1_png: { place: 'arena', w: 510, h: 685 },
};
