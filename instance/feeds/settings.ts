import type { SettingEntry } from '~/data/feeds/feed-configuration'
import type { SocialChoices, SocialSettings } from '~/data/posts/post'
import type { Data } from '../core/data'
import { contentFeedConfiguration } from './content-feed-configuration'

/** What the whole account has settled, for feeds and posts that don't. */
export function accountChoices(data: Data): SocialChoices {
  const { reaction, share, comment } = contentFeedConfiguration(data)
  return {
    reaction: reaction?.currentValue ?? 'On',
    share: share?.currentValue ?? 'On',
    comment: comment?.currentValue ?? 'On',
  }
}

type Choice = SocialChoices[keyof SocialChoices]

/** What holds for a post or a feed: what is chosen there, or else in the next one above, or else "On". */
export const settingsOf = (own: SocialChoices = {}, ...above: (SocialChoices | undefined)[]): SocialSettings => {
  const entry = (name: keyof SocialChoices) => showSetting(own[name], ...above.map((choices) => choices?.[name]))
  return { reaction: entry('reaction'), share: entry('share'), comment: entry('comment') }
}

export function showSetting(value: Choice = 'Undefined', ...above: Choice[]): SettingEntry {
  const settled = above.filter((choice) => choice !== undefined && choice !== 'Undefined')
  // Who is above may fix a setting for all below.
  const fixed = settled.findLast((choice) => choice.startsWith('Always'))
  const inherited = fixed ?? settled[0] ?? 'On'
  const isReadOnly = fixed !== undefined
  const isInherited = isReadOnly || value === 'Undefined'
  return { value, currentValue: isInherited ? inherited : value, defaultValue: inherited, isReadOnly }
}

/** What was sent may be a plain value, or an entry as it was answered. */
export const plainValue = (sent: unknown): Choice => {
  const value = typeof sent === 'object' && sent !== null && 'value' in sent ? sent.value : sent
  return value as Choice
}

/** Only those settings that were sent. */
export const plainValues = (sent: SocialChoices): SocialChoices =>
  Object.fromEntries(Object.entries(sent).map(([name, value]) => [name, plainValue(value)]))
