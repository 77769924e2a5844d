import type { FeedPost } from '~/data/posts/post'
import { hasPostingPlace } from '~/data/posts/posting-places'
import { type ShareboxProperties, shareboxTypes, type ShareboxType } from '~/data/posts/sharebox'
import { isCommunity } from '~/data/posts/writing/post-targets'
import type { PostTarget } from '~/data/posts/writing/written-post'
import { FeedEnums } from '~/platform/enums/feed-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import { permissionHelper } from '~/platform/permissions/permission-helper'

const { Community, Playlist } = FeedEnums.FeedSubType

/** What a place lists among those that it takes. A "post" is one of several, by what it shows. */
const postTypes: Record<ShareboxType, FeedPost['postType'][]> = {
  post: ['Text', 'Image', 'Video', 'MediaCollection'],
  question: ['Question'],
  poll: ['Poll'],
  event: ['Event'],
  praise: ['Praise'],
}

/** What the composer offers, as far as its caller has settled that. */
export function getTypes({ instance, type, ...flags }: ShareboxProperties): ShareboxType[] {
  if (type) return [type]
  if (instance === 'channelGroups') return ['post', 'event']
  if (instance !== 'places') return [...shareboxTypes]
  const isEnabled: Record<ShareboxType, boolean | undefined> = {
    post: flags.isPostEnabled,
    question: flags.isQuestionEnabled,
    poll: flags.isPollEnabled,
    event: flags.isEventEnabled,
    praise: flags.isPraisedEnabled,
  }
  return shareboxTypes.filter((one) => isEnabled[one] !== false)
}

/** Which feeds take such a post. Polls and praise are for communities, and so is all that people without a role write. */
export const getFeedTypes = (type: ShareboxType): ValueOf<typeof FeedEnums.FeedSubType>[] =>
  type === 'poll' || type === 'praise' || (type === 'event' && permissionHelper.isBasicUser())
    ? [Community]
    : [Community, Playlist]

/** Whether a post of this kind can stand there. */
export const takesType = (place: PostTarget, type: ShareboxType): boolean =>
  (isCommunity(place) || getFeedTypes(type).includes(Playlist)) &&
  (place.postTypes ?? postTypes[type]).some((one) => postTypes[type].some((known) => known === one))

/** Those of the kinds for which the person has any place. One that can't be asked for now counts. */
export async function findPossibleTypes(types: readonly ShareboxType[]): Promise<ShareboxType[]> {
  const answers = await Promise.all(
    types.map((type) =>
      hasPostingPlace({ postTypes: postTypes[type], feedTypes: getFeedTypes(type) }).catch(() => true),
    ),
  )
  return types.filter((_, index) => answers[index])
}
