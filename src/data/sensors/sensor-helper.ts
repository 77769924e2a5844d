import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { SensorEnums } from '~/platform/enums/sensor-enums'
import { UserPreferenceEnums } from '~/platform/enums/user-preference-enums'
import { t } from '~/platform/texts/texts'

const { Type } = SensorEnums

/** What sensors have measured, in words. */
export const sensorHelper = {
  /** With its unit; temperatures in the one that the person prefers. */
  getSensorReadingString(type: string, reading: number): string {
    if (type === Type.Temperature) return writeTemperature(reading)
    const value = sensorHelper.roundAndStringify(reading)
    const unit = units[type]?.()
    return unit ? `${value} ${unit}` : value
  },

  roundAndStringify: (value: number): string => String(Math.round(value)),
  convertTemperatureToFahrenheit: (celsius: number): number => (celsius * 9) / 5 + 32,
  convertTemperatureToCelsius: (fahrenheit: number): number => ((fahrenheit - 32) * 5) / 9,
}

function writeTemperature(celsius: number): string {
  const { roundAndStringify, convertTemperatureToFahrenheit } = sensorHelper
  const { value: unit } = userPreferenceHelper.getTemperatureUnitPreference()
  return unit === UserPreferenceEnums.TemperatureUnit.Celsius
    ? `${roundAndStringify(celsius)} ${t('EMPLOYEEAPP.PLACES.SENSOR_INFORMATIONS.UNITS.CELSIUS', '°C')}`
    : `${roundAndStringify(convertTemperatureToFahrenheit(celsius))} ${t('EMPLOYEEAPP.PLACES.SENSOR_INFORMATIONS.UNITS.FAHRENHEIT', '°F')}`
}

const units: Readonly<Record<string, () => string>> = {
  [Type.AirQuality]: () => t('EMPLOYEEAPP.PLACES.SENSOR_INFORMATIONS.UNITS.PPM', 'ppm'),
  [Type.Light]: () => t('EMPLOYEEAPP.PLACES.SENSOR_INFORMATIONS.UNITS.LUX', 'lx'),
  [Type.Noise]: () => t('EMPLOYEEAPP.PLACES.SENSOR_INFORMATIONS.UNITS.DECIBEL', 'dB'),
}
