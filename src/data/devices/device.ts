/** Devices that are managed together. */
export interface DeviceGroup {
  id: string
  name: string
}
