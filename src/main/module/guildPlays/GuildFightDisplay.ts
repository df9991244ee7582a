import { loopMgr } from '#pub';
import type { BossHpBarView } from '#battle/display/BossHpBarView';
import type { NormalDieView } from '#battle/display/DeathPanel';
import { FightDisplay } from '#battle/display/FightDisplay';
import { attack, heroIsIdle } from '#battle/display/targets';
import { common, commonNum } from '#core/tables/config';
import { familyModel, GuildConstant } from '#module/guild/FamilyModel';
import type { Role } from '#scene/unit/Role';
import { map } from '#scene/world';

const CHECK_MS = 500;

/**
 * The base of the displays over fights against guild bosses. It shows the boss's hit points and the panel of a dead
 * player, and lets an idle hero attack the boss.
 */
export class GuildFightDisplay extends FightDisplay {
  declare bossBar: BossHpBarView;
  declare dieGrp: NormalDieView;
  /** How many bars the boss's hit points are split into; `undefined` for the usual number. */
  protected readonly layers: number | undefined = undefined;
  private shownBoss = 0;

  override onToStage(): void {
    super.onToStage();
    this.shownBoss = 0;
    this.dieGrp.watch({
      wait: () => commonNum(GuildConstant.revivalWait),
      cost: () => common(GuildConstant.revivalCost),
    });
    loopMgr.loop(this.checkBoss, this, CHECK_MS, true);
  }

  /** The boss whose hit points are shown, while it lives. */
  protected findBoss(): Role | undefined {
    const boss = map.units.getRole(familyModel.boss.bossOnlyID);
    return boss?.isDead ? undefined : boss;
  }

  protected checkBoss(): void {
    const boss = this.findBoss();
    const id = boss?.onlyId ?? 0;
    this.bossBar.visible = !!boss;
    if (boss && id !== this.shownBoss) this.bossBar.follow(boss, this.layers);
    this.shownBoss = id;
    if (id && heroIsIdle(id)) attack(id);
  }
}
