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
/** So long an answer to a change is waited for. */
const PATIENCE = 3000;

/** The three places in which goddesses fight beside the hero. */
export class FightTeam {
  /** What each place holds; nothing until the server has told. */
  readonly slots: (PlayGodInfo | undefined)[] = Array.from({ length: PLACES });
  /** The team that was asked for last, until the server has given it. */
  private asked: { readonly ids: readonly number[]; readonly until: number } | undefined;
  /** Places known to be open. */
  private open: readonly number[] = [];

  constructor() {
    // Earlier the server hasn't told all that opens them: what it then tells is no news.
    observer.once(CLIENT_READY, this.startWatch, this);
  }

  /** 1 to 3, 0 for who stands in none. */
  placeOf(godId: number): number {
    return godId ? this.slots.findIndex((slot) => slot?.godId === godId) + 1 : 0;
  }

  /** The ids by place as they will be once the server has answered: a quick second change builds on the first. */
  get wanted(): readonly number[] {
    const { asked } = this;
    return asked && getTimer() < asked.until ? asked.ids : Array.from(this.slots, (slot) => slot?.godId ?? 0);
  }

  take(entries: readonly PlayGodInfo[]): void {
    this.asked = undefined;
    for (const entry of entries) {
      if (entry.index >= 1 && entry.index <= PLACES) this.slots[entry.index - 1] = entry;
    }
  }
  /** By ids alone: who assists at a place stays. */
  takeIds(ids: readonly number[]): void {
    if (this.asked?.ids.every((id, i) => id === ids[i])) this.asked = undefined;
    ids.slice(0, PLACES).forEach((godId, i) => {
      this.slots[i] = { index: i + 1, assistGods: this.slots[i]?.assistGods ?? [], godId };
    });
  }

  /** Asks the server to put a goddess into a place, from 0 on, or to take her out. */
  change(godId: number, place: number, enters: boolean): void {
    const ids = this.wanted.map((id) => (id === godId ? 0 : id));
    if (enters) ids[place] = godId;
    this.ask(ids);
  }
  /** Asks the server for a whole team, by place. */
  ask(ids: readonly number[]): void {
    this.asked = { ids, until: getTimer() + PATIENCE };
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
  /** Tells of places that open while the player is there. */
  private watch(): void {
    const before = this.open;
    this.open = this.openPlaces();
    // Once all are open there is nothing left to watch.
    if (this.open.length === PLACES) for (const event of OPENERS) observer.off(event, this.watch, this);
    for (const place of this.open.filter((at) => !before.includes(at))) {
      callPlt('onGodGridOpen', place + 1);
      observer.post(PLACE_OPENED);
    }
  }
}
