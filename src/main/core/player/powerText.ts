import { StringUtil } from '#pub';

/** A power as screens write it: "1.15w". */
export const powerText = (power: number): string => StringUtil.getDigitString(power, 2, 4, false, 'w', 'y');
