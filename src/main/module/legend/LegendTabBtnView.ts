import { Module } from '#core/jumps/modules';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { moduleGroups } from '#core/jumps/moduleLinks';
import { View } from '#core/views/View';

/** The page of the saint cloth begins with the star map; the cloth itself is its second tab. */
const CHILD_TABS = { [Module.saintCloth]: 1 };

/** Suits, red equipment, saint cloth and holy grace, each on a tab. */
export class LegendTabBtnView extends View('LegendTabBtnSkin') {
  override moduleId = Module.legend;

  override onOpen(...params: unknown[]): void {
    const { tabBtn, showOpt } = this;
    tabBtn.init(null, this.stackView, showOpt.tab, params, showOpt.childTab);
  }
}

linkModel.registerHub(LegendTabBtnView, 'LegendTabBtnSkin', CHILD_TABS);
linkModel.register(Module.legend, {
  // While every tab is locked, the first one tells why.
  fun: () =>
    moduleGroups[Module.legend]!.some(([id]) => ModuleOpenUtil.checkModuleOpenById(id))
      ? linkModel.linkModuleByRed(Module.legend)
      : linkModel.doLinkTo(Module.orangeSuits),
});
