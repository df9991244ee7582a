import { lanTxt, MovieClip } from '#pub';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { jobPictures } from './jobs.ts';
import { skillModel } from './SkillModel.ts';
import { SwitchJobView } from './SwitchJobView.ts';

const TITLE_CLIP = { url: 'skill_title', pos: { x: 320, y: 130 } };
/** The laurel around the job's name: its centre, from the corner of the name, and a size that fits beside the page's title. */
const LAUREL = { x: 100, y: 50, scale: 0.76 };

/** The head of the pages with the job's skills: the job's name, and the button that changes the job. */
export class JobHeaderView extends View('JobHeaderSkin') {
  override onOpen(): void {
    this.btnSwitch.data = { name: lanTxt.k_0, img: 'jcjn_btn_qhzy_png' };
    this.btnSwitch.clk(() => ui.popup(SwitchJobView), this);
    MovieClip.addDisplayMc(this.backGrp, TITLE_CLIP, true);
  }

  /** Shows the present job. Each page has a clip of its own for job 1 and for job 2. */
  showJob(clips: readonly [string, string]): void {
    const { transId: job } = skillModel;
    const { imgType } = this;
    imgType.source = jobPictures(job).header;
    const pos = { x: imgType.x + LAUREL.x, y: imgType.y + LAUREL.y };
    MovieClip.addDisplayMc(this.mcGrp, { url: clips[job === 1 ? 0 : 1], pos, scale: LAUREL.scale }, true);
  }
}
