/*
 * Shows the bar of reactions below one post in three layouts: in full, in a card and only for
 * reading. The post is the most discussed one among those loaded.
 */
import type { FeedPost } from '~/data/posts/post'
import { postClient } from '~/data/posts/post-client'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ScreenBundleHost } from '~/parts/screens/screen-bundle-host'
import type { KitExample } from '../kit-example'
import { State, StateGrid } from '../state'

export const example: KitExample = { group: 'People and media', title: 'Reactions', Example: SocialBars }

/** The newest post with much talk below it. */
const readPost = async () => {
  // Takes 60 posts and sorts a copy by comments, most first. Equal counts keep their order: of 3,
  // 12 and 12 the first 12 wins. An empty answer gives undefined.
  const { items } = await postClient.getPosts({ limit: 60 })
  return items.toSorted((one, other) => commentsOf(other) - commentsOf(one))[0]
}
const commentsOf = ({ commentSummary }: FeedPost) => commentSummary?.totalCount ?? 0

function SocialBars() {
  const post = useLoaded(readPost).result
  // Covers the time before loading ends as well as an answer without posts.
  if (!post) return null
  const toSay = { onComment: () => {}, onCounterClick: () => {} }
  return (
    <StateGrid>
      <State name="Below a post in full" wide>
        <ScreenBundleHost
          name="socialBar"
          props={{ post, layoutMode: 'wide', showReactionsAvatarStack: true, ...toSay }}
        />
      </State>
      <State name="In a card" wide>
        <ScreenBundleHost name="socialBar" props={{ post, ...toSay }} />
      </State>
      <State name="Only to read" wide>
        <ScreenBundleHost name="socialBar" props={{ post, isReadOnly: true, layoutMode: 'wide', ...toSay }} />
      </State>
    </StateGrid>
  )
}
