import { CalendarDays, Shapes, UserRound } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { Chip } from '~/kit/fields/chip'
import { OptionList } from '~/kit/fields/option-list'
import { SearchField } from '~/kit/fields/search-field'
import type { IconShape } from '~/kit/icons/icon'
import { useRested } from '~/kit/layout/use-rested'
import { BarButton } from '~/kit/lists/bar/bar-button'
import { PanelFilter } from '~/kit/lists/bar/panel-filter'
import { Menu } from '~/kit/overlays/menu'
import { scrollSideways, stack } from '~/kit/styles/arranging.css'
import { LoadFailure } from '~/parts/screens/load-failure'
import { useMayFindPeople } from '~/parts/search/queries/search-rights'
import { useSpotlightUsers } from '~/parts/search/queries/spotlight-users'
import { SearchDateRange } from '~/platform/enums/global-search-enums'
import { t } from '~/platform/texts/texts'
import { searchQuestion } from './search-question'
import { findTab, type SearchTab } from './search-tabs'

interface Props {
  /** The kinds to choose from, where no tabs do that. */
  tabs?: readonly SearchTab[]
}

/** Narrows the search to a kind, a time, people or a tag. */
export const SearchFilterBar = observer(function SearchFilterBar({ tabs }: Props) {
  const { types, dateRange, author = [], tags = [] } = searchQuestion.filters
  const tab = tabs && findTab(tabs, types)
  const { data: mayFindPeople } = useMayFindPeople()
  return (
    <div data-entry role="group" aria-label={t('COMMON.LABELS.FILTERS', 'Filters')} className={scrollSideways}>
      {tabs && tab && (
        <FilterMenu
          icon={Shapes}
          title={t('EMPLOYEEAPP.SEARCH.FILTERS.KIND', 'Kind')}
          choices={tabs.map(({ name, label }) => ({ value: name, label }))}
          chosen={tab.name}
          onChoose={(name) => searchQuestion.narrow({ types: tabs.find((one) => one.name === name)?.types })}
        />
      )}
      <FilterMenu
        icon={CalendarDays}
        title={t('EMPLOYEEAPP.SEARCH.FILTERS.DATE', 'Date')}
        choices={listDates()}
        chosen={dateRange ?? ''}
        onChoose={(value) =>
          searchQuestion.narrow({ dateRange: Object.values(SearchDateRange).find((range) => range === value) })
        }
      />
      {mayFindPeople ? (
        <PanelFilter
          icon={UserRound}
          name={author.length > 0 ? countAuthors(author) : authorTitle()}
          isOn={author.length > 0}
          title={authorTitle()}
          picker={drawAuthorPicker}
        />
      ) : (
        // From a link. Whoever finds no colleagues can only remove it.
        author.length > 0 && (
          <Chip size="large" onDelete={() => searchQuestion.narrow({ author: [] })}>
            {countAuthors(author)}
          </Chip>
        )
      )}
      {tags.map((tag) => (
        <Chip key={tag} size="large" onDelete={() => searchQuestion.narrow({ tags: [] })}>
          {tag}
        </Chip>
      ))}
    </div>
  )
})

const authorTitle = () => t('EMPLOYEEAPP.SEARCH.FILTERS.AUTHOR', 'Author')
const countAuthors = ({ length: count }: readonly string[]) =>
  t('EMPLOYEEAPP.SEARCH.FILTERS.AUTHORS', '{{count | one: # author | other: # authors}}', { count })

const listDates = () => [
  { value: '', label: t('EMPLOYEEAPP.SEARCH.FILTERS.ANY_TIME', 'Any time') },
  { value: SearchDateRange.lastSevenDays, label: t('EMPLOYEEAPP.SEARCH.FILTERS.SEVEN_DAYS', 'Last 7 days') },
  { value: SearchDateRange.lastThirtyDays, label: t('EMPLOYEEAPP.SEARCH.FILTERS.THIRTY_DAYS', 'Last 30 days') },
  { value: SearchDateRange.lastTwoMonths, label: t('EMPLOYEEAPP.SEARCH.FILTERS.TWO_MONTHS', 'Last two months') },
  { value: SearchDateRange.lastSixMonths, label: t('EMPLOYEEAPP.SEARCH.FILTERS.SIX_MONTHS', 'Last six months') },
]

interface MenuProps {
  icon: IconShape
  title: string
  /** The first one stands for no filter. */
  choices: readonly { value: string; label: string }[]
  chosen: string
  onChoose(value: string): void
}

function FilterMenu({ icon, title, choices, chosen, onChoose }: MenuProps) {
  const isOn = chosen !== choices[0]?.value
  return (
    <Menu
      title={title}
      items={choices.map((choice) => ({ ...choice, isSelected: choice.value === chosen }))}
      onAction={onChoose}
    >
      <BarButton icon={icon} hasMenu isOn={isOn}>
        {isOn ? choices.find(({ value }) => value === chosen)?.label : title}
      </BarButton>
    </Menu>
  )
}

const drawAuthorPicker = () => <AuthorPicker />

/** Whose posts and pages: those who are chosen stay so while people look for others. */
const AuthorPicker = observer(function AuthorPicker() {
  const { author = [] } = searchQuestion.filters
  const [text, setText] = useState('')
  const { data, isError, refetch, hasNextPage, fetchNextPage } = useSpotlightUsers({
    searchText: useRested(text.trim(), 200),
  })
  const people = data?.pages.flatMap(({ items }) => items) ?? []
  const others = author.filter((id) => !people.some((person) => person.id === id))
  const more = 'more'
  return (
    <div className={stack}>
      <SearchField
        autoFocus
        placeholder={t('USERS.LABELS.NAME_OF_COLLEAGUE', 'Name of a colleague')}
        value={text}
        onChange={setText}
      />
      {isError && <LoadFailure onTryAgain={() => void refetch()} />}
      <OptionList
        aria-label={authorTitle()}
        selectionMode="multiple"
        // It closes the panel.
        escapeKeyBehavior="none"
        options={[
          ...people.map(({ id, name, department }) => ({ value: id, label: name, hint: department })),
          ...(hasNextPage ? [{ value: more, label: t('COMMON.ACTIONS.SHOW_MORE', 'Show more') }] : []),
        ]}
        selectedKeys={author}
        onSelectionChange={(keys) => {
          const chosen = [...keys].map(String)
          if (chosen.includes(more)) void fetchNextPage()
          else searchQuestion.narrow({ author: [...new Set([...others, ...chosen])] })
        }}
      />
    </div>
  )
})
