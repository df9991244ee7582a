import { Module } from '#core/jumps/modules';
import { loopMgr, netSender, observer } from '#pub';
import { MODULE_TITLE } from '#common/frame/BackplaneView';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';

const isOpen = (tell = false): boolean => ModuleOpenUtil.checkModuleOpenById(Module.crossGuildWar, tell);

/** The guild war between servers. */
export class CrossSgzdMainView extends View('CrossSgzdMainSkin') {
  override moduleId: number = Module.crossGuildWar;

  override onOpen(...params: unknown[]): void {
    // The war's own screen opens earlier, and leads here in this mode.
    if (!isOpen(true)) return loopMgr.doNextFrame(this.close, this);
    this.tabBtn.on(TAB_CHANGED, () => observer.post(MODULE_TITLE, 'syzd_txt_syzd1_png'), this);
    this.tabBtn.init(null, this.stackView, this.showOpt.tab, params, this.showOpt.childTab);
  }
}
linkModel.registerHub(CrossSgzdMainView, 'CrossSgzdMainSkin');

/** Pops up until the player has closed it once. It comes with the hub, and goes with it where that may not open yet. */
export class CrossSgzdFirstEnterView extends View('CrossSgzdFirstEnterSkin') {
  override onOpen(): void {
    if (!isOpen()) loopMgr.doNextFrame(this.close, this);
  }
  override onClose(): void {
    if (isOpen()) netSender.c_13017();
  }
}
