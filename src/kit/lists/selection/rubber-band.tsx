import type { HTMLAttributes, PointerEvent } from 'react'
import { isOnControl } from '~/kit/layout/on-control'
import type { ListRecord } from '../store/list-record'
import { drawBand } from './draw-band'
import type { Ticks } from './list-selection'
import * as styles from './rubber-band.css'

interface Props<Item extends ListRecord> extends HTMLAttributes<HTMLDivElement> {
  /** That of the lists inside. */
  selection: Ticks<Item>
  isDisabled?: boolean
}

/**
 * Around lists that share a selection: with a mouse, people draw a band from an empty spot, and tick all that it touches. At
 * the edge the page scrolls on.
 *
 *     <RubberBand selection={selection}>
 *       <ItemGrid selection={selection} … />
 *       <ItemGrid selection={selection} … />
 *     </RubberBand>
 */
export function RubberBand<Item extends ListRecord>({
  selection,
  isDisabled = false,
  className = '',
  onPointerDown,
  ...attributes
}: Props<Item>) {
  const begin = (event: PointerEvent<HTMLDivElement>) => {
    onPointerDown?.(event)
    const isOnSpot = event.target instanceof Element && !event.target.closest('[data-item]') && !isOnControl(event)
    if (isDisabled || !isOnSpot || event.pointerType !== 'mouse' || event.button !== 0) return
    drawBand(event.nativeEvent, event.currentTarget, selection.startArea())
  }
  return <div {...attributes} className={`${styles.ground} ${className}`} onPointerDown={begin} />
}
