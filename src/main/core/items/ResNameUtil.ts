import { type BitmapFont, resources } from '#engine';
import { config, tableOf } from '../tables/config.ts';
import { gridModel } from './GridModel.ts';
import { equipBadge, itemIcon, picture } from './icons.ts';
import { type Look, looks, type PlayerLook, type ShowStand } from '../player/looks.ts';

/** Bodies that are the same for both sexes. */
const SEXLESS = /monster|boss|goddess|pet|npc/;

/** The names of pictures, figures, maps and fonts, and how players look. */
export class ResNameUtil {
  /** Medals of the first three places, with {0} for the place. */
  static readonly RANK_ITEM_ICON0 = 'jw_icn_mc{0}_png';
  static readonly RANK_ITEM_ICON1 = 'ph_icn_0{0}_png';

  // ---- items ----

  static getItemIconByIcon = itemIcon;
  static getItemIconById = (id: number): string => this.getItemIconByIcon(gridModel.getIdCfg(id)?.icon ?? id);
  /** The badge in the corner of a cell. */
  static getItemChipByIcon = itemIcon;
  static getItemColorById = (quality: number): string => `color_${quality}_png`;
  /** The picture of a quality for small cells. */
  static getStrItemColorById = (quality: number): string => `color_small_${quality}_png`;

  static getEquipIconByIcon = (icon?: string | number | null): string => picture(icon, 'equipIcon');
  static getEquipColorById = (quality: number): string => this.getItemColorById(quality);
  static getEquipChipIcon = equipBadge;
  static getPetEquipChipIcon = (quality: number): string => this.getEquipChipIcon(quality);
  /** What an empty place for a part of the equipment shows. */
  static getEquipTypeIconByPos = (pos: number): string => `zb_icn_bw${pos}_png`;
  static getEquipStrengIconByPos = (pos: number): string => this.getEquipTypeIconByPos(pos);

  // ---- skills, modules, people ----

  static getSkilIcon = (skill: number | string): string => picture(skill, 'skilIcon');
  static getBtnIcon = (resource?: string | number | null): string => picture(resource, 'btn_fun');
  static getBtnIconById = (moduleId: number): string =>
    this.getBtnIcon(config.menu?.get(moduleId)?.resIcon || moduleId);
  static getTitleByModuleId = (moduleId: number): string =>
    picture(config.menu?.get(moduleId)?.title || moduleId, 'module_title');
  static getNobilityIcon = (rank: number): string => `jw_icn_jw_${rank}_png`;
  static getMonsterHead = (resource: number | string): string => picture(resource, 'body_head');
  static getHeadByHead = (head: number): string => `main_tx_${head}_png`;
  /** 0 is the frame that everybody has. */
  static getHeadFrame = (frame: number): string => (frame ? `sz_kuang_${frame}_png` : 'main_icn_tx_png');
  static getChatFrame = (frame: number): string => `lt_bg_kuang_${frame}_png`;

  // ---- figures, effects, maps, fonts ----

  /** The animation of a figure, with {0} for the action and {1} for the direction. */
  static getResPath(resource: number | string, sex = 0): string {
    const folder = String(tableOf('resBody')?.get(resource)?.['resMenu'] || 'body');
    const woman = sex === 1 && !SEXLESS.test(folder);
    return `${folder}/${resource}${woman ? '_1' : ''}_{0}_{1}`;
  }
  static getAtkUrl = (resource: number | string, sex = 0, action: number | string = 0): string =>
    this.getResPath(resource, sex).replace('{0}', `act${action}`);
  /** The clip of a skill in one direction. */
  static getSkillActUrl = (skill: number | string, direction = 0): string => `${skill}_act_${direction}`;
  /** The address of a tile, with {0} for the map, {1} for the row and {2} for the column. */
  static getMapPath = (_map: number | string): string => 'avatarres/map/{0}/{1}_{2}.jpg';
  static getBitmapFontByUrl = (name: string): Promise<BitmapFont> =>
    resources.load(name) as Promise<BitmapFont>;

  // ---- how players look ----

  static getShowResIdInfo = (stand: ShowStand | null | undefined, inInterface: boolean) =>
    looks.bodyAndWeapon(stand, inInterface);
  /** For screens: the own look with `mine`, or that of the player whose record is given. */
  static getShowAvatarInfo = (info?: PlayerLook | null, mine = false): Look => looks.of(info, mine, true);
  /** For the map: writes the look into the record of a figure. */
  static transPlayerFeature = <T extends object>(
    target: T,
    info?: PlayerLook | null,
    mine = false,
  ): T & Look => Object.assign(target, looks.of(info, mine, false));
  /** The own wing on the map; 0 without one. */
  static getWingResId = (): number => looks.wing(looks.ownWingId(), false);
  static getMyAvatarRes(): { bodyId: number; weponId: number; wingId: number } {
    const { bodyResId, weaponResId, wingResId } = looks.of(null, true, false);
    return { bodyId: bodyResId, weponId: weaponResId, wingId: wingResId };
  }
}
