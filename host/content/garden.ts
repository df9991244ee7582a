import type { Content } from '../Content.ts';

export const tables: Content['tables'] = {
  sysMSG: [
    { id: 20_604, type: 1, des: "你在<font color='#6eb84a'>{0}</font>的花园中采摘了鲜花" },
    {
      id: 20_605,
      type: 1,
      des: "<font color='#6eb84a'>{1}</font>抢走了<font color='#6eb84a'>{0}</font>花园中的鲜花",
    },
    { id: 20_613, type: 1, des: "你在<font color='#6eb84a'>{0}</font>的花园中收获了鲜花" },
  ],
};
