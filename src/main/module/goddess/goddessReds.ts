import { Registry } from '#core/Registry';

interface RedRule {
  readonly check: (godId: number) => boolean;
  /** Counts for those alone who fight beside the hero. */
  readonly onlyTeam?: boolean;
}

/**
 * What else makes a goddess's dot red. Each way to make her stronger adds its own rule:
 *
 *     goddessReds.add('jewelry', { check: (id) => godDessJewelryModel.getJewelryRed(id), onlyTeam: true });
 */
class GoddessReds extends Registry<string, RedRule> {
  constructor() {
    super('Red of goddesses by');
  }
  isRed(godId: number, inTeam: boolean): boolean {
    return this.values.some(({ check, onlyTeam }) => (inTeam || !onlyTeam) && check(godId));
  }
}

export const goddessReds = new GoddessReds();
