import { netSender, observer, soundMgr } from '#pub';
import type { Msg } from '#protocol/wire';
import { msgModel } from '#common/notices/MsgModel';
import { BaseModel } from '#core/BaseModel';
import { BASE_INFO_CHANGED, SCENE_COVERED } from '#core/events';
import { showUnits } from '#battle/display/shownUnits';
import { Switch } from '#core/player/switches';
import { userModel } from '#core/player/UserModel';
import { map, myPlayer } from '#scene/world';

/** Switches that hide units on the map. */
const UNIT_SWITCHES: readonly number[] = [Switch.players, Switch.ownCompanions, Switch.otherCompanions];
/** Ids of the settings for volumes. */
export const Volume = { effects: 13, music: 14 } as const;

const STORAGE_KEY = 'settings';
const MAX_VOLUME = 100;

/** Settings that are stored on the device. */
interface Stored {
  switches: Record<number, boolean>;
  volumes: Record<number, number>;
  /** When each player was last warned about the line-up in the maze. Several players may use one device. */
  mazeTm: Record<number, number>;
}

/** Reads the stored settings. In private windows there may be none, and their content may be damaged. */
function load(): Stored {
  const { switches, volumes, mazeTm } = read();
  return { switches: { ...switches }, volumes: { ...volumes }, mazeTm: { ...mazeTm } };
}
function read(): Partial<Stored> {
  try {
    return (JSON.parse(localStorage.getItem(STORAGE_KEY) ?? '{}') as Partial<Stored> | null) ?? {};
  } catch {
    return {};
  }
}

/** The player's settings. Switches and volumes are stored on the device, some flags on the server. */
export class SettingModel extends BaseModel {
  /** Paragraphs of the privacy texts that have been loaded, by the number of their tab. */
  readonly privacyInfos: Record<number, string[]> = {};
  /** Values that testers have entered for simulated fights, by key path. */
  readonly simulateData: Record<string, unknown> = {};
  /** A window with buttons at the bottom of the screen is open, so messages that pop up there have to appear higher. */
  backShow = false;
  private readonly stored = load();
  private flags = new Set<string>();

  constructor() {
    super();
    observer.on(SCENE_COVERED, (covered: boolean) => (this.backShow = covered), this);
    this.applySound();
  }

  getSetting(id: number): boolean {
    return !!this.stored.switches[id];
  }
  setSetting(id: number, on: boolean): void {
    this.stored.switches[id] = on;
    this.store();
    if (id === Switch.mute) this.applySound();
    if (id === Switch.marquee && on) msgModel.endMarquee();
    if (UNIT_SWITCHES.includes(id)) showUnits();
  }

  /** A volume from 0 to 100. */
  getNumSet(id: number): number {
    const volume = Number(this.stored.volumes[id] ?? MAX_VOLUME);
    return Math.max(0, Math.min(MAX_VOLUME, Math.round(volume))) || 0;
  }
  setNumSet(id: number, value: number): void {
    this.stored.volumes[id] = value;
    this.store();
    this.applySound();
  }

  private applySound(): void {
    soundMgr.musicVolume = this.getNumSet(Volume.music);
    soundMgr.effectVolume = this.getNumSet(Volume.effects);
    soundMgr.shield(this.getSetting(Switch.mute));
  }

  /** When the player was last warned about the line-up in the maze, by the server's clock. */
  getMazeTm(): number {
    return this.stored.mazeTm[userModel.playerid] ?? 0;
  }
  keepMazeTm(time: number): void {
    this.stored.mazeTm[userModel.playerid] = time;
    this.store();
  }

  private store(): void {
    try {
      localStorage.setItem(STORAGE_KEY, JSON.stringify(this.stored));
    } catch {
      // Without storage the settings last until the game is closed.
    }
  }

  // ---- flags on the server ----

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
