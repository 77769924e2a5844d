import { observable, runInAction } from 'mobx'
import type { PlanShape } from '~/data/maps/map-item'

interface Drawn {
  geoJSON?: PlanShape | null
}

/**
 * On a larger picture, everything has other coordinates until it is stored there. That is one change for people, however
 * many places the floor has.
 */
export function createPictureShift() {
  const convert = observable.box<(shape: PlanShape) => PlanShape>(stay, { deep: false })
  return {
    /** A stored record as it lies on the picture on show. */
    carry: <Item extends Drawn>(item: Item): Item =>
      item.geoJSON && convert.get() !== stay ? { ...item, geoJSON: convert.get()(item.geoJSON) } : item,
    add(next: (shape: PlanShape) => PlanShape): void {
      const earlier = convert.get()
      const known = new WeakMap<PlanShape, PlanShape>()
      const convertOnce = (shape: PlanShape) => {
        const converted = known.get(shape) ?? next(earlier(shape))
        known.set(shape, converted)
        return converted
      }
      runInAction(() => convert.set(convertOnce))
    },
    clear: () => runInAction(() => convert.set(stay)),
  }
}

const stay = (shape: PlanShape) => shape
