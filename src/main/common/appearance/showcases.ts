import { Module } from '#core/jumps/modules';
import { lanTxt } from '#pub';
import type { Look } from '#core/player/looks';
import { Registry } from '#core/Registry';
import { type GoddessRow, rowById, type ShownRow, type TitleRow } from './tables.ts';
import { tipFacts } from '../tips/tipFacts.ts';

/** What is shown large: the kinds that features open `AlertBigImgView` with. */
export const ShowKind = { goddess: 1, title: 2, fashion: 3, pet: 5 } as const;

export interface ShowcaseOpt {
  /** Id of a table row, or a record of the server. */
  readonly data: unknown;
  /** Animation of a goddess. */
  readonly skeletonRes?: string;
  /** The goddess's still picture, for devices that don't show animations; empty where there is none. */
  readonly img?: string;
  /** The goddess's sentences. A tap on her plays one of them. */
  readonly voice?: readonly string[];
}

export interface Showcase {
  /** Picture that says what has happened. */
  readonly title: string;
  readonly name?: string;
  /** 1 to 6: colour of the name. */
  readonly quality?: number;
  /** What is shown: one of `look`, `clip` and `picture`. */
  readonly look?: Partial<Look>;
  readonly clip?: string;
  readonly picture?: string;
  /** What the button says, and the module that it opens; without a module there is no button. */
  readonly button?: string;
  readonly link?: number;
  /** For the module of titles: the title that the button puts on instead of opening it. */
  readonly titleId?: number;
}

/** Turns the options into what is shown, by kind. Features add kinds of their own. */
export const showcases = new Registry<number, (opt: ShowcaseOpt) => Showcase>('Showcase of kind');

interface Named {
  readonly name?: string;
  readonly quality?: number;
}
const BODY = 1;

showcases.add(ShowKind.goddess, ({ data }) => {
  const { name, quality } = rowById<GoddessRow & Named>('goddess', Number(data)) ?? {};
  return { title: 'jhcg_title_hdns_png', name, quality };
});

showcases.add(ShowKind.title, ({ data }) => {
  const row = rowById<TitleRow & Named>('title', Number(data));
  const { name, quality, showEffect, showRes } = row ?? {};
  return {
    title: 'jhcg_title_hdch_png',
    name,
    quality,
    clip: showEffect,
    picture: showEffect ? undefined : `${showRes}_png`,
    button: lanTxt.k_266,
    link: Module.title,
    titleId: Number(data),
  };
});

showcases.add(ShowKind.fashion, ({ data }) => {
  const row = rowById<ShownRow & Named>('fashion', (data as { fashionId?: number } | null)?.fashionId);
  const { name, quality, type, showRes } = row ?? {};
  const resource = Number(showRes) || 0;
  return {
    title: 'jhcg_title_hdsz_png',
    name,
    quality,
    look: type === BODY ? { bodyResId: resource } : { weaponResId: resource },
    button: lanTxt.k_284,
    link: type === BODY ? Module.fashion : Module.weapon,
  };
});

showcases.add(ShowKind.pet, ({ data }) => {
  const { name, quality } = rowById<ShownRow & Named>('pet', Number(data)) ?? {};
  return { title: 'jhcg_title_zctb_png', name, quality, look: { bodyResId: tipFacts.petBody(Number(data)) } };
});
