import { PostEnums } from '~/platform/enums/post-enums'
import { type Criteria, criteriaHelper } from '~/platform/requests/criteria'
import { typesOfKinds } from '../post-filter'

interface PlaceOfPosts {
  /** "all" for the whole organisation. */
  locationId?: string
  isFeatured?: boolean
}

/**
 * For the console's list of posts. It always says which states it wants: then the server answers what the person may
 * change, also drafts. Otherwise it would answer what they read.
 */
export function buildGetPostsCriteria(criteria: Criteria, { locationId, isFeatured }: PlaceOfPosts): Criteria {
  const kinds = criteriaHelper.getFilterValue(criteria, 'postTypes')
  return criteriaHelper.withFilters(criteria, {
    ...(typeof kinds === 'string' && { postTypes: typesOfKinds(kinds) }),
    status: criteriaHelper.getFilterValue(criteria, 'status', Object.values(PostEnums.Status)),
    locationids: locationId === 'all' ? undefined : locationId,
    ispromoted: isFeatured || undefined,
  })
}
