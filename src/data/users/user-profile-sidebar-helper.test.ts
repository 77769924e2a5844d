// @vitest-environment node
import { expect, test } from 'vitest'
import { openDialogs, registerDialogs } from '~/platform/dialogs'
import { userMapper } from './user-mapper'
import { userProfileSidebarHelper as sidebars } from './user-profile-sidebar-helper'

// The drawer draws nothing, as the test only looks at the stack and the promises.
registerDialogs({ userProfileSidebarModal: async () => ({ default: () => null }) })
const user = userMapper.mapUser({ id: '1', name: 'Maya Okafor' })

test('drawers close one by one, or all together after a click beside them', async () => {
  expect(sidebars.closeSidebar()).toBe(false)
  const settings = sidebars.openSettingsSidebar(user)
  const language = sidebars.openLanguageSidebar(user)
  expect(sidebars.closeSidebar()).toBe(true)
  await expect(language).rejects.toBeUndefined()
  expect(openDialogs).toHaveLength(1)

  const others = [sidebars.openLandingViewSidebar(user), sidebars.openTemperatureUnitSidebar(user)]
  // Escape takes only the top drawer: of settings, landing view and temperature unit, the first
  // two stay open.
  await openDialogs.at(-1)?.props.dismiss('escape key press')
  await expect(others[1]).rejects.toBeUndefined()
  expect(openDialogs).toHaveLength(2)

  // A click on the backdrop empties the whole stack, so both waiting promises reject and
  // `closeSidebar` finds nothing more to close.
  await openDialogs.at(-1)?.props.dismiss('backdrop click')
  await expect(others[0]).rejects.toBeUndefined()
  await expect(settings).rejects.toBeUndefined()
  expect(openDialogs).toHaveLength(0)
  expect(sidebars.closeSidebar()).toBe(false)
})
