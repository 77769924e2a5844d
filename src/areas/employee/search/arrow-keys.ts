import type { KeyboardEvent } from 'react'
import { getFocusableElements } from '~/kit/layout/focusable'

/*
 * The field stands in the bar, and what it finds below it or on a page. Both carry their part's name in `data-search`:
 * "field", "list" or "preview". What lies below each other carries `data-entry`.
 */
const findPart = (part: 'list' | 'preview') => document.querySelector<HTMLElement>(`[data-search=${part}]`)
const findField = () => document.querySelector<HTMLInputElement>('[data-search=field]')

const controlsIn = (element: ParentNode) => getFocusableElements(element).filter(({ tabIndex }) => tabIndex >= 0)

const entriesIn = (part: ParentNode | null | undefined): HTMLElement[] =>
  [...(part?.querySelectorAll<HTMLElement>('[data-entry]') ?? [])].filter((entry) => controlsIn(entry).length > 0)

/** Down from the field leads to what was found. The filters above that come on the way back, or where there is nothing. */
export function focusFindings(): void {
  const list = findPart('list')
  const [first] = entriesIn(list)
  const isBelowOthers = first?.closest('[data-search=list] > [aria-busy=true] ~ *')
  const isThere = first && !isBelowOthers
  if (isThere || list?.ariaBusy !== 'true') return focusEntry(first ?? entriesIn(document)[0])
  // They are on their way. Whoever types on, moves the caret or goes elsewhere doesn't wait for them any more.
  const field = findField()
  const readPlace = () => `${field?.selectionStart} ${field?.value}`
  const place = readPlace()
  setTimeout(() => {
    if (field === document.activeElement && readPlace() === place) focusFindings()
  }, 50)
}

const focusField = () => findField()?.focus()

/**
 * For the element around filters, rows and preview: all of them can be reached with the arrow keys alone. It hears them
 * first, since a button with a menu would open that.
 */
export function moveByArrows(event: KeyboardEvent<HTMLElement>): void {
  const { target, currentTarget: view, key } = event
  if (!(target instanceof HTMLElement) || !view.contains(target) || target.matches('input, textarea')) return
  if (event.defaultPrevented || event.altKey || event.ctrlKey || event.metaKey) return
  // Whoever goes on typing means the field.
  if (key.length === 1 && key !== ' ') return focusField()

  const move = target.closest('[data-search=preview]')
    ? findMoveInPreview(event, target)
    : findMove(event, target, view)
  if (!move) return
  event.preventDefault()
  event.stopPropagation()
  move()
}

type Move = (() => void) | undefined

function findMove(event: KeyboardEvent, target: HTMLElement, view: HTMLElement): Move {
  const entries = entriesIn(view)
  const place = entries.findIndex((entry) => entry.contains(target))
  if (event.key === 'ArrowDown') return () => focusEntry(entries[place + 1])
  if (event.key === 'ArrowUp') return place <= 0 ? focusField : () => focusEntry(entries[place - 1])

  const step = stepAside(event)
  const entry = entries[place]
  // Tabs lead aside themselves.
  if (step === 0 || !entry || target.role === 'tab') return undefined
  const controls = controlsIn(entry)
  const next = controls[controls.indexOf(target) + step]
  if (next) return () => next.focus()
  return step > 0 && entry.closest('[data-search=list]') ? () => focusPreview(entry) : undefined
}

/** From where people went there. */
let origin: HTMLElement | undefined

function focusPreview(entry: HTMLElement): void {
  const preview = findPart('preview')
  if (!preview || !entry.contains(document.activeElement)) return
  // It follows a moment later, and until then shows another hit.
  if (preview.ariaBusy === 'true') return void setTimeout(() => focusPreview(entry), 50)
  origin = entry
  controlsIn(preview)[0]?.focus()
}

function findMoveInPreview(event: KeyboardEvent, target: HTMLElement): Move {
  if (stepAside(event) < 0) return () => focusEntry(origin?.isConnected ? origin : entriesIn(findPart('list'))[0])
  const step = { ArrowDown: 1, ArrowUp: -1 }[event.key]
  if (!step) return undefined
  const controls = controlsIn(findPart('preview') ?? target)
  return () => controls[controls.indexOf(target) + step]?.focus()
}

function stepAside({ key }: KeyboardEvent): number {
  const step = { ArrowRight: 1, ArrowLeft: -1 }[key] ?? 0
  return document.dir === 'rtl' ? -step : step
}

function focusEntry(entry: HTMLElement | undefined): void {
  if (!entry) return
  const chosenTab = entry.querySelector<HTMLElement>('[role=tab][tabindex="0"]')
  const first = chosenTab ?? controlsIn(entry)[0]
  first?.focus({ preventScroll: true })
  entry.scrollIntoView({ block: 'nearest' })
}
