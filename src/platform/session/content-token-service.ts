import { onComingBack } from '~/platform/browser/coming-back'
import { encodeValue } from '~/platform/requests/address'
import { isRecord } from '~/platform/records'
import { authorizationService } from './authorization-service'
import type { TokenSet } from './login-record'
import type { SubjectTokens } from './token-exchange'

/** A content that is about to be shown somewhere. Only cards can ask for tokens of their own. */
export interface ContentToShow {
  id: string
  /** The small type word: "card". */
  type: string
  url?: string
  /** Where it is shown, such as "preview". */
  context?: string
  metadata?: { key: string; value: string }[]
  /** "Content" unless said. */
  subjectType?: string
}

export interface TokenInfo {
  id: string
  context?: string
  originalUrl?: string
  /** The address to show. It carries the tokens, unless the card wants them by window message. */
  url: string
  /** Seconds. */
  expiresIn?: number
  expiresAt?: Date
  brenvaleToken?: Pick<TokenSet, 'accessToken' | 'refreshToken' | 'idToken'>
}

type Callback = (info: TokenInfo) => void

interface Subscriber {
  content: ContentToShow
  callbacks: Callback[]
  timer?: ReturnType<typeof setTimeout>
}

interface Issued {
  tokens: SubjectTokens
  /** Some time before the tokens really run out. */
  expiresAt: number
}

const issued = new Map<string, Issued>()
const underWay = new Map<string, Promise<Issued>>()
const subscribers = new Map<string, Subscriber>()

/** Gives the cards that ask for it tokens of the signed-in person, and keeps them fresh while they are on show. */
export const contentTokenService = {
  /** With `ignoreMetadata` any content gets tokens, not only a card that asks for them. */
  async generateTokenInfo(content: ContentToShow | undefined, ignoreMetadata = false): Promise<TokenInfo> {
    if (!content) throw new Error('Content is undefined.')
    const { id, context, url = '' } = content
    const info: TokenInfo = { id, context, originalUrl: content.url, url }
    if (!ignoreMetadata && !asksForTokens(content)) return info

    const { tokens, expiresAt } = await getTokens(content)
    const { accessToken, idToken, refreshToken } = tokens
    return {
      ...info,
      url: takesMessages(content) ? url : withTokens(url, { accessToken, idToken, refreshToken }),
      expiresIn: secondsUntil(expiresAt),
      expiresAt: new Date(expiresAt),
      brenvaleToken: { accessToken, refreshToken, idToken },
    }
  },

  /** The callback hears of every new set, until it unsubscribes. A card that asks for none is answered once. */
  async subscribe(content: ContentToShow, callback: Callback): Promise<TokenInfo> {
    if (!content?.id || !callback) throw new Error('Parameters is invalid.')
    if (!asksForTokens(content)) return contentTokenService.generateTokenInfo(content)

    const key = keyOf(content)
    const subscriber = subscribers.get(key) ?? { content, callbacks: [] }
    subscriber.callbacks = [...subscriber.callbacks.filter((one) => one !== callback), callback]
    subscribers.set(key, subscriber)
    return announce(subscriber)
  },

  unsubscribe(content: ContentToShow | undefined, callback: Callback): void {
    const subscriber = content && subscribers.get(keyOf(content))
    if (subscriber) removeCallback(subscriber, callback)
  },

  /** Takes the callback away from every content. */
  clearSubscription(callback: Callback): void {
    subscribers.forEach((subscriber) => removeCallback(subscriber, callback))
  },
}

const keyOf = ({ id, context = '' }: ContentToShow) => `${id} ${context}`

/** Whether a card names scopes for where it is shown, or for everywhere. */
function asksForTokens({ type, context = 'default', metadata = [] }: ContentToShow): boolean {
  const scopes = metadata
    .filter(({ key }) => key === 'context.brenvalescopes' || key === 'context.cloudscopes')
    .map(({ value }) => readScopes(value))
  return type === 'card' && scopes.some((one) => String((one[context] || one.default) ?? '').trim() !== '')
}

function readScopes(json: string): Record<string, unknown> {
  try {
    const scopes: unknown = JSON.parse(json)
    return isRecord(scopes) ? scopes : {}
  } catch {
    return {}
  }
}

const takesMessages = ({ type, metadata = [] }: ContentToShow) =>
  type === 'card' &&
  metadata.some(({ key, value }) => key === 'context.usepostmessagefortokentransfer' && value === 'true')

function withTokens(url: string, tokens: Record<string, string | undefined>): string {
  if (!url) return url
  const pairs = Object.entries(tokens).map(([key, value]) => value && `${key}=${encodeValue(value)}`)
  return `${url}${url.indexOf('?') > 0 ? '&' : '?'}${pairs.filter(Boolean).join('&')}`
}

/** Those that are still good, or new ones. Who asks at the same time gets the same. */
function getTokens(content: ContentToShow): Promise<Issued> {
  const key = keyOf(content)
  const known = issued.get(key)
  if (known && secondsUntil(known.expiresAt) > 0) return Promise.resolve(known)

  const creation = underWay.get(key) ?? create(content).finally(() => underWay.delete(key))
  underWay.set(key, creation)
  return creation
}

async function create(content: ContentToShow): Promise<Issued> {
  const { id, subjectType = 'Content', context } = content
  const tokens = await authorizationService.createBrenvaleToken(id, subjectType, context)
  const seconds = tokens.expiresIn > margin ? tokens.expiresIn - margin : tokens.expiresIn / 2
  const created = { tokens, expiresAt: Date.now() + seconds * 1000 }
  issued.set(keyOf(content), created)
  return created
}

/** Seconds for which tokens are replaced before they run out. */
const margin = 500

const secondsUntil = (time: number) => Math.round((time - Date.now()) / 1000)

async function announce(subscriber: Subscriber): Promise<TokenInfo> {
  const info = await contentTokenService.generateTokenInfo(subscriber.content)
  subscriber.callbacks.forEach((callback) => callback(info))
  renewAfter(subscriber, (info.expiresIn ?? 0) * 1000)
  return info
}

// While a device sleeps no timer runs, but tokens do run out.
onComingBack(() => {
  for (const subscriber of subscribers.values()) {
    const known = issued.get(keyOf(subscriber.content))
    if (known && secondsUntil(known.expiresAt) <= 0) renewAfter(subscriber, 0)
  }
})

/** A renewal that fails is tried again soon, and then less and less often: the card on show needs it. */
function renewAfter(subscriber: Subscriber, delay: number, pause = 5000): void {
  clearTimeout(subscriber.timer)
  if (subscriber.callbacks.length === 0) return
  subscriber.timer = setTimeout(
    () => {
      announce(subscriber).catch(() => renewAfter(subscriber, pause, Math.min(pause * 2, longestPause)))
    },
    Math.max(delay, 1000),
  )
}

const longestPause = 300_000

function removeCallback(subscriber: Subscriber, callback: Callback): void {
  subscriber.callbacks = subscriber.callbacks.filter((one) => one !== callback)
  if (subscriber.callbacks.length > 0) return
  clearTimeout(subscriber.timer)
  subscribers.delete(keyOf(subscriber.content))
}
