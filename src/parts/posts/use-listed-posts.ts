import { useEffect, useRef, type RefObject } from 'react'
import type { FeedPost } from '~/data/posts/post'
import { isArticle } from '~/data/posts/post-actions'
import { postClient } from '~/data/posts/post-client'
import { postHelper } from '~/data/posts/post-helper'
import { postUIService, type PostEvent } from '~/data/posts/post-ui-service'
import type { GridApi, GridRecord } from '~/kit/lists/grid/grid-options'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { isMobileDevice } from '~/platform/session/surroundings'
import { titleOfPost } from './post-words'

/** A post in a grid, with the menu of whoever sees it. */
export type ListedPost = FeedPost & GridRecord

interface ListedPostOptions {
  /** On phones and tablets, pages and stories can't be changed from here. */
  hidesArticleEditor?: boolean
}

export function toListedPost(post: FeedPost, { hidesArticleEditor }: ListedPostOptions): ListedPost {
  // Its menu is named after it, and what people write quickly has no title.
  const listed = { ...post, name: titleOfPost(post), contextMenu: {} }
  // Such a post can't be removed from a list either.
  if (!(hidesArticleEditor && isArticle(post) && isMobileDevice())) postHelper.addItemContextMenu(listed)
  return listed
}

const { PostCreate, PostDelete, PostUpdate, ReportUpdated } = ConsoleEventEnums.Posts

/** Keeps a grid of posts up to date with what people write, change and remove, here or elsewhere on the page. */
export function useListedPosts(
  grid: RefObject<GridApi<ListedPost> | null>,
  { takesNew = false, hidesArticleEditor }: ListedPostOptions & { takesNew?: boolean | 'inOrder' },
): void {
  /** Posts that somebody is removing, and where they were. */
  const leaving = useRef(new Map<string, { post: ListedPost; place: number }>())

  useEffect(() => {
    const find = (id: string) => grid.current?.getItems().find((post) => post.id === id)

    async function takeIn(id: string) {
      const { feeds, ...post } = await postClient.getPost(id)
      const shown = feeds.filter(({ type }) => type !== FeedEnums.FeedType.ChannelGroup)
      grid.current?.putItem(toListedPost({ ...post, feeds: shown }, { hidesArticleEditor }))
    }

    async function refresh(id: string) {
      if (!find(id)) return
      const post = toListedPost(await postClient.getPost(id), { hidesArticleEditor })
      const old = find(id)
      if (old) grid.current?.putItem({ ...old, ...post })
    }

    function takeOut(id: string) {
      const post = find(id)
      if (!post) return
      leaving.current.set(id, { post, place: grid.current?.getItems().indexOf(post) ?? 0 })
      grid.current?.removeItem(id)
    }

    function putBack(id: string) {
      const left = leaving.current.get(id)
      if (left) grid.current?.putItem(left.post, left.place)
      leaving.current.delete(id)
    }

    // What can't be read stays as it is: the list itself was read before.
    const ignoreFailure = () => {}
    return postUIService.subscribe(({ type, state, items }: PostEvent) => {
      if (type === PostDelete) return items.forEach(({ id }) => (state === 'error' ? putBack(id) : takeOut(id)))
      const [{ id } = { id: '' }, ...others] = items
      if (state !== 'success' || !id) return
      // Of many, or where only the server knows where the new one stands.
      if (others.length > 0 || type === ReportUpdated || (type === PostCreate && takesNew === 'inOrder')) {
        return void grid.current?.reloadData(1)
      }
      if (type === PostCreate && takesNew === true) takeIn(id).catch(ignoreFailure)
      if (type === PostUpdate) refresh(id).catch(ignoreFailure)
    })
  }, [grid, takesNew, hidesArticleEditor])
}
