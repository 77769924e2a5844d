export const isNullOrUndefined = (value: unknown): value is null | undefined => value === null || value === undefined

/** Also counts an empty text and an empty list. */
export const isEmptyOrUndefined = (value: unknown): boolean =>
  isNullOrUndefined(value) || value === '' || (Array.isArray(value) && value.length === 0)

/** Whether nobody has typed anything that can be seen. */
export const isEmptyOrWhiteSpaces = (value: unknown): boolean =>
  isEmptyOrUndefined(value) || (typeof value === 'string' && value.trim() === '')
