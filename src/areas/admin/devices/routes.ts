import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    devices: { openRegisterModal?: boolean; code?: string }
    'devices.edit': { id: string }
    'devices.register': object
    'devices.settings': object
    'devices.settingsNew': object
    'devices.settingsNew.appdownloads': object
  }
}

/** Their screens come later. */
defineRoutes([])
