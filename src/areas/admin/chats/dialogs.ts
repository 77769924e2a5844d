import { registerDialogs } from '~/platform/dialogs'

declare module '~/platform/dialogs' {
  interface Dialogs {
    /**
     * Chooses channels for a chat. It is opened with those that the chat follows; once it closes, the same record has the ids
     * of the new ones, and whether what is in them already goes to the chat too.
     */
    clbAddChannels: {
      resolve: { model: { channels: readonly ({ id: string } | string)[]; postExistingContent?: boolean } }
      result: true
    }
  }
}

registerDialogs({ clbAddChannels: () => import('./chat/add-channels') })
