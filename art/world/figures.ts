import type { Context } from '../kit/cel.ts';
import { Pen } from '../kit/pen.ts';
import { relic } from '../things/charms.ts';
import { drawBeast } from './beast/beast.ts';
import { drawFloater } from './beast/floater.ts';
import { ghostBySeed, petBySeed, wildBeastBySeed } from './beast/seeds.ts';
import { Stance } from './beast/stance.ts';
import { drawThing, type ThingName } from './beast/things.ts';
import { BEAR, DRAGON, NIAN, WOLF, type BeastLook } from './beast/traits.ts';
import type { ClipPlan } from './clip.ts';
import { ELEMENTS, type ElementName } from './element.ts';
import { GODDESSES, GUIDE, HERO } from './figure/namedLooks.ts';
import { SAGE } from './figure/folk.ts';
import type { Look } from './figure/look.ts';
import { FRAMES, type Action } from './figure/pose.ts';
import { LORDS } from './figure/lords.ts';
import { fighterBySeed, goddessBySeed, impBySeed } from './figure/seeds.ts';
import type { Direction } from './figure/space.ts';
import { drawUnit, FIGURE_SCALE, type Part } from './figure/unit.ts';
import { playerLook, weaponOf, wingsBySeed } from './figure/wardrobe.ts';
import { readPath, type FigureName } from './resource.ts';

/** A figure that can be drawn in any pose. */
interface Figure {
  /** The pixels from the feet to the top, without spikes and horns. The health bar is above that. */
  height: number;
  scale?: number;
  /** How far the figure reaches from the point between its feet. Small bounds save much time. */
  reach: ClipPlan['bounds'];
  draw(ctx: Context, direction: Direction, action: Action, frame: number, ink: number): void;
}

const ALONE = [-86, -148, 86, 34] as const;
const ARMED = [-128, -168, 128, 76] as const;
const BEAST = [-86, -88, 86, 26] as const;
const GHOST = [-48, -76, 48, 14] as const;
const THING = [-40, -136, 60, 16] as const;

/** Frames per second. If the hero ran any slower, his feet would slide over the ground. */
const SPEED: Readonly<Record<Action, number>> = {
  stand: 7,
  move: 13,
  act: 10,
  act0: 12,
  act1: 12,
  act2: 12,
  die: 9,
};
const INK = 1.35;
const BOSS = 1.6;
const MONSTER = 1.2;
const LARGE = 2.4;

const person = (look: Look, parts?: readonly Part[], height = 105): Figure => ({
  height,
  reach: parts?.includes('body') || (!look.weapon && !look.wings) ? ALONE : ARMED,
  draw: (ctx, direction, action, frame, ink) => drawUnit(ctx, look, direction, action, frame, parts, ink),
});

const animal = (look: BeastLook): Figure => ({
  height: Math.round((look.legs + look.trunk * 1.5 + look.head * 1.8) * FIGURE_SCALE),
  reach: BEAST,
  draw(ctx, direction, action, frame) {
    ctx.scale(FIGURE_SCALE, FIGURE_SCALE);
    drawBeast(look, new Stance(direction, action, frame)).draw(ctx);
  },
});

const ghost = (seed: number): Figure => ({
  height: 64,
  reach: GHOST,
  draw(ctx, direction, action, frame) {
    ctx.scale(FIGURE_SCALE, FIGURE_SCALE);
    drawFloater(ghostBySeed(seed), new Stance(direction, action, frame)).draw(ctx);
  },
});

const elementOf = (id: number): ElementName => ELEMENTS[id % ELEMENTS.length]!;

const thing = (id: number, name: ThingName): Figure => ({
  height: name === 'tombstone' ? 80 : name === 'flag' ? 118 : 50,
  reach: THING,
  draw(ctx, _direction, action, frame) {
    drawThing(name, frame / FRAMES, elementOf(id), action.startsWith('act') ? frame / FRAMES : 0).draw(ctx);
  },
});

const floatingRelic = (id: number): Figure => ({
  height: 50,
  scale: 0.6,
  reach: [-60, -160, 60, 0],
  draw(ctx, _direction, _action, frame) {
    new Pen(ctx, true).at(0, Math.sin((frame / FRAMES) * Math.PI * 2) * 3 - 44, 0.95, (pen) =>
      relic(pen, id),
    );
  },
});

/** The first goddess of each element. The first two are those that every player meets at the start. */
const FIRST: Readonly<Record<number, ElementName>> = {
  1: 'flame',
  3: 'leaf',
  4: 'storm',
  5: 'dawn',
  6: 'moon',
  7: 'frost',
};

/** The look of the goddess with this id. Her large portrait has the same hair, eyes and colours. */
export function goddessLook(id: number): Look {
  const first = FIRST[id];
  return first ? GODDESSES[first] : goddessBySeed(id, elementOf(id), 3 + (id % 3));
}

const goddess = (id: number): Figure => person(goddessLook(id >= 200 ? id - 200 : id));

/** A player has the same face in all clothes. Weapon and wings have their own sheets. */
const player = (id: number, woman: boolean): Figure => person(playerLook(id, woman), ['body']);

const GUIDE_ID = 1003;
function villager(id: number): Figure {
  if (id === GUIDE_ID) return person(GUIDE);
  const look =
    id % 3 === 0
      ? SAGE
      : id % 3 === 1
        ? goddessBySeed(id, elementOf(id), 2)
        : fighterBySeed(id, 1, id % 2 > 0);
  return person(look.headKind === 'sage' ? look : { ...look, weapon: undefined });
}

function monster(id: number): Figure {
  // A prime, so that neighbouring rows in the table of monsters differ.
  const kind = (id * 7) % 5;
  const figure =
    kind < 2 ? person(impBySeed(id), undefined, 70) : kind < 4 ? animal(wildBeastBySeed(id)) : ghost(id);
  return { ...figure, scale: kind < 2 ? 1 : MONSTER };
}

const wyrm = (coat: string, wings: string, pale: string): Figure => ({
  ...animal({ ...wildBeastBySeed(903), ...DRAGON, coat, flatNose: coat, wings, innerEar: wings, pale }),
  reach: [-76, -100, 76, 24],
});

const giant = (figure: Figure, scale: number): Figure => ({ ...figure, scale });
const boss = (look: Look): Figure => giant(person(look, undefined, 100), BOSS);
const wild = (look: Partial<BeastLook>): Figure => giant(animal({ ...wildBeastBySeed(903), ...look }), 2.4);
const imp = (seed: number): Figure => giant(person(impBySeed(seed), undefined, 70), 2.2);
const lantern = (seed: number): Figure => giant(ghost(seed), 2.6);

/** The bosses, from resource number 901 on. */
// oxfmt-ignore
const BOSSES: readonly Figure[] = [
  boss(LORDS.ember), lantern(0), wild({}), boss(LORDS.shaman), boss(LORDS.bone),
  boss(LORDS.storm), boss(LORDS.death), boss(LORDS.blaze), boss(LORDS.stone), boss(LORDS.count),
  boss(LORDS.crown), imp(912), boss(LORDS.ice), boss(LORDS.poison), boss(LORDS.knight),
  boss(LORDS.witch), boss(LORDS.night), boss(LORDS.frost), giant(wyrm('#8a4ad0', '#e8506a', '#f0c8e8'), 2.9), boss(LORDS.ferryman),
  lantern(1), wild(WOLF), boss(LORDS.lava), wild(BEAR), giant(wyrm('#4aa85a', '#c8e06a', '#e4f0b4'), 2.9),
  lantern(3), giant(wyrm('#3a3450', '#b82a48', '#8a7a9a'), 3.3), boss(LORDS.outlaw), imp(920), giant(wyrm('#3f8ae0', '#bff0ff', '#e0f6ff'), 2.9),
  wild({ ...WOLF, coat: '#a8303f', pale: '#ffd8c0', accent: '#4a2038' }), wild(NIAN), boss(LORDS.guardian), boss(LORDS.shadow), boss(LORDS.priest),
  boss(LORDS.paladin),
];

function figureOf({ kind, id, woman }: FigureName): Figure {
  switch (kind) {
    case 'player':
      return player(id, woman);
    case 'goddess':
      return goddess(id);
    case 'pet':
      return animal(petBySeed(id));
    case 'monster':
      return monster(id);
    case 'boss':
      return BOSSES[(id + BOSSES.length - 1) % BOSSES.length]!;
    case 'npc':
      return villager(id);
    case 'thing':
      return thing(id, id === 1999 ? 'tombstone' : (['chest', 'flag', 'crystal'] as const)[id % 3]!);
    case 'weapon':
      return person({ ...HERO, weapon: weaponOf(id) }, ['weapon']);
    case 'wings':
      return person({ ...HERO, wings: wingsBySeed(id) }, ['wings']);
    case 'child': {
      const look = goddessBySeed(id, elementOf(id), 6);
      return { ...person({ ...look, weapon: undefined }), scale: 0.55 };
    }
    case 'relic':
      return floatingRelic(id);
  }
}

/** The pixels from the feet to the top of a figure, for things above its head. */
export function figureHeight(name: FigureName): number {
  const { height, scale = 1 } = figureOf(name);
  return Math.round(height * scale * (name.large ? LARGE : 1));
}

/**
 * A figure that stands still, for pictures in lists. Wings are shown from the front, everything else turned slightly.
 */
export function drawLikeness(ctx: Context, folder: string, resource: number): void {
  const name = readPath(`${folder}/${resource}_stand_4`) as FigureName;
  if (name.kind === 'weapon') ctx.rotate(-0.2);
  figureOf(name).draw(ctx, name.kind === 'wings' || name.kind === 'weapon' ? 4 : 3, 'stand', 0, 0.8);
}

/** The clothes of a player or goddess without the person, so that men and women see the same picture. */
export function drawClothes(ctx: Context, kind: 'player' | 'goddess', id: number): void {
  const look = kind === 'player' ? playerLook(id, false) : goddessLook(id);
  const nobody = { headKind: 'none', skin: '#5b4a86' } as const;
  person({ ...look, ...nobody }, ['body']).draw(ctx, 4, 'stand', 0, 0.8);
}

export function planFigure(name: FigureName): ClipPlan {
  const figure = figureOf(name);
  const scale = (figure.scale ?? 1) * (name.large ? LARGE : 1);
  const gone = name.action === 'die' && (name.kind === 'weapon' || name.kind === 'wings');
  const still = name.large && name.action !== 'stand';
  return {
    frames: gone || still ? 1 : FRAMES,
    speed: SPEED[name.action],
    bounds: figure.reach.map((v) => v * scale) as unknown as ClipPlan['bounds'],
    draw(ctx, frame) {
      ctx.scale(scale, scale);
      figure.draw(ctx, name.direction, name.action, frame, INK / scale);
    },
  };
}
