import { beforeAll } from 'vitest';
import { mapModule } from '#scene/map/MapModule';
// They register themselves: the battles, their results, and the goddesses whom the host names in every fight.
import '#battle/live/ArpgBattle';
import '#battle/report/ReportBattle';
import '#module/goddess/goddessHooks';
import '#module/result/BattleFailView';
import '#module/result/BattleWinView';
import '#module/result/WinListView';
import '#module/result/FailSameView';

/** After `useGame`, for tests that go into a play: the field is on the stage, and its fights run. */
export function useField(): void {
  beforeAll(() => mapModule.init());
}
