/*
 * Plays through the screens of the stages with a simulated server: the tests tap buttons, let game
 * time pass and compare what is shown with what the server was asked for and has booked. Much of
 * it is about timing, such as pauses, countdowns and popups that hold other views back, so the
 * lengths of the waits belong to what is tested. Helpers that act on the server's side pass stages
 * or change the play without a fight, and the client then follows the messages.
 */
import { Module } from '#core/jumps/modules';
import { Group, Img } from '#engine';
import { netSender } from '#pub';
import { expect, test, vi } from 'vitest';
import '#battle/anger/AngryBarView';
import '#module/chronicle/JigsawModel';
import '#module/vip/VipModel';
import { BattleWinView } from '#battle/result/BattleWinView';
import { ArrowView } from '#common/notices/ArrowView';
import { linkModel } from '#core/jumps/LinkModel';
import { mainAsks } from '#core/mainScreen/asks';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { LAYER, ui } from '#core/views/UIMgr';
import { countOf } from '#host/server/bag';
import { entered } from '#host/server/stage/offline';
import { enterPlay } from '#host/server/player';
import { closeChapter, passStage } from '#host/server/stage/stage';
import { HOUR } from '#host/world/clock';
import { lcenterBtnModel } from '#module/main/LittleCenterBtnModel';
import { MainView } from '#module/main/MainView';
import { DoorEff } from '#scene/map/DoorEff';
import { map } from '#scene/world';
import { useField } from '#test/field';
import { useGame } from '#test/game';
import { ChapterRwdView, ChapterView } from './ChapterView.ts';
import { GKDianView } from './GKDianView.ts';
import { GkNowInfoView } from './GkNowInfoView.ts';
import { GkPassRwdView } from './GkPassRwdView.ts';
import type { GuanKaView } from './GuanKaView.ts';
import { NewGkOpenView } from './NewGkOpenView.ts';
import { offlineModel } from './OfflineModel.ts';
import { type OfflineItem, OfflineView } from './OfflineView.ts';
import { portModel } from './PortModel.ts';
import { StageBossFightView } from './StageBossFightView.ts';
import { UITileMap } from './UITileMap.ts';
import { type WorldMapFlagItemView, WorldMapView } from './WorldMapView.ts';

/**
 * The late player is in chapter 5 with 50 stages passed, so his next boss is that of stage 51.
 */
const game = useGame(import.meta.dirname, { profile: 'late', also: ['main', 'marriage'] });
useField();

/**
 * The page that the hub shows now; the hub must have been opened before.
 */
const page = <V>(): V => ui.getViewByName(GKDianView)!.page as V;
const pass = (stages: number): void => {
  for (let i = 0; i < stages; i++) passStage(game.player);
};

/** Defeats the waves before the boss, which fills the energy bar of the bonus skill. */
function defeatWaves(): void {
  // The monster is read anew in each round, and the frames let the server's answer bring the next
  // wave first.
  for (let wave = 0; wave < 3; wave++) {
    netSender.c_1203(portModel.getPortMonster()!.monsterCfg.id, 10);
    game.frames(100);
  }
}

test('the login opens no chapter', () => {
  // The login also reaches a chapter, but as nothing new, so no popup may appear.
  expect([portModel.chapterId, ui.isAllPnlClose(), ui.tipPopups]).toEqual([5, true, []]);
});

test('the stage button leads to the boss, who falls to the bonus skill; a door leads on', async () => {
  const main = ui.addTo(MainView, null, LAYER.main);
  game.tap(main.btnGk);
  game.tap(page<GuanKaView>().btnChallenge);
  // The waves before the boss aren't defeated yet, so the tap gives a toast and sends no request.
  expect([game.sentOf('c_1205'), game.toasts.length]).toEqual([[], 1]);
  defeatWaves();
  expect(portModel.energy).toBe(5);
  const oldMap = map.data.mapId;
  game.tap(page<GuanKaView>().btnChallenge);
  expect([userModel.playsType, ui.getViewByName('PortBossShowView')?.isShown]).toEqual([
    Play.stageBoss,
    true,
  ]);

  const doors = () => map.scene.downEffScene.children.filter((child) => child instanceof DoorEff).length;
  // Waits for up to 400 steps of 100 ms, which is 40 seconds of game time. If the thing doesn't
  // come, the loop just ends and the next expectation fails.
  const until = async (isThere: () => unknown): Promise<void> => {
    for (let i = 0; i < 400 && !isThere(); i++) {
      game.frames(100);
      await game.settle();
    }
  };
  const { skillView } = ui.getViewByName(StageBossFightView)!;
  // The energy drops to 0 when the hero casts the bonus skill.
  await until(() => portModel.energy === 0);
  expect(
    skillView.children.some((part) => part instanceof Img && part.source === 'main_txt_17bnsjn_png'),
  ).toBe(true);
  // The stage counts as passed as soon as the door is there, while the play is still that of the
  // boss.
  await until(doors);
  expect([portModel.wavePass, portModel.energy, userModel.playsType]).toEqual([51, 0, Play.stageBoss]);
  await until(() => userModel.playsType === Play.stage);
  expect([map.data.mapId === oldMap, doors()]).toEqual([false, 1]);
  game.frames(1200);
  expect(doors()).toBe(0);
});

test('the victory over a boss waits for the screen that the player uses, but not longer than its own countdown', async () => {
  const isWon = (): boolean => ui.popups.some((view) => view instanceof BattleWinView);
  // Unlike the helper of the same name above, this one lets seconds pass, not stages.
  const pass = async (seconds: number): Promise<void> => {
    for (let i = 0; i < seconds; i++) {
      game.frames(1000);
      await game.settle();
    }
  };
  const win = async (): Promise<void> => {
    enterPlay(game.player, Play.stageBoss);
    // The tap makes this a popup that the player is using, which the victory has to wait for.
    game.tap(ui.popup(GkNowInfoView));
    game.player.send(1208, { win: 1, rewards: [], playType: Play.stageBoss });
    // 5 seconds are less than the 7 that the result waits at most.
    await pass(5);
    expect({ isWon: isWon(), play: userModel.playsType }).toEqual({ isWon: false, play: Play.stageBoss });
  };
  await win();
  ui.closeByName(GkNowInfoView);
  await pass(2);
  expect(isWon()).toBe(true);
  ui.closeAllPopup();
  await pass(5);
  expect(userModel.playsType).toBe(Play.stage);

  await win();
  // Together with the 5 seconds in `win` this makes 13, more than the countdown of 7: the hero is
  // back on the field without the victory page, and the popup stays open.
  await pass(8);
  const isReading = !!ui.getViewByName(GkNowInfoView)?.stage;
  expect({ isWon: isWon(), isReading, play: userModel.playsType }).toEqual({
    isWon: false,
    isReading: true,
    play: Play.stage,
  });
});

test('a lost connection in the fight with a boss costs no energy', () => {
  const challenge = (): void => portModel.pkGkBoss(portModel.getPortBoss(portModel.curWavePass)!.id);
  defeatWaves();
  challenge();
  expect(userModel.playsType).toBe(Play.stageBoss);
  // This fight wasn't reported, so the hero returns to the field with the energy he had.
  game.reconnect();
  expect([userModel.playsType, portModel.energy]).toEqual([Play.stage, 5]);
  challenge();
  // This fight is reported before the connection is lost, so both the victory and the spent energy
  // stand.
  netSender.c_1207(2);
  game.reconnect();
  expect([portModel.wavePass, portModel.energy]).toEqual([51, 0]);
});

test('a player who challenges bosses by himself is told once what he has to do first, and goes on when it is done', () => {
  // Stands for an unfinished quest, which is what still locks the boss once the waves are
  // defeated.
  const lock = vi.spyOn(portModel, 'canTaskPassNext').mockReturnValue({ ret: false, desc: '先完成主线' });
  for (let wave = 0; wave < 3; wave++) {
    netSender.c_1203(portModel.getPortMonster()!.monsterCfg.id, 10);
    game.frames(100);
  }
  // Switching it on with the waves done and the quest open makes one attempt, which gives the
  // toast; later progress must not repeat it.
  mainAsks.toggleAuto();
  // The hero fights on meanwhile.
  game.frames(20_000);
  expect([game.toasts, game.sentOf('c_1205')]).toEqual([['先完成主线'], []]);
  lock.mockRestore();
  // Further kills in the meantime don't delay the challenge.
  for (let i = 0; i < 4; i++) {
    // The kills come at 0, 500, 1000 and 1500 ms. If each restarted the pause of 1200 ms, the
    // challenge would be due after the 2000 ms of this loop.
    netSender.c_1203(portModel.getPortMonster()!.monsterCfg.id, 1);
    game.frames(500);
  }
  expect(game.sentOf('c_1205')).toHaveLength(1);
  const banner = ui.getViewByName('PortBossShowView')!;
  expect(banner.stage).not.toBeNull();
  // Leaving the fight has to take the boss's banner away, too.
  netSender.c_1051(Play.city);
  expect(banner.stage).toBeNull();
});

test('only a reward that waits is claimed, and only once', () => {
  const { gkList1 } = ui.popup(GkPassRwdView);
  const cell = (i: number) => gkList1.rowAt(i)!.rwdGrid;
  const before = countOf(game.player, 1);
  // Row 2 isn't due yet and row 0 waits, so of the three taps only the second may send a claim.
  for (const i of [2, 0, 0]) {
    game.tap(cell(i));
    ui.tipPopups.forEach((tip) => tip.close());
  }
  expect([game.sentOf('c_1218'), countOf(game.player, 1) - before]).toEqual([[['c_1218', 45]], 150]);
  // Row 0 is now marked as claimed, row 1 still waits with its red mark, and row 2 has neither.
  expect(
    [0, 1, 2].map((i) => [gkList1.rowAt(i)!.img_over.visible, gkList1.rowAt(i)!.redImg.visible]),
  ).toEqual([
    [true, false],
    [false, true],
    [false, false],
  ]);
});

test('an arrow leads to the chapter that waits; its reward opens the next one over the world map', () => {
  const main = ui.addTo(MainView, null, LAYER.main);
  const hint = () => {
    // The arrow needs some time to appear or to move on to another button.
    game.frames(1100);
    return ui.tipLayer.children.find((child) => child instanceof ArrowView)?.lbl_txt.text;
  };
  // The chapter stays at 5 although its stages are passed: it takes the claimed reward to open the
  // next one.
  pass(4);
  expect([portModel.chapterId, hint()]).toEqual([5, '新章节可以开启了']);
  game.tap(main.btnGk);
  expect(hint()).toBe('点击查看章节');
  ui.closeAllModule();
  expect(hint()).toBe('新章节可以开启了');
  game.tap(main.btnGk);
  game.tap(page<GuanKaView>().btnChapter);
  expect(hint()).toBe('领取奖励，开启新章节');
  game.tap(ui.getViewByName(ChapterView)!.btnOpen!);
  game.tap(ui.getViewByName(ChapterRwdView)!.btnGet);
  // Long enough for one of the checks, 500 ms apart, that wait until the player has left other
  // screens.
  game.frames(600);

  const reveal = ui.getViewByName(NewGkOpenView)!;
  expect([portModel.chapterId, page(), reveal.imgName.source]).toEqual([
    6,
    expect.any(WorldMapView),
    'sjdt_txt_name_06_png',
  ]);
  // The view has been open for less than its delay of 1000 ms, so this tap must not close it.
  game.tap(reveal);
  expect([hint(), !!reveal.stage]).toEqual([undefined, true]);
  game.frames(1500);
  // A tap anywhere closes the view, also beside the chapter.
  reveal.stage!.touch.tap(20, 20);
  expect([reveal.stage, page()]).toEqual([null, expect.any(WorldMapView)]);
});

test('a chapter that opens with the fall of a boss waits for the end of the next fight, too', () => {
  const isShown = (): boolean => !!ui.getViewByName(NewGkOpenView)?.stage;
  enterPlay(game.player, Play.stageBoss);
  pass(4);
  closeChapter(game.player, 54);
  // The reveal waits for a change of play and looks again at each one: the arena is another fight,
  // so it goes on waiting, and the stages let it through.
  const seen = [Play.arena, Play.stage].map((play) => {
    enterPlay(game.player, play);
    return isShown();
  });
  expect([portModel.chapterId, seen]).toEqual([6, [false, true]]);
});

test.each([
  ['the field', false],
  ["the stage's page", true],
])('a new chapter waits until the player has closed what he reads over %s', (_, hasPage) => {
  // The map may replace a page of the hub, so in both cases it is only the popup that holds the
  // chapter back.
  if (hasPage) linkModel.doLinkTo(Module.stage);
  ui.popup(GkNowInfoView);
  pass(4);
  closeChapter(game.player, 54);
  // Two checks take place while the popup is open, and neither may close it.
  game.frames(1100);
  expect(ui.getViewByName(GkNowInfoView)!.stage).toBeTruthy();
  ui.closeByName(GkNowInfoView);
  game.frames(1100);
  expect(page()).toBeInstanceOf(WorldMapView);
});

test.each([
  { chapter: 5, play: Play.stage, opens: GkNowInfoView, requests: [] },
  { chapter: 6, play: Play.stage, opens: NewGkOpenView, requests: [] },
  { chapter: 4, play: Play.city, opens: GkNowInfoView, requests: [] },
  { chapter: 5, play: Play.city, opens: undefined, requests: [['c_1051', 2]] },
])('the flag of chapter $chapter in play $play', ({ chapter, play, opens, requests }) => {
  netSender.c_1051(play);
  game.frames(100);
  // Going to the play was itself a `c_1051`, which the expectation below must not count.
  game.sent.length = 0;
  linkModel.doLinkTo(Module.worldMap);
  const flags = page<WorldMapView>().flagGrp.children.flatMap((anchor) => (anchor as Group).children);
  game.tap((flags as WorldMapFlagItemView[]).find(({ chapterId }) => chapterId === chapter)!.imgFlag);
  // The reveal opens in the layer of tips and the information among the popups, so both lists are
  // searched.
  expect([[...ui.popups, ...ui.tipPopups][0]?.constructor, game.sentOf('c_1051')]).toEqual([opens, requests]);
});

/** The late-game player begins with a report, whose tip appears with the main screen. */
function readLoginReport(): void {
  ui.addTo(MainView, null, LAYER.main);
  game.frames(1000);
  // Removing this button counts as reading the report, so the next absence begins a new one.
  lcenterBtnModel.deleteBtn(0);
}

test('a player who comes back is paid for the hours that count, and a tip tells him so', () => {
  readLoginReport();
  game.player.tell('left');
  game.skip(30 * HOUR);
  const before = countOf(game.player, 1003);
  entered!(game.player);
  const view = ui.popup(OfflineView);
  expect([lcenterBtnModel.getIndexByType(0), view.lblTm.text]).toEqual([
    0,
    expect.stringMatching(/^16\D+0\D$/),
  ]);
  // Of the 30 hours 16 count: 48 of item 1003 are 3 an hour, and 16 pieces of equipment are 1 an
  // hour.
  expect([countOf(game.player, 1003) - before, view.lblAddEquip.text]).toEqual([48, '16']);
});

test('the report of a night keeps its earnings through another short absence, until the player has read it', () => {
  const pause = (time: number): number => {
    // The time passes while the connection is down, and the report that comes with the new one
    // tells the seconds.
    game.reconnect(() => game.skip(time));
    return offlineModel.offlineVo().time;
  };
  readLoginReport();
  const night = pause(8 * HOUR);
  const { rewards } = offlineModel.offlineVo();
  const short = 360;
  // The unread report of the night grows by at least the 360 seconds of the short absence and
  // isn't replaced by it.
  expect(pause(HOUR / 10)).toBeGreaterThanOrEqual(night + short);
  expect(offlineModel.offlineVo().rewards).toEqual(
    expect.arrayContaining(rewards!.filter(({ id }) => id === 1003)),
  );
  lcenterBtnModel.deleteBtn(0);
  // Once the report is read, only the last absence is in the new one, so it stays below 720
  // seconds.
  expect(pause(HOUR / 10)).toBeLessThan(2 * short);
});

test('offline rewards stand by quality, those of the second kind last, and the hidden one nowhere', () => {
  const reward = (id: number, bType = 0) => ({ id, bType, count: 2, extraParam: 0 });
  // Item 1001 comes first here but is of the second kind, so it must end up last; item 29 is the
  // one that isn't listed.
  const rewards = [reward(1001, 2), reward(1002), reward(29), reward(1003), reward(1006)];
  const { list, lblAddEquip } = ui.popup(OfflineView, { params: [{ time: 60, rewards }] });
  const ids = (list.dataProvider!.source as OfflineItem[]).map(({ gridVo }) => gridVo.id);
  expect([ids, lblAddEquip.text]).toEqual([[1003, 1006, 1002, 1001], '0']);
});

test('a map in a window keeps the tiles around its view, and others for ten seconds', () => {
  const tileNames = [0, 1, 2, 3].map((row) => [0, 1, 2, 3].map((column) => `${row}_${column}`));
  const vo = { mapId: 1, mapWidth: 2048, mapHeight: 2048, tileNames };
  // Map 2 is unknown, so `changeMap(2)` has to leave map 1 and its tiles in place.
  vi.spyOn(map.data, 'setMapVoById').mockImplementation((id) => (id === 1 ? (vo as never) : null));
  const tiles = new UITileMap(1, Object.assign(new Group(), { width: 640, height: 1136 }));
  const count = () => (tiles.mapContent.children[0] as Group).numChildren;
  const walker = { x: 100, y: 100 };
  tiles.lookAt(walker);
  tiles.changeMap(2);
  // With the margin of 256 the view reaches to 896 across and 1392 down. In this grid of tiles 512
  // wide that is columns 0 to 1 and rows 0 to 2, so 6 tiles.
  expect([count(), tiles.screenRect.x]).toEqual([6, 0]);
  game.frames(4000);
  // The map reads the same object in each frame, so moving it is enough.
  walker.x = 2000;
  game.frames(5000);
  // Columns 2 and 3 bring 6 more tiles while the first 6 are still kept; the view stops at 2048 -
  // 640 = 1408.
  expect([count(), tiles.mapContent.x]).toEqual([12, -1408]);
  // This makes 10,500 ms in all, so the check at 10 seconds has removed the tiles that were left
  // behind.
  game.frames(1500);
  expect(count()).toBe(6);
  tiles.destroy();
});
