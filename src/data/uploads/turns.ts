export type Turns = ReturnType<typeof createTurns>

/** Lets one at a time work, in the order in which they came. Whoever has the turn passes it on with what `take` answers. */
export function createTurns() {
  let last = Promise.resolve()
  return {
    take(): Promise<() => void> {
      const before = last
      let pass = () => {}
      last = new Promise((resolve) => (pass = resolve))
      return before.then(() => pass)
    },
  }
}
