import { Registry } from '../Registry.ts';
import type { ViewClass } from '../views/ShowOpt.ts';

/** A small view of a feature's own in the column at the right, such as its place in a running competition. */
export interface ColumnEntry {
  /** The name by which guides find the view, such as "_experView". */
  readonly name: string;
  readonly view: ViewClass | keyof ZevClasses;
  /** Checked again when buttons come or go, when conditions change, and on the next day. */
  shows(): boolean;
  /** The module to which the entry leads now. Its own button then stays away. */
  moduleId?(): number;
}
export const columnEntries = new Registry<string, ColumnEntry>('Entry of the right column');
export const addColumnEntry = (entry: ColumnEntry): void => columnEntries.add(entry.name, entry);
