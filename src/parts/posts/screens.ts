import type { ComponentProps } from 'react'
import { registerScreens } from '~/parts/screens/load-screen'
import type { PostSocialCardProps } from './card/post-social-card'
import type { PostCard } from './post-card'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** One post, wherever a page wants it. */
    postSocialCard: PostSocialCardProps
    /** The same, small, as it stands in lists. */
    postThumbnailCard: Pick<ComponentProps<typeof PostCard>, 'post' | 'context'>
    /** Who comes to an event. */
    eventAttendeeList: { postId: string }
  }
}

registerScreens({
  postSocialCard: () => import('./card/shown-post-card'),
  postThumbnailCard: async () => ({ default: (await import('./post-card')).PostCard }),
  eventAttendeeList: () =>
    import('./people/event-attendees-list').then(({ EventAttendeesList }) => ({ default: EventAttendeesList })),
})
