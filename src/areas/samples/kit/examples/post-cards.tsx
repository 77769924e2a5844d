/*
 * Loads a few posts of nine types at once and shows them in columns as a feed would. The first
 * result, the text posts, is drawn through the pinned card, and then the posts of all results go
 * through the screen bundle. So a text post appears twice, in two separate lists whose keys don't
 * clash.
 */
import { postClient } from '~/data/posts/post-client'
import { useLoaded } from '~/kit/layout/use-loaded'
import { PinnedPostCard } from '~/parts/posts/card/pinned-post-card'
import { LoadFailure } from '~/parts/screens/load-failure'
import { PlacedScreen } from '~/parts/screens/placed-screen'
import { ScreenBundleHost } from '~/parts/screens/screen-bundle-host'
import { FeedEnums } from '~/platform/enums/feed-enums'
import type { KitExample } from '../kit-example'
import * as styles from './post-cards.css'

export const example: KitExample = { group: 'People and media', title: 'Post cards', Example: PostCards }

const { Content, Event, MediaCollection, Page, Poll, Praise, Question, Text, Video } = FeedEnums.PostType
/**
 * Text has to stay first, because the pinned cards take result[0].
 */
const types = [Text, MediaCollection, Video, Poll, Question, Event, Praise, Page, Content]

/**
 * Promise.all keeps the order of the types, and one failed request fails them all. Nine requests
 * for two posts each ask for 18 posts at most.
 */
const readNewest = () =>
  Promise.all(types.map((value) => postClient.getPosts({ limit: 2, filters: [{ key: 'type', value }] })))

/** The newest posts of each type. */
function PostCards() {
  const { result = [], hasFailed, reload } = useLoaded(readNewest)
  // Until something is loaded, result falls back to an empty list and the columns stay empty.
  if (hasFailed) return <LoadFailure onTryAgain={reload} />
  return (
    <div className={styles.feeds}>
      {result[0]?.items.map((post) => (
        <div key={post.id} className={styles.post}>
          <PlacedScreen Screen={PinnedPostCard} properties={{ post, feedContext: { feedId: post.feeds[0]?.id } }} />
        </div>
      ))}
      {result
        .flatMap(({ items }) => items)
        .map((post) => (
          <div key={post.id} className={styles.post}>
            <ScreenBundleHost name="postSocialCard" props={{ post, feedContext: { feedId: post.feeds[0]?.id } }} />
          </div>
        ))}
    </div>
  )
}
