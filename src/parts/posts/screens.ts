import { registerScreens } from '~/parts/screens/load-screen'
import type { PostSocialCardProps } from './card/post-social-card'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** One post, wherever a page wants it. */
    postSocialCard: PostSocialCardProps
    /** Who comes to an event. */
    eventAttendeeList: { postId: string }
  }
}

registerScreens({
  postSocialCard: () => import('./card/shown-post-card'),
  eventAttendeeList: () =>
    import('./people/event-attendees-list').then(({ EventAttendeesList }) => ({ default: EventAttendeesList })),
})
