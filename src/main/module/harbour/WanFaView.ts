/*
 * Builds the harbour page, where a tap on a building opens the play behind it, and keeps its tips,
 * clips and red dots current. Opening hooks taps, observers and dots, starts the wandering traffic
 * and draws the first state; later events redraw just the ladder tip, or the treasure bay with its
 * boat. What the page needs to know of other features it asks through harbourAsks.
 * AppConfig.shenhe and AppConfig.hideCross switch parts of it off. Loading the module also
 * registers the view and adds its picture to the city buildings.
 */
import { Module } from '#core/jumps/modules';
import { AppConfig, lanTxt, MovieClip, observer } from '#pub';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { cityBuildings } from '#core/mainScreen/cityBuildings';
import { openModule } from '#core/mainScreen/openModule';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { CROSS_LADDER_CHANGED } from '#module/crossLadder/events';
import { TRAVEL_RED } from '#module/goddessTravel/events';
import { BAY_VIEW_CHANGED, BOAT_TASK_CHANGED } from '#module/treasureBay/events';
import { harbourAsks } from './harbourAsks.ts';
import { HarbourTraffic } from './HarbourTraffic.ts';

const RED = { ladder: 195, boss: 308, bay: 245, pets: 426, war: 417, boat: 246, limited: 122 } as const;

const EFFECTS = ['sg', 'tz', 'xs', 'mr', 'boss', 'sesj', 'ls', 'pet', 'travel'] as const;
/**
 * With AppConfig.shenhe set, these names pass false as the last argument of addDisplayMc, which
 * leaves their holders without a clip.
 */
const HIDDEN_IN_REVIEW: readonly string[] = ['sg', 'xs', 'sesj'];

/**
 * Both variants state x and y, because showWar copies the whole icon onto the image and a position
 * left out would keep its former value.
 */
const WAR = {
  local: { sign: 'szgd_panel_sgzd_png', icon: { source: 'szgd_icn_02sgzd_png', x: 0, y: 0 } },
  cross: { sign: 'kf_txt_kfsyzd_png', icon: { source: 'kf_icn_sjsyzd_png', x: -38, y: 10 } },
} as const;

const isOpen = (moduleId: number): boolean => ModuleOpenUtil.checkModuleOpenById(moduleId);

/** The harbour: a building for each play that players of a server, or of several, have together. */
export class WanFaView extends View('WanFaSkin') {
  override moduleId: number = Module.harbour;
  override adapt = 5;
  private readonly traffic = new HarbourTraffic(this.grp_effect);

  override onOpen(): void {
    this.cladderTips.visible = false;
    this.hookBuildings();
    observer.on(CROSS_LADDER_CHANGED, this.updateCladderView, this);
    for (const event of [BAY_VIEW_CHANGED, BOAT_TASK_CHANGED])
      observer.on(event, this.updateTreasureView, this);
    this.bindReds();
    for (const name of EFFECTS) {
      const plays = !AppConfig.shenhe || !HIDDEN_IN_REVIEW.includes(name);
      MovieClip.addDisplayMc(this[`${name}Eff`], { url: `god_bg_${name}` }, plays);
    }
    this.traffic.start();
    // The ladder's tip was hidden above and stays so until CROSS_LADDER_CHANGED arrives, when
    // ladderState decides. Nothing is asked while the ladder is closed to the player.
    if (isOpen(Module.crossLadder)) harbourAsks.askLadder();
    this.updateTreasureView();
    this.crossBosSTips.visible = !harbourAsks.crossBossSeason() && !AppConfig.hideCross;
    this.showWar();
    this.grp_kfls.visible = false;
  }
  override destroy(): void {
    this.traffic.stop();
  }

  private hookBuildings(): void {
    // The third entry goes to openModule as comesBack: with true, closing the play leads back to
    // the harbour.
    const doors = [
      [this.grp_meiRi, Module.crossLadder, true],
      [this.grp_shop, Module.crossShop, true],
      [this.grp_ghryb, Module.crossTeamBoss, false],
      [this.grp_petisland, Module.petIsland, false],
      [this.grp_travel, Module.goddessTravel, true],
      [this.grp_kfls, Module.league, true],
      [this.imgCangbaowan, Module.treasureBay, true],
      [this.boxBoatTask, Module.boatRepair, true],
    ] as const;
    for (const [part, moduleId, comesBack] of doors) part.clk(() => openModule(moduleId, comesBack), this);
    this.grp_kufuboss.clk(
      () => (AppConfig.hideCross ? ui.showMsg(lanTxt.k_1440) : openModule(Module.crossBoss)),
      this,
    );
    this.grp_shenGuo.clk(this.enterWar, this);
    this.grp_xianShi.clk(() => AppConfig.shenhe || openModule(Module.limitedPlays, true), this);
  }

  private enterWar(): void {
    if (AppConfig.shenhe || linkModel.jumps.get('kingFight')) linkModel.linkToKingFight();
    else openModule(Module.guildWar);
  }

  private bindReds(): void {
    this.bindRedCtrl(RED.ladder, this.meiRiRed);
    this.bindRedCtrl(RED.boss, this.kufubossRed);
    this.bindRedCtrl(RED.bay, { ctrl: this.grp_cangbaowan, pos: { x: 150, y: 128 } });
    this.bindRedCtrl(RED.pets, { ctrl: this.grp_petisland, pos: { x: 150, y: 128 } });
    this.bindRedCtrl(TRAVEL_RED.module, { ctrl: this.grp_travel, pos: { x: 150, y: 128 } });
    // The dots above are bound in both modes. Those below belong to the war and the limited plays,
    // whose building is hidden or whose tap does nothing under shenhe.
    if (AppConfig.shenhe) return;
    this.bindRedCtrl(RED.war, this.shenGuoRed);
    this.bindRedCtrl(RED.limited, { ctrl: this.grp_xianShi, pos: { x: 150, y: 128 } });
  }

  private showWar(): void {
    const { sign, icon } = harbourAsks.isCrossWar() ? WAR.cross : WAR.local;
    this.shenGuo.visible = this.shenGuoOpen.visible = !AppConfig.shenhe;
    this.shenGuo.source = sign;
    Object.assign(this.img_shenGuo, icon);
  }

  private updateCladderView(): void {
    this.cladderTips.visible = harbourAsks.ladderState() !== 1;
  }

  private updateTreasureView(): void {
    this.treasureBayTips.visible = !harbourAsks.bayIsOpen() && isOpen(Module.treasureBay);
    const task = isOpen(Module.boatRepair) ? harbourAsks.boatTask() : null;
    // A repair is done from recordTime on, that moment included: with recordTime 10000, server
    // time 9999 still gives shop_xiufu and 10000 gives shop_box. A task that is not started gives
    // shop_daixiufu whatever its recordTime.
    const isDone = task?.isStarted && svrTmModel.serverTime >= task.recordTime;
    const url = isDone ? 'shop_box' : task?.isStarted ? 'shop_xiufu' : 'shop_daixiufu';
    this.boxBoatTask.visible = !!task;
    // Without a task the last argument is false, which takes the former clip away.
    MovieClip.addDisplayMc(this.cbEff, { url, pos: { x: 20, y: 78 } }, !!task);
    // Bound again, because the new clip covers the dot.
    this.bindRedCtrl(RED.boat, { ctrl: this.cbEff, pos: { x: 30, y: -50 } });
  }
}

linkModel.register(Module.harbour, { openView: WanFaView });
cityBuildings.add('left', { moduleId: Module.harbour, picture: 'zc_panel_wf_png' });
