import { fightTweens } from '#engine';
import { fightLoopMgr, Observer, observer } from '#pub';
import { playHooks } from '#core/play/playHooks';
import { answerScene } from '#scene/asks';
import { userModel } from '#core/player/UserModel';
import { Play } from '#core/play/playTypes';
import { angerModel } from './anger/AngerModel.ts';
import type { Battle } from './Battle.ts';
import { BattleKind, battleKinds } from './battleKinds.ts';
import type { FightModel } from './FightModel.ts';
import { stageBoss } from './field/stageBoss.ts';
import { round } from './round/RoundPlayer.ts';
import { SkillExtract } from './skill/SkillExtract.ts';

/** A battle has begun. */
export const BATTLE_ENTERED = 11;

/** The battle that is being fought, and its speed. */
export class FightModule extends Observer {
  /** Handles the server's messages about fights; sets itself here when it loads. */
  model!: FightModel;
  curBattle: Battle | null = null;
  private scale = 1;
  /** One battle of each kind, made when it is first needed. */
  private readonly battles = new Map<number, Battle>();

  get battleType(): number | undefined {
    return this.curBattle?.fightType;
  }

  /** 2 is twice as fast. */
  get timeScale(): number {
    return this.scale;
  }
  set timeScale(scale: number) {
    if (!scale) return;
    this.scale = fightLoopMgr.scale = fightTweens.scale = scale;
  }

  enterBattle(kind: number): void {
    this.timeScale = 1;
    const isStory = kind === BattleKind.live && userModel.playsType === Play.storyBoss;
    const battle = this.battleOf(isStory ? BattleKind.story : kind);
    if (!battle) return;
    this.exitBattle();
    this.curBattle = battle;
    battle.fightType = kind;
    battle.start();
    observer.post(BATTLE_ENTERED);
  }
  exitBattle(): void {
    const { curBattle } = this;
    this.curBattle = null;
    curBattle?.end();
  }

  private battleOf(kind: number): Battle | undefined {
    let battle = this.battles.get(kind);
    const make = battleKinds.get(kind);
    if (!battle && make) this.battles.set(kind, (battle = make()));
    return battle;
  }

  /** The hero isn't fighting with others. */
  get isLeaveFight(): boolean {
    return this.curBattle?.isLeaveFight() ?? true;
  }

  pause(): void {
    this.curBattle?.pause();
  }
  resume(): void {
    this.curBattle?.resume();
  }
}

export const fightMgr = new FightModule();

playHooks.battle = {
  enter: (kind) => fightMgr.enterBattle(kind),
  exit: () => fightMgr.exitBattle(),
  // On the stage's field the client counts the anger, elsewhere the server.
  resetAnger: () => angerModel.reset(userModel.playsType === Play.stage),
  clearSkills: () => SkillExtract.clearGuaJiSkill(),
  guideJoins: () => fightMgr.curBattle?.guideJoins(),
  dropActions: () => round.destroyAll(),
};

answerScene({
  enemyCount: () => fightMgr.curBattle?.enemyNum ?? 0,
  stageBoss: () => stageBoss.unit,
  playAction: (action, hitsOnly, moves, dir) => round.playRound(action, hitsOnly, moves, dir),
  addBuff: (buff) => round.buff.add(buff.target, buff),
});
