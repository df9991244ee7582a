import { getTimer } from '#engine';
import { callPlt, lanTxt, netSender, observer, StringUtil, TypeUtil } from '#pub';
import type { PlayGodInfo } from '#protocol/goddess';
import { conditionValue } from '#core/conditions/conditionValues';
import { config, tableOf } from '#core/tables/config';
import { CLIENT_READY, GROW_CHANGED, VIP_CHANGED } from '#core/events';
import { ui } from '#core/views/UIMgr';
import { PLACE_OPENED } from './events.ts';

export const PLACES = 3;
const OPENERS = [VIP_CHANGED, GROW_CHANGED];
/** How long a request to change the team may stay without an answer. */
const ANSWER_MS = 3000;

/** The three places in which goddesses fight beside the hero. */
export class FightTeam {
  /** The entry of each place; `undefined` until the server has sent the team. */
  readonly slots: (PlayGodInfo | undefined)[] = Array.from({ length: PLACES });
  /** The team of the last request, until the server has answered. */
  private requested: { readonly ids: readonly number[]; readonly until: number } | undefined;
  /** The open places, by index. */
  private open: readonly number[] = [];

  constructor() {
    // During the login the server still sends what opens the places: that must not be announced as new.
    observer.once(CLIENT_READY, this.startWatch, this);
  }

  /** The place of a goddess from 1 to 3, or 0. */
  placeOf(godId: number): number {
    return godId ? this.slots.findIndex((slot) => slot?.godId === godId) + 1 : 0;
  }

  /**
   * The ids by place, with the changes that the server hasn't answered yet: a quick second change builds on the first.
   */
  get wanted(): readonly number[] {
    const { requested } = this;
    if (requested && getTimer() < requested.until) return requested.ids;
    return Array.from(this.slots, (slot) => slot?.godId ?? 0);
  }

  update(entries: readonly PlayGodInfo[]): void {
    this.requested = undefined;
    for (const entry of entries) {
      if (entry.index >= 1 && entry.index <= PLACES) this.slots[entry.index - 1] = entry;
    }
  }
  /** Changes the goddesses; the assistants of each place stay. */
  updateIds(ids: readonly number[]): void {
    if (this.requested?.ids.every((id, i) => id === ids[i])) this.requested = undefined;
    ids.slice(0, PLACES).forEach((godId, i) => {
      this.slots[i] = { index: i + 1, assistGods: this.slots[i]?.assistGods ?? [], godId };
    });
  }

  /** Requests that a goddess enters or leaves a place, counted from 0. */
  change(godId: number, place: number, enters: boolean): void {
    const ids = this.wanted.map((id) => (id === godId ? 0 : id));
    if (enters) ids[place] = godId;
    this.request(ids);
  }
  /** Requests a whole team, by place. */
  request(ids: readonly number[]): void {
    this.requested = { ids, until: getTimer() + ANSWER_MS };
    netSender.c_1469([...ids]);
  }

  // ---- which places are open ----

  needOf(place: number): { vip: number; growUp: number } {
    return config.goddessPlace?.get(place + 1) ?? { vip: 0, growUp: 0 };
  }

  isOpen(place: number, showMsg = false): boolean {
    const { vip, growUp } = this.needOf(place);
    if (place === 0 || conditionValue('VIP') >= vip || conditionValue('GROW') >= growUp) return true;
    if (showMsg) {
      const road = String(tableOf('growUp')?.getCfgByProp('level', growUp)?.['name'] ?? '');
      const number = TypeUtil.number2ChinaNumber(place + 1);
      ui.showMsg(StringUtil.substitute(lanTxt.k_747, vip, growUp, number, road));
    }
    return false;
  }

  private openPlaces(): number[] {
    return [...this.slots.keys()].filter((place) => this.isOpen(place));
  }
  private startWatch(): void {
    this.open = this.openPlaces();
    if (this.open.length < PLACES) for (const event of OPENERS) observer.on(event, this.watch, this);
  }
  /** Announces places that have opened since the last call. */
  private watch(): void {
    const before = this.open;
    this.open = this.openPlaces();
    if (this.open.length === PLACES) for (const event of OPENERS) observer.off(event, this.watch, this);
    for (const place of this.open.filter((at) => !before.includes(at))) {
      callPlt('onGodGridOpen', place + 1);
      observer.post(PLACE_OPENED);
    }
  }
}
