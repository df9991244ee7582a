import { type PropSource, PropUtil } from '#core/player/PropUtil';
import type { HomeLevelRow } from './tables.ts';

/** The picture with a level's name. */
export const levelPicture = (row: HomeLevelRow | undefined): string =>
  `xwzsd_txt_0${row?.pictureid ?? 0}_png`;

/** The attributes of a level, all with the value 0: shown before the first level is reached. */
export const zeroed = (row: HomeLevelRow | undefined): PropSource =>
  PropUtil.switchPropValueZero(PropUtil.getPropKvDatas(row?.prop));
