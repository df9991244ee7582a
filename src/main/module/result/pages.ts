import { findClass } from '#engine';
import { playOf } from '#battle/play/playRecords';
import { FailDefaultView } from '#battle/result/FailDefaultView';
import type { FailSubView } from '#battle/result/FailSubView';
import type { WinSubView } from '#battle/result/WinSubView';
import type { ViewClass } from '#core/views/ShowOpt';
import { Play } from '#core/play/playTypes';
import { FailCityView } from './FailCityView.ts';
import { FailSgzdView } from './FailSgzdView.ts';
import { TreasureView } from './TreasureView.ts';
import { WinBraveView } from './WinBraveView.ts';
import { WinDefaultView } from './WinDefaultView.ts';

// Pages that several features share, by play type. A page that a play's record names comes first.

const WINS: Readonly<Record<number, ViewClass<WinSubView>>> = {
  [Play.goddessTrial]: WinBraveView,
  [Play.tower]: WinBraveView,
  [Play.guildTrial]: TreasureView,
  [Play.treasureBay]: TreasureView,
  [Play.festivalBoss]: TreasureView,
};
const LOSSES: Readonly<Record<number, ViewClass<FailSubView>>> = {
  [Play.city]: FailCityView,
  [Play.guildWar]: FailSgzdView,
  [Play.crossGuildWar]: FailSgzdView,
};

/** Bosses that somebody owns: their page lies with the world bosses, and reads a `BossResult` as the result's data. */
const OWNED: readonly number[] = [Play.abyss, Play.crossAbyss, Play.crossBattlefield];
const ownedPage = (play: number): ViewClass<WinSubView> | undefined =>
  OWNED.includes(play) ? (findClass('WinBossView') as ViewClass<WinSubView> | undefined) : undefined;

/** The ladder across servers has the arena's pages. */
const ladderPage = <V extends WinSubView | FailSubView>(
  play: number,
  name: string,
): ViewClass<V> | undefined =>
  play === Play.crossLadder ? (findClass(name) as ViewClass<V> | undefined) : undefined;

export const createWinPage = (play: number): WinSubView =>
  new (
    playOf(play).winPage ??
    WINS[play] ??
    ownedPage(play) ??
    ladderPage<WinSubView>(play, 'WinLadderView') ??
    WinDefaultView
  )();
export const createFailPage = (play: number): FailSubView =>
  new (
    playOf(play).failPage ??
    LOSSES[play] ??
    ladderPage<FailSubView>(play, 'FailLadderView') ??
    FailDefaultView
  )();
