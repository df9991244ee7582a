import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import type { BattleReport, ReportSide } from '#protocol/battle';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { Play } from '#core/play/playTypes';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { BattleOver } from '../report/BattleOver.ts';
import { type Fighter, SkipBattleVSView } from './SkipBattleVSView.ts';

/** The switches have changed. */
export const SKIPS_CHANGED = 938;

/**
 * Fights against other players: a splash shows both when the fight is skipped, and a replay can be ended at any time.
 */
export const duelPlays: readonly number[] = [
  Play.arena,
  Play.encounter,
  Play.revenge,
  Play.escortRobbery,
  Play.crossLadder,
];

/** Plays whose fights the player doesn't want to see. */
export class SkipBattleModel extends BaseModel {
  private readonly _typeDic = new Map<number, number>();
  private _otherCombat = 0;

  n_4025({ infos }: Msg<4025>): void {
    for (const { key, value } of infos ?? []) this._typeDic.set(key, value);
    observer.post(SKIPS_CHANGED);
  }
  n_1035({ powers }: Msg<1035>): void {
    this._otherCombat = powers[1] ?? 0;
  }

  getSelected(playType: number): boolean {
    return this._typeDic.get(playType) === 1;
  }
  /** Also shows the player what unlocks the switch. */
  get canUse(): boolean {
    return ModuleOpenUtil.checkModuleOpenById(Module.skipBattle, true);
  }

  /** Shows who has fought and how it has ended, in place of the fight. Fights against monsters only end. */
  skipBattle(reports: readonly BattleReport[] | null | undefined): void {
    const report = reports?.[0];
    if (!report) {
      console.error('skip battle error null report');
      return;
    }
    const { attacker, defender, battleResult, type, id } = report;
    if (!duelPlays.includes(type)) return BattleOver.over(reports.at(-1)!.battleResult, id, type);
    const { sex, name, combat } = userModel;
    const other = defender?.player?.playerInfo;
    const own: Fighter = {
      sex,
      name,
      combat,
      ...hpOf(attacker),
      look: ResNameUtil.getShowAvatarInfo(null, true),
    };
    const enemy: Fighter = {
      sex: other?.sex ?? 0,
      name: other?.name ?? '',
      combat: this._otherCombat,
      ...hpOf(defender),
      look: ResNameUtil.getShowAvatarInfo(other),
    };
    ui.popup(SkipBattleVSView, { params: [own, enemy, battleResult, type, id], closeOnClick: false });
  }
}

function hpOf(side: ReportSide | null): Pick<Fighter, 'hp' | 'maxHp'> {
  const id = side?.player?.playerInfo?.playerId;
  const unit = side?.unitInfos?.find((info) => info.id === id);
  return { hp: unit?.hp ?? 0, maxHp: unit?.maxHp ?? 0 };
}

export const skipBattleModel = new SkipBattleModel();
