import { Module } from '#core/jumps/modules';
import { ColorUtil, MovieClip } from '#pub';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { openByName } from '#core/views/openNamed';
import { View } from '#core/views/View';
import { ringModel } from '#module/ring/RingModel';

interface Entry {
  readonly moduleId: number;
  readonly view: string;
  readonly red: number;
  /** The picture of the name. */
  readonly name: string;
  /** The picture behind the icon. */
  readonly ground: string;
  readonly icon?: string;
  /** A ring has an animation instead of an icon, and its view and its red key get the index of the ring. */
  readonly ring?: true;
}

const ring = {
  moduleId: Module.ring,
  view: 'RingView',
  red: 279,
  ground: 'js_icn_mfjz_png',
  ring: true,
} as const;
const book = { ground: 'js_icn_ffjz_png' } as const;
export const ENTRIES: readonly Entry[] = [
  { ...ring, name: 'js_txt_phjz_png' },
  { ...ring, name: 'js_txt_shjz_png' },
  {
    ...book,
    moduleId: Module.deedBook,
    view: 'DeedBookView',
    red: 172,
    name: 'js_txt_qyzs_png',
    icon: 'icn_qyzs03_png',
  },
  {
    ...book,
    moduleId: Module.godBookSecrets,
    view: 'GodBookSecretView',
    red: 287,
    name: 'js_txt_mjzs_png',
    icon: 'icn_mjzs04_png',
  },
];

const RING_SCALE = 0.38;

/** A ring must be activated; a book is active as soon as its module is open. */
export function isEntryActive(index: number): boolean {
  const { ring: isRing, moduleId } = ENTRIES[index]!;
  return isRing ? ringModel.getIsAct(index) : ModuleOpenUtil.checkModuleOpenById(moduleId);
}

export function openEntry(index: number): void {
  const entry = ENTRIES[index]!;
  if (ModuleOpenUtil.checkModuleOpenById(entry.moduleId, true))
    openByName(entry.view, { params: entry.ring ? [index] : [] });
}

/** The button of one of the two rings, of the deed book, or of the god books' secrets. */
export class RoleEntertemView extends View('RoleEntertemSkin') {
  setRoleRing(isActive: boolean, index: number): void {
    const { moduleId, name, ground, icon, ring: isRing = false } = ENTRIES[index]!;
    const isOpen = isRing && ModuleOpenUtil.checkModuleOpenById(moduleId);
    const url = isRing ? ringModel.getRingEff(index) : '';
    this.imgName.source = name;
    this.imgBg.source = ground;
    this.imgIcon.source = icon ?? null;
    MovieClip.addDisplayMc(this.grpEff, { url, scale: RING_SCALE, pos: { x: 0, y: 0 } }, isRing);
    this.grp.filters = isActive || isOpen ? null : ColorUtil.FILTER_GRAY;
    this.imgLock.visible = !isActive;
  }
}
