import type { GoddessInfo } from '#protocol/goddess';
import type { PropSource } from '#core/player/PropUtil';
import { questions } from '#core/questions';

/** What the details of another player ask of the jewelry that one of his goddesses wears. */
export const rankAsks = {
  /** What it gives her master, and what it gives her. */
  jewelryHeroProps: (_goddess: GoddessInfo): PropSource => null,
  jewelryGodProps: (_goddess: GoddessInfo): PropSource => null,
};

/** For features: `answerRank({ jewelryHeroProps: (goddess) => godJewelryItemModel.getGodJewelryProp(goddess) })`. */
export const answerRank = questions('rank', rankAsks);
