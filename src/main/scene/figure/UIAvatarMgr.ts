/*
 * Pairs a container with a pooled figure: the first show takes one from the pool, later ones dress
 * the same figure anew, and rmv gives it back.
 */
import type { Container } from '#engine';
import { objPool } from '#pub';
import { figures } from '#common/appearance/figures';
import { type FigureInfo, SimpleAvatar } from './SimpleAvatar.ts';

/** Shows figures in screens, one in each container. */
export class UIAvatarMgr {
  private readonly shown = new WeakMap<Container, SimpleAvatar>();

  /** `dir` 4 looks at the player. */
  show(info: FigureInfo, container: Container, showAct = false, sex = 0, scale = 1, dir = 4): SimpleAvatar {
    let figure = this.shown.get(container);
    if (!figure) this.shown.set(container, (figure = objPool.pop<SimpleAvatar>(SimpleAvatar)));
    // Writes into the caller's object, and the arguments win: a scale of 2 in info becomes 1 if
    // the argument is left out.
    figure.setAvatarInfo(Object.assign(info, { sex, dir, scale, showAct }));
    return container.addChild(figure);
  }

  rmv(container: Container): void {
    this.shown.get(container)?.destroy();
    // Otherwise the next show would use a figure that already lies in the pool.
    this.shown.delete(container);
  }
}

export const uiAvatarMgr = new UIAvatarMgr();
figures.painter = uiAvatarMgr;
