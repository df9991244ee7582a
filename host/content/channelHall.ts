/*
 * Builds the gifts of the `qqHall` table, with the texts and pictures that go with them. Fixed
 * gifts are written out, while level gifts and daily membership gifts are computed from the two
 * lists of levels. The hundreds of an id repeat the row's type, which keeps the computed ids apart
 * from the written ones.
 */
import type { HallRow } from '#module/channelHall/tables';
import type { Content } from '../Content.ts';

type Rest = Partial<Omit<HallRow, 'id' | 'type' | 'reward'>>;
const row = (id: number, type: HallRow['type'], reward: string, rest: Rest = {}): HallRow => ({
  id,
  type,
  reward,
  ...rest,
});

/** Total levels for which there is a gift. 1050 is level 50 of stage 1. */
const LEVELS = [30, 60, 90, 1050, 2050, 3050];
/**
 * Makes one gift per entry of `LEVELS` with consecutive ids, 301 to 306 or 601 to 606, and the
 * total level as `condition`.
 */
const growing = (type: 3 | 6, first: number): HallRow[] =>
  LEVELS.map((condition, i) => {
    // Type 6 pays double. The last gift has the factor 6 for type 3, which gives
    // `1:300,1003:120,1001:12`, and 12 for type 6.
    const times = (i + 1) * (type === 6 ? 2 : 1);
    return row(first + i, type, `1:${50 * times},1003:${20 * times},1001:${2 * times}`, { condition });
  });

/** Membership levels. Each has its own daily gift. */
const MEMBER_LEVELS = [1, 2, 3, 4, 5, 6, 7];

/**
 * In types 4 and 5 `condition` is a small number from 1 to 3, not a level as in the growing gifts;
 * the membership level is in `condition2`. Member gifts take the ids 501 to 507, so an eleventh
 * level would collide with 511.
 */
export const tables = {
  qqHall: [
    row(101, 1, '1:200,2:200000,1001:10,1002:3'),
    row(201, 2, '1:30,2:50000,1003:10'),
    ...growing(3, 301),
    row(401, 4, '1:300,1002:5,1101:1', { name: '蓝钻新手礼包', condition: 1 }),
    row(402, 4, '1:500,1002:8,1101:2', { name: '年费蓝钻新手礼包', condition: 2 }),
    row(403, 4, '1:500,1014:5,1101:2', { name: '豪华蓝钻新手礼包', condition: 3 }),
    ...MEMBER_LEVELS.map((level) =>
      row(500 + level, 5, `1:${20 + 10 * level},2:${50_000 * level},1003:${10 * level}`, {
        name: `蓝钻${level}级每日礼包`,
        condition: 1,
        condition2: level,
      }),
    ),
    row(511, 5, '1:50,1006:5', { name: '年费蓝钻每日礼包', condition: 2 }),
    row(512, 5, '1:50,1012:10', { name: '豪华蓝钻每日礼包', condition: 3 }),
    ...growing(6, 601),
  ],
} satisfies Content['tables'];

export const texts = {
  k_226: '大厅成长礼包{0}',
  k_264: '蓝钻条件未满足',
} as const;

const BANNER = { w: 616, h: 176 };
export const pictures: Content['pictures'] = {
  hddt_txt_dttq_png: { text: '大厅特权' },
  hddt_txt_lztq_png: { text: '蓝钻特权' },
  dttq_bg_jpg: { place: 'library', veil: 0.4 },
  lztq_bg_jpg: { place: 'stars', veil: 0.3 },
  dttq_banner_png: { motif: 'gift', ...BANNER },
  lztq_banner_png: { motif: 'vip', ...BANNER },
  dttq_txt_xslb_png: { text: '新手礼包' },
  dttq_txt_mrlb_png: { text: '每日礼包' },
  dttq_btn_xs_png: { shows: ['gift', 'green', 'green'] },
  dttq_btn_mr_png: { shows: ['calendar', 'blue', 'azure'] },
  dttq_btn_cz_png: { shows: ['leaf', 'amber', 'amber'] },
  lztq_btn_tq_png: { shows: ['diamond', 'blue', 'azure'] },
  lztq_icn_tq0_png: { shows: ['gift', 'green', 'green'] },
  lztq_icn_tq1_png: { shows: ['calendar', 'blue', 'azure'] },
  lztq_icn_tq2_png: { shows: ['leaf', 'amber', 'amber'] },
  lztq_icn_tq3_png: { shows: ['crown', 'violet', 'gold'] },
  dttq_icn_qq_1_png: { shows: ['diamond', 'blue', 'azure'] },
  dttq_icn_qq_2_png: { shows: ['crown', 'amber', 'gold'] },
  dttq_icn_qq_3_png: { shows: ['star', 'violet', 'gold'] },
  dttq_icn_qq_4_png: { shows: ['diamond', 'teal', 'azure'] },
  btn_fun_11016_png: { shows: ['castle', 'blue', 'azure'] },
  btn_fun_11017_png: { shows: ['diamond', 'blue', 'azure'] },
};
