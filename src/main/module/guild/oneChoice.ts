import { type CheckBox, Ev } from '#engine';

/**
 * Shows so many of the boxes, all cleared, and lets one at most be ticked. `allows` may refuse a box. The result tells
 * which one is ticked, -1 for none.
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
