/*
 * Opens a window with two tabs, encounters first and the arena second, and links a button to the
 * revenge module. Loading the module also registers the window and both tab views with linkModel,
 * so that jumps by module id can open each of them directly.
 */
import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import { MODULE_TITLE } from '#common/frame/BackplaneView';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { LadderView } from './arena/LadderView.ts';
import { XuanShangView } from './encounter/XuanShangView.ts';

export class PvpMainView extends View('PvpMainSkin') {
  override moduleId: number = Module.pvp;

  override onOpen(...params: unknown[]): void {
    observer.post(MODULE_TITLE, 'module_title_416_png');
    this.tabBtn.init([XuanShangView, LadderView], this.stackView, this.showOpt.tab, params);
    this.btnRevenge.clk(() => linkModel.doLinkTo(Module.revenge), this);
  }
}

linkModel.register(Module.pvp, { openView: PvpMainView });
linkModel.register(Module.encounter, { openView: XuanShangView });
linkModel.register(Module.arena, { openView: LadderView });
linkModel.registerHub(PvpMainView, 'PvpMainSkin');
