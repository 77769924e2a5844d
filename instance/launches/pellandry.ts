import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { jonas, maya } from '../people/pellandry'
import { launch, type Launch } from './launch'

const launches: Launch[] = [
  launch('book-a-room', { type: 'outlookplugin', action: 'crossLaunchPluginPlaces' }, jonas.id),
  launch('find-the-room', { type: 'gcalplugin', action: 'crossLaunchPluginPlaces' }, maya.id),
  // Has never opened the client beside her calendar.
  {
    ...launch('plan-the-menu', { type: 'outlookplugin', action: 'crossLaunchPluginPlaces' }),
    refusal: 'UserNotLinked',
  },
  launch('read-the-news', { type: 'microsoftteamsemployeeapp', action: 'crossLaunchEmployeeApp' }, jonas.id),
  launch('set-up-calendars', { type: 'outlookplugin', action: 'setup' }, maya.id),
  { ...launch('set-up-screens', { type: 'webexcontrolhub', action: 'setup' }), isLinking: true },
  {
    ...launch('hand-over-screens', { type: 'webexcontrolhub', action: 'crossLaunchDeviceManagement' }),
    isLinking: true,
  },
  launch('come-and-visit', {
    type: 'visitormanagement',
    action: 'crossLaunchVisitorPreRegistration',
    visitorId: idOf('visitor Elif Sarı'),
    invitationEventId: idOf('visit Tiles for the new kitchens'),
  }),
  { ...launch('not-linked', { type: 'outlookplugin' }), refusal: 'UserNotLinked' },
  { ...launch('left-the-house', { type: 'outlookplugin' }), refusal: 'UserInactive' },
]

export const records: Organisation = { launches }
