import { BattleKind, battleKinds } from '../battleKinds.ts';
import { ArpgBattle } from './ArpgBattle.ts';

/** The world boss whom a newcomer meets in the story. He doesn't know yet how to choose a target, so the hero does. */
export class StoryWorldBossBattle extends ArpgBattle {
  override start(): void {
    super.start();
    this.autoFight = true;
  }
}

battleKinds.add(BattleKind.story, () => new StoryWorldBossBattle());
