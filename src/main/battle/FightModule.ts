import { fightTweens } from '#engine';
import { fightLoopMgr, Observer, observer } from '#pub';
import { plays } from '../core/plays.ts';
import { userModel } from '../core/UserModel.ts';
import { answerScene } from '../scene/asks.ts';
import type { Battle } from './Battle.ts';
import { NormalBattle } from './field/NormalBattle.ts';
import { stageBoss } from './field/stageBoss.ts';
import { round } from './round/RoundPlayer.ts';
import { SkillExtract } from './skill/SkillExtract.ts';

/** A battle has begun. */
export const BATTLE_ENTERED = 11;

export const BattleKind = {
  novice: 0,
  stage: 1,
  report: 2,
  live: 3,
  trial: 4,
  none: 5,
  team: 6,
} as const;
const STORY_BOSS = 25;

/** The battle that is being fought, and its speed. */
export class FightModule extends Observer {
  curBattle: Battle | null = null;
  private scale = 1;
  /** One battle of each kind, made when it is first needed. */
  private readonly battles = new Map<string, Battle>();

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
    const battle = this.battleOf(kind);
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
    const name = kind === BattleKind.live && userModel.playsType === STORY_BOSS ? 'story' : String(kind);
    const make = makers.get(name) ?? makers.get(String(kind));
    let battle = this.battles.get(name);
    if (!battle && make) this.battles.set(name, (battle = make()));
    return battle;
  }

  pause(): void {
    this.curBattle?.pause();
  }
  resume(): void {
    this.curBattle?.resume();
  }
}

const makers = new Map<string, () => Battle>([
  [String(BattleKind.novice), () => new NormalBattle()],
  [String(BattleKind.stage), () => new NormalBattle()],
]);

export const fightMgr = new FightModule();

plays.battle = {
  enter: (kind) => fightMgr.enterBattle(kind),
  exit: () => fightMgr.exitBattle(),
  resetAnger: () => {},
  clearBigSkills: () => {},
  clearIdleSkills: () => SkillExtract.clearGuaJiSkill(),
  dropActions: () => round.destroyAll(),
};

answerScene({
  enemyCount: () => fightMgr.curBattle?.enemyNum ?? 0,
  stageBoss: () => stageBoss.unit,
  playAction: (action, hitsOnly, moves, dir) => round.playRound(action, hitsOnly, moves, dir),
  addBuff: (buff) => round.buff.add(buff.target, buff),
});
