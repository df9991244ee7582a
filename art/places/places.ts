/*
 * Paints a whole scene by name. `PLACES` holds the share of sky and a stack of layers for each
 * name, built once when the module loads; `paintPlace` makes a stage for the wanted size and runs
 * the stack on it. Pen, size, horizon and random source travel in the stage, so one layer can
 * serve several places. Order within a stack matters: ground layers fill everything below the
 * horizon, and things that stand on the ground have to follow them.
 */
import type { PlaceName } from '../choices.ts';
import type { Ctx } from '../kit/canvas.ts';
import { clamp } from '../kit/curve.ts';
import { Pen } from '../kit/pen.ts';
import { hashText, random } from '../kit/random.ts';
import { points, side } from '../puppet/brush.ts';
import { bed, carpet, cloudSea, court, cracks, grass, land, shore, slabs, water, way } from './floors.ts';
import {
  avenue,
  constellations,
  continent,
  fields,
  garland,
  halo,
  mazeWalls,
  rampart,
  stalactites,
  stands,
} from './sights.ts';
import {
  beams,
  chamber,
  clouds,
  disc,
  drapes,
  haze,
  hills,
  motes,
  nebula,
  peaks,
  planet,
  sky,
  stars,
} from './skies.ts';
import { pair, put, rims, row, type Layer } from './stage.ts';

/**
 * Spread into the head of a stack, as several places share it. The sky goes first because it is
 * the farthest layer.
 */
const DAY = [sky('#4a8ae0', '#8cc8f4', '#e4f4f4'), clouds('#fffaf4', '#9ccdf0')];
/**
 * The disc comes between sky and clouds, so that clouds can pass in front of it.
 */
const DUSK = [
  sky('#5a4aa8', '#e8809a', '#ffd8a0'),
  disc('#fff0c0', 0.68, 0.62, 54),
  clouds('#ffd8c8', '#d87a9a'),
];
/**
 * `stars` is a layer itself and is listed without a call, unlike the factories around it. The disc
 * comes after it and hides the stars behind.
 */
const NIGHT = [sky('#14143f', '#2f3488', '#8a6ac8'), stars, disc('#fff4d8', 0.74, 0.42, 52)];
/**
 * Two colours against five equal chances mean that about two spots in five bear a flower and the
 * rest tufts. It serves both as open ground and as the inside of beds and shores.
 */
const LAWN = grass('#a8d878', '#6cb456', '#ffffff', '#ffd86a');
/**
 * Has to come before `shore`, which lays land on top of it; the other way round its fill would
 * bury the coast. In `realm`, whose horizon is 0, it covers the whole picture.
 */
const SEA = water('#6fd0e8', '#2468b8');
/**
 * Keeps the default sway of 0.14, so on a stage 640 wide the road swings up to about 90 to either
 * side.
 */
const ROAD = way('#e6cb99', '#b8955e');
/**
 * Covers the ground from edge to edge, so lawns, courts and things on the square come later in a
 * stack.
 */
const PAVING = slabs('#f2e2cc', '#e6d2c0');

/** The quay of the harbour. It leaves room for the screen's ships, in a bay at the left and in the open water below. */
const QUAY = points(
  '-0.1,0.255! 0.3,0.245 0.7,0.255 1.1,0.24! 1.1,0.79! 0.8,0.785 0.5,0.79 0.3,0.8 0.2,0.88 -0.1,0.9! -0.1,0.62! 0.3,0.615 0.5,0.6 0.53,0.56 0.44,0.525 0.2,0.53 -0.1,0.52!',
);
/** Lawns to the left of a square. Coordinates are shares of the width and the depth. */
const LAWNS = [
  '-0.1,0.05! 0.36,0.05! 0.34,0.2 0.2,0.33 -0.1,0.38!',
  '-0.1,0.56! 0.14,0.6 0.28,0.74 0.26,1.1! -0.1,1.1!',
].map(points);
/**
 * Yields four beds: each outline as given and once more at the right edge. `side` with -1 turns x
 * to the other side of 0 and adding 1 brings it back into the picture, so 0.36 becomes 0.64. The
 * third item has to be carried along, since `bed` hands it to `smooth`.
 */
const GREENS = LAWNS.flatMap((lawn) => [
  lawn,
  side(lawn, -1).map(([x, y, corner]) => [x + 1, y, corner] as const),
]).map((lawn) => bed(lawn, LAWN));
/**
 * Goes to `shore`, so y is a share of the whole height, not of the ground as in `LAWNS`. At the
 * lowest stage height the horizon sits at 0.56 of it, and `shore` cuts off the beach above that.
 */
const BEACH = points('-0.1,0.5! 0.2,0.43 0.6,0.42 0.94,0.47 1.04,0.64 0.96,0.84 0.6,0.93 0.2,0.9 -0.1,0.8!');

/** The share of a tall picture above the horizon, and the layers from far to near. */
// oxfmt-ignore
export const PLACES: Readonly<Record<PlaceName, readonly [horizon: number, ...layers: Layer[]]>> = {
  city: [0.23, ...DAY, peaks('#9ab4e0', 170, '#f4f8ff'), row(['pagoda', 'house', 'hall', 'house'], -0.025, 0.5, 170),
    put('palace', 0.5, -0.03, 0.95), haze('#e4f0f8', 0.4), PAVING, ...GREENS, rampart('#d8cfdc'), put('gate', 0.5, 0.02, 0.7),
    court('#efe6dc', '#d8a84a', 0.48, 210), rims(['cherry', 'lanternPost', 'tree', 'roses'], 0.05, 1.04, 0.04), motes('petal', '#ffc8dc')],
  harbour: [0.2, ...DAY, peaks('#9ab4e0', 120), SEA, shore(QUAY, slabs('#ecdcc0', '#e0ceb4'), '#c8bcc4'),
    bed(points('-0.1,0.1! 0.3,0.11 0.42,0.22 0.26,0.33 -0.1,0.34!'), LAWN), bed(points('1.1,0.12! 0.74,0.13 0.64,0.22 0.8,0.3 1.1,0.3!'), LAWN), bed(points('1.1,0.5! 0.74,0.52 0.62,0.6 0.76,0.68 1.1,0.68!'), LAWN),
    row(['house', 'palm', 'tree', 'shop', 'palm'], 0.085, 0.42, 150), put('crates', 0.04, 0.38, 0.7),
    put('palm', 0.99, 0.42, 0.9), put('crates', 0.95, 0.72, 0.8),],
  realm: [0, SEA, continent],
  guild: [0.22, ...DUSK, peaks('#8a6ab0', 190), haze('#ffd0b0'), grass('#a8c070', '#5f9a5a', '#ffd86a'), way('#d8c8c0', '#9a8898', 0.05),
    rampart('#b8a8c0'), put('fort', 0.5, 0.02, 0.9), court('#d8ccd0', '#4a72c8', 0.46, 170), rims(['pine', 'blueBanner', 'pine', 'brazier'], 0.06, 1.04, 0.05)],
  manor: [0.2, ...DAY, peaks('#a8c0e0', 130, '#ffffff'), hills('#8cc48a', 70), LAWN, ROAD, put('mill', 0.84, 0.03, 0.6),
    row(['tree', 'pine', 'tree'], 0.015, 0.4, 120), fields, rims(['bush', 'tree', 'roses'], 0.24, 1.04, 0.02)],
  sea: [0.2, ...DAY, disc('#fff6d0', 0.2, 0.5, 36), peaks('#7fb0c8', 50), SEA, put('skyRock', 0.72, -0.13, 0.5), put('lighthouse', 0.9, 0.03, 0.5), put('ship', 0.3, 0.025, 0.3),
    rims(['rock'], 0.3, 1, 0.02), motes('spark', '#ffffff')],
  board: [0.22, sky('#5a4ac0', '#c08ae0', '#ffd8e0'), stars, cloudSea('#fff0f8', '#a880d8'), pair('skyRock', 0.14, -0.03, 0.7),
    put('palace', 0.5, 0.01, 0.8), court('#f4e4f4', '#e0a040', 0.45, 270), motes('spark', '#fff4c0')],

  meadow: [0.36, ...DAY, peaks('#9ab8e0', 210, '#ffffff'), hills('#8cc48a', 80), LAWN, ROAD, row(['tree', 'pine', 'cherry'], 0.012, 0.36, 130),
    put('gate', 0.5, 0.03, 0.6), put('mill', 0.76, 0.1, 0.7), rims(['tree', 'bush', 'cherry', 'rock']), motes('petal', '#ffd8e4')],
  autumn: [0.36, ...DUSK, peaks('#b87a98', 200), hills('#d8905a', 80), grass('#e0c468', '#b8903f', '#ff8f6a'), way('#e4c8a2', '#94684a'),
    row(['maple', 'gingko'], 0.012, 0.4, 110), put('pagoda', 0.3, 0.05, 0.9), rims(['maple', 'lamp', 'gingko', 'maple']), motes('leaf', '#f0703a')],
  snow: [0.38, sky('#3f62b8', '#8fb8ec', '#eef4fc'), peaks('#8fa8dc', 300, '#ffffff'), hills('#d4e2f4', 60), land('#f4f8fe', '#b8cce8'), way('#b8dcf4', '#8fb0dc'),
    row(['snowPine'], 0.012, 0.42, 80), put('fort', 0.62, 0.04, 0.7), rims(['snowPine', 'ice', 'snowPine']), motes('flake', '#ffffff')],
  desert: [0.36, sky('#3f9ad0', '#a8dce0', '#ffecb8'), disc('#fffae0', 0.3, 0.42, 56), hills('#e8b478', 130), hills('#f0c888', 70), land('#f6dc9c', '#dca85c'),
    put('arena', 0.66, 0.04, 0.8), put('pond', 0.3, 0.3, 1.3), put('palm', 0.16, 0.26), put('bones', 0.7, 0.6), rims(['cactus', 'ruin', 'palm', 'rock'])],
  moon: [0.38, ...NIGHT, peaks('#4a449a', 200), hills('#3f4a98', 70), grass('#5a6dae', '#2f3a78', '#ffe78a', '#d8c4ff'), way('#9c96c8', '#574c8a'),
    row(['moonTree'], 0.012, 0.4, 120), put('temple', 0.44, 0.03, 0.75), rims(['moonTree', 'lamp', 'toadstool', 'moonTree']), motes('spark', '#ffe78a')],
  ember: [0.38, sky('#2a1430', '#8a2a3a', '#ff9a4a'), clouds('#6a3a50', '#3a1c38'), peaks('#5a3048', 290, '#ff7a2a'), haze('#ff7a3a'), land('#775060', '#3a2440'),
    cracks('#ff8a3a'), way('#ffa030', '#d8401e'), rims(['spire', 'deadTree', 'bones']), motes('flake', '#ffb04a')],
  island: [0.3, ...DAY, SEA, put('island', 0.8, -0.08, 0.6), shore(BEACH, LAWN), put('palm', 0.2, 0.24), put('palm', 0.82, 0.28, 1.1), put('nest', 0.5, 0.25, 1.1),
    put('toadstool', 0.08, 0.5), put('roses', 0.9, 0.56), put('palm', 0.06, 0.78, 1.5), put('toadstool', 0.84, 0.78, 1.2)],
  garden: [0.34, sky('#7fa8ec', '#f8d0e4', '#fff4e4'), clouds('#ffffff', '#f0b8d8'), hills('#a8d098', 80), grass('#b0dc88', '#6cb868', '#ff9fc0', '#ffffff', '#ffd86a'),
    way('#f4e4dc', '#c8a8b0', 0.06), row(['hedge'], 0.02, 0.55, 74), put('house', 0.5, 0.04), put('fountain', 0.24, 0.22, 0.75), rims(['cherry', 'roses', 'roses']), motes('petal', '#ffb3cc')],
  grove: [0.4, sky('#123a58', '#2a7a88', '#a8e8c0'), stars, hills('#1f5a66', 150), hills('#2a7868', 80), grass('#4fa878', '#1f5a58', '#d8ffe0', '#7fe9ff'), way('#a8d8b8', '#4a8a80', 0.07),
    row(['pine'], 0.012, 0.5, 90), halo('#ffe8a0', 0.5, -0.16, 420), put('gingko', 0.5, 0.1, 3.3), pair('wisp', 0.18, 0.1, 0.9), rims(['moonTree', 'toadstool', 'pine', 'wisp']), motes('spark', '#d8ffb0')],

  market: [0.3, ...DAY, row(['pagoda', 'house', 'hall', 'house'], 0.01, 0.5, 150), haze('#fff0d8', 0.4), PAVING, put('gate', 0.5, 0.03, 0.85), avenue(['shop', 'house', 'shop', 'academy']),
    garland('#ec4a3c', 0.5), garland('#f3c24f', 0.74), motes('petal', '#ffc8dc')],
  village: [0.32, ...DUSK, peaks('#8a6ab0', 170), hills('#a88a90', 60), grass('#a8c070', '#5f9a5a', '#ffd86a'), way('#e6cb99', '#a9845c', 0.07), row(['house', 'tree', 'house', 'gingko'], 0.015, 0.5, 130), put('mill', 0.82, 0.05, 0.9),
    avenue(['house', 'cherry', 'hall', 'gingko']), put('fountain', 0.5, 0.26, 1.1), motes('leaf', '#f0a04a')],

  arena: [0.36, ...DAY, land('#f0d8a8', '#cfa068'), stands, court('#e8d8c4', '#c8483f', 0.36, 280), put('redBanner', 0.08, 0.1, 1.2), put('blueBanner', 0.92, 0.1, 1.2),
    pair('brazier', 0.07, 0.7, 1.5), beams('#fff6d0')],
  battlefield: [0.36, sky('#3a2a58', '#b8505a', '#ffc080'), disc('#ffe0a0', 0.3, 0.7, 70), clouds('#8a5a70', '#4a2a50'), peaks('#6a4468', 150), land('#b08a62', '#5f4a48'),
    row(['stakes', 'tent', 'stakes'], 0.015, 0.5, 100), put('fort', 0.66, 0.03, 0.95), haze('#ffb070', 0.3), rims(['redBanner', 'blades', 'blueBanner', 'stakes', 'deadTree'], 0.12, 1.04, 0.16), motes('flake', '#ffb04a')],
  lair: [0.42, sky('#1c0e28', '#4a1a38', '#b8402e'), peaks('#3a1c3a', 320), land('#6a4050', '#2a1834'), cracks('#ff7a2a'), put('lair', 0.5, 0.03, 1.9), stalactites('#3a2040'),
    court('#5a4058', '#ff7a3a', 0.4, 230), rims(['spire', 'brazier', 'bones'], 0.14), motes('flake', '#ff9a4a')],
  abyss: [0.42, sky('#0e0a28', '#2a1660', '#6a34b0'), stars, peaks('#241650', 340), haze('#8a4ae0'), land('#43307a', '#181034'), cracks('#58e0f0'), put('portal', 0.5, 0.04, 1.7),
    stalactites('#221648'), rims(['amethyst', 'spire', 'wisp', 'amethyst']), motes('spark', '#c8a0ff')],
  tower: [0.62, sky('#2a3a98', '#6a9ae8', '#ffe0d0'), disc('#fff6d0', 0.76, 0.3, 60), clouds('#fffaf4', '#8fb0ec'), peaks('#8a98d0', 330, '#f4f4ff'),
    cloudSea('#fff4f0', '#8f94d8'), put('skyRock', 0.9, -0.5, 0.5), put('pagoda', 0.1, 0.02, 0.9), beams('#fff6d0')],
  holyLand: [0.4, sky('#6a9ae8', '#ffe8c8', '#fff8e8'), disc('#fffbe8', 0.5, 0.62, 130), cloudSea('#fffaf0', '#d8b8d8'), pair('skyRock', 0.1, -0.2, 0.6), put('temple', 0.5, 0.06, 1.5),
    court('#faf2ec', '#e8b040', 0.42, 290), pair('statue', 0.12, 0.34, 1.1), beams('#ffffff'), motes('leaf', '#ffffff')],
  maze: [0.24, ...DUSK, hills('#5f8f7a', 70), land('#e0cc9c', '#c0a070'), put('pagoda', 0.5, 0.01, 0.8), mazeWalls('#7cc878', '#3f8f60'), motes('spark', '#fff4c0')],
  godMaze: [0.28, ...NIGHT, peaks('#35307f', 150), slabs('#3f3c88', '#36327a'), put('portal', 0.5, 0.01, 1.05), mazeWalls('#b8b0ec', '#6a5ab8'), haze('#8a6ae0', 0.3), motes('spark', '#7fe9ff')],

  dojo: [0.44, chamber('#7a4a48', '#ffe0a0', '#b8453f'), slabs('#c88a58', '#bc8050'), drapes('#3f5aa8'), row(['rack'], 0.015, 1.2, 150), court('#f0dcb8', '#b8453f', 0.42, 270), pair('dummy', 0.13, 0.2, 1.5), pair('lanternPost', 0.06, 0.62, 1.4), beams('#fff0c8')],
  temple: [0.5, chamber('#8a7ac8', '#a8e0f8', '#f4eef6'), slabs('#d8d0ec', '#bcb2dc'), court('#f0eaf6', '#e0a840', 0.45, 240), drapes('#f0c4dc'), pair('statue', 0.165, 0.03, 0.95), pair('wisp', 0.06, 0.24, 1.3), beams('#ffffff'), motes('spark', '#fff4d0')],
  throne: [0.42, chamber('#5a3a80', '#ffd890', '#cc4640'), slabs('#7a64a0', '#64508c'), carpet('#b8323f'), drapes('#b8323f'), put('throne', 0.5, 0.07, 1.5), pair('redBanner', 0.2, 0.08, 1.3), pair('brazier', 0.08, 0.4, 1.4)],
  treasury: [0.42, chamber('#7a4a3a', '#ffe08a', '#e8c070'), slabs('#a8784a', '#94643f'), drapes('#6a3aa0'), row(['coins', 'chest', 'coins'], 0.035, 1.25, 78), carpet('#6a3aa0'), pair('chest', 0.16, 0.2, 1.4),
    rims(['coins', 'ice', 'chest', 'coins', 'amethyst'], 0.3), beams('#fff0b8'), motes('spark', '#fff4c0')],
  forge: [0.44, chamber('#4a3448', '#ff9a4a', '#7a6a80'), slabs('#5f4c60', '#524054'), cracks('#ff7a2a'), put('forge', 0.5, 0.05, 1.6), rims(['anvil', 'blades', 'brazier', 'crates'], 0.14), motes('flake', '#ffb04a')],
  library: [0.44, chamber('#3a4478', '#8fb8f8', '#a86c42'), slabs('#7a5a58', '#6c4e52'), row(['shelf'], 0.02, 1.25, 112), court('#3f4a98', '#f3c24f', 0.4, 240), pair('wisp', 0.08, 0.36, 1.3), motes('spark', '#bfe0ff')],
  room: [0.44, chamber('#f0c8b8', '#b8e4f8', '#cc4640'), slabs('#d8a070', '#cc9464'), drapes('#f08aa8'), court('#e8708a', '#ffe0a0', 0.4, 250), pair('roses', 0.1, 0.08, 1.4), pair('lanternPost', 0.06, 0.6, 1.4)],
  stars: [0.72, sky('#0e0e38', '#2a2880', '#7a52c0'), nebula('#c86af0', '#4a8af0'), stars, constellations, planet('#f0b078', 0.84, 0.26, 46), planet('#7fd0e8', 0.14, 0.62, 24), put('skyRock', 0.13, -0.16, 0.62), put('skyRock', 0.9, -0.3, 0.44),
    cloudSea('#8a74d0', '#2a2470'), court('#4a4298', '#8fe0ff', 0.2, 220), motes('spark', '#ffe78a')],
};

/** The least width of a tall picture on the stage, and the least height of a wide one. */
const MIN_SIZE = { w: 640, h: 360 };

/** Paints a place into a picture of any shape. */
export function paintPlace(ctx: Ctx, name: PlaceName, width: number, height: number): void {
  // The first item is the share of sky, and the rest, in order, are the layers.
  const [share, ...layers] = PLACES[name];
  // Small pictures are painted on a larger stage and shrunk. 320 by 480 gives a scale of 0.5 and a
  // stage of 640 by 960; from 640 by 360 upwards the scale stays 1. Width and height must be above
  // 0, because the next step divides by the scale.
  const scale = Math.min(1, width / MIN_SIZE.w, height / MIN_SIZE.h);
  const [w, h] = [width / scale, height / scale];
  // Runs from 0 at a stage height of 360 to 1 from 1000 upwards; the width plays no part. The
  // horizon follows it: a share of 0.36 gives 360 at height 1000, about 313 at 680 and 0.56 * 360
  // = 201.6 at 360. A share of 0 skips the sum and stays 0, which keeps `realm` free of sky at any
  // shape.
  const tallness = clamp((h - MIN_SIZE.h) / 640, 0, 1);
  // A wide picture shows as much sky as ground.
  const horizon = share && h * (share + (0.56 - share) * (1 - tallness));
  // One stage serves the whole stack. `size` runs from 0.66 to 1, so things are smaller in a low
  // picture. `next` is seeded from the name, so a place painted again starts from the same random
  // numbers; a new layer that draws from it changes the layers after it.
  const stage = {
    pen: new Pen(ctx),
    w,
    h,
    horizon,
    size: 0.66 + 0.34 * tallness,
    next: random(hashText(name)),
  };
  ctx.save();
  // From here on layers work in stage units and needn't know the real size. The save and restore
  // around the loop give the caller's scale back.
  ctx.scale(scale, scale);
  // Layers run on one context, each over the ones before it, so a layer that changes the transform
  // has to restore it, as `court` does.
  for (const layer of layers) layer(stage);
  ctx.restore();
}
