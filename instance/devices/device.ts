import type { DeviceDiagnostics } from '~/data/devices/ce-broker-service'
import type { DeviceConfig, DeviceProperty } from '~/data/devices/device-configuration'
import type {
  DeviceIntegration as ServerIntegration,
  IntegrationSession as ServerSession,
} from '~/data/devices/device-integration'
import type { DeviceStatus } from '~/data/devices/device-status'
import { idOf } from '../core/ids'
import type { Stored } from '../core/table'
import { fromNow, madeDaysAgo } from '../core/times'

declare module '../core/data' {
  interface Records {
    devices: Device
    deviceGroups: DeviceGroup
    deviceIntegrations: DeviceIntegration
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
  status: DeviceStatus
  /** Since when it has that status. */
  statusTimestamp: string
  config: DeviceConfig
  /** What is settled for the device itself. */
  properties: Omit<DeviceProperty, 'origin'>[]
  /** Nobody has asked it yet what it shows. */
  hasNoCapture?: boolean
  /** Nobody may change it. */
  readOnly?: boolean
  /** How it fetched what it plays, the last time first. */
  diagnostics?: DeviceDiagnostics
  /** When somebody started it again. */
  resetAt?: string
  /** A real player says how it is. All others are only made up. */
  isReporting?: boolean
}

/** A device of this name. What isn't given is as with most. */
export const device = (details: Pick<Device, 'name' | 'networkId'> & Partial<Device>): Device => ({
  id: idOf(`device ${details.name}`),
  type: 'android',
  tags: [],
  status: 'Online',
  statusTimestamp: fromNow({ days: -3 }),
  config: { channelConfiguration: { publishMode: 'Multiple', playbackMode: 'ChannelBrowsing' } },
  properties: [],
  ...madeDaysAgo(300),
  ...details,
})

/** It shows the one channel that an administrator assigns, or nothing. So does a device of which nothing is settled. */
export const isSingleChannel = ({ config: { channelConfiguration } }: Device): boolean =>
  !channelConfiguration || channelConfiguration.publishMode === 'Single'

export interface DeviceGroup extends Stored {
  name: string
  networkId: string
  /** The group that it lies in. */
  parentId?: string
}

export const deviceGroup = (details: Pick<DeviceGroup, 'name' | 'networkId'> & Partial<DeviceGroup>): DeviceGroup => ({
  id: idOf(`device group ${details.name}`),
  ...madeDaysAgo(400),
  ...details,
})

export interface DeviceIntegration extends Stored, Omit<ServerIntegration, keyof Stored> {}

/** The devices that an outside product hands over to be looked after here. */
export interface IntegrationSession extends Stored, Omit<ServerSession, keyof Stored> {}
