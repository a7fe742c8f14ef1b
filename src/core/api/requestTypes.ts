/** The types of a request's outcome. This file imports nothing of ours, so that every other file may import it. */

/** `isBare`: the answer came without the envelope that nearly all servers put around theirs. */
export type Success<Data> = {isSucc: true; data: Data; code: null; errorType: 0; isBare?: true};
/** `data` is a message that can be shown; `code` the server's status code or the HTTP status. */
export type Failure = {isSucc: false; data: string; code: string | number | null; errorType: number};

export type RequestResult<Data = unknown> = Success<Data> | Failure;

/** `data` is the answer, or, when `isSucc` is false, a message that can be shown. */
export type RequestOutcome<Data = unknown> =
  | [isSucc: true, data: Data, code: null, errorType: 0]
  | [isSucc: false, data: string, code: string | number | null, errorType: number];

/** Once `isSucc` is checked, `data` is what the operation answers, or else the message to show. */
export type RequestCallback<Data = unknown> = (...outcome: RequestOutcome<Data>) => void;

/**
 * What operations take: a `RequestCallback`, or nothing. Most callbacks take only the first two values. TypeScript refuses
 * these as a `RequestCallback`, but accepts them as `Told`, if their `data` is what the operation answers. `report` calls
 * both.
 */
export type Callback<Data = unknown> = RequestCallback<Data> | Told<Data> | null | undefined;

type Told<Data> = {
  // The type parameter `_` isn't used. But without it, TypeScript couldn't infer the types of the parameters of a callback
  // that is written in the call.
  <_>(isSucc: true, data: Data, ...rest: any[]): void;
  (isSucc: false, message: string, ...rest: any[]): void;
};
