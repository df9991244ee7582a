/*
 * Lends a new player a goddess, and tells stories which goddess is "his". Message 1307 leads to
 * `addXinShouGod`, which stores her row and, while the module of goddesses is closed, puts her on
 * the map and adds her attributes to the hero. A listener takes both away once the module opens.
 * The stored row stays, so `oneOfMyGod` goes on preferring it to the player's own goddesses. The
 * story variables at the end all read that getter.
 */
import { HERO_READY } from '#scene/events';
import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { config } from '#core/tables/config';
import { CONDITIONS_CHANGED } from '#core/events';
import { heroModel } from '#core/player/HeroModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { PropUtil } from '#core/player/PropUtil';
import type { PropDict } from '#core/player/props';
import { storyVariables } from '#core/util/storyTexts';
import { asks } from '#scene/asks';
import type { NewGodRow } from '#scene/unit/rows';
import { map, myPlayer } from '#scene/world';
import { NOVICE_GODDESS_SET } from './events.ts';
import { goddessModel } from './GoddessModel.ts';
import { goddessUpModel } from './GoddessUpModel.ts';

/** The goddess of the player in stories and guides. */
export interface MyGod {
  readonly id: number;
  readonly name: string;
  /** The resource of the goddess's body on the map. */
  readonly showRes: number;
  readonly headPortraitRes?: string;
  readonly halfBody?: string;
  /** "id:level,id:level" */
  readonly skill?: string;
}

/** The goddess who accompanies a new player until he can have goddesses of his own. */
export class NoviceGoddessModel extends BaseModel {
  xinShouGodCfg: NewGodRow | undefined;
  /**
   * What `clientAddProp` returned, kept so that exactly this can be removed again; null while
   * nothing is added.
   */
  private added: PropDict | null = null;

  /**
   * `addXinShouGod` does nothing without `myPlayer`, so a message that comes too early would be
   * lost if it weren't held back until `HERO_READY`.
   */
  n_1307({ goddessId, fromNpc }: Msg<1307>): void {
    // During the login this message may arrive before the hero stands on a map.
    if (myPlayer) this.addXinShouGod(goddessId, !!fromNpc);
    else observer.once(HERO_READY, () => this.addXinShouGod(goddessId), this);
  }

  addXinShouGod(id: number, fromNpc = false): void {
    // An id of 0, a missing hero or an unknown id ends the method before any state changes, so an
    // earlier goddess stays.
    const row = id && myPlayer ? config.newGod?.get(id) : undefined;
    if (!row) return;
    this.xinShouGodCfg = row;
    // If the module is already open, she is still stored and announced, but she gets no unit on
    // the map and adds no attributes.
    if (!ModuleOpenUtil.checkModuleOpenById(Module.goddesses)) this.accompany(row, fromNpc);
    observer.post(NOVICE_GODDESS_SET);
  }
  private accompany(row: NewGodRow, fromNpc: boolean): void {
    observer.on(CONDITIONS_CHANGED, this.leaveInTime, this);
    map.units.createXinShouGod(row.id, fromNpc);
    // Attributes of an earlier goddess must go first: the next line overwrites `added`, and
    // without it they couldn't be removed from the hero any more.
    this.dropProps();
    this.added = heroModel.clientAddProp(PropUtil.getPropDict(row.prop));
  }

  /** Removes the newcomer's goddess as soon as the module of the player's own goddesses opens. */
  private leaveInTime(): void {
    // Conditions can change while the module stays closed; the listener then remains for the next
    // time.
    if (!ModuleOpenUtil.checkModuleOpenById(Module.goddesses)) return;
    observer.off(CONDITIONS_CHANGED, this.leaveInTime, this);
    map.units.removeXinShouGod();
    this.dropProps();
  }
  private dropProps(): void {
    if (this.added) heroModel.clientRemoveProp(this.added);
    this.added = null;
  }

  get oneOfMyGod(): MyGod | undefined {
    if (this.xinShouGodCfg) return this.xinShouGodCfg;
    const [record] = goddessModel.getAllGoddess();
    const row = config.goddess?.get(record?.configId);
    if (!record || !row) return undefined;
    const { id, name, headPortraitRes, halfPng: halfBody } = row;
    const skills = goddessUpModel.getSkillInfos(id, 2, record);
    // A closed skill has level 0 but is written with level 1. Open skills come first in the list,
    // so the text starts with one if there is any.
    const skill = skills.map(({ skillId, level }) => `${skillId}:${level || 1}`).join(',');
    return { id, name, showRes: asks.goddessBody(id, record.skin), headPortraitRes, halfBody, skill };
  }
}

export const noviceGoddessModel = new NoviceGoddessModel();

storyVariables.add('mygod', () => noviceGoddessModel.oneOfMyGod?.name);
storyVariables.add('mygodid', () => noviceGoddessModel.oneOfMyGod?.id.toString());
storyVariables.add('mygodhalfbody', () => {
  const god = noviceGoddessModel.oneOfMyGod;
  // Without a goddess the result is undefined, not a resource name that ends in "undefined".
  return god && `goddess_halfBody_${god.id}`;
});
