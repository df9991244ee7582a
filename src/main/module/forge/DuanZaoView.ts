import { Module } from '#core/jumps/modules';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';

/** All that is forged on the equipment, each way on a tab. */
export class DuanZaoView extends View('DuanZaoSkin') {
  /** The title is the forge's, whichever tab it first opened on. */
  override moduleId = Module.forge;

  override onOpen(...params: unknown[]): void {
    const { tab, childTab } = this.showOpt;
    this.tabBtn.init(null, this.stackView, tab, params, childTab);
  }
}

linkModel.registerHub(DuanZaoView, 'DuanZaoSkin');
