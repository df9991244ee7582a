/*
 * Tests the idle assistant and the borrowed goddesses with the real models and windows, joined to
 * a host server that runs in the same process. For the assistant, serve delivers settings as the
 * server would, pass lets the clock run second by second, and spies on assistantAsks stand for the
 * plays to be entered. The second group works through the invitation window and also calls the
 * host's functions directly, to see what the server keeps.
 */
import { Module } from '#core/jumps/modules';
import { netSender, observer } from '#pub';
import { describe, expect, test, vi } from 'vitest';
import { AssistBtnView } from '#common/goddess/AssistBtnView';
import { PLAY_CHANGED, STATE_AGAIN } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { answers, assistsOf, countAssists } from '#host/server/assistant/assists';
import { setTeam, teamOf } from '#host/server/goddess';
import { admit, remove } from '#host/server/guild/joining';
import { guildRecordOf } from '#host/server/guild/records';
import { roleOf } from '#host/server/login';
import { enterPlay } from '#host/server/player';
import { DRAGON_CHANGED } from '#module/escort/events';
import { limitPlayModel } from '#module/limitPlay/LimitPlayModel';
import { cityModel } from '#module/main/CityModel';
import { useField } from '#test/field';
import { guest } from '#test/guest';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { assistantAsks } from './assistantAsks.ts';
import { AssistantMainView } from './AssistantMainView.ts';
import { assistantModel } from './AssistantModel.ts';
import { assistModel } from './AssistModel.ts';
import { AssistView } from './AssistView.ts';
import { AssistantNoticeView } from './notices.ts';
import { AssistPlace, InviteKind } from './tables.ts';

const game = useGame(import.meta.dirname, { profile: 'late' });
useField();

const entryOf = (menuId: number) => config.afkHelper.getCfgByProp('menuId', menuId)!;
/** Switches these modules on, each with its flags, while the player rests on the stage. */
function serve(modules: Record<number, number[]>, ms = 3_600_000): void {
  // The checks return at once unless the play is an idle one, so the player is put on the stage
  // first.
  userModel.playsType = Play.stage;
  // Comes before the settings, because updateCheckOpen starts no timers until the client is ready.
  // It also clears the times of earlier entries, so that no interval from another test holds an
  // entry back. The answer that it asks for is replaced by the message below.
  assistantModel.onClientReady();
  // Tests name plays by module, while the settings go by the entry's id. Object.entries turns the
  // module numbers into strings, hence the Number.
  const settings = Object.entries(modules).map(([menuId, index]) => ({
    id: entryOf(Number(menuId)).id,
    isOpen: 1,
    index,
  }));
  game.player.send(9702, { isOpen: 1, endTime: svrTmModel.serverTime + ms, settings });
}
async function pass(seconds: number): Promise<void> {
  // Small steps with a settle after each let the promises behind the notice go on between two
  // frames. With one long step the code after waitClose would run only when all the time had
  // passed.
  for (let i = 0; i < seconds; i++) {
    game.frames(1000);
    await game.settle();
  }
}

describe('the idle assistant', () => {
  function readyThree(): string[] {
    const entered: string[] = [];
    for (const ask of ['arenaIsReady', 'encounterIsReady', 'guildTrialIsReady'] as const)
      vi.spyOn(assistantAsks, ask).mockReturnValue(true);
    for (const ask of ['enterArena', 'enterEncounter', 'enterGuildTrial'] as const)
      vi.spyOn(assistantAsks, ask).mockImplementation(() => void entered.push(ask));
    // The spies go on adding to this same array, so a test can hold it from the start and look at
    // it later. They leave playsType alone, so the player still rests after an entry and the
    // rotation goes on.
    return entered;
  }

  test('enters the plays in turn, each after its interval, and only while the player rests', async () => {
    const entered = readyThree();
    serve({ 105: [], 106: [], 129: [] });
    // The checks come at 10, 25, 40 and 55 seconds, and each opens a notice that goes on by itself
    // after a few seconds. That makes four entries within the minute: three plays, then the first
    // again because its interval is over.
    await pass(60);
    expect(entered).toEqual(['enterArena', 'enterEncounter', 'enterGuildTrial', 'enterArena']);
    // The tower is no idle play, so loopTmCheck returns before it chooses an entry, and the count
    // stays at four.
    userModel.playsType = Play.tower;
    await pass(60);
    expect(entered).toHaveLength(4);
  });

  test('lets the player finish in his screen, unless he has put his phone down', async () => {
    const entered = readyThree();
    serve({ 105: [], 106: [], 129: [] });
    game.tap(ui.popup(AssistantMainView));
    // The checks at 10, 25 and 40 seconds find the screen in use. The window is not closed
    // afterwards, so only the time without a touch can let the later checks through.
    await pass(50);
    expect(entered).toEqual([]);
    await pass(40);
    expect(entered).not.toEqual([]);
  });

  test('leaves the player in a fight in the city that he has begun himself', async () => {
    const entered = readyThree();
    // A fight in the city counts as the player's own as long as the assistant has no entered play
    // on record, and then the check stops as busy.
    const fights = vi.spyOn(assistantAsks, 'fightsInCity').mockReturnValue(true);
    serve({ 105: [] });
    await pass(60);
    expect(entered).toEqual([]);
    fights.mockReturnValue(false);
    await pass(20);
    expect(entered).toEqual(['enterArena']);
  });

  test('an entry that the player refuses is not entered', async () => {
    const entered = readyThree();
    serve({ 105: [] });
    // One second after the first check, so the notice is open and has not gone on by itself yet.
    await pass(11);
    game.tap(ui.getViewByName(AssistantNoticeView)!.btnClose);
    // Covers the check at 25 seconds. The refusal has set the entry's time as an entering would,
    // so its interval keeps it from being offered again so soon.
    await pass(20);
    expect([entered, assistantModel.getAssistantingByModuleId(Module.arena)]).toEqual([[], false]);
  });

  // An entry goes first only if it is switched on, its option for the limited play is ticked and
  // that play runs. In the second case 202 is on without the tick, so it holds nobody back. In the
  // third both claim the right, and either may be entered.
  test.each([
    [{ 202: [1] }, [202]],
    [{ 202: [0] }, [105, 202, 204]],
    [{ 202: [1], 204: [0, 1] }, [202, 204]],
  ])('while the limited plays run, %j leaves %j', (modules, allowed) => {
    vi.spyOn(limitPlayModel, 'isRunning').mockReturnValue(true);
    serve(modules);
    expect([105, 202, 204].filter((id) => assistantModel.checkEnterPlay(entryOf(id)))).toEqual(allowed);
  });

  test('leaving the city ends the automatic fight that it began', () => {
    const setAuto = vi.spyOn(assistantAsks, 'setCityAttackAuto');
    vi.spyOn(cityModel, 'gotoAtkCity').mockReturnValue();
    assistantModel.sureEnterPlayModule(entryOf(Module.cityAttack));
    // The model reads the play that was left from userModel and not from the event, so it is set
    // by hand. Leaving the stage must not end the city's entry, which the check at the start of
    // the second round proves; leaving the city must.
    for (const left of [Play.stage, Play.city]) {
      expect(assistantModel.getAssistantingByModuleId(Module.cityAttack)).toBe(true);
      userModel.oldPlaysType = left;
      observer.post(PLAY_CHANGED, left, userModel.playsType);
    }
    expect([setAuto.mock.calls, assistantModel.getAssistantingByModuleId(Module.cityAttack)]).toEqual([
      [[true], [false]],
      false,
    ]);
  });

  test('a play whose next fight begins is not left yet', () => {
    assistantModel.sureEnterPlayModule(entryOf(Module.coupleDungeon));
    const isThere = () => assistantModel.getAssistantingByModuleId(Module.coupleDungeon);
    enterPlay(game.player, Play.coupleDungeon);
    // The same play follows itself here, so old and new type are equal and onPlaysChange ignores
    // the event. Without that rule the assistant would lose its entry at each new fight.
    enterPlay(game.player, Play.coupleDungeon);
    expect(isThere()).toBe(true);
    enterPlay(game.player, Play.stage);
    expect(isThere()).toBe(false);
  });

  test('an entry that has taken the player nowhere is forgotten at the next check', () => {
    vi.spyOn(assistantAsks, 'enterArena').mockReturnValue();
    // Without settings the check below has nothing to enter, so it can only clear up. The player
    // rests on the stage, which is not among the arena's types, and so the entry is dropped.
    serve({});
    assistantModel.sureEnterPlayModule(entryOf(Module.arena));
    assistantModel.loopTmCheck();
    expect(assistantModel.getAssistantingByModuleId(Module.arena)).toBe(false);
  });

  // Boss ids are layer * 10 + n, so 32 is the second boss of the top layer, 3, and 12 the second
  // of layer 1. The third boss of each layer has time left until it rises and is passed over.
  test.each([
    [[], '', 32],
    [[0, 0, 1], '', undefined],
    [[], '59:00,61:00', 12],
    [[1], '59:00,61:00', undefined],
  ])('the abyss with options %j and the cross window "%s" gives boss %s', (index, value, boss) => {
    game.withhold('c_8011');
    withTable('crossCommon', [{ id: 3000, value }]);
    vi.spyOn(itemModel, 'getCountById').mockReturnValue(999);
    vi.spyOn(assistantAsks, 'abyssTopLayer').mockReturnValue(3);
    vi.spyOn(assistantAsks, 'abyssBosses').mockImplementation((layer) =>
      [1, 2, 3].map((n) => ({ id: layer * 10 + n, cd: n === 3 ? 5 : 0, rate: 100, isAllowed: true })),
    );
    serve({ 115: index });
    assistantModel.sureEnterPlayModule(entryOf(Module.abyssBoss));
    // The second element of a sent record is the first argument of the call. If nothing was sent,
    // the chain gives undefined, which is what the cases without a boss expect.
    expect(game.sentOf('c_8011')[0]?.[1]).toBe(boss);
  });

  // A record with no fights counts like no record: the dungeon is fought. After a fight only the
  // first option allows a sweep. It covers all dungeons at once at VIP level 4 but not at 3, and
  // not if it would use up the couple's tickets; then a single dungeon is swept.
  test.each([
    ['not entered yet', undefined, 4, [], 'fights 5001'],
    ['only paid for', 0, 4, [], 'fights 5001'],
    ['fought', 1, 4, [], undefined],
    ['fought', 1, 4, [1], 'sweeps all'],
    ['fought by somebody who may not sweep all at once', 1, 3, [1], 'sweeps 5001'],
    ["fought, while the sweep of all would use up the couple's tickets", 1, 4, [1], 'sweeps 5001', true],
  ])('a trial %s', (_, fightTimes, vipLv, index, deed, takesTickets = false) => {
    vi.spyOn(assistantAsks, 'sweepTakesTickets').mockReturnValue(takesTickets);
    game.withhold('c_2204');
    const record = fightTimes === undefined ? undefined : { fightTimes, star: 3, starProgress: 0 };
    const dungeon = { moduleId: 60, attempts: 1, record };
    // 5001 stands second and is still the one expected, so the choice can't simply be the first of
    // the list.
    vi.spyOn(assistantAsks, 'trialDungeons').mockReturnValue([
      { ...dungeon, id: 5004 },
      { ...dungeon, id: 5001 },
    ]);
    const deeds: string[] = [];
    vi.spyOn(assistantAsks, 'sweepTrials').mockImplementation(
      (id) => void deeds.push(`sweeps ${id ?? 'all'}`),
    );
    userModel.vipLv = vipLv;
    serve({ 60: index });
    expect(assistantModel.checkModuleCanPlay(entryOf(Module.trial))).toBe(!!deed);
    // Entered even when the check above says no, to show that the two agree: without a deed,
    // entering does nothing either.
    assistantModel.sureEnterPlayModule(entryOf(Module.trial));
    deeds.push(...game.sentOf('c_2204').map(([, id]) => `fights ${id as number}`));
    expect(deeds).toEqual(deed ? [deed] : []);
  });

  test('a personal boss is fought on the host though no trial is left', async () => {
    vi.spyOn(assistantAsks, 'trialDungeons').mockReturnValue([]);
    enterPlay(game.player, Play.city);
    serve({ 60: [0, 0, 1] });
    // The first check comes at 10 seconds, and the rest is for the notice to go on. Nothing stands
    // in for the entering, so the change of play comes from the fight itself.
    await pass(15);
    expect([userModel.playsType, assistantModel.getAssistantingByModuleId(Module.trial)]).toEqual([
      Play.personalBoss,
      true,
    ]);
  });

  test('an escort calls a better dragon once', () => {
    game.withhold('c_3106');
    const start = vi.spyOn(assistantAsks, 'startEscort');
    serve({ 109: [1] });
    assistantModel.sureEnterPlayModule(entryOf(Module.escort));
    // With the option ticked the escort waits for the news of the dragon. The first event starts
    // it, and the second must find nobody waiting.
    expect(start).not.toHaveBeenCalled();
    observer.post(DRAGON_CHANGED);
    observer.post(DRAGON_CHANGED);
    expect([game.sentOf('c_3106').length, start.mock.calls.length]).toEqual([1, 1]);
  });

  test('a call for a better dragon that was refused lets nobody escort one that the player calls later', () => {
    game.withhold('c_3106');
    const start = vi.spyOn(assistantAsks, 'startEscort');
    serve({ 109: [1] });
    assistantModel.sureEnterPlayModule(entryOf(Module.escort));
    // No news has come in these six seconds, so the wait has to be over when the event arrives.
    game.frames(6000);
    observer.post(DRAGON_CHANGED);
    expect(start).not.toHaveBeenCalled();
  });

  // The notice is due one second after the end: 5000 + 1000 = 6000 ms, within the 7000 that pass.
  // A service that had ended before the message gets no timer, and so no notice.
  test.each([
    [5000, true],
    [-5000, false],
  ])('a service that ends in %i ms gives notice: %s', (ms, tells) => {
    serve({}, ms);
    game.frames(7000);
    expect(!!ui.getViewByName('AssistantOverdueView')?.stage).toBe(tells);
  });

  test('the window keeps switches and options on the server, and renews the service', async () => {
    assistantModel.onClientReady();
    const { list, btnRenew } = ui.popup(AssistantMainView);
    game.tap(list.rowAt(0)!.switchView);
    // The rows are fetched anew after the first tap, since the answer to it has redrawn the list.
    // This request carries the switch along unchanged, so the entry stays on while its second flag
    // becomes 1.
    game.tap(list.rowAt(0)!.list.rowAt(1)!);
    expect(assistantModel.getAfkMenuVoById(1)).toMatchObject({ isOpen: 1, index: [0, 1, 0] });
    const { endTime } = assistantModel.baseInfo!;
    game.tap(btnRenew);
    await game.answer(true);
    // Seven days of 86,400,000 ms, counted from the old end and not from now, so a renewal loses
    // no time that is left.
    expect(assistantModel.baseInfo!.endTime - endTime).toBe(7 * 86_400_000);
  });

  test('a service that was paid as the connection broke is known when that is back', () => {
    assistantModel.onClientReady();
    const { endTime } = assistantModel.baseInfo!;
    const { connection } = game.player;
    game.player.connection = null;
    // The server handles the purchase but has no connection to answer on, so the client keeps the
    // old end time. STATE_AGAIN makes the model ask again.
    netSender.c_9704();
    game.player.connection = connection;
    observer.post(STATE_AGAIN);
    expect(assistantModel.baseInfo!.endTime).toBeGreaterThan(endTime);
  });
});

describe('borrowed goddesses', () => {
  test('the first invitation is free, the next one is paid, and the third finds no room', () => {
    const button = ui.mainLayer.addChild(new AssistBtnView());
    button.setData(2);
    const { btnGoldAssist, grp_gold } = ui.popup(AssistView, { params: [2] });
    const coins = itemModel.getCountById(2);
    expect([btnGoldAssist.label, grp_gold.visible]).toEqual(['免费助战', false]);
    for (let i = 0; i < 3; i++) game.tap(btnGoldAssist);
    // Three taps cost 2000 coins in all: the first is free, the second is paid, and the third
    // finds both places taken and costs nothing.
    expect([coins - itemModel.getCountById(2), button.curNum.text]).toEqual([2000, '当前助战：2/2']);
    // The button was put on the main layer by hand, so the test takes it away itself.
    button.removeSelf();
  });

  test('a goddess who assists is not invited again, and rests after her battles', () => {
    const { btnGoldAssist, list } = ui.popup(AssistView);
    game.doubleTap(btnGoldAssist);
    const last = list.itemCount - 1;
    list.selectedIndex = last;
    game.tap(btnGoldAssist);
    // The second half of the double tap and the tap on the goddess already invited must both send
    // nothing, so one request remains.
    expect([game.toasts.at(-1), game.sentOf('c_7003').length]).toEqual(['已邀请该女神助战', 1]);
    const battle = () => {
      const assists = assistsOf(game.player, AssistPlace.tower);
      countAssists(game.player, assists);
      return assists.length;
    };
    // The calls run from left to right, and each counts one battle. She helps in two and is gone
    // from the third.
    expect([battle(), battle(), battle()]).toEqual([1, 1, 0]);
    expect(list.rowAt(last)!.grpInvite.visible).toBe(true);
  });

  test('a new member lends his goddess at once; she stays when he changes his team or leaves the guild', () => {
    const { player: friend } = guest('friend', 60);
    const guild = guildRecordOf(game.player)!;
    const { id } = roleOf(friend);
    const [lent = 0, other = 0] = teamOf(friend);
    const offered = () => assistModel.getAssistGods(AssistPlace.tower)!.find((god) => god.id === id)?.godId;
    admit(guild, id);
    expect(offered()).toBe(lent);
    remove(guild, id);
    expect(offered(), 'after he has left').toBeUndefined();
    admit(guild, id);
    // Calls the server's answer directly, past the window, so that a goddess who is not on offer
    // can be asked for too.
    const invite = (godId: number) =>
      answers!.c_7003!(game.player, id, godId, AssistPlace.tower, InviteKind.coins);
    invite(other);
    expect(assistsOf(game.player, AssistPlace.tower)).toEqual([]);
    invite(lent);
    // From here the loan must rest on what was kept at the invitation, since neither the friend's
    // team nor his membership supports it any more.
    setTeam(friend, [other]);
    remove(guild, id);
    expect(assistsOf(game.player, AssistPlace.tower)).toMatchObject([{ lenderId: id, rowId: lent }]);
  });

  test('news from elsewhere leave the chosen goddess chosen', () => {
    const { list } = ui.popup(AssistView);
    list.selectedIndex = 2;
    const { id } = list.selectedItem!;
    // The window is refreshed while the third row is chosen. The test compares the goddess's id,
    // because the same index could hold another one afterwards.
    game.player.tell('newDay');
    expect(list.selectedItem!.id).toBe(id);
  });

  test('without an offer there is nobody to invite', () => {
    // Nobody is offered for place 9, so the list has no selection and the tap ends in a message.
    const { btnGoldAssist, lblNone } = ui.popup(AssistView, { params: [9] });
    game.tap(btnGoldAssist);
    expect([lblNone.visible, game.toasts]).toEqual([true, ['没有选择用于助战的女神']]);
  });
});
