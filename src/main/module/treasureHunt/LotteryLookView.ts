import { View } from '#core/views/View';
import { lotteryModel } from './LotteryModel.ts';

/** The groups of the preview. */
const Group = { best: 1, others: 2 } as const;

/** Lists all rewards of the hunt. */
export class LotteryLookView extends View('LotteryLookSkin') {
  override onOpen(): void {
    this.list.setDataArr(lotteryModel.getShowItmesByMass(Group.best));
    this.listRwd.setDataArr(lotteryModel.getShowItmesByMass(Group.others));
  }
}
