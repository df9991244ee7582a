/*
 * Wires the buildings and activity entries of the guild's grounds to their views and red dots, and
 * keeps the figures and lock markers current. Opening binds the taps first, then draws guild data,
 * locks and effects once; afterwards events redraw only the part they concern. The effect clips
 * are borrowed and must be given back, which destroy does.
 */
import { Module } from '#core/jumps/modules';
import { AppConfig, fill, lanTxt, MovieClip, observer } from '#pub';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { openModule, openPopup } from '#core/mainScreen/openModule';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { PLAY_SHOPS, Shop } from '#module/shop/ShopModel';
import { GUILD_INFO_CHANGED, GUILD_MEMBERS_CHANGED } from './events.ts';
import { FamilyMemberView } from './FamilyMemberView.ts';
import { familyModel } from './FamilyModel.ts';
import { FamilyYiZhengView } from './FamilyYiZhengView.ts';
import { GuildRed } from './tables.ts';

/** The place of a building's red dot, beside its sign. */
const DOT = { right: 20, top: 150 };
const BACK = { isReCall: true };

/** The guild's grounds: each building leads to a part of the guild. */
export class FamilyView extends View('FamilySkin') {
  override moduleId = Module.guild;
  private clips: MovieClip[] = [];

  override onOpen(): void {
    // One entry per building: its button, its red dot or null for none, and what a tap opens.
    const buildings = [
      [this.btn1, GuildRed.hallOfActivities, () => openModule(Module.guildTasks, true)],
      [this.btn2, GuildRed.house, () => openPopup('FamilyHouseView')],
      [this.btn3, GuildRed.applications, () => ui.show(FamilyYiZhengView, BACK)],
      [this.btn4, null, () => linkModel.doLinkTo(Module.shop, true, [], PLAY_SHOPS, Shop.guild)],
      [this.btn5, GuildRed.skills, () => openModule(Module.guildSkills, true)],
      [this.btn6, GuildRed.trial, () => openModule(Module.guildTrial, true)],
    ] as const;
    for (const [ctrl, red, open] of buildings) {
      ctrl.clk(open, this);
      // Compared with null rather than tested for truth, so that a red dot id of 0 would still be
      // bound.
      if (red !== null) this.bindRedCtrl(red, { ctrl, pos: DOT });
    }
    this.btnMembers.clk(() => ui.show(FamilyMemberView, BACK), this);
    this.actItem.data = { moduleId: Module.guildActivities };
    this.actItem.clk(() => linkModel.doLinkTo(Module.guildActivities, true), this);
    this.bindRedCtrl(GuildRed.activities, this.actGrp);
    this.sgItem.data = { moduleId: Module.guildWar };
    this.sgItem.clk(() => linkModel.linkToKingFight(), this);
    this.bindRedCtrl(GuildRed.war, this.sgGrp);

    for (const event of [GUILD_INFO_CHANGED, GUILD_MEMBERS_CHANGED]) observer.on(event, this.showGuild, this);
    // A condition can be met while the view is open; the markers then update without reopening it.
    observer.on(CONDITIONS_CHANGED, this.showLocks, this);
    this.showGuild();
    this.showLocks();
    this.lightUp();
  }
  override destroy(): void {
    // splice(0) empties the list as it hands out the clips, so a second call finds none and no
    // clip is recovered twice.
    for (const clip of this.clips.splice(0)) clip.recoverMc();
  }

  private showGuild(): void {
    // Without guild info the view shows an empty name, level 0 and no fund instead of failing.
    const { name = '', level = 0, fund = 0 } = familyModel.familyInfo ?? {};
    this.lblName.textFlow = fill(lanTxt.k_79, name, level);
    this.lblFigures.textFlow = fill(
      lanTxt.guildFigures,
      familyModel.famMemberInfo.length,
      familyModel.roomAt(level),
      fund,
    );
  }

  private showLocks(): void {
    const markers = [
      [this.shenGuoOpen1, Module.guildTasks],
      [this.shenGuoOpen3, Module.guildTrial],
      [this.shenGuoOpen4, Module.shop],
      [this.shenGuoOpen5, Module.guildSkills],
    ] as const;
    for (const [marker, moduleId] of markers) {
      // A marker shows while its module is closed. It changes only the display: the taps bound in
      // onOpen stay bound.
      marker.visible = !ModuleOpenUtil.checkModuleOpenById(moduleId);
      marker.text = lanTxt.guildLocked;
    }
    // The guild war entry is hidden altogether instead of getting a marker, and the shenhe setting
    // hides it even when the module is open.
    this.sgGrp.visible = !AppConfig.shenhe && ModuleOpenUtil.checkModuleOpenById(Module.guildWar);
  }

  /** Fires before the council and the trial, and a gleam on the treasury. */
  private lightUp(): void {
    // Returns clips left from an earlier call before the list is replaced; otherwise they could no
    // longer be recovered.
    this.destroy();
    this.clips = [this.eff0, this.eff1, this.eff2, this.eff3, this.eff4].map((place) =>
      place.addChild(MovieClip.get(true).play(place === this.eff4 ? 'win_star' : 'god_fire', 0)),
    );
  }
}
