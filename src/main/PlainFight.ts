import { getTimer } from '#engine';
import { fightLoopMgr } from '#pub';
import type { FightAction, FightHit } from '../protocol/scene.ts';
import { answerScene } from './scene/asks.ts';
import { Head } from './scene/head/RoleTitlePart.ts';
import type { Role } from './scene/unit/Role.ts';
import { map, myPlayer } from './scene/world.ts';

/** Milliseconds until a blow lands, and that a dead unit stays. */
const BLOW = 450;
const FALLEN = 900;
const PICK_UP = 2000;
const FRIEND = 0;
const ENEMY = 1;

/** Shows blows and deaths in shared scenes while there are no battles: they will show the skills. */
export function startPlainFight(): void {
  answerScene({ playAction: show });
}

function show({ actor, skillInfo }: FightAction, hitsOnly: boolean): void {
  const caster = hitsOnly ? undefined : map.units.getRole(actor);
  const [first] = skillInfo ?? [];
  const target = map.units.getRole(first?.target);
  if (caster && !caster.isDead && caster !== target) {
    caster.stopMove();
    if (target) caster.faceTo(target);
    caster.changeAct('act0');
  }
  for (const hit of skillInfo ?? []) {
    const unit = map.units.getRole(hit.target);
    if (!unit || unit.isDead) continue;
    unit.setHp(hit.remain, false);
    if (hit.remain <= 0) unit.deadRemoveTm = FALLEN;
    fightLoopMgr.once(land, unit, BLOW, false, unit, hit);
  }
}

function land(unit: Role, { remain }: FightHit): void {
  unit.setHpBarStyle(unit.isMonster ? ENEMY : FRIEND);
  unit.showHead(Head.hp);
  unit.playHitEff();
  unit.validateHP();
  if (remain <= 0 && unit.isMonster) void loot(unit);
}

/** What it leaves behind comes to the hero. */
async function loot({ x, y }: Role): Promise<void> {
  const { item } = map;
  await item.dropGoods(item.getRadomDrop(), { x, y });
  if (myPlayer) await item.pickDrops({ x, y }, getTimer() + PICK_UP);
  await item.moveToPlayer();
}
