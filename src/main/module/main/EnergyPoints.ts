import { MovieClip } from '#pub';
import { mainAsks } from '#core/mainScreen/asks';
import type { MainView } from './MainView.ts';

const FIRE = { url: 'fire', pos: { x: 8.5, y: 8.5 } };

/** The energy of the stage's bonus skill: points that burn around the button for the challenge. */
export class EnergyPoints {
  constructor(private readonly view: MainView) {}

  update(): void {
    const { view: v } = this;
    const { skillLevel = 0, energy = 0 } = mainAsks.stage() ?? {};
    const seen = v.boxNormal.visible && skillLevel > 0;
    v.bnsGrp.visible = seen;
    [v.dian1, v.dian2, v.dian3, v.dian4, v.dian5].forEach((point, i) => {
      const lit = seen && energy > i;
      if (lit === point.visible) return;
      point.visible = lit;
      MovieClip.addDisplayMc(point, FIRE, lit);
    });
  }
}
