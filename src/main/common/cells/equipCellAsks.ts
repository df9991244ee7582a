import type { ForgeInfo } from '#protocol/forge';
import { questions } from '#core/questions';

/** What the cell of an equipment part asks features, with the default answers. */
export const equipCellAsks = {
  forgeOf: (_pos: number): ForgeInfo | undefined => undefined,
  refineStage: (_pos: number): number => 0,
  /** Whether a piece of an orange suit is active. */
  isSuitPieceActive: (_suit: number, _part: number): boolean => false,
  canActivateSuitPiece: (_suit: number, _part: number): boolean => false,
};

/**
 * Features answer when they load: `answerEquipCell({ refineStage: (pos) => refineModel.getRefineInfoByPos(pos) })`.
 */
export const answerEquipCell = questions('equipCell', equipCellAsks);
