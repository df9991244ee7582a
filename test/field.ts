import { beforeAll } from 'vitest';
import type { BattleWinView } from '#battle/result/BattleWinView';
import { ui } from '#core/views/UIMgr';
import { mapModule } from '#scene/map/MapModule';
// These files register themselves: the battles with their displays and results, and the goddesses and pets, which the
// host names in every fight.
import '#battle/buffs/CrossBuffGridView';
import '#battle/buffs/FamilySLBuffRender';
import '#battle/display/BossHpBarView';
import '#battle/display/BossTargetView';
import '#battle/display/DeathPanel';
import '#battle/display/DieInfoContent';
import '#battle/display/ExitCountdownView';
import '#battle/display/SceneTargetsListView';
import '#battle/live/ArpgBattle';
import '#battle/report/ReportBattle';
import '#battle/skip/SkipBoxView';
import '#module/goddess/goddessHooks';
import '#module/pet/petHooks';
import '#battle/result/BattleFailView';
import '#battle/result/BattleWinView';
import '#battle/result/WinListView';
import '#battle/result/FailSameView';
import type { TestGame } from './game.ts';

/** Call this after `useGame` in tests that enter a play: it puts the field on the stage and lets its fights run. */
export function useField(): void {
  beforeAll(() => mapModule.init());
}

/** Lets the fight go on until its result shows, and returns that screen. */
export async function fightResult<V = BattleWinView>(game: TestGame): Promise<V> {
  for (let second = 0; second < 300; second++) {
    const screen = ui.popups.find((view) => 'grpContent' in view);
    if (screen) return screen as V;
    game.frames(1000);
    await game.settle();
  }
  throw new Error('The fight has no end');
}
