import { type Container, Group, Label, Tween } from '#engine';
import { markup, objPool } from '#pub';

const STAY_MS = 1500;
const FADE_MS = 500;

/**
 * A text that stays for a moment and fades. The caller of `getTips` adds it to the container and calls `startTween`.
 */
export class LifeMsgView extends Group {
  private readonly label = this.addChild(new Label());

  constructor() {
    super();
    Object.assign(this, { width: 350, height: 35, touchEnabled: false, touchChildren: false });
    Object.assign(this.label, {
      horizontalCenter: 0,
      verticalCenter: 0,
      size: 25,
      stroke: 1,
      textColor: 0x00ff00,
    });
  }

  static getTips(text: string, container: Container): LifeMsgView {
    const notice = objPool.pop<LifeMsgView>(LifeMsgView);
    notice.x = 10;
    notice.y = container.height / 4 - 100;
    notice.label.textFlow = markup(text);
    return notice;
  }

  startTween(): void {
    this.label.alpha = 1;
    Tween.get(this.label)
      .wait(STAY_MS)
      .to({ alpha: 0 }, FADE_MS)
      .call(() => {
        this.removeSelf();
        objPool.push(this);
      });
  }
}
