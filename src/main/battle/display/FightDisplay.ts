import { Component } from '#core/views/Component';

/** The base of what lies over the field during a play: as large as the stage, and the field stays in sight. */
export class FightDisplay extends Component {
  override anima = 0;
  override autoHideBackground = false;

  override onToStage(): void {
    this.left = this.right = this.top = this.bottom = 0;
  }
}
