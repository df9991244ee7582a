import { observer } from '#pub';
import { MODULE_TITLE } from '#common/frame/BackplaneView';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { LadderView } from './arena/LadderView.ts';
import { XuanShangView } from './encounter/XuanShangView.ts';
import { PvpModule } from './tables.ts';

export class PvpMainView extends View('PvpMainSkin') {
  override moduleId: number = PvpModule.hub;

  override onOpen(...params: unknown[]): void {
    observer.post(MODULE_TITLE, 'module_title_416_png');
    this.tabBtn.init([XuanShangView, LadderView], this.stackView, this.showOpt.tab, params);
    this.btnRevenge.clk(() => linkModel.doLinkTo(PvpModule.revenge), this);
  }
}

linkModel.register(PvpModule.hub, { openView: PvpMainView });
linkModel.register(PvpModule.encounter, { openView: XuanShangView });
linkModel.register(PvpModule.arena, { openView: LadderView });
linkModel.registerHub(PvpMainView, 'PvpMainSkin');
