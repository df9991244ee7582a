/*
 * Supplies the tokens that players gather during festivals, and the artwork for the festivals'
 * many panels. The number of a festival's hall ties it together: it yields the token's item id,
 * from that the icon name, and it selects the motif under which panels and emblems are drawn.
 * Small builders turn a hall and a file name into picture entries, and one large table merges
 * their results. A festival with several panels thus keeps the same look on all of them.
 */
import { Module } from '#core/jumps/modules';
import type { FestivalHallId } from '../server/activity/festivals.ts';
import type { PictureOptions } from '#art/index';
import type { Content } from '../Content.ts';
import { FESTIVAL_MOTIFS } from './festivalLooks.ts';
import { item } from './item.ts';

/** What players collect while a festival runs, and trade in its exchange. */
// oxfmt-ignore
const TOKENS = [
  [230, '圣碑之力', 'crystal', 5], [231, '初雪冰晶', 'gem', 5], [232, '春日花环', 'flower', 5], [233, '夏日贝壳', 'gem', 5],
  [700, '节日徽章', 'star', 5], [702, '圣诞礼盒', 'gift', 5], [703, '新年福袋', 'bag', 5], [704, '新春红包', 'letter', 6],
  [705, '元宵月饰', 'moon', 5], [706, '甜蜜巧克力', 'heart', 5], [707, '踏青柳叶', 'leaf', 4], [708, '樱花花瓣', 'flower', 5],
  [709, '劳动红花', 'flower', 6], [710, '祭神香炉', 'flame', 5], [711, '鲜肉粽', 'leaf', 5], [712, '清凉西瓜', 'egg', 4],
  [713, '冰镇椰汁', 'potion', 5],
] as const;
/**
 * Hall 230 gives item 20230 and hall 713 gives 20713. Since each hall has its own number, tokens
 * cannot clash with one another. Use this function instead of writing the id out, so that the
 * exchange, the rewards and the item table agree.
 */
export const festivalToken = (hall: FestivalHallId): number => 20_000 + hall;
/** Festivals without drops. Their login days give the items for the exchange instead. */
export const WITHOUT_DROPS: readonly FestivalHallId[] = [Module.christmas, Module.springFestival];

/** Tokens with a picture that no other item has: what it shows, and its colour. */
const OWN_PICTURES: Readonly<Partial<Record<FestivalHallId, readonly [string, string]>>> = {
  [Module.firstSnow]: ['crystal', 'blue'],
  [Module.summerDays]: ['shell', 'amber'],
  [Module.dragonBoat]: ['dumpling', 'amber'],
  [Module.carnival]: ['melon', 'amber'],
};
/**
 * Hall 230 would give itemIcon_20230. Both the item row and the picture table build the name here,
 * the latter adding _png. If either spelled it differently, the item would point to a picture that
 * is not defined.
 */
const iconOf = (hall: FestivalHallId): string => `itemIcon_${festivalToken(hall)}`;

/**
 * The description has to match how the token is obtained: halls in WITHOUT_DROPS speak of the
 * daily login, the others of drops. Moving a hall in or out of that list therefore changes the
 * text as well. An icon is passed only for halls in OWN_PICTURES, for which the picture table
 * draws one under the same name. The rest pass an empty object and leave the icon to the item
 * builder, which gets the glyph and quality.
 */
export const tables: Content['tables'] = {
  item: TOKENS.map(([hall, name, glyph, quality]) =>
    item(
      festivalToken(hall),
      name,
      glyph,
      quality,
      `节日庆典期间${WITHOUT_DROPS.includes(hall) ? '每日登录领取' : '掉落'}的珍贵信物，可在限时兑换中换取豪华好礼`,
      OWN_PICTURES[hall] ? { icon: iconOf(hall) } : {},
    ),
  ),
};

export const texts = {
  k_2769: "累计充值：<font color='#ffd266'>{0}</font>",
  k_2789: '限购：{0}',
} as const;

// ---- pictures ----

/** The upper and the lower ground of a panel. */
const panel = (hall: number, top: string, body: string): Record<string, PictureOptions> => ({
  [`${top}_jpg`]: { motif: FESTIVAL_MOTIFS[hall]!, w: 640, h: 255 },
  [`${body}_jpg`]: { motif: FESTIVAL_MOTIFS[hall]!, w: 640, h: 1025 },
});
/**
 * Unlike a panel it gives no size and makes a png. The exclamation mark only silences the
 * compiler: a hall without an entry in FESTIVAL_MOTIFS would get an undefined motif, here and in
 * panel alike.
 */
const emblem = (hall: number, name: string): Record<string, PictureOptions> => ({
  [`${name}_png`]: { motif: FESTIVAL_MOTIFS[hall]! },
});
/**
 * One object stands behind four picture names, so changing it changes the lock of each of those
 * festivals; it must not be modified for one of them.
 */
const PADLOCK: PictureOptions = { shows: ['lock', 'blue', 'slate'] };
/**
 * The position gives the day's number, so the order must stay. The length also decides how many
 * pictures each series gets, here seven.
 */
const DAYS = ['一', '二', '三', '四', '五', '六', '七'];
/**
 * The two callbacks receive different things: name gets the number, from 1, and text gets the
 * Chinese numeral. For the third day the first series below yields jsj_xlhl_ts03_png with the text
 * 第三天. The ending _png is added here, so a name must come without it. A zero before the digit
 * belongs to the callback and would give three digits from the tenth day on.
 */
const days = (name: (day: number) => string, text: (day: string) => string): Record<string, PictureOptions> =>
  Object.fromEntries(DAYS.map((day, i) => [`${name(i + 1)}_png`, { text: text(day) }]));

/**
 * In a panel call the upper ground comes first, 255 high, and the lower one second, 1025 high,
 * together 1280. The suffix does not tell which is which: for christmas the name ending in _1_1 is
 * the upper one, for cherryBlossom's dlhl_bg the lower, so swapping them by analogy would give
 * wrong sizes. Entries that do not fit the builder, such as ydlc_bg_png with its other ending, are
 * written out. Because everything is spread into one object, a name used twice silently takes the
 * later picture.
 */
export const pictures: Content['pictures'] = {
  ...Object.fromEntries(
    Object.entries(OWN_PICTURES).map(([hall, [glyph, colour]]) => [
      `${iconOf(Number(hall) as FestivalHallId)}_png`,
      { shows: [glyph, colour, colour] as const },
    ]),
  ),
  ...panel(Module.summerFestival, 'xrqd_dlhl_bg_1_1', 'xrqd_dlhl_bg_1'),
  ...panel(Module.dragonBoat, 'zqdw_bg_dlhl', 'zqdw_bg_dlhl_1'),
  ...panel(Module.godsDay, 'jsj_xlhl_bg02', 'jsj_xlhl_bg01'),
  ...panel(Module.springOuting, 'tqj_bg_dlhl_1', 'tqj_bg_dlhl_1_1'),
  ...panel(Module.carnival, 'wmcr_bg_dlhl', 'wmcr_bg_dlhl_1'),
  ...panel(Module.cherryBlossom, 'dlhl_bg_1', 'dlhl_bg_1_1'),
  ...panel(Module.whiteDay, 'bsqrj_dlyl_bg_1', 'bsqrj_dlyl_bg'),
  ...panel(Module.lanternFestival, 'yx_dlyl_bg_1', 'yx_dlyl_bg'),
  ...panel(Module.christmas, 'sdj_dlyl_bg_1_1', 'sdj_dlyl_bg_1'),
  ...panel(Module.springFestival, 'xyxc_dlyl_bg_1_1', 'xyxc_dlyl_bg_1'),
  ...panel(Module.labourDay, 'ldj_dlhl_bg_1_1', 'ldj_dlhl_bg_1'),
  ...panel(Module.newYear, 'yddl_bg_xc04', 'yddl_bg_xc03'),
  ...panel(Module.festival, 'hdsj_dlyl_bg_1_1', 'hdsj_dlyl_bg_1'),
  ...panel(Module.monthHonour, 'rysb_bg_sbdl1_1', 'rysb_bg_sbdl1'),
  ...panel(Module.summerFestival, 'xrqd_xsdl_bg_1_1', 'xrqd_xsdl_bg_1'),
  ...panel(Module.dragonBoat, 'zqdw_bg_xsdl', 'zqdw_bg_xsdl_1'),
  ...panel(Module.lanternFestival, 'yx_xsdl_bg_1', 'yx_xsdl_bg'),
  ...panel(Module.labourDay, 'ldj_bg_xsdl_1_1', 'ldj_bg_xsdl_1'),
  ...panel(Module.carnival, 'wmcr_bg_xsdl', 'wmcr_bg_xsdl_1'),
  ...panel(Module.whiteDay, 'bsqrj_xfdl_bg', 'bsqrj_xfdl_bg_1'),
  ...panel(Module.cherryBlossom, 'xslr_bg_1_1', 'xslr_bg_1'),
  ...panel(Module.summerDays, 'xrdl_bg_1_1', 'xrdl_bg_1'),
  ...panel(Module.firstSnow, 'cx_hy_bg_1_1', 'cx_hy_bg_1'),
  ...panel(Module.springSun, 'crrr_crfl_bg', 'crrr_crfl_bg_1'),
  ...panel(Module.lanternFestival, 'yx_dh_bg_1', 'yx_dh_bg'),
  ...panel(Module.whiteDay, 'bsqrj_xf_bg', 'bsqrj_xf_bg_1'),
  ...panel(Module.cherryBlossom, 'czdh_bg_1', 'czdh_bg_1_1'),
  ...panel(Module.labourDay, 'wyhd_dhsc_bg_1', 'wyhd_dhsc_bg_1_1'),
  ...panel(Module.dragonBoat, 'zqdw_bg_dhsc', 'zqdw_bg_dhsc_1'),
  ...panel(Module.carnival, 'wmcr_bg_dhsc', 'wmcr_bg_dhsc_1'),
  ...panel(Module.summerFestival, 'xrqd_xrzg_bg_1_1', 'xrqd_xrzg_bg_1'),
  ...panel(Module.christmas, 'sdj_dhsc_bg_1_1', 'sdj_dhsc_bg_1'),
  ...panel(Module.springFestival, 'xyxc_dhsc_bg_1_1', 'xyxc_dhsc_bg_1'),
  ...panel(Module.monthHonour, 'rysb_bg_sbdh1_1', 'rysb_bg_sbdh1'),
  ...panel(Module.firstSnow, 'cx_jl_bg_1_1', 'cx_jl_bg_1'),
  ...panel(Module.springSun, 'crrr_crzg_bg', 'crrr_crzg_bg_1'),
  ...panel(Module.summerDays, 'xrdh_bg_1', 'xrdh_bg_1_1'),
  ...panel(Module.summerFestival, 'xrqd_dblc_bg_1_1', 'xrqd_dblc_bg_1'),
  ...panel(Module.dragonBoat, 'zqdw_bg_lcdb', 'zqdw_bg_lcdb_1'),
  ...panel(Module.godsDay, 'jsj_ljdb_bg01', 'jsj_ljdb_bg'),
  ...panel(Module.labourDay, 'wyhd_dblc_bg_1', 'wyhd_dblc_bg_1_1'),
  ...panel(Module.springOuting, 'tqj_bg_dalc_1', 'tqj_bg_dalc_1_1'),
  ...panel(Module.carnival, 'wmcr_bg_lcdb', 'wmcr_bg_lcdb_1'),
  ...panel(Module.cherryBlossom, 'dblc_bg_1', 'dblc_bg_1_1'),
  ...panel(Module.whiteDay, 'bsqrj_tmjl_bg', 'bsqrj_tmjl_bg_1'),
  ...panel(Module.lanternFestival, 'yx_lc_bg_1', 'yx_lc_bg'),
  ...panel(Module.christmas, 'sdj_sdlc_bg_1_1', 'sdj_sdlc_bg_1'),
  ...panel(Module.springFestival, 'xyxc_lc_bg_1_1', 'xyxc_lc_bg_1'),
  ...panel(Module.christmas, 'sdj_jrtm_bg_1_1', 'sdj_jrtm_bg_1'),
  ...panel(Module.summerFestival, 'xrqd_xrsz_bg_1_1', 'xrqd_xrsz_bg_1'),
  ...panel(Module.lanternFestival, 'yx_tm_bg_1', 'yx_tm_bg'),
  ...panel(Module.labourDay, 'wyhd_sztm_bg_1', 'wyhd_sztm_bg_1_1'),
  ...panel(Module.springOuting, 'tqj_bg_zspf_1', 'tqj_bg_zspf_1_1'),
  ...panel(Module.springFestival, 'xyxc_zssz_bg_1_1', 'xyxc_zssz_bg_1'),
  ...panel(Module.whiteDay, 'bsqrj_zssz_bg', 'bsqrj_zssz_bg_1'),
  ...panel(Module.cherryBlossom, 'yhj_zssz_bg_1_1', 'yhj_zssz_bg_1'),
  ...panel(Module.summerFestival, 'xrqd_dhsc_bg_1_1', 'xrqd_dhsc_bg_1'),
  ...panel(Module.dragonBoat, 'zqdw_bg_zglb', 'zqdw_bg_zglb_1'),
  ...panel(Module.godsDay, 'jsj_zglb_bg', 'jsj_zglb_bg01'),
  ...panel(Module.labourDay, 'wyhd_zglb_bg_1', 'wyhd_zglb_bg_1_1'),
  ...panel(Module.springOuting, 'tqj_bg_zglb_1', 'tqj_bg_zglb_1_1'),
  ...panel(Module.carnival, 'wmcr_bg_zglb', 'wmcr_bg_zglb_1'),
  ...panel(Module.whiteDay, 'bsqrj_lwdh_bg', 'bsqrj_lwdh_bg_1'),
  ...panel(Module.cherryBlossom, 'zglb_bg_1', 'zglb_bg_1_1'),
  ...panel(Module.lanternFestival, 'yx_zg_bg_1', 'yx_zg_bg'),
  ...panel(Module.christmas, 'sdj_sdzg_bg_1_1', 'sdj_sdzg_bg_1'),
  ...panel(Module.springFestival, 'xyxc_zg_bg_1_1', 'xyxc_zg_bg_1'),
  ...panel(Module.firstSnow, 'cx_cz_bg_1_1', 'cx_cz_bg_1'),
  // Ornaments in the row with the time.
  'cx_*_sx_png': { shows: ['hourglass', 'blue', 'azure'] },
  ...panel(Module.springSun, 'crrr_crdl_bg', 'crrr_crdl_bg_1'),
  ...panel(Module.summerDays, 'xrzg_bg_1', 'xrzg_bg_1_1'),
  ...panel(Module.monthHonour, 'rysb_bg_sblb1', 'rysb_bg_sblb1_1'),
  ydlc_bg_png: { motif: 'newYear', w: 640, h: 255 },
  mrsl_bg_1_jpg: { motif: 'newYear', w: 640, h: 1025 },
  ...panel(Module.festival, 'hdsj_xsdl_bg_1_1', 'hdsj_xsdl_bg_1'),
  ...panel(Module.festival, 'hdsj_jrlb_bg_1_1', 'hdsj_jrlb_bg_1'),
  ...panel(Module.festival, 'hdsj_xsdb_bg_1_1', 'hdsj_xsdb_bg_1'),
  ...Object.fromEntries(
    [
      ['wsj_dlyl_bg_1', 'wsj_dlyl_bg', 'midAutumn'],
      ['wsj_bg_1', 'wsj_bg', 'midAutumn'],
      ['dlyl_bg_1_1', 'dlyl_bg_1', 'halloween'],
      ['wsj_lb_bg_1_1', 'wsj_lb_bg_1', 'halloween'],
      ['wsj_dh_bg_1', 'wsj_dh_bg', 'midAutumn'],
      ['wsj_lc_bg_1', 'wsj_lc_bg', 'festival'],
    ].flatMap(([top, body, motif]) => [
      [`${top}_jpg`, { motif, w: 640, h: 255 }],
      [`${body}_jpg`, { motif, w: 640, h: 1025 }],
    ]),
  ),

  activity_btn_xsdl_png: { shows: ['chestOpen', 'violet', 'amber'] },
  activity_btn_jrlb_png: { shows: ['gift', 'red', 'amber'] },
  activity_btn_xsdb_png: { shows: ['trophy', 'blue', 'amber'] },
  activity_btn_dlhl_png: { shows: ['calendar', 'amber', 'ruby'] },
  activity_btn_jrsz_png: { shows: ['wings', 'rose', 'amber'] },
  activity_btn_jrzg_png: { shows: ['bag', 'amber', 'ruby'] },
  wsj_lc_btn_lq_png: { text: '领取' },
  wsj_lc_btn_ylq_png: { text: '已领取' },
  wsj_lc_btn_wdb_png: { text: '未达标' },
  hddt_txt_jrdzsz_png: { text: '节日定制时装' },
  xyxc_zssz_txt_sz_png: { text: '新春专属时装' },
  dlhl_bg_dp_png: { place: 'stars', framed: true },
  dlhl_icn_zz_png: PADLOCK,
  bsqrj_tmjl_icn_tszz_png: PADLOCK,
  yx_icn_dlyl_ty_zz_png: PADLOCK,
  wsj_dlyl_bg_ngzz_png: PADLOCK,
  xsdl_txt_dltj_png: { text: '掉落途径' },
  qxdr_txt_drjl_png: { text: '当日奖励' },
  crrr_crzg_txt_th_png: { text: '春日花环' },

  // What a day's box shows: the festival's emblem
  ...emblem(Module.summerFestival, 'xrqd_icn_jr'),
  ...emblem(Module.dragonBoat, 'dwj_icn_zz'),
  ...emblem(Module.carnival, 'wmcr_icn_xg'),
  ...emblem(Module.godsDay, 'jsj_bg_dlhlyb'),
  ...emblem(Module.springOuting, 'tqj_icn_qtxz01'),
  ...emblem(Module.cherryBlossom, 'dlhl_icn'),
  ...emblem(Module.whiteDay, 'qx_icn_dr'),
  ...emblem(Module.lanternFestival, 'yx_icn_dlyl_ty'),
  ...emblem(Module.christmas, 'sdj_icn_lb'),
  ...emblem(Module.springFestival, 'cjkl_icn_djd'),
  wsj_dlyl_bg_ng_png: { motif: 'midAutumn' },
  dlyl_icn_ng_png: { motif: 'halloween' },
  ldj_wydr_xhh_png: { shows: ['flower', 'red', 'ruby'] },
  cjkl_icn_hb1_png: { shows: ['letter', 'red', 'ruby'] },
  cjkl_icn_hb_png: { shows: ['letter', 'red', 'ruby'] },
  wsj_dlyl_icn_g_png: { shows: ['tick', 'green', 'green'] },
  hdsj_btn_dl1_png: { shows: ['gift', 'blue', 'azure'] },
  hdsj_btn_dl2_png: { shows: ['gift', 'amber', 'ruby'] },
  yddl_btn_dl1_png: { shows: ['gift', 'violet', 'violet'] },
  yddl_btn_dl2_png: { shows: ['gift', 'amber', 'ruby'] },
  cx_hy_icn_cx_png: { shows: ['crystal', 'blue', 'azure'] },
  crrr_crzg_icn_fl_png: { shows: ['flower', 'rose', 'rose'] },

  // Days
  ...days(
    (day) => `jsj_xlhl_ts0${day}`,
    (day) => `第${day}天`,
  ),
  ...days(
    (day) => `tqj_txt_d${day}t`,
    (day) => `第${day}天`,
  ),
  ...days(
    (day) => `dlyl_txt_d${day}t`,
    (day) => `第${day}天`,
  ),
  ...days(
    (day) => `ldj_txt_${day}`,
    (day) => day,
  ),
};
