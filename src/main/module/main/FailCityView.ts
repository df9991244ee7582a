import { lanTxt } from '#pub';
import { FailDefaultView } from '#battle/result/FailDefaultView';
import { resultCountdown } from '#battle/result/resultCountdown';

const SECONDS = 6;

/** Tells that the hero has fallen in a scene where players meet. The caller revives him when the page closes. */
export class FailCityView extends FailDefaultView {
  override setData(): void {
    const { screen } = this;
    const { btnExit, txtTime } = screen.subView;
    btnExit.visible = true;
    btnExit.label = lanTxt.k_806;
    resultCountdown(screen, txtTime, SECONDS, lanTxt.k_228, () => screen.close());
  }
}
