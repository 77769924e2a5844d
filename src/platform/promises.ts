/** How a promise stands: 0 still waiting, 1 resolved, 2 rejected. */
interface Settling {
  $state: 0 | 1 | 2
}

interface Notice<Item> {
  /** What the promise resolved with, or why it rejected. */
  result: unknown
  promise: Item & Settling
}

/**
 * Waits for what people can do without at first, but only a few seconds. Answers whether it has come to an end, and
 * never rejects.
 */
export const waitBriefly = (work: Promise<unknown>): Promise<boolean> =>
  new Promise((resolve) => {
    const limit = setTimeout(resolve, 4000, false)
    const goOn = () => {
      clearTimeout(limit)
      resolve(true)
    }
    work.then(goOn, goOn)
  })

/** Does the same with each item, but only with a few at a time: a server that gets hundreds of requests at once refuses some. */
export async function forEachFew<Item>(
  items: readonly Item[],
  work: (item: Item) => PromiseLike<void>,
  atOnce = 4,
): Promise<void> {
  const rest = items.values()
  const goOn = async () => {
    // oxlint-disable-next-line no-await-in-loop -- that is the point
    for (const item of rest) await work(item)
  }
  await Promise.all(Array.from({ length: atOnce }, goOn))
}

export const promiseChain = {
  /**
   * Waits until every promise has settled, and never rejects. `notify` hears of each one at once, so that people can be
   * told how every item went. Whatever a caller has attached to its promises is still there.
   */
  async all<Item extends Promise<unknown>>(
    promises: readonly Item[],
    notify: (notice: Notice<Item>) => void = () => {},
  ): Promise<(Item & Settling)[]> {
    const marked = promises.map((promise) => Object.assign(promise, { $state: 0 } satisfies Settling as Settling))
    const settle = (promise: Item & Settling, $state: 1 | 2) => (result: unknown) => {
      promise.$state = $state
      notify({ result, promise })
    }
    await Promise.all(marked.map((promise) => promise.then(settle(promise, 1), settle(promise, 2))))
    return marked
  },
}
