import { observable, runInAction } from 'mobx'
import { change } from '~/platform/records'
import type { WayOut } from './dialogs'

/** Something that lies over the page: a dialog of `modalService`, or a dialog, drawer or menu that a screen draws. */
interface Layer {
  id: string
  leave(way: WayOut): unknown
  /** False until everything below it stands. */
  isDrawn: boolean
}

/** From the bottom to the top. */
const layers = observable.array<Layer>()

export const hasLayers = (): boolean => layers.length > 0

/**
 * For the back button of the phone and of the browser: asks the top layer to go, like a tap outside it would. False when nothing lies over the
 * page, so that it may go back.
 */
export function leaveTopLayer(way: WayOut): boolean {
  const top = layers.at(-1)
  top?.leave(way)
  return top !== undefined
}

/** Puts a layer on top. The answer takes it away again. One that `isDrawn` doesn't wait for those below it. */
export function addLayer(id: string, leave: Layer['leave'], isDrawn = false): () => void {
  runInAction(() => layers.push({ id, leave, isDrawn }))
  return () => runInAction(() => layers.replace(layers.filter((layer) => layer.id !== id)))
}

/** Layers appear one after the other, however many open at once. */
export function mayAppear(id: string): boolean {
  const layer = layers.find((one) => one.id === id)
  return layer !== undefined && (layer.isDrawn || layer === layers.find((one) => !one.isDrawn))
}

export function markAsDrawn(id: string): void {
  const layer = layers.find((one) => one.id === id)
  if (layer) change(layer, { isDrawn: true })
}
