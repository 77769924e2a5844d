import { useEffect, useEffectEvent, useId } from 'react'
import type { WayOut } from '~/platform/dialogs'
import { addLayer } from '~/platform/layers'
import { useFrame } from './dialog-parts'

/**
 * For what people open inside a dialog, such as a folder: the back button of the phone and of the browser leads out of that
 * first, with `goBack`, and out of the dialog only once there is none.
 */
export function useBackStep(goBack: (() => void) | undefined): void {
  const id = useId()
  const { leave } = useFrame()
  const hear = useEffectEvent((way: WayOut) => (way === 'back' ? goBack?.() : leave?.(way)))
  const isOffered = goBack !== undefined
  useEffect(() => (isOffered ? addLayer(id, (way) => hear(way), true) : undefined), [id, isOffered])
}
