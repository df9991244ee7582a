import { ColorUtil, fill, lanTxt, observer, StringUtil } from '#pub';
import { FightDisplay } from '#battle/display/FightDisplay';
import { DAMAGE_DEALT } from '#battle/events';
import { WinSubView } from '#battle/result/WinSubView';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { RoleType } from '#scene/unit/RoleInfo';
import { TRIAL_LINE_UP_CHANGED, TRIAL_TEAM_SET } from './events.ts';
import { limitGodslModel } from './LimitGodShiLianModel.ts';
import { LimitOutComposeView } from './LimitOutComposeView.ts';
import { newLimitCallModel } from './NewLimitCallModel.ts';

interface Attacker {
  readonly roleType: number;
  readonly basicInfo: { readonly id: number; readonly onlyId: number };
}

/** Counts the damage that the player and each goddess of his team deal to the trial's boss. */
export class LimitFightView extends View('LimitFightSkin', FightDisplay) {
  /** The damage so far, by the id of the goddess or of the player. */
  private readonly damages = new Map<number, number>();

  override onOpen(): void {
    observer.on(DAMAGE_DEALT, this.count, this);
    for (const event of [TRIAL_TEAM_SET, TRIAL_LINE_UP_CHANGED]) observer.on(event, this.muster, this);
    this.imgBonus.clk(() => ui.popup(LimitOutComposeView), this);
    this.damages.clear();
    this.damages.set(userModel.playerid, 0);
    // After a login during the fight the team is empty: show the goddesses who go with the hero.
    limitGodslModel.takeTeam();
    this.muster();
    this.showBoss();
  }
  override destroy(): void {
    this.damages.clear();
  }

  private muster(): void {
    for (const { id } of limitGodslModel.fightGodInfo) this.damages.set(id, this.damages.get(id) ?? 0);
    this.draw();
  }
  private count({ roleType, basicInfo }: Attacker, _target: unknown, damage: number): void {
    // A pet may have the id of a goddess.
    if (roleType !== RoleType.hero && roleType !== RoleType.goddess) return;
    const key = roleType === RoleType.hero ? basicInfo.onlyId : basicInfo.id;
    const before = this.damages.get(key);
    if (before === undefined) return;
    this.damages.set(key, before + damage);
    this.draw();
  }

  private draw(): void {
    const line = (name: string, id: number) =>
      fill(lanTxt.k_2113, name, StringUtil.getDigitString(this.damages.get(id) ?? 0));
    const team = limitGodslModel.fightGodInfo;
    [this.lblHurt0, this.lblHurt1, this.lblHurt2].forEach((label, i) => {
      const id = team[i]?.id;
      label.textFlow = id ? line(config.goddess.get(id)?.name ?? '', id) : '';
    });
    this.lblHurt3.textFlow = line(lanTxt.k_2584, userModel.playerid);
  }

  private showBoss(): void {
    const row = config.goddess.get(limitGodslModel.boss?.goddessId);
    this.boxBoss.visible = !!row;
    if (!row) return;
    const { id, name, quality } = row;
    this.lblBoss.text = name;
    this.lblBoss.textColor = ColorUtil.COLOR_NUM[quality]!;
    this.imgBossHead.source = `godHead_${id}_png`;
    this.imgBossBg.source = `ns_nsbg_${quality}_png`;
    this.imgBossQuality.source = `ns_bq_${quality}_png`;
    this.boxBoss.clk(() => openNamed('HolyLandGoddessInfoView', { params: [id] }), this);
  }
}

/** The trial's result: the damage of this fight, and that of all fights together. */
export class LimitGodView extends View('LimitGodSkin', WinSubView) {
  override setData(): void {
    const { lastHurt, totalHurt } = newLimitCallModel;
    const [last, all] = [lastHurt, totalHurt].map((hurt) => StringUtil.getDigitString(hurt));
    this.lblLimitDes.textFlow = fill(lanTxt.limitTrialResult, last, all);
  }
}
