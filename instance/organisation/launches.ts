import type { IntegrationSessionData } from '~/platform/hosts/integration-details'
import { jonas, maya } from './people'

interface Launch {
  session: IntegrationSessionData
  /** Whom the code signs in. Without anybody, it is for visitors. */
  personId?: string
  /** Why the server turns this code down. */
  refusal?: string
}

/**
 * The authorisation codes with which outside products send people here, such as
 * /console/?authorizationCode=book-a-room&integrationType=outlookplugin. These work again and again.
 */
export const launches: Record<string, Launch> = {
  'book-a-room': { session: { type: 'outlookplugin', action: 'crossLaunchPluginPlaces' }, personId: jonas.id },
  'read-the-news': {
    session: { type: 'microsoftteamsemployeeapp', action: 'crossLaunchEmployeeApp' },
    personId: jonas.id,
  },
  'set-up-calendars': { session: { type: 'outlookplugin', action: 'setup' }, personId: maya.id },
  'set-up-screens': { session: { type: 'webexcontrolhub', action: 'setup' }, personId: maya.id },
  'hand-over-screens': {
    session: { type: 'webexcontrolhub', action: 'crossLaunchDeviceManagement' },
    personId: maya.id,
  },
  'come-and-visit': {
    session: {
      type: 'visitormanagement',
      action: 'crossLaunchVisitorPreRegistration',
      visitorId: 'visitor-1',
      invitationEventId: 'invitation-1',
    },
  },
  'not-linked': { session: { type: 'outlookplugin' }, refusal: 'UserNotLinked' },
}
