import type { Label } from './Label.ts';
import type { TextRun } from './style.ts';

/**
 * Every text passes through here on its way into a label. The shared library puts its own functions in: texts that
 * are fetched by an id, words that some versions must not show.
 */
export const textHooks = {
  /**
   * Gives the text that the label shows for a plain text; null leaves the label as it is, because the text comes later.
   */
  text: (_label: Label, text: string): string | null => text,
  /** Gives the runs that the label shows for runs or for a marked-up text; null as above. */
  flow: (_label: Label, flow: string | readonly TextRun[]): readonly TextRun[] | null =>
    typeof flow === 'string' ? null : flow,
  /** Returns the colour in which letters of this colour are drawn. Outlined letters are those on pictures. */
  colour: (colour: number, _outlined: boolean): number => colour,
};
