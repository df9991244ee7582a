/*
 * Builds two gallery pages of tab buttons, one with text tabs and one with icon tabs, grouped by
 * skin. `same` makes a list of tabs that share a skin, while mixed bars list their tabs by hand.
 * `bar` then places either kind at an even pitch and wraps the result as a sample.
 */
import type { SkinName } from '#engine';
import { pageOf, type Sample, sample } from './flow.ts';

/** A tab bar with its second tab selected. */
function bar(
  pitch: number,
  h: number,
  tabs: readonly (readonly [skin: string, label: string, more?: object])[],
): Sample {
  // `more` is spread last, so a tab can override its computed fields. In the bar with a pitch of
  // 84, the second and third tabs would start at 84 and 168, but their own `x` moves them to 86
  // and 167.
  const kids = tabs.map(([skin, label, more = {}], i) => ({
    is: 'TabBtn',
    skin: skin as SkinName,
    label,
    tag: i,
    x: i * pitch,
    selected: i === 1,
    ...more,
  }));
  // The width follows from the pitch and not from the buttons: four tabs at 157 give 628. A tab
  // narrower than the pitch, such as 120 at 124, leaves a gap of 4.
  return sample(pitch * tabs.length, h, { is: 'TabBar', kids });
}
/**
 * The default labels for `same`. There are five, so a longer bar needs texts of its own.
 */
const names = ['全部', '材料', '宝箱', '碎片', '消耗'];
/**
 * `texts` must hold at least `count` entries, because the `!` only quiets the type checker and a
 * missing label would stay `undefined`. The tabs of one call share a single `more` object, so it
 * can't hold anything that differs between them, such as an icon.
 */
const same = (skin: string, count: number, more: object = {}, texts = names) =>
  Array.from({ length: count }, (_, i) => [skin, texts[i]!, more] as const);

/**
 * In the first group the skin depends on the position: one for the left end, one for the middle
 * and one for the right end, so a bar of two needs only the ends. The bar over an image is written
 * out by hand, because `bar` can't put anything behind its tabs, and there the first tab is the
 * selected one.
 */
export const TextTabsPage = pageOf({
  'TabBtn2Skin, TabBtn10Skin, TabBtn3Skin': [
    bar(157, 55, [
      ['TabBtn2Skin', '公会奖励'],
      ['TabBtn10Skin', '积分排名'],
      ['TabBtn10Skin', '积分达标'],
      ['TabBtn3Skin', '竞猜奖励'],
    ]),
    bar(157, 55, [
      ['TabBtn2Skin', '排行'],
      ['TabBtn3Skin', '奖励'],
    ]),
  ],
  'TabBtn1Skin, TabBtn4Skin': [bar(150, 59, same('TabBtn1Skin', 4)), bar(150, 59, same('TabBtn4Skin', 4))],
  'TabBtn6Skin, TabBtn7Skin': [
    bar(104, 46, same('TabBtn6Skin', 2)),
    bar(134, 46, same('TabBtn7Skin', 2, { w: 130 }, ['普通表情', 'VIP表情'])),
  ],
  'TabBtn9Skin, TabBtn13Skin, TabBtn39Skin, TabBtn30Skin': [
    bar(124, 44, same('TabBtn9Skin', 2, { w: 120 }, ['每日礼包', '周礼包'])),
    bar(120, 44, same('TabBtn13Skin', 2)),
    bar(124, 44, same('TabBtn39Skin', 2, { w: 120 })),
    bar(120, 44, same('TabBtn30Skin', 2, {}, ['第一天', '第二天'])),
  ],
  'TabBtn20Skin, TabBtn35Skin': [
    bar(134, 43, same('TabBtn20Skin', 3)),
    bar(204, 49, same('TabBtn35Skin', 3, { w: 202 }, ['每日充值', '累计充值', '返利'])),
  ],
  'TabBtn33Skin, TabBtn34Skin, TabBtn41Skin to TabBtn43Skin': [
    sample(270, 56, {
      is: 'group',
      kids: [
        { is: 'image', src: 'ghbosszs_btw_d_png' },
        {
          is: 'TabBar',
          x: 13,
          y: 2,
          kids: [
            { is: 'TabBtn', skin: 'TabBtn33Skin', label: '充值回馈', selected: true },
            { is: 'TabBtn', skin: 'TabBtn34Skin', label: '回馈商店', tag: 1, x: 122 },
          ],
        },
      ],
    }),
    bar(84, 46, [
      ['TabBtn41Skin', '世界'],
      ['TabBtn42Skin', '公会', { x: 86 }],
      ['TabBtn43Skin', '私聊', { x: 167 }],
    ]),
  ],
  'TabBtn11Skin, TabBtn17Skin, TabBtn16Skin, TabBtn21Skin, TabBtn24Skin, TabBtn40Skin, TabBtn44Skin': [
    bar(40, 62, same('TabBtn11Skin', 2)),
    bar(50, 116, same('TabBtn17Skin', 2, {}, ['第一关', '第二关'])),
    bar(104, 96, same('TabBtn16Skin', 2)),
    bar(90, 56, same('TabBtn21Skin', 2)),
    bar(164, 54, same('TabBtn24Skin', 2)),
    bar(90, 60, same('TabBtn40Skin', 2, {}, ['100万', '1000万'])),
    bar(164, 54, same('TabBtn44Skin', 2)),
  ],
});

/**
 * Shared text styling for icon tabs. It is spread into other objects or passed as `more`, so a
 * change here reaches several bars.
 */
const style = { gradients: '0,#ffffff;0.5,#fff9e3;1,#c0a175', storkeInfo: '1,0,0.5' };
/**
 * The index also goes into the icon's name, from `btn_fun_20_0_png` to `btn_fun_20_4_png`, so a
 * new entry needs an image with the next number.
 */
const modules = ['总  览', '神  铸', '契  约', '女神商店', '收集回馈册'];

/**
 * In the first bar `storkeInfo` comes after the spread of `style` and replaces its value; the
 * other way round it would be lost. The index 3 locks the fourth tab, while `bar` selects the
 * second, so both states are visible at once.
 */
export const IconTabsPage = pageOf({
  'TabBtn5Skin in a BottomBar, with a locked module': [
    bar(
      102,
      110,
      modules.map(
        (label, i) =>
          [
            'TabBtn5Skin',
            label,
            { w: 102, h: 100, icon: `btn_fun_20_${i}_png`, ...style, storkeInfo: '3,0,0.1', locked: i === 3 },
          ] as const,
      ),
    ),
  ],
  TabGetWaySkin: [
    bar(96, 100, same('TabGetWaySkin', 5, style, ['基础技能', '职业技能', '觉醒', '传承', '合成'])),
  ],
  'TabBtn12Skin, TabBtn22Skin': [
    bar(130, 119, same('TabBtn12Skin', 2, {}, ['', ''])),
    bar(116, 154, same('TabBtn22Skin', 2, {}, ['', ''])),
  ],
  'TabBtn25Skin, TabBtn31Skin': [
    bar(208, 108, same('TabBtn25Skin', 2, {}, ['', ''])),
    bar(124, 124, [
      ['TabBtn31Skin', ''],
      ['TabBtn32Skin', ''],
    ]),
  ],
  'TabBtn36Skin, TabBtn38Skin, TabBtn8Skin, TabBtn23Skin': [
    bar(124, 112, [
      ['TabBtn36Skin', ''],
      ['TabBtn37Skin', ''],
    ]),
    bar(76, 80, same('TabBtn38Skin', 3, {}, ['', '', ''])),
    bar(84, 85, same('TabBtn8Skin', 2)),
    bar(104, 100, same('TabBtn23Skin', 2, {}, ['', ''])),
  ],
});
