import type { TypeEditorProps } from '~/parts/library/editing/editor-tabs'
import * as styles from './editor.css'
import { StoredPreview } from './stored-preview'

/** For types that nobody changes here: films, recordings, documents. */
export default function ContentPlayer({ content }: TypeEditorProps) {
  const width = 'width' in content ? content.width : undefined
  return (
    <div className={styles.player} style={{ maxWidth: Math.max(width ?? 0, smallest) }}>
      <StoredPreview content={content} />
    </div>
  )
}

/** Pixels. */
const smallest = 800
