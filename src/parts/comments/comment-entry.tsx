import { Ellipsis, Pencil, Trash2 } from 'lucide-react'
import { useEffect, useRef, useState } from 'react'
import { commentClient, type PostComment } from '~/data/posts/comment-client'
import type { PostAnswer } from '~/data/posts/poll'
import type { FeedPost } from '~/data/posts/post'
import { unsentComments } from '~/data/posts/unsent-comments'
import { IconButton } from '~/kit/buttons/icon-button'
import type { RichTextFieldHandle } from '~/kit/rich-text/rich-text-field'
import { LazyMenu } from '~/kit/overlays/lazy-menu'
import { useDeleteComment, useUpdateComment } from '~/parts/posts/cache/comments'
import { useReactionsSummary } from '~/parts/posts/cache/reactions'
import { isAllowed, useReact } from '~/parts/reactions/post-social-bar'
import { ReactionsModal } from '~/parts/reactions/reactions-modal'
import { SocialActionsBar } from '~/parts/reactions/social-actions-bar'
import { modalService } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { AnswerActions } from './answer-actions'
import { CommentBody } from './comment-body'
import { CommentForm } from './comment-form'
import { CommentFrame } from './comment-frame'
import { type Addressee, splitComment, writeComment } from './comment-text'

interface Props {
  comment: PostComment | PostAnswer
  post: FeedPost
  /** Without it, nobody can comment here. */
  onReply?: ((author: Addressee) => void) | undefined
}

/** A comment or an answer, with what the person may do about it. */
export function CommentEntry({ comment, post, onReply }: Props) {
  const [isEditing, setIsEditing] = useState(false)
  const remove = useDeleteComment()
  if (isEditing) return <EditedComment comment={comment} post={post} onEnd={() => setIsEditing(false)} />

  const { userId, userName, permission } = comment
  const author = { id: userId, name: userName }
  const isAnswer = 'votes' in comment
  const actions = {
    edit: permission.includes('w') && (() => setIsEditing(true)),
    remove:
      permission.includes('d') &&
      (async () => {
        if (await askToRemove(isAnswer)) remove.mutate({ post, comment })
      }),
  }
  return (
    <CommentFrame
      author={author}
      created={comment.created}
      isEdited={comment.isEdited}
      isHighlighted={isAnswer && comment.bestAnswer}
      menu={(actions.edit || actions.remove) && <CommentMenu {...actions} name={userName} />}
      actions={
        <>
          <CommentSocialBar comment={comment} post={post} onReply={onReply && (() => onReply(author))} />
          {isAnswer && <AnswerActions answer={comment} question={post} />}
        </>
      }
    >
      <CommentBody postId={post.id} comment={comment} />
    </CommentFrame>
  )
}

const askToRemove = (isAnswer: boolean) =>
  modalService.confirm({
    title: isAnswer
      ? t('COMMON.SOCIAL.REMOVE_ANSWER', 'Remove this answer?')
      : t('COMMON.SOCIAL.REMOVE_COMMENT', 'Remove this comment?'),
    content: t('COMMON.SOCIAL.REMOVE_COMMENT_CONFIRM', 'Nobody will see it anymore.'),
    confirmLabel: t('COMMON.ACTIONS.REMOVE', 'Remove'),
    isDestructive: true,
  })

type Action = false | (() => unknown)

function CommentMenu({ edit, remove, name }: { edit: Action; remove: Action; name: string }) {
  const title = t('COMMON.SOCIAL.COMMENT_BY', 'Comment by {{name}}', { name })
  const entries = [
    { value: 'edit', label: t('COMMON.ACTIONS.EDIT', 'Edit'), icon: Pencil, action: edit },
    { value: 'remove', label: t('COMMON.ACTIONS.REMOVE', 'Remove'), icon: Trash2, isNegative: true, action: remove },
  ]
  return (
    <LazyMenu
      title={title}
      align="end"
      items={entries.filter(({ action }) => action)}
      onAction={(chosen) => {
        const { action } = entries.find(({ value }) => value === chosen) ?? {}
        if (action) action()
      }}
      renderButton={(trigger) => (
        <IconButton
          {...trigger}
          category="iconNeutral"
          size="small"
          icon={Ellipsis}
          aria-label={`${title}: ${t('COMMON.ACTIONS.MORE_ACTIONS', 'More actions')}`}
        />
      )}
    />
  )
}

interface SocialBarProps {
  comment: PostComment
  post: FeedPost
  onReply: (() => void) | undefined
}

function CommentSocialBar({ comment: { commentId: contentId, reactionSummary }, post, onReply }: SocialBarProps) {
  const reactionsSummary = useReactionsSummary({ contentId, reactionsSummary: reactionSummary })
  const react = useReact({
    contentId,
    reactionsEndPoint: commentClient.getCommentReactionsEndpoint(post.id, contentId),
  })
  const [isListOpen, setIsListOpen] = useState(false)
  return (
    <>
      <SocialActionsBar
        layoutMode="compact"
        reactionsSummary={reactionsSummary}
        onReaction={isAllowed(post.configuration?.reaction) ? react : undefined}
        onComment={onReply}
        onOpenReactionsModal={() => setIsListOpen(true)}
      />
      {isListOpen && (
        <ReactionsModal
          contentId={contentId}
          counters={reactionsSummary.counters}
          show
          onClose={() => setIsListOpen(false)}
        />
      )}
    </>
  )
}

/** The new words stay in the field until the server has them, also when somebody leaves and comes back to it. */
function EditedComment({ comment, post, onEnd }: Pick<Props, 'comment' | 'post'> & { onEnd(): void }) {
  const { commentId, body } = comment
  const [text, setText] = useState(() => splitComment(unsentComments.getDraft(commentId) ?? body))
  const change = (changed: typeof text) => {
    setText(changed)
    unsentComments.keepDraft(commentId, writeComment(changed))
  }
  const end = () => {
    unsentComments.keepDraft(commentId, undefined)
    onEnd()
  }
  const update = useUpdateComment({ options: { onSuccess: end } })
  const field = useRef<RichTextFieldHandle>(null)
  useEffect(() => {
    field.current?.focus()
    // The field goes, and whoever uses the keyboard goes on from the comment.
    const entry = document.activeElement?.closest<HTMLElement>('[data-commentid]')
    return () => entry?.focus({ preventScroll: true })
  }, [])
  return (
    <CommentForm
      ref={field}
      content={text.content}
      onChange={(content) => change({ ...text, content })}
      placeholder={t('COMMON.SOCIAL.YOUR_COMMENT', 'Your comment')}
      note={t('COMMON.SOCIAL.CHANGING_COMMENT', 'Change your comment')}
      dropLabel={t('COMMON.SOCIAL.KEEP_COMMENT', 'Leave it as it was')}
      onDropNote={end}
      sendLabel={t('COMMON.ACTIONS.SAVE', 'Save')}
      isSending={update.isPending}
      onSend={() => update.mutate({ post, commentId, body: writeComment(text) })}
    />
  )
}
