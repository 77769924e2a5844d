import type { Channel } from './channel'

declare module './channel' {
  interface Channel {
    /** The page that everybody can open who knows its address, for as long as it is switched on. */
    webPage?: WebPage
  }
}

interface WebPage {
  key: string
  /** When it was last made anew. It takes a while until it is there. */
  madeAt: string
}

const secondsToMake = 10

/** When the page of a channel is there, or will be. */
export const isReady = ({ madeAt }: WebPage): boolean => Date.parse(madeAt) + secondsToMake * 1000 <= Date.now()

export const hasPageAt = ({ webPage }: Channel, key: string): boolean =>
  webPage !== undefined && webPage.key === key && isReady(webPage)
