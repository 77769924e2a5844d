import { useEffect, useRef } from 'react'
import { observer } from 'mobx-react-lite'
import { unsentComments, type UnsentComment } from '~/data/posts/unsent-comments'
import { TextButton } from '~/kit/buttons/text-button'
import { RichTextWithMentions } from '~/parts/mentions/rich-text-with-mentions'
import { useResendComment } from '~/parts/posts/cache/comments'
import { authorizationService } from '~/platform/session/authorization-service'
import { t } from '~/platform/texts/texts'
import { CommentFrame } from './comment-frame'
import { readComment } from './comment-text'
import * as styles from './unsent-entry.css'

/** A comment that the server doesn't have yet. One that failed waits for its author. */
export const UnsentEntry = observer(function UnsentEntry({ comment }: { comment: UnsentComment }) {
  const { commentId, body, created, state, failure } = comment
  const me = authorizationService.getCurrentUser()
  const resend = useResendComment()
  const entry = useRef<HTMLDivElement>(null)
  const isNew = useRef(state === 'sending')
  useEffect(() => {
    // It stands above the others, and its author may have been reading far below.
    if (isNew.current) entry.current?.scrollIntoView({ block: 'nearest' })
  }, [])

  return (
    <div ref={entry} className={styles.unsent}>
      <CommentFrame
        author={{ id: me?.id ?? '', name: me?.name ?? '' }}
        created={created}
        actions={
          state === 'sending' ? (
            <p role="status" className={styles.sending}>
              {t('COMMON.SOCIAL.SENDING', 'Sending…')}
            </p>
          ) : (
            <>
              <p role="alert" className={styles.failure}>
                <b>{t('COMMON.SOCIAL.NOT_SENT', 'Not sent')}</b> {failure}
              </p>
              <TextButton onClick={() => resend.mutate(comment)}>
                {t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}
              </TextButton>
              <TextButton onClick={() => unsentComments.discard(commentId)}>
                {t('COMMON.ACTIONS.DISCARD', 'Discard')}
              </TextButton>
            </>
          )
        }
      >
        <RichTextWithMentions content={readComment(body)} headingLevel={4} />
      </CommentFrame>
    </div>
  )
})
