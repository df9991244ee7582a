/*
 * Plays the guild war between servers with a simulated host, from the weekly change of modes to
 * the winners' prizes. Tests move the host to a stage, by `setStage` or by letting its clock run,
 * then tap views, call `netSender` or push a message to the player, and check models, views and
 * mails. After a change on the host, `game.frames` gives the client time to take it in. Where the
 * course of a season matters, the clock goes in small steps.
 */
import { Module } from '#core/jumps/modules';
import { beforeEach, expect, test, vi } from 'vitest';
import { netSender, QuFuUtil } from '#pub';
import { redMgr } from '#core/red/RedMgr';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { itemModel } from '#core/items/ItemModel';
import { LimitType } from '#core/mainScreen/limitTypes';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { WarBuff } from '#host/content/crossWar';
import { sceneOf } from '#host/scene/livePlays';
import { LOCAL } from '#host/server/guildWar/guildWar';
import { warOf } from '#host/server/guildWar/War';
import { give } from '#host/server/bag';
import { answers, setStage } from '#host/server/crossWar';
import { shiftPlay } from '#host/server/limitPlay';
import { roleOf } from '#host/server/login';
import { giveTitle, endTitle } from '#host/server/title';
import { clock, DAY, HOUR, MINUTE } from '#host/world/clock';
import { doneToday } from '#host/world/tasks';
import { dressModel } from '#module/dress/DressModel';
import { GuildItem } from '#module/guild/tables';
import { familyModel } from '#module/guild/FamilyModel';
import { SgzdEnterView } from '#module/guildWar/SgzdEnterView';
import { sgzdModel } from '#module/guildWar/SgzdModel';
import { limitPlayModel } from '#module/limitPlay/LimitPlayModel';
import { mailModel } from '#module/mail/MailModel';
import { titleModel } from '#module/title/TitleModel';
import { useField } from '#test/field';
import { useGame } from '#test/game';
import { guest } from '#test/guest';
import { type CrossSgzdActiveRankView, CrossSgzdActiveRender } from './CrossSgzdActiveRankView.ts';
import { type CrossSgzdGuessRender, CrossSgzdGuessView } from './CrossSgzdGuessView.ts';
import { CrossSgzdFirstEnterView, CrossSgzdMainView } from './CrossSgzdMainView.ts';
import { CrossSgzdResultView } from './CrossSgzdResultView.ts';
import type { CrossSgzdView } from './CrossSgzdView.ts';

const game = useGame(import.meta.dirname, {
  profile: 'late',
  also: ['guild', 'guildWar', 'chat', 'mail', 'title', 'dress'],
});
useField();
// Vitest treats a function returned from `beforeEach` as a cleanup, so `void` drops whatever
// `unlock` returns.
beforeEach(() => void game.unlock());

const { crsModel, sceneModel } = sgzdModel;
/**
 * Stages of the host. The client has no status of its own for `over`: it keeps 3 and sets the end
 * flag, as the first test shows.
 */
const Stage = { local: 0, contest: 1, stakes: 2, final: 3, over: 4 } as const;

function stageIs(stage: number): void {
  setStage(game.player.world, stage);
  // The host has changed at once, but the client needs some frames to receive the new stage and
  // react.
  game.frames(1000);
}
function openContest(stage: number): CrossSgzdView {
  stageIs(stage);
  // A change of stage can bring up popups, such as the notice of the final, which would lie over
  // the hub.
  ui.closeAllPopup();
  const hub = ui.show(CrossSgzdMainView);
  game.frames(300);
  // The hub opens on its first tab, whose page is the season's main page.
  return hub.stackView.children[0] as CrossSgzdView;
}
/**
 * A finalist as the server sends it. Without a name it is called after its id, so `guild(3)` is
 * 公会3.
 */
const guild = (familyId: number, familyName = `公会${familyId}`) => ({ familyId, familyName, value: 0 });

test('at the end of the week the war is between servers, and its season goes through its stages', () => {
  // First the mode between servers, then whether the local war is listed. The two must not be true
  // together.
  const modes = () => [crsModel.crsSgzdEnabled, !!limitPlayModel.getLimitByType(LimitType.guildWar)];
  expect(modes()).toEqual([false, true]);
  game.skip(3 * DAY);
  game.frames(1000);
  // The local war must be off now: it would show the goal and the buffs of the cross-server war.
  expect(modes()).toEqual([true, false]);
  const states = new Set<string>();
  // Six hours in steps of ten minutes give 36 samples. The set keeps the different combinations,
  // whatever their number of samples.
  for (let passed = 0; passed < 6 * HOUR; passed += 10 * MINUTE) {
    game.skip(10 * MINUTE);
    game.frames(100);
    const { state, time } = crsModel.getMatchTimeState();
    // A state must come with a time that lies ahead, or the page would show no countdown.
    expect(time).toBeGreaterThan(clock.now);
    states.add([crsModel.status, crsModel.crossSgIsEnd, state].join());
  }
  // Status, end flag and match state. The match state is 1 just while the final runs, and the last
  // entry is the final after its end.
  expect([...states].sort()).toEqual(['1,0,0', '2,0,0', '3,0,1', '3,1,0']);
  expect(crsModel.crossSgHasFinish).toBe(true);
});

test('the final that is announced on Sunday evening takes place, after midnight', () => {
  game.skip(4 * DAY + 6 * HOUR);
  // A long jump would leave out stages of the season.
  for (let passed = 0; passed < 5 * HOUR; passed += 10 * MINUTE) game.skip(10 * MINUTE);
  const { time } = crsModel.getMatchTimeState();
  expect(time).toBeGreaterThan(clock.midnight(1));
  // Stops at the first step past the announced time, when the final must have started.
  while (clock.now <= time) game.skip(10 * MINUTE);
  expect([crsModel.crsSgzdEnabled, crsModel.getMatchTimeState().state]).toEqual([true, 1]);
  // Also after a final that was won early, the next war is the local one.
  netSender.c_13011();
  // Ends the fight by hand, long before its time is up.
  warOf(game.player)!.scene.end('time');
  game.skip(HOUR);
  game.frames(1000);
  expect([crsModel.crsSgzdEnabled, limitPlayModel.isRunning(LimitType.guildWar)]).toEqual([false, true]);
});

test.each([
  ['way into the war', () => linkModel.linkToKingFight()],
  ["guild's task", () => linkModel.doLinkTo(Module.guildWar, true)],
])('the %s leads here in this mode, past the introduction until it was closed', (_name, jump) => {
  stageIs(Stage.stakes);
  // Makes the jump and tells whether the introduction is on the stage afterwards.
  const way = (): boolean => {
    jump();
    game.frames(300);
    return !!ui.getViewByName(CrossSgzdFirstEnterView)?.stage;
  };
  expect([way(), !!ui.getViewByName(CrossSgzdMainView)?.stage]).toEqual([true, true]);
  // Closing makes the introduction report to the server, which is what keeps it away at the second
  // jump.
  ui.closeByName(CrossSgzdFirstEnterView);
  game.frames(300);
  expect([way(), crsModel.firstCrossShow]).toEqual([false, 1]);
});

test('the final begins with its own notice, which leads to the contest', () => {
  stageIs(Stage.stakes);
  expect(ui.getViewByName(SgzdEnterView)?.stage).toBeFalsy();
  stageIs(Stage.final);
  const { imgBg, btnEnter } = ui.getViewByName(SgzdEnterView)!;
  // The notice is shared with the local war, and the background tells which war it announces.
  expect(imgBg.source).toBe('yhzc_bg_kfsyzd_png');
  game.tap(btnEnter);
  game.frames(300);
  expect(ui.getViewByName(CrossSgzdMainView)?.stage).toBeTruthy();
});

test('a player for whom the module is still closed is told so, and sees the introduction later', () => {
  stageIs(Stage.stakes);
  // Kept from before the spy, so that other modules get their real check. A call through
  // `ModuleOpenUtil` inside the mock would call the mock again.
  const { checkModuleOpenById } = ModuleOpenUtil;
  const check = vi.spyOn(ModuleOpenUtil, 'checkModuleOpenById');
  check.mockImplementation(
    (id, ...more) => id !== Module.crossGuildWar && checkModuleOpenById.call(ModuleOpenUtil, id, ...more),
  );
  linkModel.linkToKingFight();
  game.frames(300);
  const shown = ['CrossSgzdMainView', 'CrossSgzdFirstEnterView'].filter(
    (name) => ui.getViewByName(name)?.stage,
  );
  // The `true` asks for the reason to be shown, which is how the player is told that the module is
  // closed.
  expect(check).toHaveBeenCalledWith(457, true);
  // Both views closed themselves, and the introduction did not count as seen, because it reports
  // its closing only when the module is open.
  expect([shown, crsModel.firstCrossShow]).toEqual([[], 0]);
});

test('the guilds to stake on are closed when a stake was already made, and when the final starts', () => {
  openContest(Stage.stakes);
  const stakes = ui.popup(CrossSgzdGuessView);
  // Pushes the answer to a stake without making one. The popup has to react to the message itself.
  game.player.send(13_003, { familyId: 7, isNew: 1 });
  expect(stakes.stage).toBeNull();
  // Takes the stake back, so that the second part begins with an open choice and ends it by the
  // change of stage.
  game.player.send(13_003, { familyId: 0, isNew: 0 });
  ui.popup(CrossSgzdGuessView);
  stageIs(Stage.final);
  expect(stakes.stage).toBeNull();
});

test('a stake is asked for, stamped in the bracket and paid after the final', async () => {
  const view = openContest(Stage.stakes);
  expect([view.grpGuess.visible, view.btnFight.visible, !!redMgr.getKeyState(418)]).toEqual([
    true,
    false,
    true,
  ]);
  game.tap(view.btnGuss);
  const { lst } = ui.getViewByName(CrossSgzdGuessView)!;
  // The second finalist, who stands in slot `l2` of the bracket. The stamp is expected there
  // later.
  const row = lst.rowAt(1) as CrossSgzdGuessRender;
  const { familyId, familyName } = row.data;
  expect(row.lbl_family.text).toMatch(new RegExp(`.+\\.${familyName}`));
  game.tap(row.btnYazhu);
  await game.answer(false);
  // After the refusal there is no stake, and the popup is still there.
  expect([crsModel.myStakeinfo, ui.getViewByName(CrossSgzdGuessView)?.stage]).toEqual([
    null,
    expect.anything(),
  ]);
  game.tap(row.btnYazhu);
  expect(await game.answer(true)).toContain(familyName);
  // Leaves time for the stamp's animation to end.
  game.frames(500);
  expect(ui.getViewByName(CrossSgzdGuessView)?.stage).toBeFalsy();
  expect([crsModel.myStakeinfo, view.grpGuess.visible]).toEqual([{ familyId }, false]);
  const { l2, img_y } = view;
  expect([img_y.source, img_y.x, img_y.y]).toEqual(['syzd_icn_y_png', l2.x + 27, l2.y + 6]);
  // A second stake on the same guild must not pay twice, hence the single mail expected at the
  // end.
  netSender.c_13004(familyId);
  // Carries the season from the stakes past the end of the final, so that the stake is settled.
  game.skip(HOUR + MINUTE);
  game.frames(500);
  // The stake is gone: in the next season the player can stake again.
  expect(crsModel.myStakeinfo).toBeNull();
  expect(mailModel.getMailArr()!.filter(({ title }) => title === '竞猜奖励')).toHaveLength(1);
});

// Columns: the number of finalists, the rows on the left, a slot on the right and the index of the
// guild expected there. Nine guilds need five rows, so `r1` holds index 5. Of twelve guilds ten
// fit, and `r5` holds index 9, the last one shown.
test.each([
  [8, 4, 'r1', 4],
  [9, 5, 'r1', 5],
  [12, 5, 'r5', 9],
])('of %i finalists %i stand on the left', (count, rows, slot, index) => {
  const view = openContest(Stage.stakes);
  const finalists = Array.from({ length: count }, (_, i) => guild(i + 1));
  game.player.send(13_010, { familys: finalists });
  const left = [view.l1, view.l2, view.l3, view.l4, view.l5];
  expect(left.filter(({ visible }) => visible)).toHaveLength(rows);
  expect(view[slot as 'r1'].data).toMatchObject(finalists[index]!);
  // A single guild leaves the other seven places vacant but visible. Its name looks like a tag,
  // and must appear as plain text.
  game.player.send(13_010, { familys: [guild(7, '<b>')] });
  expect([view.l1.txtFamilyName.text, view.r4.txtFamilyName.text]).toEqual(['<b>', '虚位以待']);
});

test('a stake on a guild that nobody fights for is paid for the last place', () => {
  game.login('stocked');
  give(game.player, 1, 10_000);
  // Founds a guild of the player's own, which gets the stake below.
  netSender.c_3200('望海', 1);
  stageIs(Stage.stakes);
  netSender.c_13004(roleOf(game.player).guild!.id);
  stageIs(Stage.final);
  const { player: bob } = guest('Bob', 100);
  // Bob joins the world's first guild and is the one who enters, so the player's guild has no
  // fighter in the final.
  Object.assign(roleOf(bob), { guild: game.player.world.guilds[0] });
  // Calls the host's handler directly, as `netSender` speaks for the player and not for the guest.
  answers!.c_13011!(bob);
  sceneOf(bob)!.end('time');
  expect(mailModel.getMailArr()!.map(({ message }) => message)).toContain('您押注的公会获得第7名。');
});

test('after the final the page shows the best three, and a vacant place says so', async () => {
  // The server's name is looked up asynchronously, so it is checked only after `settle` at the
  // end.
  vi.spyOn(QuFuUtil, 'getQufuName').mockResolvedValue('S12');
  const view = openContest(Stage.final);
  expect([view.grpFaLst.visible, view.topThreeGrp.visible, view.btnFight.visible]).toEqual([
    true,
    false,
    true,
  ]);
  stageIs(Stage.over);
  expect([view.grpFaLst.visible, view.topThreeGrp.visible, view.btnFight.visible]).toEqual([
    false,
    true,
    false,
  ]);
  // The second guild has the id 0, which means a vacant place: no name, and the picture that says
  // so.
  game.player.send(13_008, { familys: [guild(1_000_120_000_000_001, '诸神黄昏远征'), guild(0, '')] });
  const { txtFamily1, txtFamily2, txtQu1, imgNo1, imgNo2 } = view;
  expect([txtFamily1.text, txtFamily1.verticalAlign, txtFamily2.text]).toEqual(['诸神黄昏远征', 'top', '']);
  expect([imgNo1.source, imgNo2.source]).toEqual([null, 'syzd_txt_xwyd_png']);
  await game.settle();
  expect(txtQu1.text).toBe('S12');
});

test('only its guilds can enter the final, which sells buffs and ends with the best three', () => {
  const view = openContest(Stage.final);
  // Overwrites the client's state with one in which the final runs but the guild is not in the
  // match. The host still knows better.
  game.player.send(13_016, {
    info: {
      enabled: 1,
      isEnd: 0,
      hasFinish: 0,
      firstShow: 1,
      rewardEndTime: 0,
      matchState: 1,
      matchTime: clock.now + HOUR,
      inMatch: 0,
    },
  });
  game.tap(view.btnFight);
  expect([game.toasts.pop(), userModel.playsType]).toEqual(['您的公会未参加本场比赛', Play.stage]);
  // Asks the host for the real state, which undoes the message above and lets the player in.
  netSender.c_13015();
  game.frames(100);
  game.tap(view.btnFight);
  game.frames(1000);
  // For tasks, the cross-server war counts as a guild war.
  expect([userModel.playsType, doneToday(game.player, 200)]).toEqual([Play.crossGuildWar, 1]);

  const scene = sceneOf(game.player)!;
  const servers = new Set(scene.all.map(({ combatant }) => combatant.person?.server));
  // More than two servers prove that the fighters do not all come from the player's own side and
  // one other.
  expect(servers.size).toBeGreaterThan(2);
  const fight = ui.getViewByName('SgzdFightView') as InstanceType<ZevClasses['SgzdFightView']>;
  // Sends new prices for both buffs and reads them from the buttons. Two calls with different
  // prices show that the buttons follow later messages too.
  const pricesOf = (count: number): string[] => {
    game.player.send(13_019, {
      buffs: [WarBuff.attack, WarBuff.defence].map((buffId) => ({ buffId, itemId: 1, count })),
    });
    return [fight.buffGrid1, fight.buffGrid2].map(({ txtTime }) => txtTime.text);
  };
  expect([pricesOf(50), pricesOf(30)]).toEqual([
    ['50', '50'],
    ['30', '30'],
  ]);
  const diamonds = itemModel.getCountById(1);
  game.tap(fight.buffGrid1);
  const popup = ui.getViewByName('CrossSgzdBuyBuffView') as InstanceType<ZevClasses['CrossSgzdBuyBuffView']>;
  expect([popup.bgView.title, popup.txtInfo.text]).toEqual(['购买增益', '30']);
  game.tap(popup.btnBuy);
  game.frames(500);
  // The diamonds fall by exactly the price last sent, and the mask marks the bought buff.
  expect([diamonds - itemModel.getCountById(1), fight.buffGrid1.imgMask.visible]).toEqual([30, true]);
  // The player has switched off the question. A second tap before the answer must not buy another buff.
  crsModel.buffLogin = true;
  // With the answer held back, the second tap falls into the time when the first purchase is still
  // open.
  game.withhold('c_13013');
  // Empties the log, so that it holds nothing but what the two taps send.
  game.sent.length = 0;
  for (let taps = 0; taps < 2; taps++) game.tap(fight.buffGrid2);
  expect(game.sent.map(([name]) => name)).toEqual(['c_13013']);

  // Takes out the fighters that no player controls before the scene is ended.
  for (const one of scene.all) if (!one.player) scene.remove(one);
  scene.end();
  // The entrance starts with everything at alpha 0, so the values below can be 1 only after it has
  // played.
  game.frames(3000);
  const result = ui.getViewByName(CrossSgzdResultView)!;
  expect([result.txt_fa1.text, result.txt_fa1.alpha, result.img3.alpha]).toEqual([
    expect.stringMatching(/.+/),
    1,
    1,
  ]);
  result.close();
  game.frames(500);
  // Closing the result was enough to leave the war: the player is back in the stages.
  expect([userModel.playsType, crsModel.crossSgIsEnd, sceneModel.status > 0]).toEqual([Play.stage, 1, true]);
});

test('the liveness page lists the guilds, and links to the tasks while the contest runs', () => {
  stageIs(Stage.contest);
  // Tab 1 is the liveness page.
  const hub = ui.show(CrossSgzdMainView, { tab: 1 });
  game.frames(300);
  const page = hub.stackView.children[0] as CrossSgzdActiveRankView;
  // Four rows show where the frames end: the first two have one, the third and fourth do not,
  // while the background differs in every row.
  const rows = [0, 1, 2, 3].map((i) => page.rankLst.rowAt(i) as CrossSgzdActiveRender);
  expect(rows.map(({ img_kuang, rendBg }) => [img_kuang.source, rendBg.source])).toEqual([
    ['ph_bg_k1_png', 'ph_pm_01_jpg'],
    ['ph_bg_k2_png', 'ph_pm_02_jpg'],
    [null, 'ph_pm_03_jpg'],
    [null, 'ph_pm_04_jpg'],
  ]);
  expect([rows[0]!.txtName.text, page.boxEmpty.visible, page.txtInfo3.text]).toEqual([
    familyModel.familyInfo!.name,
    false,
    expect.stringContaining('立即前往'),
  ]);
  // A message with null instead of a list must count as an empty ranking.
  game.player.send(13_001, { ranks: null });
  expect(page.boxEmpty.visible).toBe(true);
});

test('the titles between servers replace the local ones at the weekend, except one that the player has won', () => {
  const { king } = LOCAL.titles;
  const isListed = (): boolean =>
    titleModel.getTitleArrById(config.title.get(king)!.page - 1).some(({ id }) => id === king);
  stageIs(Stage.final);
  // Lets the final end by its own time, so that the first check is made after it.
  game.skip(31 * MINUTE);
  const afterFinal = isListed();
  giveTitle(game.player, king);
  netSender.c_13015();
  const ifWon = isListed();
  // Takes the title away again, so that its return on weekdays is due to the mode and not to the
  // player having it.
  endTitle(game.player, king);
  stageIs(Stage.local);
  // Compares the three moments at once, so that a failure shows them side by side.
  expect({ afterFinal, ifWon, onWeekdays: isListed() }).toEqual({
    afterFinal: false,
    ifWon: true,
    onWeekdays: true,
  });
});

test('who wins a local war after a final finds the new title in his list', () => {
  const { member } = LOCAL.titles;
  // The player starts with a title from the war between servers, as after a final, before the mode
  // changes to the local war.
  giveTitle(game.player, 30_044);
  netSender.c_13015();
  shiftPlay(game.player.world, LimitType.guildWar);
  netSender.c_4706();
  const war = warOf(game.player)!;
  // Replaces the ranking by one with the player's guild in front, so that nobody has to fight for
  // the result.
  vi.spyOn(war, 'guildRanks', 'get').mockReturnValue([[roleOf(game.player).guild!, 900]]);
  war.scene.end();
  const listed = titleModel.getTitleArrById(config.title.get(member)!.page - 1).map(({ id }) => id);
  expect(listed).toContain(member);
});

test("the winners' title and fashion last a week", () => {
  openContest(Stage.final);
  netSender.c_13011();
  game.frames(1000);
  const war = warOf(game.player)!;
  const own = roleOf(game.player).guild!;
  vi.spyOn(war, 'guildRanks', 'get').mockReturnValue([[own, 900]]);
  war.scene.end();
  game.frames(1000);
  // One of the two titles is enough, but the fashion must be there as well.
  const prizes = (): boolean[] => [
    [30_043, 30_044].some((id) => !!titleModel.getTitleInfo(id)),
    !!dressModel.getFashionInfo(32_051),
  ];
  expect([prizes(), crsModel.rewardEndTime]).toEqual([[true, true], expect.any(Number)]);
  // Goes a full week on, to the point where both prizes must have run out.
  game.skip(7 * DAY);
  game.frames(100);
  expect(prizes()).toEqual([false, false]);
});

test('whoever wins again exactly a week later keeps his prizes', () => {
  const win = (): void => {
    // The tasks of the guild's members make it a finalist.
    give(game.player, GuildItem.taskPoints, 1000);
    // The guild goes through the contest before the final, as its finalists are found there.
    setStage(game.player.world, Stage.contest);
    stageIs(Stage.final);
    netSender.c_13011();
    game.frames(1000);
    const own = roleOf(game.player).guild!;
    vi.spyOn(warOf(game.player)!, 'guildRanks', 'get').mockReturnValue([[own, 900]]);
    // The final runs to its regular end. The times below count on these 30 minutes.
    game.skip(30 * MINUTE);
    game.frames(3000);
    ui.getViewByName(CrossSgzdResultView)!.close();
    game.frames(500);
  };
  win();
  const rewardEndTime = crsModel.rewardEndTime!;
  game.skip(6 * DAY);
  // Goes to 30 minutes before the prizes end. As `win` takes 30 minutes, the second victory falls
  // exactly on the moment when the first prizes run out.
  clock.step(rewardEndTime - 30 * MINUTE - clock.now);
  // Set after the first victory, so that it records only the messages of the second.
  const sent = vi.spyOn(game.player, 'send');
  win();
  // The new term joins the old one without a gap: exactly seven days more.
  expect(crsModel.rewardEndTime).toBe(rewardEndTime + 7 * DAY);
  // No mail about expired fashion may come, although the old term ended at the same moment.
  expect(sent).not.toHaveBeenCalledWith(1905, { mails: [expect.objectContaining({ title: '时装到期' })] });
});
