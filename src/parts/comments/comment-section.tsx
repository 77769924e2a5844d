import { observer } from 'mobx-react-lite'
import {
  type Ref,
  type RefObject,
  use,
  useDeferredValue,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react'
import { flushSync } from 'react-dom'
import type { AnswerOrder } from '~/data/posts/poll'
import type { FeedPost } from '~/data/posts/post'
import { forgetArrived } from '~/data/posts/send-comment'
import { unsentComments } from '~/data/posts/unsent-comments'
import { SkeletonText } from '~/kit/feedback/skeleton'
import { usePageMark } from '~/kit/layout/page-mark'
import { useCoveredHeight } from '~/kit/layout/use-covered-height'
import { useStillWhilePressed } from '~/kit/layout/use-still-while-pressed'
import { DialogFrameContext } from '~/kit/overlays/dialog-parts'
import type { RichTextFieldHandle } from '~/kit/rich-text/rich-text-field'
import { mediaQueries } from '~/kit/styles/tokens'
import { useAnswers } from '~/parts/posts/cache/answers'
import { useComments, useCreateComment } from '~/parts/posts/cache/comments'
import { isAllowed } from '~/parts/reactions/post-social-bar'
import { LoadFailure } from '~/parts/screens/load-failure'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { plainTextOf } from '~/platform/texts/rich-text'
import { t } from '~/platform/texts/texts'
import { CommentForm } from './comment-form'
import { CommentList } from './comment-list'
import { CommentSectionHeader } from './comment-section-header'
import * as styles from './comment-section.css'
import { type Addressee, splitComment, writeComment } from './comment-text'
import { UnsentEntry } from './unsent-entry'

/** For buttons and links that stand elsewhere. */
export interface CommentSectionHandle {
  /** Somebody wants to say something. */
  write(): void
  /** Reads on until the comment is there, and brings it into view. Without an id, that is the whole section. */
  show(commentId?: string): void
}

interface Props {
  post: FeedPost
  titleSize?: 'medium' | 'large'
  /** Somebody comes for the comments, and not for what stands above them. */
  isAwaited?: boolean
  ref?: Ref<CommentSectionHandle>
}

/**
 * What people say about a post, or answer to a question. The field stays in sight at the lower edge. In a card, it
 * reaches to the card's edges. A slow phone draws the words above first, and the comments right after.
 */
export function CommentSection({ post, titleSize = 'large', isAwaited = false, ref }: Props) {
  const isAnswer = post.postType === FeedEnums.PostType.Question
  const canComment = isAllowed(post.configuration?.comment)
  const [sortBy, setSortBy] = useState<AnswerOrder>('topRated')
  const [awaited, setAwaited] = useState<string>()
  const section = useRef<HTMLElement>(null)
  const field = useRef<RichTextFieldHandle>(null)
  const isTheirTurn = useDeferredValue(true, isAwaited)
  const [isWanted, setIsWanted] = useState(false)
  const areDrawn = isTheirTurn || isWanted
  const drawNow = () => void (areDrawn || flushSync(() => setIsWanted(true)))

  useImperativeHandle(ref, () => ({
    write() {
      // Phones open their keyboard only for a field that is there when somebody taps.
      drawNow()
      field.current?.focus()
    },
    show(commentId) {
      drawNow()
      if (commentId) setAwaited(commentId)
      else section.current?.scrollIntoView({ block: 'start' })
    },
  }))
  const reply = (addressee: Addressee) => {
    unsentComments.keepDraft(post.id, writeComment({ ...readDraft(post.id), addressee }))
    field.current?.focus()
  }
  const list = {
    post,
    isAnswer,
    awaited,
    onReply: canComment ? reply : undefined,
    onArrived(element: HTMLElement | undefined) {
      setAwaited(undefined)
      if (!element) return section.current?.scrollIntoView({ block: 'start' })
      element.scrollIntoView({ block: 'center' })
      // Whoever is writing goes on writing.
      if (!section.current?.querySelector('[data-comment-form]')?.contains(document.activeElement))
        element.focus({ preventScroll: true })
    },
  }
  return (
    <section ref={section} className={styles.section} aria-label={isAnswer ? answersLabel() : commentsLabel()}>
      <CommentSectionHeader
        counter={post.commentSummary?.totalCount}
        titleSize={titleSize}
        isAnswer={isAnswer}
        sortBy={sortBy}
        onChangeSorting={setSortBy}
      />
      {areDrawn && (
        <>
          <Unsent postId={post.id} />
          {isAnswer ? <AnswerList key={sortBy} {...list} sortBy={sortBy} /> : <PostComments {...list} />}
          {canComment && <NewComment post={post} isAnswer={isAnswer} field={field} onAnswered={setAwaited} />}
        </>
      )}
    </section>
  )
}

const commentsLabel = () => t('COMMON.SOCIAL.COMMENTS', 'Comments')
const answersLabel = () => t('COMMON.SOCIAL.ANSWERS', 'Answers')

const readDraft = (postId: string) => splitComment(unsentComments.getDraft(postId))

const Unsent = observer(function Unsent({ postId }: { postId: string }) {
  return unsentComments.of(postId).map((comment) => <UnsentEntry key={comment.commentId} comment={comment} />)
})

type ListProps = Pick<Parameters<typeof CommentList>[0], 'post' | 'onReply' | 'awaited' | 'onArrived'> & {
  isAnswer: boolean
}

const PostComments = (list: ListProps) => <LoadedList {...list} query={useComments(list.post)} />

const AnswerList = ({ sortBy, ...list }: ListProps & { sortBy: AnswerOrder }) => (
  <LoadedList {...list} query={useAnswers({ post: list.post, sortBy })} />
)

interface LoadedListProps extends ListProps {
  query: ReturnType<typeof useComments> | ReturnType<typeof useAnswers>
}

function LoadedList({ query, isAnswer, ...list }: LoadedListProps) {
  const { data, isLoading, hasNextPage, isFetchingNextPage, isFetchNextPageError, fetchNextPage, refetch } = query
  useLayoutEffect(() => {
    if (data) forgetArrived(list.post.id, data.items)
  }, [data, list.post.id])
  if (isLoading) return <CommentSkeletons />
  if (!data) {
    return (
      <LoadFailure
        text={t('COMMON.SOCIAL.COMMENTS_NOT_LOADED', 'What others say didn’t load.')}
        onTryAgain={() => void refetch()}
      />
    )
  }
  return (
    <>
      {data.items.length === 0 && <NothingYet postId={list.post.id} isAnswer={isAnswer} />}
      <CommentList
        {...list}
        items={data.items}
        hasNextPage={hasNextPage}
        isFetchingNextPage={isFetchingNextPage}
        hasFailed={isFetchNextPageError}
        onFetchNextPage={() => void fetchNextPage()}
      />
    </>
  )
}

const NothingYet = observer(function NothingYet({ postId, isAnswer }: { postId: string; isAnswer: boolean }) {
  if (unsentComments.of(postId).length > 0) return null
  return (
    <p className={styles.nothing}>
      {isAnswer
        ? t('COMMON.SOCIAL.NO_ANSWERS', 'Nobody has answered yet. Do you know?')
        : t('COMMON.SOCIAL.NO_COMMENTS', 'Nobody has said anything yet.')}
    </p>
  )
})

const CommentSkeletons = () => (
  <div aria-hidden className={styles.skeletons}>
    {[80, 55, 70].map((width) => (
      <div key={width} className={styles.skeleton}>
        <SkeletonText width="30%" />
        <SkeletonText width={`${width}%`} />
      </div>
    ))}
  </div>
)

interface NewCommentProps {
  post: FeedPost
  isAnswer: boolean
  field: RefObject<RichTextFieldHandle | null>
  /** Nobody has voted for it yet, so it may stand far below the others. */
  onAnswered(commentId: string): void
}

/** What is written here stays on the device until the server has it. */
const NewComment = observer(function NewComment({ post, isAnswer, field, onAnswered }: NewCommentProps) {
  const create = useCreateComment({
    options: { onSuccess: ({ commentId }) => void (isAnswer && onAnswered(commentId)) },
  })
  const keyboardHeight = useCoveredHeight()
  // A dialog ends above the keyboard, and covers the menu at the lower edge.
  const isInDialog = use(DialogFrameContext) !== undefined
  const lowerEdge = isInDialog ? 0 : keyboardHeight
  const [hasFocus, setHasFocus] = useState(false)
  usePageMark('data-writing-comment', useStillWhilePressed(hasFocus) && !isInDialog)
  const text = readDraft(post.id)
  const keep = (changed: typeof text) =>
    unsentComments.keepDraft(
      post.id,
      plainTextOf(changed.content) || changed.addressee ? writeComment(changed) : undefined,
    )
  return (
    <div
      data-comment-form
      className={styles.form}
      style={isInDialog || keyboardHeight ? { insetBlockEnd: lowerEdge } : {}}
      onFocus={() => setHasFocus(true)}
      onBlur={() => setHasFocus(false)}
    >
      <CommentForm
        ref={field}
        content={text.content}
        onChange={(content) => keep({ ...text, content })}
        placeholder={
          isAnswer
            ? t('COMMON.SOCIAL.WRITE_ANSWER', 'Write an answer')
            : t('COMMON.SOCIAL.WRITE_COMMENT', 'Write a comment')
        }
        note={
          text.addressee && (
            <>
              {t('COMMON.SOCIAL.REPLYING_TO', 'Replying to')} <b>{text.addressee.name}</b>
            </>
          )
        }
        dropLabel={t('COMMON.SOCIAL.STOP_REPLYING', 'Stop replying')}
        onDropNote={() => {
          keep({ content: text.content })
          // Its button goes.
          field.current?.focus()
        }}
        onSend={() => {
          create.mutate({ post, body: writeComment(text), isAnswer })
          // On a phone the keyboard goes, so that people see what they have said.
          if (matchMedia(mediaQueries.hoverEnabled).matches) field.current?.focus()
          // The button is disabled next, and what is disabled loses the focus without a word.
          else if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
        }}
      />
    </div>
  )
})
