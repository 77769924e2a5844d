import type { ReactNode } from 'react'
import * as styles from './state.css'

interface Props {
  name: string
  /** Takes the whole row: for what is wide, such as a field or a list. */
  wide?: boolean
  children: ReactNode
}

/** One state of a control, with its name above it. */
export const State = ({ name, wide = false, children }: Props) => (
  <div className={wide ? styles.wideState : styles.state}>
    <p className={styles.name}>{name}</p>
    {children}
  </div>
)

/** States beside each other, as many as there is room for. */
export const StateGrid = ({ children }: { children: ReactNode }) => <div className={styles.states}>{children}</div>
