import type { EventType } from '#engine';
import { type Markup, observer } from '#pub';
import { PLAY_CHANGED } from '#core/events';
import { Registry } from '#core/Registry';
import { LAYER, ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { figures } from '../appearance/figures.ts';
import { closeWithTapBeside } from './closeWithTapBeside.ts';

/** How to show a call for help against a boss. `fields` are the values that came with the notice. */
export interface HelpNotice {
  /** Only players who have unlocked this module are called. */
  readonly moduleId: number;
  text(fields: readonly string[]): Markup;
  /** The body of the boss. */
  body(fields: readonly string[]): number | undefined;
  go(fields: readonly string[]): void;
  /** Entering this play closes the notice. */
  readonly play: number;
  /** Event after which `holds` is checked again. */
  readonly changed: EventType;
  /** Whether help is still needed; if not, the notice closes. */
  holds(fields: readonly string[]): boolean;
}

/** Features register their calls for help here, by the `type` of the notice's row: `helpNotices.add(7, { ... })`. */
export const helpNotices = new Registry<number, HelpNotice>('Help notice');

const USUAL = { size: 18, lineSpacing: 8 };
const DENSE = { size: 15, lineSpacing: 4 };
const [TOP, PITCH] = [250, 124];

const openNotices = (): FamilyBossMsgView[] => ui.popups.filter((view) => view instanceof FamilyBossMsgView);

/** Shows a call for help against a boss, with a button that leads there. Several can be open at once. */
export class FamilyBossMsgView extends View('FamilyBossMsgSkin') {
  override isSingle = false;

  override onOpen(fields: readonly string[] = [], type = 0): void {
    const notice = helpNotices.get(type);
    const bodyResId = notice?.body(fields);
    this.write(notice?.text(fields) ?? '');
    if (bodyResId) figures.painter?.show({ bodyResId }, this.avatarGrp);
    this.btnGo.showEffect = true;
    this.btnGo.clk(() => {
      this.close();
      notice?.go(fields);
    }, this);
    observer.on(PLAY_CHANGED, (_old: number, play: number) => play === notice?.play && this.close(), this);
    if (notice) observer.on(notice.changed, () => notice.holds(fields) || this.close(), this);
    closeWithTapBeside(this, (target) => openNotices().some((view) => view.contains(target)));
  }
  /** Three lines are written smaller, so that they end above the button. */
  private write(text: Markup | string): void {
    const { txtInfo } = this;
    Object.assign(txtInfo, USUAL);
    txtInfo.textFlow = text;
    if (txtInfo.numLines > 2) Object.assign(txtInfo, DENSE);
  }
  override destroy(): void {
    this.txtInfo.text = '';
    figures.painter?.rmv(this.avatarGrp);
  }
}

/** Shows a call for help below those that are open already. It has no background, which would take the player's taps. */
export function showHelpNotice(fields: readonly string[], type: number): void {
  const layoutOffset = { horizontalCenter: 0, top: TOP + openNotices().length * PITCH };
  ui.addTo(FamilyBossMsgView, { params: [fields, type], layoutOffset }, LAYER.popup);
}
