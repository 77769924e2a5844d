/** The addresses that people have left, the last one at the end. Never the same twice in a row. */
export function createBackHistory() {
  const left: string[] = []
  let current: string | undefined
  let isGoingBack = false

  return {
    /** The page has another address now. One that only replaced the address before leaves nothing behind. */
    note(address: string, isReplaced = false): void {
      const isStep = !isReplaced && !isGoingBack && current !== address
      if (isStep && current && current !== left.at(-1)) left.push(current)
      current = address
      isGoingBack = false
    },
    last(shouldPop: boolean): string | undefined {
      if (!shouldPop) return left.at(-1)
      isGoingBack = left.length > 0
      return left.pop()
    },
  }
}
