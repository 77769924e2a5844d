import type { CollabPermission, CollabProvider } from '~/data/chats/chat'
import type { FieldOption } from '~/kit/fields/field-option'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'

/** Who may let chats of an account follow channels, as the account says it. */
export const getChatRoles = (): FieldOption<CollabPermission>[] => [
  { value: 'accountOwner', label: t('COLLAB.ROLES.OWNERS', 'Account owners') },
  { value: 'networkAdmin', label: t('COLLAB.ROLES.LOCATION_ADMINS', 'Location admins') },
  { value: 'contentAdmin', label: t('COLLAB.ROLES.CONTENT_ADMINS', 'Content admins') },
  { value: 'publisher', label: t('COLLAB.ROLES.PUBLISHERS', 'Publishers') },
  { value: 'editor', label: t('COLLAB.ROLES.EDITORS', 'Editors') },
]

/** In the case that we write. Accounts that say nothing leave it to owners. */
export const readChatRole = ({ config }: Pick<CollabProvider, 'config'>): string => {
  const sent = config?.permission ?? 'accountOwner'
  return Object.keys(tests).find((role) => role.toLowerCase() === sent.toLowerCase()) ?? sent
}

/** Whether the signed-in person is among them. */
export const mayFollowThrough = (account: Pick<CollabProvider, 'config'>): boolean =>
  tests[readChatRole(account)]?.() ?? true

const tests: Partial<Record<string, () => boolean>> = {
  accountOwner: () => permissionHelper.isAccountOwner(),
  networkAdmin: () => permissionHelper.isNetworkAdmin(),
  contentAdmin: () => permissionHelper.isContentAdmin(),
  publisher: () => permissionHelper.isChannelPublisher(),
  editor: () => permissionHelper.isChannelEditor(),
} satisfies Record<CollabPermission, () => boolean>
