/** How the outcome of a request is told. Imports nothing of ours, so that everything may speak of it. */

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
 * What operations take: a `RequestCallback`, or nothing. The compiler would refuse one that leaves out the last values, which most
 * do: as `Told` it passes, if its data is what the operation answers. `report` calls it.
 */
export type Callback<Data = unknown> = RequestCallback<Data> | Told<Data> | null | undefined;

type Told<Data> = {
  // The needless parameter keeps the two apart. Joined, they would have a say in the types that a callback written on the spot gets.
  <_>(isSucc: true, data: Data, ...rest: any[]): void;
  (isSucc: false, message: string, ...rest: any[]): void;
};
