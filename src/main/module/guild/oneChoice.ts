import { type CheckBox, Ev } from '#engine';

/**
 * Shows the first `count` boxes without a tick, and lets the player tick one at a time. `allows` may refuse a box. The
 * returned function gives the index of the ticked box, or -1.
 */
export function oneChoice(
  boxes: readonly CheckBox[],
  count: number,
  owner: object,
  allows: (index: number) => boolean = () => true,
): () => number {
  boxes.forEach((box, index) => {
    box.visible = index < count;
    box.selected = false;
    const changed = (): void => {
      if (!box.selected) return;
      for (const other of boxes) other.selected = other === box && allows(index);
    };
    box.on(Ev.CHANGE, changed, owner);
  });
  return () => boxes.findIndex(({ selected }) => selected);
}
