import type { AssistantWish } from '~/data/ai/conversational-helper'
import { registerScreens } from '~/parts/screens/load-screen'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    conversationalWidget: {
      /** Any colour. */
      color?: string
      /** The address of a picture. */
      background: string
      /** In pixels. */
      height?: number
      mobileHeight?: number
      /** What people can ask for with a tap. */
      actions?: AssistantWish[]
      size: 'large' | 'small'
    }
    /** The conversation, for pages that bring their own frame. */
    conversationalModal: { model?: AssistantWish; onClose?: () => void }
  }
}

registerScreens({
  conversationalWidget: () => import('./conversational-widget'),
  conversationalModal: () => import('./conversational-screen'),
})
