import type { ReactNode } from 'react'
import * as styles from './editor-columns.css'

/** A form with its preview beside it, which stays in sight. On a phone the preview stands above. */
export const EditorColumns = ({ preview, children }: { preview: ReactNode; children: ReactNode }) => (
  <div className={styles.columns}>
    <div className={styles.form}>{children}</div>
    <div className={styles.preview}>{preview}</div>
  </div>
)
