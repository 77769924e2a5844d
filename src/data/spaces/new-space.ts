import type { NewCommunity } from '~/data/feeds/community'
import { communityApiService } from '~/data/feeds/community-api-service'
import type { NewTopic } from '~/data/feeds/topic'
import { topicApiService } from '~/data/feeds/topic-api-service'
import { pageEvents } from '~/data/pages/page-events'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import type { Task } from '~/platform/requests/task'
import type { NewSpace } from './space'

/** What people say of a space that they begin. What is missing is left to the server. */
export type SpaceDetails = Pick<
  NewTopic,
  | 'name'
  | 'description'
  | 'networkId'
  | 'privacyType'
  | 'iconColor'
  | 'thumbnailURL'
  | 'customThumbnailResourceId'
  | 'categoryId'
> &
  Pick<NewCommunity, 'membershipMode'>

/** Makes no second one when only the answer got lost. */
export function createSpace(
  type: 'Topic' | 'Community',
  { categoryId, membershipMode, ...details }: SpaceDetails,
): Task<NewSpace> {
  const creation: Task<{ id: string }> =
    type === 'Topic'
      ? topicApiService.createTopic({ ...details, categoryId })
      : communityApiService.createCommunity({ ...details, membershipMode })
  return creation.map(({ id }) => {
    const { TopicUpdate } = ConsoleEventEnums.Pages
    pageEvents.fireEvent({ type: TopicUpdate, state: 'success', items: [{ id }] })
    return { id, type }
  })
}
