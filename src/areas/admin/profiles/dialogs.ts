import { registerDialogs } from '~/platform/dialogs'

interface ProfileModel {
  /** In small letters: "channel", "channelgroup", "user", "usergroup", "device", "devicegroup", "network". */
  type: string
  id: string | number
  name?: string
  channel?: { id?: string | number; channelGroups?: { id: string | number }[] }
}

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** Open it with `modalHelper.openProfileModal`, which knows who may see what. */
    profileModal: { resolve: { model: ProfileModel }; result: unknown }
  }
}

registerDialogs({
  profileModal: () => import('./profile-modal'),
})
