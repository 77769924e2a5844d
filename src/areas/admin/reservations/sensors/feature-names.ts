import { t } from '~/platform/texts/texts'

/** What drivers call "air-quality", in words. What nobody here knows keeps its name. */
export const nameFeature = (feature: string): string => names[feature.toLowerCase()]?.() ?? feature

const names: Readonly<Record<string, () => string>> = {
  sound: () => t('RESERVATIONS.FEATURES.SOUND', 'sound'),
  light: () => t('RESERVATIONS.FEATURES.LIGHT', 'light'),
  temperature: () => t('RESERVATIONS.FEATURES.TEMPERATURE', 'temperature'),
  'air-particles': () => t('RESERVATIONS.FEATURES.AIR_PARTICLES', 'air particles'),
  'air-quality': () => t('RESERVATIONS.FEATURES.AIR_QUALITY', 'air quality'),
  humidity: () => t('RESERVATIONS.FEATURES.HUMIDITY', 'humidity'),
  uv: () => t('RESERVATIONS.FEATURES.UV', 'UV'),
  occupancy: () => t('RESERVATIONS.FEATURES.OCCUPANCY', 'occupancy'),
  switch: () => t('RESERVATIONS.FEATURES.SWITCH', 'switch'),
}
