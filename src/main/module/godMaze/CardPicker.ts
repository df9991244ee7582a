import type { DisplayObject } from '#engine';
import { ColorUtil, observer } from '#pub';
import type { GodMazeEvent } from '#protocol/godMaze';
import type { ScaleButton } from '#common/controls/ScaleButton';
import { Component } from '#core/views/Component';
import { GOD_MAZE_CHANGED } from './events.ts';
import { godMazeModel } from './GodMazeModel.ts';

const MIDDLE_CARD = 1;
/** The scale of cards that aren't selected. */
const SMALL = 0.8;

/** One of the cards in a layout. */
export interface PickerCard extends Component {
  readonly img_select?: DisplayObject;
  itemIndex: number;
  selected: boolean;
}
interface Deal<C extends PickerCard, O> {
  readonly cards: readonly C[];
  readonly offers: readonly O[];
  readonly fill: (card: C, offer: O) => void;
  readonly confirm: ScaleButton;
  /** Called when the player confirms; `choice` is the number of the selected card, from 1 on. */
  readonly choose: (choice: number, card: C) => void;
  readonly cancel?: ScaleButton;
  /** How cards look that aren't selected; `small` by default. */
  readonly others?: 'small' | 'grey';
}

/** Offers three cards, of which the player chooses one. The middle one is selected at first. */
export class CardPicker extends Component {
  /**
   * For `onOpen`: returns the event as it is now, since the map may have drawn it some time ago.
   * The popup closes as soon as the event is done.
   */
  protected eventOf(event: GodMazeEvent | undefined): GodMazeEvent | undefined {
    if (!event) return undefined;
    const { eventId } = event;
    // The response to a choice that was made before the popup was opened again may come only now.
    observer.on(GOD_MAZE_CHANGED, () => godMazeModel.isDone(eventId) && this.close(), this);
    return godMazeModel.getEventInfoById(eventId) ?? event;
  }

  /** For `onOpen`: fills the cards and binds the buttons. */
  protected deal<C extends PickerCard, O>({
    cards,
    offers,
    fill,
    confirm,
    choose,
    cancel,
    others = 'small',
  }: Deal<C, O>): void {
    let selected: C | undefined;
    const select = (card: C): void => {
      if (card === selected) return;
      selected = card;
      for (const one of cards) mark(one, one === card, others);
    };
    for (const [i, card] of cards.entries()) {
      const offer = offers[i];
      card.itemIndex = i;
      card.visible = offer !== undefined;
      if (offer === undefined) continue;
      fill(card, offer);
      card.clk(() => select(card), this);
    }
    const first =
      cards.find((card, i) => card.visible && i === MIDDLE_CARD) ?? cards.find(({ visible }) => visible);
    if (first) select(first);
    confirm.showEffect = true;
    confirm.clk(() => selected && choose(selected.itemIndex + 1, selected), this);
    cancel?.clk(() => this.close(), this);
  }
}

function mark(card: PickerCard, on: boolean, others: 'small' | 'grey'): void {
  card.selected = on;
  if (card.img_select) card.img_select.visible = on;
  if (others === 'small') card.scale = on ? 1 : SMALL;
  else card.filters = on ? null : ColorUtil.FILTER_GRAY;
}
