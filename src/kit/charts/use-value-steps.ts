import { type KeyboardEvent, useState } from 'react'
import { keyNames } from '~/kit/layout/key-names'

interface Settings {
  name: string
  /** The places that have a figure, in their order. */
  places: readonly number[]
  /** What is known there, for screen readers. */
  describe(place: number): string
}

/**
 * Which figure of a chart people look at. The chart is one stop for Tab, and arrow keys, mouse and finger go from figure
 * to figure. For assistive technology that is a slider: only there it hands on the arrow keys, and reads each figure.
 */
export function useValueSteps({ name, places, describe }: Settings) {
  const [chosen, setChosen] = useState<number>()
  const current = places.includes(chosen ?? -1) ? chosen : undefined
  const read = current ?? places.at(-1)

  const goByKey = (event: KeyboardEvent) => {
    const next = current === undefined ? read : stepFrom(places, current, event.code)
    if (next === undefined || !stepKeys.includes(event.code)) return
    event.preventDefault()
    setChosen(next)
  }

  return {
    current,
    lookAt: setChosen,
    stop: {
      role: 'slider',
      tabIndex: 0,
      'aria-label': name,
      'aria-readonly': true,
      'aria-valuemin': 0,
      'aria-valuemax': Math.max(places.length - 1, 0),
      'aria-valuenow': read === undefined ? 0 : places.indexOf(read),
      'aria-valuetext': read === undefined ? undefined : describe(read),
      onKeyDown: goByKey,
      // A finger or the mouse has chosen already.
      onFocus: () => setChosen((place) => place ?? read),
      onBlur: () => setChosen(undefined),
    },
  } as const
}

const stepKeys: readonly string[] = [
  keyNames.left,
  keyNames.right,
  keyNames.up,
  keyNames.down,
  keyNames.home,
  keyNames.end,
]

/** Charts run from left to right in every language, and so do their keys. */
function stepFrom(places: readonly number[], from: number, key: string): number | undefined {
  if (key === keyNames.home) return places[0]
  if (key === keyNames.end) return places.at(-1)
  const isForward = key === keyNames.right || key === keyNames.down
  return places[places.indexOf(from) + (isForward ? 1 : -1)]
}
