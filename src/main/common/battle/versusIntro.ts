import { type Group, type Img, Tween } from '#engine';

interface Versus {
  readonly leftGrp: Group;
  readonly rightGrp: Group;
  readonly imgVs: Img;
}

const [SLIDE, STAMP, STAY] = [200, 220, 1200];

/** Two fighters slide in from both sides, and "VS" is stamped between them; `done` runs a little later. */
export function playVersus({ leftGrp, rightGrp, imgVs }: Versus, done: () => void): void {
  leftGrp.x = -330;
  rightGrp.x = 970;
  imgVs.visible = true;
  imgVs.alpha = 0;
  imgVs.scale = 1;
  Tween.get<Group>(leftGrp).to({ x: 0 }, SLIDE);
  Tween.get<Group>(rightGrp).to({ x: 309 }, SLIDE);
  Tween.get(imgVs).wait(SLIDE).to({ alpha: 1, scale: 5 }, 0).to({ scale: 1 }, STAMP).wait(STAY).call(done);
}
export function stopVersus({ leftGrp, rightGrp, imgVs }: Versus): void {
  for (const part of [leftGrp, rightGrp, imgVs]) Tween.removeTweens(part);
}
