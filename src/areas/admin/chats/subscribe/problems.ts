import type { Message } from '~/kit/layout/message-page'
import { t } from '~/platform/texts/texts'

export const noPermission = (): Message => ({
  title: t('COLLAB.ERRORS.NO_PERMISSION', 'You don’t have permission'),
  desc: t(
    'COLLAB.ERRORS.NO_PERMISSION_TEXT',
    'You do not have the required permission to subscribe to a channel. Please contact your administrator for more information.',
  ),
  icon: 'images/lgcta/no-permissions.svg',
})

export const invalidProvider = (type: string): Message => ({
  title: t('COLLAB.ERRORS.PROVIDER', 'Invalid provider'),
  desc: t('COLLAB.ERRORS.PROVIDER_TEXT', "The provider '{{type}}' is invalid. Please check and resend the request.", {
    type,
  }),
  icon: 'images/lgcta/desk-dude.svg',
})

export const brokenLink = (): Message => ({
  title: t('COLLAB.ERRORS.LINK', 'This link can’t be used'),
  desc: t('COLLAB.ERRORS.LINK_TEXT', 'It doesn’t say safely which chat it is for. Ask the bot for a new one.'),
  icon: 'images/lgcta/guy-falling-into-a-box.svg',
})

/** `reason` is what the server said, if it did. */
export const subscribeFailed = (reason?: string): Message => ({
  title: reason
    ? t('COLLAB.ERRORS.REFUSED', 'This chat wasn’t added')
    : t('COLLAB.ERRORS.UNEXPECTED', 'This is unexpected'),
  desc:
    reason ??
    t(
      'COLLAB.ERRORS.SUBSCRIBE_TEXT',
      'The server encountered an error subscribing to the chat group. Please contact our support team.',
    ),
  icon: 'images/lgcta/desk-dude.svg',
})
