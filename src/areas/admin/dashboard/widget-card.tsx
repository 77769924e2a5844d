import type { ComponentProps } from 'react'
import { Card } from '~/kit/layout/card'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { mediaQueries } from '~/kit/styles/tokens'

/** White on the ground of a phone, and grey on the white sheet of a desk. */
export function WidgetCard(properties: Omit<ComponentProps<typeof Card>, 'isFlat'>) {
  const isOnSheet = useMediaQuery(mediaQueries.tabletLandscape)
  return <Card {...properties} isFlat={isOnSheet} />
}
