/*
 * Shows the cards that stand for what a link leads to. The first ones are filled with fixed data,
 * in three sizes and several types. The last example loads posts, turns each into its share link
 * and leaves it to LinkedPage to show what is behind that address.
 */
import { getPostShareLink } from '~/data/posts/post-links'
import { postClient } from '~/data/posts/post-client'
import { useLoaded } from '~/kit/layout/use-loaded'
import { wideStack } from '~/kit/styles/arranging.css'
import { LinkedPage } from '~/parts/embeds/linked-page'
import { MediaCard } from '~/parts/posts/media-card'
import { PlacedScreen } from '~/parts/screens/placed-screen'
import type { KitExample } from '../kit-example'
import { State, StateGrid } from '../state'

export const example: KitExample = { group: 'People and media', title: 'What links lead to', Example: MediaCards }

/**
 * Shared by five cards: the three sizes, the reservation and the praise. Each adds its type and
 * other props after the spread.
 */
const kiln = {
  title: 'The big kiln opens',
  subtitle: 'Friday at 9:00',
  subtitleTwo: 'Mill Yard',
  footerText: 'Hannah Vogt',
}

function MediaCards() {
  return (
    <StateGrid>
      {(['large', 'medium', 'small'] as const).map((size) => (
        <State key={size} name={size}>
          <MediaCard {...kiln} type="event" size={size} href="#!/browse" />
        </State>
      ))}
      <State name="Of other kinds">
        <div className={wideStack}>
          <MediaCard {...kiln} type="reservation" day={14} month="May" />
          <MediaCard {...kiln} type="praise" praiseType="ThankYou" />
          <MediaCard title="Hannah Vogt" subtitle="Runs the workshop" type="user" />
          <MediaCard title="pellandry.example" />
        </div>
      </State>
      <State name="The newest posts, by their addresses">
        <NewestPosts />
      </State>
    </StateGrid>
  )
}

/**
 * Asks for six posts at most. Until there is a result the stack is empty.
 */
function NewestPosts() {
  const { result } = useLoaded(() => postClient.getPosts({ limit: 6 }))
  return (
    <div className={wideStack}>
      {result?.items.map((post) => {
        // Used twice, as the address and as the content of the link. The fallback keeps both a
        // string when a post has no share link.
        const url = getPostShareLink(post) ?? ''
        return <PlacedScreen key={post.id} Screen={LinkedPage} properties={{ url, children: url }} />
      })}
    </div>
  )
}
