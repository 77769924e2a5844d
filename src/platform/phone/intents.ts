import { SystemEnums } from '~/platform/enums/system-enums'
import { reload } from '~/platform/session/sign-in-address'
import { isLoggedIn } from '~/platform/session/login-details'
import { doubleBytes, tabRecord } from '~/platform/storage/tab-record'
import { isAllowedAddress } from '~/platform/texts/addresses'
import type { Intent, MobileApp, StoredUser } from './mobile-app'
import { mobileAppHelper } from './mobile-app-helper'
import { native } from './native'

const { LoginType } = SystemEnums

/** Outlives a page load, since somebody may have to sign in before the link can open. */
const remembered = tabRecord<{ opened: string[]; waiting?: Intent }>('intents', doubleBytes)

const subscribers = new Set<(intent: Intent) => void>()
let notification: ReturnType<typeof setTimeout> | undefined

export async function followIntents(): Promise<void> {
  await native.App.addListener('appUrlOpen', ({ url }) => onHandleOpenURL(url))
  const launch = await native.App.getLaunchUrl()
  // The phone names it again after each page load.
  if (launch && !remembered.read()?.opened.includes(launch.url)) onHandleOpenURL(launch.url)
}

export const intents = {
  subscribeToUrlChanged: (callback) => void subscribers.add(callback),
  unsubscribeToUrlChanged: (callback) => void subscribers.delete(callback),
  getLastIntent: () => remembered.read()?.waiting,
  clearLastIntent: () => remembered.write({ opened: remembered.read()?.opened ?? [] }),

  async processIntentUrl(url) {
    if (!URL.canParse(url) || !isAllowedAddress(url, 'frame')) return undefined
    const { origin, href, hash } = new URL(url)
    const returnUrl = href.slice(origin.length)
    const { config, currentUser } = mobileAppHelper.getDetails() ?? {}
    if (isLoggedIn() && isAt({ ...currentUser, config }, origin)) {
      if (hash.startsWith('#!/')) window.location.hash = hash
      else reload(returnUrl)
      return undefined
    }
    const user = mobileAppHelper.getUsers().find((one) => isAt(one, origin))
    return user
      ? { type: LoginType.Intent, returnUrl, user }
      : { type: LoginType.AddNewUser, returnUrl, serverUrl: origin }
  },
} satisfies Partial<MobileApp>

/** Links are the app's scheme and then a whole address, as Base64: orvanti://aHR0cHM6Ly8… */
function onHandleOpenURL(link: string): void {
  const url = decode(link.replace('orvanti://', ''))
  remembered.write({ opened: [...(remembered.read()?.opened ?? []), link], waiting: url ? { url } : undefined })
  if (!url) return
  clearTimeout(notification)
  notification = setTimeout(() => {
    if (subscribers.size > 0) intents.clearLastIntent()
    ;[...subscribers].forEach((callback) => callback({ url }))
  })
}

function decode(text: string): string {
  try {
    return atob(text)
  } catch {
    return ''
  }
}

/** People may sign in at another address than their organisation's, which may have several itself. */
const isAt = ({ config, customDomainUrl }: Pick<StoredUser, 'config' | 'customDomainUrl'>, origin: string): boolean =>
  [config?.serverLoginOrigin, config?.instanceUrl, config?.apiUrl, customDomainUrl].some(
    (url) => url && URL.canParse(url) && new URL(url).origin === origin,
  )
