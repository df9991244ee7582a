/** The type of a line-up by the role in fights that all its goddesses share. */
const TYPE_OF_ROLE: Readonly<Record<number, number>> = { 1: 1, 3: 2, 2: 3 };

/** The type of a full line-up by its goddesses' roles; 0 if they differ. */
export const typeOfRoles = ([first = 0, ...others]: readonly number[]): number =>
  others.every((role) => role === first) ? (TYPE_OF_ROLE[first] ?? 0) : 0;
