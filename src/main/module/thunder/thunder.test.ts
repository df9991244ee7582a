/*
 * Plays the module through its pages: the tests tap buttons, feed in server messages with
 * `game.player.send`, and compare the requests, the texts on screen and the state of
 * `thunderModel`. They share one game. Several rely on its starting profile, in which the first
 * set is complete and is the one that fights.
 */
import { Module } from '#core/jumps/modules';
import { beforeEach, expect, test, vi } from 'vitest';
import { thunderId } from '#host/content/thunder';
import { grant } from '#host/server/bag';
import { enterPlay } from '#host/server/player';
import { drainThunder } from '#host/server/thunder';
import { useGame } from '#test/game';
import { netSender, observer } from '#pub';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, STATE_AGAIN } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { classNamed } from '#core/views/classes';
import { ui } from '#core/views/UIMgr';
import { asks } from '#scene/asks';
import { CrossThunderPosView } from './CrossThunderPosView.ts';
import type { ThunderEnergyView } from './ThunderEnergyView.ts';
import { ThunderEquipMainView } from './ThunderEquipMainView.ts';
import type { ThunderEquipTipView } from './ThunderEquipTipView.ts';
import type { ThunderEquipWearView } from './ThunderEquipWearView.ts';
import { ThunderKeyWearView } from './ThunderKeyWearView.ts';
import { ThunderRed } from './tables.ts';
import { thunderModel } from './ThunderModel.ts';
import { ThunderResolveView } from './ThunderResolveView.ts';
import { ThunderUpStarView } from './ThunderUpStarView.ts';
import { ThunderWearBagView } from './ThunderWearBagView.ts';

const game = useGame(import.meta.dirname, { profile: 'late' });
beforeEach(() => {
  game.unlock();
  // Empties the list in place, so that tests can compare `game.sent` as a whole with just their
  // own requests.
  game.sent.length = 0;
});

/**
 * The cast isn't checked: `V` must be the view that the module id leads to. The frames have to run
 * before the page is taken from the stack.
 */
function openPage<V>(moduleId: number): V {
  linkModel.doLinkTo(moduleId);
  game.frames(1200);
  return ui.getViewByName(ThunderEquipMainView)!.stackView.children[0] as V;
}
const topTip = () => ui.popups[0] as ThunderEquipTipView;
/** Dresses the parts of the first set from part 1 on; a star of -1 leaves one empty. */
function dress(stars: readonly number[], extractLvs: readonly number[] = [], energy = 10): void {
  // An empty part still carries energy and extraction, as these belong to the slot and not to the
  // piece.
  const wears = stars.map((star, i) => {
    const equip = star < 0 ? null : { id: thunderId(1, i + 1, 5), star };
    return { pos: i + 1, set: [{ type: 1, equip, energy, extractLv: extractLvs[i] ?? 0 }] };
  });
  // Passes through `n_9802`, which replaces the named slots alone; parts beyond the end of `stars`
  // keep what they had.
  game.player.send(9802, { wears });
}

// A level needs (level - 1) * 5 stars on all six parts. Five pieces at 10 and one at 9 satisfy
// level 2, which needs 5, but give 5/6 for level 3, which needs 10. With 30 everywhere the skill
// ends at level 5, so the line stays at that level's own 20 stars and 6/6.
test.each([
  [[9, 9, 9, 9, 9, -1], 1, '穿戴圣剑全部部位(5/6)'],
  [[0, 0, 0, 0, 0, 0], 1, '圣剑全部部位达到5星(0/6)'],
  [[10, 10, 10, 10, 10, 9], 2, '圣剑全部部位达到10星(5/6)'],
  [[30, 30, 30, 30, 30, 30], 5, '圣剑全部部位达到20星(6/6)'],
])('with the stars %j the skill has level %i', (stars, level, line) => {
  dress(stars);
  expect([
    thunderModel.getEffectSkillStarByType(1),
    openPage<ThunderEquipWearView>(Module.thunder).lblSkill.text,
  ]).toEqual([level, line]);
});

test('a drained slot gives half of its piece, rounded down', () => {
  // With five parts empty there is no set bonus, so both numbers come from part 1 alone. Each
  // attribute is rounded down by itself.
  dress([1, -1, -1, -1, -1, -1], [], 0);
  expect(thunderModel.getBaseSumProps(1).map(({ value }) => value)).toEqual([187, 1550]);
});

test('an empty slot is dressed through the picker and the tip; a worn one is replaced and its piece comes back', () => {
  const page = openPage<ThunderEquipWearView>(Module.thunder);
  game.tap(page.kzBtn);
  game.tap(page.equip3);
  const picker = ui.getViewByName(ThunderWearBagView)!;
  expect([picker.lblName.text, picker.lstEquip.itemCount]).toEqual(['雷霆·狂战-头盔', 2]);
  game.tap(picker.lstEquip.rowAt(0)!);
  game.tap(topTip().btnWear);
  // The request is answered within the tap: the slot has changed, and that has already closed the
  // picker.
  expect([game.sent, picker.stage]).toEqual([[['c_9803', [3], [thunderId(2, 3, 5)], [0]]], null]);

  game.tap(page.jsBtn);
  game.tap(page.equip6);
  const worn = topTip();
  game.tap(worn.btnReplace);
  game.frames(100);
  // The same `picker` object is used after it was closed, so the view must be opened again as the
  // same instance.
  game.tap(picker.lstEquip.rowAt(0)!);
  game.tap(topTip().btnWear);
  // The new piece has no stars, while the energy is read from the slot. The old piece returns to
  // the bag with its 5 stars.
  expect([worn.lblStar.text, thunderModel.slot(1, 6).energy]).toEqual(['0', 10]);
  expect(thunderModel.getEquipsByPos(6, 1)).toMatchObject([{ equip: { id: thunderId(1, 6, 3), star: 5 } }]);
});

test('an open page shows what the server tells after a break of the connection', () => {
  const { equip1 } = openPage<ThunderEquipWearView>(Module.thunder);
  const equip = { id: thunderId(1, 1, 5), star: 12 };
  const wears = [{ pos: 1, set: [{ type: 1, equip, energy: 10, extractLv: 0 }] }];
  // `boxes` may be null, which `takeBoxes` treats as no pieces. The open page has to follow
  // `THUNDER_LOADED` here, as no `THUNDER_WORN_CHANGED` is posted.
  game.player.send(9801, { boxes: null, wears, type: 1 });
  expect(equip1.lblStar.text).toBe('12');
});

test('a tip whose piece has left the bag wears nothing', () => {
  const [box] = thunderModel.getEquipsByPos(3, 2);
  const tip = ui.popup(classNamed('ThunderEquipTipView'), { params: [box, 1] });
  // The tip still holds the record while the model has lost its index, so wearing must look the
  // piece up again: nothing is sent and the tip closes.
  game.player.send(9804, { boxes: null, removed: [box!.index] });
  game.tap(tip.btnWear);
  expect([game.sent, tip.stage]).toEqual([[], null]);
});

test('the tip follows the stars, and at the highest one there is no button to pay with', () => {
  game.tap(openPage<ThunderEquipWearView>(Module.thunder).equip1);
  const tip = topTip();
  game.tap(tip.btnUpStar);
  const view = ui.getViewByName(ThunderUpStarView)!;
  // `star` is the value before each tap: nine taps lead from 6 to 15.
  for (let star = 6; star < 15; star++) game.tap(view.btnKeyWear);
  expect([tip.lblStar.text, view.height, view.maxView.visible]).toEqual(['15', 580, true]);
  // The button isn't hidden by itself; it disappears with `boxNext`, its parent.
  expect([view.boxNext.visible, view.btnKeyWear.parent]).toEqual([false, view.boxNext]);
});

test('the set of the first piece that a player wears fights in the battlefield, even if he is there', () => {
  game.login('stocked');
  enterPlay(game.player, Play.crossSingleBoss);
  netSender.c_9803([3], [thunderId(2, 3, 5)], [0]);
  // The lower set is worn second, so a result of 2 tells the first worn set from both the lowest
  // and the latest.
  netSender.c_9803([1], [thunderId(1, 1, 3)], [0]);
  expect(thunderModel.battleEffect).toBe(2);
});

test('the set for the battlefield is chosen outside it only', () => {
  const view = ui.popup(ThunderKeyWearView);
  expect(view.btnKeyWear.visible).toBe(false);
  // Rows count from 0, so this selects set 2.
  game.tap(view.lstThunder.rowAt(1)!);
  const { playsType } = userModel;
  // Set by hand for the first tap and put back before the second. Of two taps, just the second may
  // lead to a request; the first gives the refusal.
  userModel.playsType = Play.crossBattlefield;
  game.tap(view.btnKeyWear);
  userModel.playsType = playsType;
  game.tap(view.btnKeyWear);
  expect([game.sent, game.toasts]).toEqual([
    [['c_9811', 2]],
    ['跨服战场中无法更换出战套装', '战场出战设置成功'],
  ]);
  expect([thunderModel.battleEffect, view.imgWear.visible]).toEqual([2, true]);
});

test('energy that is missing has a dot only once its page can be opened', () => {
  // Energy 2 is below the maximum, so the dot depends on the energy cost and not on extraction.
  dress([3, 3], [], 2);
  const dotIf = (isOpen: boolean): boolean => {
    vi.spyOn(ModuleOpenUtil, 'checkModuleOpenById').mockImplementation(
      (id) => isOpen || id !== Module.thunderEnergy,
    );
    // The dot is worked out again after this event, and frames have to pass before its state is
    // read.
    observer.post(CONDITIONS_CHANGED);
    game.frames(100);
    return redMgr.getKeyState(ThunderRed.energy);
  };
  expect([dotIf(false), dotIf(true)]).toEqual([false, true]);
});

test('the ring turns the shorter way; its front part is energized, and extracted once it is full', () => {
  const page = openPage<ThunderEnergyView>(Module.thunderEnergy);
  game.tap(page.item5.boxSelect);
  // Stops halfway through the turn: another part is in front at this moment, which shows the
  // direction taken.
  game.frames(340);
  expect(page.lblName.text).toBe('圣剑指环(10/10)');
  game.frames(400);
  expect([page.lblName.text, page.item5.y, page.item5.showUrl]).toEqual([
    '圣剑战靴(2/10)',
    257,
    'lt_part_1_5_1',
  ]);
  // Eight taps fill the energy from 2 to 10. The last digit of `showUrl` is the stage: 1 for
  // energy below 4, 3 from 7 on.
  for (let energy = 2; energy < 10; energy++) game.tap(page.btnEnergy);
  game.tap(page.btnExtraction);
  expect([game.sent.at(-1), page.lblCurLvl.text, page.item5.showUrl]).toEqual([
    ['c_9810', 5, 1],
    '萃取1级',
    'lt_part_1_5_3',
  ]);
  expect(page.item5.boxIcon.numChildren).toBe(1);
});

// At a multiple of 10 the other slots must have caught up: 10 beside 9 is blocked, 10 beside 10 is
// open. Level 11 is past that gate and may rise even beside 0. Level 30 is the highest, so it has
// no button either.
test.each([
  [0, 0, ''],
  [10, 9, '同类型全部部位萃取10级后可继续萃取'],
  [10, 10, ''],
  [11, 0, ''],
  [30, 30, '已达最大等级'],
])('extraction at level %i beside others at %i', (own, others, note) => {
  const { maxView, btnExtraction } = openPage<ThunderEnergyView>(Module.thunderEnergy);
  dress([0, 0, 0, 0, 0, 0], [own, others, others, others, others, others]);
  expect([maxView.visible ? maxView.maxDesc : '', btnExtraction.visible]).toEqual([note, !note]);
  expect(thunderModel.checkEnergyRed(1, 1)).toBe(!note);
});

test('the widget offers the last damaged part at the price that is then paid', async () => {
  const widget = ui.popup(CrossThunderPosView);
  drainThunder(game.player, 2);
  expect([widget.img3.source, widget.img4_1.source]).toEqual(['ltzbsh_3_1_png', 'ltzbsh_4_2_png']);
  // Counted before paying, because the question names the stones held at that time and the
  // difference must be exactly one.
  const stones = itemModel.getCountById(1242);
  game.tap(widget);
  expect(await game.answer(true)).toContain(`圣剑战靴已受损，是否消耗充能石(${stones}/1)`);
  expect([stones - itemModel.getCountById(1242), thunderModel.slot(1, 5).energy]).toEqual([1, 1]);
});

test('the hero shines only in the battlefield, and only with a whole set', () => {
  const { playsType } = userModel;
  expect(asks.thunderEffect()).toBe('');
  userModel.playsType = Play.crossBattlefield;
  expect(asks.thunderEffect()).toMatch(/^lt_aura_/);
  // Taking away part 6 alone breaks the set while the player is still in the battlefield.
  dress([0, 0, 0, 0, 0, -1]);
  expect(asks.thunderEffect()).toBe('');
  userModel.playsType = playsType;
});

test('spare pieces are resolved for what the line says, precious ones after a question', async () => {
  grant(game.player, `${thunderId(1, 1, 6)}:1`);
  const view = ui.popup(ThunderResolveView);
  const crystals = itemModel.getCountById(1241);
  game.tap(view.select6);
  expect([view.lblName0.text, view.lblName1.text]).toEqual(['雷霆结晶x36', '雷霆精华x12']);
  for (const yes of [false, true]) {
    game.tap(view.btnResolve);
    // Checked while the question is open. In the second round it also shows that the refusal
    // before it sent nothing.
    expect(game.sent).toEqual([]);
    await game.answer(yes);
  }
  expect([
    itemModel.getCountById(1241) - crystals,
    itemModel.getCountById(thunderId(1, 1, 6)),
    view.stage,
  ]).toEqual([36, 0, null]);
});

test('after a lost connection the bag has what the server tells, and no choice is claimed to be made', () => {
  const view = ui.popup(ThunderKeyWearView);
  const [kept, ...gone] = thunderModel.bag;
  const tip = ui.popup(classNamed('ThunderEquipTipView'), { params: [kept, 1] });
  game.player.send(9801, { boxes: [kept!], wears: null, type: 1 });
  // The full list alone removes nothing from the bag; `dropLost` does so on this event, by the
  // indexes that the list named. No message appears because set 1 was already fighting when the
  // view opened.
  observer.post(STATE_AGAIN);
  expect([gone.length > 0, thunderModel.bag, game.toasts]).toEqual([true, [kept], []]);
  // The tip was opened before the new list came and must still find its piece, which gives one
  // request.
  game.tap(tip.btnWear);
  expect(game.sent).toHaveLength(1);
  view.close();
});
