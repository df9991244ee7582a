import type { FailSameView } from './FailSameView.ts';
import { beatenBy, FailSubView } from './FailSubView.ts';
import { fieldsOf, type ResultVo } from './ResultVo.ts';

const SECONDS = 10;

/**
 * The page of a loss with all parts of the common body, and a button to leave. Pages that only add something extend it.
 */
export class FailDefaultView extends FailSubView {
  override setData(_result: ResultVo): void {
    this.showExit(SECONDS);
  }

  protected override txtStr(body: FailSameView, result: ResultVo): void {
    const { name } = fieldsOf<{ name: string }>(result);
    const line = name ? beatenBy(name) : typeof result.data === 'string' && result.data;
    if (line) body.txtStr.textFlow = line;
    else super.txtStr(body, result);
  }
  protected override subViewDis(body: FailSameView, result: ResultVo): void {
    body.setData(result);
  }
}
