import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { withQuery, type Address } from '~/platform/requests/address'
import { criteriaHelper, type Criteria, type Filters } from '~/platform/requests/criteria'
import { configurationService } from '~/platform/requests/configuration-service'

/** What all requests about feeds and their posts have in common. */

export const contentFeed = configurationService.getContentFeedUrl

/** The address of a list. The filters go behind the caller's own, whose criteria stay as they are. */
export function withCriteria(list: Address, criteria: Criteria = {}, filters: Filters = {}): Address {
  return withQuery(list, criteriaHelper.constructCriteriaUrl(criteriaHelper.withFilters(criteria, filters)))
}

/** The same for a list that goes on by cursor: it has no position, and its `cursor` comes last. */
export function withCursor(list: Address, { cursor, ...criteria }: Criteria = {}, filters?: Filters): Address {
  const unplaced = { ...criteria, start: undefined, currentPage: undefined }
  return withQuery(withCriteria(list, unplaced, filters), criteriaHelper.createQueryParamsURL(cursor ? { cursor } : {}))
}

/** A list as a filter; an empty one is none. */
export const anyOf = (values: string[] | undefined): string[] | undefined => (values?.length ? values : undefined)

/** The language in which people read, so that the server answers in it where it can. */
export const inLanguage = (): Filters => ({
  preferredVariation: userPreferenceHelper.getCurrentLanguage() || undefined,
})
