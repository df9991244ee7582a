import type { Markup } from '#pub';
import { Row } from '#core/views/Row';

/** A row of a log with a time and a text. Features say how their records become both. */
export abstract class TimeTextRow<T> extends Row('TimeTextSkin')<T> {
  protected abstract timeOf(record: T): string;
  protected abstract textOf(record: T): Markup;

  protected override dataChanged(): void {
    this.lbl_time.text = this.timeOf(this.data);
    this.lbl_des.textFlow = this.textOf(this.data);
  }
}
