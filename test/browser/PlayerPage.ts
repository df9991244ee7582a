import type { Page } from 'playwright-core';

/**
 * Finds the middle of a part on the page, and the frame in which it was found, once the player can see and tap it. A
 * path begins with the class of a view or of something in it, or with "dialog" for the connection's dialog.
 */
const spot = `(path, dx, dy, uncovered) => {
  const [name, ...parts] = path.split('.');
  if (!window.zev || document.querySelector('#loading:not(.done)')) return null;
  const { ViewMgr, QufuUIMgr, Reconnection, ui } = zev;
  const within = (node) => {
    if (!node?.visible || (zev[name] && node instanceof zev[name])) return node?.visible ? node : undefined;
    for (const child of (node.children ?? []).toReversed()) {
      const found = within(child);
      if (found) return found;
    }
  };
  const own =
    ViewMgr?.ins.views.get(zev[name]) ??
    QufuUIMgr?.ins.getViewByName(zev[name]) ??
    ui?.getViewByName(name) ??
    within(ui?.mainLayer?.stage);
  const part = parts.reduce((part, key) => part?.[key], name === 'dialog' ? Reconnection?.ins.alert : own);
  if (!part?.isShown || !part.width) return null;
  const at = part.localToGlobal(dx ?? part.width / 2, dy ?? part.height / 2);
  let touched = uncovered && part.stage.hit(at.x, at.y);
  while (touched && touched !== part) touched = touched.parent;
  if (uncovered && !touched) return null;
  const box = document.querySelector('canvas').getBoundingClientRect();
  const scale = box.width / part.stage.stageWidth;
  return [box.x + at.x * scale, box.y + at.y * scale, zev.loopMgr.curFrame];
}`;

/** Milliseconds to wait for something that a player sees within a second or two, unless the machine is busy. */
const PATIENCE = 90_000;

/** The login screen has selected a server. */
export const SERVER_CHOSEN = 'window.zev?.ServerMgr?.ins.serverMessge && zev.ViewMgr.ins.login.selectVo';
/** The opening story or the login is over, and the world is visible. */
export const IN_WORLD = '!zev.dialogLayer.stage && !zev.bottomLayer.stage';

/** Uses the page like a player: finds parts of the screen and taps them. */
export class PlayerPage {
  constructor(readonly page: Page) {}

  /** Waits until the part is there and doesn't move, and taps its middle or the given place in it. */
  async tap(path: string, dx?: number, dy?: number): Promise<void> {
    const find = `(${spot})(${JSON.stringify(path)}, ${dx}, ${dy})`;
    let [oldX, oldY, since] = [NaN, NaN, 0];
    for (;;) {
      const place = await this.page.waitForFunction(find, null, { timeout: PATIENCE });
      const [x, y, frame] = (await place.jsonValue()) as unknown as [number, number, number];
      if (x !== oldX || y !== oldY) [oldX, oldY, since] = [x, y, frame];
      else if (frame >= since + 3) return this.page.touchscreen.tap(x, y);
    }
  }

  /** Taps the middle of a part, unless it is missing or covered. */
  async touch(path: string): Promise<boolean> {
    const place = await this.read<number[] | null>(
      `(${spot})(${JSON.stringify(path)}, undefined, undefined, true)`,
    );
    if (place) await this.page.touchscreen.tap(place[0]!, place[1]!);
    return !!place;
  }

  /** Closes the topmost window: a popup with a tap beside it, a screen with its button. */
  async leave(): Promise<void> {
    if (await this.touch('BackplaneView.btnClose')) return;
    const { width, height } = this.page.viewportSize()!;
    await this.page.touchscreen.tap(width / 2, height * 0.92);
  }

  has(path: string): Promise<boolean> {
    return this.page.evaluate(`!!(${spot})(${JSON.stringify(path)})`);
  }

  /** Waits for a condition in the client. \`zev\` is its namespace. */
  async until(condition: string): Promise<void> {
    await this.page.waitForFunction(condition, null, { timeout: PATIENCE });
  }

  read<T>(expression: string): Promise<T> {
    return this.page.evaluate(expression) as Promise<T>;
  }

  /** Plays the opening story, from creating the hero until the world is visible. */
  async playOpening(chosen: 'btnMan' | 'btnWoman'): Promise<void> {
    await this.listen('JQCreateRoleView.btnOk');
    await this.tap(`JQCreateRoleView.${chosen}`);
    await this.tap('JQCreateRoleView.btnOk');
    await this.listen('JQCreateGodView.group_iceQiYue');
    await this.tap('JQCreateGodView.group_iceQiYue');
    await this.tap('JQGodActView.lbl_time');
    await this.listen('JQWorldMapView.grpClk');
    await this.tap('JQWorldMapView.grpClk');
    await this.until(IN_WORLD);
  }

  /** Taps through the speeches until the part is there. */
  async listen(path: string): Promise<void> {
    while (!(await this.has(path))) {
      // Doesn't wait for a speaker, because the last one may leave at any moment.
      const place = await this.read<number[] | null>(`(${spot})('JQSayView.lbl_content')`);
      if (place) await this.page.touchscreen.tap(place[0]!, place[1]!);
      await this.page.waitForTimeout(100);
    }
  }
}
