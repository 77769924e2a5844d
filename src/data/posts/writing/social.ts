import { isSwitchedOn, type SettingEntry, type SettingValue } from '~/data/feeds/feed-configuration'
import { feedConfigurationClient } from '~/data/feeds/feed-configuration-client'
import type { SocialChoices, SocialSettings } from '../post'

/** What an author may settle about a post: whether people react, share and comment. */
export type SocialOptions = Partial<Record<'reaction' | 'share' | 'comment', SocialOption>>

interface SocialOption {
  /** As it is sent. "Undefined" leaves it to the feed. */
  choice: 'Undefined' | SettingValue
  /** What that means now. */
  isOn: boolean
}

/** Only what the feed leaves to authors: what is always on, or always off there, isn't theirs. */
export async function readSocialOptions(feedId: string, own: Partial<SocialSettings> = {}): Promise<SocialOptions> {
  const feed = await feedConfigurationClient.getFeedConfiguration(feedId)
  const options: SocialOptions = {}
  for (const name of ['reaction', 'share', 'comment'] as const) {
    const setting = feed[name]
    const isOpen = setting?.currentValue === 'On' || setting?.currentValue === 'Off'
    if (isOpen)
      options[name] = { choice: getSocialOption(own[name] ?? setting), isOn: isSwitchedOn(own[name] ?? setting) }
  }
  return options
}

export function getSocialOption(setting: Pick<SettingEntry, 'value' | 'currentValue'> | undefined) {
  if (setting?.currentValue === 'AlwaysOn') return 'On'
  if (setting?.currentValue === 'AlwaysOff') return 'Off'
  return setting?.value ?? 'Undefined'
}

/** Nothing when the feed settles all of it. */
export function writeSocialOptions(options: SocialOptions): SocialChoices | null {
  const chosen = Object.entries(options).map(([name, { choice }]) => [name, choice])
  return chosen.length > 0 ? Object.fromEntries(chosen) : null
}
