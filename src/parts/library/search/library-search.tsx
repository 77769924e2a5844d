import { readLibraryQuery, writeLibraryQuery } from '~/data/library/library-query'
import { SearchField } from '~/kit/fields/search-field'
import { useTypedKeywords } from '~/kit/lists/bar/typed-keywords'
import { t } from '~/platform/texts/texts'

interface Props {
  /** The search on show, as `writeLibraryQuery` writes it. Nothing outside a search. */
  searchQueries?: string | null
  /** Gets the new search while people type, with the type, tags and place that it had. Null leaves it. */
  onSearch: (searchQueries: string | null) => void
  className?: string
}

/** Looks for contents and folders by words: <ClmSearchAutocomplete searchQueries={q} onSearch={search} /> */
export function ClmSearchAutocomplete({ searchQueries, onSearch, className }: Props) {
  const { words = '', ...narrowed } = readLibraryQuery(searchQueries)
  const search = useTypedKeywords(words, (typed) =>
    onSearch(typed.trim() ? writeLibraryQuery({ ...narrowed, words: typed }) : null),
  )
  return (
    <SearchField
      className={className}
      placeholder={t('LIBRARY.LABELS.SEARCH', 'Name, tag or what’s in it')}
      value={search.text}
      onChange={search.type}
      onSubmit={search.report}
      // Later it would call people back from the picture that they have just opened.
      onBlur={() => search.report(search.text)}
    />
  )
}
