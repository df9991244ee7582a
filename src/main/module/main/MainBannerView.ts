import { observer } from '#pub';
import { CONDITIONS_CHANGED, LEVEL_CHANGED } from '#core/events';
import { View } from '#core/views/View';
import { mainAsks } from '#core/mainScreen/asks';
import { LIMITED_PLAYS_CHANGED, PLAY_BANNERS_CHANGED } from '#module/limitPlay/events';
import { MainBannerItemView } from './MainBannerItemView.ts';

/** Events about plays that are open for some time only. */
const LIMITED_PLAYS = [PLAY_BANNERS_CHANGED, LIMITED_PLAYS_CHANGED];

/** Announces the limited play that comes next or is running: the one with the least time left. */
export class MainBannerView extends View('MainBannerSkin') {
  private item: MainBannerItemView | null = null;

  override onOpen(): void {
    for (const event of [LEVEL_CHANGED, CONDITIONS_CHANGED, ...LIMITED_PLAYS])
      observer.on(event, this.update, this);
    this.update();
  }

  private update(): void {
    const [next] = [...mainAsks.limitedPlays()].sort((a, b) => a.leftTm - b.leftTm);
    if (!next) {
      this.item?.removeSelf();
      this.item = null;
      return;
    }
    this.item ??= new MainBannerItemView();
    this.item.updateData(next);
    if (!this.item.parent) this.addChildAt(this.item, 0);
  }
}
