import { config } from '#core/tables/config';
import { Play } from '#core/play/playTypes';

/** Consecutive stages that use the same groups of waves, one after the other and then from the first again. */
interface Run {
  /** The number of waves in all earlier runs. */
  readonly before: number;
  /** The number of waves in all earlier runs and this one. */
  readonly total: number;
  readonly firstStage: number;
  readonly lastStage: number;
  /** For each group of a turn, the number of waves from the beginning of the turn to the end of the group. */
  readonly ends: readonly number[];
}

const wavesOf = (groupId: number): readonly number[] => config.portGroup?.get(groupId)?.portMonster ?? [];

/** Counts the waves through all stages, from 1 on. */
export class WaveNumbers {
  /** The first wave that brings a monster, by the monster's id. */
  readonly firstWaveOf = new Map<number, number>();
  private readonly runs: Run[] = [];

  constructor() {
    const firstOfGroup = new Map<number, number>();
    let before = 0;
    for (const { chapter, portGroupId } of config.portChapter?.list ?? []) {
      const [firstStage, lastStage] = chapter;
      const stages = lastStage - firstStage + 1;
      const groups = portGroupId[1] - portGroupId[0] + 1;
      const ends: number[] = [];
      for (let i = 0; i < Math.min(stages, groups); i++) {
        const [id, earlier] = [portGroupId[0] + i, ends.at(-1) ?? 0];
        if (!firstOfGroup.has(id)) firstOfGroup.set(id, before + earlier + 1);
        ends.push(earlier + wavesOf(id).length);
      }
      const total =
        before + Math.floor(stages / groups) * (ends.at(-1) ?? 0) + (ends[(stages % groups) - 1] ?? 0);
      this.runs.push({ before, total, firstStage, lastStage, ends });
      before = total;
    }
    for (const { id, mapType } of config.portGroup?.list ?? []) {
      const first = firstOfGroup.get(id);
      if (first && mapType === Play.stage) this.noteMonsters(id, first);
    }
  }

  private noteMonsters(groupId: number, first: number): void {
    wavesOf(groupId).forEach((wave, i) => {
      const { boss, monster } = config.portMonster?.get(wave) ?? {};
      for (const id of [boss, monster])
        if (id && !this.firstWaveOf.has(id)) this.firstWaveOf.set(id, first + i);
    });
  }

  /** The stage of a wave; the last stage for waves beyond the tables. */
  stageOf(wave: number): number {
    const run = this.runs.find(({ total, before }) => wave <= total && total > before);
    if (!run) return this.runs.at(-1)?.lastStage ?? 0;
    const { before, firstStage, ends } = run;
    const [earlier, perTurn] = [Math.max(0, wave - before - 1), ends.at(-1)!];
    const turns = Math.floor(earlier / perTurn);
    return firstStage + turns * ends.length + ends.findIndex((end) => earlier % perTurn < end);
  }
}
