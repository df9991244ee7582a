/*
 * Shows the level and the bar towards the next one, on the level page and the task page alike.
 * Both views mix the same base into their own skin and redraw on each new season.
 */
import type { Img, Label } from '#engine';
import { fill, lanTxt, observer } from '#pub';
import { Component } from '#core/views/Component';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { PASS_CHANGED } from './events.ts';
import { TokenBuyLevelView } from './TokenBuyLevelView.ts';
import { tokenTaskModel } from './TokenTaskModel.ts';

/**
 * Merges with the class below: it names the parts that the skin supplies without creating fields
 * that would hide them.
 */
interface LevelBar {
  readonly imgBar: Img;
  readonly lblProgress: Label;
  readonly lblLevel: Label;
  readonly lblUpgrade: Label;
}
/** Shows the level of the pass and the progress to the next one. */
abstract class LevelBar extends Component {
  private full = 0;

  override onCreate(): void {
    // The skin's width stands for a full bar. It must be read before the first draw changes it.
    this.full = this.imgBar.width;
    this.lblUpgrade.textFlow = fill('<u>{0}</u>', this.lblUpgrade.text);
  }
  override onOpen(): void {
    this.lblUpgrade.clk(buyLevels, this);
    observer.on(PASS_CHANGED, this.draw, this);
    this.draw();
  }

  private draw(): void {
    const { currLevel, currExp, isMax } = tokenTaskModel;
    const next = tokenTaskModel.getTypeToken(currLevel + 1);
    this.lblLevel.textFlow = fill(lanTxt.k_81, currLevel);
    if (isMax) {
      this.lblProgress.text = lanTxt.k_78;
      this.imgBar.width = this.full;
    } else if (next) {
      this.lblProgress.text = `${currExp}/${next.needExp}`;
      // 30 of 120 points fill a quarter. The cap keeps surplus points inside the bar.
      this.imgBar.width = this.full * Math.min(1, currExp / next.needExp);
    }
  }
}

function buyLevels(): void {
  // Checked at the tap, as the level may have changed since opening.
  if (tokenTaskModel.isMax) ui.showMsg(lanTxt.k_78);
  else ui.popup(TokenBuyLevelView);
}

export class TokenRewardProgressView extends View('TokenRewardProgressSkin', LevelBar) {}
export class TokenTaskProgressView extends View('TokenTaskProgressSkin', LevelBar) {}
