/*
 * Shows costs, and the ways to get an item, as two gallery pages. Cost controls mostly get their
 * content through a stored method call, with a text such as '1003:5' or with separate arguments,
 * while the rows of ways get a `data` object. A sample with nothing but `is` shows the control as
 * it is when new.
 */
import { pageOf, type Sample, sample } from './flow.ts';

/**
 * The rest arguments become one array, which `act` spreads again: `slot(1003, 5)` ends as
 * `setData(1003, 5)`.
 */
const called = (is: string, w: number, h: number, method: string, ...args: unknown[]): Sample =>
  sample(w, h, { is, calls: { [method]: args } });

const slot = (...args: unknown[]): Sample => called('CostItemView', 96, 98, 'setData', ...args);
const line = (...args: unknown[]): Sample => called('CostItem2View', 187, 30, 'setData', ...args);
/**
 * A null first cost is passed on as it is, and arguments left out stay absent, so defaults of the
 * control can apply.
 */
const swap = (...args: unknown[]): Sample => called('ReplaceCostView', 290, 34, 'setCostKVData', ...args);
/**
 * Several costs share one text, parted by commas, so the control gets a single argument.
 */
const price = (text: string): Sample => called('TwoCostView', 190, 34, 'setCostKVData', text);

export const CostsPage = pageOf({
  'CostItemView: empty, enough, short, without a need, large numbers': [
    sample(96, 98, { is: 'CostItemView' }),
    slot(1003, 5),
    slot(1006, 500),
    slot(1009),
    slot('2:50000'),
    slot('1:5000000'),
  ],
  CostItem2View: [
    line('1003:5'),
    line('1006:999', '{1}/{2}', '购买'),
    line('2:100'),
    sample(187, 30, { is: 'CostItem2View' }),
  ],
  CostListView: [called('CostListView', 600, 30, 'setCostInfo', '1003:5,1006:999,2:100')],
  ReplaceCostView: [
    swap('1:100', '1025:1'),
    swap('1:100', '1003:5', true, true, true),
    swap('1:1000'),
    swap(null, '1025:10', false, false),
  ],
  TwoCostView: [price('2:500'), price('2:500,1003:12'), price('2:1234567,1:98000')],
  'MaxLimitView, CostItem1Skin, TodayCountSkin': [
    sample(290, 30, { is: 'MaxLimitView' }),
    sample(290, 30, { is: 'MaxLimitView', maxDesc: '暂无好友' }),
    sample(290, 30, { is: 'MaxLimitView', maxDesc: '今日暂无人获得BOSS秘宝', x: 0 }),
    sample(290, 30, { is: 'MaxLimitView', maxDesc: '强化已达到最高等级', textColor: 0xfde09e, textSize: 20 }),
    sample(160, 55, { is: 'Component', skin: 'CostItem1Skin', x: 20 }),
    sample(140, 55, { is: 'Component', skin: 'TodayCountSkin' }),
  ],
});

/**
 * Two controls read these in different shapes. `BtnGetWayRender` gets only the link, as
 * `moduleId`, for all four; `GetWayRender` gets the first two whole, so its first row is `{ link:
 * 10, itemId: 1003 }` with index 0.
 */
const ways = [10, 27, 115, 32].map((link) => ({ link, itemId: 1003 }));

/**
 * `itemIndex` is written by hand because these rows stand in no list.
 */
export const GetWaysPage = pageOf({
  'BtnGetWayRender, RoadRender': [
    ...ways.map(({ link }) => sample(84, 90, { is: 'BtnGetWayRender', data: { moduleId: link } })),
    sample(84, 90, { is: 'BtnGetWayRender', data: { name: '神秘商店', img: 'btn_fun_27_png' } }),
    sample(105, 96, { is: 'RoadRender', data: 45, itemIndex: 0 }),
    sample(105, 96, { is: 'RoadRender', data: 35, itemIndex: 1 }),
    sample(84, 84, { is: 'ScaleButton', skin: 'BtnGetWaySkin', icon: 'btn_fun_45_png', label: '参与竞猜' }),
  ],
  GetWayRender: ways
    .slice(0, 2)
    .map((data, itemIndex) => sample(431, 94, { is: 'GetWayRender', itemIndex, data })),
  'QuickItemSkin, RecommendEquipSkin, NeedWeaponTipSkin': [
    sample(152, 203, { is: 'Component', skin: 'QuickItemSkin' }),
    sample(203, 246, { is: 'Component', skin: 'RecommendEquipSkin' }),
    sample(311, 91, { is: 'Component', skin: 'NeedWeaponTipSkin' }),
  ],
});
