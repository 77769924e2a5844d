import type { Content } from '~/data/library/content'
import type { NewContent } from '~/data/library/editing/content-editing'
import { translateContentType } from '~/data/library/labels'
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
  const { updatedAt, text } = content
  const ratio = ratioOf(content)
  const maxWidth = ratio && `calc(${highest} * ${ratio})`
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

/** Cards are made for displays, and have no size of their own. */
function ratioOf({ type, width = 0, height = 0 }: Content): number | undefined {
  if (width && height) return width / height
  return translateContentType(type).stringValue === 'card' ? 16 / 9 : undefined
}

/** What the editor has room for below its tabs. */
const highest = '56dvh'
