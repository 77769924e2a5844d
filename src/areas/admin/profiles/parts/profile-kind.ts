import { modalHelper } from '~/data/dialogs/modal-helper'
import { t } from '~/platform/texts/texts'

/** The kinds of thing that have a profile, as addresses and openers of the dialog write them. */
export type ProfileKind = keyof typeof names

const names = {
  channel: () => t('PROFILES.KINDS.CHANNEL', 'Channel'),
  channelgroup: () => t('PROFILES.KINDS.CHANNEL_GROUP', 'Channel Group'),
  device: () => t('PROFILES.KINDS.DEVICE', 'Display'),
  devicegroup: () => t('PROFILES.KINDS.DEVICE_GROUP', 'Display Group'),
  network: () => t('PROFILES.KINDS.LOCATION', 'Location'),
  user: () => t('PROFILES.KINDS.USER', 'User'),
  usergroup: () => t('PROFILES.KINDS.USER_GROUP', 'User Group'),
}

/** What people call such a thing. */
export const getKindName = (kind: ProfileKind): string => names[kind]()

export const isProfileKind = (kind: string): kind is ProfileKind => Object.hasOwn(names, kind)

/** Opens a profile above whatever is there. Whoever may not see it is told so. */
export const openProfile = (kind: ProfileKind, { id, name }: { id: string; name: string }): void =>
  void modalHelper.openProfileModal({ type: kind, id, name })
