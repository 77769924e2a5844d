import type { Mention, MentionResource } from '~/data/mentions/mention-api-service'
import { userProfileHelper } from '~/data/users/user-profile-helper'
import { RAZEnums, type ErrorType } from '~/platform/enums/raz-enums'
import { routerService } from '~/platform/router/router'
import { recordStates as to } from './record-links'

const { NotFound, Unauthorized } = RAZEnums.ErrorType

/** Leads to what a post mentions, or to the page that says why not. */
export const mentionHelper = {
  goToMention: (mention: Pick<Mention, 'resource'> | null | undefined) =>
    mention?.resource?.type ? mentionHelper.goToMentionResource(mention.resource) : goToError(NotFound),

  goToMentionResource({ id, type = '', currentUserHasAccess, isDeleted, metadata }: MentionResource) {
    if (!currentUserHasAccess) return goToError(Unauthorized)
    if (isDeleted) return goToError(NotFound)
    const kind = type.toLowerCase()
    if (kind === 'user') return userProfileHelper.goToUserProfile(id)
    if (kind === 'event') return routerService.goTo(to.event(id))
    if (kind === 'feed') return routerService.goTo(toFeed(metadata?.subType)(id))
    const isPublished = metadata?.publishStatus === 'Published'
    return isPublished && (kind === 'page' || kind === 'story') ? routerService.goTo(to[kind](id)) : goToError(NotFound)
  },
}

function toFeed(subType = '') {
  const kind = subType.toLowerCase()
  return kind === 'community' || kind === 'topic' ? to[kind] : to.channel
}

const goToError = (code: ErrorType) => routerService.goTo({ state: 'error', params: { code } })
