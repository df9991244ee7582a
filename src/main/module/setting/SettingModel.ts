import { netSender, observer, soundMgr } from '#pub';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { BASE_INFO_CHANGED, SCENE_COVERED } from '#core/events';
import { showUnits } from '#battle/display/shownUnits';
import { Switch } from '#core/player/switches';
import { userModel } from '#core/player/UserModel';
import { map, myPlayer } from '#scene/world';

/** Switches that hide units of the map. */
const HIDES_UNITS: readonly number[] = [Switch.players, Switch.ownCompanions, Switch.otherCompanions];
export const Volume = { effects: 13, music: 14 } as const;

const KEY = 'settings';
const LOUD = 100;

/** What stays on the device. */
interface Kept {
  switches: Record<number, boolean>;
  volumes: Record<number, number>;
  /** By player: several may play on one device. */
  mazeTm: Record<number, number>;
}

/** Private windows may have no store, and anybody can write into it. */
function load(): Kept {
  const { switches, volumes, mazeTm } = read();
  return { switches: { ...switches }, volumes: { ...volumes }, mazeTm: { ...mazeTm } };
}
function read(): Partial<Kept> {
  try {
    return (JSON.parse(localStorage.getItem(KEY) ?? '{}') as Partial<Kept> | null) ?? {};
  } catch {
    return {};
  }
}

/** The player's own settings of the client. */
export class SettingModel extends BaseModel {
  /** The paragraphs of the privacy texts by their tab, as far as they have come. */
  readonly privacyInfos: Record<number, string[]> = {};
  /** What testers have typed into simulated fights, by key path. */
  readonly simulateData: Record<string, unknown> = {};
  /** A module's frame has its buttons at the foot of the screen: what pops up there stands higher. */
  backShow = false;
  private readonly kept = load();
  private flags = new Set<string>();

  constructor() {
    super();
    observer.on(SCENE_COVERED, (covered: boolean) => (this.backShow = covered), this);
    this.applySound();
  }

  getSetting(id: number): boolean {
    return !!this.kept.switches[id];
  }
  setSetting(id: number, on: boolean): void {
    this.kept.switches[id] = on;
    this.keep();
    if (id === Switch.mute) this.applySound();
    if (HIDES_UNITS.includes(id)) showUnits();
  }

  /** A volume from 0 to 100. */
  getNumSet(id: number): number {
    const volume = Number(this.kept.volumes[id] ?? LOUD);
    return Math.max(0, Math.min(LOUD, Math.round(volume))) || 0;
  }
  setNumSet(id: number, value: number): void {
    this.kept.volumes[id] = value;
    this.keep();
    this.applySound();
  }

  private applySound(): void {
    soundMgr.musicVolume = this.getNumSet(Volume.music);
    soundMgr.effectVolume = this.getNumSet(Volume.effects);
    soundMgr.shield(this.getSetting(Switch.mute));
  }

  /** When the line-up's warning of the maze was shown last, by the server's clock. */
  getMazeTm(): number {
    return this.kept.mazeTm[userModel.playerid] ?? 0;
  }
  keepMazeTm(time: number): void {
    this.kept.mazeTm[userModel.playerid] = time;
    this.keep();
  }

  private keep(): void {
    try {
      localStorage.setItem(KEY, JSON.stringify(this.kept));
    } catch {
      // They hold until the game ends.
    }
  }

  // ---- what the server keeps ----

  setSvrStorage(key: string, on = true): void {
    if (this.flags.has(key) === on) return;
    if (on) this.flags.add(key);
    else this.flags.delete(key);
    netSender.c_1031(key, Number(on));
  }
  getSvrStorage(key: string): boolean {
    return this.flags.has(key);
  }
  n_1032({ keys }: Msg<1032>): void {
    this.flags = new Set(keys);
  }

  n_1030({ name }: Msg<1030>): void {
    userModel.name = name;
    if (myPlayer) {
      myPlayer.roleInfo.name = name;
      map.units.updateMyAvatarInfo(myPlayer.roleInfo, true);
      if (map.units.getFightPet()) map.units.updateMyFightPet();
    }
    userModel.flushPltData();
    observer.post(BASE_INFO_CHANGED);
  }
}

export const settingModel = new SettingModel();
