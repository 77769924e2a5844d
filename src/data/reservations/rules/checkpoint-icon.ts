import type { ReservationRule } from './reservation-rule'

/** The class name of the icon for what a checkpoint shows, unless somebody has chosen one. */
export function getCheckpointTypeIcon({ iconClass, value }: Pick<ReservationRule, 'iconClass' | 'value'>): string {
  if (iconClass) return iconClass
  if (value?.html) return 'icon-text-size'
  if (value?.url) return 'icon-card-web'
  return icons[value?.content?.type ?? ''] ?? 'icon-generic-filled'
}

const icons: Readonly<Record<string, string>> = {
  image: 'icon-image-filled',
  video: 'icon-video-filled',
  pdf: 'icon-pdf',
  card: 'icon-card',
}
