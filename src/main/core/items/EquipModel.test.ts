import { stepFrame } from '#engine';
import { observer } from '#pub';
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { EquipBoxInfo } from '#protocol/equip';
import { setConfig } from '../tables/config.ts';
import { conditionValues } from '../conditions/conditionValues.ts';
import { EquipModel } from './EquipModel.ts';
import { ModuleOpenUtil } from '../conditions/ModuleOpenUtil.ts';
import { quickOffers } from './QuickOffers.ts';

/**
 * Both ids fit part 1, but quality 3 goes to the normal set and quality 6 to the red one, so they
 * never compete.
 */
const NORMAL = 301;
const RED = 302;

beforeAll(() => {
  setConfig({
    tables: {
      equip: [
        { id: NORMAL, name: 'a', quality: 3, pos: 1, icon: '', prop: '' },
        { id: RED, name: 'b', quality: 6, pos: 1, icon: '', prop: '' },
      ] as never,
      thunderEquip: [
        { id: 401, type: 1, part: 2, quality: 3 },
        { id: 402, type: 1, part: 2, quality: 5 },
        { id: 403, type: 1, part: 2, quality: 6 },
      ] as never,
    },
  });
});

let model: EquipModel;
/** The parameters that the popups of all offers would get. Each offer gets its turn at once. */
let shown: unknown[];
beforeEach(() => {
  // Must come before the model is made: its constructor registers EQUIPPOWER, which the model
  // created on import has already done.
  vi.spyOn(conditionValues, 'add').mockImplementation(() => {});
  vi.spyOn(ModuleOpenUtil, 'checkModuleOpenById').mockReturnValue(true);
  vi.spyOn(quickOffers, 'canShow').mockReturnValue(true);
  shown = [];
  vi.spyOn(quickOffers, 'offer').mockImplementation((_view, _layer, params) => {
    const given = params();
    // Null means that the offer lapsed before its turn, so nothing counts as shown.
    if (given) shown.push(...given);
  });
  model = new EquipModel();
});
afterEach(() => {
  vi.restoreAllMocks();
  observer.rmvByTar(model);
  // Runs what waits for the next frame, so that it doesn't run in another test.
  stepFrame();
});

const piece = (index: number, equipId: number, score: number): EquipBoxInfo => ({
  index,
  equipId,
  plus: 0,
  score,
});
const gain = (...equips: EquipBoxInfo[]) => model.n_1102({ equips } as never);
const wear = (type: number, equipId: number, score: number) =>
  model.n_1103({ type, equips: [{ pos: 1, equipId, score }], power: 5 } as never);

test('what beats the worn piece of its own set is offered once', () => {
  wear(0, NORMAL, 500);
  wear(1, RED, 100);
  // Red 200 beats the worn red 100, while normal 300 loses to the worn normal 500.
  gain(piece(1, RED, 200), piece(2, NORMAL, 300));
  expect(shown).toEqual([piece(1, RED, 200)]);
  model.showQuickEquipView();
  // 150 beats the worn 100 too, but the remembered 200 still lies in the bag and keeps its place.
  gain(piece(3, RED, 150));
  expect(shown).toHaveLength(1);
});

test('of several better pieces only the best is offered', () => {
  gain(piece(1, NORMAL, 200), piece(2, NORMAL, 300), piece(3, NORMAL, 250));
  expect(shown).toEqual([piece(2, NORMAL, 300)]);
});

test('a piece that has left the bag or was beaten before its turn is not shown, and blocks no other', () => {
  const turns: (() => unknown)[] = [];
  vi.mocked(quickOffers.offer).mockImplementation((_view, _layer, params) => void turns.push(params));
  gain(piece(1, NORMAL, 300));
  // Id 0 empties the bag's index 1. The remembered 300 is thereby void, so the weaker 200 may
  // replace it.
  gain(piece(1, 0, 0));
  gain(piece(2, NORMAL, 200));
  expect(turns.map((turn) => turn())).toEqual([null, [piece(2, NORMAL, 200)]]);
  wear(0, NORMAL, 900);
  expect(turns.map((turn) => turn())).toEqual([null, null]);
});

test('an offer that may not show when its turn comes waits for the next chance', () => {
  // Calling `later` marks the offer as new again; without that the second chance would skip it.
  vi.mocked(quickOffers.offer).mockImplementationOnce((_view, _layer, _params, later) => later());
  gain(piece(1, NORMAL, 300));
  expect(shown).toEqual([]);
  model.showQuickEquipView();
  expect(shown).toHaveLength(1);
});

test('thunder equipment is offered for empty parts only, the better one', () => {
  const worn = new Set<number>();
  model.thunder = { isWorn: (_type, part) => worn.has(part), has: () => true };
  const box = (index: number, id: number) => ({ index, equip: { id } });
  model.isCompareMyThunderEquip(box(1, 402));
  model.isCompareMyThunderEquip(box(2, 401));
  model.showQuickEquipView();
  expect(shown).toEqual([box(1, 402)]);
  worn.add(2);
  model.isCompareMyThunderEquip(box(3, 402));
  model.showQuickEquipView();
  expect(shown).toHaveLength(1);
  // Something may have been put on while the offer waited.
  worn.clear();
  // Quality 6 is needed here: another 402 would be turned away by the remembered one, and no new
  // offer would wait.
  model.isCompareMyThunderEquip(box(4, 403));
  worn.add(2);
  model.showQuickEquipView();
  expect(shown).toHaveLength(1);
});

test('blessing, runes and forging count in the score of a part', () => {
  const worn = { pos: 1, equipId: NORMAL, plus: 0, score: 1000, blessLv: 0, isBless: 0 };
  expect(model.getMyEquipScoreByPos(worn)).toBe(1000);
  model.ratios.add('blessing', () => 0.1);
  model.ratios.add('rune', (pos) => 0.05 * pos);
  model.forging.add('gem', () => 30);
  // Shares are summed, not multiplied: 1000 × (1 + 0.1 + 0.05) = 1150. Forging adds its 30
  // afterwards, unscaled.
  expect([model.getMyEquipScoreByPos(worn), model.getMyEquipScoreByPos(worn, true)]).toEqual([1150, 1180]);
  expect(model.getMyEquipScoreByPos(null)).toBe(0);
});
