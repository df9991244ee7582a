import { lanTxt } from '#pub';
import { FailDefaultView } from '#battle/result/FailDefaultView';
import { resultCountdown } from '#battle/result/resultCountdown';

const SECONDS = 6;

/** The hero has fallen where players meet. Whoever opens it revives him at the close. */
export class FailCityView extends FailDefaultView {
  override setData(): void {
    const { screen } = this;
    const { btnExit, txtTime } = screen.subView;
    btnExit.visible = true;
    btnExit.label = lanTxt.k_806;
    resultCountdown(screen, txtTime, SECONDS, lanTxt.k_228, () => screen.close());
  }
}
