import { netSender } from '#pub';
import { userModel } from '#core/player/UserModel';
import type { ResultVo } from './BattleWinFailModel.ts';

/** Ends a play when its result was seen. */
export class ResultEnd {
  /** Play that the result was shown in: from another one, nobody has to be led away. */
  private readonly play = userModel.playsType;

  private isDone = false;

  constructor(private readonly result: ResultVo) {}

  /** The next play closes all popups, this one again among them. */
  run(): void {
    if (this.isDone) return;
    this.isDone = true;
    const { clickFun, endFun, isSkip } = this.result;
    const end = clickFun ?? endFun;
    if (end) end();
    else if (!isSkip && userModel.playsType === this.play) netSender.c_1053();
  }
}
