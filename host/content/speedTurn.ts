/*
 * Holds the content of the speed turntable: its items, collectable cards, adventures, rules, texts
 * and pictures, and the sample states in which its views open. `CARDS` and `SpeedItem` supply the
 * ids used throughout, so prices, rewards and sample data point to the same rows. `adventure`
 * fills in the shared fields of an event and derives its picture names, which must exist in
 * `pictures`. The samples at the end take their card from the finished `tables`, so they have to
 * come after it.
 */
import { Module } from '#core/jumps/modules';
import { AdventureKind, SpeedEventType, type SpeedEventRow } from '#module/speedTurn/tables';
import type { Content } from '../Content.ts';
import { clock, HOUR } from '../world/clock.ts';
import { item } from './item.ts';

/** `dice` can be used up instead of a roll; `gear` and `core` give rolls. */
export const SpeedItem = { dice: 1601, gear: 1602, core: 1603 } as const;
/**
 * Shared by the three items, so they have the same source and all lead to the turntable's menu.
 */
const WAYS = { access: '503', useMenu: Module.speedTurn };

/** The cards of the turntable, each better than the one before. */
export const CARDS = [160_101, 160_102, 160_103, 160_104, 160_105] as const;
/**
 * Matched to `CARDS` by index, like `stories`, so a new card needs an entry in each list at the
 * same place.
 */
const names = ['风之精灵', '水之精灵', '森之精灵', '火之精灵', '光之精灵'];
/**
 * The question of adventure 6 asks which spirit lives in dewdrops, and the second story here holds
 * the answer. Change that story and the question together.
 */
const stories = [
  '藏在风铃里的小家伙',
  '住在露珠中的歌者',
  '守着古树的信使',
  '追逐篝火的舞者',
  '从晨曦里诞生的王',
];

/**
 * Makes an event row from its kind and the short name of its picture. Questions share one title
 * picture whatever their icon is: adventure 3 gets `qysj_icn_bxz` but `qysj_txt_dt`, while
 * adventure 1 uses `lxsr` for both. `row` is spread last, so it can replace the derived fields.
 */
const adventure = (
  id: number,
  uiType: number,
  icon: string,
  row: Pick<SpeedEventRow, 'des' | 'resultDes'> & Partial<SpeedEventRow>,
): SpeedEventRow => ({
  id,
  uiType,
  icon: `qysj_icn_${icon}`,
  eventTitle: `qysj_txt_${uiType === AdventureKind.answer ? 'dt' : icon}`,
  ...row,
});

/**
 * The rolls in `speedTurnItem` repeat what the item descriptions promise, 1 for the gear and 5 for
 * the core. Card qualities run from 2 to 6 and their icons from `thing_tarot_160` to
 * `thing_tarot_164`, both by place in `CARDS`. For a payment, `eventType` names what is paid and
 * `param` how much, so adventure 1 costs 200 diamonds. For the power adventure, `param` is the
 * number of rolls to make.
 */
export const tables: Content['tables'] = {
  item: [
    item(SpeedItem.dice, '极速骰子', 'crystal', 4, '没有掷骰机会时，可用它在极速转盘中掷骰1次', WAYS),
    item(SpeedItem.gear, '加速齿轮', 'sun', 4, '使用后获得1次极速转盘掷骰机会', WAYS),
    item(SpeedItem.core, '加速核心', 'orb', 5, '使用后获得5次极速转盘掷骰机会', WAYS),
  ],
  common: [{ id: 7107, value: '1036' }],
  sysMSG: [
    {
      id: 70_000,
      type: 1,
      des: '每日额外获得5次掷骰机会,时光加速器收益提升50%,积分商城开启神力宝库,活动期间永久有效',
    },
  ],
  speedTurnItem: [
    { id: SpeedItem.gear, rolls: 1 },
    { id: SpeedItem.core, rolls: 5 },
  ],
  specialItem: CARDS.map((id, i) => ({
    id,
    name: names[i]!,
    quality: i + 2,
    icon: `thing_tarot_${160 + i}`,
    describe: `${stories[i]!}。集齐卡片后，可在卡片商店兑换珍稀奖励。`,
    itemType: 1,
    showUi: 0,
  })),
  speedTurnEvent: [
    adventure(1, AdventureKind.payment, 'lxsr', {
      eventType: SpeedEventType.gold,
      param: 200,
      timeLimit: 1,
      des: '旅行商人打开了行囊：“难得相遇，这件宝贝便宜卖给你！”',
      resultDes: '商人收下钻石，把包裹塞进了你的手里。',
      reward: [{ key: 1006, value: 20 }],
    }),
    adventure(2, AdventureKind.power, 'slz', {
      param: 10,
      des: '骰子之灵想看看你的决心，继续掷骰吧！',
      resultDes: '骰子之灵满意地点了点头，留下了礼物。',
      target: '继续掷骰：{0}/{1}次',
      reward: [{ key: SpeedItem.core, value: 1 }],
    }),
    adventure(3, AdventureKind.answer, 'bxz', {
      timeLimit: 1,
      des: '在极速转盘的棋盘上，骰子一共可以停留在多少个不同的格子里？',
      resultDes: '回答正确！博学者送上了奖励',
      options: ['26个', '24个', '28个', '30个'],
      reward: [{ key: 1003, value: 20 }],
    }),
    adventure(4, AdventureKind.payment, 'smbx', {
      eventType: SpeedEventType.goddessCoin,
      param: 50_000,
      des: '一只上锁的神秘宝箱，投入女神币也许就能打开它。',
      resultDes: '咔嗒一声，宝箱打开了！',
    }),
    adventure(5, AdventureKind.gift, 'jllw', {
      des: '迷路的精灵找到了回家的路，这是它的谢礼。',
      resultDes: '',
      reward: [
        { key: 1008, value: 5 },
        { key: SpeedItem.gear, value: 2 },
      ],
    }),
    adventure(6, AdventureKind.answer, 'bxz', {
      des: '哪种精灵住在露珠里？',
      resultDes: '回答正确！博学者送上了奖励',
      options: ['水之精灵', '火之精灵', '风之精灵'],
      reward: [{ key: 1007, value: 5 }],
    }),
    adventure(7, AdventureKind.payment, 'hdsd', {
      eventType: SpeedEventType.actIntegral,
      param: 20,
      timeLimit: 1,
      des: '活动商店的店员正在清仓，活动积分也能付账。',
      resultDes: '店员笑着递来了你的商品。',
      reward: [{ key: 1102, value: 2 }],
    }),
  ],
  rule: [
    {
      id: Module.speedTurn,
      moduleId: Module.speedTurn,
      desc: `1、每次掷骰消耗1次掷骰机会，没有机会时可使用极速骰子代替。
2、骰子停在哪一格，就获得该格的奖励；<font color='#fce09d'>连锁</font>时还会点亮更多的格子。
3、格子的奖励会随着掷骰<font color='#fce09d'>提升</font>，最多提升2次。
4、掷骰可获得转盘积分，积分可在积分商城使用，并计入积分排行。
5、时光加速器每日零点停止，届时可领取掷骰机会。`,
    },
    {
      id: Module.speedTurnMall,
      moduleId: Module.speedTurnMall,
      desc: `1、积分商城的商品使用转盘积分购买。
2、购买一格商品后，会开启与它相连的格子。
3、<font color='#fce09d'>神力宝库</font>需要拥有转盘特权才能开启。`,
    },
  ],
};

/**
 * In the texts with a font tag, `{0}` is the colour and the visible values start at `{1}`.
 * `speedTurnWon` therefore takes the colour, then the name, then the count. In texts without a
 * tag, `{0}` is the first value itself.
 */
export const texts = {
  k_1156: '转盘积分',
  k_1258: '转盘结果',
  k_1260: '正在掷骰中，请稍候',
  k_1564: '您已经回答过了',
  k_2214: '可兑换：{0}次',
  k_2314: '剩余时间：{0}',
  k_2315: '活动积分不足',
  k_2318: '精灵探索了{0}，带回了这些奖励',
  k_2325: "转盘积分：<font color='{0}'>{1}</font>",
  k_2403: '距离停止：{0}',
  k_2404: '停止后可领取{0}次掷骰机会',
  k_2407: '精灵找到了道具！',
  k_2408: '精灵找到了卡片！',
  k_2409: '精灵找到了道具和卡片！',
  k_2428: '获得{0}次掷骰机会',
  k_2471: "掷骰机会：<font color='{0}'>{1}</font>",
  k_2628: '转盘特权',
  k_2629: '积分商城',
  k_2630: '直购礼包',
  speedTurnRolls: '掷骰机会：{0}',
  speedTurnWon: "获得<font color='{0}'>{1}</font>x{2}",
  speedTurnNoneWon: '掷出骰子，赢取转盘上的奖励吧',
  speedTurnNoFinds: '精灵正在探索，继续掷骰会让它更快找到宝物',
  speedTurnNotMet: '条件未达成',
  speedTurnWrong: '回答错误，下次再来挑战吧',
  speedTurnMallRule: '购买后会开启与这一格相连的格子。',
  speedTurnPrice: "消耗积分：<font color='{0}'>{1}</font>/{2}",
  speedTurnLeft: '剩余购买次数：{0}',
  speedTurnNeedsCard: '拥有转盘特权后开启',
  speedTurnClosed: '请先购买与它相连的格子',
  speedTurnNoPoints: '转盘积分不足',
  speedTurnLocked: '请先解锁这张卡片',
  speedTurnNoCards: '卡片不足',
  speedTurnOwn: '我的{0}：',
  speedTurnPacks: '购买礼包，畅享极速转盘',
} as const;

/**
 * Each short name given to `adventure` needs a `qysj_icn_` picture here, and a `qysj_txt_` one
 * unless the event is a question, since questions share `qysj_txt_dt_png`. The two `mhzg_bg`
 * pictures are the upper and lower halves of the same place.
 */
export const pictures: Content['pictures'] = {
  activity_btn_jszp_png: { shows: ['star', 'amber', 'ruby'] },
  activity_btn_jfsc_png: { shows: ['coins', 'violet', 'amber'] },
  activity_btn_kpsd_png: { shows: ['card', 'teal', 'amber'] },
  activity_btn_jfph_png: { shows: ['trophy', 'amber', 'gold'] },
  activity_btn_zglb_png: { shows: ['gift', 'red', 'amber'] },
  sgmh_bg_01_jpg: { place: 'stars', veil: 0.25, w: 640, h: 1280 },
  sgmh_bg_tq_jpg: { place: 'stars', w: 314, h: 322 },
  sgmh_bg_dt_jpg: { place: 'meadow', w: 872, h: 246 },
  sgmh_bg_ph_jpg: { place: 'throne', veil: 0.5, w: 640, h: 1252 },
  jfsc_bg_01_jpg: { place: 'treasury', veil: 0.5, w: 640, h: 1280 },
  dhsd_bg_01_jpg: { place: 'library', veil: 0.5, w: 640, h: 1280 },
  mhzg_bg_1_1_jpg: { place: 'garden', half: 'upper' },
  mhzg_bg_1_jpg: { place: 'garden', half: 'lower' },
  sgmh_icn_sz_png: { shows: ['star', 'amber', 'ruby'] },
  sgmh_icn_sl_png: { shows: ['hourglass', 'blue', 'gold'] },
  sgmh_icn_jlbx_png: { shows: ['chest', 'violet', 'gold'] },
  sgmh_icn_js_png: { shows: ['flame', 'red', 'amber'] },
  sgmh_icn_ms_png: { shows: ['boot', 'green', 'amber'] },
  sgmh_icn_ch_png: { text: '提升' },
  'sgmh_icn_=_png': { text: '=' },
  sgmh_bq_ew_png: { text: '额外' },
  jfsc_txt_lmtx_png: { text: '浪漫天穹' },
  jfsc_txt_slcf_png: { text: '神力宝库' },
  jfsc_icn_sl_png: { shows: ['gem', 'blue', 'azure'] },
  jfsc_icn_cf_png: { shows: ['crown', 'amber', 'ruby'] },
  getway_503_png: { shows: ['card', 'amber', 'ruby'] },
  getway_SpeedTurntableStore_png: { shows: ['coins', 'violet', 'amber'] },
  getway_ManyConsumeGold_png: { shows: ['gift', 'red', 'amber'] },
  qysj_icn_lxsr_png: { shows: ['bag', 'amber', 'ruby'] },
  qysj_icn_slz_png: { shows: ['star', 'amber', 'ruby'] },
  qysj_icn_bxz_png: { shows: ['book', 'blue', 'gold'] },
  qysj_icn_smbx_png: { shows: ['chest', 'violet', 'gold'] },
  qysj_icn_jllw_png: { shows: ['gift', 'green', 'amber'] },
  qysj_icn_hdsd_png: { shows: ['coins', 'rose', 'amber'] },
  qysj_txt_lxsr_png: { text: '旅行商人' },
  qysj_txt_slz_png: { text: '骰子之灵' },
  qysj_txt_dt_png: { text: '博学者的提问' },
  qysj_txt_smbx_png: { text: '神秘宝箱' },
  qysj_txt_jllw_png: { text: '精灵的谢礼' },
  qysj_txt_hdsd_png: { text: '活动商店' },
  pdlmh_title_tsjl_png: { text: '探索奖励' },
};

/**
 * Makes a running event that ends one hour after the clock's time at the call. Its id must be that
 * of a row in `speedTurnEvent`, and `progress` counts towards that row's goal.
 */
const event = (id: number, progress = 0) => ({ id, endTime: clock.now + HOUR, progress });
/**
 * The price appears twice, as text and as a list of keys and values. Both say two of the first
 * card and have to agree.
 */
const shopRow = {
  id: 50_103_101,
  tab: 1,
  limit: 10,
  item: '1003:10',
  price: `${CARDS[0]}:2`,
  priceKv: [{ key: CARDS[0], value: 2 }],
};
/**
 * The first card, 160101, with quality 2. Reading it from the table keeps its id, name and icon in
 * the samples equal to the real row.
 */
const card = tables.specialItem![0]!;
/**
 * `cfg` is the card's whole row, and `id` repeats its id, so both must come from the same card.
 */
const cardCell = {
  id: card.id,
  count: 1,
  type: 118,
  cfg: card,
  showLv: true,
  showName: true,
  showCount: true,
  eff: true,
};
/**
 * An offer with an empty price list whose `condition` is a card's id.
 */
const goods = { tab: 1, grid: 3, limit: 5, type: 2, condition: card.id, priceKv: [], id: 1 };
/**
 * Both points have the same `x`, so the path runs straight along `y` from 400 to 1000. The same
 * card is listed twice, which covers a repeated id.
 */
const flight = {
  cfg: goods,
  imgIcon: `${card.icon}_png`,
  startP: { x: 320, y: 400 },
  endP: { x: 320, y: 1000 },
  ids: [card.id, card.id],
};
/**
 * Each adventure opening picks an event by its id in `speedTurnEvent`. Number 4 serves as the
 * unknown case because its row has no reward, and number 2 has a progress of 12 against a goal of
 * 10, so it is already met. In the exploration opening, the key 1 and the 5400 seconds stand both
 * in `params` and in the message, and the two must match. Its rewards mix a card with ordinary
 * items, so both kinds are present.
 */
export const openings: Content['openings'] = {
  ActivitySpeedMaskView: [card.id, `${card.icon}_png`, cardCell],
  ItemCardTipView: [cardCell],
  ActivitySpeedShopMallMaskView: [flight],
  ActivityAdventureView: [event(1)],
  'ActivityAdventureView paid': { steps: ['btnCurrencySure'] },
  'ActivityAdventureView unknown': { params: [event(4)] },
  'ActivityAdventureView power': { params: [event(2, 12)] },
  'ActivityAdventureView question': { params: [event(3)] },
  'ActivityAdventureView gift': { params: [event(5)] },
  ActivityCenterMsgTipView: ['回答正确！博学者送上了奖励'],
  ActivityExploreRwdView: {
    params: [1, 5400],
    before: {
      n_5889: {
        key: 1,
        seconds: 5400,
        rewards: [1003, 1006, card.id, 1007, 1008].map((id) => ({ bType: 0, id, count: 5, extraParam: 0 })),
      },
    },
  },
  ActivitySpeedExShopView: [shopRow],
  ActivitySpeedShopMallView: [
    { id: 1, tab: 1, grid: 1, limit: 5, priceKv: [{ key: 16, value: 20 }], reward: '1003:10' },
    { select: true, filter: true, red: true },
  ],
  'ActivitySpeedTurnBoardView hourglass': { steps: ['grpHourglass', 6000, 'grpHourglass', 800] },
  'ActivitySpeedTurnBoardView one': { steps: ['btnRoll', 900] },
  'ActivitySpeedTurnBoardView ten': { steps: ['checkTen', 'btnRoll', 3000] },
  'ActivitySpeedTurnBoardView adventure': { steps: ['imgPos', 800] },
  'ActivitySpeedPointsMallView vault': { steps: ['list.1'] },
  'ActivitySpeedCardShopView locked': { steps: ['listTab.3'] },
};
