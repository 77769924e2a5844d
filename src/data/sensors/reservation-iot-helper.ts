import type { SensorDriver } from './sensor'

/** What one kind of sensor can measure. */
export interface DriverFeature {
  /** In small letters. */
  label: string
  icon: string
  /** As the driver says it, to be read out for the picture. */
  name: string
}

export interface DriverItem {
  value: SensorDriver
  label: string
  /** An address. */
  icon?: string
}

const supportedFeatures: readonly string[] = [
  'sound',
  'light',
  'temperature',
  'air-particles',
  'sensor',
  'air-quality',
  'humidity',
  'uv',
  'occupancy',
  'switch',
]

/** Drivers of sensors, and what these measure, as lists and choices show them. */
export const reservationIotHelper = {
  getSupportedDriverFeatures: (): readonly string[] => supportedFeatures,

  /** What we have no picture for gets that of any sensor. */
  getDriverFeatureLogoUrl(feature: string): string {
    const name = feature.toLowerCase()
    return `images/iot/features/${supportedFeatures.includes(name) ? name : 'sensor'}.svg`
  },

  mapDriverFeaturesFromPayload: (features: readonly string[]): DriverFeature[] =>
    features.map((name) => ({
      label: name.toLowerCase(),
      icon: reservationIotHelper.getDriverFeatureLogoUrl(name),
      name,
    })),

  mapDriverToDropdownItems: (driver: SensorDriver): DriverItem => ({
    value: driver,
    label: driver.name,
    ...(driver.iconUrl && { icon: driver.iconUrl }),
  }),
  mapDriversToDropdownItems: (drivers: readonly SensorDriver[]): DriverItem[] =>
    drivers.map(reservationIotHelper.mapDriverToDropdownItems),
}
