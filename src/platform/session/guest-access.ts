import { SystemEnums } from '~/platform/enums/system-enums'
import { getRoutePath } from '~/platform/router/page-address'
import { routerService } from '~/platform/router/router'
import { doubleBytes, tabRecord } from '~/platform/storage/tab-record'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { getLoginDetails, isLoggedIn } from './login-details'

/** A page that somebody may use without a login, because a link of theirs leads to it. */
export interface GuestAccess {
  /** The address that the link opened. */
  originalUrlInfo?: { origin: string; fullPath: string }
  /** The API that answers guests; it ends in "/". */
  apiUrl?: string
  /** See `RAZEnums.GuestType`. */
  type?: string
  /** The page, as a path and as a state: "guests/visitors/pre-registration". */
  path?: string
  state?: string
  /** What stands in the page's query: first these, then the settings. */
  parameters?: Record<string, string | undefined>
  settings?: Record<string, string | boolean | undefined>
  /** Takes the place of a signed-in person's session. */
  session?: Record<string, unknown>
}

const stored = tabRecord<GuestAccess>('guestAccessDetails', doubleBytes)

export const guestAccessHelper = {
  /** Nothing when no link for guests was opened in this tab. */
  getDetails: (): GuestAccess | undefined => stored.read(),
  setDetails: (details: GuestAccess): void => stored.write(details),
  clearDetails: (): void => stored.clear(),

  /** Whether the page shows the pages for guests. */
  isGuestPath: (): boolean => /^\/guests(\/|$)/i.test(getRoutePath()),

  /** Whether a guest uses the client: with a guest's login, or with none. */
  isGuestMode: (): boolean =>
    guestAccessHelper.getDetails() !== undefined &&
    (!isLoggedIn() || getLoginDetails().brenvale_tokens?.isGuest === true),

  /** Tells a guest why they are back on this page; nothing without an error. */
  showError(error: string | undefined): void {
    if (!error) return
    notificationHelper.showError(
      error === SystemEnums.ErrorType.Unauthorized
        ? t('GUESTS.ERRORS.UNAUTHORIZED', 'Your account may not open this page. You can go on as a guest.')
        : t('GUESTS.ERRORS.OTHER', 'Something went wrong. Please try again.'),
    )
  },

  /** Shows guests what went wrong, on a page of their own. False for everybody else. */
  goToGuestState(errorKind: string): boolean {
    if (!guestAccessHelper.isGuestMode()) return false
    setTimeout(() => routerService.navigate('guests.statuses', { code: errorKind }))
    return true
  },
}
