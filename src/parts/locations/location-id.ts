import { allLocationsId } from './arrange-networks'
import { sessionService } from '~/platform/session/session-service'

/** "All Locations" are those below the one where somebody is signed in. */
export const toLocationId = (chosenId: string): string =>
  chosenId === allLocationsId ? String(sessionService.getUserSession().currentNetworkId) : chosenId
