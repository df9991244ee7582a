/** For each asker, the questions that wait for a feature's answer. */
const waiting = new Map<string, () => string[]>();

/**
 * Lets features answer the questions of a lower layer, which can't import them. `asks` holds each question with its
 * default answer. The returned function replaces some of these by a feature's answers. `settled` names the questions
 * whose default is good enough, so no feature has to answer them. A question has one answer: where several features
 * have something to say, use a `Registry`.
 */
export function questions<Asks extends object>(
  asker: string,
  asks: Asks,
  settled: readonly (keyof Asks)[] = [],
): (answers: Partial<Asks>) => void {
  const answered = new Set<string>();
  waiting.set(asker, () =>
    Object.keys(asks).filter((name) => !answered.has(name) && !settled.includes(name as keyof Asks)),
  );
  return (answers) => {
    for (const name of Object.keys(answers)) {
      if (answered.has(name)) throw new Error(`The question ${asker}.${name} is answered twice`);
      answered.add(name);
    }
    Object.assign(asks, answers);
  };
}

/** The questions that nobody has answered, such as "scene.shownPet". */
export const openQuestions = (): string[] =>
  [...waiting].flatMap(([asker, names]) => names().map((name) => `${asker}.${name}`));
