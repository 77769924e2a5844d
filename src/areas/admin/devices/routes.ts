import { RAZEnums } from '~/platform/enums/raz-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { defineRoutes } from '~/platform/router/route-table'
import type { StateReference } from '~/platform/router/states'
import { sessionService } from '~/platform/session/session-service'
import { t } from '~/platform/texts/texts'

declare module '~/platform/router/states' {
  interface States {
    /** With `openRegisterModal` the list has the form for a new display above it, which begins with the `code`. */
    devices: { openRegisterModal?: boolean | string; code?: string }
    'devices.directory': object
    /** The group, or "all". It also begins with a location, words or filters. */
    'devices.directory.devicelist': {
      groupid?: string
      location?: string
      search?: string
      sort?: string
      status?: string
      devicetype?: string
    }
    /** Takes a `code`, or the word for another way to register. */
    'devices.register': { mode?: string }
    'devices.edit': { id: string; name?: string }
    'devices.settings': object
    'devices.settings.setting': object
    'devices.settings.setting.general': object
  }
}

/** Whoever may not see these pages is led elsewhere, from each to another place. */
const unlessAdministrator = async (): Promise<StateReference | undefined> =>
  permissionHelper.isNetworkAdmin()
    ? undefined
    : {
        state: 'error',
        params: {
          code: RAZEnums.ErrorType.Unauthorized,
          heading: t('DEVICES.FORBIDDEN', "Sorry, you don't have access to the Display extension."),
        },
      }
const toChannelsUnlessAdministrator = async () =>
  permissionHelper.isNetworkAdmin() ? undefined : 'channels.directory.channels'
const toDashboardUnlessOwner = async () => (permissionHelper.isAccountOwner() ? undefined : 'dashboard')

defineRoutes([
  {
    name: 'devices',
    url: '/devices?openRegisterModal&code',
    hasQuietQuery: true,
    redirectTo: 'devices.directory.devicelist',
    waitsFor: sessionService.performSessionHandshake,
    component: () => import('./devices-page'),
  },
  { name: 'devices.directory', url: '/directory', redirectTo: 'devices.directory.devicelist' },
  {
    name: 'devices.directory.devicelist',
    url: '/devicelist?groupid&location&search&sort&status&devicetype',
    hasQuietQuery: true,
    redirectTo: unlessAdministrator,
    component: () => import('./directory/device-directory'),
  },
  {
    name: 'devices.register',
    url: '/register?mode',
    redirectTo: toChannelsUnlessAdministrator,
    component: () => import('./registration/register-page'),
  },
  {
    name: 'devices.settings',
    url: '/devicesettings',
    redirectTo: 'devices.settings.setting.general',
    component: () => import('./settings/device-settings'),
  },
  { name: 'devices.settings.setting', url: '/setting', redirectTo: 'devices.settings.setting.general' },
  {
    name: 'devices.settings.setting.general',
    url: '/general',
    redirectTo: toDashboardUnlessOwner,
    component: () => import('./settings/general-settings'),
  },
  {
    name: 'devices.edit',
    url: '/{id}',
    params: { name: {} },
    redirectTo: unlessAdministrator,
    component: () => import('./device/device-page'),
  },
])
