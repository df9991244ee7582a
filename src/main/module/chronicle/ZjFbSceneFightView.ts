import { type ComponentProps, type KindOf, Tween } from '#engine';
import { CDUtil, lanTxt, loopMgr, netSender, observer } from '#pub';
import type { BonusData } from '#protocol/item';
import type { Answers } from '#protocol/wire';
import { FightDisplay } from '#battle/display/FightDisplay';
import { attack, chooseTarget, heroIsIdle } from '#battle/display/targets';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { gridModel } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { HP_CHANGED, TARGET_CHANGED, UNITS_CHANGED } from '#scene/events';
import { UnitKind } from '#scene/roster/kinds';
import type { Role } from '#scene/unit/Role';
import { map } from '#scene/world';
import { ASSISTS_CHANGED } from './events.ts';
import { ZjFbFIghtBuffView, ZjFbMethodView } from './ZjFbMethodView.ts';
import { zjfbModel } from './ZjFbModel.ts';

declare module '#engine' {
  interface Kinds {
    ZjFbFightView: KindOf<ZjFbFightView, ComponentProps>;
  }
}

const IDLE_CHECK_MS = 500;
/** The panel with the rewards slides out, stays for a while and slides back. */
const SLIDE_MS = 300;
const REWARDS_MS = 5000;

/** Display during a biography scene: the bosses, the assists, the time left and the rewards of the first victory. */
export class ZjFbSceneFightView extends View('ZjFbSceneFightSkin', FightDisplay) {
  override onOpen(start?: Answers['n_5213']): void {
    const row = config.biography.get(start?.id);
    const rewards = start?.rewards ?? [];
    this.btnMethod.visible = !!row;
    this.btnMethod.clk(() => row && ui.popup(ZjFbMethodView, { params: [row] }), this);
    this.btnBuff.clk(() => ui.popup(ZjFbFIghtBuffView), this);
    this.btnFind.clk(() => netSender.c_5219(), this);
    this.firstReward.visible = rewards.length > 0;
    this.firstReward.showRewards(rewards);
    if (start) countDownTo(this.txtTime, start.endTime, lanTxt.chronicleTime, () => (this.txtTime.text = ''));
    observer.on(ASSISTS_CHANGED, this.showAssists, this, true);
    for (const event of [UNITS_CHANGED, HP_CHANGED, TARGET_CHANGED]) observer.on(event, this.changed, this);
    loopMgr.loop(this.checkAttack, this, IDLE_CHECK_MS);
    this.showBosses();
  }
  override destroy(): void {
    CDUtil.ins.remove(this.txtTime);
  }

  private showAssists(): void {
    this.lstAssist.setDataArr(zjfbModel.assists);
  }

  private get enemies(): Role[] {
    return (map.units.getUnits(UnitKind.monsters) ?? []).filter(
      ({ onlyId, isDead }) => !isDead && !zjfbModel.isHelper(onlyId!),
    );
  }
  /** Redraws once in the next frame, however many hits there were. */
  private changed(): void {
    loopMgr.doNextFrame(this.showBosses, this);
  }
  private showBosses(): void {
    const { sceneBossIds } = zjfbModel;
    const rows = this.enemies
      .map((unit) => ({ onlyId: unit.onlyId!, cfgId: unit.roleInfo.basicInfo.id }))
      .filter(({ cfgId }) => sceneBossIds.includes(cfgId));
    this.lstMons.setDataArr(rows);
  }

  /** An idle hero attacks the next enemy. If none is in sight, the server is asked where the next one stands. */
  private checkAttack(): void {
    if (!heroIsIdle() || map.touch.touchUnitId) return;
    const [next] = this.enemies;
    if (next) attack(next.onlyId!);
    else netSender.c_5219();
  }
}

interface BossCell {
  readonly cfgId: number;
  /** The boss's unit on the map, or 0 before the fight. */
  readonly onlyId: number;
}
/** A boss with its life bar. A tap makes it the hero's target. */
export class ZjFbSceneMonsRender extends Row('ZjFbSceneMonsRenderSkin')<BossCell> {
  override onToStage(): void {
    this.clk(() => this.data.onlyId && chooseTarget(this.data.onlyId), this);
  }
  protected override dataChanged(): void {
    const { cfgId, onlyId } = this.data;
    const row = config.monster.get(cfgId);
    const unit = map.units.getRole(onlyId);
    const isTarget = !!onlyId && map.touch.touchUnitId === onlyId;
    this.imgMonster.source = row ? ResNameUtil.getMonsterHead(row.res) : null;
    this.txtSpecial.text = lanTxt.chronicleBoss;
    this.hpbar.setValue(unit?.curHp ?? 1, unit?.maxHp ?? 1, false, false);
    this.img_select.visible = this.img_select1.visible = isTarget;
  }
}

/** Panel with the rewards of the first victory. It slides out for a few seconds. */
export class ZjFbFightView extends View('ZjFbFightSkin') {
  showRewards(rewards: readonly BonusData[]): void {
    const { maskGrp, opGrp } = this;
    this.list_reward.setDataArr((gridModel.getGridVoList(rewards) ?? []).filter((cell) => !!cell));
    maskGrp.mask = { x: 0, y: 0, width: maskGrp.width, height: maskGrp.height };
    Tween.removeTweens(opGrp);
    opGrp.x = -maskGrp.width;
    Tween.get(opGrp)
      .to({ x: 0 }, SLIDE_MS, 'quadOut')
      .wait(REWARDS_MS)
      .to({ x: -maskGrp.width }, SLIDE_MS, 'quadIn');
  }
  override destroy(): void {
    Tween.removeTweens(this.opGrp);
  }
}
