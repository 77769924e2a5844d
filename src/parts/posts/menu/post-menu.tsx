import { Ellipsis } from 'lucide-react'
import { useRef } from 'react'
import type { FeedPost } from '~/data/posts/post'
import { IconButton, type IconButtonProps } from '~/kit/buttons/icon-button'
import { useOpening } from '~/kit/overlays/use-opening'
import { t } from '~/platform/texts/texts'
import { getPostMenu, type PostMenuPlace } from './post-menu-entries'

export interface PostMenuProps extends PostMenuPlace {
  post: FeedPost
  /** The post is gone; its lists know. */
  onDelete?(): void
  /** Shows the pages of the topic. */
  onViewSitemap?(): void
  /** Of the button: "overlay" on a picture. */
  category?: IconButtonProps['category']
  className?: string
}

const loadOpenMenu = async () => (await import('./open-post-menu')).OpenPostMenu

/** The three dots of a post, wherever it stands. Whoever may do nothing with it sees none. */
export function PostMenu({ category = 'iconNeutral', className, ...menu }: PostMenuProps) {
  const button = useRef<HTMLElement>(null)
  const { Opened, isOpen, open, setIsOpen } = useOpening(loadOpenMenu)
  if (getPostMenu(menu.post, menu, { isPinned: false, isPollOpen: false }).length === 0) return null
  return (
    <>
      <IconButton
        ref={button}
        category={category}
        size="small"
        icon={Ellipsis}
        iconA11yMessage={t('EMPLOYEEAPP.POSTS.LABELS.MORE_ABOUT', 'More about this post')}
        aria-haspopup="menu"
        aria-expanded={isOpen}
        className={className}
        onClick={open}
      />
      {Opened && <Opened {...menu} isOpen={isOpen} onOpenChange={setIsOpen} triggerRef={button} />}
    </>
  )
}
