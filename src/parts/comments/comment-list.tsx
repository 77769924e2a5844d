import { type FocusEvent, type RefObject, useEffect, useEffectEvent, useRef } from 'react'
import type { PostComment } from '~/data/posts/comment-client'
import type { PostAnswer } from '~/data/posts/poll'
import type { FeedPost } from '~/data/posts/post'
import { Button } from '~/kit/buttons/button'
import { FailsAlone } from '~/kit/overlays/error-boundary'
import { t } from '~/platform/texts/texts'
import { CommentEntry } from './comment-entry'
import * as styles from './comment-list.css'
import type { Addressee } from './comment-text'

interface Props {
  items: (PostComment | PostAnswer)[]
  post: FeedPost
  hasNextPage: boolean
  isFetchingNextPage: boolean
  /** The next page didn't load. */
  hasFailed: boolean
  onFetchNextPage(): void
  onReply: ((author: Addressee) => void) | undefined
  /** The id of a comment that somebody wants to see. The list reads on up to it. */
  awaited: string | undefined
  /** It is there, or it isn't among them. */
  onArrived(element: HTMLElement | undefined): void
}

export function CommentList({
  items,
  post,
  hasNextPage,
  isFetchingNextPage,
  hasFailed,
  onFetchNextPage,
  onReply,
  awaited,
  onArrived,
}: Props) {
  const list = useRef<HTMLUListElement>(null)
  const readOn = useEffectEvent(onFetchNextPage)
  const arrive = useEffectEvent(onArrived)
  useEffect(() => {
    if (!awaited || isFetchingNextPage) return
    const element = [...(list.current?.children ?? [])].find(
      (entry): entry is HTMLElement => entry instanceof HTMLElement && entry.dataset.commentid === awaited,
    )
    if (element || !hasNextPage || hasFailed) arrive(element)
    else readOn()
  }, [awaited, hasNextPage, isFetchingNextPage, hasFailed])

  const keepPlace = useKeptPlace(list, items.length)

  if (items.length === 0) return null
  return (
    <>
      <ul ref={list} onFocus={keepPlace} className={styles.list}>
        {items.map((comment) => (
          <li key={comment.commentId} data-commentid={comment.commentId} tabIndex={-1} className={styles.entry}>
            <FailsAlone record={comment}>
              <CommentEntry comment={comment} post={post} onReply={onReply} />
            </FailsAlone>
          </li>
        ))}
      </ul>
      {hasNextPage && (
        <div className={styles.more}>
          {hasFailed && <p role="alert">{t('COMMON.SOCIAL.MORE_NOT_LOADED', 'The next ones didn’t load.')}</p>}
          <Button category="blind" size="small" loading={isFetchingNextPage} onClick={onFetchNextPage}>
            {t('COMMON.SOCIAL.LOAD_MORE_COMMENTS', 'Load more comments')}
          </Button>
        </div>
      )}
    </>
  )
}

/** So long a closing dialog looks for the button that opened it. */
const closingTime = 300

/** Whoever removes a comment with the keyboard goes on from the next one. Answers what hears where the focus is. */
function useKeptPlace(list: RefObject<HTMLElement | null>, count: number) {
  const place = useRef(0)
  const earlierCount = useRef(count)
  useEffect(() => {
    const hasLost = count < earlierCount.current
    earlierCount.current = count
    if (!hasLost) return
    const timer = setTimeout(() => {
      const entry = list.current?.children[Math.min(place.current, count - 1)]
      if (document.activeElement === document.body && entry instanceof HTMLElement) entry.focus({ preventScroll: true })
    }, closingTime)
    return () => clearTimeout(timer)
  }, [list, count])

  return ({ currentTarget, target }: FocusEvent) => {
    place.current = [...currentTarget.children].findIndex((entry) => entry.contains(target))
  }
}
