import type { ReactNode } from 'react'
import * as styles from './editor-columns.css'

interface Props {
  preview: ReactNode
  /** For what is no preview: on a phone it stands below the form. */
  isAside?: boolean
  /** It changes with every word: on a phone it stays in sight too, below the header. */
  isLive?: boolean
  children: ReactNode
}

/** A form with its preview beside it, which stays in sight. On a phone the preview stands above. */
export const EditorColumns = ({ preview, isAside = false, isLive = false, children }: Props) => (
  <div className={styles.columns}>
    <div className={isLive ? styles.formBelowPreview : styles.form}>{children}</div>
    <div className={isAside ? styles.aside : isLive ? styles.livePreview : styles.preview}>{preview}</div>
  </div>
)
