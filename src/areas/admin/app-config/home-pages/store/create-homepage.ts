import type { Homepage } from '~/data/theme/homepage'
import { homepageHelper } from '~/data/theme/homepage-helper'
import { themeService } from '~/data/theme/theme-service'
import { isWithoutAnswer, unlessDone } from '~/platform/requests/lost-answers'
import { isNotFound } from '~/platform/requests/request-service'
import { startEditing, toSavedParts } from './edited-homepage'
import { toRequest } from './save-homepage'

/**
 * Gives a place a home page of its own, which counts at once. It begins with what people there see now, or like the one with
 * the id `copyFromId`.
 */
export async function createHomepage(locationId: string, copyFromId?: string): Promise<Pick<Homepage, 'id'>> {
  const creation = copyFromId
    ? themeService.copyHomepage(copyFromId, locationId)
    : themeService.createHomepage({
        ...toRequest(toSavedParts(startEditing(await readWhatPeopleSee(locationId)))),
        locationId,
      })
  return unlessDone(
    creation.map((answer) => (answer as { result: Pick<Homepage, 'id'> }).result),
    async (failure) => {
      // A place has one at most. What somebody else has made there meanwhile is no copy.
      if (copyFromId && !isWithoutAnswer(failure)) return undefined
      const { items } = await themeService.getHomepages({ filters: [{ key: 'locationId', value: locationId }] })
      return items.find((homepage) => homepage.locationId === locationId)
    },
  )
}

async function readWhatPeopleSee(locationId: string): Promise<Homepage> {
  try {
    return (await themeService.getHomepagePreview(locationId)) ?? homepageHelper.getDefaultHomepageConfig()
  } catch (failure) {
    if (isNotFound(failure)) return homepageHelper.getDefaultHomepageConfig()
    throw failure
  }
}
