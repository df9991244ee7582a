import { View } from '#core/views/View';

/** The dot of one page, "light" or "dark" as its user sets it. Dots come from `objPool`. */
export class VipDianView extends View('VipDianSkin') {
  onRecycle(): void {
    this.removeSelf();
    this.currentState = 'dark';
  }
}
