import { Ev, Tween, type Stage } from '#engine';
import { LoginView } from '../login/LoginView.ts';
import { NoticeView } from '../login/NoticeView.ts';
import { QufuLoadingView } from '../login/QufuLoadingView.ts';
import { UserServiceView } from '../login/UserServiceView.ts';
import { bottomLayer, dialogLayer } from './layers.ts';
import { showToast } from './toast.ts';

/** Owns the stage's layers of the login package, and the views that live as long as it does. */
export class ViewMgr {
  static readonly ins = new ViewMgr();
  stage!: Stage;
  readonly bottomLayer = bottomLayer;
  readonly dialogLayer = dialogLayer;
  notice!: NoticeView;
  userService!: UserServiceView;
  login!: LoginView;
  loading!: QufuLoadingView;

  /** The height that the views fill. */
  get stageHeight(): number {
    return this.stage.stageHeight;
  }

  init(stage: Stage): void {
    this.stage = stage;
    for (const layer of [bottomLayer, dialogLayer]) stage.addChild(layer);
    stage.on(Ev.RESIZE, this.fit, this);
    this.fit();
  }

  /** The layouts are there. */
  makeViews(): void {
    this.notice = new NoticeView();
    this.userService = new UserServiceView();
    this.login = new LoginView(this.notice, this.userService);
    this.loading = new QufuLoadingView();
  }

  private fit(): void {
    for (const layer of [bottomLayer, dialogLayer]) {
      layer.width = this.stage.stageWidth;
      layer.height = this.stage.stageHeight;
    }
  }

  showMsg(text: string): void {
    showToast(text);
  }

  /** Uncovers what lies behind, and calls back. */
  fadeOut(ms: number, done: () => void): void {
    for (const layer of [bottomLayer, dialogLayer]) layer.touchEnabled = layer.touchChildren = false;
    Tween.get(bottomLayer).to({ alpha: 0 }, ms);
    Tween.get(dialogLayer).to({ alpha: 0 }, ms).call(done);
  }

  destroyAll(): void {
    this.stage.off(Ev.RESIZE, this.fit, this);
    for (const layer of [bottomLayer, dialogLayer]) {
      layer.removeChildren();
      layer.removeSelf();
    }
  }
}
