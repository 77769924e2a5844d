import { createAtom } from 'mobx'
import { authorizationService } from '~/platform/session/current-user'

const longestHistory = 5

/** Whoever draws the list as an observer draws it again when it changes. */
const history = createAtom('recent keywords')

/** What the signed-in person has searched for on this device, for every search field. */
export const browseSearchService = {
  /** The newest comes first. */
  getUserRecentSearchHistory(): string[] {
    history.reportObserved()
    try {
      const stored: unknown = JSON.parse(localStorage.getItem(storageKey()) ?? '[]')
      return Array.isArray(stored) ? stored.filter((one) => typeof one === 'string').slice(0, longestHistory) : []
    } catch {
      return []
    }
  },

  saveRecentSearch(keyword: string): void {
    if (!keyword) return
    const others = browseSearchService.getUserRecentSearchHistory().filter((one) => one !== keyword)
    write([keyword, ...others].slice(0, longestHistory))
  },

  clearUserRecentSearchHistory: (): void => write([]),
}

const storageKey = () => `${authorizationService.getCurrentUser()?.id}-search-keywords`

function write(keywords: string[]): void {
  localStorage.setItem(storageKey(), JSON.stringify(keywords))
  history.reportChanged()
}
