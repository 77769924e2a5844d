import { computed, observable, runInAction } from 'mobx'
import { type RefObject, useLayoutEffect } from 'react'
import { consoleState } from '~/platform/console-state'

type Place = RefObject<HTMLElement | null>

/** "first" are those in sight whose widgets are still on their way, "below" those that nobody has seen yet. */
const places = observable.map<Place, 'first' | 'seen' | 'below'>()
const areFirstLoaded = computed(() => ![...places.values()].includes('first'))

/**
 * Whether it is a widget's turn to load, for an observer. A slow phone has no time for all at once, so those in sight
 * come first. The others follow them, or come when people scroll there.
 */
export function useTurn(place: Place, isLoading: boolean): boolean {
  useLayoutEffect(() => {
    const element = place.current
    if (!element) return undefined
    const move = (to: 'first' | 'seen' | 'below') => runInAction(() => places.set(place, to))
    move(element.getBoundingClientRect().top < window.innerHeight ? 'first' : 'below')
    const observer = new IntersectionObserver(([entry]) => {
      if (entry?.isIntersecting && places.get(place) === 'below') move('seen')
    })
    observer.observe(element)
    return () => {
      observer.disconnect()
      runInAction(() => places.delete(place))
    }
  }, [place])
  useLayoutEffect(() => {
    if (!isLoading) runInAction(() => places.set(place, 'seen'))
  }, [place, isLoading])

  const turn = places.get(place)
  return turn !== undefined && (turn !== 'below' || areFirstLoaded.get() || consoleState.isCalm)
}
