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
import type { MapUnitsModel } from './MapUnitsModel.ts';
import { GODDESSES_CHANGED, PET_CHANGED } from '../events.ts';

/** How long an NPC stays after the goddess whom it stood for has come. */
const NPC_STAYS_MS = 500;

/** The units that go with the hero from map to map. */
export class OwnUnits {
  /** The hero's goddesses, by their ids in the goddess table. */
  readonly goddesses: Record<number, Goddess> = {};
  pet: Pet | null = null;
  /** The goddess who goes with a newcomer. */
  guide: XinShouGoddess | null = null;

  constructor(private readonly units: MapUnitsModel) {}

  /** Goddesses and pet, without the goddess of a newcomer. */
  get companions(): Role[] {
    return [...Object.values(this.goddesses), ...(this.pet ? [this.pet] : [])];
  }

  has(unit: Role): boolean {
    return unit === this.guide || this.companions.includes(unit);
  }

  /** Makes a unit for each goddess of the team. Those who stay keep theirs, in what they wear now. */
  updateGoddesses(): void {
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

  updatePet(): void {
    if (!myPlayer) return;
    const id = asks.shownPet();
    const level = asks.petLevel(id);
    if (!id) this.removePet();
    else if (!this.pet) this.pet = Pet.create(myPlayer, id, 0, level);
    else {
      const { roleInfo } = this.pet;
      const body = asks.petBody(id, level);
      // Another pet, or its master has a new name.
      const name = Pet.nameOf(myPlayer, id);
      if (roleInfo.avatarInfo.bodyResId !== body || roleInfo.name !== name) {
        roleInfo.avatarInfo.bodyResId = body;
        roleInfo.name = name;
        this.pet.updateInfo(roleInfo);
      }
    }
    observer.post(PET_CHANGED);
  }
  removePet(): void {
    this.pet?.destroy();
    this.pet = null;
  }

  /** The goddess who goes with a newcomer; from an NPC that stood for her she takes over place and facing. */
  createGuide(cfgId: number, fromNpc = false): void {
    this.removeGuide();
    if (!myPlayer) return;
    this.guide = XinShouGoddess.create(myPlayer, cfgId);
    const npc = fromNpc ? this.units.getRole(config.newGod?.get(cfgId)?.npcId) : undefined;
    if (!npc) return;
    this.guide.setBornPoint(npc);
    this.guide.changeDir(npc.curDir);
    playHooks.battle?.guideJoins?.();
    loopMgr.once(npc.destroy, npc, NPC_STAYS_MS);
  }
  removeGuide(): void {
    this.guide?.destroy();
    this.guide = null;
  }

  /** Takes goddesses and pet off a map that is cleared, and gives them ids of the client's own again. */
  leaveMap(): void {
    for (const unit of this.companions) {
      if (unit.onlyId === null) continue;
      this.units.removeRole(unit);
      unit.onlyId = unit.roleInfo.basicInfo.onlyId = OnlyID.getOnlyID();
    }
  }
}
