import type { ComponentProps } from 'react'
import { Card } from './card'
import { useMediaQuery } from './use-media-query'
import { mediaQueries } from '~/kit/styles/tokens'

/** White on the ground of a phone, and grey on the white sheet of a desk. */
export function SheetCard(properties: Omit<ComponentProps<typeof Card>, 'isFlat'>) {
  const isOnSheet = useMediaQuery(mediaQueries.tabletLandscape)
  return <Card {...properties} isFlat={isOnSheet} />
}
