import type { IntegrationSession as ServerSession } from '~/data/devices/device'
import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    devices: Device
    deviceGroups: DeviceGroup
    integrationSessions: IntegrationSession
  }
}

/** A display, or the player behind one. */
export interface Device extends Stored {
  name: string
  /** One of the platform's types, as `GET /devicetypes` lists them. */
  type: string
  networkId: string
  groupId?: string
  tags: string[]
}

export interface DeviceGroup extends Stored {
  name: string
  networkId: string
}

/** The devices that an outside product hands over to be looked after here. */
export interface IntegrationSession extends Stored, Omit<ServerSession, keyof Stored> {}
