import { lanTxt, RechargeType, StringUtil } from '#pub';
import { config, tableOf } from '#core/tables/config';
import { equipModel, type EquipRow } from '#core/items/EquipModel';
import { type GridCfg, GridType, type GridVo } from '#core/items/GridModel';
import { RechargeUtil } from '#core/pay/RechargeUtil';
import { ResNameUtil } from '#core/items/ResNameUtil';

/** All that a cell shows of its item. Parts without a value are hidden. */
export interface CellLook {
  quality: number;
  icon: string;
  iconScale?: number;
  /** The badge, at the left unless said otherwise. */
  chip: string;
  chipAtRight?: boolean;
  chipScale?: number;
  name: string;
  showName: boolean;
  count: string;
  showCount: boolean;
  /** Whether the frame gleams, from a certain quality on. */
  gleams: boolean;
  /** Level that a piece of equipment takes. */
  level?: string;
  /** A row of lit stars. */
  stars?: number;
  /** Abyss equipment: its stage, and its stars as a number. */
  stage?: string;
  starCount?: number;
  /** An animation in place of the icon, with the star beside it. */
  clip?: string;
  plus?: string;
}

/** Vouchers are named by what they are worth where prices are in the channel's currency. */
function voucherName(id: number): string | undefined {
  const voucher = RechargeType.isDollar ? config.rechargeVouchers?.getCfgByProp('itemId', id) : undefined;
  const goods = voucher && config.recharge.get(voucher.id);
  return goods && RechargeUtil.getCashExt(Math.trunc(goods.price / 100)) + lanTxt.k_1538;
}

/** The name of an item as cells and tips write it. */
export const itemNameOf = ({ id, name }: GridCfg): string => voucherName(id) ?? name;

const ownPicture = (name?: string | number): string => (name ? `${name}_png` : '');
const levelText = (level: unknown): string => StringUtil.substitute(lanTxt.k_81, level);

function usual(vo: GridVo, cfg: GridCfg): CellLook {
  const { showName, showLv, showCount, count, eff } = vo;
  return {
    quality: cfg.quality ?? 1,
    icon: ResNameUtil.getItemIconByIcon(cfg.icon),
    chip: ResNameUtil.getItemChipByIcon(cfg.subscriptIcon),
    name: itemNameOf(cfg),
    showName: showName || showLv,
    count: countText(count),
    showCount: showCount && count > 1,
    gleams: eff,
  };
}

/** Larger numbers would not fit as digits. */
const MAX_DIGITS = 8;
const countText = (count: number): string =>
  count < 10 ** MAX_DIGITS ? String(count) : StringUtil.getDigitString(count);

/** These badges are stars made for rows of stars, so they are too large for the corner of a cell. */
const starBadge = (chip: string): Partial<CellLook> => ({ chip, chipScale: 0.6 });

type Kind = (vo: GridVo, look: CellLook) => Partial<CellLook>;

/** Runes and tarot cards show their level where others show how many there are. */
const levelled = (always: boolean): Kind => {
  return ({ com, showCount }) => ({
    chip: '',
    gleams: true,
    ...(com ? { count: levelText(com), showCount: showCount || always } : {}),
  });
};

/** How the look of a grid type differs from the usual one. */
const kinds: Readonly<Partial<Record<number, Kind>>> = {
  [GridType.title]: ({ id }, { chip }) => ({
    chip: tableOf('title')?.getCfgByProp('itemId', id)?.['tag'] === 1 ? 'bq_jb_png' : chip,
  }),
  [GridType.equip]: ({ cfg, showName, showLv }, { quality }) => ({
    icon: ResNameUtil.getEquipIconByIcon(cfg.icon),
    ...starBadge(ResNameUtil.getEquipChipIcon(quality)),
    showName,
    showCount: false,
    gleams: true,
    ...(showLv && { level: equipModel.getWearLvlStr(cfg as EquipRow) }),
  }),
  [GridType.rune]: levelled(false),
  [GridType.tarot]: levelled(true),
  [GridType.jewelry]: ({ cfg }) => ({ chip: '', stars: starsOf(cfg) }),
  [GridType.godEquip]: ({ showName }) => ({ chip: '', showName }),
  [GridType.card]: () => ({ chipAtRight: true, gleams: true }),
  [GridType.furniture]: ({ cfg }) => ({
    icon: `homeItem_${cfg.id}_png`,
    iconScale: 0.6,
    chip: '',
    gleams: true,
  }),
  [GridType.abyssEquip]: ({ cfg, star, showName }) => ({
    icon: ownPicture(cfg.icon),
    chip: '',
    showName,
    // The number font shows the letter "j" as the word for "stage".
    stage: `${(cfg as { stage?: number }).stage ?? 0}j`,
    starCount: star ?? 0,
    gleams: true,
  }),
  [GridType.inscription]: ({ cfg, showName }) => ({
    icon: ownPicture(cfg.icon),
    chip: '',
    showName,
    showCount: false,
    gleams: true,
  }),
  [GridType.thunderEquip]: ({ cfg, star }, { quality }) => ({
    icon: '',
    clip: cfg.icon ?? '',
    plus: StringUtil.substitute(lanTxt.k_174, star ?? 0),
    ...starBadge(ResNameUtil.getEquipChipIcon(quality)),
    showCount: false,
    gleams: true,
  }),
  [GridType.petEquip]: (_, { quality }) => ({
    ...starBadge(ResNameUtil.getPetEquipChipIcon(quality)),
    gleams: true,
  }),
};

const starsOf = (cfg: GridCfg): number => (cfg as { star?: number }).star ?? 0;

/** What a cell shows; nothing for a record whose row is missing. */
export function lookOf(vo: GridVo): CellLook | undefined {
  const cfg = vo.replaceCfg ?? vo.cfg;
  if (!cfg) return undefined;
  const look = usual(vo, cfg);
  const kind = kinds[vo.type];
  return kind ? Object.assign(look, kind(vo, look)) : look;
}
