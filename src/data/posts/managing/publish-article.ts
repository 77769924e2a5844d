import type { Page } from '~/data/pages/page'
import { pageApiService } from '~/data/pages/page-api-service'
import { storyApiService } from '~/data/pages/story-api-service'
import { PostEnums } from '~/platform/enums/post-enums'

type ChosenFeeds = readonly { id: string }[]

/** Publishes a page for everybody whom its topics reach, and those that are added to them. */
export async function doPublishPage(id: string, chosen: ChosenFeeds): Promise<void> {
  const topicIds = chosen.length > 0 && addFeeds(await pageApiService.getPage(id), chosen)
  if (topicIds) await pageApiService.updatePageTopics(id, { topicIds })
  await pageApiService.patchPage(id, atOnce)
}

/** The same for a story and its feeds. */
export async function doPublishStory(id: string, chosen: ChosenFeeds): Promise<void> {
  const feedIds = chosen.length > 0 && addFeeds(await storyApiService.getStory(id), chosen)
  if (feedIds) await storyApiService.updateStoryFeeds(id, { feedIds })
  await storyApiService.patchStory(id, atOnce)
}

/** An old window would still hold, and keep a planned or expired one from its readers. */
const atOnce = { status: PostEnums.Status.Published, schedule: null }

/** All that it belongs to from now on. Nothing when it is in the chosen ones already. */
function addFeeds({ feeds }: Pick<Page, 'feeds'>, chosen: ChosenFeeds): string[] | undefined {
  const ids = feeds.map(({ feedId }) => feedId)
  const added = chosen.map(({ id }) => id).filter((id) => !ids.includes(id))
  return added.length > 0 ? [...ids, ...added] : undefined
}
