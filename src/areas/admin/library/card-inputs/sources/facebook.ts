import { loadScript } from '~/platform/browser/scripts'
import { __env } from '~/platform/environment'
import { isRecord } from '~/platform/records'
import { encodeValue } from '~/platform/requests/address'
import { fetchInTime } from '~/platform/requests/fetch-in-time'
import { t } from '~/platform/texts/texts'

/** A page or a person at Facebook, as a card reads their posts. */
export interface FacebookSourceValue {
  /** "page", or "profile" for somebody's own posts. */
  type: string
  /** The page's name in its address, or the person's own. */
  account: string
  apitoken: string
  appid?: string
  longlivedtoken?: string | null
}

interface Graph {
  name?: string
  access_token?: string
}

/** What the network's own script offers, once it has loaded. */
interface Sdk {
  init(options: { appId: string; xfbml: boolean; version: string }): void
  login(onEnd: () => void, options: { scope: string }): void
  getLoginStatus(
    tell: (status: { authResponse?: { accessToken?: string }; error?: { message?: string } }) => void,
  ): void
}

declare global {
  interface Window {
    FB?: Sdk
    /** Called when the script is ready. */
    fbAsyncInit?(): void
  }
}

/** The page's name, out of its address if need be. Undefined for an address elsewhere. */
export function readPageName(account: string): string | undefined {
  if (!/^https?:\/\//i.test(account)) return account
  return /^https?:\/\/(?:[\w-]+\.)*facebook\.com\/([^/?#]+)/i.exec(account)?.[1]
}

/** Rejects with a text for people when there is no such page, or when it wants another token. */
export const findFacebookPage = (name: string, token: string): Promise<Graph> =>
  askGraph(`/${encodeURIComponent(name)}`, token ? { access_token: token } : {})

/**
 * Lets somebody sign in, and answers who they are, with a token that lasts. The secret of the app is only lent for that.
 */
export async function signInToFacebook(appId: string, secret: string): Promise<{ account: string; token: string }> {
  const { access_token: token = '' } = await askGraph(`/${versionOf()}/oauth/access_token`, {
    grant_type: 'fb_exchange_token',
    client_id: appId,
    client_secret: secret,
    fb_exchange_token: await getShortLivedToken(appId),
  })
  const { name = '' } = await askGraph('/me', { fields: 'name', access_token: token })
  return { account: name, token }
}

const versionOf = () => __env.facebook?.version ?? ''

/** The script knows one app, so another app needs it afresh. */
async function getShortLivedToken(appId: string): Promise<string> {
  const sdk = await loadSdk()
  sdk.init({ appId, xfbml: true, version: versionOf() })
  await new Promise<void>((resolve) => sdk.login(resolve, { scope: 'user_posts,user_photos,user_status' }))
  return new Promise((resolve, reject) =>
    sdk.getLoginStatus(({ authResponse, error }) =>
      authResponse?.accessToken
        ? resolve(authResponse.accessToken)
        : reject(new Error(describeProblem(error?.message))),
    ),
  )
}

async function loadSdk(): Promise<Sdk> {
  document.getElementById('fb-root')?.remove()
  delete window.FB
  const isReady = new Promise<void>((resolve) => (window.fbAsyncInit = resolve))
  await loadScript(new URL(__env.facebook?.sdkUrl ?? '', window.location.href).href).catch(() => {
    throw new Error(describeProblem())
  })
  await isReady
  return window.FB ?? Promise.reject(new Error(describeProblem()))
}

/** Its answers are data whatever their status, and may be about an error. */
async function askGraph(path: string, query: Record<string, string>): Promise<Graph> {
  const pairs = Object.entries(query).map(([name, value]) => `${name}=${encodeValue(value)}`)
  const url = new URL(`${__env.facebook?.graphUrl ?? ''}${path}?${pairs.join('&')}`, window.location.href)
  const answer: unknown = await fetchInTime(url)
    .then((response) => response.json())
    .catch(() => undefined)
  if (!isRecord(answer)) throw new Error(describeProblem())
  const { error } = answer
  if (error) throw new Error(describeProblem(isRecord(error) ? String(error.message ?? '') : ''))
  return answer
}

function describeProblem(message = ''): string {
  if (message.includes('An access token is required')) {
    return t('LIBRARY.CARDS.TOKEN_REQUIRED', 'Access token is required.')
  }
  if (message.includes('Some of the aliases you requested do not exist')) {
    return t('LIBRARY.CARDS.NO_ACCOUNT', 'Account name does not exist.')
  }
  if (message.includes('Cannot query users by their username ')) {
    return t('LIBRARY.CARDS.ONLY_PAGES', 'Cannot query users by their username, use Facebook page only.')
  }
  return message || t('LIBRARY.CARDS.UNKNOWN_ERROR', 'Unknown error')
}
