/** Answers a number below its limit. */
export type Deal = (limit: number) => number

/** Numbers that look like chance, and come again in the same order. */
export function dealer(seed: number): Deal {
  let state = (seed * 48_271) % 2_147_483_647 || 1
  return (limit) => {
    state = (state * 48_271) % 2_147_483_647
    return state % limit
  }
}

/** Those in front more often. */
export const pickFavourite = <Item>(items: Item[], deal: Deal): Item | undefined => items[deal(deal(items.length) + 1)]
