/*
 * Describes what an item activates, with one function for each grid type. A caller looks the
 * function up in `appearances` by the type of a grid record and gets plain data: texts, attributes
 * and a preview, without any drawing. The functions look for the row that belongs to the item's
 * id, and most give undefined when there is none, which tells the caller to show the item as an
 * ordinary one. The registrations at the end run on import, so the module must be loaded before
 * the registry is asked.
 */
import { lanTxt, StringUtil, textOf } from '#pub';
import { ComUtil } from '#core/util/ComUtil';
import { GridType, type GridVo } from '#core/items/GridModel';
import type { Look } from '#core/player/looks';
import type { PropSource } from '#core/player/PropUtil';
import { Registry } from '#core/Registry';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { rowOf, usableAtOnce } from '../tips/item/itemTexts.ts';
import { tipFacts } from '../tips/tipFacts.ts';
import {
  type CardRow,
  cardOf,
  dressUpOf,
  goddessOf,
  graceOf,
  petOf,
  rowById,
  type ShownRow,
  type StarRow,
  stepOf,
  titleOf,
} from './tables.ts';

/** A preview of what an item activates. */
export type Preview =
  /** `y` counts from the top of the preview, for figures and animations. */
  | { readonly is: 'figure'; readonly look: Partial<Look>; readonly scale: number; readonly y: number }
  | { readonly is: 'clip'; readonly url: string; readonly scale: number; readonly y: number }
  | { readonly is: 'picture'; readonly src: string }
  | { readonly is: 'card'; readonly card: CardRow };

/** What an item activates. */
export interface Appearance {
  /**
   * The text above the attributes.
   */
  readonly heading: string;
  /**
   * Left out, or undefined, when the item gives no attributes.
   */
  readonly props?: PropSource;
  /**
   * Without it the tip calls the item an item and not an appearance.
   */
  readonly preview?: Preview;
  /** Replaces the item's own description. */
  readonly text?: string;
  /** The description of a special effect, besides the attributes. */
  readonly special?: string;
  /**
   * Set for goddesses only; the tip shows the type's name and picture by it.
   */
  readonly godType?: number;
  /** The button's text, and how many are used at once. */
  readonly use?: { readonly label: string; readonly count: number };
}

/** Describes what items of a grid type activate. */
export const appearances = new Registry<number, (vo: GridVo) => Appearance | undefined>('Appearance of type');

/**
 * The defaults suit a standing body. Wings and pets pass their own scale, and wings their own `y`
 * as well.
 */
const figure = (look: Partial<Look>, scale = 0.95, y = 246): Preview => ({ is: 'figure', look, scale, y });
/**
 * The resource may be a text or a number: '13001' becomes 13001, while a missing row or a text
 * that is no number becomes 0.
 */
const bodyOf = (row: ShownRow | undefined): Partial<Look> => ({ bodyResId: Number(row?.showRes) || 0 });

/** The attributes of the first step. */
const stepProps = ({ prop, param }: StarRow, input: 'WING_STAR' | 'FASHION_STAR') =>
  ComUtil.convertFormulaKVDatas(prop, param, { [input]: 1 });

/**
 * Goes from the item to the step that costs it, and from the step to the wing. The attributes come
 * from the step and the look from the wing's row.
 */
function wing({ id }: GridVo): Appearance | undefined {
  const step = stepOf('wingStar', id);
  if (!step) return undefined;
  // The id is first looked up among the wings, and in `wingUp` only if it isn't there.
  const row = rowById<ShownRow>('wing', step.wingId) ?? rowById<ShownRow>('wingUp', step.wingId);
  const look = { wingResId: Number(row?.showRes) || 0 };
  return { heading: lanTxt.k_251, props: stepProps(step, 'WING_STAR'), preview: figure(look, 0.9, 270) };
}

function fashion({ id }: GridVo): Appearance | undefined {
  const step = stepOf('fashionStar', id);
  if (!step) return undefined;
  const row = rowById<ShownRow>('fashion', step.fashionId);
  const body = bodyOf(row);
  // For a fashion that isn't of type 1, the row's resource is a weapon, although `bodyOf` has read
  // it. It moves to `weaponResId`, and a body from `getShowAvatarInfo` carries it: 12050 gives
  // that weapon on body 10001 in the tests.
  const weapon = {
    bodyResId: ResNameUtil.getShowAvatarInfo(null, true).bodyResId,
    weaponResId: body.bodyResId,
  };
  return {
    heading: lanTxt.k_252,
    props: stepProps(step, 'FASHION_STAR'),
    preview: figure(row?.type === 1 ? body : weapon),
  };
}

function goddess({ id }: GridVo): Appearance | undefined {
  const row = goddessOf(id);
  // Without a row this gives undefined, like the early returns of the other functions.
  return (
    row && {
      heading: lanTxt.k_300,
      props: row.prop,
      preview: figure(bodyOf(row)),
      godType: row.godType,
    }
  );
}

/** The button that uses the item. It only shows if the caller has set `com` of the grid record. */
const useOf = (vo: GridVo, label: string, count: number) => (vo.com ? { label, count } : undefined);

function title(vo: GridVo): Appearance | undefined {
  const row = titleOf(vo.id);
  if (!row) return undefined;
  const { prop, showEffect, showRes } = row;
  // An animated effect takes precedence over the picture. Without one, a `showRes` of 't1' gives
  // the picture 't1_png'. Titles are used singly, whatever the size of the stack.
  return {
    heading: lanTxt.k_301,
    props: prop,
    preview: showEffect
      ? { is: 'clip', url: showEffect, scale: 1, y: 100 }
      : { is: 'picture', src: `${showRes}_png` },
    use: useOf(vo, lanTxt.k_874, 1),
  };
}

function dressUp(vo: GridVo): Appearance | undefined {
  const row = dressUpOf(vo.id);
  if (!row) return undefined;
  const { type, prop, showRes, duration = 0 } = row;
  // The word for the kind of decoration is found by counting on from text 1875, so type 2 takes
  // text 1877. A new type needs its text at the matching number.
  return {
    heading: StringUtil.substitute(lanTxt.k_1875, textOf(lanTxt, 1875 + type)),
    props: prop,
    preview: { is: 'picture', src: `${showRes}_png` },
    use: useOf(vo, duration > 0 ? lanTxt.k_167 : lanTxt.k_874, usableAtOnce(rowOf(vo), vo.count)),
  };
}

function card({ id }: GridVo): Appearance | undefined {
  const row = cardOf(id);
  if (!row) return undefined;
  // Cards are described at level 0, so the attributes are those before any upgrade.
  const props = ComUtil.convertFormulaKVDatas(row.prop, row.rate, { CARD_LV: 0 });
  return { heading: lanTxt.k_1249, props, preview: { is: 'card', card: row } };
}

/**
 * The row's description goes to `special` and not to `text`, so the item's own description stays
 * and the effect gets a box of its own.
 */
function grace({ id }: GridVo): Appearance | undefined {
  const row = graceOf(id);
  if (!row) return undefined;
  const { upProp, res, desc } = row;
  return {
    heading: lanTxt.k_1964,
    props: upProp,
    preview: { is: 'clip', url: res, scale: 0.75, y: 100 },
    special: desc,
  };
}

function pet({ id }: GridVo): Appearance | undefined {
  const row = petOf(id);
  if (!row) return undefined;
  // Both the look and the attributes are asked from `tipFacts` by the id of the pet, which is not
  // the id of the item.
  const look = { bodyResId: tipFacts.petLook(row.id) };
  return { heading: lanTxt.k_2120, props: tipFacts.petProps(row.id), preview: figure(look, 1.3) };
}

/**
 * The only function here that needs no other table: it reads the item's own row and therefore
 * never gives undefined. Both fields may be missing; without `desc` the usual description stays.
 */
function mazeArm({ cfg }: GridVo): Appearance {
  const { port, desc } = cfg as { port?: PropSource; desc?: string };
  return { heading: lanTxt.k_2241, props: port, text: desc };
}

// Types that are not registered below have no function, so callers must expect undefined from
// `get`.
appearances.add(GridType.wing, wing);
appearances.add(GridType.fashion, fashion);
appearances.add(GridType.goddess, goddess);
appearances.add(GridType.title, title);
appearances.add(GridType.dressUp, dressUp);
appearances.add(GridType.card, card);
appearances.add(GridType.holyGrace, grace);
appearances.add(GridType.pet, pet);
appearances.add(GridType.mazeArm, mazeArm);
