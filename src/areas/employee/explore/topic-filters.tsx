import { Tag } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useMemo, useRef, useState } from 'react'
import { SuggestionSheet } from '~/kit/fields/suggestion-sheet'
import type { SuggestionRow } from '~/kit/fields/suggestions'
import { useSuggestionList } from '~/kit/fields/use-suggestion-list'
import { BarButton } from '~/kit/lists/bar/bar-button'
import type { ListBarProps, ListFilter } from '~/kit/lists/bar/list-bar'
import { cutOff } from '~/kit/styles/text.css'
import { findTopicCategories, knownTopicCategories } from '~/parts/feeds/topic-categories'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'

/** Whoever edits topics finds theirs among all others. Categories have a button of their own. */
export const getTopicFilters = (): ListFilter<'category' | 'edited'>[] => [
  { name: 'category', items: [] },
  {
    name: 'edited',
    isSpread: true,
    items: permissionHelper.isTopicEditor()
      ? [
          { value: '', label: t('EMPLOYEEAPP.EXPLORE.FILTERS.ALL_TOPICS', 'All') },
          { value: 'true', label: t('EMPLOYEEAPP.EXPLORE.FILTERS.EDITED_TOPICS', 'You edit') },
        ]
      : [],
  },
]

/** There may be hundreds, so people look for one by its name. */
export const TopicCategoryFilter = observer(function TopicCategoryFilter({
  value: query,
  onChange,
}: Pick<ListBarProps, 'value' | 'onChange'>) {
  const button = useRef<HTMLElement>(null)
  const [isOpen, setIsOpen] = useState(false)
  const [typed, setTyped] = useState('')
  const { filters = [] } = query
  const chosenId = filters.find(({ key }) => key === 'category')?.value
  const [category] = knownTopicCategories.useNamed(useMemo(() => (chosenId ? [String(chosenId)] : []), [chosenId]))
  const title = t('SPACES.LABELS.CATEGORY', 'Category')

  const choose = ({ id, name = '' }: SuggestionRow) => {
    setIsOpen(false)
    if (!id) return
    knownTopicCategories.keep([{ id, name }])
    onChange({
      ...query,
      filters: [...filters.filter(({ key }) => key !== 'category'), { key: 'category', value: id }],
    })
  }
  const { inputProps, listProps } = useSuggestionList<SuggestionRow>({
    typed,
    isOpen,
    setIsOpen,
    isChosen: ({ id }) => id !== undefined && id === chosenId,
    onChoose: choose,
    retrieveItemsAsync: findTopicCategories,
  })
  return (
    <>
      <BarButton
        ref={button}
        icon={Tag}
        hasMenu
        isOn={category !== undefined}
        aria-haspopup="dialog"
        onClick={() => {
          setTyped('')
          setIsOpen(true)
        }}
      >
        <bdi className={cutOff}>{category?.name ?? title}</bdi>
      </BarButton>
      <SuggestionSheet
        {...{ isOpen, typed, setTyped, inputProps, listProps, title }}
        onClose={() => setIsOpen(false)}
        triggerRef={button}
        placeholder={t('EMPLOYEEAPP.EXPLORE.FILTERS.SEARCH_CATEGORIES', 'Search categories')}
      />
    </>
  )
})
