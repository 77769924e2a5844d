import { runInAction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import type { ManagingAction } from '~/data/posts/managing/posts-menu'
import { postsHelper } from '~/data/posts/managing/posts-helper'
import type { FeedPost } from '~/data/posts/post'
import { postUIService } from '~/data/posts/post-ui-service'
import { BatchBar } from '~/kit/lists/selection/batch-bar'
import type { ListSelection } from '~/kit/lists/selection/list-selection'
import type { ListRecord } from '~/kit/lists/store/list-record'
import { actOnPosts } from './act-on-posts'

type Row = FeedPost & ListRecord

interface Props {
  selection: Pick<ListSelection<Row>, 'size' | 'isIncomplete' | 'clear' | 'getItems' | 'forget'>
}

/**
 * What people can do with the ticked posts of a list. What is done is no longer ticked; what the server has refused stays
 * so, for another try.
 */
export const ChosenPosts = observer(function ChosenPosts({ selection }: Props) {
  const [isBusy, setIsBusy] = useState(false)
  useUntickingOfChanged(selection)
  const act = async (action: ManagingAction, posts: readonly Row[]) => {
    setIsBusy(true)
    await actOnPosts(action, posts).finally(() => setIsBusy(false))
  }
  const entries = postsHelper.getBatchPostMenu(selection.getItems())
  return (
    <BatchBar
      selection={selection}
      isBusy={isBusy}
      entries={entries}
      onAction={(posts, value) => {
        const entry = entries.find((one) => one.value === value)
        if (entry) void act(entry.value, posts)
      }}
    />
  )
})

/** For every list in which people tick posts or pages. */
export function useUntickingOfChanged({ forget }: Pick<ListSelection<ListRecord>, 'forget'>): void {
  useEffect(
    () =>
      postUIService.subscribe(({ state, items }) => {
        if (state === 'success') runInAction(() => items.forEach(({ id }) => forget(id)))
      }),
    [forget],
  )
}
