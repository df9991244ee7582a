import { Module } from '#core/jumps/modules';
import { loopMgr, netSender, observer } from '#pub';
import { MODULE_TITLE } from '#common/frame/BackplaneView';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';

const isOpen = (showsReason = false): boolean =>
  ModuleOpenUtil.checkModuleOpenById(Module.crossGuildWar, showsReason);

/** The cross-server guild war. */
export class CrossSgzdMainView extends View('CrossSgzdMainSkin') {
  override moduleId: number = Module.crossGuildWar;

  override onOpen(...params: unknown[]): void {
    // The local war unlocks earlier, and its jumps lead here on cross-server days.
    if (!isOpen(true)) return loopMgr.doNextFrame(this.close, this);
    this.tabBtn.on(TAB_CHANGED, () => observer.post(MODULE_TITLE, 'syzd_txt_syzd1_png'), this);
    this.tabBtn.init(null, this.stackView, this.showOpt.tab, params, this.showOpt.childTab);
  }
}
linkModel.registerHub(CrossSgzdMainView, 'CrossSgzdMainSkin');

/**
 * The introduction. It opens together with the hub until the player has closed it once, and closes with a locked hub.
 */
export class CrossSgzdFirstEnterView extends View('CrossSgzdFirstEnterSkin') {
  override onOpen(): void {
    if (!isOpen()) loopMgr.doNextFrame(this.close, this);
  }
  override onClose(): void {
    if (isOpen()) netSender.c_13017();
  }
}
