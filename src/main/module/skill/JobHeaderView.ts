import { lanTxt, MovieClip } from '#pub';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { jobPictures } from './jobs.ts';
import { skillModel } from './SkillModel.ts';
import { SwitchJobView } from './SwitchJobView.ts';

/** Scale of the laurels around the job's name. It leaves room for the page's title beside them. */
const LAUREL_SCALE = 0.76;
const TITLE_CLIP = { url: 'skill_title', pos: { x: 320, y: 130 }, scale: LAUREL_SCALE };
/** The centre of the job's own clip, from the corner of the name. */
const JOB_CLIP = { x: 100, y: 50 };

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
    const pos = { x: imgType.x + JOB_CLIP.x, y: imgType.y + JOB_CLIP.y };
    MovieClip.addDisplayMc(this.mcGrp, { url: clips[job === 1 ? 0 : 1], pos, scale: LAUREL_SCALE }, true);
  }
}
