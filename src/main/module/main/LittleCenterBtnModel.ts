import { observer } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { classNamed } from '#core/views/classes';
import { LAYER, ui } from '#core/views/UIMgr';
import { openPopup } from '#core/mainScreen/openModule';
import { TIPS_ALLOWED, TIPS_CHANGED } from './events.ts';

/** A guide's arrow now needs the middle of the screen, or no longer needs it. */
export const TIPS_GUIDED = 925;

/** A button in the middle of the main screen that tells the player that something is ready. */
export interface TipEntry {
  readonly type: number;
  readonly info?: unknown;
  readonly id: number;
}
interface TipKind {
  readonly icon: string;
  open(entry: TipEntry): void;
  /** Features add the tip themselves; the model only removes it. */
  readonly passive?: true;
}

const STRONGER = 2;
/** Pixels from the foot of the row of tips to the popup that opens over it. */
const ABOVE_ROW = 70;

/** The kinds of tips: earnings while the player was away, the manor's harvest, ways to become stronger. */
export const tipKinds: Readonly<Record<number, TipKind>> = {
  0: {
    icon: 'main_btn_lx_png',
    open: ({ info }) => openPopup('OfflineView', { params: info ? [info] : [] }),
  },
  1: { icon: 'main_btn_sj_png', open: () => openPopup('ManorHarvestView', { params: [2, true] }) },
  [STRONGER]: {
    icon: 'main_btn_jt_png',
    passive: true,
    open: () =>
      openPopup('StrongerGuildView', {
        hideCloseImg: true,
        hideMask: true,
        closeOnClick: false,
        layoutOffset: { horizontalCenter: 0, bottom: lcenterBtnModel.bottom + ABOVE_ROW },
      }),
  },
};

/** The tips in the middle of the main screen, the newest first. */
export class LittleCenterBtnModel extends BaseModel {
  readonly maxLen = 5;
  /** How far above the foot of the stage the row stands. */
  bottom = 0;
  private entries: readonly TipEntry[] = [];
  private shown = true;
  private guided = false;
  private lastId = 0;

  get allDatas(): readonly TipEntry[] {
    return this.entries;
  }
  set allDatas(v: readonly TipEntry[]) {
    this.entries = v;
    const row = ui.getViewByName('MainCenterLittleView');
    if (v.length && !row?.stage) ui.addTo(classNamed('MainCenterLittleView'), null, LAYER.mainTip);
    observer.post(TIPS_CHANGED);
  }

  /** Whether the main screen is in front. */
  get isShow(): boolean {
    return this.shown;
  }
  set isShow(v: boolean) {
    this.shown = v;
    observer.post(TIPS_ALLOWED);
  }
  get isShowGuide(): boolean {
    return this.guided;
  }
  set isShowGuide(v: boolean) {
    if (v === this.guided) return;
    this.guided = v;
    observer.post(TIPS_GUIDED);
  }

  /** Adds the tip of a type. One that only its feature may add is removed instead. */
  checkBtns(type: number, info?: unknown): void {
    const kind = tipKinds[type];
    if (!kind || kind.passive) this.deleteBtn(type);
    else if (this.getIndexByType(type) < 0)
      this.allDatas = [{ type, info, id: ++this.lastId }, ...this.entries];
  }
  deleteBtn(type: number): void {
    if (this.getIndexByType(type) >= 0) this.allDatas = this.entries.filter((entry) => entry.type !== type);
  }
  /** The player has tapped this tip. */
  set isClick(entry: TipEntry) {
    this.allDatas = this.entries.filter(({ id }) => id !== entry.id);
  }

  getShowData(): readonly TipEntry[] {
    return this.entries.slice(0, this.maxLen);
  }
  getIndexByType(type: number): number {
    return this.entries.findIndex((entry) => entry.type === type);
  }
}

export const lcenterBtnModel = new LittleCenterBtnModel();
