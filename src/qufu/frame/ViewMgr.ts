import { Ev, Tween, type Stage } from '#engine';
import { LoginView } from '../login/LoginView.ts';
import { NoticeView } from '../login/NoticeView.ts';
import { QufuLoadingView } from '../login/QufuLoadingView.ts';
import { UserServiceView } from '../login/UserServiceView.ts';
import { bottomLayer, dialogLayer, fitLayers } from './layers.ts';
import { QufuComponent } from './QufuComponent.ts';
import { showToast } from './toast.ts';

/** Owns the stage's layers of the login package, and the views that live as long as it does. */
export class ViewMgr {
  static readonly ins = new ViewMgr();
  stage!: Stage;
  readonly bottomLayer = bottomLayer;
  readonly dialogLayer = dialogLayer;
  private readonly views = new Map<unknown, QufuComponent>();

  // Each view is made when it is first needed. This way the login screen is there sooner, and most of the others are
  // never made.
  get login(): LoginView {
    return this.view(LoginView);
  }
  get notice(): NoticeView {
    return this.view(NoticeView);
  }
  get userService(): UserServiceView {
    return this.view(UserServiceView);
  }
  get loading(): QufuLoadingView {
    return this.view(QufuLoadingView);
  }
  private view<V extends QufuComponent>(cls: new () => V): V {
    let view = this.views.get(cls) as V | undefined;
    if (!view) this.views.set(cls, (view = new cls()));
    return view;
  }

  /** The height that the views fill. */
  get stageHeight(): number {
    return this.stage.stageHeight;
  }

  init(stage: Stage): void {
    this.stage = stage;
    for (const layer of [bottomLayer, dialogLayer]) stage.addChild(layer);
    stage.on(Ev.RESIZE, fitLayers, this);
    fitLayers();
  }

  showMsg(text: string): void {
    showToast(text);
  }

  /** Closes what has been opened over the login screen. */
  closePopups(): void {
    for (const view of dialogLayer.children.slice()) {
      if (view instanceof QufuComponent && view !== this.login) view.close();
    }
  }

  /** Fades the login package's layers out, and calls back. */
  fadeOut(ms: number, done: () => void): void {
    for (const layer of [bottomLayer, dialogLayer]) layer.touchEnabled = layer.touchChildren = false;
    Tween.get(bottomLayer).to({ alpha: 0 }, ms);
    Tween.get(dialogLayer).to({ alpha: 0 }, ms).call(done);
  }

  destroyAll(): void {
    this.stage.off(Ev.RESIZE, fitLayers, this);
    for (const layer of [bottomLayer, dialogLayer]) {
      layer.removeChildren();
      layer.removeSelf();
    }
  }
}
