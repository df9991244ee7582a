import type { EffectItemData } from '#scene/effect/effectTable';
import type { Content } from '../Content.ts';

/*
 * What skills look like. The drawing program knows an animation by its number: the last digit is what it shows, the
 * one before it the colour.
 */

const Tone = { steel: 0, flame: 1, frost: 2, leaf: 3, storm: 4, dawn: 5, moon: 6 } as const;
type ToneName = keyof typeof Tone;
const Show = {
  slash: 0,
  missile: 1,
  hit: 2,
  circle: 3,
  beam: 4,
  burst: 5,
  rain: 6,
  blessing: 7,
  aura: 8,
  thunder: 9,
} as const;
type ShowName = keyof typeof Show;

type Part = Partial<EffectItemData>;
type Loop = { loop?: number; dir?: number };

const DIRECTIONS = 8;
/** Layers: over all units, on the ground, on the unit itself. */
const [OVER, GROUND, SELF] = [2, 3, 4];
/** Milliseconds after which a blow of the figures' actions lands. */
const BLOW = 230;

const art = (tone: ToneName, show: ShowName): string => `90${Tone[tone]}${Show[show]}`;
const part = (tone: ToneName, show: ShowName, { loop, dir }: Loop, more: Part): Part => ({
  disInfo: { data: art(tone, show), ...(dir ? { dir } : {}), ...(loop === undefined ? {} : { loop }) },
  ...more,
});

// ---- parts of which effects are made ----

/** The caster's blade, with its facing. */
const slash = (tone: ToneName, delay = BLOW - 110): Part =>
  part(tone, 'slash', { dir: DIRECTIONS }, { effOwnerType: 1, layer: SELF, delay });
/** On each target, at the middle of its body. */
const hit = (tone: ToneName, delay = BLOW, more: Part = {}): Part =>
  part(tone, 'hit', {}, { effOwnerType: 2, layer: OVER, offy: '-50', offYType: 1, delay, ...more });
/** On each target, from its feet up. */
const onTarget = (tone: ToneName, show: ShowName, delay: number, more: Part = {}): Part =>
  part(tone, show, {}, { effOwnerType: 2, layer: OVER, delay, ...more });
/** Around the caster for a while, on the ground. */
const ring = (tone: ToneName, ms: number, size = 1, more: Part = {}): Part =>
  part(
    tone,
    'circle',
    { loop: 0 },
    {
      effOwnerType: 1,
      layer: GROUND,
      endType: 2,
      endParam: String(ms),
      tweenProps: [
        {
          time: 220,
          type: 17,
          items: [
            { prop: 'scaleX', from: size * 0.3, to: size },
            { prop: 'scaleY', from: size * 0.3, to: size },
            { prop: 'alpha', from: 0, to: 1 },
          ],
        },
        { time: ms - 440, items: [{ prop: 'alpha', from: 1, to: 1 }] },
        { time: 220, items: [{ prop: 'alpha', from: 1, to: 0 }] },
      ],
      ...more,
    },
  );
/** Like `ring`, but under each target. */
const mark = (tone: ToneName, ms: number, more: Part = {}): Part =>
  ring(tone, ms, 0.7, { effOwnerType: 2, ...more });
/** From the caster's hands to each target; what follows it starts with its arrival. */
const missile = (tone: ToneName, delay = BLOW, more: Part = {}): Part =>
  part(
    tone,
    'missile',
    { loop: 0 },
    {
      effOwnerType: 1,
      layer: OVER,
      offy: '-50',
      offYType: 1,
      delay,
      rotationType: 2,
      move: { type: 2, speed: 800, offy: '-50', offYType: 1 },
      // The missile starts short, because its tail would otherwise reach behind the caster.
      tweenProps: [{ time: 130, items: [{ prop: 'scaleX', from: 0.25, to: 1 }] }],
      endType: 1,
      ...more,
    },
  );
/** From the caster along the line to each target. */
const beam = (tone: ToneName, delay = BLOW, more: Part = {}): Part =>
  part(
    tone,
    'beam',
    {},
    {
      effOwnerType: 1,
      layer: OVER,
      offy: '-50',
      offYType: 1,
      delay,
      rotationType: 4,
      ...more,
    },
  );
/** Starts when the part with this number has ended; parts are numbered from 1 on. */
const after = (id: number, next: Part): Part => ({ ...next, delay: 0, tiggler: 1, tigglerParam: String(id) });
const plug = (id: number, own: Part): Part => ({ ...own, endType: 3, endParam: String(id) });

const Plug = { charge: 1, circle: 4, sweep: 7, row: 8, stride: 12, pull: 13, burst: 14 } as const;

/** Strikes all over the screen. */
const everywhere = (tone: ToneName, show: ShowName, count: number): Part[] =>
  Array.from({ length: count }, (_, i) =>
    part(
      tone,
      show,
      {},
      {
        effOwnerType: 4,
        layer: 6,
        useScreen: true,
        offx: String(Math.round(Math.sin(i * 2.4) * Math.sqrt(i / count) * 300)),
        offy: String(Math.round(Math.cos(i * 2.4) * Math.sqrt(i / count) * 420)),
        delay: i * 70,
      },
    ),
  );

// ---- who does what ----

/** The ids of the effects, for the tables of skills. */
export const EffectId = {
  hero: { slash: 1, flameBlade: 2, lightBlade: 3, thunder: 4, shield: 5, charge: 6 },
  /** Of the goddess with this id: her usual attack, and her great skill. */
  goddess: (id: number): { attack: number; skill: number } => ({ attack: 200 + id, skill: 300 + id }),
  monster: { claw: 401, spit: 402, ember: 403, curse: 404 },
  boss: { quake: 411, flames: 412, charge: 413, storm: 414 },
} as const;

const effects: Record<number, Part[]> = {
  // The hero.
  1: [
    part('steel', 'slash', { dir: DIRECTIONS }, { effOwnerType: 1, layer: SELF, delay: 100 }),
    part('steel', 'hit', {}, { effOwnerType: 2, offx: '1', offy: '-50', layer: OVER, delay: 200 }),
  ],
  2: [ring('flame', 900), slash('flame'), onTarget('flame', 'burst', BLOW), hit('flame', BLOW + 260)],
  3: [slash('dawn'), beam('dawn'), hit('dawn', BLOW + 90), hit('dawn', BLOW + 240)],
  4: [
    ring('storm', 1300),
    onTarget('storm', 'thunder', BLOW),
    onTarget('storm', 'thunder', BLOW + 420, { offx: '12' }),
    hit('storm', BLOW + 80),
  ],
  5: [part('dawn', 'blessing', { loop: 2 }, { effOwnerType: 1, layer: SELF }), ring('dawn', 1800)],
  6: [
    plug(Plug.charge, part('steel', 'hit', {}, { effOwnerType: 1, layer: GROUND, scalex: 0.7, scaley: 0.5 })),
    slash('steel', 200),
    after(1, hit('steel')),
    after(1, onTarget('steel', 'burst', 0)),
  ],

  // The goddesses: 1 flame, 2 and 3 leaf, 4 storm, 5 dawn, 6 moon, 7 frost; from 8 on leaf, storm, dawn, moon, flame.
  201: [missile('flame'), after(1, hit('flame'))],
  301: [
    ring('flame', 1500),
    ...[0, 180, 360].map((late) => missile('flame', BLOW + late)),
    ...[2, 3, 4].map((shot) => after(shot, hit('flame'))),
    onTarget('flame', 'burst', 950),
  ],
  202: [slash('leaf'), hit('leaf')],
  302: [
    ring('leaf', 1600),
    mark('leaf', 1500, { delay: BLOW }),
    onTarget('leaf', 'rain', BLOW),
    hit('leaf', BLOW + 700),
  ],
  203: [
    missile('leaf', BLOW, { move: { type: 2, speed: 650, offy: '-50', offYType: 1 } }),
    after(1, hit('leaf')),
  ],
  303: [
    ring('leaf', 1800),
    part('leaf', 'blessing', { loop: 2 }, { effOwnerType: 2, layer: SELF, delay: BLOW }),
  ],
  204: [onTarget('storm', 'thunder', BLOW), hit('storm', BLOW + 60)],
  304: [
    ring('storm', 1900),
    mark('storm', 1500, { delay: BLOW }),
    ...[0, 260, 560].map((late, i) =>
      onTarget('storm', 'thunder', BLOW + 200 + late, { offx: String([-26, 30, 0][i]) }),
    ),
    onTarget('storm', 'burst', BLOW + 760),
  ],
  205: [beam('dawn', BLOW, { scaley: 0.7 }), hit('dawn', BLOW + 90)],
  305: [
    ring('dawn', 1900),
    plug(Plug.sweep, part('dawn', 'beam', {}, { effOwnerType: 1, layer: OVER, offy: '-50', offYType: 1 })),
    part('dawn', 'aura', { loop: 0 }, { effOwnerType: 1, layer: SELF, endType: 2, endParam: '1400' }),
    onTarget('dawn', 'burst', 950),
  ],
  206: [slash('moon'), hit('moon'), hit('moon', BLOW + 160, { offx: '14' })],
  306: [
    plug(Plug.circle, part('moon', 'aura', { loop: 0 }, { effOwnerType: 1, layer: SELF })),
    mark('moon', 1700),
    ...[250, 600, 950, 1300].map((late, i) =>
      hit('moon', late, { offx: String([-20, 18, -8, 0][i]), scalex: 1.3, scaley: 1.3 }),
    ),
    after(1, onTarget('moon', 'burst', 0)),
  ],
  207: [missile('frost'), after(1, hit('frost'))],
  307: [
    ring('frost', 1900),
    mark('frost', 1700, { delay: BLOW }),
    onTarget('frost', 'rain', BLOW + 100),
    onTarget('frost', 'rain', BLOW + 500, { scalex: -1 }),
    onTarget('frost', 'burst', BLOW + 1100),
  ],
  208: [slash('leaf'), hit('leaf')],
  308: [
    plug(Plug.stride, part('leaf', 'aura', {}, { effOwnerType: 1, layer: SELF })),
    slash('leaf', 800),
    hit('leaf', 900),
    after(1, onTarget('leaf', 'burst', 0)),
  ],
  209: [missile('storm'), after(1, hit('storm'))],
  309: [
    ring('storm', 1200),
    plug(Plug.pull, part('storm', 'aura', {}, { effOwnerType: 2, layer: SELF })),
    after(2, onTarget('storm', 'thunder', 0)),
    after(2, hit('storm')),
  ],
  210: [beam('dawn', BLOW, { scaley: 0.7 }), hit('dawn', BLOW + 90)],
  310: [
    ring('dawn', 1500),
    plug(Plug.row, part('dawn', 'burst', {}, { effOwnerType: 1, layer: OVER })),
    hit('dawn', 500),
  ],
  211: [missile('moon', BLOW, { scalex: 1.2, scaley: 1.2 }), after(1, hit('moon'))],
  311: [
    ring('moon', 1700),
    // Stars fly and light up along the ground.
    plug(Plug.burst, { ...missile('moon'), disInfo: { data: art('moon', 'hit'), loop: 0 }, tweenProps: [] }),
    mark('moon', 1500, { delay: BLOW }),
    onTarget('moon', 'rain', BLOW + 200),
    onTarget('moon', 'burst', 1100),
  ],
  212: [slash('flame'), hit('flame')],
  312: [
    ring('flame', 1700),
    onTarget('flame', 'rain', BLOW),
    onTarget('flame', 'rain', BLOW + 350, { scalex: -1 }),
    onTarget('flame', 'burst', BLOW + 900, { scalex: 1.15, scaley: 1.15 }),
  ],

  // Monsters.
  401: [hit('steel')],
  402: [
    missile('leaf', BLOW, { scalex: 0.7, scaley: 0.7 }),
    after(1, hit('leaf', 0, { scalex: 0.8, scaley: 0.8 })),
  ],
  403: [
    missile('flame', BLOW, { scalex: 0.7, scaley: 0.7 }),
    after(1, hit('flame', 0, { scalex: 0.8, scaley: 0.8 })),
  ],
  404: [onTarget('moon', 'aura', BLOW), hit('moon', BLOW + 100)],
  // Bosses.
  411: [
    ring('flame', 1000, 1.5),
    plug(Plug.row, part('flame', 'burst', {}, { effOwnerType: 1, layer: OVER })),
  ],
  412: [onTarget('flame', 'rain', BLOW), onTarget('flame', 'burst', BLOW + 600)],
  413: [
    plug(
      Plug.charge,
      part('flame', 'burst', {}, { effOwnerType: 1, layer: GROUND, scalex: 0.6, scaley: 0.6 }),
    ),
    after(1, onTarget('flame', 'burst', 0)),
  ],
  414: [ring('storm', 1500, 1.5), onTarget('storm', 'thunder', BLOW, { delayType: 1, delay: 900 })],

  // Effects that the client plays by their ids: a chain of three, a skill all over the screen, shows in screens, points
  // on the map.
  39: [ring('storm', 1800, 2), onTarget('storm', 'thunder', BLOW), onTarget('storm', 'burst', 1000)],
  60: [
    part('flame', 'slash', { dir: DIRECTIONS }, { effOwnerType: 1, layer: SELF, delay: 120 }),
    after(1, missile('flame')),
    after(2, hit('flame')),
  ],
  61: everywhere('flame', 'burst', 20),
  71: [ring('dawn', 1800, 2), onTarget('dawn', 'blessing', BLOW), ring('moon', 1200)],
  77: [part('dawn', 'aura', { loop: 2 }, { effOwnerType: 1, layer: SELF })],
  78: [part('dawn', 'blessing', {}, { effOwnerType: 1, layer: SELF }), ring('dawn', 1200)],
  94: [ring('storm', 1800, 2), onTarget('dawn', 'blessing', BLOW), onTarget('storm', 'burst', 1000)],
  110: [part('moon', 'blessing', {}, { effOwnerType: 1, layer: SELF }), ring('moon', 1200)],
  143: [mark('storm', 1400), onTarget('storm', 'thunder', 500), onTarget('storm', 'burst', 700)],
};

/** The file has each effect as a text of its own, with single quotes. */
const textOf = (id: number, parts: readonly Part[]): string =>
  JSON.stringify({ id, data: parts.map((item, i) => ({ id: i + 1, ...item })) }).replaceAll('"', "'");

export const files: Content['files'] = {
  effect: Object.fromEntries(Object.entries(effects).map(([id, parts]) => [id, textOf(Number(id), parts)])),
};
