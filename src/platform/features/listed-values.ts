import { featureService } from './feature-service'

/** What a switch such as "image, video" names. Nothing where it is off or empty, and everything may be used. */
export function findListedValues(key: string): string[] | undefined {
  const values = featureService.getFeature(key)
  const names = typeof values === 'string' ? values.split(',').map((name) => name.trim()) : []
  return names.some(Boolean) ? names.filter(Boolean) : undefined
}
