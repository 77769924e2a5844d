import type { ReactNode } from 'react'
import { MessagePage } from '~/kit/layout/message-page'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { t } from '~/platform/texts/texts'

interface Props {
  /** One of `RAZEnums.ErrorType`, or the status that the server has answered. */
  errorCode?: string
  /** A way on, where there is one. */
  children?: ReactNode
}

/** Tells a guest why their page can't be shown. */
export const GuestsReservationsError = ({ errorCode, children }: Props) => (
  <MessagePage {...describe(errorCode)}>{children}</MessagePage>
)

function describe(code: string | undefined) {
  const { Forbidden, NotFound, SessionExpired } = RAZEnums.ErrorType
  if (code === SessionExpired) {
    return {
      title: t('GUESTS.ERRORS.LINK_OVER', 'This link is over'),
      desc: t(
        'GUESTS.ERRORS.LINK_OVER_TEXT',
        'Open the link in your invitation again, or ask your host for a new one.',
      ),
      icon: 'images/lgcta/404.svg',
    }
  }
  if (code === Forbidden) {
    return {
      title: t('GUESTS.ERRORS.FORBIDDEN', 'Sorry, you don’t have access to this resource.'),
      desc: t('GUESTS.ERRORS.FORBIDDEN_TEXT', 'The resource you requested requires specific permissions to view.'),
      icon: 'images/lgcta/no-permissions.svg',
    }
  }
  if (code === NotFound) {
    return {
      title: t('GUESTS.ERRORS.NOT_FOUND', 'Sorry, the resource was not found.'),
      desc: t(
        'GUESTS.ERRORS.NOT_FOUND_TEXT',
        'The link you have requested may be incorrect or the resource may have been removed.',
      ),
      icon: 'images/lgcta/404.svg',
    }
  }
  return {
    title: t('GUESTS.ERRORS.WEIRD', 'That’s weird.'),
    desc: t('GUESTS.ERRORS.WEIRD_TEXT', 'The server encountered an error while processing your request.'),
    icon: 'images/lgcta/ice-cream.svg',
  }
}
