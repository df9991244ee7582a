/** The states of every button. The control itself gives way under the finger and turns grey while it is off. */
export const buttonStates = { up: {}, down: {}, disabled: {} } as const;

/** A button's text: its outline keeps it readable on every colour of buttons. */
export const caption = { is: 'label', id: 'labelDisplay', size: 24, color: 0xf8f2d4, bold: true, stroke: 1.6, strokeColor: 0x3a1430, align: 'center' } as const;

/** The picture that a button is given. */
export const iconPart = { is: 'image', id: 'iconDisplay' } as const;

export const middle = { cx: 0, cy: 0 } as const;
