import { expect, test } from 'vitest';
import { openGame } from './page.ts';
import { PlayerPage, SERVER_CHOSEN } from './PlayerPage.ts';

/** Long enough for machines that are busy with other things. */
const PATIENCE = 300_000;
/** The task of defeating the first stage's boss. */
const BOSS = 160;

/** The buttons to tap in windows that ask for something. All others close by themselves, or with a tap beside them. */
const answers: Record<string, string> = {
  GodCallSureView: 'btn_sure',
  GodHeightCallSuccessView: 'btn_sure',
  NpcDialogView: 'com_contain',
  QiYueView: 'btn_qianYue',
  SelectEquipView: 'btn_selectEquip',
  WingActPalView: 'btnGet',
};

/** The taps on the screens to which tasks lead. */
const deeds: Record<number, readonly string[]> = {
  110: ['PlayerBaseSkillView.baseSkillList.children.1', 'RoleSkillTipsView.costView.btnLvl'],
  120: ['PlayerBaseSkillView.baseSkillList.children.3', 'RoleSkillTipsView.costView.btnLvl'],
  151: ['GodHeightCallView.img_one'],
  152: ['GodDessUpView.btn_levelUp'],
  153: ['NewRoleEquipView.btnKeyWear'],
  154: ['StrengEquipView.btn_oper'],
  155: ['MainView.btnClean'],
  156: ['GodDessOverLookView.list_god.children.1', 'GodDessUpView.btn_levelUp'],
  157: ['GodOutFightView.lstGod.children.1'],
};

/** The current task of the main quest, and the classes of the open windows, the topmost first. */
const now = `(() => {
  const { ui, taskModel } = zev;
  const open = [...ui.popups, ui.getViewByName('BackplaneView')?.moduelView].filter((view) => view?.stage);
  const nameOf = (view) => Object.keys(zev).find((name) => zev[name] === view.constructor);
  return { task: taskModel.taskId, windows: open.map(nameOf), stages: zev.portModel.wavePass };
})()`;
interface Now {
  task: number;
  windows: string[];
  stages: number;
}

test(
  'a new player follows the tracker from the login to the fall of the first stage boss',
  async () => {
    const end = Date.now() + PATIENCE * 0.9;
    const account = `h${Date.now().toString(36)}`;
    const { page } = await openGame(`?account=${account}`, 'webgl', 0.5);
    const player = new PlayerPage(page);
    await player.until(SERVER_CHOSEN);
    await player.tap('LoginView.btnEnter');
    await player.tap('JQStoryView.group_clickNext');
    // Makes walks, fights and speeches three times as fast.
    await player.read('void setInterval(() => zev.stepFrame(50), 25)');
    await player.playOpening('btnMan');

    const tasks = new Set<number>();
    let [step, waits] = [0, 0];
    for (;;) {
      const { task, windows, stages } = await player.read<Now>(now);
      if (stages) break;
      tasks.add(task);
      expect(Date.now(), `He still stands at task ${task}, step ${step}, in ${windows.join()}.`).toBeLessThan(
        end,
      );
      const [top = ''] = windows;
      const deed = deeds[task]?.[step];
      if (answers[top] && (await player.touch(`${top}.${answers[top]}`))) waits = 0;
      else if (deed && (await player.touch(deed))) [step, waits] = [step + 1, 0];
      // A screen isn't complete at once.
      else if (windows.length && waits++ > 3) await player.leave();
      else if (!windows.length && (await player.touch('MainView.taskView.group_content'))) step = 0;
      await page.waitForTimeout(300);
    }
    for (const task of [...Object.keys(deeds), BOSS]) expect(tasks).toContain(Number(task));
  },
  PATIENCE,
);
