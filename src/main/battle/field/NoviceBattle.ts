import { DirUtil } from '#scene/move/DirUtil';
import type { Monster } from '#scene/unit/Monster';
import { map, myPlayer } from '#scene/world';
import { BaseAI } from '../ai/BaseAI.ts';
import { PlayerAI } from '../ai/PlayerAI.ts';
import { battleAsks } from '../asks.ts';
import { BattleKind, battleKinds } from '../battleKinds.ts';
import { NormalBattle } from './NormalBattle.ts';

/** Pixels that the novice goddess stays from the hero at most, while there is nobody to fight. */
const NEAR = 220;

/** The fight on the novice map. It has no waves, no boss and no other players: the quest brings its monsters. */
export class NoviceBattle extends NormalBattle {
  override createBoss(): void {}
  override createNewMonsters(): void {}
  protected override createRobot(): void {}
  protected override checkAddMonster(): void {}

  /** Makes `count` monsters of one wave of a stage group. They don't come back. */
  createPortMonster(groupId: number, index: number, count: number): Monster[] {
    const wave = battleAsks.waveOf(groupId, index);
    return wave ? this.monsters.spawn({ ...wave, limit: count, refresh: false }, index) : [];
  }

  override update(): void {
    this.guideLeaves();
    this.guideJoins();
    super.update();
    this.guideKeepsUp();
  }

  override guideJoins(): void {
    const guide = map.units.getXinShouGod();
    if (!guide || !myPlayer || this.guideTeam[guide.onlyId!]) return;
    if (DirUtil.getDistance(guide, myPlayer) > NEAR) guide.setBornPoint(DirUtil.getGodesBornPos(myPlayer));
    super.guideJoins();
  }
  private guideKeepsUp(): void {
    const guide = map.units.getXinShouGod();
    if (!guide || !myPlayer || guide.isMove || this.enemyNum) return;
    if (DirUtil.getDistance(guide, myPlayer) > NEAR) guide.search(DirUtil.getGodesBornPos(myPlayer));
  }
  /** Once the newcomer's goddess has left, the hero looks for enemies itself. */
  private guideLeaves(): void {
    const gone = Object.values(this.guideTeam).find(({ role }) => !role);
    if (!gone || !myPlayer) return;
    this.removeAIById(gone.id);
    this.removeAIById(myPlayer.onlyId!);
    this.selfTeam[myPlayer.onlyId!] = BaseAI.create(PlayerAI, myPlayer, this);
  }
}

battleKinds.add(BattleKind.novice, () => new NoviceBattle());
