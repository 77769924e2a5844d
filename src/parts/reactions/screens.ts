import { registerScreens } from '~/parts/screens/load-screen'
import type { PostSocialBarProps } from './post-social-bar'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    socialBar: PostSocialBarProps
  }
}

registerScreens({
  socialBar: () => import('./post-social-bar').then(({ PostSocialBar }) => ({ default: PostSocialBar })),
})
