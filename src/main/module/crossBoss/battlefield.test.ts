/*
 * Plays the battlefield end to end: views are opened and tapped as a player would, while kills,
 * damage and revivals are made directly on the host's scene. Results are read back from labels,
 * item counts and the messages that went either way. Many tests start with enter(), which goes in
 * through the hub and returns the scene, the hero, the fight view and the bosses by camp. Timed
 * behaviour is reached with game.frames, in milliseconds, or game.skip for hours and days. Some
 * tests skip the scene and send a server message, or set the model, to reach a state at once.
 */
import { Currency } from '#core/items/currencies';
import { ColorUtil, observer, request } from '#pub';
import { expect, test, vi } from 'vitest';
import { CrossBuyBuffView } from '#battle/buffs/CrossBuyBuffView';
import { DotKind, RadarUnit } from '#battle/display/Radar';
import { msgModel } from '#common/notices/MsgModel';
import { EXIT_WANTED } from '#core/events';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import { Refusal } from '#host/content/crossBoss';
import { thunderId } from '#host/content/thunder';
import { enterScene, sceneOf } from '#host/scene/livePlays';
import { countOf } from '#host/server/bag';
import { enterPlay, pay, setLevel } from '#host/server/player';
import { DAY, HOUR } from '#host/world/clock';
import type { WinBossView } from '#battle/result/WinBossView';
import { map, myPlayer } from '#scene/world';
import { REVIVED } from '#scene/events';
import { thunderModel } from '#module/thunder/ThunderModel';
import { fightResult, useField } from '#test/field';
import { useGame } from '#test/game';
import { guest } from '#test/guest';
import { CrossBossFightView } from './CrossBossFightView.ts';
import { CrossBossMainView } from './CrossBossMainView.ts';
import { crossBossModel } from './CrossBossModel.ts';
import { CrossBossDieView, CrossBossKillFailView } from './deathPanels.ts';
import { CrossItem, Mode } from './ids.ts';
import { CrossBossBuyTiliView, CrossBossLeaveView } from './staminaViews.ts';

const game = useGame(import.meta.dirname, { also: ['boss', 'thunder'] });
useField();

/** Goes in by the hub's first tab. Nobody disturbs the player unless the test wants it. */
function enter() {
  game.unlock();
  const hub = ui.show(CrossBossMainView);
  const page = hub.stackView.children[0] as InstanceType<ZevClasses['CrossBattlefieldView']>;
  game.tap(page.btnEnter);
  const scene = sceneOf(game.player)!;
  // Bosses are read from the scene just below, so this sweep must spare them; it takes out what is
  // neither a player nor has an `entry`.
  for (const one of scene.all) if (!one.player && !one.entry) scene.remove(one);
  const hero = scene.fighterOf(game.player)!;
  // The remaining bosses can't hurt the hero by chance, yet scene.combat.kill still fells him,
  // which the tests of death rely on.
  hero.invincibleUntil = Infinity;
  // The lists are filtered once, at the entry, so a boss who changes his camp later stays in the
  // list he began in.
  const bosses = (camp: number) => scene.monsters.filter((boss) => boss.camp === camp);
  return {
    scene,
    hero,
    view: ui.getViewByName(CrossBossFightView)!,
    own: bosses(1),
    foes: bosses(2),
    free: bosses(0),
  };
}
/**
 * Sets the touched unit directly instead of tapping the map, then lets 100 ms pass for the view to
 * follow.
 */
const select = (id: number): void => {
  map.touch.touchUnitId = id;
  game.frames(100);
};

test('the bar and the damage follow from one enemy boss to the next, and an own boss brings the radar back', () => {
  const { view, own, foes, free, scene, hero } = enter();
  const shown = () => [
    view.bossGrp.visible,
    view.radarGrp.visible,
    view.bossBar.txtName.text,
    view.btnHurt.visible,
  ];
  expect(shown().slice(0, 2)).toEqual([false, true]);
  select(foes[0]!.id);
  expect(shown()).toEqual([true, false, '暗影守护者', true]);
  // The damage goes to the second boss while the first is still selected. The scene's hit hook is
  // called by hand, since no real attack runs here.
  foes[1]!.suffer(hero, 1234);
  scene.description.hit!(scene, hero, foes[1]!, 1234);
  game.frames(500);
  // The label tells the damage done to the selected boss, so it stays at 0 here and reads 1234
  // once the second boss is selected.
  expect(view.txtMyHurt.text).toBe('自己：0');
  select(foes[1]!.id);
  expect([...shown(), view.txtMyHurt.text]).toEqual([true, false, '幽影祭司', true, '自己：1234']);
  // A boss without a camp has the bar too, but no button for the damage ranking.
  select(free[0]!.id);
  expect(shown()).toEqual([true, false, '混沌巨兽', false]);
  select(own[0]!.id);
  expect([...shown().slice(0, 2), view.btnCancel.visible, view.btnRank.visible]).toEqual([
    false,
    true,
    false,
    true,
  ]);
});

test('a player who comes back is in the same camp as before', () => {
  const { camp } = enter().hero;
  enterPlay(game.player, Play.stage);
  expect(enter().hero.camp).toBe(camp);
});

test('only camps have bosses of their own, and a list to switch to', () => {
  const { view } = enter();
  const { infos } = crossBossModel.crossPk;
  const listIn = (activityType: number) => {
    // The message puts the client into another mode without a real change of battlefield. The
    // expectation below reads its array from left to right, so the button's first state is taken
    // before this is sent.
    game.player.send(8852, { activityType, campId: 0, infos, lowBattle: 0, buffInfos: null });
    game.tap(view.btbSwitch);
    return [view.btbSwitch.visible, view.bossList.itemCount > 0];
  };
  expect([view.btbSwitch.visible, listIn(Mode.free)]).toEqual([true, [false, true]]);
});

test('a fallen boss weakens its camp: its icon shows, and only later deaths are told', () => {
  const notice = vi.spyOn(msgModel, 'showNoticeTips');
  const { view, own, scene, hero, foes } = enter();
  const hurt = (actor: typeof hero, target: typeof hero) => scene.description.hurtOf!(actor, target, 1000);
  // Gives the x of an icon that shows and false for a hidden one, so a 0 means an icon at the left
  // edge, not a missing one.
  const icons = () => [view.deBuff0, view.deBuff1, view.deBuff2].map(({ visible, x }) => visible && x);
  expect([view.buffGrp.visible, icons()]).toEqual([false, [false, false, false]]);
  // The death of the second boss shows the second icon at the left edge and costs the camp a tenth
  // of its damage: 1000 becomes 900. What the hero takes is still 1000.
  scene.combat.kill(own[1]!);
  expect([icons(), notice.mock.calls]).toEqual([[false, 0, false], [[74_051, '圣辉祭司', '祭坛熄灭']]]);
  expect({ deals: hurt(hero, foes[0]!), takes: hurt(foes[0]!, hero) }).toEqual({ deals: 900, takes: 1000 });
  // With both dead, the first boss's icon takes the left edge and the other moves to 58. This loss
  // makes the camp take a fifth more, so 1000 becomes 1200.
  scene.combat.kill(own[0]!);
  expect([icons(), notice.mock.calls.length]).toEqual([[0, 58, false], 2]);
  expect(hurt(foes[0]!, hero)).toBe(1200);

  // A player who comes back is not told again of dead bosses.
  const { infos } = crossBossModel.crossPk;
  game.player.send(8852, { activityType: 3, campId: 1, infos, lowBattle: 0, buffInfos: null });
  expect([icons(), notice.mock.calls.length]).toEqual([[0, 58, false], 2]);
  // Revivals clear the icons without a notice, so the count of notices stays at 2.
  scene.combat.revive(own[0]!);
  scene.combat.revive(own[1]!);
  expect([view.buffGrp.visible, notice.mock.calls.length]).toEqual([false, 2]);
});

test('the list leads to a living boss and counts down for a dead one', () => {
  const { view, free, scene } = enter();
  const row = (i: number) => view.bossList.rowAt(i) as InstanceType<ZevClasses['CrossBossStateRender']>;
  game.tap(row(1).txtState);
  // The link may select the boss at once or first send the hero walking towards him; either will
  // do.
  expect(map.touch.touchUnitId || myPlayer!.isMove).toBeTruthy();
  map.touch.touchUnitId = 0;
  scene.combat.kill(free[1]!);
  game.frames(1100);
  // A little over a second after the death 88 seconds remain, shown as one minute and 28 seconds.
  expect(row(1).txtState.text).toBe('1分28秒');
  // A revival time of 1 lies long in the past. If the boss still counts as dead then, the row has
  // to be empty rather than count below zero.
  const info = { ...crossBossModel.crossPk.getBossInfo(free[0]!.id)!, status: 1, rebirthTime: 1 };
  game.player.send(8853, { info });
  expect(row(0).txtState.text).toBe('');
});

test('the radar shows a boss where he revives, in the colour of his new camp', () => {
  const { view, free } = enter();
  const { id } = free[0]!;
  const { mapWidth, mapHeight } = map.data.curMapVO!;
  // The spy has to be in place before the message, because the dot is made in answer to it.
  const create = vi.spyOn(RadarUnit, 'create');
  // An eighth of the map's size has to come out as an eighth of the radar layer's, rounded down,
  // whatever the scale between them.
  const info = { ...crossBossModel.crossPk.getBossInfo(id)!, campId: 2, x: mapWidth / 8, y: mapHeight / 8 };
  game.player.send(8853, { info });
  const { width, height, children } = view.roleLayer;
  const dots = children.filter((dot) => dot instanceof RadarUnit && dot.onlyId === id);
  // The match also fixes the length of the list: the old dot must be gone, or there would be two
  // for the same boss.
  expect(dots).toMatchObject([{ x: Math.floor(width / 8), y: Math.floor(height / 8), visible: true }]);
  expect(create).toHaveBeenCalledWith(ColorUtil.RED, id, DotKind.boss);
});

test('the owner of a boss is paid and stays; his counters rise', async () => {
  const { free, scene, hero, view } = enter();
  const [boss] = free;
  boss!.owner = hero;
  // Leaves the boss with a single point of life, so that almost all the damage is the hero's
  // before the kill.
  boss!.suffer(hero, boss!.maxHp - 1);
  scene.combat.kill(boss!, hero);
  const screen = await fightResult(game);
  const page = screen.grpContent.children[0] as WinBossView;
  expect([page.txtName.text, page.imgRwdType.source]).toEqual([userModel.name, 'sjbs_txt_gsdj_png']);
  screen.close();
  // Closing the result doesn't take the player out of the battlefield, unlike a fight that ends
  // with its boss.
  expect([userModel.playsType, view.txt_gs.text, countOf(game.player, CrossItem.points)]).toEqual([
    Play.crossBattlefield,
    '归属：1',
    30,
  ]);
});

test('a player who has lost his connection gets his reward by mail when others beat the boss', () => {
  const { free, scene, hero } = enter();
  const other = guest('Bob', 100);
  enterScene(other.player, scene);
  free[0]!.suffer(hero, 100);
  const send = vi.spyOn(game.player, 'send');
  game.reconnect();
  // Bob strikes the last blow, and the player has only helped with 100 damage. His mail therefore
  // holds 10 points, where the owner in the test above got 30.
  scene.combat.kill(free[0]!, scene.fighterOf(other.player));
  const fj = expect.arrayContaining([expect.objectContaining({ id: CrossItem.points, count: 10 })]);
  expect(send).toHaveBeenCalledWith(1905, { mails: [expect.objectContaining({ fj })] });
});

test('the dead wait half a minute or pay; another player’s revival is none of theirs', () => {
  const { scene, hero, view } = enter();
  const diamonds = countOf(game.player, 1);
  const panel = () => view.dieContent.children[0] as CrossBossDieView | undefined;
  scene.combat.kill(hero);
  expect([panel()!.txtUsed1.text, panel()!.txtUsed2.text]).toEqual(['20', '50']);
  // The event names a unit that isn't the hero, so the panel must stay open.
  observer.post(REVIVED, 12_345);
  expect(panel()).toBeTruthy();
  game.tap(panel()!.btnNow);
  expect([panel(), countOf(game.player, 1)]).toEqual([undefined, diamonds - 20]);

  // The second paid revival has become dearer, 30 instead of 20, but this time the player waits.
  scene.combat.kill(hero);
  expect(panel()!.txtUsed1.text).toBe('30');
  game.frames(29_000);
  // The one c_1072 is that of the revival paid before; waiting has sent no other. After 29 seconds
  // the hero is still dead, after 32 he is back.
  expect([game.sentOf('c_1072').length, hero.isDead]).toEqual([1, true]);
  game.frames(3000);
  expect([hero.isDead, panel()]).toEqual([false, undefined]);
});

test('a player who can’t pay for his revival is told so, and may ask again', () => {
  const { scene, hero, view } = enter();
  // Paying out exactly what he holds leaves him with no diamonds.
  pay(game.player, Currency.diamond, -countOf(game.player, Currency.diamond));
  scene.combat.kill(hero);
  const panel = view.dieContent.children[0] as CrossBossDieView;
  // The second round shows that a refusal doesn't lock the button: the count of requests goes from
  // 1 to 2 while the hero stays dead.
  for (const times of [1, 2]) {
    game.tap(panel.btnNow);
    expect([game.sentOf('c_1072').length, hero.isDead, !!ui.getViewByName('SystemTipsView')?.stage]).toEqual([
      times,
      true,
      true,
    ]);
  }
});

test('a boss of the other camp also pays by the place in its damage ranking', () => {
  const { foes, hero, scene } = enter();
  const crystals = countOf(game.player, 1006);
  // Help itself is paid only five times a day.
  for (let i = 0; i < 6; i++) {
    foes[0]!.suffer(hero, 1234);
    scene.combat.kill(foes[0]!);
    scene.combat.revive(foes[0]!);
  }
  // Six kills at 16 crystals make 96. The sixth counts in full, so the limit on help doesn't touch
  // the pay for the place.
  expect(countOf(game.player, 1006) - crystals).toBe(6 * 16);
});

test('what was won before a death shows over it, and the way back stays when that is closed', async () => {
  const { view, scene, hero } = enter();
  // A robot with `<` in his name is chosen on purpose: the last check wants the name to come
  // through whole, with its `<b>`.
  const foe = scene.addRobot({
    person: game.player.world.robots.find(({ name }) => name.includes('<'))!,
    camp: 2,
  });
  // The order matters: the hero has to win something before he dies, or the panel over his death
  // would have nothing to list.
  scene.combat.kill(foe, hero);
  scene.combat.kill(hero, foe);
  expect(ui.getViewByName(CrossBossKillFailView)!.lstDrop.rowAt(0)!.data).toMatchObject({ count: 10 });
  ui.getViewByName(CrossBossKillFailView)!.close();
  await game.settle();
  expect((view.dieContent.children[0] as CrossBossDieView).txtkill.text).toContain('<b>南瓜');
});

test('without stamina the player has to leave, unless he buys some in time', () => {
  enter();
  // Pays the difference to reach an exact count, then asks with a purchase of 0, whose answer
  // brings the client's record up to date.
  const setStamina = (count: number): void => {
    pay(game.player, CrossItem.stamina, count - countOf(game.player, CrossItem.stamina));
    request(8854).c_8855(0);
  };
  const notice = () => !!ui.getViewByName(CrossBossLeaveView)?.stage;
  // Fixes the threshold: 6 is still enough to stay, 5 brings the notice. The purchase then adds 20
  // to those 5, which makes 25.
  setStamina(6);
  expect(notice()).toBe(false);
  setStamina(5);
  expect(notice()).toBe(true);
  game.tap(ui.getViewByName(CrossBossLeaveView)!.btnBuy);
  game.tap(ui.getViewByName(CrossBossBuyTiliView)!.btnSure);
  expect(countOf(game.player, CrossItem.stamina)).toBe(25);
  // The time that passes here must not count towards the next countdown, nor must the short notice
  // that 4 brings and 6 takes away.
  game.frames(10_000);
  setStamina(4);
  setStamina(6);
  expect(notice()).toBe(false);
  setStamina(4);
  // The player is still in after 14 seconds and out after 16, so the countdown has begun anew with
  // the last notice.
  game.frames(14_000);
  expect([userModel.playsType === Play.crossBattlefield, notice()]).toEqual([true, true]);
  game.frames(2000);
  expect([userModel.playsType === Play.crossBattlefield, notice()]).toEqual([false, false]);
});

// The first 20 points cost 20 diamonds, but 100 after nine purchases. In the last row three taps
// change nothing: 70 held and 40 more would make 110, above the limit of 100, so the count stays
// at 20.
test.each([
  // [held, bought before, taps on more, points, cost]
  [20, 0, 0, 20, 20],
  [20, 2, 2, 60, 300],
  [20, 9, 0, 20, 100],
  [70, 0, 3, 20, 20],
])(
  'with %i stamina and %i purchases before, %i more bring %i for %i diamonds',
  (held, before, taps, points, cost) => {
    pay(game.player, CrossItem.stamina, held - countOf(game.player, CrossItem.stamina));
    crossBossModel.crossPk.buyPhysical = before;
    const view = ui.popup(CrossBossBuyTiliView);
    for (let i = 0; i < taps; i++) game.tap(view.btnAdd);
    expect([view.lblCount.text, view.lblCost.text]).toEqual([String(points), String(cost)]);
    // One tap more than went up, which also shows that the count can't fall below 20.
    for (let i = 0; i <= taps; i++) game.tap(view.btnSub);
    expect(view.lblCount.text).toBe('20');
  },
);

test('nobody buys more stamina than fits', () => {
  pay(game.player, CrossItem.stamina, 95 - countOf(game.player, CrossItem.stamina));
  const view = ui.popup(CrossBossBuyTiliView);
  // 95 and the smallest purchase of 20 would make 115. The refusal comes before anything is sent,
  // and the popup stays open.
  game.tap(view.btnSure);
  expect([game.toasts, game.sentOf('c_8855'), !!view.stage]).toEqual([
    ['当前体力95，购买后将超过上限100'],
    [],
    true,
  ]);
});

test('the price of stamina follows a purchase that comes through late, and no notice covers it', () => {
  enter();
  // Sends the player's record with a new stamina and number of purchases; the other counters are
  // repeated as they are, so that nothing else changes.
  const hold = (physical: number, buyPhysical: number) => {
    const { crossPk: counts } = crossBossModel;
    const { assist, attribution, buySelfCount, costRevival, invRevival } = counts;
    const record = { assist, attribution, buySelfCount, costRevival, invRevival, physical, buyPhysical };
    game.player.send(8854, record);
  };
  const view = ui.popup(CrossBossBuyTiliView);
  // A stamina of 3 is low enough for the notice to leave, yet the purchase must remain the only
  // popup. Two purchases before make the price 60.
  hold(3, 2);
  expect([view.lblCost.text, ui.popups]).toEqual(['60', [view]]);
});

test('a buff is bought from the display and counts down', () => {
  const { view } = enter();
  // The same label holds the price until the buff is bought and the remaining time afterwards.
  expect(view.buffGrid1.txtTime.text).toBe('50');
  game.tap(view.buffGrid1);
  game.tap(ui.getViewByName(CrossBuyBuffView)!.btnBuy);
  expect([view.buffGrid1.imgMask.visible, view.buffGrid1.txtTime.text, game.sentOf('c_8874')]).toEqual([
    true,
    '剩余2分0秒',
    [['c_8874', 35_011]],
  ]);
});

test('own players and guild-mates are left out of the targets as the options say', () => {
  const { view, scene, foes, own, free } = enter();
  // Robots already in the scene are passed over, so that neither of the two is added twice.
  const robots = game.player.world.robots.filter(({ id }) => !scene.get(id));
  const friend = scene.addRobot({ person: robots[0]!, camp: 1 });
  const foe = scene.addRobot({ person: robots[1]!, camp: 2 });
  const listed = () => new Set(view.getMapTargets().map(({ onlyId }) => onlyId));
  expect([listed().has(friend.id), listed().has(foe.id)]).toEqual([false, true]);
  // The first boss of each camp: the enemy's and the free one are targets, the own one isn't.
  expect([foes, free, own].map(([boss]) => listed().has(boss!.id))).toEqual([true, true, false]);
  view.hideCamp.selected = false;
  expect(listed().has(friend.id)).toBe(true);
});

test('at the end of the season the players leave the battlefield, and are told why', () => {
  // A day later the season still runs, so the player gets in; its end falls within the 12 hours
  // skipped below.
  game.skip(DAY);
  enter();
  const send = vi.spyOn(game.player, 'send');
  game.skip(12 * HOUR);
  expect({ play: userModel.playsType, seasonRuns: crossBossModel.checkSeason() }).toEqual({
    play: Play.stage,
    seasonRuns: false,
  });
  const notice = expect.objectContaining({ noticeId: Refusal.seasonOver });
  expect(send).toHaveBeenCalledWith(1024, { msg: expect.objectContaining({ notice }) });
});

test('the others in the battlefield see a new military rank at once', () => {
  const { scene } = enter();
  const other = guest('Bob', 100);
  enterScene(other.player, scene);
  // Reads the rank out of the last 1061 that the other player received, so a change counts only if
  // it was really sent to him.
  const rankSeen = () => other.got(1061).at(-1)!.players![0]!.fighter!.player!.playerInfo!.junJieLvl;
  expect(rankSeen()).toBe(1);
  pay(game.player, CrossItem.points, 100);
  expect(rankSeen()).toBe(2);
});

test('the exit counts down first', () => {
  enter();
  observer.post(EXIT_WANTED);
  // Wanting to leave sends nothing yet; the request goes out once, within the next 5.5 seconds.
  expect(game.sentOf('c_1053')).toEqual([]);
  game.frames(5500);
  expect(game.sentOf('c_1053')).toHaveLength(1);
});

// The player is in camp 1. Mode 1 splits the bosses into free ones, 5 and 6, and the enemy's, 3.
// Mode 2 gives the same list for both kinds, own camp included, in the order of `boosId`: 3511,
// 3521, 3541, 3551. Boss 4 appears in none of them.
test.each([
  [1, 0, [5, 6]],
  [1, 1, [3]],
  [2, 0, [1, 5, 3, 6]],
  [2, 1, [1, 5, 3, 6]],
])('in mode %i the list of kind %i has the bosses %o', (activityType, kind, ids) => {
  const { crossPk } = crossBossModel;
  // Before any bosses are known the list is null, not empty, and callers have to tell the two
  // apart.
  expect(crossPk.getEnemyBossList(kind)).toBeNull();
  const info = (id: number, boosId: number, campId: number) => ({
    id,
    boosId,
    campId,
    status: 0,
    rebirthTime: 0,
    x: 0,
    y: 0,
  });
  const infos = [info(1, 3511, 1), info(3, 3541, 2), info(4, 3526, 2), info(5, 3521, 0), info(6, 3551, 0)];
  Object.assign(crossPk, { activityType, curCampId: 1, infos });
  expect(crossPk.getEnemyBossList(kind)!.map(({ id }) => id)).toEqual(ids);
});

test('the bosses are as strong as the player whenever the same battle comes again', () => {
  const lifeAt = (level: number): number => {
    // The level is set before the entry, since the boss's life is read right after it.
    setLevel(game.player, level);
    enterPlay(game.player, Play.crossBattlefield);
    return sceneOf(game.player)!.monsters[0]!.maxHp;
  };
  const first = lifeAt(60);
  enterPlay(game.player, Play.city);
  game.skip(3 * DAY);
  expect(lifeAt(90)).toBeGreaterThan(first);
});

test('fights here use up the energy of the thunder equipment, whose battlefield attributes count against players', () => {
  game.login('late');
  const { scene, hero, foes } = enter();
  const rival = scene.addRobot({ person: game.player.world.robots[0]!, camp: 2 });
  const energy = () =>
    thunderModel.slotsOf(thunderModel.battleEffect).reduce((sum, slot) => sum + slot.energy, 0);
  const hurt = (target: typeof hero) => scene.description.hurtOf!(hero, target, 10_000);
  const damage = thunderModel
    .getBattleSumProps(thunderModel.battleEffect)
    .filter(({ key }) => key === 'PVPDMG');
  // The first level of the set's skill adds 4 %.
  expect(hurt(rival)).toBeCloseTo(1.04 * (10_000 + damage.reduce((sum, { value }) => sum + value, 0)));
  // Against a boss neither the PVPDMG values nor the 4 % count, so the damage stays as it was.
  expect(hurt(foes[0]!)).toBe(10_000);

  const before = energy();
  // A minute without a hit uses up nothing; energy goes with fighting, not with time.
  game.frames(61_000);
  expect(energy()).toBe(before);
  // Two hits in a row cost one point of energy together, not one each.
  for (let i = 0; i < 2; i++) scene.description.hit!(scene, hero, rival, 1);
  expect(energy()).toBe(before - 1);
});

test("a thunder set's skill changes the damage only while its set is whole and fights", () => {
  game.login('late');
  const { scene, hero, foes } = enter();
  const boss = foes[0]!;
  // This is the host's own state, so changes to it count in the next call of hurtOf without a
  // message.
  const state = game.player.part('thunder', () => ({
    type: 1,
    slots: [] as { type: number; equip: unknown }[],
  }));
  const hurt = (actor = hero, target = boss) => scene.description.hurtOf!(actor, target, 10_000);
  // Fills just the empty slots, which makes the set whole and leaves equipment already worn in
  // place.
  for (const slot of state.slots) slot.equip ??= { id: thunderId(slot.type, 1, 3), star: 5 };
  state.type = 2;
  expect(hurt()).toBe(10_000);
  // The skill of set 2 waits for the hero's life to be low: at full life 10,000 stays, at 1 it
  // becomes 10,400.
  hero.hp = 1;
  expect(hurt()).toBeCloseTo(10_400);
  // Set 3 works on what the hero takes, 8 % less. One empty slot below is enough to end it.
  state.type = 3;
  expect(hurt(boss, hero)).toBeCloseTo(9200);
  state.slots.at(-1)!.equip = null;
  expect(hurt(boss, hero)).toBe(10_000);
});
