import { SendHorizontal, X } from 'lucide-react'
import { type ReactNode, type Ref, lazy, useState } from 'react'
import { IconButton } from '~/kit/buttons/icon-button'
import { Avatar } from '~/kit/media/avatar'
import { RichTextField, type RichTextFieldHandle } from '~/kit/rich-text/rich-text-field'
import { userService } from '~/data/users/user-service'
import { useViewerParts } from '~/parts/mentions/viewer-parts'
import { authorizationService } from '~/platform/session/authorization-service'
import type { RichTextContent } from '~/platform/texts/rich-text'
import { t } from '~/platform/texts/texts'
import * as styles from './comment-form.css'
import { hasWords } from './comment-text'

/** Comes with the editor. Without it, people write names as plain words. */
const MentionSuggestions = lazy(async () => {
  const suggestions = await import('~/parts/mentions/text-suggestions').catch(() => undefined)
  return { default: suggestions?.MentionSuggestions ?? (() => null) }
})

interface Props {
  content: RichTextContent
  onChange(content: RichTextContent): void
  placeholder: string
  /** What this is about, such as whom it replies to. It can be given up. */
  note?: ReactNode
  dropLabel?: string
  onDropNote?(): void
  sendLabel?: string
  isSending?: boolean
  onSend(): void
  ref?: Ref<RichTextFieldHandle>
}

/** The field for a comment, and what stands around it. */
export function CommentForm({
  content,
  onChange,
  placeholder,
  note,
  dropLabel,
  onDropNote,
  sendLabel = t('COMMON.ACTIONS.SEND', 'Send'),
  isSending = false,
  onSend,
  ref,
}: Props) {
  const me = authorizationService.getCurrentUser()
  const viewer = useViewerParts()
  const [toolbarPlace, setToolbarPlace] = useState<HTMLElement | null>(null)
  return (
    <div className={styles.form}>
      {note && (
        <div className={styles.note}>
          <span>{note}</span>
          <IconButton category="iconNeutral" size="small" icon={X} aria-label={dropLabel} onClick={onDropNote} />
        </div>
      )}
      <Avatar url={userService.getUserAvatar(me?.id ?? '')} text={me?.name} isDecorative className={styles.face} />
      <div className={styles.field}>
        <RichTextField {...{ ref, content, onChange, placeholder, viewer, toolbarPlace }}>
          <MentionSuggestions />
        </RichTextField>
      </div>
      <IconButton
        category="primary"
        size="small"
        icon={SendHorizontal}
        aria-label={sendLabel}
        disabled={!hasWords(content)}
        loading={isSending}
        onClick={onSend}
      />
      <div ref={setToolbarPlace} className={styles.tools} />
    </div>
  )
}
