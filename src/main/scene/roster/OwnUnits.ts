import { loopMgr, observer } from '#pub';
import { config } from '#core/tables/config';
import { playHooks } from '#core/play/playHooks';
import { asks } from '../asks.ts';
import { Goddess } from '../unit/Goddess.ts';
import { OnlyID } from '../unit/OnlyID.ts';
import { Pet } from '../unit/Pet.ts';
import type { Role } from '../unit/Role.ts';
import { XinShouGoddess } from '../unit/XinShouGoddess.ts';
import { myPlayer } from '../world.ts';
import { UnitRegistry } from './UnitRegistry.ts';
import { GODDESSES_CHANGED, PET_CHANGED } from '../events.ts';

/** Milliseconds that an NPC stays after the goddess whom it stood for has come. */
const NPC_LEAVES = 500;

/** The units that go with the hero, from map to map. */
export class OwnUnits extends UnitRegistry {
  private readonly goddesses: Record<number, Goddess> = {};
  private pet: Pet | null = null;
  private guide: XinShouGoddess | null = null;

  /** By their ids in the goddess table. */
  getFightGodes(): Readonly<Record<number, Goddess>> {
    return this.goddesses;
  }
  getFightGoddesByCfgId(cfgId: number): Goddess | undefined {
    return this.goddesses[cfgId];
  }
  getFightPet(): Pet | null {
    return this.pet;
  }
  getXinShouGod(): XinShouGoddess | null {
    return this.guide;
  }
  /** Goddesses and pet. */
  protected get companions(): Role[] {
    return [...Object.values(this.goddesses), ...(this.pet ? [this.pet] : [])];
  }

  /** Whether a unit goes with the hero. */
  isOwn(unit: Role): boolean {
    return unit === this.guide || unit === this.pet || this.companions.includes(unit);
  }

  /** Brings the goddesses into line with the places of the team; who keeps a place keeps her unit, in what she wears now. */
  updateMyFightGoddess(): void {
    const wanted = new Set(asks.fightGoddesses().flatMap(({ godId }) => godId || []));
    for (const [id, goddess] of Object.entries(this.goddesses)) {
      if (wanted.has(Number(id))) continue;
      goddess.destroy();
      delete this.goddesses[Number(id)];
    }
    if (myPlayer) {
      for (const id of wanted) {
        const skin = asks.goddessSkin(id);
        if (this.goddesses[id]) this.goddesses[id].wear(skin);
        else this.goddesses[id] = Goddess.create(myPlayer, id, 0, false, 0, skin);
      }
    }
    observer.post(GODDESSES_CHANGED);
  }

  updateMyFightPet(): void {
    if (!myPlayer) return;
    const id = asks.shownPet();
    const level = asks.petLevel(id);
    if (!id) this.removeMyFightPet();
    else if (!this.pet) this.pet = Pet.create(myPlayer, id, 0, level);
    else {
      const { roleInfo } = this.pet;
      const body = asks.petBody(id, level);
      // Another pet, or a new name of its master's.
      const name = Pet.nameOf(myPlayer, id);
      if (roleInfo.avatarInfo.bodyResId !== body || roleInfo.name !== name) {
        roleInfo.avatarInfo.bodyResId = body;
        roleInfo.name = name;
        this.pet.updateInfo(roleInfo);
      }
    }
    observer.post(PET_CHANGED);
  }
  removeMyFightPet(): void {
    this.pet?.destroy();
    this.pet = null;
  }

  /** The goddess who goes with a newcomer; from an NPC that stood for her she takes over place and facing. */
  createXinShouGod(cfgId: number, fromNpc = false): void {
    this.removeXinShouGod();
    if (!myPlayer) return;
    this.guide = XinShouGoddess.create(myPlayer, cfgId);
    const npc = fromNpc ? this.getRole(config.newGod?.get(cfgId)?.npcId) : undefined;
    if (!npc) return;
    this.guide.setBornPoint(npc);
    this.guide.changeDir(npc.curDir);
    playHooks.battle?.guideJoins?.();
    loopMgr.once(npc.destroy, npc, NPC_LEAVES);
  }
  removeXinShouGod(): void {
    this.guide?.destroy();
    this.guide = null;
  }

  /** Own units leave a map that is cleared, and get ids of the client's own again. */
  protected takeOwnOff(): void {
    for (const unit of this.companions) {
      if (unit.onlyId === null) continue;
      this.removeRole(unit);
      unit.onlyId = unit.roleInfo.basicInfo.onlyId = OnlyID.getOnlyID();
    }
  }
}
