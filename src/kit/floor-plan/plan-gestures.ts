import type { MouseEvent, PointerEvent } from 'react'
import type { FloorPlanItem } from './floor-plan-item'
import { FpeGeoDataUtils, type Point } from './geo-data-utils'
import type { PlanStage } from './plan-stage'

/** Screen pixels that a finger may tremble while it taps, and milliseconds between the taps of a pair. */
const tremble = 8
const pairTime = 350
/** A mouse is steady, and a tool has to move things by a little too. */
const trembleOfMouse = 2

/** One finger pans, unless a tool takes it. Two pinch, two taps zoom in. */
export function createPlanGestures<Item extends FloorPlanItem>(stage: PlanStage<Item>) {
  const fingers = new Map<number, Point>()
  let start: Point = { x: 0, y: 0 }
  let isMoving = false
  let isTouched = false
  /** Whether the tool has taken the first finger. */
  let isGrasped = false
  let lastTap = { time: -Infinity, x: 0, y: 0 }

  function spread() {
    const [first = start, second = first] = fingers.values()
    const middle = { x: (first.x + second.x) / 2, y: (first.y + second.y) / 2 }
    return { middle, distance: FpeGeoDataUtils.distanceBetweenPoints(first, second) }
  }

  function pinch() {
    if (isGrasped) stage.getTool()?.drop()
    isGrasped = false
    isMoving = true
    stage.startMoving()
  }

  function end({ pointerId }: PointerEvent) {
    if (!fingers.delete(pointerId) || fingers.size > 0 || !isMoving) return
    if (isGrasped) stage.getTool()?.release()
    stage.settle()
  }

  return {
    onPointerDown(event: PointerEvent) {
      stage.setPointer(positionOf(event))
      if (fingers.size === 0) {
        start = positionOf(event)
        isMoving = false
      }
      isTouched = event.pointerType === 'touch' && !stage.isStill()
      if (stage.isStill() || event.button !== 0) return
      if (fingers.size === 0) isGrasped = stage.getTool()?.grasp(event) ?? false
      else pinch()
      if (fingers.size < 2) fingers.set(event.pointerId, positionOf(event))
    },

    onPointerMove(event: PointerEvent) {
      const position = positionOf(event)
      stage.setPointer(position)
      if (fingers.size === 0) stage.getTool()?.hover?.()
      if (!fingers.has(event.pointerId)) return
      if (!isMoving) {
        const least = isGrasped && event.pointerType !== 'touch' ? trembleOfMouse : tremble
        if (fingers.size === 1 && FpeGeoDataUtils.distanceBetweenPoints(start, position) < least) return
        isMoving = true
        stage.startMoving()
      }
      // Only now, or a tap would belong to the plan in place of what lies under the finger.
      event.currentTarget.setPointerCapture(event.pointerId)
      const before = spread()
      fingers.set(event.pointerId, position)
      if (isGrasped) {
        stage.getTool()?.drag()
        return
      }
      const after = spread()
      const change = before.distance > 0 ? after.distance / before.distance : 1
      const pan = { x: after.middle.x - before.middle.x, y: after.middle.y - before.middle.y }
      stage.zoomTo(stage.getView().zoom * change, before.middle, pan)
    },

    onPointerUp: end,
    onPointerCancel(event: PointerEvent) {
      if (isGrasped) stage.getTool()?.drop()
      isGrasped = false
      end(event)
    },

    /** Browsers leave out the click of a tap soon after a pan, so taps are read from the fingers themselves. */
    isTap: ({ pointerId }: PointerEvent) => isTouched && !isMoving && fingers.size === 1 && fingers.has(pointerId),
    /** Whether the plan has read this touch itself. The next one may belong to a handle, which needs its click. */
    endTouch() {
      const wasTouched = isTouched
      isTouched = false
      return wasTouched
    },

    /** "none" for the end of a pan, which browsers call a click too. */
    readClick(event: MouseEvent): 'none' | 'single' | 'double' {
      if (isMoving) {
        isMoving = false
        return 'none'
      }
      const tap = { ...positionOf(event), time: event.timeStamp }
      const isPair = tap.time - lastTap.time < pairTime && FpeGeoDataUtils.distanceBetweenPoints(tap, lastTap) < 30
      lastTap = isPair ? { ...tap, time: -Infinity } : tap
      return isPair ? 'double' : 'single'
    },
  }
}

/** A click that came after the tap would reach what the tap has opened. */
export function leaveOutClicks(element: HTMLElement, endTouch: () => boolean) {
  const onTouchEnd = (event: TouchEvent) => {
    if (endTouch() && event.cancelable) event.preventDefault()
  }
  element.addEventListener('touchend', onTouchEnd, { passive: false })
  return () => element.removeEventListener('touchend', onTouchEnd)
}

/** Wheels and trackpads, which React can't keep from scrolling the page. */
export function zoomByWheel<Item extends FloorPlanItem>(element: HTMLElement, stage: PlanStage<Item>) {
  let pause = 0
  const onWheel = (event: WheelEvent) => {
    if (stage.isStill()) return
    event.preventDefault()
    // Firefox counts three lines where others count 120 pixels.
    const pixels = event.deltaMode === WheelEvent.DOM_DELTA_LINE ? event.deltaY * 40 : event.deltaY
    const { left, top } = element.getBoundingClientRect()
    const change = Math.exp(-pixels * (event.ctrlKey ? 0.01 : 0.002))
    stage.startMoving()
    stage.zoomTo(stage.getView().zoom * change, { x: event.clientX - left, y: event.clientY - top })
    window.clearTimeout(pause)
    pause = window.setTimeout(stage.settle, 150)
  }
  element.addEventListener('wheel', onWheel, { passive: false })
  return () => {
    window.clearTimeout(pause)
    element.removeEventListener('wheel', onWheel)
  }
}

function positionOf({ clientX, clientY, currentTarget }: MouseEvent): Point {
  const { left, top } = currentTarget.getBoundingClientRect()
  return { x: clientX - left, y: clientY - top }
}
