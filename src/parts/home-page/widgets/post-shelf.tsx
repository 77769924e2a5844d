/*
 * Shows the posts that `load` gives under the widget's title, with skeletons while it waits and an
 * offer to try again when it fails. `useLoaded` runs `load`; its result fills the list and also
 * tells the page, through `finish`, whether the widget has anything to show. Size and mobile
 * layout together decide between cards, a strip and rows.
 */
import type { FeedPost } from '~/data/posts/post'
import type { MobileLayout } from '~/data/theme/homepage'
import { CardRowSkeleton } from '~/kit/layout/card'
import { useLoaded } from '~/kit/layout/use-loaded'
import { FailsAlone } from '~/kit/overlays/error-boundary'
import { PostCard, PostCardSkeleton } from '~/parts/posts/post-card'
import { PostRow } from '~/parts/posts/post-row'
import { LoadFailure } from '~/parts/screens/load-failure'
import { t } from '~/platform/texts/texts'
import { translatedText } from '~/platform/texts/variations'
import { useFirstLoad } from '../use-first-load'
import type { HomeWidgetProps } from '../widget-contract'
import { WidgetSection, type WidgetHeaderProps } from '../widget-section'
import * as styles from './post-shelf.css'

interface Props extends HomeWidgetProps, Pick<WidgetHeaderProps, 'linkText' | 'linkSref'> {
  load: () => PromiseLike<readonly FeedPost[]>
  mobileLayout: MobileLayout | undefined
}

/** A widget with a few chosen posts: as cards in the main column, elsewhere as rows of one card. */
export function PostShelf({ load, mobileLayout, linkText, linkSref, widget, size, ...callbacks }: Props) {
  const { isLoading, finish } = useFirstLoad({ widget, ...callbacks })
  // Only an empty list gives false. Undefined gives true like a list of three does, so a missing
  // result doesn't count as having no posts.
  const { result: posts, hasFailed, reload } = useLoaded(load, (posts) => finish(posts?.length !== 0))
  const isStrip = size === 'mobile' && mobileLayout === 'Carousel'
  const hasCards = size === 'large' || isStrip
  // Posts and skeletons hang on the same flag, so what waits has the shape of what comes. On
  // mobile, any layout but 'Carousel' gets rows.
  const Item = hasCards ? CardItem : PostRow
  const ItemSkeleton = hasCards ? CardItemSkeleton : CardRowSkeleton
  return (
    <WidgetSection
      title={translatedText(widget, 'name')}
      isLoading={isLoading}
      linkText={linkText}
      linkSref={linkSref}
      isOnCard={!hasCards}
    >
      {hasFailed ? (
        <LoadFailure
          text={t('EMPLOYEEAPP.HOME.LABELS.POSTS_NOT_LOADED', 'These posts didn’t load.')}
          onTryAgain={reload}
        />
      ) : (
        <ul tabIndex={isStrip ? 0 : undefined} className={isStrip ? styles.strip : hasCards ? styles.cards : undefined}>
          {posts?.map((post) => (
            <FailsAlone key={post.id} record={post}>
              <Item post={post} />
            </FailsAlone>
          )) ?? Array.from({ length: 3 }, (_, index) => <ItemSkeleton key={index} />)}
        </ul>
      )}
    </WidgetSection>
  )
}

/**
 * The strip's styles give width and snapping to an `li`, which the card needs around it here.
 */
const CardItem = ({ post }: { post: FeedPost }) => (
  <li>
    <PostCard post={post} />
  </li>
)

const CardItemSkeleton = () => (
  <li>
    <PostCardSkeleton />
  </li>
)
