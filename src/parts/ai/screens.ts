import { registerScreens } from '~/parts/screens/load-screen'
import type { AiTextButtonProps } from './ai-text-button'
import type { ImagePromptOptions } from './dialogs'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** Hands over the address of the picture that somebody has chosen. */
    mediaPrompt: { options?: ImagePromptOptions; onSubmit: (address: string) => void; onClose?: () => void }
    /** A button that writes and rewrites texts, and one that makes pictures for them. */
    aiButtonGenerateText: AiTextButtonProps
    aiButtonGenerateMedia: { options?: ImagePromptOptions; onSubmit: (address: string) => void }
  }
}

registerScreens({
  mediaPrompt: async () => ({ default: (await import('./ai-screens')).MediaPrompt }),
  aiButtonGenerateText: async () => ({ default: (await import('./ai-screens')).AiButtonGenerateText }),
  aiButtonGenerateMedia: async () => ({ default: (await import('./ai-screens')).AiButtonGenerateMedia }),
})
