import { RequestFailure } from '~/platform/requests/request-service'
import { t } from '~/platform/texts/texts'

interface Refusal {
  title: string
  desc?: string
  /** What helps. */
  wants?: 'login' | 'passcode' | 'another try'
  isWrongPasscode?: boolean
  /** The address of a picture. */
  icon: string
}

const locked = 'images/lgcta/no-permissions.svg'

/** Why a broadcast's link didn't open. The service tells its refusals apart only by how their messages begin. */
export function describeRefusal(failure: unknown): Refusal {
  const { status, data } = failure instanceof RequestFailure ? failure.error : {}
  if (status === 404)
    return { title: t('GUESTS.BROADCAST.NOT_FOUND', 'Broadcast Not Found'), icon: 'images/lgcta/404.svg' }
  if (status !== 403) {
    return {
      title: t('GUESTS.BROADCAST.NOT_READ', 'Error retrieving broadcast'),
      wants: 'another try',
      icon: 'images/lgcta/ice-cream.svg',
    }
  }
  const { message = '', code = '' } = data ?? {}
  const begins = (words: string) => message.toLowerCase().startsWith(words)
  if (begins('passcode is required') || begins('passcode is invalid')) {
    return {
      title: t('GUESTS.BROADCAST.PASSCODE_REQUIRED', 'Passcode Required'),
      desc: t('GUESTS.BROADCAST.ENTER_PASSCODE', 'Please enter passcode to continue'),
      wants: 'passcode',
      isWrongPasscode: begins('passcode is invalid'),
      icon: locked,
    }
  }
  if (begins('token is required')) {
    return {
      title: t('GUESTS.BROADCAST.LOGIN_REQUIRED', 'Authentication Required'),
      desc: t('GUESTS.BROADCAST.PLEASE_LOGIN', 'Please login to continue'),
      wants: 'login',
      icon: locked,
    }
  }
  return {
    title: code || message || t('GUESTS.ERRORS.FORBIDDEN', 'Sorry, you don’t have access to this resource.'),
    desc: message === code || !code ? undefined : message,
    icon: locked,
  }
}
