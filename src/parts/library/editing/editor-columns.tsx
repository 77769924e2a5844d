import type { ReactNode } from 'react'
import * as styles from './editor-columns.css'

interface Props {
  preview: ReactNode
  /** For what is no preview: on a phone it stands below the form. */
  isAside?: boolean
  children: ReactNode
}

/** A form with its preview beside it, which stays in sight. On a phone the preview stands above. */
export const EditorColumns = ({ preview, isAside = false, children }: Props) => (
  <div className={styles.columns}>
    <div className={styles.form}>{children}</div>
    <div className={isAside ? styles.aside : styles.preview}>{preview}</div>
  </div>
)
