/*
 * Builds one gallery page from two sorts of samples: controls filled by a method call, and plain
 * layouts shown as they are. A call is only stored here as data; `act` makes it later, once the
 * part is on the stage. `registerSkins` gets the page as a layout under its export name.
 */
import type { SkinName } from '#engine';
import { pageOf, type Sample, sample } from './flow.ts';

const called = (is: string, w: number, h: number, method: string, ...args: readonly unknown[]): Sample =>
  sample(w, h, { is, calls: { [method]: args } });
const layout = (skin: SkinName, w: number, h: number): Sample => sample(w, h, { is: 'Component', skin });

/**
 * Numbers and texts with a comma go to `setRank` unchanged. Six cells of 80 fit on a line, so
 * these ten take two lines.
 */
const ranks = [1, 2, 3, 4, 12, 108, '4,10', '11,50', '101,200', '1001,2000'];

/** Places in rankings, heads, and marks above fighters. */
export const BadgesPage = pageOf({
  RankItemView: ranks.map((rank) => called('RankItemView', 80, 70, 'setRank', rank)),
  'RankItem1View and the other medals': [
    ...[1, 12, '4,10'].map((rank) => called('RankItem1View', 115, 50, 'setRank', rank)),
    ...[1, 2, 3].map((rank) => called('RankItemView', 70, 70, 'setRank', rank, 'ph_icn_0{0}_png')),
  ],
  'Heads: DressfaceView, MonsterFaceView': [
    ...[0, 1, 2, 3].map((frame, i) => called('DressfaceView', 100, 100, 'setHeadInfo', i + 1, frame)),
    called('DressfaceView', 100, 100, 'setHeadInfo', -1, 0),
    layout('MonsterFaceSkin', 120, 120),
    called('BlueInfoItemView', 80, 40, 'setData', { level: 3, yearly: 1, luxury: 0 }),
    called('BlueInfoItemView', 80, 40, 'setData', { level: 7, yearly: 0, luxury: 1 }),
  ],
  'Bosses, anger, deaths': [
    layout('BossTitleHpBarSkin', 280, 104),
    layout('BossTitleHpBar1Skin', 280, 90),
    layout('AngryBarSkin', 442, 40),
    layout('CombatModuleSkin', 430, 46),
    layout('DieInfoSkin', 316, 46),
    layout('NormalDieSkin', 411, 300),
  ],
});
