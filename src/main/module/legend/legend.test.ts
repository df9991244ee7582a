/*
 * Plays through forging, upgrading, wearing and resolving of orange and red equipment. The tests
 * set the player's level and essences on the host side, tap the real views, and then compare the
 * models, texts, toasts and sent messages. The helpers below keep the amounts exact, so that a
 * price can be met or missed by one. Several tests continue from the state that their own earlier
 * steps left, so the order of the steps matters.
 */
import { expect, test, vi } from 'vitest';
import { netSender, observer } from '#pub';
import { give } from '#host/server/bag';
import { giveEquip } from '#host/server/equip/equip';
import { setLevel } from '#host/server/player';
import { rowsById } from '#host/world/tables';
import { useGame } from '#test/game';
import { equipModel, EquipPosList } from '#core/items/EquipModel';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { Module } from '#core/jumps/modules';
import { ui } from '#core/views/UIMgr';
import { composeAsks } from '#module/compose/composeAsks';
import { DuanZaoView } from '#module/forge/DuanZaoView';
import { roleModel } from '#module/role/RoleModel';
import { COMPOSE_MARKS_CHANGED } from './events.ts';
import { legendModel } from './LegendModel.ts';
import { LegendSuccView } from './LegendSuccView.ts';
import { LegendView, RedLegendView } from './LegendView.ts';
import { ResolveEquipView, type ResolveRender } from './ResolveEquipView.ts';

const game = useGame(import.meta.dirname, { also: ['role'] });

const [ORANGE, RED] = [1004, 1005];
/** The tiers 1 to 5 take the levels 1, 20, 40, 60 and 80. */
const piece = (tier: number, quality: number, pos: number) => 200_000 + tier * 100 + quality * 10 + pos;
/** The essences that a piece of this tier takes and returns. */
const worthOf = (tier: number) => rowsById('equip').get(piece(tier, 5, 1))!.worth![0]!.value;
/**
 * Gives the difference to what the player has, so that exactly `count` remain; the difference is
 * negative when there are too many.
 */
const hold = (id: number, count: number) => give(game.player, id, count - itemModel.getCountById(id));
const isRed = (pos: number) => legendModel.updateLegensRed(legendModel._orangeEquips, false, pos);
/**
 * The level is set before the page is shown. The default 66 lies between the levels of tier 4 (60)
 * and tier 5 (80).
 */
function open(View: typeof LegendView, pos: 1 | 2 | 5 | 8, level = 66): LegendView {
  setLevel(game.player, level);
  const view = ui.show(View);
  game.tap(view[`equip${pos}`]);
  return view;
}
function press(view: LegendView): void {
  game.tap(view.btnCompose);
  // Long enough for the hammer view to play and leave the stage.
  game.frames(2500);
}

// Level 59 reaches tier 3, which needs 40, but not tier 4, which needs 60. One essence less than
// tier 2 costs leaves tier 1 as the highest that can be paid.
test.each([
  ['all can be paid: the highest within reach', 500, 3],
  ['only a lower one can be paid', worthOf(2) - 1, 1],
  ['none can be paid: the highest', 0, 3],
])('the orange candidate: %s', (_, essence, tier) => {
  setLevel(game.player, 59);
  hold(ORANGE, essence);
  expect(legendModel._orangeEquips.get(1)!.equip.equipId).toBe(piece(tier, 5, 1));
  // The red candidate stays the same whatever the amount of orange essence.
  expect(legendModel._redEquips.get(1)!.equip.equipId).toBe(piece(1, 6, 1));
});

test('a piece is forged and worn; its upgrade costs the difference, also with a copy in the bag', () => {
  // Level 66 would allow tier 4, but the essences pay for tier 3 only, so that one is offered.
  hold(ORANGE, worthOf(3));
  const view = open(LegendView, 8);
  expect([view.btnCompose.label, view.lblCost.text]).toEqual(['打造', `${worthOf(3)}/${worthOf(3)}`]);
  // Read before the tap, because the page shows the next step once the piece is worn.
  const promisedScore = Number(view.lblScore.text);
  game.tap(view.btnCompose);
  const hammer = ui.getViewByName(LegendSuccView)!;
  game.frames(2500);
  expect(equipModel.myEquips[8]!.score).toBe(promisedScore);
  expect([equipModel.myEquips[8]!.equipId, hammer.stage]).toEqual([piece(3, 5, 8), null]);

  // Copies of the worn piece and of the next tier lie in the bag; neither may change the price of
  // the upgrade.
  for (const tier of [3, 4]) give(game.player, piece(tier, 5, 8), 1);
  const difference = worthOf(4) - worthOf(3);
  // One essence short: the cost is shown, but the part has no red mark.
  hold(ORANGE, difference - 1);
  expect([view.btnCompose.label, view.lblCost.text, isRed(8)]).toEqual([
    '升级',
    `${difference - 1}/${difference}`,
    false,
  ]);
  hold(ORANGE, difference);
  expect([isRed(8), Number(view.lblNScore.text) > 0]).toEqual([true, true]);
  press(view);
  // The upgraded piece is worn without a c_1130, the message that puts on a piece from the bag.
  expect([equipModel.myEquips[8]!.equipId, game.sentOf('c_1130')]).toEqual([piece(4, 5, 8), []]);

  // There is essence enough, but tier 5 needs level 80. The press gives a toast, and the count of
  // c_1127 stays at the two from before.
  hold(ORANGE, 500);
  press(view);
  expect([isRed(8), game.sentOf('c_1127').length, game.toasts]).toEqual([
    false,
    2,
    ['角色达到80级后才能穿戴'],
  ]);
});

test('a piece that is weaker than the worn one comes into the bag, and is put on only if the player insists', async () => {
  // A tier 5 piece of quality 4 that outscores the orange one of tier 1, the only tier that the
  // essences will pay for.
  giveEquip(game.player, piece(5, 4, 1));
  setLevel(game.player, 100);
  netSender.c_1113();
  hold(ORANGE, worthOf(1));
  const view = open(LegendView, 1, 100);
  press(view);
  expect(equipModel.myEquips[1]!.equipId).toBe(piece(5, 4, 1));
  expect(game.toasts).toEqual(['身上的装备评分更高，新装备已放入背包']);
  // Another piece could now be forged, yet the button offers to put on the one in the bag first.
  hold(ORANGE, worthOf(1));
  expect(view.btnCompose.label).toBe('穿戴');
  // The refusal comes first, as it must leave the worn piece and the offer unchanged for the
  // second round.
  for (const isSure of [false, true]) {
    game.tap(view.btnCompose);
    await game.answer(isSure);
    expect(equipModel.myEquips[1]!.equipId).toBe(isSure ? piece(1, 5, 1) : piece(5, 4, 1));
  }
});

test("a clone's button leads to pieces that the clone then wears, and its mark goes out", () => {
  game.login('late');
  game.unlock();
  hold(ORANGE, 800);
  expect(roleModel.getCloneComposeRedByType(2)).toBe(true);
  linkModel.doLinkTo(Module.forge, false, [2, 60]);
  game.frames(500);
  const view = ui.getViewByName(DuanZaoView)!.stackView.children[0] as LegendView;
  // Remembered to show at the end that forging for the clone leaves the hero's equipment alone.
  const heroWears = equipModel.myEquips[8]!.equipId;
  for (const pos of EquipPosList) {
    game.tap(view[`equip${pos as 1}`]);
    press(view);
    expect(roleModel.getEquipsByType(2)[pos]!.equipId).toBe(piece(4, 5, pos));
  }
  // With tier 4 worn on the last part there is nothing more to forge, so the button gives way to
  // the maximum.
  expect([view.grpMax.visible, view.btnCompose.visible, view.equip8.itemBase.info?.id]).toEqual([
    true,
    false,
    piece(4, 5, 8),
  ]);
  expect(roleModel.getCloneComposeRedByType(2)).toBe(false);
  expect(equipModel.myEquips[8]!.equipId).toBe(heroWears);
});

test('the hammer also comes when the player has turned to another part meanwhile', () => {
  hold(ORANGE, 500);
  const view = open(LegendView, 1);
  // The answer is held back, so that the player can turn to part 2 while the first request is
  // still open.
  game.withhold('c_1127');
  game.tap(view.btnCompose);
  game.tap(view.equip2);
  game.tap(view.btnCompose);
  // The late answer for part 1 arrives by hand. The second tap sent nothing, as the list of sent
  // messages shows.
  game.player.send(9522, { equipId: piece(3, 5, 1) });
  expect([game.sentOf('c_1127'), !!ui.getViewByName(LegendSuccView)?.stage]).toEqual([[['c_1127', 1]], true]);
});

test('a better red piece of the bag is put on before the worn one is upgraded', () => {
  const view = open(RedLegendView, 1);
  press(view);
  expect([view.btnCompose.label, view.btnWear0.visible, view.btnWear1.visible]).toEqual([
    '升级',
    true,
    false,
  ]);
  // Without red essence no upgrade can be paid, so the effect on the button belongs to wearing the
  // better piece.
  hold(RED, 0);
  giveEquip(game.player, piece(4, 6, 1));
  expect([view.btnCompose.label, view.btnCompose.showEffect]).toEqual(['穿戴', true]);
  press(view);
  expect(equipModel.myRedEquips[1]!.equipId).toBe(piece(4, 6, 1));
});

test('a red part that was never found leads to where it drops, and can be forged once a piece was found', () => {
  const view = open(RedLegendView, 1, 90);
  game.tap(view.equip5);
  expect([view.btnCompose.label, view.costBox.visible, view.btnCompose.showEffect]).toEqual([
    '获取',
    false,
    false,
  ]);
  // Replaced by a stub, so that the test sees the target without leaving the page.
  const jump = vi.spyOn(linkModel, 'doLinkTo').mockReturnValue(true);
  press(view);
  expect(jump).toHaveBeenCalledWith(115);

  // Having found one piece is what makes the part forgeable, and the label changes at once.
  giveEquip(game.player, piece(7, 6, 5));
  expect(view.btnCompose.label).toBe('合成');
  // Starting from zero, the count after resolving is exactly what the piece returned.
  hold(RED, 0);
  game.tap(view.btnfj);
  const popup = ui.getViewByName(ResolveEquipView)!;
  game.tap((popup.lstEquips.rowAt(1) as ResolveRender).btnResolve);
  // The found piece is gone by now, but the part stays forgeable.
  expect([popup.lblCount.text, popup.boxCheck.visible, view.btnCompose.label]).toEqual([
    String(worthOf(7)),
    false,
    '合成',
  ]);
});

test('three open red parts stand in two rows, the third alone at the left', () => {
  // No part is reported as found, so the three visible ones are open because of level 70.
  game.player.send(9521, { parts: [] });
  const { equip1, equip2, equip3, equip4 } = open(RedLegendView, 1, 70);
  expect([equip2.y, equip3.x, equip4.visible]).toEqual([equip1.y, equip1.x, false]);
  expect([equip2.x > equip1.x, equip3.y > equip1.y]).toEqual([true, true]);
});

test('worn orange pieces are listed on request, and resolved by wearer and part', () => {
  // Spends the whole essence on part 2, so that the count at the end is purely the return.
  hold(ORANGE, worthOf(4));
  press(open(LegendView, 2));
  const view = ui.popup(ResolveEquipView, { params: [5, ORANGE] });
  // Counted before the box is checked: worn pieces are added at the end, so this is also the index
  // of the first one.
  const inBag = view.lstEquips.itemCount;
  game.tap(view.lblCheck);
  const row = view.lstEquips.rowAt(inBag) as ResolveRender;
  expect([row.lblType.text, row.lblCount.text]).toEqual(['[主角穿戴]', `x${worthOf(4)}`]);
  game.tap(row.btnResolve);
  expect(game.sentOf('c_1144')).toEqual([['c_1144', [2], [], [], []]]);
  // The worn row has left the list, and the emptied part reads as equipment id 0.
  expect([view.lstEquips.itemCount, view.lblCount.text, equipModel.myEquips[2]!.equipId]).toEqual([
    inBag,
    String(worthOf(4)),
    0,
  ]);
});

test('the piece that moves up under the finger is not resolved with the one before it', () => {
  for (const tier of [1, 2]) giveEquip(game.player, piece(tier, 5, 8));
  const view = ui.popup(ResolveEquipView, { params: [5, ORANGE] });
  const { btnResolve } = view.lstEquips.rowAt(0) as ResolveRender;
  game.tap(btnResolve);
  // The place is noted once and tapped on the stage, as a finger would that does not move while
  // the list shifts.
  const { x, y } = btnResolve.localToGlobal(20, 20);
  // The taps come 350 and 650 ms after the first one. The earlier falls within the guard of the
  // new row and sends nothing; the later resolves the second piece.
  for (const ms of [350, 300]) {
    game.frames(ms);
    view.stage!.touch.tap(x, y);
    expect(game.sentOf('c_1115')).toHaveLength(ms === 350 ? 1 : 2);
  }
});

// With 500 essences, tier 3 at level 45 is the one mark among these levels. At level 9 the event
// is not posted; at the others it comes once, even if no tier is marked.
test.each([
  [9, [], 0],
  [25, [], 1],
  [45, [3], 1],
  [85, [], 1],
])('at level %i composing marks the tiers %j', (level, tiers, posts) => {
  const heard = vi.fn();
  setLevel(game.player, level);
  hold(ORANGE, 500);
  // The mock is listener and owner in one, so the same pair takes it off again.
  observer.on(COMPOSE_MARKS_CHANGED, heard, heard);
  legendModel.orangeEqpComposeRed();
  observer.off(COMPOSE_MARKS_CHANGED, heard, heard);
  expect([1, 2, 3, 4, 5].filter((tier) => legendModel.getEquipRedById(piece(tier, 5, 8)))).toEqual(tiers);
  expect(heard).toHaveBeenCalledTimes(posts);
});

test('composing learns which piece is worth forging, as the essences come and go', () => {
  setLevel(game.player, 45);
  // The array is worked through in order: the first question is asked with 500 essences, the
  // second after they have been taken away.
  const dots = [500, 0].map((count) => (hold(ORANGE, count), composeAsks.getEquipRedById(piece(3, 5, 8))));
  expect(dots).toEqual([true, false]);
});
