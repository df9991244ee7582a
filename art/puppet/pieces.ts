/*
 * Splits a figure into pieces that are cut out and moved separately, choosing them by its look.
 * One shared callback collects them, from wings or cape at the back to crown and motes at the
 * front. `assemble` turns the list into slots in the same order and `paintModel` paints them so,
 * which means that moving a call changes what covers what. The drawing closures run later, twice
 * each in `cutOut`: once to find the border and once for the atlas.
 */
import { smooth } from '../kit/curve.ts';
import { armOf } from './arms.ts';
import { drawLongCape, drawSilk, drawWheel, drawWing } from './behind.ts';
import { drawCape, drawTorso } from './bodice.ts';
import type { BoneName } from './bones.ts';
import { points } from './brush.ts';
import { drawCrown, drawEarring, drawShoulder } from './crowns.ts';
import { drawEyes, drawFace, drawMouth } from './face.ts';
import { drawBraid, drawCap, drawLocks, drawShine } from './hair.ts';
import { backOf, braidOf, drawBun, fringeOf, sideLocksOf, tailOf } from './hairstyles.ts';
import { drawHeld, drawHeldPower } from './held.ts';
import type { Look } from './look.ts';
import type { Piece } from './model.ts';
import { drawMote, MOTES } from './motes.ts';
import type { Draw } from './pack.ts';
import { drawSash, drawTassels } from './sashes.ts';
import { drawLegs, drawSkirt, drawTrain } from './skirts.ts';

type Add = (name: string, bone: BoneName, ...pictures: Draw[]) => void;

/**
 * The sign means the same as in `look.raised`.
 */
const SIDES = [
  [-1, 'left'],
  [1, 'right'],
] as const;

/** All parts from back to front. */
export function piecesOf(look: Look): Piece<BoneName>[] {
  // Names must differ within a figure, because `assemble` keeps the cut pictures under them and a
  // second one would replace the first.
  const out: Piece<BoneName>[] = [];
  const add: Add = (name, bone, ...pictures) => out.push({ name, bone, pictures });
  addBehind(add, look);
  addBackHair(add, look);
  addClothes(add, look);
  addArms(add, look);
  addHead(add, look);
  if (!look.fighter) addJewels(add, look);
  return out;
}

function addBehind(add: Add, look: Look): void {
  if (look.behind === 'wheel') add('wheel', 'wheel', (ctx) => drawWheel(ctx, look));
  for (const [s, side] of SIDES) {
    if (look.behind === 'silk') add(`${side} silk`, `${side} behind`, (ctx) => drawSilk(ctx, look, s));
    if (look.behind === 'wings') add(`${side} wing`, `${side} behind`, (ctx) => drawWing(ctx, look, s));
  }
  if (look.behind === 'cape') add('cape', 'cape', (ctx) => drawLongCape(ctx, look));
}

function addBackHair(add: Add, look: Look): void {
  add('back hair', 'back hair', (ctx) => {
    // A solid shape under the locks fills the gaps between them. It reaches 230 below the eyes for
    // long styles, otherwise 116.
    ctx.fillStyle = look.hair.deep;
    const long = look.back === 'long' || look.back === 'wave' || look.back === 'twin';
    ctx.fill(
      smooth(
        long
          ? points('-70,-60 -84,60 -70,200 0,230 70,200 84,60 70,-60')
          : points('-70,-60 -80,40 -40,116 40,116 80,40 70,-60'),
      ),
    );
    drawLocks(ctx, look.hair, backOf(look));
  });
  for (const [s, side] of SIDES) {
    const tail = tailOf(look, s);
    // Without a tail there must be no piece: an empty drawing has no border, and `cutOut` would
    // get a negative width.
    if (tail.length) add(`${side} tail`, `${side} tail`, (ctx) => drawLocks(ctx, look.hair, tail));
    if (look.back === 'buns') add(`${side} bun`, 'head', (ctx) => drawBun(ctx, look, s));
  }
}

function addClothes(add: Add, look: Look): void {
  if (look.skirt === 'short') add('train', 'train', (ctx) => drawTrain(ctx, look));
  add('legs', 'root', (ctx) => drawLegs(ctx, look));
  add('skirt', 'skirt', (ctx) => drawSkirt(ctx, look));
  add('torso', 'chest', (ctx) => drawTorso(ctx, look));
  add('sash', 'sash', (ctx) => drawSash(ctx, look));
  if (!look.fighter) add('tassels', 'tassels', (ctx) => drawTassels(ctx, look));
}

function addArms(add: Add, look: Look): void {
  const { raised } = look;
  const hanging = armOf(look, -raised, false, 'rest');
  if (hanging.lining) add('hanging lining', 'hanging forearm', hanging.lining);
  // Added before the sleeve, so that the sleeve lies over it.
  add('hanging hand', 'hanging hand', hanging.hand);
  add('hanging sleeve', 'hanging forearm', hanging.forearm);
  add('hanging upper sleeve', 'hanging arm', hanging.upper);

  const arm = armOf(look, raised, true, look.held === 'sign' ? 'offer' : 'hold');
  if (arm.lining) add('raised lining', 'raised forearm', arm.lining);
  // The power is behind a staff and its hand, but in front of the hand otherwise. The two
  // conditions exclude each other, so there is exactly one `power`.
  if (look.held === 'staff') add('power', 'power', (ctx) => drawHeldPower(ctx, look));
  if (look.held !== 'sign') add(look.held, 'raised hand', (ctx) => drawHeld(ctx, look));
  add('raised hand', 'raised hand', arm.hand);
  if (look.held !== 'staff') add('power', 'power', (ctx) => drawHeldPower(ctx, look));
  add('raised sleeve', 'raised forearm', arm.forearm);
  add('raised upper sleeve', 'raised arm', arm.upper);
  if (look.collar === 'cape') add('shoulder cape', 'chest', (ctx) => drawCape(ctx, look));
  if (look.collar === 'high') {
    // On the bone of the arm instead of the chest, so that it turns with the arm.
    add('raised shoulder', 'raised arm', (ctx) => drawShoulder(ctx, look, raised));
    add('hanging shoulder', 'hanging arm', (ctx) => drawShoulder(ctx, look, -raised));
  }
}

function addHead(add: Add, look: Look): void {
  const fringe = fringeOf(look);
  add('face', 'head', (ctx) => drawFace(ctx, look, fringe));
  // `movesOf` finds `eyes` and `mouth` by name and switches to their second picture, for example
  // for 140 ms in a blink.
  add(
    'eyes',
    'features',
    (ctx) => drawEyes(ctx, look, false),
    (ctx) => drawEyes(ctx, look, true),
  );
  add(
    'mouth',
    'features',
    (ctx) => drawMouth(ctx, look, false),
    (ctx) => drawMouth(ctx, look, true),
  );
  for (const [s, side] of SIDES) {
    // The braid is on the side of the hanging arm: with `raised` -1, that is the right. It shares
    // a picture with the lock and swings with it.
    const braid = look.back === 'braid' && s === -look.raised;
    add(`${side} lock`, `${side} lock`, (ctx) => {
      if (braid) drawBraid(ctx, look.hair, braidOf(look), 21, look.gem);
      drawLocks(ctx, look.hair, sideLocksOf(look, s));
    });
  }
  add('fringe', 'fringe', (ctx) => {
    drawCap(ctx, look.hair);
    drawLocks(ctx, look.hair, fringe);
    drawShine(ctx, look.hair, fringe);
  });
}

function addJewels(add: Add, look: Look): void {
  for (const [s, side] of SIDES)
    add(`${side} earring`, `${side} earring`, (ctx) => drawEarring(ctx, look, s));
  add('crown', 'fringe', (ctx) => drawCrown(ctx, look));
  // Piece and bone share the name, by which `movesOf` looks up both. It also leaves out motes for
  // fighters, so the two conditions must agree.
  for (const mote of MOTES) add(mote.name, mote.name, (ctx) => drawMote(ctx, look.element, mote));
}
