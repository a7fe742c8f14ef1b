/** The servers' name for a person, a paper, a plan. It goes back as it came: "0403" is no 403, and "q-17" no number at all. */
export type Id = string | number;

export type MaybeId = Id | null | undefined;

/** Whether two ids name the same thing. One server writes a text where another writes a number. */
export const isSameId = (one: MaybeId, other: MaybeId) => one != null && one !== '' && String(one) === String(other);
