import type { ReactNode } from 'react'
import { Button, type ButtonProps } from '~/kit/buttons/button'
import * as styles from './confirm-footer.css'
import { ModalFooter } from './dialog-parts'

interface Props extends Pick<ButtonProps, 'loading' | 'disabled' | 'onClick'> {
  /** Why the button is off, or what people should know before they tap it. */
  reason?: ReactNode
  /** Says what the button does: "Book Birch". Without it there is only the reason. */
  children?: ReactNode
}

/** The one button that a form leads to. */
export const ConfirmFooter = ({ reason, children, ...button }: Props) => (
  <ModalFooter growButtons>
    <div className={styles.footer}>
      <p role="status" className={styles.reason}>
        {reason}
      </p>
      {children && (
        <Button size="jumbo" fullWidth {...button}>
          {children}
        </Button>
      )}
    </div>
  </ModalFooter>
)
