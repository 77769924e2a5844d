import type { Content } from '~/data/library/content'
import type { NewContent } from '~/data/library/editing/content-editing'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ShownContent } from '~/parts/library/preview/shown-content'
import { t } from '~/platform/texts/texts'
import * as styles from './editor.css'
import { ClmRichtextEditorPreview } from './richtext-preview'
import { isNew } from './type-fields'

/** A content as it is stored, whole in sight. Of a new one there is nothing to see before it has been saved. */
export function StoredPreview({ content }: { content: NewContent | Content }) {
  if (isNew(content)) {
    return <EmptyState text={t('LIBRARY.LABELS.NO_PREVIEW', 'You will see it here once it is saved.')} />
  }
  const { width = 0, height = 0, updatedAt, text } = content
  const maxWidth = width && height ? `calc(${highest} * ${width / height})` : undefined
  return (
    <div className={styles.whole} style={{ '--document-height': highest, maxWidth }}>
      {text === undefined ? (
        <ShownContent key={updatedAt} content={content} />
      ) : (
        <ClmRichtextEditorPreview text={text} />
      )}
    </div>
  )
}

/** What the editor has room for below its tabs. */
const highest = '56dvh'
