import type { InfiniteData, Query } from '@tanstack/react-query'
import type { PostComment } from '~/data/posts/comment-client'
import type { PostAnswer } from '~/data/posts/poll'
import { ovQueryClient } from '~/parts/screens/query-client'
import { mapList, writeHere } from './held-posts'

type AnyComment = PostComment | PostAnswer
type CommentPages = InfiniteData<{ items: AnyComment[] }>

/** Changes a comment or an answer wherever the cache holds it. Its list keeps its pages and their order. */
export function changeComment(commentId: string, change: Partial<PostAnswer>): () => void {
  return changeComments((items) => mapList(items, (one) => (one.commentId === commentId ? { ...one, ...change } : one)))
}

/** Answers how to put it back, as `changeComment` does. */
export function takeCommentOut(commentId: string): () => void {
  return changeComments((items) => {
    const rest = items.filter((one) => one.commentId !== commentId)
    return rest.length === items.length ? items : rest
  })
}

/** Above all others, unless it is there already. */
export function putCommentOnTop(postId: string, comment: PostComment): void {
  for (const { query, pages } of heldComments()) {
    const [first, ...others] = pages.pages
    if (query.queryKey[0] !== 'comments' || query.queryKey[1] !== postId || !first) continue
    const isThere = pages.pages.some(({ items }) => items.some(({ commentId }) => commentId === comment.commentId))
    if (!isThere) {
      writeHere(query, { ...pages, pages: [{ ...first, items: [comment, ...first.items] }, ...others] })
    }
  }
}

export function findComment(commentId: string): AnyComment | undefined {
  const items = heldComments().flatMap(({ pages }) => pages.pages.flatMap((page) => page.items))
  return items.find((one) => one.commentId === commentId)
}

function changeComments(change: (items: AnyComment[]) => AnyComment[]): () => void {
  const undo = heldComments().flatMap(({ query, pages: data }) => {
    const pages = mapList(data.pages, (page) => {
      const items = change(page.items)
      return items === page.items ? page : { ...page, items }
    })
    if (pages === data.pages) return []
    const changed = { ...data, pages }
    writeHere(query, changed)
    return () => {
      if (query.state.data === changed) writeHere(query, data)
      else void ovQueryClient.invalidateQueries({ queryKey: query.queryKey, exact: true })
    }
  })
  return () => undo.forEach((putBack) => putBack())
}

function heldComments(): { query: Query; pages: CommentPages }[] {
  const queries = ovQueryClient
    .getQueryCache()
    .findAll({ predicate: ({ queryKey: [name] }) => name === 'comments' || name === 'answers' })
  return queries.flatMap((query) => {
    const pages: unknown = query.state.data
    return holdsComments(pages) ? { query, pages } : []
  })
}

const holdsComments = (data: unknown): data is CommentPages =>
  typeof data === 'object' && data !== null && 'pages' in data
