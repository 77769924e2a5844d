const key = 'failedStarts'

const count = () => Number(sessionStorage.getItem(key))

/**
 * The phone app signs people in again by itself when the client couldn't start, and loads the page anew. Where that
 * doesn't help, it would go on for ever without this count.
 */
export const failedStarts = {
  add: (): void => sessionStorage.setItem(key, String(count() + 1)),
  /** The client has started. */
  clear: (): void => sessionStorage.removeItem(key),
  /** Whether it has failed twice in a row, or more often. */
  areRepeated: (): boolean => count() > 1,
}
