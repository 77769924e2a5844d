import type { ReactNode } from 'react'
import { ModalFooter } from './dialog-parts'
import * as styles from './steps-footer.css'

interface Props {
  /** Why something below it can't be done now. */
  hindrances?: readonly string[]
  /** The large buttons, each over the whole width. */
  next?: ReactNode
  /** What else is possible. */
  children: ReactNode
}

/** What people can do about the thing that a drawer shows, the next step first. */
export const StepsFooter = ({ hindrances = [], next, children }: Props) => (
  <ModalFooter>
    <div className={styles.actions}>
      {hindrances.map((hindrance) => (
        <p key={hindrance} className={styles.hindrance}>
          {hindrance}
        </p>
      ))}
      {next && <div className={styles.next}>{next}</div>}
      {children}
    </div>
  </ModalFooter>
)
