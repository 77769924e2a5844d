import { accountOf } from '../core/accounts'
import type { Call } from '../core/service'
import { isFor } from '../people/targets'
import { sectionMenu } from './section-menu'

/** Whether the menu of whoever asks has a section. Older accounts have all. */
export function hasSection(key: string, { data, me }: Pick<Call, 'data' | 'me'>): boolean {
  if (accountOf(me, data).hasOlderTheme) return true
  const section = sectionMenu(data).settings.find((one) => one.key === key)
  return section !== undefined && !section.isDisabled && isFor(section.rules?.[0]?.criteria, me, data)
}
