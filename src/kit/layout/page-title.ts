import { useEffect } from 'react'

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
}
