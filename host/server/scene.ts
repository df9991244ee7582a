import type { ServerModule } from '../Server.ts';

export const answers: ServerModule['answers'] = {
  // Nobody else walks here who would have to see it.
  c_1075: () => {},
};
