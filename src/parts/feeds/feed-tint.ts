import { cssColorOf } from '~/kit/styles/color'

interface TintedFeed {
  id: string
  /** As feeds store it: "#FF3E7CB1". */
  iconColor?: string
  channelGroup?: { backgroundColor?: string }
}

/** The colour by which people know a feed: its own, or one of a few that stays with it. */
export function feedTint(feed: TintedFeed | undefined): string | undefined {
  if (!feed) return undefined
  const ownColor = feed.iconColor || feed.channelGroup?.backgroundColor
  if (ownColor) return cssColorOf(ownColor)
  return steadyTint(feed.id)
}

/** One of a few colours, always the same for a record. */
export function steadyTint(id: string): string | undefined {
  const sum = [...id].reduce((total, letter) => (total * 17 + letter.charCodeAt(0)) % 9973, 0)
  return tints[sum % tints.length]
}

const tints = ['#e0982a', '#b5533c', '#cf5a3c', '#3e7cb1', '#8a5fb0', '#3f8c6d', '#2e8c93', '#a8527a']
