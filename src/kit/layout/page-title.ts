import { useEffect } from 'react'
import { getRoutePath } from '~/platform/router/page-address'

type Giver = 'page' | 'section' | 'area'

/** Those on show. One that lies above another counts as long as it is there. */
let names: readonly { giver: Giver; name: string }[] = []

/** Names the page for tabs, the browser's history and screen readers. */
export function usePageTitle(name = '', giver: Giver = 'page'): void {
  useEffect(() => {
    const own = { giver, name }
    setNames([...names, own])
    return () => setNames(names.filter((one) => one !== own))
  }, [giver, name])
}

function setNames(next: typeof names): void {
  names = next
  // A page is called by its heading, and one without by what it belongs to.
  const find = (giver: Giver) => names.findLast((one) => one.giver === giver)?.name
  document.title = [find('page') || find('section') || find('area'), 'Orvanti'].filter(Boolean).join(' · ')
  clearTimeout(timer)
  timer = setTimeout(() => readOut(find('page'), find('section')), settled)
}

/** Milliseconds. By then the next page has its name, and what the last one said is over. */
const settled = 500
let timer: ReturnType<typeof setTimeout> | undefined
let last: { name: string; path?: string } | undefined
let speaker: HTMLElement | undefined

/** Screen readers say what a page is called when it loads. Another screen opens without that. */
function readOut(page: string | undefined, section: string | undefined): void {
  const name = page || section
  const path = page ? getRoutePath() : undefined
  // Drawers have addresses too, and a page's name changes while people write it.
  if (!name || name === last?.name || (path && path === last?.path)) return
  speaker ??= addSpeaker()
  if (last) speaker.textContent = name
  last = { name, path }
  // Whoever reads the page from its top needn’t come across it.
  setTimeout(() => speaker?.replaceChildren(), 2 * settled)
}

/** Screen readers hear only what changes in an element that they know. At its end it would make the page longer. */
function addSpeaker(): HTMLElement {
  const added = document.createElement('p')
  added.className = 'off-screen'
  added.setAttribute('aria-live', 'polite')
  document.body.prepend(added)
  return added
}
