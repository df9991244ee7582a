import type { Group } from '#engine';
import { bottomLayer, dialogLayer } from './layers.ts';
import { setCloser, type QufuComponent, type QufuOpt } from './QufuComponent.ts';
import { showToast } from './toast.ts';

type ViewClass<V extends QufuComponent = QufuComponent> = new (showOpt?: QufuOpt) => V;

/** Opens and closes the login package's views, one of each class. */
export class QufuUIMgr {
  static readonly ins = new QufuUIMgr();
  private readonly views = new Map<ViewClass, QufuComponent>();

  constructor() {
    setCloser((view) => this.close(view));
  }

  /**
   * Opens a view at the place that its options give. A view that is open already is opened again with the new options.
   */
  addTo<V extends QufuComponent>(cls: ViewClass<V>, showOpt: QufuOpt = {}, layer = 1): V {
    const view = this.instance(cls, showOpt);
    view.showOpt = showOpt;
    Object.assign(view, showOpt.layoutOffset);
    view.partsMade();
    view.onOpen(...(showOpt.params ?? []));
    return (showOpt.container ?? this.getLayer(layer)).addChild(view);
  }

  /** Opens a view in the middle of the screen; one that is open keeps its options. */
  show<V extends QufuComponent>(cls: ViewClass<V>, showOpt: QufuOpt = {}, layer = 1): V {
    const view = this.instance(cls, showOpt);
    view.partsMade();
    view.onOpen(...(showOpt.params ?? []));
    view.horizontalCenter = 0;
    Object.assign(view, showOpt.layoutOffset);
    return (showOpt.container ?? this.getLayer(layer)).addChild(view);
  }

  closeByName(cls: ViewClass): void {
    const view = this.views.get(cls);
    if (view) this.close(view);
  }

  close(view: QufuComponent): void {
    for (const [cls, open] of this.views) if (open === view) this.views.delete(cls);
    view.destroy();
    view.removeSelf();
  }

  getViewByName<V extends QufuComponent>(cls: ViewClass<V>): V | undefined {
    return this.views.get(cls) as V | undefined;
  }

  /** 0 is the layer behind all others. */
  getLayer(layer: number): Group {
    return layer === 0 ? bottomLayer : dialogLayer;
  }

  showMsg(text: string): void {
    showToast(text);
  }

  private instance<V extends QufuComponent>(cls: ViewClass<V>, showOpt: QufuOpt): V {
    let view = this.getViewByName(cls);
    if (!view) this.views.set(cls, (view = new cls(showOpt)));
    return view;
  }
}
