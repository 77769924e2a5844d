import { CalendarPlus, Paperclip, PenLine, Trash2 } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useRef } from 'react'
import { Button } from '~/kit/buttons/button'
import { wideStack, wrappingRow } from '~/kit/styles/arranging.css'
import { soft } from '~/kit/styles/text.css'
import { BrowseContentTagsAutocomplete } from '~/parts/library/tags/content-tags-autocomplete'
import { FeaturingFields, PublicationDays, SocialSwitches } from '~/parts/posts/writing/post-options'
import { UserField } from '~/parts/users/user-field'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import type { QuickPostStore } from './quick-post-store'

interface Props {
  composer: QuickPostStore
  /** Drops a new post. Whoever only closes the composer finds it again. */
  onDiscard(): void
}

/** What stands behind "More". */
export const QuickPostOptions = observer(function QuickPostOptions({ composer, onDiscard }: Props) {
  const { post, draft, canFeature, canChooseAuthor, otherKind, supportAttachments } = composer
  const { attachments } = draft
  const top = useRef<HTMLDivElement>(null)
  // It opens below what people see.
  useEffect(() => void top.current?.scrollIntoView({ block: 'nearest' }), [])
  return (
    <div className={wideStack}>
      <div ref={top} className={wrappingRow}>
        {otherKind && (
          <Button
            category="blind"
            size="small"
            icon={otherKind === 'event' ? CalendarPlus : PenLine}
            onClick={() => composer.setActiveMenu(otherKind)}
          >
            {otherKind === 'event'
              ? t('EMPLOYEEAPP.POSTS.ACTIONS.MAKE_EVENT', 'Make it an event')
              : t('EMPLOYEEAPP.POSTS.ACTIONS.MAKE_POST', 'Make it a post')}
          </Button>
        )}
        {post.kind !== 'content' && supportAttachments && (
          <Button
            category="blind"
            size="small"
            icon={Paperclip}
            disabled={attachments.isOverMaxFiles}
            onClick={() => void composer.openAttachmentFileBrowser('Download')}
          >
            {t('EMPLOYEEAPP.POSTS.ACTIONS.ADD_FILES', 'Add files')}
          </Button>
        )}
        {!composer.isEdit && composer.changesMade && (
          <Button category="blind" size="small" icon={Trash2} onClick={onDiscard}>
            {t('COMMON.ACTIONS.DISCARD', 'Discard')}
          </Button>
        )}
      </div>
      {attachments.maxFileError && <p className={soft}>{attachments.maxFileError}</p>}
      <BrowseContentTagsAutocomplete
        label={t('COMMON.LABELS.TAGS', 'Tags')}
        tags={post.tags}
        onChange={(tags) => change(post, { tags })}
      />
      <PublicationDays post={post} />
      <SocialSwitches post={post} />
      {canFeature && <FeaturingFields post={post} />}
      {canChooseAuthor && (
        <UserField
          label={t('EMPLOYEEAPP.POSTS.LABELS.AUTHOR', 'Author')}
          value={post.author}
          onChange={(person) => person?.id && change(post, { author: { id: person.id, name: person.name } })}
        />
      )}
    </div>
  )
})
