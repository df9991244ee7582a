import { type Container, Group, Label, Tween } from '#engine';
import { markup, objPool } from '#pub';

const STAYS = 1500;
const FADES = 500;

/** A line that stays for a moment and fades. Whoever gets one adds it to the container and starts it. */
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
      .wait(STAYS)
      .to({ alpha: 0 }, FADES)
      .call(() => {
        this.removeSelf();
        objPool.push(this);
      });
  }
}
