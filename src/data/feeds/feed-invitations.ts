import { FeedEnums } from '~/platform/enums/feed-enums'
import { PagesEnums } from '~/platform/enums/pages-enums'
import type { Task } from '~/platform/requests/task'
import { communityApiService } from './community-api-service'
import type { Feed } from './feed'
import { topicApiService } from './topic-api-service'

/** Communities ask people whether they want to come; topics are for them from then on. */
export const invitePeople = (
  { id, subType }: Pick<Feed, 'id' | 'subType'>,
  people: readonly { id: string; name: string }[],
): Task<unknown> =>
  subType === FeedEnums.FeedSubType.Topic
    ? topicApiService.changeAudience(id, {
        before: [],
        after: people.map((person) => ({
          targetId: person.id,
          targetType: PagesEnums.TargetType.User,
          name: person.name,
        })),
      })
    : communityApiService.inviteUsers(
        id,
        people.map((person) => person.id),
      )
