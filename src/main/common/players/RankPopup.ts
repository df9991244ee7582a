import type { EventType, Label, List } from '#engine';
import { type Markup, observer } from '#pub';
import { BaseRender } from '#core/views/BaseRender';
import { Component } from '#core/views/Component';
import type { RankItemView } from './RankItemView.ts';
import { fitText } from '../controls/texts/fitText.ts';

/** A row of a ranking. */
export interface RankLine {
  /** Shown as a badge in the first column, before the texts. */
  readonly rank?: number;
  readonly texts: readonly string[];
  readonly isOwn?: boolean;
}

export interface RankTable<T> {
  rows(): readonly T[];
  /** Event after which the rows are read again. */
  readonly changed?: EventType;
  /** The line about the player himself. */
  own?(): string | Markup;
}

/** The colour of a line in a ranking, where the player's own stands out. */
export const lineColour = (isOwn = false): number => (isOwn ? 0x9cf05a : 0xfef3d3);

/** A row with any of the layouts that `rankRow` makes. */
export class RankLineRender extends BaseRender<RankLine> {
  declare rankItem: RankItemView;

  protected override dataChanged(): void {
    const { rank, texts, isOwn } = this.data;
    this.rankItem.visible = rank !== undefined;
    this.rankItem.setRank(rank);
    for (const [i, text] of (rank === undefined ? texts : ['', ...texts]).entries()) {
      const label = Reflect.get(this, `txtInfo${i + 1}`) as Label;
      label.textColor = lineColour(isOwn);
      fitText(label, text, label.width);
    }
  }
}

/** The base of popups whose layout is a `rankPopup`. */
export class RankPopup extends Component {
  declare txtEmpty: Label;
  declare txtOwn: Label;

  /** Call it in `onOpen`. */
  protected showTable<T>(list: List<T>, table: RankTable<T>): void {
    const draw = (): void => {
      const rows = table.rows();
      list.setDataArr(rows);
      this.txtEmpty.visible = !rows.length;
      this.txtOwn.textFlow = table.own?.() ?? '';
    };
    if (table.changed !== undefined) observer.on(table.changed, draw, this);
    draw();
  }
}
