/*
 * Plays the pet feature through its real views against a simulated server, and checks what is
 * shown, what `petModel` reports and which messages were sent. Most tests open a page with
 * `openPage`, tap its controls, and let time pass with `game.frames`, since views open and answers
 * take effect over frames. Where the server's timing or data matters, a test sends the message
 * itself through `game.player.send`. The ids at the top name pets in different states, such as a
 * missing one and one at its top level.
 */
import { Module } from '#core/jumps/modules';
import { beforeEach, expect, test } from 'vitest';
import { Ev } from '#engine';
import { netSender } from '#pub';
import type { BattleReport } from '#protocol/battle';
import { BattlePropRender } from '#battle/stats/BattlePropRender';
import { BattlePropView } from '#battle/stats/BattlePropView';
import { AlertBigImgView } from '#common/appearance/AlertBigImgView';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { petEquipId } from '#host/content/pet';
import { monsterOf } from '#host/scene/opponents';
import { startReport } from '#host/scene/reportPlays';
import { countOf, give, grant } from '#host/server/bag';
import { enterPlay } from '#host/server/player';
import { MINUTE } from '#host/world/clock';
import { AchieveView } from '#module/achieve/AchieveView';
import { map } from '#scene/world';
import { useField } from '#test/field';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { HatchState, REWARD_CLAIMED } from './Hatchery.ts';
import type { PetEquipView } from './PetEquipView.ts';
import type { PetGradeView } from './PetGradeView.ts';
import { PetGuardChooseView, type PetGuardChooseRender } from './PetGuardChooseView.ts';
import type { PetGuardView } from './PetGuardView.ts';
import { PetHatchChooseView } from './PetHatchChooseView.ts';
import type { PetHatchRender, PetHatchView } from './PetHatchView.ts';
import { petModel } from './PetModel.ts';
import type { PetNoneView } from './PetNoneView.ts';
import { PetPreView } from './PetPreView.ts';
import { PetSkillTipView } from './PetSkillTipView.ts';
import type { PetStarView } from './PetStarView.ts';
import type { PetView } from './PetView.ts';

const game = useGame(import.meta.dirname, { profile: 'late', also: ['achieve'] });
useField();
// `game.sent` is emptied, so a test that compares the whole list sees only its own messages.
beforeEach(() => {
  game.unlock();
  game.sent.length = 0;
});

const [DRAGON, RABBIT, CAT, FOX, JADE] = [1, 2, 4, 6, 7];
const [CLAW, BETTER_CLAW, BEST_CLAW] = [3, 4, 5].map((quality) => petEquipId(1, quality)) as [
  number,
  number,
  number,
];
/**
 * The pet screen is the first child of the stack in `AchieveView`, so this works only while that
 * view is open.
 */
const petScreen = () => ui.getViewByName(AchieveView)!.stackView.children[0] as PetView;

/**
 * The pet is selected before the jump, because the tab check and the page read the selection while
 * opening. The cast to `V` is unchecked: the caller has to name the view that belongs to the tab.
 */
function openPage<V>(tab: number, petId = DRAGON): V {
  petModel.curSelectPetId = petId;
  linkModel.doLinkTo(Module.pet, false, [], undefined, tab);
  game.frames(1000);
  return petScreen().stackView.children[0] as V;
}

test('the first pet: the player beats the boss, waits for the egg, opens it, and the pet follows the hero', async () => {
  game.login('stocked');
  game.unlock();
  enterPlay(game.player, Play.city);
  // Id 0 stands for no selection, as the player has no pet yet.
  openPage(0, 0);
  const firstPage = () => petScreen().children.at(-1) as PetNoneView;
  game.tap(firstPage().btnGet);
  // Ends as soon as the client has sent `c_1053`, and gives up after 120 rounds. Each round also
  // waits for pending asynchronous work, which frames alone would not finish.
  for (let second = 0; second < 120 && !game.sentOf('c_1053').length; second++) {
    game.frames(1000);
    await game.settle();
  }
  game.frames(1000);
  // The fight is over, the countdown runs, and the button that opens the egg is still hidden.
  expect([
    userModel.playsType === Play.petChallenge,
    firstPage().grpCD.visible,
    firstPage().btnWeak.visible,
  ]).toEqual([false, true, false]);

  // Ten seconds let the countdown run out; only then can the button be tapped.
  game.frames(10_000);
  game.tap(firstPage().btnWeak);
  game.frames(500);
  expect([game.sentOf('c_4013').length, game.sentOf('c_10374').length]).toEqual([1, 1]);
  expect(ui.getViewByName('RewardTipsView')?.stage, 'a tip over the egg').toBeFalsy();
  // The pages have replaced the first page, the new pet is selected, and its unit is on the map.
  expect([!!petScreen().grpPages.stage, petModel.curSelectPetId, map.units.getFightPet()?.cfgId]).toEqual([
    true,
    DRAGON,
    DRAGON,
  ]);
});

test('a lost fight for the first pet leads back to its challenge', async () => {
  game.login('stocked');
  game.unlock();
  enterPlay(game.player, Play.petChallenge);
  // The lost result is sent directly instead of fighting for it.
  game.player.send(10371, { win: 0 });
  for (let second = 0; second < 30 && !game.sentOf('c_1053').length; second++) {
    game.frames(1000);
    await game.settle();
  }
  // One more second lets the screen return after the message has gone out.
  game.frames(1000);
  expect([game.sentOf('c_1053').length, (petScreen().children.at(-1) as PetNoneView).grpGet.visible]).toEqual(
    [1, true],
  );
});

test('the pet that follows the hero fights with him, and the statistics name it', async () => {
  enterPlay(game.player, Play.city);
  let report!: BattleReport;
  startReport(game.player, {
    playType: Play.petChallenge,
    waves: [[monsterOf(3601, 5000, { hp: 50 })]],
    // Keeps the report for the checks below and still passes it on to the client, which has to
    // play it.
    send(reports) {
      report = reports[0]!;
      game.player.send(1206, { reports });
    },
  });
  for (let second = 0; second < 5; second++) {
    game.frames(1000);
    await game.settle();
  }
  const petUnit = map.units.getFightPet()!.onlyId;
  // The pet must act in at least one round under the same id as its unit on the map.
  expect(report.rounds!.flatMap(({ actions }) => actions!).some(({ actor }) => actor === petUnit)).toBe(true);
  const { listMy } = ui.popup(BattlePropView, { params: [[report]] });
  game.frames(400);
  expect(listMy.children.map((row) => row instanceof BattlePropRender && row.lblName.text)).toContain(
    '炎灵兽',
  );
});

test("worn equipment raises the attributes of a pet's grade by its percentages, also when an attribute is listed twice", () => {
  const growProp = [
    { key: 'ATT', value: 10 },
    { key: 'HP', value: 7 },
    { key: 'ATT', value: 1 },
  ];
  // The two `ATT` entries have to come out as one: (10 + 1) × 5 = 55, and 5 % more is 57.75, shown
  // as 58. `HP` gets no percentage and stays at 7 × 5 = 35.
  withTable('pet', [{ ...config.pet.get(DRAGON)!, growProp }]);
  // Grade 1 is five times the base; its claw adds 5 % of attack.
  expect(petModel.getRoleGradeAddProps(DRAGON, 1)).toEqual([
    { key: 'ATT', value: 58 },
    { key: 'HP', value: 35 },
  ]);
  // A grade as high as 101 has to give an empty list instead of an error.
  expect(petModel.getRoleGradeAddProps(DRAGON, 101)).toEqual([]);
});

test('the number of each stored piece is right, also when its slot gets another piece', () => {
  const counts = () => [CLAW, BETTER_CLAW, BEST_CLAW].map((id) => itemModel.getCountById(id));
  const slot = (index: number, equipId: number, num: number) => ({ index, equipId, num });
  // The same claw lies in two slots, so its count is the sum, 2 + 3 = 5.
  game.player.send(10357, { equipBoxInfo: [slot(1, CLAW, 2), slot(2, CLAW, 3)] });
  expect(counts()).toEqual([5, 0, 0]);
  // Slot 2 changes from three claws to one better piece. The claw count must drop by those three
  // to 2, or the old content would be counted twice.
  game.player.send(10381, { equipBoxInfo: [slot(2, BETTER_CLAW, 1)] });
  expect([counts(), petModel.getEquipBestDic()[1]!.cfg.id]).toEqual([[2, 1, 0], BETTER_CLAW]);
  // Piece id 0 empties the slot, and the better claw falls back to 0.
  game.player.send(10381, { equipBoxInfo: [slot(2, 0, 0)] });
  expect(counts()).toEqual([2, 0, 0]);
  // The dragon's own claw has no copy any more.
  expect(petModel.getShowEquips(DRAGON, 1).at(-1)).toMatchObject({
    info: { key: BETTER_CLAW, value: 0 },
    isWear: true,
  });
});

// The checks are wrapped in functions because this table is built before the hooks run; called
// directly, they would read the model too early.
test.each([
  ['a grade at its cap', () => petModel.checkGradeRed(RABBIT), false],
  ['a grade below it', () => petModel.checkGradeRed(DRAGON), true],
  ['the top level', () => petModel.checkUpRed(CAT), false],
  ['a pet whose item is held', () => petModel.checkActRed(JADE), true],
  ['a position that the pet lacks', () => petModel.checkPetEquipDressRed(RABBIT, 4), false],
  ['the same position of one that has it', () => petModel.checkPetEquipDressRed(CAT, 4), true],
  ['a guard who could be bettered', () => petModel.checkGuardRed(1), true],
  ['a locked guard slot', () => petModel.checkGuardRed(4), false],
])('the red dot of %s', (_, check, isRed) => expect(check()).toBe(isRed));

test('a pet that the player lacks leads back to the first tab, where it is activated and fed', () => {
  openPage(1);
  const { petList, tabBtn, stackView } = petScreen();
  // The tapped row is the missing pet, which the star tab can't show, so the screen falls back to
  // tab 0.
  game.tap(petList.list.rowAt(4)!);
  expect([tabBtn.selectIndex, petModel.curSelectPetId]).toEqual([0, JADE]);
  const { btnUp, nameView } = stackView.children[0] as PetGradeView;
  // The first tap activates the pet and opens a showcase, which is closed so that the second tap
  // can reach the button and feed it to grade 2.
  game.tap(btnUp);
  ui.closeByName(AlertBigImgView);
  game.frames(500);
  game.tap(btnUp);
  game.tap(nameView.btnOn);
  expect([petModel.getCurGrade(JADE), petModel.showCfgId]).toEqual([2, JADE]);
  // The button works as a switch: a second tap sends 0, so that no pet is shown.
  game.tap(nameView.btnOn);
  expect(game.sentOf('c_10367').at(-1)).toEqual(['c_10367', 0]);
});

test('an arrow of the list points at a red dot that is out of sight', () => {
  openPage(0);
  const { list, scroller, imgLeftArrow, imgRightArrow } = petScreen().petList;
  const seen = () => [imgLeftArrow, imgRightArrow].map(({ visible }) => visible);
  expect(seen()).toEqual([false, false]);
  // The granted item lights a dot to the right of the visible rows, so only the right arrow
  // appears.
  grant(game.player, '3608:1');
  game.frames(500);
  expect(seen()).toEqual([false, true]);
  list.scrollToIndex(7);
  game.frames(1000);
  // The end of the scroll is announced by hand; afterwards the dot lies to the left.
  scroller.post(Ev.CHANGE_END);
  expect(seen()).toEqual([true, false]);
});

test('a level with a new body opens the showcase; the top level has no button', () => {
  const page = openPage<PetStarView>(1);
  game.tap(page.btnUp);
  expect([page.lblCurLv.text, page.lblNextLv.text, ui.popups[0] instanceof AlertBigImgView]).toEqual([
    '60 ',
    ' 70',
    true,
  ]);
  ui.closeByName(AlertBigImgView);
  openPage(1, CAT);
  // At the top level the price still reads 3, since `draw` falls back to the row of the top level.
  expect([page.imgMax.visible, page.btnUp.visible, page.cost.lbl_num.text]).toEqual([
    true,
    false,
    '云团猫0/3',
  ]);
});

test('a late answer plays no effect over another pet; after a lost connection the page is up to date', () => {
  const page = openPage<PetStarView>(1);
  const level = petModel.getCurLvl(DRAGON);
  // The server's answer is held back, so another pet can be selected before it arrives.
  game.withhold('c_10363');
  game.tap(page.btnUp);
  game.tap(petScreen().petList.list.rowAt(0)!);
  const dragon = { ...petModel.getPetInfoByCfgId(DRAGON)!, level: level + 1 };
  // The event reports a rise, but the pet now on the page has not risen above `shownLevel`, so
  // neither effect nor showcase may start.
  game.player.send(10380, { petDataInfo: dragon });
  expect([petModel.curSelectPetId !== DRAGON, page.grpEffect.numChildren, ui.popups]).toEqual([true, 0, []]);

  openPage(1);
  // The full pet list jumps two levels ahead: the label must follow, without an effect.
  game.player.send(10351, { pets: [{ ...dragon, level: level + 2 }] });
  expect([page.lblLevel.text, page.grpEffect.numChildren]).toEqual([`${level + 2}阶`, 0]);
});

test('a better piece replaces the worn one, which goes back to the box', () => {
  const { btnWear } = openPage<PetEquipView>(2);
  game.tap(btnWear);
  // After the swap the button offers to take the piece off, which the second tap does.
  expect([petModel.wornAt(DRAGON, 1)?.id, petModel.getCountById(BETTER_CLAW), btnWear.label]).toEqual([
    BEST_CLAW,
    2,
    '卸下',
  ]);
  game.tap(btnWear);
  expect([petModel.wornAt(DRAGON, 1), petModel.getCountById(BEST_CLAW)]).toEqual([undefined, 1]);
});

test('the selected piece stays selected after the pet has put it on', () => {
  // A negative amount takes claws away from the player before the page opens.
  give(game.player, CLAW, -3);
  const { listEquip, btnWear } = openPage<PetEquipView>(2);
  game.tap(listEquip.rowAt(listEquip.itemCount - 1)!);
  game.tap(btnWear);
  expect([petModel.wornAt(DRAGON, 1)?.id, btnWear.label]).toEqual([CLAW, '卸下']);
});

test('each selected egg gets a slot, and no more can be selected than slots are free', () => {
  const { list, btnHatch, txtCount } = ui.popup(PetHatchChooseView);
  game.frames(500);
  // Nothing is selected yet, so this tap only brings the first toast.
  game.tap(btnHatch);
  // Eggs 0 and 1 fill both free slots and 2 is refused with the second toast. The second tap on 0
  // releases it, which makes room for 6.
  for (const index of [0, 1, 2, 0, 6]) game.tap(list.rowAt(index)!);
  expect([txtCount.text, game.toasts]).toEqual([
    '已选择：2/2',
    ['请先选择要孵化的宠物蛋', '没有更多空闲的孵化位'],
  ]);
  game.tap(btnHatch);
  game.frames(100);
  expect(game.sent).toEqual([
    ['c_10358', 4, 17_001],
    ['c_10358', 3, 1013],
  ]);
});

test('an egg brings no pet of which the player has enough for its top level, and food if that goes for all', () => {
  const [EGG, RABBITS, PIGS, FOOD] = [17_001, 3602, 3603, 1012];
  const counts = () => [RABBITS, PIGS, FOOD].map((id) => countOf(game.player, id));
  // One full round in slot 3: put the egg in, let a minute pass, claim the result.
  const hatch = (): void => {
    netSender.c_10358(3, EGG);
    game.skip(MINUTE);
    netSender.c_10359(3);
  };
  // The egg's third pet, the cat, is at its top level. The rabbit takes 8 more; the pig, which is missing, takes 9.
  game.hold(RABBITS, 8);
  game.hold(PIGS, 8);
  game.hold(FOOD, 0);
  // Only the pig is still short, so it has to be the result, 8 + 1 = 9. From then on no pet is
  // wanted, and the second round gives 20 food.
  hatch();
  expect(counts()).toEqual([8, 9, 0]);
  hatch();
  expect(counts()).toEqual([8, 9, 20]);
});

test('the plus in a free slot leads to the eggs', () => {
  const { list } = openPage<PetHatchView>(4);
  // The rows follow the order of `petSlotArr`, so the index found there also finds the row.
  const free = petModel.petSlotArr.findIndex(({ state }) => state === HatchState.empty);
  game.tap((list.rowAt(free) as PetHatchRender).imgAdd);
  expect(ui.popups[0]).toBeInstanceOf(PetHatchChooseView);
});

test('a hatched egg moves to the front of the list, and its pet is claimed', () => {
  const now = svrTmModel.serverTime;
  const { list } = openPage<PetHatchView>(4);
  game.tap((list.rowAt(0) as PetHatchRender).btn);
  expect([game.sent, petModel.getHatchInfo()?.exp]).toEqual([[['c_10359', 1]], 115]);

  // `left` is the remaining time in milliseconds, counted from the `now` taken at the start of the
  // test.
  const egg = (slotId: number, hatchStartTime: number, left: number) => ({
    slotId,
    itemId: 1013,
    hatchStartTime,
    hatchEndTime: now + left,
  });
  const order = () => [0, 1, 2].map((index) => (list.rowAt(index) as PetHatchRender).data.cfg.id);
  // Slot 1 was just claimed and goes last. Neither egg is ready yet, and the one in slot 3, which
  // started 1 ms earlier, comes first.
  game.player.send(10356, { slots: [egg(2, now, 5000), egg(3, now - 1, 60_000)] });
  expect(order()).toEqual([3, 2, 1]);
  // After 5000 ms the egg in slot 2 is ready and overtakes slot 3, which still has most of its
  // 60,000 ms to go.
  game.frames(5000);
  expect(order()).toEqual([2, 3, 1]);
});

test.each([
  [19, '继续孵化，升级后再来领奖'],
  [20, '已达最高等级'],
])('once the reward of level %i is claimed, the hatch master says %s', (level, text) => {
  const { maxView } = openPage<PetHatchView>(4);
  // Level 20 is the top, so its text promises no further reward, unlike that of level 19.
  game.player.send(10376, { master: { level, exp: 0, takeState: REWARD_CLAIMED } });
  expect(maxView.maxDesc).toBe(text);
});

test('the attributes of all guards add up; a locked slot does nothing, and in a taken one the guard can be replaced', () => {
  const page = openPage<PetGuardView>(3);
  // Slot 4 is locked, so the tap may open nothing.
  game.tap(page.pet4.clkGrp);
  expect(ui.popups).toEqual([]);
  game.tap(page.pet2.clkGrp);
  game.frames(500);
  game.tap(((ui.popups[0] as PetGuardChooseView).list.rowAt(0) as PetGuardChooseRender).btnGuard);
  // The choice closes its popup, and the page lists three attributes for the guards together.
  expect([petModel.guardOf(2), page.listProp.itemCount, ui.popups.length]).toEqual([FOX, 3, 0]);

  const { petOn, list } = ui.popup(PetGuardChooseView, { params: [2] });
  game.frames(500);
  // The present guard has no button of its own, while the others offer to replace it.
  expect([petOn.btnGuard.visible, (list.rowAt(0) as PetGuardChooseRender).btnGuard.label]).toEqual([
    false,
    '替换',
  ]);
});

// The four pets cover the cases in order: missing, held with an inactive skill, active with a next
// level, and active at the last level. The flags stand for stamp, activation and next level.
test.each([
  [JADE, [true, false, false]],
  [RABBIT, [true, true, false]],
  [DRAGON, [false, false, true]],
  [CAT, [false, false, false]],
])('the skill tip of pet %i shows its stamp, its activation and its next level: %j', (id, shown) => {
  const { grpStatus, grpOff, grpNext } = ui.popup(PetSkillTipView, { params: [id] });
  expect([grpStatus, grpOff, grpNext].map(({ visible }) => visible)).toEqual(shown);
});

test("the preview begins at the pet's present body, and its arrows don't close it", () => {
  // `closeOnStage` lets a tap on the stage close the popup, so a tap on an arrow must not count as
  // one.
  const view = ui.popup(PetPreView, { params: [DRAGON], closeOnStage: true });
  game.frames(500);
  expect([view.lblTips.visible, view.lblNext.text]).toEqual([false, '6阶解锁']);
  game.tap(view.btnNext);
  game.frames(500);
  // The dragon is at level 5 and the next body needs 6, hence 5/6. That body is the last, so the
  // arrow disappears.
  expect([!!view.stage, view.lblTips.text, view.imgNext.visible]).toEqual([
    true,
    '战宠达到6阶解锁(5/6)',
    false,
  ]);
});
