import { observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { config } from '#core/tables/config';
import { answerStage } from '#module/stage/stageAsks';
import { CHRONICLE_CHANGED } from './events.ts';

/** The chronicles of the chapters. */
export class JigsawModel extends BaseModel {
  /** The ids of the collected chips. */
  chips: readonly number[] = [];

  n_5201({ chips }: Msg<5201>): void {
    this.chips = chips;
    observer.post(CHRONICLE_CHANGED);
  }

  getGroupIds(): number[] {
    return [...new Set(config.jigsaw?.list.map(({ group }) => group))];
  }
  /** The page of a chronicle in the book; 0 for none. */
  puzzleIndex(groupId: number): number {
    return Math.max(0, this.getGroupIds().indexOf(groupId));
  }
}

export const jigsawModel = new JigsawModel();

answerStage({ chips: () => jigsawModel.chips, puzzleIndex: (groupId) => jigsawModel.puzzleIndex(groupId) });
