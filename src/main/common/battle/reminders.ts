import type { CheckBox, DisplayObject, Label } from '#engine';
import { getLvstring } from '#core/player/levelText';

/** What every row of a list of reminders has. */
interface ReminderRow {
  readonly txtInfo1: Label;
  readonly txtInfo2: Label;
  readonly box1: CheckBox;
  /** A text that replaces the check boxes when there is nothing to choose. */
  readonly txtNo: DisplayObject;
}
interface Reminder {
  readonly name: string | undefined;
  readonly level: number;
  /** The player may fight the boss. */
  readonly isOpen: boolean;
  readonly isOn: boolean;
}

/** Shows a boss's name, and whether the player wants to be told when the boss is there again. */
export function showReminder(row: ReminderRow, { name, level, isOpen, isOn }: Reminder): void {
  row.txtInfo1.text = name ?? '';
  row.txtInfo2.text = getLvstring(level, 1);
  row.box1.visible = isOpen;
  row.txtNo.visible = !isOpen;
  row.box1.selected = isOn;
}
