import { Module } from '#core/jumps/modules';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';

/** The hub of the forge. Each way to improve the equipment has a tab. */
export class DuanZaoView extends View('DuanZaoSkin') {
  /** The title is the forge's, whichever tab it first opened on. */
  override moduleId = Module.forge;

  override onOpen(...params: unknown[]): void {
    const { tab, childTab } = this.showOpt;
    this.tabBtn.init(null, this.stackView, tab, params, childTab);
  }
}

linkModel.registerHub(DuanZaoView, 'DuanZaoSkin');
