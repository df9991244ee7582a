/*
 * Pairs each of a piece's own attributes with what its star adds to that attribute, and words the
 * addition for display.
 */
import { fill, lanTxt } from '#pub';
import { PropUtil, type PropVo } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import type { AbyssPiece } from './records.ts';
import { starRow } from './tables.ts';

/** An attribute of a piece, with what its star adds to it. */
export interface StarredProp {
  readonly prop: PropVo;
  readonly star: number;
  readonly bonus?: PropVo;
}

export function starredProps({ id, pos, star = 0 }: AbyssPiece): StarredProp[] {
  const bonuses = PropUtil.getPropVos(starRow(pos, star)?.prop);
  const props = PropUtil.getPropVos(config.equipHunting.get(id)?.prop);
  // Only the piece's own attributes make lines. At star 0 starRow finds no row, so there is no
  // star row to match against.
  return props.map((prop) => ({ prop, star, bonus: bonuses.find(({ key }) => key === prop.key) }));
}

export const bonusText = ({ star, bonus }: StarredProp): string =>
  bonus ? `(${fill(lanTxt.k_2621, star, ` +${bonus.valueStr}`).markup})` : '';
