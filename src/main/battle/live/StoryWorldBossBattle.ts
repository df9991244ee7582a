import { BattleKind, battleKinds } from '../battleKinds.ts';
import { ArpgBattle } from './ArpgBattle.ts';

/**
 * The world boss in the opening story. New players don't know yet how to choose a target, so the hero attacks by
 * itself.
 */
export class StoryWorldBossBattle extends ArpgBattle {
  override start(): void {
    super.start();
    this.autoFight = true;
  }
}

battleKinds.add(BattleKind.story, () => new StoryWorldBossBattle());
