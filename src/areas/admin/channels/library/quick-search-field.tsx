import { Search } from 'lucide-react'
import { useRef, useState } from 'react'
import { SuggestingSearchField } from '~/kit/fields/suggesting-search-field'
import { RecordIcon } from '~/parts/records/record-icon'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { type Find, findEverywhere } from './quick-search'
import * as styles from './quick-search-field.css'

interface Props {
  keywords: string
}

/** Finds channels, groups and whatever they can be published to, and leads there. */
export function QuickSearchField({ keywords }: Props) {
  const [text, setText] = useState(keywords)
  const [isOpen, setIsOpen] = useState(false)
  const input = useRef<HTMLInputElement>(null)
  const searchAll = () => {
    setIsOpen(false)
    void routerService.navigate('raz.library.search', { keywords: text.trim() || null })
  }
  const label = t('CHANNELS.LIBRARY.SEARCH', 'Search channels, groups and where they play')
  return (
    <div className={styles.field}>
      <SuggestingSearchField<Find>
        inputRef={input}
        label={label}
        placeholder={label}
        value={text}
        onChange={setText}
        isOpen={isOpen && text.trim() !== ''}
        setIsOpen={setIsOpen}
        retrieveItemsAsync={(typed) => findEverywhere(typed.trim()).map((items) => ({ items, size: items.length }))}
        renderItem={(find) => <Suggestion find={find} />}
        emptyText={t('CHANNELS.LIBRARY.NOTHING', 'No results are found')}
        footerItems={[
          {
            label: t('CHANNELS.LIBRARY.SEARCH_ALL', 'Search all channels and channel groups'),
            icon: Search,
            onClick: searchAll,
          },
        ]}
        onSubmit={searchAll}
        onChoose={({ page }) => {
          setText('')
          setIsOpen(false)
          if (page) void routerService.goTo(page)
        }}
      />
    </div>
  )
}

const Suggestion = ({ find: { name, kind = 'channel', kindLabel, look } }: { find: Find }) => (
  <span className={styles.suggestion}>
    <RecordIcon kind={kind} icon={look} />
    <span className={styles.words}>
      <bdi className={styles.name}>{name}</bdi>
      <span className={styles.kind}>{kindLabel}</span>
    </span>
  </span>
)
