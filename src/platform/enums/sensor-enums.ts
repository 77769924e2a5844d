/** What sensors at a place measure, as their readings say it. */
export const SensorEnums = {
  Type: { AirQuality: 'AirQuality', Light: 'Light', Noise: 'Noise', Temperature: 'Temperature' },
} as const
