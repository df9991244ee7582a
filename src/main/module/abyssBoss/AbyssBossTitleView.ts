import { WHOLE } from '#core/tables/rates';
import { CDUtil, fill, lanTxt, MovieClip, objPool, TypeUtil } from '#pub';
import { svrTmModel } from '#core/time/SvrTmModel';
import { getLvstring } from '#core/player/levelText';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { abyssModel } from './AbyssBossModel.ts';
import { BossStatus } from './ids.ts';

/** The body that stands for a dead boss. */
const TOMBSTONE = 1999;
/** Widths of the full bars. */
const LIFE = 201;
const SHIELD = 161;
/** Where the condition stands, below the lowest bar. */
const CONDITION = { belowLife: 60, belowShield: 81 };
const STATE_SIZE = { life: 15, countdown: 19 } as const;
const MAX_IDLE = 20;
/** Small enough not to cover the numbers of the bars. */
const SWORDS = { url: 'sj_swordicon', scale: 0.5, y: 45 };

/** The figure below a title. */
export interface TitleOwner {
  /** Shows this body; `isDead` for a tombstone. */
  wear(resource: number, isDead: boolean): void;
}

/**
 * The title over a boss of the abyss: his name, life and shield, the time of his revival, and what the player lacks
 * to fight him.
 */
export class AbyssBossTitleView extends View('AbyssBossTitleSkin') {
  ower: TitleOwner | null = null;
  private groupId = 0;

  static create(ower: TitleOwner): AbyssBossTitleView {
    return Object.assign(objPool.pop<AbyssBossTitleView>(AbyssBossTitleView), { ower });
  }
  /** Takes the title off its figure, and keeps it for another one. */
  recycle(): void {
    this.removeSelf();
    this.groupId = 0;
    this.ower = null;
    objPool.push(this, MAX_IDLE);
  }

  override onCreate(): void {
    this.barGrp.mask = { x: 0, y: 0, width: LIFE, height: this.barGrp.height };
  }
  override onOpen(): void {
    this.onRefresh();
  }
  override destroy(): void {
    CDUtil.ins.remove(this.txtBossState);
  }

  set percent(share: number) {
    this.imgBar.width = Math.floor(LIFE * share);
  }

  /** The height down to the last visible row. */
  get shownHeight(): number {
    const { infoBg, modunGrp, condiGrp } = this;
    const last = [condiGrp, modunGrp].find(({ visible }) => visible) ?? infoBg;
    return last.y + last.height;
  }

  onRefresh(): void {
    if (this.groupId) this.setData(this.groupId);
  }

  setData(groupId: number): void {
    const { name = '', lv = 0, res = 0 } = abyssModel.getBossCfg(groupId) ?? {};
    const isDead = abyssModel.getBossInfo(groupId)?.status === BossStatus.dead;
    this.groupId = groupId;
    this.txtBossName.text = `${name} [${getLvstring(lv, 1)}]`;
    this.condiGrp.visible = !abyssModel.checkCanBoss(groupId);
    this.txtCondition.textFlow = conditionOf(groupId);
    this.x = -Math.floor(this.width / 2);
    this.y = 0;
    this.showState(groupId);
    this.ower?.wear(isDead ? TOMBSTONE : res, isDead);
  }

  private showState(groupId: number): void {
    const { txtBossState, txtModun } = this;
    const info = abyssModel.getBossInfo(groupId);
    const full = abyssModel.getMaxShieldHp(groupId);
    const { rate = 0, status, rebirthTime = 0, shieldHp = 0 } = info ?? {};
    const isFought = status === BossStatus.fought;
    CDUtil.ins.remove(txtBossState);
    this.percent = rate / WHOLE;
    // The countdown of a dead boss takes the place of its empty bar.
    this.barGrp.visible = this.imgBarFrame.visible = status !== BossStatus.dead;
    txtBossState.size = status === BossStatus.dead ? STATE_SIZE.countdown : STATE_SIZE.life;
    this.modunGrp.visible = !!info && full > 0;
    this.condiGrp.y = this.modunGrp.visible ? CONDITION.belowShield : CONDITION.belowLife;
    const shield = full && Math.min(1, shieldHp / full);
    this.imgMobar.width = info ? shield * SHIELD : SHIELD;
    txtModun.text = info ? `${shield > 0 ? Math.max(1, Math.floor(100 * shield)) : 0}%` : '';
    txtBossState.text = info && status !== BossStatus.dead ? `${lanTxt.k_827}${Math.ceil(rate / 100)}%` : '';
    if (status === BossStatus.dead && abyssModel.checkCanBoss(groupId)) {
      const seconds = (rebirthTime - svrTmModel.serverTime) / 1000;
      CDUtil.ins.addTxt(txtBossState, seconds, null, null, lanTxt.k_828);
    }
    const pos = { x: this.width / 2, y: SWORDS.y };
    MovieClip.addDisplayMc(this, { url: SWORDS.url, scale: SWORDS.scale, pos }, isFought);
  }
}

function conditionOf(groupId: number): ReturnType<typeof fill> {
  const level = getLvstring(config.portBossReward.get(groupId)?.limit, 1);
  const stage = abyssModel.getPreGsLvl(groupId);
  return stage
    ? fill(lanTxt.k_1847, TypeUtil.number2ChinaNumber(stage), level)
    : fill(`${lanTxt.k_825}{0}${lanTxt.k_826}`, level);
}
