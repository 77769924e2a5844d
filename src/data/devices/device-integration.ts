/** A product through which devices of its own register themselves, for the whole account. */
export interface DeviceIntegration extends NewDeviceIntegration {
  id: string
  /** Missing until the server has it too. */
  integrationId?: string
  networkId?: string
}

export interface NewDeviceIntegration {
  name: string
  /** See `RAZEnums.DeploymentMethod` and `PolicyType`. */
  type: string
  channelPublishMode: 'Single' | 'Multiple' | 'Undefined'
  channelPlaybackMode?: string
  channelId?: string
}

/** The devices for which an outside product has opened the console. */
export interface IntegrationSession {
  id: string
  name: string
  defaultDeviceType?: string
  integrationId?: string
  integrationType?: string
  /** See `RAZEnums.BuiltInIntegrationSessionType`. */
  type?: string
  policyType?: string
  totalDevices: number
  /** The channel that they show. */
  channelId?: string | null
  publishMode?: string
}
