import { Component } from '#core/views/Component';

/** The base of the displays that lie over the field during a play. They fill the stage and leave the field visible. */
export class FightDisplay extends Component {
  override anima = 0;
  override autoHideBackground = false;

  override onToStage(): void {
    this.left = this.right = this.top = this.bottom = 0;
  }
}
