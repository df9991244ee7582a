import { Module } from '#core/jumps/modules';
import { Ev } from '#engine';
import { fill, lanTxt, loopMgr, netSender, observer, request } from '#pub';
import type { Dart } from '#protocol/escort';
import { ROBBERY_SKIPPED } from '#battle/events';
import { runningPlay } from '#battle/play/runningPlay';
import { skipBattleModel } from '#battle/skip/SkipBattleModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { Play } from '#core/play/playTypes';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { dragonColour, dragonName, dragonPicture } from './dragons.ts';
import { EscortCntType, escortModel } from './EscortModel.ts';
import { ESCORT_CHANGED } from './events.ts';

/** Milliseconds from the jump to the race field until the fight begins: the field has to be open by then. */
const BEFORE_FIGHT = 1000;

/** A dragon before it is robbed: whose it is, and what it would give. */
export class EscortRobView extends View('EscortRobSkin') {
  private dart: Dart | null = null;

  override onOpen(dart: Dart | null = null): void {
    this.dart = dart;
    const row = config.dragonGame.get(dart?.dartId);
    const { checkSkip } = this;
    this.imgDragon.source = dragonPicture(row);
    this.lblDragonName.text = row ? dragonName(row) : '';
    this.lblDragonName.textColor = dragonColour(row);
    this.lblName.text = dart?.playerName ?? '';
    this.lblFight.textFlow = fill(lanTxt.k_61, dart?.fight ?? 0);
    this.lblFamily.text = lanTxt.k_936 + (dart?.familyName || lanTxt.k_134);
    this.list.setDataArr(row?.lootReward);
    for (const event of [ESCORT_CHANGED, ROBBERY_SKIPPED]) observer.on(event, this.showCount, this);
    this.showCount();
    checkSkip.visible = ModuleOpenUtil.checkModuleOpenById(Module.skipBattle);
    checkSkip.selected = skipBattleModel.getSelected(Play.escortRobbery);
    checkSkip.on(Ev.CHANGE, this.storeSkip, this);
    this.btnRob.enabled = true;
    this.btnRob.clk(this.rob, this);
  }

  private showCount(): void {
    this.lblLD.textFlow = escortModel.cnt(EscortCntType.ldCnt);
  }
  private storeSkip(): void {
    const { visible, selected } = this.checkSkip;
    netSender.c_4024(Play.escortRobbery, Number(visible && selected));
  }

  /** Begins the robbery. Its timer belongs to the running play, because the jump may close this popup. */
  private rob(): void {
    const { dart } = this;
    if (!dart) return;
    this.btnRob.enabled = false;
    linkModel.linkToEscortDragon();
    const begin = (): void => {
      ui.closeByName(EscortRobView);
      request(1206).c_3110(dart.playerId);
    };
    loopMgr.once(begin, runningPlay, BEFORE_FIGHT);
  }
}
