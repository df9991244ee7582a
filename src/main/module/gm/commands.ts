/*
 * Runs the commands that testers type. `runCommand` looks the type up in `gmCommands` and sends a
 * type that it doesn't find to the server with both fields as integers. The calls of `add` fill
 * that registry while the module loads, so importing it is enough. The types in `ServerCommand`
 * are registered too, which gives them a name in the list, but they still end in a request to the
 * server. Several of the others flip a flag, so that running them again undoes them.
 */
import type { Group } from '#engine';
import { app, callPlt, loopMgr, netSender, Reconnection } from '#pub';
import { Registry } from '#core/Registry';
import { fightMgr } from '#battle/FightModule';
import { SkillDebug } from '#battle/skill/SkillDebug';
import { map, myPlayer } from '#scene/world';
import { hallModel } from '#module/channelHall/QQHallModel';
import { commentModel } from '#module/comment/CommentModel';
import { WxminiModel } from '#module/miniGame/WxminiModel';
import { portModel } from '#module/stage/PortModel';
import { ui } from '#core/views/UIMgr';
import { GM } from './GM.ts';
import { TestDpsView } from './TestDpsView.ts';

/** A command with what was typed into its two fields, and the hub that it was typed in. */
export interface GMCommand {
  readonly type: number;
  readonly name: string;
  run(first: string, second: string, hub: Group): void;
}
/** The testers' commands by type, as the list of commands shows them. */
export const gmCommands = new Registry<number, GMCommand>('Command of testers');

export const ServerCommand = { item: 1, stage: 2, level: 3, mail: 4, stageAndClose: 13 } as const;
/**
 * The wave for command 13 if the field gives none.
 */
const FIRST_WAVE = 148;
/**
 * Milliseconds between the request for the stage and the closing of the views.
 */
const CLOSES_AFTER = 2200;

/**
 * Reads leading digits, so `7x` gives 7; empty or unreadable text gives 0 instead of NaN.
 */
const intOf = (text: string): number => parseInt(text, 10) || 0;
/** Sends a command to the server. This happens to all commands that aren't in `gmCommands`. */
const sendCommand = (type: number, first: string, second: string): void =>
  netSender.c_1022(type, intOf(first), intOf(second));
export function runCommand(type: number, first: string, second: string, hub: Group): void {
  const command = gmCommands.get(type);
  if (command) command.run(first, second, hub);
  else sendCommand(type, first, second);
}

/**
 * Without `run`, the command sends its own type and both fields, just as an unregistered type
 * would.
 */
const add = (type: number, name: string, run?: GMCommand['run']): void =>
  gmCommands.add(type, { type, name, run: run ?? ((first, second) => sendCommand(type, first, second)) });

/**
 * The request carries the wave last and, before it, the number that `portModel` derives from it.
 */
function toStage(type: number, wave: number): void {
  netSender.c_1022(type, portModel.getDGByXG(wave), wave);
}
add(ServerCommand.item, '获得道具（编号，数量）');
add(ServerCommand.stage, '跳转关卡（波次）', (first) => toStage(ServerCommand.stage, intOf(first)));
add(ServerCommand.level, '设置等级（等级）');
add(ServerCommand.mail, '发送邮件（编号）');
add(ServerCommand.stageAndClose, '跳转关卡并关闭界面（波次）', (first) => {
  // The closing is only scheduled here, so the request below goes out while the views are still
  // open.
  loopMgr.once(closeAll, GM, CLOSES_AFTER);
  // A typed 0 counts as no wave as well, so it also leads to 148.
  toStage(ServerCommand.stageAndClose, intOf(first) || FIRST_WAVE);
});
function closeAll(): void {
  ui.closeAllPopup();
  ui.closeAllModule();
}

add(101, '停止主角攻击', () => fightMgr.curBattle?.getAIById(myPlayer?.onlyId)?.stopAI());
add(102, '显示怪物血量', () => {
  // The flag alone changes nothing on monsters that are already there, so they are all updated
  // with its new value.
  GM.isShowMonsterHp = !GM.isShowMonsterHp;
  map.units.updateAllMonsterHps(GM.isShowMonsterHp);
});
add(103, '设置评论地址（地址）', (first) => void (commentModel.commentIpPort = first));
add(104, '调用平台接口（名称，参数）', (first, second) => {
  // An empty second field is left out of the call instead of being passed as an empty argument.
  if (second) callPlt(first, second);
  else callPlt(first);
});
// Only the mini game's runtime has the part that draws friends.
add(105, '显示好友画布', (_first, _second, hub) => {
  const view = WxminiModel.ins?.openDataContext.getContextView();
  // The parent decides, not a flag: a view that hangs in another hub moves to this one.
  if (view?.parent === hub) hub.removeChild(view);
  else if (view) hub.addChild(view);
});
add(106, '向好友画布发消息（命令，数据）', (first, second) =>
  WxminiModel.ins?.openDataContext.postMessage(first, second),
);
add(107, '显示浏览器信息', () => Reconnection.ins.showAlert(`UA=${navigator.userAgent.toLowerCase()}`));
add(108, '伤害统计', () => {
  GM.open_dps = !GM.open_dps;
  // One meter is created at the first use and kept in `cls` for each later toggle.
  const meter = (TestDpsView.cls ??= new TestDpsView());
  if (!GM.open_dps) return meter.removeSelf();
  // The shift halves and drops the fraction, which centres the meter on whole pixels.
  meter.x = (app.stageWidth - meter.width) >> 1;
  meter.y = (app.stageHeight - meter.height) >> 1;
  app.stage.addChild(meter);
});
add(109, '设置大厅会员（等级,年费,豪华）', (first) => {
  if (!first) return;
  // Missing or unreadable parts become 0, or undefined if the text has too few commas. `3,0,1`
  // gives level 3, not yearly, luxury.
  const [level = 0, yearly, luxury] = first.split(',').map((part) => Number(part) || 0);
  const model = hallModel();
  // Assigning into the existing object keeps its other members.
  Object.assign((js_gameVars.qqhallInfo ??= {}), {
    is_blue_vip: Number(level !== 0),
    blue_vip_level: level,
    is_blue_year_vip: Number(yearly === 1),
    is_super_blue_vip: Number(luxury === 1),
  });
  model.onReady();
  model.onBlueChange();
});
add(110, '显示技能范围', () => void (SkillDebug.isOn = !SkillDebug.isOn));
