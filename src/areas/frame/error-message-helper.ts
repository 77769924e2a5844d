import { RAZEnums } from '~/platform/enums/raz-enums'
import { SystemEnums } from '~/platform/enums/system-enums'
import { configurationService } from '~/platform/requests/configuration-service'
import { isLoggedIn } from '~/platform/session/login-details'
import { generateLoginUrl } from '~/platform/session/sign-in-address'
import { t } from '~/platform/texts/texts'

const codes = RAZEnums.ErrorType

export interface ErrorMessage {
  title: string
  desc: string
  /** The address of a picture. */
  icon: string
  buttonText: string
  /** Where the button leads: a state, or an address with the window to open it in. */
  buttonSref?: 'console' | 'dashboard'
  buttonHref?: string
  buttonTarget?: string
}

export const errorMessageHelper = {
  /**
   * What the error page says, and a way on. `data` is the name of the thing or of the outside program that it is about,
   * or the sign-in page that mends it. Nothing for a code that has no message.
   */
  getErrorMessage(code: string, heading?: string | null, data?: string | null): ErrorMessage | undefined {
    const signInPage = isSignInPage(data) ? data : undefined
    const words = getWords(code, signInPage ? '' : (data ?? ''))
    return words && { ...words, ...(heading && { title: heading }), ...findWayOn(code, signInPage) }
  },
}

function findWayOn(
  code: string,
  signInPage?: string,
): Pick<ErrorMessage, 'buttonText' | 'buttonSref' | 'buttonHref' | 'buttonTarget'> {
  if (signInPage) {
    return {
      buttonText:
        code === codes.UserNotLinked
          ? t('ERRORS.ACTIONS.SIGN_IN', 'Sign in')
          : t('ERRORS.ACTIONS.SIGN_IN_AGAIN', 'Sign in again'),
      buttonHref: signInPage,
      buttonTarget: '_self',
    }
  }
  const isSignedIn = isLoggedIn() && code !== codes.SessionExpired
  if (isSignedIn) return { buttonText: t('ERRORS.ACTIONS.HOME', 'Go to home'), buttonSref: 'console' }
  return {
    buttonText: t('ERRORS.ACTIONS.SIGN_IN', 'Sign in'),
    buttonHref: generateLoginUrl(`${window.location.pathname}#!/`),
    buttonTarget: '_self',
  }
}

/** Addresses are anybody's to write, so no other link is taken from them. */
function isSignInPage(data: string | null | undefined): data is string {
  if (!data || !URL.canParse(data)) return false
  const { origin, pathname } = new URL(data)
  return origin + pathname === configurationService.getInstanceBaseUrl() + SystemEnums.Path.SignIn
}

type Words = Pick<ErrorMessage, 'title' | 'desc' | 'icon'>

const lock = 'images/lgcta/no-permissions.svg'
const looseCable = 'images/collab/ctas/no-providers.svg'

function getWords(code: string, name: string): Words | undefined {
  const product = name || t('ERRORS.OTHER_PRODUCT', 'the other program')
  switch (code) {
    case codes.Unauthorized:
    case codes.Forbidden:
      return {
        title: t('ERRORS.NO_ACCESS.TITLE', 'You don’t have access to this page'),
        desc: t('ERRORS.NO_ACCESS.TEXT', 'Your administrator can give it to you. Everything else is where it was.'),
        icon: lock,
      }
    case codes.BasicUser:
      return {
        title: t('ERRORS.BASIC_USER.TITLE', 'This page is for administrators'),
        desc: t('ERRORS.BASIC_USER.TEXT', 'Here they set up what everybody sees in the app.'),
        icon: lock,
      }
    case codes.NoReservationIotAccess:
      return {
        title: t('ERRORS.NO_IOT_ACCESS.TITLE', 'Sensors are for location administrators'),
        desc: t('ERRORS.NO_IOT_ACCESS.TEXT', 'Ask your location’s administrator if something has to change.'),
        icon: lock,
      }
    case codes.NotFound:
      return {
        title: name
          ? t('ERRORS.NOT_FOUND.NAMED_TITLE', 'We can’t find “{{name}}”', { name })
          : t('ERRORS.NOT_FOUND.TITLE', 'We can’t find this page'),
        desc: t('ERRORS.NOT_FOUND.TEXT', 'It was moved or deleted, or a piece of the link is missing.'),
        icon: 'images/lgcta/404.svg',
      }
    case codes.UnhandledError:
    case codes.BadRequest:
    case codes.InternalServerError:
      return {
        title: t('ERRORS.UNHANDLED.TITLE', 'Something went wrong'),
        desc: t('ERRORS.UNHANDLED.TEXT', 'It wasn’t you. Please try again in a few minutes.'),
        icon: 'images/lgcta/guy-falling-into-a-box.svg',
      }

    // The rest come from outside programs that open the client.
    case codes.SessionExpired:
      return {
        title: t('ERRORS.SESSION_EXPIRED.TITLE', 'You have been signed out'),
        desc: t('ERRORS.SESSION_EXPIRED.TEXT', 'Your session has ended. Sign in to go on.'),
        icon: 'images/lgcta/logout.svg',
      }
    case codes.AuthorizationFailed:
      return {
        title: t('ERRORS.AUTHORIZATION_FAILED.TITLE', 'We couldn’t sign you in'),
        desc: t(
          'ERRORS.AUTHORIZATION_FAILED.TEXT',
          'The link has expired or was used before. Open Orvanti from {{product}} again.',
          { product },
        ),
        icon: lock,
      }
    case codes.NotAccountOwner:
      return {
        title: t('ERRORS.NOT_ACCOUNT_OWNER.TITLE', 'Only the account owner can do this'),
        desc: t('ERRORS.NOT_ACCOUNT_OWNER.TEXT', 'Ask them to connect {{product}} with Orvanti.', { product }),
        icon: lock,
      }
    case codes.InsufficientPermission:
      return {
        title: t('ERRORS.INSUFFICIENT_PERMISSION.TITLE', 'Your role doesn’t allow this'),
        desc: t('ERRORS.INSUFFICIENT_PERMISSION.TEXT', 'Ask an administrator to open {{product}}.', { product }),
        icon: lock,
      }
    case codes.NoActivePassportSetup:
      return {
        title: t('ERRORS.NO_PASSPORT.TITLE', 'The connection isn’t set up yet'),
        desc: t('ERRORS.NO_PASSPORT.TEXT', 'An administrator has to connect {{product}} with Orvanti first.', {
          product,
        }),
        icon: looseCable,
      }
    case codes.UserNotLinked:
      return {
        title: t('ERRORS.USER_NOT_LINKED.TITLE', 'We don’t know you here yet'),
        desc: t('ERRORS.USER_NOT_LINKED.TEXT', 'Sign in to Orvanti once. From then on it opens by itself.'),
        icon: looseCable,
      }
    case codes.UserInactive:
      return {
        title: t('ERRORS.USER_INACTIVE.TITLE', 'Your account isn’t active'),
        desc: otherAccountMayHelp(),
        icon: lock,
      }
    case codes.NoCalendarAccess:
      return {
        title: t('ERRORS.NO_CALENDAR.TITLE', 'Your account can’t book from the calendar'),
        desc: otherAccountMayHelp(),
        icon: lock,
      }
    case codes.NoEmployeeAppAccess:
      return {
        title: t('ERRORS.NO_EMPLOYEE_APP.TITLE', 'Your account can’t use the employee app'),
        desc: otherAccountMayHelp(),
        icon: lock,
      }
    default:
      return undefined
  }
}

const otherAccountMayHelp = () =>
  t('ERRORS.OTHER_ACCOUNT', 'Your administrator can change that. If you have another account, sign in with that.')
