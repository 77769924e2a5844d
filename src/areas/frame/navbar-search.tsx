import { useEffect, useState } from 'react'
import { SearchField } from '~/kit/fields/search-field'
import { router, routerService } from '~/platform/router/router'
import { consoleSearchHelper } from '~/platform/texts/console-search-helper'

/** Searches the area on show. What people look for stands in the address, so that a link leads to it too. */
export default function NavbarSearch() {
  const [keywords, setKeywords] = useState(() => readQuery()?.keywords ?? '')
  useEffect(() => {
    const stopListening = router.transitionService.onSuccess({}, () => {
      if (!routerService.getParameter('q')) setKeywords('')
    })
    return () => stopListening()
  }, [])

  const search = (text: string) => {
    // What the area itself has narrowed the search to stays.
    const parameters = readQuery()?.params.map(({ key, value }) => `${key}:${value.replaceAll(' ', '|')}`) ?? []
    void routerService.changeParameters({ q: [text.trim(), ...parameters].filter(Boolean).join(' ') || null })
  }
  const change = (text: string) => {
    setKeywords(text)
    if (!text) search('')
  }
  return <SearchField value={keywords} onChange={change} onSubmit={search} />
}

const readQuery = () => consoleSearchHelper.processSearchQueryString(routerService.getParameter('q'))
