import { registerScreens } from '~/parts/screens/load-screen'
import type { ImagePromptOptions } from './dialogs'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** Hands over the address of the picture that somebody has chosen. */
    mediaPrompt: { options?: ImagePromptOptions; onSubmit: (address: string) => void; onClose?: () => void }
    /** A button that writes and rewrites texts, and one that makes pictures for them. */
    aiButtonGenerateText: {
      /** What it works on; what is selected on the page unless given. */
      context?: string
      /** The language of that text. */
      languageKey?: string
      submitOptions?: { value: string; label: string }[]
      onSubmit: (text: string, option?: string) => void
    }
    aiButtonGenerateMedia: { options?: ImagePromptOptions; onSubmit: (address: string) => void }
  }
}

registerScreens({})
