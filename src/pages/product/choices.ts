/** Which ids are chosen, in the order of their first choice. An id that is turned off and on again returns to its place. */
export type Choices = ReadonlyMap<string, boolean>;

export const choicesOf = (ids: readonly string[]): Choices => new Map(ids.map((id) => [id, true]));

export const chosenIds = (choices: Choices) => [...choices.keys()].filter((id) => choices.get(id));

export const turnOver = (choices: Choices, id: string): Choices => new Map(choices).set(id, !choices.get(id));
