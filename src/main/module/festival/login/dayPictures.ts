/** Pictures of the days' numbers, by the picture in the layout. */
const NUMBERS: Readonly<Record<string, (day: number) => string>> = {
  ldj_txt_1_png: (day) => `ldj_txt_${day}_png`,
  jsj_xlhl_ts01_png: (day) => `jsj_xlhl_ts0${day}_png`,
  tqj_txt_d3t_png: (day) => `tqj_txt_d${day}t_png`,
  dlyl_txt_d1t_png: (day) => `dlyl_txt_d${day}t_png`,
};
/** The backgrounds of a day that isn't selected and of the selected one, by the picture in the layout. */
const GROUNDS: Readonly<Record<string, readonly [plain: string, selected: string]>> = {
  hdsj_btn_dl1_png: ['hdsj_btn_dl1_png', 'hdsj_btn_dl2_png'],
  yddl_btn_dl2_png: ['yddl_btn_dl1_png', 'yddl_btn_dl2_png'],
};

// A picture that isn't listed stays as it is.
export const numberPicture = (inLayout: string, day: number): string => NUMBERS[inLayout]?.(day) ?? inLayout;
export const groundPicture = (inLayout: string, isSelected: boolean): string =>
  GROUNDS[inLayout]?.[isSelected ? 1 : 0] ?? inLayout;
