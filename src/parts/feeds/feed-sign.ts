import type { Feed } from '~/data/feeds/feed'

/** The sign that somebody has chosen for a topic or a community, to be painted in its colour. */
export function feedSign({ channel }: Pick<Feed, 'channel'>): string | undefined {
  const address = channel?.additionalInfo?.icon?.contentUrl ?? ''
  return /images\/space-icons\/.+$/.exec(address)?.[0]
}
