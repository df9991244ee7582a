/*
 * Plays the guild war from both ends: the tests tap views and send requests like a player, and
 * reach into the host's scene, scores and records to bring about a situation quickly. `enter` and
 * `breakStatue` lead to the two usual starting points, the wait and the fight for the flags. Time
 * passes through `game.frames`, `game.skip` and `clock.step`, so the order of these calls decides
 * which stage of the war a check sees. Some tests send server messages straight to the client to
 * check a display without the host's rules.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { Rect } from '#engine';
import { AppConfig, netSender, observer } from '#pub';
import { redMgr } from '#core/red/RedMgr';
import { itemModel } from '#core/items/ItemModel';
import { LimitType } from '#core/mainScreen/limitedEntries';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { Module } from '#core/jumps/modules';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { commonNum } from '#core/tables/config';
import type { Component } from '#core/views/Component';
import { ui } from '#core/views/UIMgr';
import { WarRefusal } from '#host/content/guildWar';
import { countOf } from '#host/server/bag';
import { guildRecordOf } from '#host/server/guild/records';
import { studiesOf } from '#host/server/guild/skills';
import { warOf, withGuildSkills } from '#host/server/guildWar/War';
import { combatantOf } from '#host/scene/combatants';
import { personOf } from '#host/world/people';
import type { Fighter } from '#host/scene/Fighter';
import { sceneOf } from '#host/scene/livePlays';
import { nextStartOf, shiftPlay } from '#host/server/limitPlay';
import { roleOf } from '#host/server/login';
import { clock, DAY, HOUR, MINUTE } from '#host/world/clock';
import { rowsOf } from '#host/world/tables';
import { familyModel } from '#module/guild/FamilyModel';
import { limitPlayModel } from '#module/limitPlay/LimitPlayModel';
import { RoleType } from '#scene/unit/RoleInfo';
import { map, myPlayer } from '#scene/world';
import { useField } from '#test/field';
import { useGame } from '#test/game';
import '#battle/field/NormalBattle';
import { FLAG_TAKEN, STATUE_BROKEN, WAR_INFO_CHANGED } from './events.ts';
import { guildWarAsks } from './guildWarAsks.ts';
import { SgzdEnterView } from './SgzdEnterView.ts';
import { SgzdFightView } from './SgzdFightView.ts';
import { SgzdMainView } from './SgzdMainView.ts';
import { SgzdMarkItem, WarMark } from './SgzdMarkItem.ts';
import type { SgzdMiniMap } from './SgzdMiniMap.ts';
import { sgzdModel } from './SgzdModel.ts';
import { SgzdResultView } from './SgzdResultView.ts';
import type { SgzdTopThreeRender } from './SgzdTopThreeRender.ts';
import { WarCommon, WarReward, WarStage } from './tables.ts';
import { warTargets } from './warTargets.ts';

const game = useGame(import.meta.dirname, {
  profile: 'late',
  also: ['guild', 'chat', 'comment', 'stage'],
});
useField();
// `void` drops the result, because vitest would call a returned function as a cleanup after the
// test.
beforeEach(() => void game.unlock());

const { sceneModel, logicModel, crsModel } = sgzdModel;
const WORTH = 10;

/** Enters a war. All other players leave it. */
function enter() {
  // Without an offset the war starts at the present time of the clock; before its start, entering
  // is refused.
  shiftPlay(game.player.world, LimitType.guildWar);
  netSender.c_4706();
  game.frames(1000);
  const scene = sceneOf(game.player)!;
  // Units with an `entry` stay. The others would fight for points and flags on their own and
  // change the results.
  for (const one of scene.all) if (!one.entry && !one.player) scene.remove(one);
  return { scene, hero: scene.fighterOf(game.player)! };
}
/** Enters a war and destroys the statue, so that the fight for the flags begins. */
function breakStatue() {
  const { scene, hero } = enter();
  // Together with the second in `enter` this outlasts the wait, so the statue stage has begun.
  game.frames(20_000);
  scene.combat.kill(scene.get(sceneModel.statueId)!, hero);
  // Gives the client time to receive the new stage and the flags, which callers read right
  // afterwards.
  game.frames(1500);
  return { scene, hero };
}
/** The hero stands at a flag and attacks it. */
function siege(hero: Fighter, flagId: number): void {
  const scene = sceneOf(game.player)!;
  // Calls the scene's own handler for a hit, so the hero needs neither to walk to the flag nor to
  // win a fight there. The clock moves 700 ms after each hit, 5.6 s in all.
  for (let times = 0; times < 8; times++) {
    scene.description.hit!(scene, hero, scene.get(flagId)!, 0);
    clock.step(700);
  }
  // Lets the changed flag and scores reach `sceneModel`.
  game.frames(300);
}

test('the war waits, then the statue has to fall, then a flag is taken, defended and given up', () => {
  // The spies listen before the war is entered, so that they count each post from the beginning.
  const broken = vi.fn();
  const taken = vi.fn();
  observer.on(STATUE_BROKEN, broken, game);
  observer.on(FLAG_TAKEN, taken, game);
  const { scene, hero } = enter();
  expect([userModel.playsType, sceneModel.status]).toEqual([Play.guildWar, WarStage.waiting]);
  game.frames(20_000);
  expect([sceneModel.status, scene.get(sceneModel.statueId)?.isDead]).toEqual([WarStage.statue, false]);
  scene.combat.kill(scene.get(sceneModel.statueId)!, hero);
  game.frames(1500);
  // `STATUE_BROKEN` is posted only on the step from the statue stage to a later one, hence exactly
  // once.
  expect([sceneModel.status, sceneModel.flagsInfos.length, broken.mock.calls.length]).toEqual([
    WarStage.flags,
    6,
    1,
  ]);

  const { tempId } = sceneModel.flagsInfos[0]!;
  siege(hero, tempId);
  // `toMatchObject` also compares the length of an array, so this proves that the guild holds no
  // second flag.
  expect(sceneModel.getMyFamilyHoldFLags()).toMatchObject([{ tempId, familyId: familyModel.familyId }]);
  // Further records of the same flag may arrive, but `FLAG_TAKEN` is posted only when the owner
  // differs from the one before.
  expect([taken.mock.calls.length, sceneModel.getFlagInfo(tempId)!.status]).toEqual([1, 0]);
  expect(sceneModel.myScore).toBeGreaterThan(WORTH);

  netSender.c_4769(tempId);
  game.frames(300);
  // The flag given up comes back without an owner. That is a change too, but not a capture, so the
  // count stays at 1.
  expect([sceneModel.getMyFamilyHoldFLags().length, taken.mock.calls.length]).toEqual([0, 1]);
});

/** The marks of one kind on the small map. */
const marksOf = ({ mapGrp }: SgzdFightView, kind: number): SgzdMarkItem[] =>
  (mapGrp.children.at(-1) as SgzdMiniMap).children.filter(
    (mark): mark is SgzdMarkItem => mark instanceof SgzdMarkItem && mark.record?.type === kind,
  );
/**
 * The `!` holds only while the war's display is known to the UI manager. After the war this can be
 * undefined in spite of its type.
 */
const display = (): SgzdFightView => ui.getViewByName(SgzdFightView)!;

test('the display counts down, shows the statue, then flags, which an officer can call the guild to', () => {
  const { scene, hero } = enter();
  const view = display();
  // The second that `enter` takes has already gone from the countdown, hence '19'.
  expect([view.openGrp.visible, view.txtTimeCount.text, view.btnCap.visible]).toEqual([true, '19', false]);
  // Ends 20.4 s after the entry: the countdown has just reached 0, and the display hasn't hidden
  // its group yet.
  game.frames(19_400);
  // The fight has begun, and the word for it is still to be seen.
  expect([sceneModel.status, view.openGrp.visible, view.txtTimeCount.text]).toEqual([
    WarStage.statue,
    true,
    '0',
  ]);
  game.frames(1000);
  expect([view.openGrp.visible, marksOf(view, WarMark.statue).length]).toEqual([false, 1]);
  expect(warTargets()).toMatchObject([{ onlyId: sceneModel.statueId, roleType: RoleType.boss }]);
  // Sets the touched unit directly instead of tapping it on the map. The display then gets more
  // than a second to swap the small map for the statue's bar.
  map.touch.touchUnitId = sceneModel.statueId;
  game.frames(1100);
  expect([view.bossBar.visible, view.maps.visible]).toEqual([true, false]);

  scene.combat.kill(scene.get(sceneModel.statueId)!, hero);
  game.frames(3000);
  expect([view.bossBar.visible, view.maps.visible, marksOf(view, WarMark.statue).length]).toEqual([
    false,
    true,
    0,
  ]);
  const [flag] = marksOf(view, WarMark.flag);
  // Gives the mark an area for the taps to land on.
  flag!.width = flag!.height = 30;
  game.tap(flag!);
  // Outside the command mode a tap on a flag's mark must not order the guild about.
  expect(game.sent.some(([name]) => name === 'c_4771')).toBe(false);
  game.tap(view.btnCap);
  game.tap(flag!);
  expect(game.sent).toContainEqual(['c_4771', flag!.record!.onlyId]);
  // The order has come back from the host: `updateCommand` has stored the flag, and the message is
  // on show.
  expect([sceneModel.commandedFlag, view.msgGrp.visible]).toEqual([flag!.record!.onlyId, true]);

  // A player who has lost his post can't enter the command mode.
  game.tap(view.btnCap);
  // Raises the lowest post of an officer instead of lowering the player's own. `isOfficer`
  // compares the two with `>=`, so the effect is the same.
  sceneModel.offer = 6;
  game.tap(view.btnCap);
  expect(game.toasts.at(-1)).toBe('长老及以上职位才能指挥公会');
});

test('an officer who loses his post in the command mode walks by the small map again', () => {
  breakStatue();
  const view = display();
  game.tap(view.btnCap);
  const own = familyModel.getSortedMembers().find(({ id }) => id === userModel.playerid)!;
  // Here the player's own record changes while the command mode is still on. If the mode outlived
  // the post, the tap on the map below would not make the hero walk.
  game.player.send(3214, { info: { ...own, offer: 1 } });
  game.frames(100);
  game.tap(view.mapGrp);
  expect({ canCommand: view.btnCap.visible, walks: myPlayer!.isMove }).toEqual({
    canCommand: false,
    walks: true,
  });
});

test('the members of the own guild can be hidden, with those who come later, and nobody else', () => {
  const { scene } = enter();
  const { guild } = roleOf(game.player);
  const { locals } = game.player.world;
  // Puts the `i`th local person who is, or isn't, in the player's guild on the map, and returns
  // the unit's id.
  const add = (isComrade: boolean, i: number): number =>
    scene.addRobot({ person: locals.filter((one) => (one.guild === guild) === isComrade)[i]! }).id;
  const ids = [add(true, 0), add(false, 0)];
  game.frames(300);
  const { hideFamily } = display();
  game.tap(display().btnSetting);
  // Waits until the options have slid open, so that the tap reaches the box.
  game.frames(400);
  game.tap(hideFamily);
  // This comrade appears while the option is already on, so it must apply to new units as well.
  ids.push(add(true, 1));
  game.frames(300);
  const seen = (): boolean[] => ids.map((id) => map.units.getRole(id)!.visible);
  // Read before the second tap, because `visible` tells just the present state.
  const hidden = seen();
  game.tap(hideFamily);
  // The order is that of `ids`: a comrade, a stranger, and the comrade who came later.
  expect([hidden, seen()]).toEqual([
    [false, true, false],
    [true, true, true],
  ]);
});

test("the guild's war skills make members and their goddesses stronger in the war", () => {
  const person = personOf(game.player);
  const plain = combatantOf(person);
  const { guild } = person;
  const studies = studiesOf(guildRecordOf(game.player)!);
  // Changes the levels in the host's own record, from which `withGuildSkills` takes them.
  for (const study of studies.values()) study.level = 10;
  const learnt = withGuildSkills(plain, game.player.world);
  expect(guild).toBeTruthy();
  // The differences count only if `plain` has kept its values, so `withGuildSkills` must return a
  // new combatant and not change the given one.
  expect([learnt.att - plain.att, learnt.def - plain.def]).toEqual([3000, 1500]);
  // Compares with a tolerance, since the share is a fraction that may carry a rounding error.
  expect(learnt.inheritance).toBeCloseTo(0.15);
});

test('a tap on the small map leads the hero there, and the goal is marked as long as he walks', () => {
  enter();
  const view = display();
  game.tap(view.mapGrp);
  expect(marksOf(view, WarMark.goal)).toHaveLength(1);
  expect(myPlayer!.isMove).toBe(true);
  myPlayer!.stopMove();
  // The mark doesn't vanish in the same moment as the hero stops; the display needs its next
  // update.
  game.frames(1100);
  expect(marksOf(view, WarMark.goal)).toHaveLength(0);
});

test("the leading guild's bar is full, and free places stay empty", () => {
  enter();
  const view = display();
  const lead = (...scores: number[]) => {
    // The names contain a tag on purpose. The checks below expect it as plain text, so a guild's
    // name can't change the format of a label.
    const threes = scores.map((familyScore, i) => ({ familyName: `<b>${i}`, familyScore }));
    game.player.send(4756, { threes });
    game.frames(100);
    return (view.imgProgress.mask as Rect).width;
  };
  // 1500 points fill 67 of 134, half of the bar, and 3300 stop at its full width. A score of 0 and
  // an empty list both give 0, not NaN.
  expect([lead(1500, 0), lead(3300), lead(0), lead()]).toEqual([67, 134, 0, 0]);
  // The calls above have left the list empty, so the two guilds are sent once more.
  lead(1500, 0);
  const rows = [0, 1, 2].map((i) => view.topThreeLst.rowAt(i) as SgzdTopThreeRender);
  // The second guild was sent with 0 points and still appears as a free place, just like the third
  // place, for which no guild was sent.
  expect(rows.map(({ txtName, txtScore }) => [txtName.text, txtScore.text])).toEqual([
    ['<b>0', '1500'],
    ['虚位以待', '--'],
    ['虚位以待', '--'],
  ]);
  expect(view.txtFirstName.text).toContain('<b>0');
});

// Makes one test of each score reward of the local war, which is the first type of the pair.
test.each(rowsOf('divineRaceReward').filter(({ type }) => type === WarReward.score[0]))(
  'a score of $point pays what its box shows, once',
  ({ stage, point, reward }) => {
    const { hero } = enter();
    // This is the host's live record, so a score can be set without earning it.
    const own = warOf(game.player)!.scoreOf(hero.combatant.person!);
    // Counts in the host's bag, so the result of a request can be read without waiting for the
    // client.
    const purse = () => reward.map(({ key }) => ({ key, value: countOf(game.player, Number(key)) }));
    const before = purse();
    // One point below the limit the claim has to be refused without any payment.
    own.score = point! - 1;
    netSender.c_4763(stage!);
    expect(purse()).toEqual(before);
    own.score = point!;
    // The second request must change nothing: the expected purse holds each reward once.
    for (let taps = 0; taps < 2; taps++) netSender.c_4763(stage!);
    expect(purse()).toEqual(
      before.map(({ key, value }, i) => ({ key, value: value + Number(reward[i]!.value) })),
    );
  },
);

test('the next reward is the lowest unclaimed one, in whatever order the others were claimed', () => {
  enter();
  const view = display();
  const claimed = (...stages: number[]): string => {
    // Only the client hears of these claims, so they needn't follow the order or the limits of the
    // table.
    for (const stage of stages) game.player.send(4764, { stage });
    game.frames(100);
    return view.boxGrp.visible ? view.txt_score.text : '';
  };
  game.player.send(4761, { score: 90 });
  // Without claims the goal is 30. Claiming stage 5 first leaves it at 30, claiming stage 1 moves
  // it to 80, and with stages 2 to 4 none is left and the box disappears. Counting the claims or
  // going by the latest one would fail at the second step.
  expect([claimed(), claimed(5), claimed(1), claimed(2, 3, 4)]).toEqual(['90/30', '90/30', '90/80', '']);
});

test("taps during their animation don't stop the options from opening and closing", () => {
  enter();
  const { btnSetting, checkGrp, maskGrp } = display();
  const after = (taps: number): [boolean, number] => {
    // The position is taken once, before the options begin to move.
    const { x, y } = btnSetting.localToGlobal(20, 20);
    // Taps the stage directly, with no frames in between, so that the second tap falls into the
    // animation of the first.
    for (let i = 0; i < taps; i++) btnSetting.stage!.touch.tap(x, y);
    game.frames(400);
    return [checkGrp.visible, checkGrp.x];
  };
  // Two taps open the options, since the second is ignored; had it counted, they would be closed
  // again. The single tap afterwards closes them, which leaves the group moved out by the width of
  // its mask.
  expect([after(2), after(1)]).toEqual([
    [true, 0],
    [false, maskGrp.width],
  ]);
});

test('an attack on a flag is announced at most once in half a minute', () => {
  breakStatue();
  const view = display();
  const [flag] = sceneModel.flagsInfos;
  const attack = (): boolean => {
    // The client posts `FLAG_ATTACKED` for each of these messages, so the limit under test is the
    // display's.
    game.player.send(4774, { flag: flag! });
    game.frames(100);
    return view.msgGrp.visible;
  };
  // Lets an earlier message disappear, so that a visible group can only mean the attack.
  game.frames(2500);
  const first = attack();
  // The first announcement has to be gone before the second attack, or the group would be visible
  // in any case.
  game.frames(2500);
  const second = attack();
  // Now more than 30 s have passed since the first announcement, so the next attack is shown
  // again.
  game.frames(30_000);
  expect([first, second, attack()]).toEqual([true, false, true]);
});

test('the fallen hero rises at once for diamonds, at a price that grows', async () => {
  const { scene, hero } = enter();
  const { dieGrp } = display();
  const diamonds = (): number => itemModel.getCountById(1);
  const before = diamonds();
  // The price shown has to grow from the first fall to the second within the same war.
  for (const price of ['20', '40']) {
    scene.combat.kill(hero);
    game.frames(500);
    expect([dieGrp.visible, dieGrp.txtUsed.text]).toEqual([true, price]);
    game.tap(dieGrp.btnDelCd);
    // The tap only opens a question. The hero rises, and the diamonds are spent, after it has been
    // answered with yes.
    await game.answer(true);
    game.frames(500);
    expect(dieGrp.visible).toBe(false);
  }
  // 20 for the first fall and 40 for the second.
  expect(before - diamonds()).toBe(60);
});

test('a guild holds three flags at most, and whoever attacks a fourth one is told so', () => {
  const { scene, hero } = breakStatue();
  // Sets the first flag aside as the fourth to be attacked; the guild takes the other three before
  // it.
  const [fourth, ...others] = sceneModel.flagsInfos.slice(0, 4).map(({ tempId }) => tempId);
  for (const flag of others) siege(hero, flag);
  // Starts to record only after the three captures, so the notice must come from the fourth flag.
  const send = vi.spyOn(game.player, 'send');
  // Gives the hero a target first. Otherwise the last check, that the refusal takes it away, would
  // prove nothing.
  scene.combat.aim(hero, scene.get(fourth!));
  siege(hero, fourth!);
  expect(sceneModel.getMyFamilyHoldFLags()).toHaveLength(3);
  const notice = expect.objectContaining({ noticeId: WarRefusal.flagLimit });
  expect(send).toHaveBeenCalledWith(1024, { msg: expect.objectContaining({ notice }) });
  expect(hero.target).toBeUndefined();
});

test('a war of Friday night ends after midnight, and pays those who have left it', () => {
  // Moves to shortly before midnight, so that the war which starts now runs into the next day.
  game.skip(2 * DAY + 11 * HOUR + 45 * MINUTE);
  breakStatue();
  // The player leaves before the end, so the prize has to reach him by mail.
  netSender.c_1053();
  const { mails } = game.player.part('mail', () => ({ mails: [] as { title: string }[] }));
  const state = () => ({
    isRunning: limitPlayModel.isRunning(LimitType.guildWar),
    // The mode decides which goal and which end the display shows.
    isCross: crsModel.crsSgzdEnabled,
    prizes: mails.filter(({ title }) => title === '公会战奖励').length,
  });
  game.skip(20 * MINUTE);
  // Midnight has passed, but the mode must not change under a war that still runs, and nothing is
  // paid yet.
  expect(state()).toEqual({ isRunning: true, isCross: false, prizes: 0 });
  game.skip(15 * MINUTE);
  game.frames(1000);
  // The end of the war pays one prize, and the mode has become that of the cross-server war.
  expect(state()).toEqual({ isRunning: false, isCross: true, prizes: 1 });
});

test('nobody enters the war without a guild, too early, or right after leaving it', () => {
  const { player } = game;
  const role = roleOf(player);
  const { guild } = role;
  // Returns whether the player is in the war after the attempt. A successful one leaves him there,
  // so he has to get out before the next.
  const tries = (): boolean => {
    netSender.c_4706();
    game.frames(500);
    return userModel.playsType === Play.guildWar;
  };
  shiftPlay(player.world, LimitType.guildWar, 3_600_000);
  expect(tries()).toBe(false);
  shiftPlay(player.world, LimitType.guildWar);
  // Takes the guild away in the host's record only, and puts it back for the attempts that follow.
  role.guild = undefined;
  expect(tries()).toBe(false);
  role.guild = guild;
  expect(tries()).toBe(true);
  netSender.c_1053();
  game.frames(500);
  expect(tries()).toBe(false);
  // The refusal right after leaving is a matter of time: half a minute later the same request
  // succeeds.
  game.frames(30_000);
  expect(tries()).toBe(true);
});

test('the guild with the most points at the end owns the domain, and gets boxes for its house', () => {
  const boxes = () => familyModel.house.boxes.reduce((sum, { count }) => sum + count, 0);
  const before = boxes();
  const { scene, hero } = breakStatue();
  siege(hero, sceneModel.flagsInfos[0]!.tempId);
  // Read before the war is ended, to compare with the time that the client gets for the next one.
  const nextWar = nextStartOf(game.player.world, LimitType.guildWar);
  // Ends the war without a winning score, so the most points decide. The one flag is enough, as
  // the other players were removed.
  scene.end();
  game.frames(300);
  expect(limitPlayModel.getLimitByType(LimitType.guildWar)).toMatchObject({ status: 0, time: nextWar });
  // The client's record of the last war is filled by requests: one for the owner, one for each
  // ranking.
  netSender.c_4700();
  netSender.c_4702();
  netSender.c_4704();
  game.frames(100);
  expect([logicModel.lastFamilyId, logicModel.lastFamilyRanks[0]!.familyId]).toEqual([
    familyModel.familyId,
    familyModel.familyId,
  ]);
  expect(logicModel.lastPalyerRanks[0]).toMatchObject({ playerId: userModel.playerid });
  expect(boxes() - before).toBe(9);
});

test('after a lost connection the player can return at once, and is paid even if the war ends without him', () => {
  const { player } = game;
  const { hero } = enter();
  game.reconnect();
  // Unlike after leaving with `c_1053`, no waiting time applies, so the check follows at once.
  netSender.c_4706();
  expect(userModel.playsType).toBe(Play.guildWar);
  // The host keeps the score by person, so it outlives the lost connection.
  warOf(player)!.scoreOf(hero.combatant.person!).score = 1e4;
  // This time the player doesn't enter again; the war has to pay him in his absence.
  game.reconnect();
  const { mails } = player.part('mail', () => ({ mails: [] as { title: string; rewards: unknown[] }[] }));
  const prizes = (): number => mails.filter(({ title }) => title === '公会战奖励').length;
  expect(prizes()).toBe(0);
  // An hour is longer than the war lasts, so its end lies within this skip.
  game.skip(HOUR);
  expect(prizes()).toBe(1);
});

test('the war ends at the winning score, and its result leads back to the field', () => {
  shiftPlay(game.player.world, LimitType.guildWar);
  netSender.c_4706();
  const result = (): SgzdResultView | undefined => ui.getViewByName(SgzdResultView);
  // Plays at most 300 rounds of 5 s, 25 minutes of war. The check for `stage` matters because a
  // view can be found by name even when it is no longer shown.
  for (let i = 0; i < 300 && !result()?.stage; i++) {
    // The hero always attacks the first target in the list: the statue first, then rivals and guards.
    map.touch.touchUnitId = warTargets()[0]?.onlyId ?? 0;
    game.frames(5000);
  }
  // The result itself carries only the winner's name to the view, so the scores are requested
  // separately.
  netSender.c_4702();
  game.frames(100);
  const [winner] = logicModel.lastFamilyRanks;
  // The war may run past the goal by the points of its last moment, hence no exact comparison.
  expect(winner!.familyScore).toBeGreaterThanOrEqual(commonNum(WarCommon.goal));
  expect([result()!.txtFamilyName.text, logicModel.lastFamilyId]).toEqual([
    winner!.familyName,
    winner!.familyId,
  ]);

  game.tap(result()!.btnQuiit);
  game.frames(1000);
  expect({
    play: userModel.playsType,
    isResultOpen: !!result()?.stage,
    // A war lasts longer than the UI manager remembers closed views.
    isDisplayOpen: !!display()?.stage,
    isDead: myPlayer!.isDead,
  }).toEqual({ play: Play.stage, isResultOpen: false, isDisplayOpen: false, isDead: false });
  // Marks where the list of requests ends now, so that only those sent after the return count.
  const sent = game.sent.length;
  game.frames(20_000);
  expect(game.sent.slice(sent).some(([name]) => name === 'c_1203')).toBe(true);
}, 120_000);

test('in a store review nothing leads into the war', () => {
  // Puts the real check in place of the mock. The next step then shows that the module is open by
  // the normal rules, so that only `shenhe` can close it.
  vi.mocked(ModuleOpenUtil.lockOf).mockRestore();
  expect(ModuleOpenUtil.checkModuleOpenById(Module.guildWar)).toBe(true);
  vi.spyOn(AppConfig, 'shenhe', 'get').mockReturnValue(true);
  const isShown = (view: typeof SgzdEnterView | typeof SgzdMainView): boolean =>
    !!ui.getViewByName<Component>(view)?.stage;
  // The war runs, so an invitation would be due, and both links below would have somewhere to
  // lead.
  shiftPlay(game.player.world, LimitType.guildWar);
  game.frames(300);
  linkModel.linkToKingFight();
  linkModel.doLinkTo(Module.guildWar);
  game.frames(300);
  expect({
    invitation: isShown(SgzdEnterView),
    main: isShown(SgzdMainView),
    hasBanner: limitPlayModel.getLimitBannerInfos().some(({ type }) => type === LimitType.guildWar),
  }).toEqual({ invitation: false, main: false, hasBanner: false });
});

test('the door leads to the screen of the mode', () => {
  const { player } = game;
  const door = (): string => {
    // Closes the main screen of the previous attempt, which would otherwise count as opened by the
    // door.
    ui.closeAllModule();
    game.tap(ui.popup(SgzdEnterView, { params: [2] }).btnEnter);
    game.frames(300);
    // `pop` removes the toast, so that a later attempt can't report it again.
    return ui.getViewByName(SgzdMainView)?.stage ? 'main' : (game.toasts.pop() ?? '');
  };
  const cross = { enabled: 1, isEnd: 0, hasFinish: 0, firstShow: 1, rewardEndTime: 0 };
  shiftPlay(player.world, LimitType.guildWar, 3_600_000);
  expect(door()).toBe('main');
  player.send(13_016, { info: { ...cross, matchState: 0, matchTime: 0, inMatch: 0 } });
  // Takes the player out of his guild on the client, so the door in the cross-server mode answers
  // with a toast.
  player.send(3209, { memberId: userModel.playerid });
  game.frames(100);
  expect(door()).toBe('您还未加入公会');
  // A war that runs comes first.
  shiftPlay(player.world, LimitType.guildWar);
  game.frames(100);
  // The player still has no guild and the cross-server mode is still on, yet the running war opens
  // the main screen.
  expect(door()).toBe('main');
});

test('the main screen shows the owner, or that there is none, and the start that the preview tells', () => {
  const view = ui.show(SgzdMainView);
  game.frames(500);
  expect([view.grpBz.visible, view.txtFaminm.text, view.txtPlaynm.text]).toEqual([
    true,
    '山海',
    '糖果小妖精',
  ]);
  const { lastFamilyId, lastFamilyName, startTime } = logicModel;
  expect([lastFamilyId > 0, lastFamilyName, startTime > clock.now]).toEqual([true, '山海', true]);
  // The start of a war that runs, not that of the next one.
  shiftPlay(game.player.world, LimitType.guildWar);
  netSender.c_4700();
  // Asking during a war must give the start of this war, which `shiftPlay` has set to the present.
  expect(logicModel.startTime).toBe(clock.now);
  const preview = {
    startTime: Date.parse('2025-07-01T20:00+08:00'),
    isEnd: false,
    isShown: true,
    isRed: false,
  };
  const asked = vi.spyOn(guildWarAsks, 'preview').mockReturnValue(preview);
  const none = { lastFamilyId: 0, lastFamilyName: '', king: null, toked: 0, enterCoolTime: 0 };
  // The message names another start than the preview. The label has to follow the preview as long
  // as that hasn't ended.
  game.player.send(4701, { ...none, startTime: Date.parse('2025-08-02T09:30+08:00') });
  game.frames(100);
  expect([view.grpBz.visible, view.grpNo.visible, view.txtOpen.text]).toEqual([false, true, '7月1日 20:00']);
  asked.mockReturnValue({ ...preview, isEnd: true });
  // Changing the mock announces nothing, so the event is posted by hand to make the screen draw
  // again.
  observer.post(WAR_INFO_CHANGED);
  expect(view.txtOpen.text).toBe('8月2日 09:30');
});

test('the dot of the war follows the mode', () => {
  const entry = (): boolean => !!redMgr.getKeyState(417);
  const state = { enabled: 1, isEnd: 0, hasFinish: 0, firstShow: 1, rewardEndTime: 0 };
  const match = { matchState: 0, matchTime: 0, inMatch: 0 };
  // The war is still an hour away, so there is nothing to point at.
  shiftPlay(game.player.world, LimitType.guildWar, 3_600_000);
  game.frames(500);
  expect(entry()).toBe(false);
  shiftPlay(game.player.world, LimitType.guildWar);
  game.frames(500);
  expect(entry()).toBe(true);

  const send = (info: object): boolean => {
    // Each case is laid over the same base, so the cases don't build on each other.
    game.player.send(13_016, { info: { ...state, ...match, ...info } });
    game.frames(500);
    return entry();
  };
  // The local war still runs, but in the cross-server mode it no longer lights the dot, as the
  // first case shows. A first visit does (`firstShow: 0`), and so does a match, but only for those
  // in it.
  expect([
    send({}),
    send({ firstShow: 0 }),
    send({ matchState: 1 }),
    send({ matchState: 1, inMatch: 1 }),
  ]).toEqual([false, true, false, true]);
  // In this state the plain record lights the dot, through the key for stakes, 418.
  game.player.send(13_006, { state: 2 });
  game.frames(500);
  expect([send({}), !!redMgr.getKeyState(418)]).toEqual([true, true]);
  game.player.send(13_003, { familyId: 7, isNew: 1 });
  game.frames(500);
  // A stake made puts both dots out. What is kept of the message is the guild, without `isNew`.
  expect([entry(), !!redMgr.getKeyState(418), crsModel.myStakeinfo]).toEqual([false, false, { familyId: 7 }]);
  game.player.send(3209, { memberId: userModel.playerid });
  game.frames(500);
  // The same record lit the dot above; without a guild it must not.
  expect(send({ firstShow: 0 })).toBe(false);
});
