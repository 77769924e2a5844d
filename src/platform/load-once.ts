/** What the whole page needs only once, however many ask for it. */
export interface LoadedOnce<Result> {
  /** After a failure the next call tries again. */
  load: () => Promise<Result>
  /** For whoever can't wait: nothing before it is there. */
  readonly result: Result | undefined
}

export function loadOnce<Result>(fetch: () => Promise<Result>): LoadedOnce<Result> {
  let loading: Promise<Result> | undefined
  let result: Result | undefined

  async function begin(): Promise<Result> {
    try {
      result = await fetch()
      return result
    } catch (failure) {
      loading = undefined
      throw failure
    }
  }
  return {
    load: () => (loading ??= begin()),
    get result() {
      return result
    },
  }
}
