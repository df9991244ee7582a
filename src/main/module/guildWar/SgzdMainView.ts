/*
 * Shows the local war's screen and decides which war screen a jump opens. The view draws from the
 * shared logicModel at once, asks the server for news, and draws again whenever WAR_INFO_CHANGED
 * is posted. The functions below the view choose between the preview, the cross-server war and
 * this view, with a running local war winning over both others. Loading the module registers these
 * routes, so jumps by module id or by the name 'kingFight' depend on its import.
 */
import { Module } from '#core/jumps/modules';
import { AppConfig, DateUtil, lanTxt, loopMgr, netSender, observer, request } from '#pub';
import { fitText } from '#common/controls/texts/fitText';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { LimitType } from '#core/mainScreen/limitedEntries';
import { looks } from '#core/player/looks';
import { config } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { commentModel } from '#module/comment/CommentModel';
import { familyModel } from '#module/guild/FamilyModel';
import { LIMITED_PLAYS_CHANGED } from '#module/limitPlay/events';
import { limitPlayModel } from '#module/limitPlay/LimitPlayModel';
import { WAR_INFO_CHANGED } from './events.ts';
import { guildWarAsks } from './guildWarAsks.ts';
import { WarRed } from './SgzdLogicData.ts';
import { sgzdModel, WarRanks } from './SgzdModel.ts';
import { KING_TITLE, WarReward } from './tables.ts';

const COMMENT_THEME = 3;
const COMMENT_DELAY_MS = 200;
const START_CHECK_MS = 1000;
const NAME = { room: 340, sizes: [24, 20] };

/**
 * Taken once at load. This works because both are readonly fields of the one sgzdModel, whose
 * contents change while the objects stay the same.
 */
const { logicModel, crsModel } = sgzdModel;

/** The local war: the domain's owner, rewards, the last rankings, and the button that enters. */
export class SgzdMainView extends View('SgzdMainSkin') {
  override moduleId: number = Module.guildWar;

  override onOpen(): void {
    this.btnLastWs.data = { name: lanTxt.k_199, img: 'xs_btn_phb_png' };
    this.btnRwd.data = { name: lanTxt.k_200, img: 'sgzd_btn_jlyl_png' };
    this.btnLastWs.clk(() => sgzdModel.showRanks(WarRanks.last), this);
    this.btnRwd.clk(() => openNamed('SgzdRwdInfoView', { isReCall: true }), this);
    this.btnExplain.clk(() => ui.popup(ExplainPlayView, { params: [Module.guildWar] }), this);
    this.btnFight.clk(this.enter, this);
    this.bindRedCtrl(WarRed.worship, this.btnWship);
    this.btnWship.visible = false;
    const owner = config.divineRaceReward.getCfgByProp('type', WarReward.owner[0]);
    this.list.setDataArr(owner?.uiShow);
    commentModel.send_107(COMMENT_THEME);
    loopMgr.once(() => (this.btnComment.linkId = { menuId: Module.guildWar }), this, COMMENT_DELAY_MS);

    observer.on(WAR_INFO_CHANGED, this.refresh, this);
    observer.on(LIMITED_PLAYS_CHANGED, this.showEntry, this);
    this.showEntry();
    // The check each second starts just when the play has status 0 at opening. In other cases the
    // button relies on LIMITED_PLAYS_CHANGED.
    if (limitPlayModel.getLimitByType(LimitType.guildWar)?.status === 0)
      loopMgr.loop(this.showEntry, this, START_CHECK_MS);
    // Draws the stored values first, so the screen isn't blank while the request below is under
    // way.
    this.refresh();
    netSender.c_4700();
  }

  private showEntry(): void {
    const { btnFight } = this;
    btnFight.visible = ModuleOpenUtil.checkModuleOpenById(Module.guildWar);
    btnFight.showEffect = btnFight.visible && limitPlayModel.isRunning(LimitType.guildWar);
  }
  private enter(): void {
    // Asks again at the tap, since the button's visibility dates from the last call of showEntry.
    if (ModuleOpenUtil.checkModuleOpenById(Module.guildWar, true)) request(1060).c_4706();
  }

  private refresh(): void {
    const { lastFamilyId, lastFamilyName, kingInfo, startTime } = logicModel;
    this.grpBz.visible = !!lastFamilyId;
    this.grpNo.visible = !lastFamilyId;
    const title = config.title.get(KING_TITLE)?.showRes;
    this.img_title.source = title ? `${title}_png` : null;
    fitText(this.txtFaminm, lastFamilyName, NAME.room, NAME.sizes);
    this.txtPlaynm.text = kingInfo?.name ?? '';
    // The look needs both an owning guild and its king's data. If either is missing, the figure is
    // cleared, so that no earlier owner stays on the screen.
    if (lastFamilyId && kingInfo) this.roleGroup.showLook(looks.of(kingInfo, false, true), kingInfo.sex);
    else this.roleGroup.show(null);
    const preview = guildWarAsks.preview();
    // The preview's start wins if it is above 0 and the preview hasn't ended; otherwise the
    // server's start counts. With a preview start of 500 that has ended and a server start of 900,
    // the result is 900. If the result is 0, the text stays empty.
    const start = preview.startTime > 0 && !preview.isEnd ? preview.startTime : startTime;
    this.txtOpen.text = start ? DateUtil.getTimeStrYMDHM(start, lanTxt.k_1173) : '';
  }
}

/** Whether the cross-server war replaces the local one now. A local war that is still running comes first. */
const isCrossWar = (): boolean => crsModel.crsSgzdEnabled && !limitPlayModel.isRunning(LimitType.guildWar);

function openCrossWar(): void {
  // Without a guild the player gets a message and no view opens.
  if (!familyModel.familyInfo) return ui.showMsg(lanTxt.k_366);
  const crossWar = linkModel.getViewClass(Module.crossGuildWar);
  if (crossWar) ui.show(crossWar, { isReCall: true });
  if (crsModel.firstCrossShow <= 0) openNamed('CrossSgzdFirstEnterView');
}

/** Opens the preview of the first war while there is one and no war is running, else the screen of the present mode. */
function openWar(): void {
  // The order matters: a running local war rules out the preview here, and isCrossWar rules out
  // the cross-server war for the same reason, so the last branch opens the local view.
  const isLocalRunning = limitPlayModel.isRunning(LimitType.guildWar);
  if (!isLocalRunning && guildWarAsks.preview().isShown && !AppConfig.hideWxIosRmb)
    linkModel.linkToActivityKingFight();
  else if (isCrossWar()) openCrossWar();
  else ui.show(SgzdMainView, { isReCall: true });
}

/**
 * Leads jumps to the local war on to the cross-server war: tasks and lists of item sources know only the local module.
 */
function detourToCrossWar(): boolean {
  // The answer depends on isCrossWar alone. It is true even if openCrossWar has shown no more than
  // the message about the missing guild.
  if (!isCrossWar()) return false;
  openCrossWar();
  return true;
}

// The shield is a function, so the setting is read when the shield is asked and not at load.
for (const moduleId of [Module.guildWar, Module.crossGuildWar])
  ModuleOpenUtil.shields.add(moduleId, () => AppConfig.shenhe);
linkModel.register(Module.guildWar, { openView: SgzdMainView });
linkModel.detours.add(Module.guildWar, detourToCrossWar);
linkModel.jumps.add('kingFight', openWar);
