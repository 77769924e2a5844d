import type { CSSProperties } from 'react'

/** The display that cards are made for, in pixels. */
const [width, height] = [1920, 1080]

/**
 * Where a card's page stands in its place. With the aspect "uniform" all of it shows, with "fill" it arranges itself,
 * and with any other it covers the place.
 */
export function placeCard(place: { width: number; height: number }, aspect?: string): CSSProperties {
  const scales = [place.width / width, place.height / height]
  const scale = aspect === 'fill' ? 0 : aspect === 'uniform' ? Math.min(...scales) : Math.max(...scales)
  if (!scale) return { inset: 0, width: '100%', height: '100%' }
  return { left: '50%', top: '50%', width, height, transform: `translate(-50%, -50%) scale(${scale})` }
}
