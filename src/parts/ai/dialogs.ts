import { registerDialogs } from '~/platform/dialogs'

export interface ImagePromptOptions {
  /** Begins at once. */
  autoLoad?: boolean
  /** What the picture is about. */
  textSelection?: string
  initialPrompt?: string
  /** Such as "largeLandscape". */
  imageSize?: string
  /** Takes the wish as it was written. */
  skipRevisedPromptGeneration?: boolean
}

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** Lets a picture be made, and answers its address. */
    cimMediaPromptModal: { resolve: { options?: ImagePromptOptions }; result: string }
  }
}

registerDialogs({
  cimMediaPromptModal: () => import('./image-prompt-dialog'),
})
