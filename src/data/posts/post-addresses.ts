import { FeedEnums } from '~/platform/enums/feed-enums'
import { address, type Address, type BaseAddress } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import type { FeedPost } from './post'

const { Page, Story, Praise, Content, Event, Poll, Question } = FeedEnums.PostType

/** Where a post is changed, featured and removed. */
export function addressOfPost({ id, postType }: Pick<FeedPost, 'id' | 'postType'>): Address {
  const [service, collection] = findService(postType)
  return address`${service}/${collection}/${id}`
}

/** Where a new one goes. */
export function addressOfPosts(postType?: FeedPost['postType']): Address {
  const [service, collection] = findService(postType)
  return address`${service}/${collection}`
}

/** The feed shows posts of all types, but each type has a service of its own. */
function findService(postType: FeedPost['postType'] | undefined): [BaseAddress, string] {
  switch (postType) {
    case Page:
      return [configurationService.getPageUrl(), 'pages']
    case Story:
      return [configurationService.getStoryUrl(), 'stories']
    case Praise:
      return [configurationService.getPraiseUrl(), 'praises']
    case Poll:
      return [configurationService.getPollUrl(), 'polls']
    case Question:
      return [configurationService.getPollUrl(), 'questions']
    case Content:
    case Event:
      return [configurationService.getContentFeedUrl(), 'posts']
    default:
      return [configurationService.getUserPostUrl(), 'posts']
  }
}
