import { loopMgr } from '#pub';
import type { BossHpBarView } from '#battle/display/BossHpBarView';
import type { NormalDieView } from '#battle/display/DeathPanel';
import { FightDisplay } from '#battle/display/FightDisplay';
import { attack, heroIsIdle } from '#battle/display/targets';
import { common, commonNum } from '#core/tables/config';
import { familyModel, GuildConstant } from '#module/guild/FamilyModel';
import type { Role } from '#scene/unit/Role';
import { map } from '#scene/world';

const CHECK = 500;

/** The base of the displays over the guild's fights: the boss's life, an idle hero who goes for it, and the way back to life. */
export class GuildFightDisplay extends FightDisplay {
  declare bossBar: BossHpBarView;
  declare dieGrp: NormalDieView;
  /** Layers of the boss's bar. */
  protected readonly layers: number | undefined = undefined;
  private shownBoss = 0;

  override onToStage(): void {
    super.onToStage();
    this.shownBoss = 0;
    this.dieGrp.watch({
      wait: () => commonNum(GuildConstant.revivalWait),
      cost: () => common(GuildConstant.revivalCost),
    });
    loopMgr.loop(this.checkBoss, this, CHECK, true);
  }

  /** The living boss whose life is shown. */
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
