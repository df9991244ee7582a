import type { NetVO } from '#pub';
import { type AnswerId, type Fields, Player } from '#host/Player';
import { Registry } from '#host/Registry';
import { LEVEL_TARGET } from '#host/content/quest';
import { sceneOf } from '#host/scene/livePlays';
import { countOf } from '#host/server/bag';
import { goddessesOf } from '#host/server/goddess';
import { roleOf, totalLevelOf } from '#host/server/login';
import { stageOf } from '#host/server/stage/stage';
import { spareTarotsOf } from '#host/server/tarot';
import { clock, DAY, HOUR, SECOND } from '#host/world/clock';
import { rowsById, rowsOf } from '#host/world/tables';
import { doneEver } from '#host/world/tasks';
import { passTime } from '#host/world/World';
import { type TaskRow, TaskType } from '#module/quest/tables';
import type { PortMonsterRow } from '#module/stage/tables';
import type { TarotInfo } from '#protocol/goddess';
import type { Requests } from '#protocol/wire';
import { deeds, FIRST_GODDESS } from './deeds.ts';

const FIRST_TASK = 21;
const FIRST_EQUIP = 200_131;
/** The longest time that a fight in a shared scene may take. */
const LONGEST_FIGHT = 600 * SECOND;

/** A new player without a client. He sends the requests of a sensible player, and time only passes when he lets it. */
export class Resident {
  readonly player: Player;
  diamondsSpent = 0;
  /** The goddesses' lands in which the resident has won. */
  readonly lands = new Set<number>();
  private readonly sent = new Map<string, NetVO>();

  static async arrive(name: string): Promise<Resident> {
    return new Resident(name, await Registry.load());
  }
  private constructor(
    name: string,
    private readonly registry: Registry,
  ) {
    const account = {
      hears: { diamondsSpent: (_: Player, count: number) => void (this.diamondsSpent += count) },
    };
    this.player = new Player(`${name}.1.1`, { profile: 'new', features: [...registry.features, account] });
    this.player.connection = {
      send: (messages) => messages.forEach((one) => this.hear(one)),
      close: () => {},
    };
    Object.assign(roleOf(this.player), { name, taskId: FIRST_TASK, createTime: clock.now });
    this.player.sendState();
  }

  private hear(message: NetVO): void {
    this.sent.set(message.command, message);
    if (message.command === '5007' && this.last(5007).isWin) this.lands.add(this.last(5007).landId);
  }
  /** The last message with this id. */
  last<Id extends AnswerId>(id: Id): Fields<Id> {
    return (this.sent.get(String(id)) ?? {}) as Fields<Id>;
  }
  /** Fields can be left out if the server has a default for them. */
  request<Name extends keyof Requests>(name: Name, ...fields: Partial<Parameters<Requests[Name]>>): void {
    this.registry.answers.get(name.slice(2))!(this.player, ...fields);
  }

  // ---- what the resident has ----

  get level(): number {
    return totalLevelOf(this.player);
  }
  get stage(): number {
    return stageOf(this.player);
  }
  get goddesses(): number[] {
    return [...goddessesOf(this.player).keys()];
  }
  get tarots(): readonly TarotInfo[] {
    return [...spareTarotsOf(this.player)];
  }
  has(id: number, count = 1): boolean {
    return countOf(this.player, id) >= count;
  }
  done(deed: number): number {
    return doneEver(this.player, deed);
  }
  isOpen(menuId: number): boolean {
    return (rowsById('menu').get(menuId)?.openParam ?? []).every(
      ({ key, value }) => key !== 'LEVEL' || this.level >= Number(value),
    );
  }

  // ---- fights ----

  /** Attacks the monsters of the shared scene that he is in, until all are defeated. */
  fight(): void {
    for (let ms = 0; ms < LONGEST_FIGHT; ms += SECOND) {
      const scene = sceneOf(this.player);
      const monster = scene?.monsters.find(({ isDead }) => !isDead);
      if (!scene || scene.isOver || !monster) break;
      if (scene.fighterOf(this.player)?.isDead) this.request('c_1072', scene.description.playType, 0);
      this.request('c_1075', monster.place.x + 60, monster.place.y, '[]');
      this.request('c_1073', monster.id);
      clock.step(SECOND);
    }
    clock.step(SECOND);
  }

  private get waves(): PortMonsterRow[] {
    const { portMonster } = rowsById('portGroup').get(this.last(1202).info!.portId)!;
    return portMonster!.map((id) => rowsById('portMonster').get(id)!);
  }
  /** Defeats monsters of the current wave. */
  kill(count: number): void {
    this.request('c_1203', this.waves[this.last(1202).info!.waveCount]!.monster!, count);
  }
  /** Returns false if the boss was too strong. */
  beatStageBoss(): boolean {
    const { stage } = this;
    for (const { count } of this.waves) this.kill(count);
    this.request('c_1205', this.waves.at(-1)!.boss!);
    this.request('c_1207');
    return this.stage > stage;
  }

  // ---- the quest ----

  get task(): TaskRow {
    return rowsOf('task').find(({ id }) => id >= roleOf(this.player).taskId)!;
  }

  /** Does what the current task asks for. Returns false if the task isn't finished. */
  goOn(): boolean {
    const { id, type, need, target = 0, menuId = 0 } = this.task;
    if (type === TaskType.npcTalk) this.request('c_1305', target);
    else if (type === TaskType.killMonster) this.request('c_1306', target, need);
    else if (type === TaskType.npcDo) this.request('c_1318', FIRST_EQUIP);
    else if (type === TaskType.skillLevel || type === TaskType.targetProgress) this.request('c_1702', target);
    else if (type === TaskType.portFight) this.kill(need);
    else if (type === TaskType.portBoss) while (this.stage <= need && this.beatStageBoss());
    else if (type === TaskType.growUp) deeds[menuId]!(this);
    else if (type === TaskType.digitProgress) this.count(target);
    else {
      if (type === TaskType.xinShouGod) this.request('c_1309', FIRST_GODDESS);
      if (type === TaskType.godActive) this.request('c_1406', FIRST_GODDESS);
      this.request('c_1308', id);
    }
    clock.step(5 * SECOND);
    return this.task.id !== id;
  }
  /**
   * Works towards a number that the task asks for. Without a target that number is his power. A level only comes with
   * time.
   */
  private count(target: number): void {
    if (target === LEVEL_TARGET) return;
    if (!target) return deeds[1]!(this);
    if (!deeds[target]) throw new Error(`Nobody knows how to do a deed in module ${target}`);
    deeds[target](this);
  }
  /** Does as many tasks of the main quest as possible today, and returns their texts. */
  followQuest(): string[] {
    const texts = [];
    for (let tries = 0; tries < 3; tries++) {
      const { name } = this.task;
      if (!this.goOn()) continue;
      texts.push(name.split('\n')[1]!);
      tries = -1;
    }
    return texts;
  }

  /** Logs out for a night, in which the field earns rewards. */
  sleep(): void {
    this.player.tell('left');
    passTime(DAY - HOUR);
    this.player.sendState();
  }
}
