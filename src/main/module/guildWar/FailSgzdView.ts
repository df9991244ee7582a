import { lanTxt } from '#pub';
import { beatenBy, FailSubView } from '#battle/result/FailSubView';
import { resultCountdown } from '#battle/result/resultCountdown';
import { fieldsOf, type ResultVo } from '#battle/result/ResultVo';
import { View } from '#core/views/View';
import type { FailSameView } from '#battle/result/FailSameView';

interface Death {
  /** Seconds until the hero revives for free. */
  readonly duration: number;
  readonly name: string;
}

/** Shown when the hero has died in a guild war: `clickFun` buys his revival, `endFun` asks for the free one. */
export class FailSgzdView extends View('FailSgzdSkin', FailSubView) {
  override setData(result: ResultVo): void {
    const { clickFun, endFun } = result;
    const { duration = 0 } = fieldsOf<Death>(result);
    this.btnReborn.label = lanTxt.k_806;
    this.btnReborn.clk(() => clickFun?.(), this);
    // The countdown writes "秒" after the number itself.
    const text = lanTxt.k_808.replace(')秒', ')');
    resultCountdown(this, this.btnTm.labelDisplay, duration, text, () => endFun?.());
  }

  protected override txtStr({ txtStr }: FailSameView, result: ResultVo): void {
    txtStr.textFlow = beatenBy(fieldsOf<Death>(result).name);
  }
  protected override subViewDis(body: FailSameView, result: ResultVo): void {
    body.setData(result);
  }
  /** Closing the page sends nothing: the war goes on, and only a tap on the button buys the revival. */
  override netSenderPost(): void {}
}
