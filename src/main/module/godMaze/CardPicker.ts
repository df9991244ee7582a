import type { DisplayObject } from '#engine';
import { ColorUtil, observer } from '#pub';
import type { GodMazeEvent } from '#protocol/godMaze';
import type { ScaleButton } from '#common/controls/ScaleButton';
import { Component } from '#core/views/Component';
import { GOD_MAZE_CHANGED } from './events.ts';
import { godMazeModel } from './GodMazeModel.ts';

const MIDDLE = 1;
const BEHIND = 0.8;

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
  /** With the number of the chosen card, from 1 on. */
  readonly choose: (choice: number, card: C) => void;
  readonly cancel?: ScaleButton;
  /** How the others step back; they are smaller unless said. */
  readonly others?: 'small' | 'grey';
}

/** Offers three cards of which the player takes one: first the one in the middle. */
export class CardPicker extends Component {
  /** For `onOpen`: the event as it is now, and not as the map last drew it. */
  protected eventOf(event: GodMazeEvent | undefined): GodMazeEvent | undefined {
    if (!event) return undefined;
    const { eventId } = event;
    // The answer to an earlier choice may come only now.
    observer.on(GOD_MAZE_CHANGED, () => godMazeModel.isDone(eventId) && this.close(), this);
    return godMazeModel.getEventInfoById(eventId) ?? event;
  }

  /** For `onOpen`. */
  protected deal<C extends PickerCard, O>({
    cards,
    offers,
    fill,
    confirm,
    choose,
    cancel,
    others = 'small',
  }: Deal<C, O>): void {
    let chosen: C | undefined;
    const select = (card: C): void => {
      if (card === chosen) return;
      chosen = card;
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
      cards.find((card, i) => card.visible && i === MIDDLE) ?? cards.find(({ visible }) => visible);
    if (first) select(first);
    confirm.showEffect = true;
    confirm.clk(() => chosen && choose(chosen.itemIndex + 1, chosen), this);
    cancel?.clk(() => this.close(), this);
  }
}

function mark(card: PickerCard, on: boolean, others: 'small' | 'grey'): void {
  card.selected = on;
  if (card.img_select) card.img_select.visible = on;
  if (others === 'small') card.scale = on ? 1 : BEHIND;
  else card.filters = on ? null : ColorUtil.FILTER_GRAY;
}
