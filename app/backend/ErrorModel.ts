type ErrorRecord = { Code?: number | string; code?: number | string; Message?: string; message?: string };

/** A failure that screens tell by its code, most of them from `ErrorConstants`. */
export class ErrorModel extends Error {
  readonly infos: unknown[] = [];

  constructor(
    public code: number | string = 1000,
    message = '',
  ) {
    super(message);
  }

  static createFromParams(code: number | string, message: string) {
    return new ErrorModel(code, message);
  }

  static createFromErrorJson({ Code, code, Message, message }: ErrorRecord) {
    return new ErrorModel(Code || code || 999999, Message || message || 'undefined error message');
  }

  addInfo(info: unknown) {
    this.infos.push(info);
  }
}
