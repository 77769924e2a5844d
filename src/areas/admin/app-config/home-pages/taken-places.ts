import { homepageHelper } from '~/data/theme/homepage-helper'
import { useLoaded } from '~/kit/layout/use-loaded'
import type { NetworkTreeOptions } from '~/parts/locations/arrange-networks'
import { t } from '~/platform/texts/texts'

/** Where a home page can go: to places that one looks after, and that have none yet. The tree doesn't wait for that. */
export function useFreePlaces(ownLocationId?: string): NetworkTreeOptions {
  const { result: taken = [] } = useLoaded(homepageHelper.getExistingHomepageLocationIds)
  return {
    changeableOnly: true,
    excludeNetworks: taken.filter((id) => id !== ownLocationId),
    disabledTooltip: t('APPCONFIG.HOMEPAGE.TAKEN', 'It has a home page, or isn’t yours to look after.'),
  }
}
