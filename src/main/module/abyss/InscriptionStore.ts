import { lanTxt, observer } from '#pub';
import type { AbyssFailInfo, AbyssInscriptionBox, AbyssPagePart } from '#protocol/abyss';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { EquipPosList } from '#core/items/EquipModel';
import { linkModel } from '#core/jumps/LinkModel';
import { commonNum } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { detailOf } from './entries.ts';
import {
  INSCRIPTION_PAGE_CHANGED,
  INSCRIPTION_SOCKETED,
  INSCRIPTIONS_CHANGED,
  INSCRIPTIONS_FUSED,
  INSCRIPTIONS_RESOLVED,
} from './events.ts';
import type { MingWenDetail, PagePart, Socketed } from './records.ts';
import { AbyssConstant, inscriptionRow } from './tables.ts';

const ListMode = { merge: 1, replace: 2 } as const;
const CONFIRMED = 2;

/** The inscriptions that the player has, and the two pages on which they sit in holes. */
export class InscriptionStore extends BaseModel {
  /** All inscriptions, in the order in which the player got them. */
  allMingwens: AbyssInscriptionBox[] = [];
  /** The inscriptions that sit in no hole of either page. */
  bagMingwens: MingWenDetail[] = [];
  private allMingwenDetailDic = new Map<number, MingWenDetail>();
  private pageParts: AbyssPagePart[] = [];
  /** The page in use, 0 or 1. */
  usePage = 0;
  private fails: readonly AbyssFailInfo[] = [];

  // ---- messages ----

  /** Takes over the login message. Its other fields are for the equipment. */
  load({ boxes, parts, usePage, fails }: Msg<11565>): void {
    this.pageParts = parts ?? [];
    this.usePage = usePage;
    this.fails = fails ?? [];
    this.updateMingWens(boxes, ListMode.replace);
  }
  n_11557({ parts }: Msg<11557>): void {
    for (const part of parts ?? []) {
      const others = this.pageParts.filter(({ page, pos }) => page !== part.page || pos !== part.pos);
      this.pageParts = [...others, part];
    }
    this.filtersBagMingwens();
    observer.post(INSCRIPTION_SOCKETED);
  }
  n_11559({ boxes }: Msg<11559>): void {
    this.updateMingWens(boxes, ListMode.merge);
    observer.post(INSCRIPTIONS_CHANGED);
  }
  n_11561({ usePage }: Msg<11561>): void {
    this.usePage = usePage;
    observer.post(INSCRIPTION_PAGE_CHANGED);
  }
  n_11563({ success, box, fails }: Msg<11563>): void {
    this.fails = fails ?? [];
    observer.post(INSCRIPTIONS_FUSED, { success: !!success, box });
  }
  n_11568({ rewards }: Msg<11568>): void {
    observer.post(INSCRIPTIONS_RESOLVED, rewards ?? []);
  }

  updateMingWens(list: readonly AbyssInscriptionBox[] | null | undefined, mode: number): void {
    if (mode === ListMode.replace) this.allMingwens = [...(list ?? [])];
    else if (mode === ListMode.merge) {
      const boxes = new Map([...this.allMingwens, ...(list ?? [])].map((box) => [box.index, box]));
      this.allMingwens = [...boxes.values()].filter(({ inscription }) => inscription);
    }
    this.allMingwenDetailDic = new Map();
    for (const { index, inscription } of this.allMingwens) {
      if (inscription) this.allMingwenDetailDic.set(index, detailOf(inscription, index));
    }
    this.filtersBagMingwens();
  }
  private filtersBagMingwens(): void {
    const socketed = new Set(this.pageParts.flatMap(({ inscriptions }) => inscriptions));
    this.bagMingwens = this.details.filter(({ index }) => !socketed.has(index));
  }

  // ---- the bag ----

  get details(): MingWenDetail[] {
    return [...this.allMingwenDetailDic.values()];
  }
  getMingWenDetailInfo(index: number): MingWenDetail | undefined {
    return this.allMingwenDetailDic.get(index);
  }
  /** Fusions of this quality that have failed since the last success. */
  getFailCount(quality: number): number {
    return this.fails.find((fail) => fail.quality === quality)?.count ?? 0;
  }

  /** With `prompt` a full bag offers to resolve some. */
  isBagFull(extra = 0, prompt = false): boolean {
    const isFull = this.allMingwens.length + extra >= commonNum(AbyssConstant.bagSize);
    if (isFull && prompt) void this.offerResolving();
    return isFull;
  }
  private async offerResolving(): Promise<void> {
    const style = { hideClose: false, buttonSkins: [{ label: lanTxt.k_284 }] };
    if ((await ui.msgBox(lanTxt.k_2490, style)).result !== CONFIRMED) return;
    linkModel.linkToBagMingwen();
    openNamed('MingWenResolveView');
  }

  // ---- pages; holes count from 0 ----

  getMingWensByPage(page: number): PagePart[] {
    return EquipPosList.map((pos) => ({ pos, inscriptions: this.indicesIn(page, pos) }));
  }
  private indicesIn(page: number, pos: number): readonly number[] {
    return this.pageParts.find((part) => part.page === page && part.pos === pos)?.inscriptions ?? [];
  }
  getPosMwInfos(pos: number, page = this.usePage): Socketed {
    return this.indicesIn(page, pos).map((index) => this.getMingWenDetailInfo(index));
  }
  /** The part that holds the inscription on the page in use, or -1. */
  getPosByBagIndex(index: number): number {
    return EquipPosList.find((pos) => index >= 0 && this.indicesIn(this.usePage, pos).includes(index)) ?? -1;
  }
  /** What may go into a hole: of its type, not on this page yet, and of no kind that the part's other holes have. */
  getMingWensByNoPage(page: number, type: number, pos: number, hole: number): MingWenDetail[] {
    const used = new Set(this.getMingWensByPage(page).flatMap(({ inscriptions }) => inscriptions));
    const others = this.getPosMwInfos(pos, page).flatMap((info, at) => (at !== hole && info) || []);
    const kinds = others.map((info) => inscriptionRow(info)?.type1);
    return this.details.filter((detail) => {
      const row = inscriptionRow(detail);
      return !used.has(detail.index) && row?.type === type && !kinds.includes(row.type1);
    });
  }
}
