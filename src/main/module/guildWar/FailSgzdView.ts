import { lanTxt } from '#pub';
import { beatenBy, FailSubView } from '#battle/result/FailSubView';
import { resultCountdown } from '#battle/result/resultCountdown';
import { fieldsOf, type ResultVo } from '#battle/result/ResultVo';
import { View } from '#core/views/View';
import type { FailSameView } from '#battle/result/FailSameView';

interface Death {
  /** Seconds until the hero rises for nothing. */
  readonly duration: number;
  readonly name: string;
}

/** The hero has fallen in a guild war: `clickFun` buys his revival, and `endFun` asks for it after the wait. */
export class FailSgzdView extends View('FailSgzdSkin', FailSubView) {
  override setData(result: ResultVo): void {
    const { clickFun, endFun } = result;
    const { duration = 0 } = fieldsOf<Death>(result);
    this.btnReborn.label = lanTxt.k_806;
    this.btnReborn.clk(() => clickFun?.(), this);
    // The countdown brings its unit along.
    const text = lanTxt.k_808.replace(')秒', ')');
    resultCountdown(this, this.btnTm.labelDisplay, duration, text, () => endFun?.());
  }

  protected override txtStr({ txtStr }: FailSameView, result: ResultVo): void {
    txtStr.textFlow = beatenBy(fieldsOf<Death>(result).name);
  }
  protected override subViewDis(body: FailSameView, result: ResultVo): void {
    body.setData(result);
  }
  /** The war goes on, and nothing is bought without a tap. */
  override netSenderPost(): void {}
}
