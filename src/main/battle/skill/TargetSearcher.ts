/*
 * Decides whom a skill hits. The shape of the skill picks a function that loads one of five
 * searchers with the area as it applies to a single unit, and the caller then asks that searcher
 * about the unit's position. The searchers are shared and overwritten by each call, so the answer
 * has to be taken before the next unit is tested.
 */
import { lanTxt } from '#pub';
import { DirUtil, type Facing } from '#scene/move/DirUtil';
import {
  CircleSearcher,
  EllipseSearcher,
  type ISearcher,
  LineSearcher,
  SectorSearcher,
  SquareSearcher,
} from './searchers.ts';
import { SkillShape, type SkillVO } from './SkillVO.ts';

/** A unit, as far as areas concern it. */
export interface Body extends Facing {
  /** Radius. */
  readonly margin: number;
}

export const Order = { nearest: 0, random: 1, mainFirst: 2 } as const;
const CASTER = 1;

type Area = (unit: Body, caster: Body, main: Body | null | undefined, skill: SkillVO) => ISearcher;

/**
 * Works in place from the end. The swap partner may be the element itself, which gives each order
 * the same chance.
 */
function shuffle<T>(list: T[]): void {
  for (let i = list.length - 1; i > 0; i--) {
    const at = Math.floor(Math.random() * (i + 1));
    [list[i], list[at]] = [list[at]!, list[i]!];
  }
}

/** Finds the units that a skill hits. */
export class TargetSearcherImpl {
  private readonly circle = new CircleSearcher();
  private readonly sector = new SectorSearcher();
  private readonly line = new LineSearcher();
  private readonly square = new SquareSearcher();
  private readonly ellipse = new EllipseSearcher();

  /** The area of each shape, widened by the body of the unit that is tested. */
  private readonly areas: Readonly<Record<number, Area>> = {
    [SkillShape.circle]: (unit, caster, main, skill) => {
      const own = skill.centerType === CASTER;
      const { x, y } = own || !main ? caster : main;
      // Around the main target, the other units count by their centre alone: with radius 100 and
      // margin 10 they are hit up to 100, while around the caster they are hit up to 110.
      this.circle.setData(x, y, skill.radius + (own || unit === main ? unit.margin : 0));
      return this.circle;
    },
    [SkillShape.sector]: (unit, { x, y, curDir }, _main, skill) => {
      this.sector.setData(x, y, skill.radius + unit.margin, skill.angle, curDir);
      return this.sector;
    },
    [SkillShape.line]: (unit, { x, y, curDir }, _main, skill) => {
      // Only the length grows by the body, not the width.
      this.line.setData(x, y, skill.length + unit.margin, skill.width, curDir);
      return this.line;
    },
    [SkillShape.square]: (unit, caster, main, skill) => {
      const { x, y } = skill.centerType === CASTER || !main ? caster : main;
      // The margin counts twice because the length spans both sides: 100 with margin 10 becomes
      // 120.
      this.square.setData(x, y, skill.length + 2 * unit.margin);
      return this.square;
    },
    [SkillShape.ellipse]: (unit, caster, main, skill) => {
      const { x, y } = skill.centerType === CASTER || !main ? caster : main;
      this.ellipse.setData(x, y, skill.length + 2 * unit.margin, skill.width + 2 * unit.margin);
      return this.ellipse;
    },
  };

  private areaOf(skill: SkillVO): Area {
    const area = this.areas[skill.shape];
    // A skill without a row or an area has shape 0 and ends here too.
    if (!area) throw new Error(`${lanTxt.k_676}${skill.id} shape${skill.shape}`);
    return area;
  }

  /** Whether a unit lies in the area of a skill that is cast on it. */
  checkContains(caster: Body, target: Body, skill: SkillVO): boolean {
    // The target is also the main unit, so an area that isn't centred on the caster is laid around
    // the target itself.
    return this.areaOf(skill)(target, caster, target, skill).contains(target.x, target.y);
  }

  /** The units that one cast hits. A skill for one target always hits the main one. */
  getContains<U extends Body>(
    caster: Body,
    count: number | undefined,
    skill: SkillVO,
    main: U | null | undefined,
    candidates: readonly U[],
    order: number,
  ): U[] {
    if (!count) return [];
    // No area is looked at here, so the main target may stand outside it or be missing from the
    // candidates.
    if (count === 1) return main ? [main] : [];
    const area = this.areaOf(skill);
    const found = candidates.filter((unit) => area(unit, caster, main, skill).contains(unit.x, unit.y));
    // A negative count means no limit. If all fit, the order of the candidates stays.
    if (count < 0 || count >= found.length) return found;
    if (order === Order.nearest) {
      found.sort((a, b) => DirUtil.getDistance(caster, a) - DirUtil.getDistance(caster, b));
    } else if (order === Order.random) shuffle(found);
    else if (order === Order.mainFirst && main) {
      // A main target outside the area gives -1 and isn't added.
      const at = found.indexOf(main);
      if (at > 0) found.unshift(...found.splice(at, 1));
    }
    return found.slice(0, count);
  }
}

export const TargetSearcher = new TargetSearcherImpl();
