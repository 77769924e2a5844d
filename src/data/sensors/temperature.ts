import { t } from '~/platform/texts/texts'

/** What a sensor measured in degrees Celsius, in the unit ("C" or "F") that somebody prefers. Nothing, and 0, give "-". */
export function temperatureReadingString(reading: number | null | undefined, unit?: string, hideUnit = false): string {
  if (!reading) return '-'
  const degrees = Math.round(unit === 'F' ? (reading * 9) / 5 + 32 : reading)
  const unitText = !hideUnit && units[unit ?? '']?.()
  return unitText ? `${degrees} ${unitText}` : String(degrees)
}

const units: Readonly<Record<string, () => string>> = {
  C: () => t('EMPLOYEEAPP.PLACES.SENSOR_INFORMATIONS.UNITS.CELSIUS', '°C'),
  F: () => t('EMPLOYEEAPP.PLACES.SENSOR_INFORMATIONS.UNITS.FAHRENHEIT', '°F'),
}
