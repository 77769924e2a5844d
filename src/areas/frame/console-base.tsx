import { UIView } from '@uirouter/react'

/** What stands around every screen of the console. */
export const ConsoleBase = () => (
  <main>
    <UIView />
  </main>
)
