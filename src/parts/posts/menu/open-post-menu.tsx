import type { RefObject } from 'react'
import { Menu } from '~/kit/overlays/menu'
import { useIsPinned } from '~/parts/posts/cache/feed-queries'
import { usePollData } from '~/parts/posts/cache/polls'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { titleOfPost } from '../post-words'
import type { PostMenuProps } from './post-menu'
import { getPostMenu } from './post-menu-entries'
import { usePostActions } from './use-post-actions'

interface Props extends Omit<PostMenuProps, 'category' | 'className'> {
  isOpen: boolean
  onOpenChange(isOpen: boolean): void
  triggerRef: RefObject<HTMLElement | null>
}

export function OpenPostMenu({ isOpen, onOpenChange, triggerRef, ...menu }: Props) {
  const { post, feedContext } = menu
  const isPinned = useIsPinned(feedContext?.feedId ?? '', post.id)
  const { data: poll } = usePollData(post.postType === FeedEnums.PostType.Poll ? post.id : '')
  const entries = getPostMenu(post, menu, { isPinned, isPollOpen: poll?.isClosed === false })
  const run = usePostActions(menu)
  return (
    <Menu
      title={titleOfPost(post)}
      align="end"
      items={entries}
      isOpen={isOpen}
      onOpenChange={onOpenChange}
      triggerRef={triggerRef}
      onAction={(value) => {
        const chosen = entries.find((entry) => entry.value === value)
        if (chosen) run(chosen.value)
      }}
    />
  )
}
