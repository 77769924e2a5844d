import { feedConfigurationClient } from '~/data/feeds/feed-configuration-client'
import type { Task } from '~/platform/requests/task'
import type { Language } from '~/platform/texts/languages-helper'
import { byLabel } from '~/platform/texts/order'

/** The languages into which posts may be translated, by their names. */
export const readLanguages = (): Task<Language[]> =>
  feedConfigurationClient.getEnabledLanguages(true).map((languages) => languages.toSorted(byLabel))
