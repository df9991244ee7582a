/*
 * Plays the chronicle module through its views against a simulated server. Taps lead to requests,
 * which are recorded in `game.sent`; the answers come from the simulated server or are sent by
 * hand with `game.player.send`. Where a case needs a request to stay unanswered, it calls
 * `game.withhold` first. Between steps `game.frames` lets animations and timers run on, and
 * leaving it out is itself part of the case with two quick taps.
 */
import { Ev } from '#engine';
import { netSender } from '#pub';
import { beforeEach, expect, test, vi } from 'vitest';
import { RewardState } from '#core/items/rewardState';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { sceneOf } from '#host/scene/livePlays';
import { countOf } from '#host/server/bag';
import { enterPlay } from '#host/server/player';
import { GodDessSkillTipView } from '#module/goddessTips/GodDessSkillTipView';
import { chapterModel } from '#module/stage/ChapterModel';
import { STAGE_RED } from '#module/stage/events';
import { portModel } from '#module/stage/PortModel';
import { map } from '#scene/world';
import { fightResult, useField } from '#test/field';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { CollectRankView } from './CollectRankView.ts';
import { jigsawModel } from './JigsawModel.ts';
import { zjfbModel } from './ZjFbModel.ts';
import { ZjFbBookView } from './ZjFbBookView.ts';
import { ZjFbEnterView } from './ZjFbEnterView.ts';
import { ZjFbSceneEnterView } from './ZjFbSceneEnterView.ts';
import { ZjFbSceneFightView } from './ZjFbSceneFightView.ts';
import { ZjFbSelectInfoView } from './ZjFbSelectInfoView.ts';

// In the `late` profile four chronicles are unlocked, and three of them are active.
const game = useGame(import.meta.dirname, {
  profile: 'late',
  also: ['stage', 'quest', 'comment', 'goddessTips', 'skill'],
});
useField();
beforeEach(() => {
  game.unlock();
  // Fights need a hero on the map.
  enterPlay(game.player, Play.city);
  // Emptied last, so that the requests and toasts of the setup above don't count in a case.
  game.sent.length = game.toasts.length = 0;
});

test('the stage button keeps its red dot until the earned chronicle is activated', () => {
  // The stage rewards that are ready are claimed first, so that they can't keep the dot lit after
  // the activation at the end.
  for (const { end, status } of chapterModel.passRewards)
    if (status === RewardState.ready) netSender.c_1218(end);
  netSender.c_1213(chapterModel.readyChapter!.id);
  expect(redMgr.getKeyState(STAGE_RED.any)).toBe(true);
  netSender.c_5203(jigsawModel.firstGrpId);
  expect(redMgr.getKeyState(STAGE_RED.any)).toBe(false);
});

test('the book opens at the next chronicle to activate, and refuses to activate a later one first', () => {
  // Three chronicles are active in this profile, so the fourth is the next one, and it needs a
  // stage that is high enough.
  portModel.wavePass = 60;
  const book = ui.show(ZjFbBookView);
  expect([book.lbl_name.text, book.btn.label, book.grpFb.visible]).toEqual(['鸣沙荒漠传说', '激活', false]);
  game.tap(book.img_right);
  // Lets the page finish turning. Until then a further tap on an arrow would be ignored.
  game.frames(800);
  game.tap(book.btn);
  // The refusal happens in the client: there is a toast, but no request.
  expect([game.sentOf('c_5203'), game.toasts]).toEqual([[], ['请按照顺序激活编年史']]);
  game.tap(book.img_left);
  game.frames(800);
  game.tap(book.btn);
  expect([game.sentOf('c_5203'), book.btn.visible, book.grpFb.visible]).toEqual([
    [['c_5203', 4]],
    false,
    true,
  ]);
  // Activating the fourth moves the next one to 5 and raises the skill to level 4.
  expect([jigsawModel.firstGrpId, portModel.getPortSkill().level]).toEqual([5, 4]);
});

test('the book has no page before the first and after the last one, and a second quick tap turns no page', () => {
  const book = ui.show(ZjFbBookView, { params: [0] });
  const first = book.lbl_name.text;
  // Posts the event on the arrow itself, so that its handler is reached even at the ends of the
  // book, where an arrow may be hidden.
  const turn = (way: 'img_left' | 'img_right') => book[way].post(Ev.TAP);
  turn('img_left');
  game.frames(800);
  expect(book.lbl_name.text).toBe(first);
  turn('img_right');
  // No frames pass between the two taps, so the second comes while the page is still turning.
  turn('img_right');
  game.frames(800);
  expect(book.lbl_name.text).toBe('枫语林地传说');
  // An index beyond the end opens the last page.
  const last = ui.show(ZjFbBookView, { params: [99] });
  turn('img_right');
  game.frames(800);
  expect([last.lbl_name.text, last.img_right.visible]).toEqual(['创世之巅传说', false]);
});

// The expected values are: whether the bar is shown, its width before rounding, the stages still
// missing, and whether the hint about them is shown. With `wavePass` at 11 the player counts as
// being at stage 12, and the full bar is 350 wide. For stage 24 that gives 350 * 12 / 24 = 175
// with 12 stages missing.
test.each([
  ['far away', 24, [true, 175, 12, true]],
  ['one stage away', 13, [true, 350 * (12 / 13), 1, true]],
  ['reached', 12, [false, 350, 0, false]],
])('progress of a chronicle whose stage is %s', (_, value, expected) => {
  // One row with a single condition replaces the table, so that the progress depends on `value`
  // alone. The message after it leaves the player without chips.
  withTable('jigsaw', [{ ...config.jigsaw.get(1)!, condition: [{ key: 'PASS', value }] }]);
  game.player.send(5201, { chips: [] });
  portModel.wavePass = 11;
  const { grp_bar, img_bar, lblAct, grpAct } = ui.show(ZjFbBookView, { params: [0] });
  // The number is taken out of the translated label; a label without digits counts as 0.
  const missing = Number(/\d+/.exec(lblAct.text)?.[0] ?? 0);
  // Both widths are rounded to two decimals, because 350 * 12 / 13 is no whole number: it is
  // compared as 323.08.
  const width = Math.round(img_bar.width * 100) / 100;
  const [isShown, full, stages, asks] = expected as [boolean, number, number, boolean];
  expect([grp_bar.visible, width, missing, grpAct.visible]).toEqual([
    isShown,
    Math.round(full * 100) / 100,
    stages,
    asks,
  ]);
});

test('the button of a locked chronicle opens the stages, or starts the fight with the boss if all monsters are defeated', () => {
  const book = ui.show(ZjFbBookView, { params: [20] });
  // Five monsters have to be defeated before the boss with id 6. With four the button sends no
  // `c_1205`, with five it does.
  vi.spyOn(portModel, 'getPortMonster').mockReturnValue({ count: 5 } as never);
  vi.spyOn(portModel, 'getPortMonsterCfg').mockReturnValue({ boss: 6 } as never);
  portModel.killCount = 4;
  game.tap(book.btn);
  expect(game.sentOf('c_1205')).toEqual([]);
  // With the answer held back, no fight starts and only the request and the closing of the book
  // are observed.
  game.withhold('c_1205');
  const again = ui.show(ZjFbBookView, { params: [20] });
  portModel.killCount = 5;
  game.tap(again.btn);
  expect([game.sentOf('c_1205'), again.stage]).toEqual([[['c_1205', 6]], null]);
});

test('the tip shows the skill of the page that is open', () => {
  const book = ui.show(ZjFbBookView, { params: [1] });
  game.tap(book.grpIcon);
  const tip = ui.getViewByName(GodDessSkillTipView)!;
  expect([tip.lblName.text, jigsawModel.tipsVO!.isYjh]).toEqual(['神罚天降', true]);
});

test('a dungeon begins with a dialog, and gives rewards only for the first victory', async () => {
  // Counted once before both rounds. The total gain is therefore 80 after the first victory and
  // still 80 after the second, which adds nothing.
  const diamonds = countOf(game.player, 1);
  for (const gain of [80, 0]) {
    const door = ui.popup(ZjFbEnterView, { params: [2] });
    expect(door.txtTitle.text).toBe('霜语雪原传说·传记');
    game.tap(door.btnEnter);
    // The play has already changed, but the `beforeReport` hook holds the fight back behind the
    // dialog.
    expect([door.stage, userModel.playsType]).toEqual([null, Play.biographyReport]);
    const dialog = ui.getViewByName('NpcDialogView')!;
    expect(dialog.stage).toBeTruthy();
    const screen = await fightResult(game);
    expect([dialog.stage, countOf(game.player, 1) - diamonds]).toEqual([null, 80]);
    // The hook `reportEnd` sends the group and not the index of the page: index 2 belongs to group
    // 3.
    expect(game.sentOf('c_5208').at(-1)).toEqual(['c_5208', 3]);
    expect(screen.listView.visible).toBe(gain > 0);
    screen.close();
    game.frames(500);
  }
  expect(jigsawModel.cleared).toContain(3);
});

test('while the request for a dungeon is unanswered, no other dungeon can be entered', () => {
  game.withhold('c_5206');
  for (const index of [0, 1]) game.tap(ui.popup(ZjFbEnterView, { params: [index] }).btnEnter);
  // The second tap neither sends a request nor changes the current dungeon, which stays at group
  // 1.
  expect([game.sentOf('c_5206'), jigsawModel.curZjFbCfg!.group]).toEqual([[['c_5206', 1]], 1]);
});

test('a chronicle without a dungeon can not be entered', () => {
  withTable('jigsaw', []);
  const door = ui.popup(ZjFbEnterView, { params: [7] });
  game.tap(door.btnEnter);
  expect([door.fntCombat.text, door.list_reward.dataProvider?.length ?? 0, game.sentOf('c_5206')]).toEqual([
    '0',
    0,
    [],
  ]);
});

test('a late answer with the winners of another dungeon is ignored', () => {
  // Keeps the real answer away, so that the list can only be filled by the two messages below.
  game.withhold('c_5204');
  const view = ui.popup(CollectRankView, { params: [config.jigsaw.get(1)!] });
  // The tag in the name must appear as plain text and not be read as markup.
  const ranks = [{ name: '<b>南瓜', fight: 5, level: 3 }];
  // The id fits, but `isScene` marks the winners of a scene, while the view waits for those of a
  // dungeon.
  game.player.send(5205, { isScene: 1, id: 1, ranks });
  expect(view.lblNo.visible).toBe(true);
  game.player.send(5205, { isScene: 0, id: 1, ranks });
  expect([view.lblNo.visible, view.lstRank.rowAt(0)!.txtName.text]).toEqual([false, '<b>南瓜']);
});

test('a player is among the winners of the dungeons that he has won, and of no others', () => {
  const isListed = (group: number): boolean => {
    const dungeon = config.jigsaw.getCfgByProp('group', group)!;
    const { lstRank } = ui.popup(CollectRankView, { params: [dungeon] });
    return lstRank.dataProvider!.source.some(({ name }) => name === userModel.name);
  };
  expect({ won: isListed(2), notWon: isListed(3) }).toEqual({ won: true, notWon: false });
});

test('when all places are taken, a new assist replaces the first one; choosing an assist again drops it', () => {
  const choose = (id: number) => {
    // A capacity of 2 instead of `ASSISTS` fills the places sooner.
    const info = ui.popup(ZjFbSelectInfoView, { params: [id, true, 2] });
    const { label } = info.btnChoice;
    game.tap(info.btnChoice);
    return label;
  };
  expect([1, 2, 3, 4].map(choose)).toEqual(['选择', '选择', '选择', '选择']);
  // 1 and 2 fill the places and 3 replaces 1. Closing each popup resets the index to the first
  // place, so 4 replaces 3 and not 2.
  expect(zjfbModel.assistIds).toEqual([4, 2]);
  expect([choose(2), zjfbModel.assistIds]).toEqual(['取消', [4]]);
  // Without `canChoose` the button only closes the popup, so the choice stays as it is.
  const info = ui.popup(ZjFbSelectInfoView, { params: [1, false] });
  expect([info.txtTitle.text, info.btnChoice.label]).toEqual(['', '确定']);
  game.tap(info.btnChoice);
  expect(zjfbModel.assistIds).toEqual([4]);
});

test('in a scene a called assist has a cooldown, and the victory is counted and rewarded', async () => {
  zjfbModel.assistIds = [1, 4, 6];
  const [row] = zjfbModel.getCfgArrByGrpId(2)!;
  game.tap(ui.popup(ZjFbSceneEnterView, { params: [row!] }).btnEnter);
  const display = ui.getViewByName(ZjFbSceneFightView)!;
  expect([userModel.playsType, zjfbModel.sceneBossIds.length]).toEqual([Play.biographyScene, 2]);
  game.frames(500);
  expect(display.lstMons.dataProvider!.length).toBe(2);
  const cell = display.lstAssist.rowAt(0)!;
  game.tap(cell);
  game.frames(300);
  const [assist] = zjfbModel.assists;
  // `cd` is the server time at which the cooldown ends, not a duration.
  expect([assist!.cd > svrTmModel.serverTime, cell.imgMask.visible]).toEqual([true, true]);
  const helper = map.units.getUnits(2)!.find(({ onlyId }) => zjfbModel.isHelper(onlyId!));
  expect(helper).toBeDefined();
  // During the cooldown the cell ignores the tap, so a single `c_5215` is recorded below.
  game.tap(cell);
  expect(game.sentOf('c_5215')).toEqual([['c_5215', 1]]);
  const screen = await fightResult(game);
  expect([zjfbModel.hasPass(row!.id), screen.listView.visible]).toEqual([true, true]);
  screen.close();
  game.frames(500);
  expect([userModel.playsType, display.stage]).toEqual([Play.stage, null]);
});

test('the enemies near the hero turn to the monster that he has called to draw them off', () => {
  zjfbModel.assistIds = [1];
  game.tap(ui.popup(ZjFbSceneEnterView, { params: [zjfbModel.getCfgArrByGrpId(2)![0]!] }).btnEnter);
  const scene = sceneOf(game.player)!;
  const hero = scene.fighterOf(game.player)!;
  // A copy made before the call, so that the helper isn't counted among the foes.
  const foes = [...scene.monsters];
  for (const foe of foes) {
    foe.putAt(hero.place);
    // The hero would otherwise be able to kill them before their targets are compared.
    foe.invincibleUntil = Infinity;
  }
  game.frames(300);
  expect(foes.map(({ target }) => target)).toEqual(foes.map(() => hero));
  netSender.c_5215(1);
  game.frames(300);
  // The called monster is the last one in the scene's list.
  const helper = scene.monsters.at(-1)!;
  expect(foes.map(({ target }) => target)).toEqual(foes.map(() => helper));
});

test('a scene is won when its two lords are dead, though guards still stand', () => {
  const [row] = zjfbModel.getCfgArrByGrpId(2)!;
  game.tap(ui.popup(ZjFbSceneEnterView, { params: [row!] }).btnEnter);
  const scene = sceneOf(game.player)!;
  // The lords are found by their row in the monster table, as guards are in the same list.
  const lords = scene.monsters.filter(({ combatant }) => zjfbModel.sceneBossIds.includes(combatant.rowId!));
  scene.combat.kill(lords[0]!);
  expect(scene.isOver).toBe(false);
  scene.combat.kill(lords[1]!);
  expect([lords.length, scene.isOver, zjfbModel.hasPass(row!.id)]).toEqual([2, true, true]);
});

test('the hero walks to a monster that the server has found, which is forgotten after the scene', () => {
  // Records the destination without moving the hero.
  const go = vi.spyOn(map.touch, 'setPositionUnit').mockReturnValue();
  enterPlay(game.player, Play.biographyScene);
  // A message without a monster is skipped, so just one call is expected.
  game.player.send(5220, { monster: null });
  game.player.send(5220, { monster: { id: 7, pixelX: 300, pixelY: 400 } });
  expect([go.mock.calls, zjfbModel.findMons?.id]).toEqual([[[300, 400, 7]], 7]);
  // The change of play posts `PLAY_CHANGED`, on which the model drops the monster.
  enterPlay(game.player, Play.stage);
  expect(zjfbModel.findMons).toBeNull();
});

test('a result with `isClear` leaves the scene without a result page; an unknown scene opens without bosses', () => {
  enterPlay(game.player, Play.biographyScene);
  game.player.send(5213, { id: 9999, endTime: 0, assists: null, rewards: null });
  expect([zjfbModel.sceneBossIds, !!ui.getViewByName(ZjFbSceneFightView)!.stage]).toEqual([[], true]);
  // `isClear` takes precedence over `win`: the client asks to leave with `c_1053` and shows no
  // result.
  game.player.send(5212, { isClear: 1, win: 1, rewards: null });
  expect([game.sentOf('c_1053').length, ui.popups]).toEqual([1, []]);
});
