/*
 * Checks the buff cell, its purchase popup and the descriptions of buffs and guild skills by what
 * the views display and what a fake shop records. The table rows are set before each test, so the
 * expected texts follow from the numbers given here. The fake shops only note the ids bought: a
 * purchase starts no countdown unless the test calls `setData` itself.
 */
import { beforeEach, expect, test } from 'vitest';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { runningPlay } from '../play/runningPlay.ts';
import type { BuffShop } from './BuffShop.ts';
import { CrossBuffGridView } from './CrossBuffGridView.ts';
import { CrossBuyBuffView } from './CrossBuyBuffView.ts';
import { CrossSceneBuffView } from './CrossSceneBuffView.ts';

const game = useGame(import.meta.dirname);

beforeEach(() => {
  withTable('buff', [
    { id: 1, buffId: 1, name: '怒火', icon: 'buffIcon_1', desc: '攻击+{0}', attribute: 'ATT:100' },
    {
      id: 2,
      buffId: 2,
      name: '坚守',
      icon: 'buffIcon_2',
      desc: '防御提高',
      desc1: '生命+{0}',
      attribute: 'HP:50',
    },
  ]);
  withTable('guildChallengeBuff', [
    { id: 7, result: 1, param: 1, name: '', desc: '' },
    { id: 8, result: 2, param: 1250, name: '连胜', desc: '伤害+{0}' },
    { id: 9, result: 4, param: 3, name: '援军', desc: '多{0}人' },
  ]);
});

test('a buff cell asks before it buys, unless the player has switched that off, and counts down what works', () => {
  const bought: number[] = [];
  const shop: BuffShop = {
    getBuffCost: (id) => (id === 1 ? 30 : 0),
    buyBuff: (id) => bought.push(id),
    buffLogin: false,
  };
  const cell = Object.assign(runningPlay.show(CrossBuffGridView, { layoutOffset: { x: 200, y: 500 } }), {
    shop,
  });
  const shown = () => [cell.txtTime.text, cell.imgZs.visible, cell.imgMask.visible];
  // An end 1 ms in the past counts as run out, and buff 2 costs 0, so the cell offers it for free.
  cell.setData(2, svrTmModel.serverTime - 1);
  expect(shown()).toEqual(['免费', false, false]);
  cell.setData(1, svrTmModel.serverTime + 3000);
  expect(shown()).toEqual(['剩余3秒', false, true]);

  game.tap(cell);
  const popup = ui.getViewByName(CrossBuyBuffView)!;
  expect([popup.txtInfo.text, bought]).toEqual(['30', []]);
  game.tap(popup.checkLogin);
  game.tap(popup.btnBuy);
  expect([bought, popup.stage]).toEqual([[1], null]);
  // The popup's box has set `buffLogin` on the shared shop, so no question comes; the second tap
  // falls into the pause after the first and adds nothing.
  game.doubleTap(cell);
  expect(bought).toEqual([1, 1]);

  // Outlasts the 3 seconds, after which `onTimeEnd` sets the cell again without an end time and
  // the price of 30 returns.
  game.frames(3200);
  expect(shown()).toEqual(['30', true, false]);
});

test('a buff that is no longer free shows its price before it is paid', () => {
  const bought: number[] = [];
  let price = 0;
  const shop: BuffShop = { getBuffCost: () => price, buyBuff: (id) => bought.push(id), buffLogin: false };
  const popup = ui.popup(CrossBuyBuffView, { params: [1, shop] });
  // The popup still shows the price 0 it opened with, so the first tap only updates the text and
  // the second one buys.
  price = 30;
  game.tap(popup.btnBuy);
  expect([bought, popup.txtInfo.text]).toEqual([[], '30']);
  game.tap(popup.btnBuy);
  expect(bought).toEqual([1]);
});

// Gains grow with the count: ATT:100 three times gives 300. Row 7 leads to buff 1, row 8 turns
// 1250 into 12.50%, row 9 keeps its 3. A second line pushes the text down by its height and a gap,
// hence 128.
test.each([
  [{ buffId: 1, count: 3 }, '怒火', '攻击+300', '', 106],
  [{ buffId: 2 }, '坚守', '防御提高', '当前效果：生命+50', 128],
  [{ buffId: 7, count: 2 }, '怒火', '攻击+200', '', 106],
  [{ buffId: 8 }, '连胜', '伤害+12.50%', '', 106],
  [{ buffId: 9 }, '援军', '多3人', '', 106],
])('the buff %o is described', (buff, name, text, second, height) => {
  const { curBuff } = ui.popup(CrossSceneBuffView, { params: [buff] });
  const { lblName, lblDesc, lblDesc1 } = curBuff;
  expect([lblName.text, lblDesc.text, lblDesc1.text, curBuff.height]).toEqual([name, text, second, height]);
});

// At level 0 the gains read 0, whatever `addParam` holds; 250 becomes 2.5% and isn't multiplied by
// the level.
test.each([
  [1, 0, '17:20', '加成\n战鼓 +0'],
  [4, 2, '250', '加成\n女神继承百分比：2.5%'],
  [2, 0, 'ATT:5,HP:9', '加成\n攻　　击 +0\n生　　命 +0'],
])('a guild skill of kind %i at level %i is described', (addtype, level, addParam, text) => {
  const skill = { name: '战鼓', icon: 'skilIcon_9921', des: '加成', level, addtype, addParam };
  // The same popup has described a buff with a second line before.
  ui.popup(CrossSceneBuffView, { params: [{ buffId: 2 }] }).close();
  const { bgView, curBuff } = ui.popup(CrossSceneBuffView, { params: [null, '公会技能', null, skill] });
  const { lblName, lblDesc, lblDesc1, height } = curBuff;
  expect([bgView.title, lblName.text, lblDesc.text, lblDesc1.text, height]).toEqual([
    '公会技能',
    '战鼓【公会技能】',
    text,
    '',
    106,
  ]);
});
