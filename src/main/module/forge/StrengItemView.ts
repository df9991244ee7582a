import { greyFilter, type Kind, Tween } from '#engine';
import type { PlayerEquipInfo } from '#protocol/equip';
import { config } from '#core/tables/config';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { View } from '#core/views/View';
import { duanZaoModel } from './DuanZaoModel.ts';
import { SOUL, STRENGTHEN } from './lines.ts';

declare module '#engine' {
  interface Kinds {
    StrengItemView: Kind<StrengItemView>;
  }
}

/** What a cell writes: a level of the part, or only that it can be raised. */
const CellKind = { strengthen: 1, soul: 2, plus: 3 } as const;
type CellKind = (typeof CellKind)[keyof typeof CellKind];
const COLOURS = { 1: 0x6eb84a, 2: 0xffaa00, 3: 0xeedea3 } as const;
/** The rotation of each part's arrow, which points to the middle of the ring, in degrees. Parts count from 1. */
const ARROWS = [0, 300, 270, 60, 125, 240, 210, 90, 145];
const GROWN = { scaleX: 1.18, scaleY: 1.18 };

/** A part of the equipment: what it wears, and how far it is forged. */
export class StrengItemView extends View('StrengItemSkin') {
  /** What the cell showed last. */
  info: PlayerEquipInfo | null = null;

  get pos(): number {
    return this.info?.pos ?? 0;
  }

  override onCreate(): void {
    this.imgPart.filters = [greyFilter()];
  }

  setData(info: PlayerEquipInfo, kind: CellKind): void {
    this.info = info;
    const row = config.equip.get(info.equipId);
    this.imgIcon.source = row ? ResNameUtil.getEquipIconByIcon(row.icon) : null;
    this.imgBg.source = ResNameUtil.getStrItemColorById(row?.quality ?? 1);
    this.imgPart.visible = !row;
    this.imgPart.source = ResNameUtil.getEquipStrengIconByPos(info.pos);
    const line = kind === CellKind.soul ? SOUL : STRENGTHEN;
    this.lblLv.text = kind === CellKind.plus ? '+' : `+${duanZaoModel.getLevel(line, info.pos)}`;
    this.lblLv.textColor = COLOURS[kind];
  }

  setSelect(on: boolean): void {
    this.boxSelect.visible = on;
    this.imgArrow.rotation = ARROWS[this.pos] ?? 0;
  }

  /** Lets the icon pulse after a new level. */
  pulse(): void {
    Tween.removeTweens(this.imgIcon);
    Tween.get(this.imgIcon).to(GROWN, 120).to({ scaleX: 1, scaleY: 1 }, 260, 'backOut');
  }
  override destroy(): void {
    Tween.removeTweens(this.imgIcon);
    this.imgIcon.scale = 1;
  }
}
