/*
 * Edits the configurations from which fights are simulated. `gmModel.showInfo` holds the chosen
 * side, name and goddess slot, and the show methods draw from it: the side fills a chooser, the
 * chooser picks a name, and the name leads to a battlefield or to a player with his goddesses.
 * Data that is still lacking is requested while drawing, and the model's events draw the view
 * again when it arrives. Edits change the model's objects directly and reach the server when the
 * player presses save.
 */
import type { GmGoddess } from '#protocol/gm';
import { netSender, observer, request, StringUtil } from '#pub';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { BATTLEFIELD_CHANGED, CONFIGS_LISTED, FIGHTER_CHANGED, FIGHTER_KNOWN } from './events.ts';
import { GMPKFieldAddView, GMPKRoleAddView } from './GMPKAddView.ts';
import { GMPKZBView } from './GMPKZBView.ts';
import { type Fighter, gmModel, godsOf, newGoddess } from './GMModel.ts';
import { GodRow, godRows, type Level, type SuitChoice, suitChoices, type TarotChoice } from './godRows.ts';
import type { KVRow } from './rows.ts';

/**
 * The order has to match the values of `Side`, because the chosen index is stored as
 * `showInfo.type`.
 */
const SIDES = ['玩家配置', '战场配置'];
const SLOTS = ['1号女神', '2号女神', '3号女神'];
const NOBODY = { id: 0, name: '空' };
const Side = { fighter: 0, field: 1 } as const;
const POWERS = [
  ['玩家总战力', 'power'],
  ['女神总战力', 'godPower'],
  ['装备总战力', 'equipPower'],
  ['羽翼总战力', 'wingPower'],
  ['时装总战力', 'fashionPower'],
  ['技能总战力', 'skillPower'],
  ['秘卷/天书总战力', 'skyBookPower'],
  ['符文总战力', 'runePower'],
  ['圣典/心法总战力', 'heartPower'],
  ['圣物总战力', 'relicPower'],
] as const;

/** The typed number, or the old one if it is none. */
function numberOr(old: number, typed: unknown): number {
  // Blank text needs its own check, since `Number('')` is 0. So '12' gives 12, while '' and '12a'
  // keep the old number.
  const text = String(typed).trim();
  return text && Number.isFinite(Number(text)) ? Number(text) : old;
}

/** The players and battlefields of simulated fights. */
export class GMPKView extends View('GMPKSkin') {
  /** Levels of jewelry by configuration, slot, goddess and set. */
  private readonly suitLevels = new Map<string, number>();

  override onOpen(): void {
    observer.on(CONFIGS_LISTED, this.showSide, this);
    // Only one request runs at a time, so any answer lets the shown configuration ask for itself.
    for (const event of [BATTLEFIELD_CHANGED, FIGHTER_CHANGED]) observer.on(event, this.showChosen, this);
    observer.on(FIGHTER_KNOWN, this.showRole, this);
    this.btnJSAdd.clk(() => void this.add(), this);
    this.btnZCAdd.clk(() => void this.add(), this);
    this.btnSure.clk(this.save, this);
    this.btnZB.clk(() => ui.popup(GMPKZBView), this);
    const { showInfo } = gmModel;
    this.comBoxTI.data = {
      name: '配置项',
      vals: SIDES,
      val: SIDES[showInfo.type],
      changeFun: (_row, side) => {
        showInfo.type = side;
        this.showSide();
      },
    };
    // Both groups stay hidden until the names are there; without them `showSide` returns early,
    // and CONFIGS_LISTED calls it again.
    this.grpZC.visible = this.grpJS.visible = false;
    if (gmModel.battles) this.showSide();
    else netSender.c_10401();
  }

  private showSide(): void {
    const { showInfo, battles, players } = gmModel;
    if (!battles) return;
    // The old name may belong to the other side or be gone from the new list, so the choice starts
    // afresh with the first entry.
    Object.assign(showInfo, { name: '', god: 0 });
    const isField = showInfo.type === Side.field;
    this.grpZC.visible = isField;
    this.grpJS.visible = !isField;
    const changeFun: KVRow['changeFun'] = (_row, _choice, chosen) => this.choose(String(chosen ?? ''));
    const chooser = isField ? this.comBoxZC : this.comBoxJS;
    chooser.data = {
      name: SIDES[showInfo.type]!,
      vals: isField ? battles : players,
      op: !isField,
      changeFun,
    };
    // An empty list gives the name '', for which nothing is requested and the details are hidden.
    this.choose((isField ? battles : players)[0] ?? '');
  }
  private choose(name: string): void {
    Object.assign(gmModel.showInfo, { name, god: 0 });
    this.showChosen();
  }
  private showChosen(): void {
    if (gmModel.showInfo.type === Side.field) this.showField();
    else this.showFighter();
  }
  private async add(): Promise<void> {
    const isField = gmModel.showInfo.type === Side.field;
    const popup = isField ? ui.popup(GMPKFieldAddView) : ui.popup(GMPKRoleAddView);
    const { data: name } = await popup.waitClose<string>();
    // There is no name if the popup closed without adding, and no stage if this view was closed in
    // the meantime.
    if (!name || !this.stage) return;
    // Refilling the chooser also picks the first entry, so the new name has to be chosen after it.
    this.showSide();
    (isField ? this.comBoxZC : this.comBoxJS).comBox.selectedItem = name;
    this.choose(name);
  }

  // ---- a battlefield ----

  private showField(): void {
    const { type, name } = gmModel.showInfo;
    if (type !== Side.field) return;
    // An unknown battlefield is requested here and stays undefined for now; BATTLEFIELD_CHANGED
    // leads back to this method.
    const field = gmModel.getPKZCInfo(name);
    this.angerKV.visible = !!field;
    // There is one row for each entry of `second`, and each row gets the whole battlefield.
    this.listZC.setDataArr(field?.second.map(() => ({ field })));
    if (!field) return;
    this.angerKV.data = {
      key: '初始怒气',
      val: field.anger,
      oVal: field.savedAnger,
      changed: (text) => (field.anger = numberOr(field.anger, text)),
    };
  }

  // ---- a player ----

  private get fighter(): Fighter | undefined {
    // Reading this can have effects: a player known to the server but not yet loaded is requested,
    // and any other new name gets an empty fighter in the model.
    const { type, name } = gmModel.showInfo;
    return type === Side.fighter ? gmModel.getPKRoleInfo(name) : undefined;
  }
  private showFighter(): void {
    const { type, name, god } = gmModel.showInfo;
    if (type !== Side.fighter) return;
    for (const part of [this.grpRole, this.comBoxNS, this.comBoxNSNM, this.scrollNS]) part.visible = !!name;
    if (!name) return;
    this.comBoxNS.data = {
      name: '女神位置',
      vals: SLOTS,
      val: SLOTS[god],
      changeFun: (_row, slot) => {
        gmModel.showInfo.god = slot;
        this.showGoddess();
      },
    };
    this.showRole();
    this.showGoddess();
  }
  private showRole(): void {
    const { fighter } = this;
    const info = fighter && gmModel.roleInfoMap.get(fighter.playerId);
    const { own, level, propInfo } = info ?? {};
    this.jsName.text = `角色名 ${own?.name ?? ''}`;
    this.jsLvl.text = `等级 ${level ?? ''}`;
    this.jsID.text = `ID ${own?.playerId ?? ''}`;
    // Without role data the list is emptied first, so that it doesn't keep the values of the
    // player shown before. The answer comes back through FIGHTER_KNOWN, or removes the fighter if
    // the player doesn't exist.
    if (!own) {
      this.listJS.setDataArr([]);
      // The server doesn't know players made on the client, and its answer would remove them.
      if (fighter?.playerId) request(10410).c_10409(fighter.playerId);
      return;
    }
    const { propertytype } = config;
    // The table is searched with the key in capitals, but the line shows the key as it was sent.
    // Properties without a table row are left out.
    const props = Object.entries(propInfo ?? {}).flatMap(([key, amount]): RoleLine[] => {
      const row = propertytype.getCfgByProp('key', key.toUpperCase());
      return row ? [[`${key}(${row.name})`, StringUtil.getDigitString(Number(amount))]] : [];
    });
    this.listJS.setDataArr([
      ['战力分布', '---------'],
      ...POWERS.map(([name, key]): RoleLine => [name, StringUtil.getDigitString(own[key])]),
      ['属性值', '---------'],
      ...props,
    ]);
  }

  // ---- the fighter's goddesses ----

  private get god(): GmGoddess | undefined {
    // A slot can be empty or hold the placeholder with the id 0; both count as no goddess.
    const god = this.fighter?.gods[gmModel.showInfo.god];
    return god?.config ? god : undefined;
  }
  private showGoddess(): void {
    // The entry for nobody has the id 0, so choosing it empties the slot through the same path as
    // any goddess.
    const all = [NOBODY, ...config.goddess.list];
    const { god } = this;
    this.comBoxNSNM.data = {
      name: '选择女神',
      vals: all,
      valKey: 'name',
      val: all.find(({ id }) => id === (god?.config ?? 0)),
      changeFun: (_row, choice) => this.chooseGoddess(all[choice]?.id ?? 0),
    };
    this.showGodRows();
  }
  private chooseGoddess(id: number): void {
    const { fighter } = this;
    const slot = gmModel.showInfo.god;
    if (!fighter) return;
    // Each slot remembers its goddesses by id: changing from 5 to 7 and back to 5 returns the same
    // object with its edits.
    const known = (fighter.godsMap[slot] ??= {});
    const god = (known[id] ??= newGoddess(id));
    if (fighter.gods[slot] === god) return;
    fighter.gods[slot] = god;
    this.showGodRows();
  }
  private showGodRows(): void {
    const { god } = this;
    this.listNS.setDataArr(god ? godRows(god, (...change) => this.edit(...change)) : []);
  }

  /**
   * The key takes the set's position among the choices, not its id. Name, slot and goddess are
   * part of it, so levels typed for one goddess don't show up for another.
   */
  private suitKey(suit: number): string {
    const { name, god: slot } = gmModel.showInfo;
    return [name, slot, this.god?.config, suit].join('|');
  }
  private edit(row: number, choice: number, chosen: unknown): void {
    const { god } = this;
    if (!god) return;
    // The branches rely on the order of the rows: level and star are handled first, so what
    // remains below `tarot` is a skill. The row `GodRow.skill + 2` sets `skillLevel[2]`.
    if (row === GodRow.level) god.level = numberOr(god.level, chosen);
    else if (row === GodRow.star) god.star = numberOr(god.star, chosen);
    else if (row < GodRow.tarot) god.skillLevel[row - GodRow.skill] = (chosen as Level).level;
    else if (row === GodRow.tarot) {
      const { type, quality } = chosen as TarotChoice;
      Object.assign(god, { tlType: type, tlQuality: quality });
    } else if (row === GodRow.tarotLevel) god.tlLevel = numberOr(god.tlLevel, chosen);
    else if (row === GodRow.suit) {
      god.ssSuit = (chosen as SuitChoice).id;
      // The level that shows for this set is the one that is saved.
      god.ssLevel = this.suitLevels.get(this.suitKey(choice)) ?? 1;
      // Another set brings another level, so the rows have to be drawn again.
      this.showGodRows();
    } else if (row === GodRow.suitLevel) {
      god.ssLevel = numberOr(god.ssLevel, chosen);
      // Both branches must build the same key, so the set's id is turned back into its position;
      // an id that isn't among the choices counts as position 0.
      const suit = suitChoices().findIndex(({ id }) => id === god.ssSuit);
      this.suitLevels.set(this.suitKey(Math.max(0, suit)), god.ssLevel);
    }
  }

  private save(): void {
    const { type, name } = gmModel.showInfo;
    if (type === Side.field) {
      const field = gmModel.getPKZCInfo(name);
      if (!field) return;
      netSender.c_10406(name, field.anger, field.second, field.hurt);
      // The sent anger becomes the reference value, and drawing again passes it on as `oVal`.
      field.savedAnger = field.anger;
      this.showField();
    } else {
      const { fighter } = this;
      if (!fighter) return;
      // The goddesses travel as JSON text, with empty slots filled so that the positions are kept.
      netSender.c_10407(name, fighter.playerId, JSON.stringify(godsOf(fighter)));
    }
    ui.showMsg('已上传修改到服务器');
  }
}

type RoleLine = readonly [name: string, value: string];
export class GMPKRoleRender extends Row('GMPKRoleRenderSkin')<RoleLine> {
  protected override dataChanged(): void {
    [this.txtName.text, this.txtVal.text] = this.data;
  }
}
