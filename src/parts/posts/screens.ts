import { registerScreens } from '~/parts/screens/load-screen'
import type { PostSocialCardProps } from './card/post-social-card'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** One post, wherever a page wants it. */
    postSocialCard: PostSocialCardProps
  }
}

registerScreens({ postSocialCard: () => import('./card/shown-post-card') })
