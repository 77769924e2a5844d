import type { Content } from '~/data/library/content'
import type { NewContent } from '~/data/library/editing/content-editing'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ShownContent } from '~/parts/library/preview/shown-content'
import { t } from '~/platform/texts/texts'
import { isNew } from './type-fields'

/** A content as it is stored. Of a new one there is nothing to see before it has been saved. */
export const StoredPreview = ({ content }: { content: NewContent | Content }) =>
  isNew(content) ? (
    <EmptyState text={t('LIBRARY.LABELS.NO_PREVIEW', 'You will see it here once it is saved.')} />
  ) : (
    <ShownContent key={content.updatedAt} content={content} />
  )
