import { createAtom } from 'mobx'
import { authorizationService } from '~/platform/session/authorization-service'
import { deviceRecord } from '~/platform/storage/device-record'

const longestHistory = 5

/** Whoever draws the list as an observer draws it again when it changes. */
const history = createAtom('recent keywords')

const keywords = deviceRecord('searches', () => `${authorizationService.getCurrentUser()?.id}-search-keywords`)

/** What the signed-in person has searched for on this device, for every search field. */
export const browseSearchService = {
  /** The newest comes first. */
  getUserRecentSearchHistory(): string[] {
    history.reportObserved()
    const stored = keywords.read()
    return Array.isArray(stored) ? stored.filter((one) => typeof one === 'string').slice(0, longestHistory) : []
  },

  saveRecentSearch(keyword: string): void {
    if (!keyword) return
    const others = browseSearchService.getUserRecentSearchHistory().filter((one) => one !== keyword)
    write([keyword, ...others].slice(0, longestHistory))
  },

  removeRecentSearch: (keyword: string): void =>
    write(browseSearchService.getUserRecentSearchHistory().filter((one) => one !== keyword)),

  clearUserRecentSearchHistory: (): void => write([]),
}

function write(next: string[]): void {
  keywords.write(next)
  history.reportChanged()
}
