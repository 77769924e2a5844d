import { Search } from 'lucide-react'
import { useMemo, useRef, useState } from 'react'
import { reservationFiltersHelper } from '~/data/reservations/availability/reservation-filters-helper'
import type { WorkspaceFilters } from '~/data/reservations/availability/workspace-filters'
import { userService } from '~/data/users/user-service'
import { SuggestingSearchField } from '~/kit/fields/suggesting-search-field'
import { MatchedText } from '~/kit/fields/suggestion-list'
import { Icon } from '~/kit/icons/icon'
import { Avatar } from '~/kit/media/avatar'
import { grow } from '~/kit/styles/arranging.css'
import { cutOff, soft } from '~/kit/styles/text.css'
import { latest } from '~/platform/requests/task'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import {
  type PersonSuggestion,
  type PlaceOrPerson,
  type WorkspaceSuggestion,
  findPlacesAndPeople,
  isPerson,
} from './workspace-suggestions'

interface SearchOptions {
  searchAllLabel?: string
  placeholder?: string
  /** false: the empty field says nothing. */
  showEmptyPlaceholder?: boolean
  /** Finds colleagues too, by where they have booked. */
  includePeople?: boolean
  /** Only in the locations for which the signed-in person cares. */
  isConcierge?: boolean
}

interface Props {
  options?: SearchOptions
  /** The text that the screen searches for. */
  model?: string
  /** The screen's own. Kinds don't count: whoever types a name means that place. */
  filters?: WorkspaceFilters
  onWorkspaceSelect: (item: WorkspaceSuggestion) => void
  onPersonSelect?: (item: PersonSuggestion) => void
  onSearchClear?: () => void
  onSearchAll?: (keywords: string) => void
}

/** Finds places that can be booked, and people who have, while somebody types. */
export function ReservableResourcesAutocomplete({
  options = {},
  model = '',
  filters,
  onWorkspaceSelect,
  onPersonSelect,
  onSearchClear,
  onSearchAll,
}: Props) {
  const { showEmptyPlaceholder = true, includePeople, isConcierge } = options
  const searchAllLabel = options.searchAllLabel || t('COMMON.ACTIONS.SEARCH_ALL', 'Show all that match')
  const placeholder =
    options.placeholder || t('EMPLOYEEAPP.RESERVATIONS.LABELS.WORKSPACES_SEARCH_LABEL', 'Name of a room or desk')
  const input = useRef<HTMLInputElement>(null)
  const [keywords, setKeywords] = useState(model)
  const [isOpen, setIsOpen] = useState(false)
  const [search] = useState(() => latest(findPlacesAndPeople))
  const defaults = useMemo(() => reservationFiltersHelper.getDefaultWorkspaceFilters(), [])

  const [lastModel, setLastModel] = useState(model)
  if (lastModel !== model) {
    setLastModel(model)
    setKeywords(model)
  }

  const clear = () => {
    search.cancel()
    setKeywords('')
    setIsOpen(false)
    onSearchClear?.()
  }
  const searchAll = () => {
    search.cancel()
    setIsOpen(false)
    if (keywords.trim()) onSearchAll?.(keywords.trim())
    else onSearchClear?.()
  }
  const choose = (item: PlaceOrPerson) => {
    setKeywords('')
    setIsOpen(false)
    if (isPerson(item)) onPersonSelect?.(item)
    else onWorkspaceSelect(item)
  }

  return (
    <SuggestingSearchField<PlaceOrPerson>
      value={keywords}
      onChange={setKeywords}
      isOpen={isOpen}
      setIsOpen={setIsOpen}
      onChoose={choose}
      onSubmit={onSearchAll && searchAll}
      onClear={clear}
      label={placeholder}
      placeholder={showEmptyPlaceholder ? placeholder : undefined}
      inputRef={input}
      retrieveItemsAsync={(text) => search(text.trim(), filters ?? defaults, { includePeople, isConcierge })}
      renderItem={(item, typed) => (
        <SuggestionRow item={item} typed={typed} isInOneBuilding={Boolean(filters?.location)} />
      )}
      footerItems={onSearchAll && keywords.trim() ? [{ label: searchAllLabel, icon: Search, onClick: searchAll }] : []}
      emptyText={t('EMPLOYEEAPP.SEARCH.LABELS.NOTHING_FOUND', 'Nothing found. Try another word.')}
    />
  )
}

interface RowProps {
  item: PlaceOrPerson
  typed: string
  /** Then nobody has to read in which. */
  isInOneBuilding: boolean
}

const SuggestionRow = ({ item, typed, isInOneBuilding }: RowProps) => (
  <>
    {isPerson(item) ? (
      <Avatar url={userService.getUserAvatar(item.id)} text={item.name} size={28} isDecorative />
    ) : (
      item.icon && <Icon path={item.icon} />
    )}
    <bdi className={`${grow} ${cutOff}`}>
      <MatchedText text={item.name} typed={typed} />
    </bdi>
    {!isPerson(item) && (
      <span className={`${soft} ${cutOff}`}>
        {isInOneBuilding ? item.floorName : listFacts([item.floorName, item.networkName])}
      </span>
    )}
  </>
)
