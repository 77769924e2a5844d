/** How much each is of them all, in whole percent. They are rounded together, so that they add up to 100. */
export function sharesOf(values: readonly number[]): number[] {
  const total = values.reduce((sum, value) => sum + value, 0)
  if (total === 0) return values.map(() => 0)
  const exact = values.map((value) => (value * 100) / total)
  const missing = 100 - exact.reduce((sum, share) => sum + Math.floor(share), 0)
  const restOf = (place: number) => exact[place]! % 1
  const raised = [...exact.keys()].toSorted((one, other) => restOf(other) - restOf(one)).slice(0, missing)
  return exact.map((share, place) => Math.floor(share) + Number(raised.includes(place)))
}
