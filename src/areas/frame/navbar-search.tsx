import { useEffect, useState } from 'react'
import { SearchField } from '~/kit/fields/search-field'
import { router, routerService } from '~/platform/router/router'
import { consoleSearchHelper } from '~/platform/texts/search-query'

/** Searches the area on show. What people look for stands in the address, so that a link leads to it too. */
export default function NavbarSearch() {
  const [keywords, setKeywords] = useState(readKeywords)
  useEffect(() => {
    const stopListening = router.transitionService.onSuccess({}, () => {
      if (!routerService.stateParams.q) setKeywords('')
    })
    return () => stopListening()
  }, [])

  const search = (text: string) => void routerService.navigate('.', { q: text.trim() || null })
  const change = (text: string) => {
    setKeywords(text)
    if (!text) search('')
  }
  return <SearchField value={keywords} onChange={change} onSubmit={search} />
}

const readKeywords = () => consoleSearchHelper.processSearchQueryString(routerService.stateParams.q)?.keywords ?? ''
