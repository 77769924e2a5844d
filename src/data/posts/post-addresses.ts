import { FeedEnums } from '~/platform/enums/feed-enums'
import { address, type Address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import type { FeedPost } from './post'

const { Page, Story, Praise, Content, Event, Poll, Question } = FeedEnums.PostType

/**
 * Where a post is featured and removed. The feed shows posts of all types, but each is changed through the service of its
 * own.
 */
export function addressOfPost({ id, postType }: Pick<FeedPost, 'id' | 'postType'>): Address {
  switch (postType) {
    case Page:
      return address`${configurationService.getPageUrl()}/pages/${id}`
    case Story:
      return address`${configurationService.getStoryUrl()}/stories/${id}`
    case Praise:
      return address`${configurationService.getPraiseUrl()}/praises/${id}`
    case Poll:
      return address`${configurationService.getPollUrl()}/polls/${id}`
    case Question:
      return address`${configurationService.getPollUrl()}/questions/${id}`
    case Content:
    case Event:
      return address`${configurationService.getContentFeedUrl()}/posts/${id}`
    default:
      return address`${configurationService.getUserPostUrl()}/posts/${id}`
  }
}
