import { Module } from '#core/jumps/modules';
import { openModule } from '#core/mainScreen/openModule';
import { View } from '#core/views/View';

/** Leads to the idle assistant from the screen of a play that it can enter. */
export class AssistantLinkView extends View('AssistantLinkSkin') {
  override onOpen(): void {
    this.clk(() => openModule(Module.assistant), this);
  }
}
