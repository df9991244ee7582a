/*
 * Checks the parts over heads by what they show: text, colour, picture, position and transparency.
 * Simple cases build a record with `info` and read one part of a fresh column through `said`;
 * others go through the scene with its units, messages and taps. Texts and tables are filled once
 * and put back at the end, while the basic answers of `asks` are set before each test. Where the
 * kind of play matters, the scene is entered first, because the parts read it while they take in a
 * record.
 */
import { Play } from '#core/play/playTypes';
import type { Img, Label } from '#engine';
import { fillTexts, lanTxt, observer } from '#pub';
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { texts } from '#host/content/heads';
import { OPEN, useScene } from '#test/scene';
import type { Msg } from '#protocol/wire';
import { config, setConfig } from '#core/tables/config';
import { linkModel } from '#core/jumps/LinkModel';
import { asks } from '../asks.ts';
import { Npc } from '../unit/Npc.ts';
import { type BasicInfo, RoleInfo, RoleType } from '../unit/RoleInfo.ts';
import { map } from '../world.ts';
import './BossHeadBar.ts';
import { BossTitleHpBarView } from './BossTitleHpBarView.ts';
import './FamilyBar.ts';
import { HpBar } from './HpBar.ts';
import './JunjieBar.ts';
import { NameBar } from './NameBar.ts';
import './NpcVisit.ts';
import { Head, RoleTitlePart } from './RoleTitlePart.ts';
import { SgzdFlagGsBar } from './SgzdFlagGsBar.ts';
import { thinOutNames } from './thinOutNames.ts';
import type { TitleBar } from './TitleBar.ts';
import './TitleBar.ts';
import { CAMP_BATTLE_ENTERED, TARGET_CHANGED } from '../events.ts';

const scene = useScene();
/**
 * Copies made before `beforeAll` overwrites the texts and tables, so that `afterAll` can restore
 * them.
 */
const before = { ...lanTxt };
const tables = { ...config };
const FOE = 0xff0c0c;
const GREEN = 0x6eb84a;

beforeAll(() => {
  fillTexts(lanTxt, texts);
  // The gaps in these rows are deliberate cases: title 7 has no `discern`, module 99 has no menu
  // entry, and NPC 3 has no tag.
  setConfig({
    tables: {
      battlefieldGrade: [{ id: 3, name: '少尉' }],
      battlefield: [
        { id: 1, battleId: 1, bossId0: '11,12,13' },
        { id: 2, battleId: 2, bossId0: '11,12,13,14' },
        { id: 3, battleId: 3, bossId1: '20,21,11', bossId2: '11' },
      ],
      title: [
        { id: 5, showRes: 'title_5', discern: 1 },
        { id: 6, showRes: 'title_6', discern: 1 },
        { id: 7, showRes: 'title_7' },
      ],
      monster: [{ id: 13, name: '魔将', res: 901 }],
      npc: [
        { id: 1, name: 'n', res: 1001, tag: 'sign', moduleId: 2 },
        { id: 2, name: 'n', res: 1001, tag: 'sign', moduleId: 99, playName: '比武场' },
        { id: 3, name: 'n', res: 1001 },
      ],
      menu: [{ id: 2, name: '商店' }],
    } as never,
  });
});
afterAll(() => {
  fillTexts(lanTxt, before);
  Object.assign(config, tables);
});
// The hero is in guild 77 and in camp 1 with rank 3, so a record with guild 77 counts as his own
// guild and one with camp 2 as the enemy.
beforeEach(() => {
  vi.spyOn(asks, 'familyId').mockReturnValue(77);
  vi.spyOn(asks, 'heroGuild').mockReturnValue({ name: '云上', offer: 1 });
  vi.spyOn(asks, 'campBattle').mockReturnValue({ kind: 1, camp: 1, rank: 3 });
});

/** Ids of players tell their server, here the twelfth. */
const ann = 1_000_120_000_000_001;
/**
 * `basics` go into `basicInfo` and override the 5 of 10 hit points, while `more` goes onto the
 * record itself. Without `more` the unit is another player named Ann.
 */
function info(basics: Partial<BasicInfo>, more: Partial<RoleInfo> = {}): RoleInfo {
  const made = Object.assign(new RoleInfo(), { name: 'Ann', roleType: 2 }, more);
  Object.assign(made.basicInfo, { onlyId: ann, hp: 5, maxhp: 10 }, basics);
  return made;
}
/** What a part of the column says, and in which colour; nothing where it isn't seen. */
function said(index: number, of: RoleInfo): [text: string, color: number] | null {
  const column = new RoleTitlePart();
  // The column needs the record first, since `showHead` fills a new part only if the column
  // already has one.
  column.updateInfo(of);
  column.showHead(index);
  const part = column.getHead(index)!;
  // Finds the label by its `textColor`, so the order of a part's children doesn't matter here.
  const label = part.children.find((child): child is Label => 'textColor' in child)!;
  return part.visible ? [label.text, label.textColor] : null;
}

// The share of the 97 pixels is held between 0 and 1: half the points give 48.5, too many give 97,
// and a negative number or a maximum of 0 gives nothing.
test.each([
  [5, 10, 48.5],
  [0, 10, 0],
  [5, 0, 0],
  [-3, 10, 0],
  [12, 10, 97],
])('%i of %i hit points fill %f pixels', (hp, maxhp, width) => {
  const bar = new HpBar();
  bar.setHp(hp, maxhp);
  // Child 0 is the ground and child 1 the bar, in the order in which `HpBar` adds them.
  expect(bar.children[1]!.width).toBe(width);
});

test('testers read the points on the bar, until they switch that off', () => {
  const bar = new HpBar();
  const shows = vi.spyOn(asks, 'showsMonsterHp').mockReturnValue(true);
  bar.setHp(5.5, 10);
  expect((bar.children[2] as Label).text).toBe('5/10');
  shows.mockReturnValue(false);
  // The points are the same as before, so this also proves that the numbers go although the bar
  // itself has nothing to change.
  bar.setHp(5.5, 10);
  expect(bar.numChildren).toBe(2);
});

const own = { familyInfo: { id: 77, name: '云上', offer: 1 } };
/**
 * Differs from the own guild only in its id, so a comparison by name would wrongly colour it
 * green.
 */
const namesake = { familyInfo: { id: 78, name: '云上', offer: 1 } };
// The mark S12 comes from the id in `ann`. It appears for other players where servers meet, so the
// war within one server keeps the bare name and the one between servers adds the mark.
test.each<[name: string, play: number, info: RoleInfo, text: string, color: number]>([
  ['as it is where only one server plays', Play.stage, info({}), 'Ann', 0xfefffe],
  ['with the server where several meet', Play.crossWorldBoss, info({}), 'S12 Ann', 0xfefffe],
  ['without it for the hero', Play.crossWorldBoss, info({}, { isMain: true }), 'Ann', 0xfefffe],
  ['without it for monsters', Play.crossWorldBoss, info({}, { roleType: 3 }), 'Ann', 0xfefffe],
  ['white in the own camp', Play.crossBattlefield, info({ campId: 1 }), 'S12 Ann', 0xfefffe],
  ['red in the other camp', Play.crossBattlefield, info({ campId: 2 }), 'S12 Ann', FOE],
  ['green in the own guild', Play.guildWar, info(own), 'Ann', GREEN],
  ['red in a guild of the same name', Play.crossGuildWar, info(namesake), 'S12 Ann', FOE],
  ['red without a guild', Play.guildWar, info({}), 'Ann', FOE],
  [
    'green for what the own guild holds',
    Play.guildWar,
    info({ sgzdFamilyId: 77, sgzdFamilyName: '云上' }),
    'Ann',
    GREEN,
  ],
])('a name stands there %s', (_name, play, of, text, color) => {
  scene.enter(OPEN, play);
  expect(said(Head.name, of)).toEqual([text, color]);
});

test('guild, post and rank', () => {
  vi.spyOn(asks, 'familyPost').mockReturnValue('会长');
  // In this play a holding guild is named, which `FamilyBar` does only in the guild wars.
  // `JunjieBar` stays hidden in it and speaks in play 35.
  scene.enter(OPEN, 48);
  expect(said(Head.family, info(own))).toEqual(['[云上]会长', 0x00ffff]);
  expect(said(Head.family, info({ sgzdFamilyId: 9, sgzdFamilyName: '山海' }))).toEqual(['[山海]', FOE]);
  expect(said(Head.family, info({}))).toBeNull();
  expect(said(Head.campRank, info({ campId: 2, JunJieLvl: 3 }))).toBeNull();
  scene.enter(OPEN, 35);
  expect(said(Head.campRank, info({ campId: 2, JunJieLvl: 3 }))).toEqual(['暗影·[少尉]', FOE]);
  // Without `JunJieLvl` the rank is 0, which has no row in `battlefieldGrade`, so the camp stands
  // alone.
  expect(said(Head.campRank, info({ campId: 2 }))).toEqual(['暗影', FOE]);
  // The hero's record is bare here; camp 1 and rank 3 come from the answer of `asks.campBattle`.
  expect(said(Head.campRank, info({}, { isMain: true }))).toEqual(['圣光·[少尉]', 0xfef3d3]);
});

// Outside a guild war '5,6' isn't split and makes no valid number, so no title is found. In play
// 48 a unit of guild 9 shows the first id, and one of the hero's guild 77 the second.
test.each([
  [2, '5', 'title_5_png'],
  [2, '5,6', null],
  [48, '5,6', 'title_5_png'],
  [48, '5,6', 'title_6_png', 77],
  // Only the owner sees title 7.
  [2, 7, null],
])('in play %i the title %s is the picture %s', (play, titleid, picture, sgzdFamilyId = 9) => {
  scene.enter(OPEN, play);
  const column = new RoleTitlePart();
  column.updateInfo(info({ titleid, sgzdFamilyId }));
  column.showHead(Head.title);
  const part = column.getHead(Head.title)!;
  expect([(part.children[0] as Img).source, part.visible]).toEqual([picture, !!picture]);
});

test('a part without anything to show leaves no gap over the head', () => {
  scene.enter();
  const column = new RoleTitlePart();
  const of = info({});
  of.avatarHeight = 100;
  column.updateInfo(of);
  // The parts are shown in reverse on purpose: their `style` decides the order in the column, not
  // the order of these calls.
  column.showHeads([Head.title, Head.family, Head.name, Head.hp]);
  const tops = () => [Head.hp, Head.name, Head.family].map((index) => column.getHead(index)!.y);
  const [bar, name] = tops();
  // The column starts at -(100 + 6) = -106. The bar takes 10 pixels and ends at -116, the name
  // takes 20 and ends at -136. The title and the guild have nothing to show and take no room.
  expect([bar, name]).toEqual([-116, -136]);
  of.basicInfo.familyInfo = own.familyInfo;
  column.updateInfo(of);
  expect(tops()).toEqual([-116, -136, -156]);
  // An empty name hides its part, so the guild moves down by 20 pixels into its place.
  column.setName('');
  expect(tops()[2]).toBe(-136);
});

// A player's name is escaped and keeps its tag as text. A monster's name may hold markup, so there
// the tag is read as such and disappears.
test.each([
  [RoleType.player, '<u>Eve'],
  [RoleType.monster, 'Eve'],
])('the name of a unit of kind %i stands there as "%s"', (roleType, shown) => {
  scene.enter();
  const plate = new NameBar();
  plate.setData(Object.assign(info({}), { roleType, name: '<u>Eve' }));
  expect((plate.children[0] as Label).text).toBe(shown);
});

test('a flag names its owner, and guild names with tags show as typed', () => {
  scene.enter(OPEN, 48);
  const plate = new SgzdFlagGsBar();
  const holder = (basics: Partial<BasicInfo>): unknown => {
    plate.setData(info(basics));
    // The label is the fourth child, after three pictures, and the owner is the second stretch of
    // its text.
    const { text, style } = (plate.children[3] as Label).textFlow[1]!;
    return [text, style?.textColor];
  };
  expect(holder({})).toEqual(['暂无', 0xafb7bd]);
  expect(holder({ sgzdFamilyId: 9, sgzdFamilyName: '<b>x' })).toEqual(['<b>x', FOE]);
  expect(holder({ sgzdFamilyId: 77, sgzdFamilyName: '云上' })).toEqual(['云上', 0xffb739]);
});

test('camp and rank tell the frame of a boss, and only as long as there is a battle', () => {
  const view = new BossTitleHpBarView();
  const look = (kind: number, id: number, campId: number) => {
    vi.mocked(asks.campBattle).mockReturnValue({ kind, camp: 1, rank: 0 });
    view.setData(info({ id, campId, hp: 30, maxhp: 20 }), true);
    return [view.imgKuang.source, view.imgHuawen.source, view.txtMonsName.textColor];
  };
  const [GREAT, COMMON] = [0xf65c20, FOE];
  // In kind 1 the first two ids of '11,12,13' are great bosses: 12 is at place 1 and great, 13 at
  // place 2 and common. Kind 2 has three, so there 13 is great as well.
  expect(look(1, 12, 1)).toEqual(['ltBoss_fb_pt01_png', 'ltBoss_ss_pt02_png', GREAT]);
  expect(look(1, 13, 1)).toEqual(['ltBoss_fb_lz01_png', 'ltBoss_ss_lz02_png', COMMON]);
  expect(look(2, 13, 2)).toEqual(['ltBoss_ss_pt01_png', 'ltBoss_fb_pt02_png', GREAT]);
  // In kind 3 each camp has its own list: boss 11 is third in that of camp 1 and common, but first
  // in that of camp 2 and great.
  expect(look(3, 11, 1)).toEqual(['ltBoss_fb_lz01_png', 'ltBoss_ss_lz02_png', COMMON]);
  expect(look(3, 11, 2)).toEqual(['ltBoss_ss_pt01_png', 'ltBoss_fb_pt02_png', GREAT]);
  // Kind 0 means that there is no battle yet, so the frame keeps the picture from the call before.
  expect(look(0, 13, 1)[0]).toBe('ltBoss_ss_pt01_png');
  // 30 of 20 points fill the bar just to its full 172 pixels, while the text gives the numbers as
  // they are.
  expect([view.txtMonsName.text, view.imgBar.width, view.txtHp.text]).toEqual(['魔将', 172, '30/20']);
  // Units may come before the battle is known.
  scene.stage.addChild(view);
  vi.mocked(asks.campBattle).mockReturnValue({ kind: 1, camp: 1, rank: 0 });
  // On the stage the view listens for this event and draws its last record anew: boss 13 of camp
  // 1, now in a battle of kind 1.
  observer.post(CAMP_BATTLE_ENTERED);
  expect(view.imgKuang.source).toBe('ltBoss_fb_lz01_png');
  view.removeSelf();
});

test('a tap on the sign over an NPC sends the hero there and opens its feature', () => {
  scene.enter();
  const hero = scene.hero(200, 500);
  const opened = vi.spyOn(linkModel, 'doLinkTo').mockReturnValue(true);
  // Takes a point on the map and turns it into one on the stage, where touches are reported.
  const tap = (x: number, y: number): void => {
    const at = map.scene.localToGlobal(x, y);
    scene.stage.touch.tap(at.x, at.y);
  };
  const plates = [1, 2, 3].map((id) => {
    const npc = Npc.create({ basicInfo: { id, onlyId: id } }, config.npc.get(id)!);
    npc.setBornPoint({ x: 500, y: 500 });
    map.units.addMapObj(npc);
    const plate = npc.head.getHead(Head.npc)!;
    return plate.visible && (plate.children[2] as Label).text;
  });
  // A name of two characters gets a space after each, one of three stays as it is, and an NPC
  // without a tag shows no sign.
  expect(plates).toEqual(['商 店 ', '比武场', false]);
  tap(550, 480);
  expect(map.touch.touchUnitId, 'beside his feet').toBe(0);
  // The sign is 120 pixels wide around x = 500, from 440 to 560, so both points lie just inside
  // it.
  for (const x of [445, 555]) {
    // Resets the target, so that the second tap has to find the NPC by itself.
    map.touch.touchUnitId = 0;
    tap(x, 350);
    expect(map.touch.touchUnitId, 'at an end of his sign').toBe(1);
  }
  // Right after the tap the hero is walking and nothing is open yet; the feature has to wait until
  // he arrives.
  expect([hero.isMove, opened.mock.calls]).toEqual([true, []]);
  scene.pass(2000);
  // He comes from the left and stops 50 pixels before the NPC at 500. The feature is module 2 from
  // the NPC's row.
  expect([Math.round(hero.x), opened.mock.calls]).toEqual([450, [[2]]]);
  // The hero is near enough now, so the same target opens the feature at once, without a walk.
  observer.post(TARGET_CHANGED, 1);
  expect(opened).toHaveBeenCalledTimes(2);
});

test('a typed name is shown as typed, over the hero and over its companions', () => {
  scene.enter();
  const hero = scene.hero();
  hero.roleInfo.name = '<b>A</b>';
  hero.updateInfo(hero.roleInfo);
  // Made after the hero got his new name, which the companion's plate puts before her own.
  const goddess = map.units.createOtherGoddes(hero, { id: 5, hp: 1, maxHp: 1 }, { name: 'g' });
  const plates = [hero, goddess].map(({ head }) => head.getHead(Head.name)!.children[0] as Label);
  expect(plates.map(({ text }) => text)).toEqual(['<b>A</b>', '<b>A</b>·g']);
});

test("a companion's name has the colour of its master in the guild war", () => {
  scene.enter(OPEN, 48);
  const goddess = map.units.createOtherGoddes(scene.hero(), { id: 5, hp: 1, maxHp: 1 }, { name: 'g' });
  // The colour is that of her leader, and the hero's own name is white in a guild war.
  expect((goddess.head.getHead(Head.name)!.children[0] as Label).textColor).toBe(0xfefffe);
});

test('players in the battle of two camps show camp and rank', () => {
  scene.enter(OPEN, 35);
  // The message says `junJieLvl`, but the record and `JunjieBar` use `JunJieLvl`; the rank shows
  // only if the one is carried over to the other.
  const playerInfo = { playerId: ann, name: 'Ann', campId: 2, junJieLvl: 3 };
  const players = [{ fighter: { player: { playerInfo } }, x: 1, y: 1 }];
  map.arpg.n_1061({ players, monsters: null } as unknown as Msg<1061>);
  const plate = map.units.getRole(ann)!.head.getHead(Head.campRank)!;
  expect((plate.children[0] as Label).text).toBe('暗影·[少尉]');
});

test("features give the hero's badges; one without a feature stays as the server has sent it", () => {
  scene.enter();
  const { roleInfo } = scene.hero();
  roleInfo.basicInfo.peerage = 4;
  vi.spyOn(asks, 'heroTitle').mockReturnValue(7);
  map.units.updateMyAvatarInfo(roleInfo, true);
  // Title and guild come from the answers set for `asks`. No answer is set for the peerage, so the
  // 4 in the record has to survive.
  expect(roleInfo.basicInfo).toMatchObject({ titleid: 7, peerage: 4, familyInfo: { name: '云上' } });
});

test('in a crowd the names of the hero and of those in front stay, and the others return when there is room', () => {
  // Three columns stand close together and the fourth far off. The first is the hero's, and `y`
  // grows with the index, so later ones stand further in front.
  const columns = [0, 10, 20, 300].map((x, i) => {
    const column = Object.assign(new RoleTitlePart(), { x, y: i });
    const info = Object.assign(new RoleInfo(), { name: '晨星旅人' });
    vi.spyOn(info, 'isMain', 'get').mockReturnValue(i === 0);
    column.updateInfo(info);
    column.showHead(Head.name);
    return column;
  });
  const shown = () => {
    thinOutNames(columns);
    // Names that give way become transparent but stay in their columns, so `alpha` tells the
    // result.
    return columns.map((column) => column.getHead(Head.name)!.alpha);
  };
  expect(shown()).toEqual([1, 0, 0, 1]);
  columns[0]!.x = -200;
  // With the hero gone, the second and third still overlap, and the one in front keeps its name.
  expect(shown()).toEqual([1, 0, 1, 1]);
  // No other name may lie over the bar below the hero's name.
  columns[0]!.showHead(Head.hp);
  Object.assign(columns[3]!, { x: -180, y: 15 });
  expect(shown()).toEqual([1, 0, 1, 0]);
  // No other name may lie over the hero's title.
  columns[3]!.y = -30;
  expect(shown()).toEqual([1, 0, 1, 1]);
  // Must be set before the title is shown, since `TitleBar` asks for the hero's title while it
  // takes in the record.
  vi.spyOn(asks, 'heroTitle').mockReturnValue(5);
  columns[0]!.showHead(Head.title);
  // A fixed size keeps the result independent of whether the title's picture has loaded.
  vi.spyOn(columns[0]!.getHead<TitleBar>(Head.title)!, 'shownSize', 'get').mockReturnValue({
    width: 190,
    height: 40,
  });
  expect(shown()).toEqual([1, 0, 1, 0]);
});

test("a boss's plate lets the hero and his companions be seen through it, but not strangers", () => {
  scene.enter();
  // The hero stands far from the plate, so that just the other unit can affect it; he is needed
  // for his id.
  const { onlyId } = scene.hero(900, 900);
  const boss = Object.assign(new RoleTitlePart(), { x: 500, y: 500 });
  boss.updateInfo(info({ id: 13, onlyId: 1 }));
  boss.showHead(Head.boss);
  const plate = boss.getHead(Head.boss)!;
  const alphaOver = (owerId: number, x = 500): number => {
    // Puts the other unit at a height where its name falls on the plate. `owerId` makes it the
    // hero's companion or, with 0, a stranger.
    const other = Object.assign(new RoleTitlePart(), { x, y: 500 + plate.y + 50 });
    other.updateInfo(info({ onlyId: 2, owerId }));
    other.showHead(Head.name);
    thinOutNames([boss, other]);
    return plate.alpha;
  };
  expect([alphaOver(onlyId!), alphaOver(0)]).toEqual([0.35, 1]);
  // The boss's head is at the left end of the plate.
  expect(alphaOver(onlyId!, 350)).toBe(0.35);
});

test('a name gives way at once when its unit walks past the hero', () => {
  scene.enter();
  scene.hero(500, 500).setName('星野旅人');
  const other = map.units.createPlayer({
    name: '烈焰女神',
    basicInfo: { id: 9, onlyId: 9, hp: 1, maxhp: 1 },
  });
  const alphaAt = (x: number): number => {
    other.setBornPoint({ x, y: 500 });
    // Lets the scene run for a moment, as the names are thinned out while it runs and not by the
    // move itself.
    scene.pass(120);
    return other.head.getHead(Head.name)!.alpha;
  };
  expect([alphaAt(900), alphaAt(510), alphaAt(900)]).toEqual([1, 0, 1]);
});

test("another player's guild over his head follows his record, also when he leaves it", () => {
  scene.enter();
  // Sends the same player again with a new name or guild, so the later calls test the update of a
  // unit that is already there.
  const tell = (name: string, family: object | null) => {
    const playerInfo = { playerId: ann, name, family };
    const players = [{ fighter: { player: { playerInfo } }, x: 1, y: 1 }];
    map.arpg.n_1061({ players, monsters: null } as unknown as Msg<1061>);
    const { head } = map.units.getRole(ann)!;
    return [Head.name, Head.family].map((part) => (head.getHead(part)!.children[0] as Label).text);
  };
  // The last message has no guild, and the old '[Oak]' must go while the new name comes in.
  expect([tell('Ann', null), tell('Ann', { id: 7, name: 'Oak', offer: 0 }), tell('Anna', null)]).toEqual([
    ['Ann', ''],
    ['Ann', '[Oak]'],
    ['Anna', ''],
  ]);
});
