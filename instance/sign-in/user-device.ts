import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    userDevices: UserDevice
  }
}

/** A phone on which somebody uses the app. Its tokens belong to the login with which it was registered. */
export interface UserDevice extends Stored {
  personId: string
  loginId: string
  deviceType?: string
  deviceModel?: string
  deviceSerialNumber?: string
}
