/*
 * Decides how a picture gets drawn. `painterOf` goes by what a content file has chosen, `ruleOf`
 * by the name alone, and `learn` stores given words and meanings in the tables that drawing by
 * name relies on. The order of `RULES` matters: a broad pattern placed earlier would take names
 * from the narrower ones after it, and the last entry matches every name.
 */
import { barRules } from './bars.ts';
import { buttonRules } from './buttons.ts';
import { emojiRules } from './emoji.ts';
import { chosenRules, frameRules, surfaceRules } from './frames.ts';
import { goddessCardRules } from './goddessCards.ts';
import { guideRules } from './guides.ts';
import { headRules } from './heads.ts';
import { honeycombRules } from './honeycomb.ts';
import { houseSceneRules } from './houseScene.ts';
import { drawMeaning, itemRules } from './items.ts';
import { jigsawRules } from './jigsaw.ts';
import { loginRules } from './login.ts';
import { mainScreenRules } from './mainScreen.ts';
import { pictureMeanings } from './meaning.ts';
import type { Painter, Rule, PictureOptions } from './picture.ts';
import { buildingPainter, motifPainter, placePainter } from './places.ts';
import { prizeWheelRules } from './prizeWheel.ts';
import { sceneRules } from './scenes.ts';
import { signRules } from './signs.ts';
import { specialRules } from './specials.ts';
import { tabRules } from './tabs.ts';
import { tarotRules } from './tarot.ts';
import { addText, pictureTexts } from './texts/index.ts';
import { thingPainter, thingRules } from './things.ts';
import { towerSceneRules } from './towerScene.ts';
import { wordRules } from './words.ts';

/** The rules for all kinds of pictures. The first match is used. A picture without a rule is a glyph. */
const RULES: readonly Rule[] = [
  ...thingRules,
  ...loginRules,
  ...mainScreenRules,
  ...emojiRules,
  ...prizeWheelRules,
  ...honeycombRules,
  ...tarotRules,
  ...goddessCardRules,
  ...towerSceneRules,
  ...houseSceneRules,
  ...specialRules,
  ...jigsawRules,
  ...guideRules,
  ...signRules,
  ...tabRules,
  ...chosenRules,
  ...buttonRules,
  ...wordRules,
  ...headRules,
  ...barRules,
  ...sceneRules,
  ...frameRules,
  ...itemRules,
  ...surfaceRules,
  { match: /^/, size: [64, 64], draw: drawMeaning },
];

/**
 * Rules already looked up, by name, so that the long list is searched once for a name until
 * `learn` drops its entry.
 */
const found = new Map<string, Rule>();

export function ruleOf(name: string): Rule {
  let rule = found.get(name);
  if (!rule) {
    rule = RULES.find(({ match }) => (typeof match === 'function' ? match(name) : match.test(name)))!;
    found.set(name, rule);
  }
  return rule;
}

/** The painter for what a content file has chosen. It comes before the rules for names. */
export function painterOf({ place, building, motif, thing }: PictureOptions): Painter | undefined {
  if (place) return placePainter;
  if (building) return buildingPainter;
  if (motif) return motifPainter;
  return thing && thingPainter;
}

/** Remembers the words and the meaning that a content file gives for a picture. */
export function learn(name: string, { text, shows }: PictureOptions): void {
  // A new meaning replaces the old one, but a text that is already known stays.
  if (shows) pictureMeanings[name] = shows;
  if (!text || name in pictureTexts) return;
  addText(name, text);
  // Match functions can give another answer once the text is known, so the next `ruleOf` has to
  // search again.
  found.delete(name);
}
