import { useEffect } from 'react'

/** The first that is there counts: a page is called by its heading, and one without by what it belongs to. */
const names = { page: '', section: '', area: '' }

/** Names the page for tabs, the browser's history and screen readers. */
export function usePageTitle(name = '', giver: keyof typeof names = 'page'): void {
  useEffect(() => {
    setName(giver, name)
    return () => setName(giver, '')
  }, [giver, name])
}

function setName(giver: keyof typeof names, name: string): void {
  names[giver] = name
  document.title = [names.page || names.section || names.area, 'Orvanti'].filter(Boolean).join(' · ')
}
