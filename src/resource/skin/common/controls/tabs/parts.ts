import { COLOR } from '../../colors.ts';
import { caption } from '../buttons/parts.ts';

/** Text colours of tabs: chosen, and all others. */
const CHOSEN = 0xfce4ba;
const OTHER = COLOR.quiet;

/** A tab's text. The control writes its label over the sample. */
export const tabLabel = { ...caption, size: 22, color: OTHER, bold: false, stroke: 0 } as const;

/** What the label looks like on the chosen tab. */
export const chosenLabel = (color: number = CHOSEN) => ({ color, bold: true, stroke: 1.6 }) as const;

/** A name that lies on a picture. */
export const nameLabel = { ...caption, size: 22, color: 0xffedcd } as const;

/** Tabs that show no picture still have the part, for the code that fills it. */
export const noIcon = { is: 'image', id: 'iconDisplay', visible: false } as const;
