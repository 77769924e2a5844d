import type { TextMention } from '~/platform/texts/rich-text'
import { routerService } from '~/platform/router/router'

/** How what is mentioned stands right now: see `useBasicResource`. */
interface BasicResource {
  isDeleted: boolean
  currentUserHasAccess: boolean
  isPublished: boolean
  /** "community" or "topic", in any case. */
  spaceType: string
}

/**
 * Where a mention leads. Nothing as long as that isn't known, for what is gone, not out yet or not for this person,
 * and for places, which open beside the text.
 */
export function getResourceHref(
  { resource }: TextMention,
  state: BasicResource | undefined,
  /** Of the person who is mentioned: see `useProfileHref`. */
  profileHref: string | null = null,
): string | null {
  const id = resource?.id
  if (!id || !state?.currentUserHasAccess || state.isDeleted) return null
  switch (resource.type?.toLowerCase()) {
    case 'user':
      return profileHref
    case 'page':
      return state.isPublished ? routerService.getHref('browse.page', { id }) : null
    case 'story':
      return state.isPublished ? routerService.getHref('browse.story', { id }) : null
    case 'event':
      return routerService.getHref('browse.events.article', { pid: id })
    case 'feed':
      return getSpaceHref(id, state.spaceType)
    default:
      return null
  }
}

const getSpaceHref = (id: string, spaceType = ''): string | null =>
  routerService.getHref(spaceStates[spaceType.toLowerCase()] ?? 'browse.channelpage', { id })

const spaceStates: Partial<Record<string, 'browse.community' | 'browse.topic'>> = {
  community: 'browse.community',
  topic: 'browse.topic',
}
