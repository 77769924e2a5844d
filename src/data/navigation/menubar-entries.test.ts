/*
 * Checks which entries the fixed menu offers and which of them a state belongs to. The first table
 * switches sections, features and reservation settings on or off and compares the entries' names
 * in order. The second looks up states in a menu with nearly everything on. Features live in a
 * shared service, so they are set before the entries are listed and cleared after each test.
 */
import { afterEach, expect, test } from 'vitest'
import { appLinksMapper } from '~/data/app-links/app-links-mapper'
import type { PortalSection } from '~/data/theme/theme'
import { FeatureEnums } from '~/platform/enums/feature-enums'
import { featureService } from '~/platform/features/feature-service'
import { holdAccessToken } from '~/testing/access-token'
import { findMenubarEntry, listMenubarEntries, type MenubarGround } from './menubar-entries'

const { PortalModuleContent, ModuleReservations } = FeatureEnums.Feature
const rooms = { isWorkspaceReservationEnabled: true }
const guests = { isVisitorReservationEnabled: true }
const appLinks = [appLinksMapper.mapAppLink({ id: '42', name: 'Payslips' })]

afterEach(() => featureService.clearFeatures())

/** The menu of an account with these sections. */
function listEntries(sections: string, ground: Partial<MenubarGround> = {}) {
  // Compares whole names, so a section that isn't in the string is off.
  const isOn = (name: PortalSection) => ({ isEnabled: sections.split(' ').includes(name) })
  return listMenubarEntries({
    sections: {
      home: isOn('home'),
      channels: isOn('channels'),
      events: isOn('events'),
      videos: isOn('videos'),
      reservations: isOn('reservations'),
      visitors: isOn('visitors'),
      concierge: isOn('concierge'),
      appLinks: isOn('appLinks'),
    },
    isConcierge: false,
    appLinks: [],
    ...ground,
  })
}

const everything = 'home channels events videos reservations visitors concierge appLinks'

// With every section on but no reservation settings, places, reservations, visitors and concierge
// stay out. Switching off `ModuleReservations` removes places and reservations but leaves
// visitors, which depend on their section and setting alone. Concierge needs both the person's
// grant and something that can be reserved.
test.each<[sections: string, ground: Partial<MenubarGround> & { off?: string }, names: string]>([
  [everything, {}, 'home channels events videos apps'],
  [everything, { off: PortalModuleContent }, 'events apps'],
  ['reservations visitors', { reservations: rooms }, 'places reservations'],
  ['reservations visitors', { reservations: { ...rooms, ...guests }, off: ModuleReservations }, 'visitors'],
  ['concierge', { isConcierge: true }, ''],
  ['concierge', { isConcierge: true, reservations: guests }, 'concierge'],
  ['concierge', { reservations: guests }, ''],
  ['events appLinks', { appLinks }, 'events browse.applinks.app.42 apps'],
])('with %s on and %o, the menu is "%s"', async (sections, { off, ...ground }, names) => {
  // Only an explicit false turns these features off, so the empty object leaves them on. The
  // refresh has to finish before the entries are listed.
  holdAccessToken({ features: off ? { [off]: false } : {} })
  await featureService.refreshFeatures()
  const entries = listEntries(sections, ground)
  expect(entries.map(({ name }) => name).join(' ')).toBe(names)
})

// A state that matches no family, such as `browse.userprofile`, falls back to home.
// `browse.mychannels` has a family but no entry, so it gives undefined. Link 43 isn't in the menu,
// so its page counts as part of apps.
test.each([
  ['browse', 'home'],
  ['browse.group', 'channels'],
  ['browse.events.article', 'events'],
  ['browse.eventdirectory', 'events'],
  ['browse.reservations.day', 'reservations'],
  ['browse.userprofile', 'home'],
  ['browse.mychannels', undefined],
  ['browse.applinks', 'apps'],
  ['browse.applinks.inline', 'browse.applinks.app.42', '42'],
  ['browse.applinks.inline', 'apps', '43'],
])('somebody at %s is in %s', (state, name, id?: string) => {
  const entries = listEntries(everything, { reservations: { ...rooms, ...guests }, appLinks })
  expect(findMenubarEntry(entries, state, id)?.name).toBe(name)
})
