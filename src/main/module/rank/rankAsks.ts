import type { GoddessInfo } from '#protocol/goddess';
import type { PropSource } from '#core/player/PropUtil';
import { questions } from '#core/questions';

/**
 * Questions about the jewelry of another player's goddess, with the answers that hold while that feature is missing.
 */
export const rankAsks = {
  /** The attributes that the jewelry gives the goddess's owner. */
  jewelryHeroProps: (_goddess: GoddessInfo): PropSource => null,
  /** The attributes that it gives the goddess. */
  jewelryGodProps: (_goddess: GoddessInfo): PropSource => null,
};

/** For features: `answerRank({ jewelryHeroProps: (goddess) => godJewelryItemModel.getGodJewelryProp(goddess) })`. */
export const answerRank = questions('rank', rankAsks);
