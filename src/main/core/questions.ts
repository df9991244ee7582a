/** For each asker, the questions that still have their neutral answer. */
const open = new Map<string, Set<string>>();

/**
 * Lets features answer what a lower layer wants to know of them. `asks` holds each question with the answer that
 * is given while its feature is missing; the function that comes back puts a feature's answers in their place.
 * A question has one answer: where several features have something to say, use a `Registry`.
 */
export function questions<Asks extends object>(asker: string, asks: Asks): (answers: Partial<Asks>) => void {
  const waiting = new Set(Object.keys(asks));
  open.set(asker, waiting);
  return (answers) => {
    for (const name of Object.keys(answers)) {
      if (!waiting.delete(name)) throw new Error(`The question ${asker}.${name} is answered twice`);
    }
    Object.assign(asks, answers);
  };
}

/** The questions that nobody has answered, such as "scene.shownPet". */
export const openQuestions = (): string[] =>
  [...open].flatMap(([asker, names]) => [...names].map((name) => `${asker}.${name}`));
